/*
 * Builds a square goods icon from a table row or from a stack, and opens its popup. Both create
 * functions set id, kind and name first, as build and its helpers read them. build then adds
 * picture, frame, count and name in an order that matters: dress sets the content size by which
 * the texts are placed. Coordinates count from the square's centre.
 */
#include "GameUIs/goods/GoodsIcon.h"

#include "GameUIs/goods/goodsWords.h"
#include "SkeletonFramework/UIWrapper/CCLabelExt.h"
#include "SkeletonFramework/UIWrapper/TextColor.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "core/data/CGoodsDetailInfo.h"
#include "core/data/CPackEmailData.h"
#include "core/requests/ItemRequests.h"
#include "core/tables/rows.h"

constexpr float PictureShare = 60.f / 65; // the rest is the frame's
constexpr float CountFont = 10, NameFont = 10, CountInset = 2;
constexpr float NameOverhang = 12; // on either side of the square
constexpr int FrameZ = 3, TextZ = 101;
constexpr Color RimColor{1, 1, 1};

GoodsIcon* GoodsIcon::create(int goodsTypeId, const GoodsLook& look) {
    const CShopGoodsDetail* row = goodsRow(goodsTypeId);
    // Callers have to expect null here; the other create makes an icon for any stack.
    if (!row || row->goodsIcon < 0) return nullptr;
    auto* icon = make<GoodsIcon>();
    icon->goodsTypeId = goodsTypeId;
    icon->kind = row->kind;
    icon->name = row->goodsName;
    icon->build(row->goodsIcon, look, TextColor::White);
    return icon;
}

static Color nameColorOf(const CPackInfoDetail& stack) {
    // Equipment is coloured by quality, hero cards by their subKind, all else is white.
    if (stack.kind == GoodsKind::Equipment) return getColor(stack.quality);
    return stack.isHeroCard() ? getColor(stack.subKind) : TextColor::White;
}

GoodsIcon* GoodsIcon::create(const CPackInfoDetail& stack, const GoodsLook& look) {
    auto* icon = make<GoodsIcon>();
    icon->goodsTypeId = stack.goodsTypeId;
    icon->kind = stack.kind;
    icon->name = stack.name;
    icon->setItem(stack.itemId);
    icon->build(stack.pictureId, look, nameColorOf(stack));
    return icon;
}

void GoodsIcon::build(int picture, const GoodsLook& look, Color nameColor) {
    setPicture(picture);
    dress(look.size);
    if (look.count > 1) setCountText("x" + std::to_string(look.count), TextColor::White);
    if (look.named) addName(nameColor);
    setIsCantouch(true);
}

/** The pictures are scaled, not the icon: its texts keep their size. */
void GoodsIcon::dress(float size) {
    setEquipBackGroud(goodsTypeId, Border);
    const Size square{size, size};
    // Runs before build adds the texts, so they are not scaled. At size 40 the picture gets 40 *
    // 60 / 65, about 36.9, and the rest the full 40.
    for (Node* child : children())
        fitInto(child, child->tag() == PictureTag ? square * PictureShare : square);
    if (Node* frame = childByTag(FrameTag)) frame->setZ(FrameZ); // so small, it needs its whole width to show
    setContentSize(square);
}

void GoodsIcon::setCountText(const std::string& text, Color color) {
    const float half = contentSize().width / 2;
    // Made at the first text and then reused, so a later call replaces the count instead of
    // covering it.
    if (!countLabel) {
        countLabel = put(this, CCLabelExt::create("", "Arial", CountFont), {half - CountInset, -half}, TextZ);
        countLabel->setAnchor(1, 0);
        countLabel->setOutline(RimColor);
    }
    countLabel->setText(text);
    countLabel->setColor(color);
    shrinkToWidth(countLabel.get(), contentSize().width - CountInset);
}

void GoodsIcon::addName(Color color) {
    auto* label =
        put(this, CCLabelExt::create(name, "Arial", NameFont), {0, -contentSize().height / 2 - 1}, TextZ);
    label->setAnchor(0.5f, 1);
    label->setColor(color);
    // May be wider than the square: at size 40 it has 40 + 2 * 12 = 64.
    shrinkToWidth(label, contentSize().width + 2 * NameOverhang);
}

void GoodsIcon::setItem(int id, int ownerId) {
    itemId = id;
    lookUserId = ownerId;
}

void GoodsIcon::showPopup() {
    popup.beside = this;
    // Without an item id there is no owned piece to ask for, and the type alone fills the popup.
    if (itemId == 0) return void(showGoodsPopup(goodsTypeId, popup));
    GameAction::Action2011(itemId, lookUserId, 0, 0, 0).then(this, [this](const CGoodsDetailInfo& detail) {
        // The answer comes later, when the icon may have left the scene or been hidden; then no
        // popup opens.
        if (isRunning() && isShown()) showGoodsPopup(detail, popup);
    });
}
