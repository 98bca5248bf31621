/*
 * Shows one hero's equipment: the slots are drawn on this node, the carousel lies above them, and
 * the title's parts hang on a node of their own that is emptied at each change. Worn icons are
 * children here and also listed in `worn`, from which undress removes them. Undress before
 * dressing another hero, as wear doesn't look whether a slot is taken.
 */
#include "items/HeroOutfit.h"

#include "SkeletonFramework/UIWrapper/CCLabelExt.h"
#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "core/tables/rows.h"

constexpr EquipmentSlots Slots{.first = {21, 225}, .step = {165, 42}};
constexpr Point CardCorner{51, 55}, TitlePlace{103.5f, 238};
constexpr Point PicturePlace{62, 238}; // on the plate: in the middle the card would hide it
constexpr Size PictureSize{18, 18};
constexpr int PlatePicture = 52238, FramePicture = 60439;
constexpr float FrameGrowth = 4;
constexpr int CardZ = 1, IconZ = 2;

int HeroOutfit::slotOf(int part) { return EquipmentSlots::slotOf(part, SlotCount - 1); }

Point HeroOutfit::placeOf(int slot) { return Slots.placeOf(slot); }

bool HeroOutfit::init(HeroCarousel::Turned turned) {
    Slots.drawOn(this);
    title = put(this, Node::create(), {});
    carousel = put(this, HeroCarousel::create(std::move(turned)), CardCorner, CardZ);
    return true;
}

// --- cultivation

void HeroOutfit::setCultivation(int level, int stage) {
    for (const CXiuWeiCfgDetail& row : CXiuWeiCfgInfo::instance()->xiuWeiRows)
        if (row.xiuWeiA == level && row.xiuWeiB == stage) return setTitle(row.xiuWeiName);
    setTitle("");
}

void HeroOutfit::setTitle(const std::string& text, int picture) {
    title->removeAllChildren();
    // Without a text the picture is left out too, whatever its number.
    if (text.empty()) return;
    if (picture) {
        Sprite* image = put(title, fitInto(getCCSpriteByID(picture), PictureSize), PicturePlace, 2);
        // Measured after fitting, so that the frame exceeds the picture as shown: 18 by 18 gets a
        // frame of 22 by 22.
        const Size size = image->box().size();
        put(title,
            DecoratedBox::decoratedBoxWithFile(FramePicture, size.width + FrameGrowth,
                                               size.height + FrameGrowth),
            PicturePlace, 3);
    }
    const Sprite* plate = put(title, getCCSpriteByID(PlatePicture), TitlePlace, 1);
    shrinkToWidth(put(title, CCLabelExt::create(text), TitlePlace, 1), plate->contentSize().width);
}

// --- what is worn

void HeroOutfit::undress() {
    // The exchange empties `worn` at once, while the old list keeps the icons alive until the loop
    // is through.
    for (const Ref<GoodsIcon>& icon : std::exchange(worn, {})) icon->removeFromParent();
}

GoodsIcon* HeroOutfit::wear(int itemId, int goodsTypeId, std::optional<int> part) {
    GoodsIcon* icon = GoodsIcon::create(goodsTypeId, Worn);
    if (!icon) return nullptr;
    icon->setItem(itemId);
    // value_or evaluates the row's part even when a part is given, so the row must exist either
    // way; the null check above comes first for that reason.
    return wear(icon, part.value_or(goodsRow(goodsTypeId)->subType));
}

GoodsIcon* HeroOutfit::wear(GoodsIcon* icon, int part) {
    icon->slotIndex = slotOf(part);
    icon->isEquipped = true;
    worn.push_back(icon);
    return put(this, icon, placeOf(icon->slotIndex), IconZ);
}
