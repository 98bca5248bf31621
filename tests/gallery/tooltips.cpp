/*
 * Lists buttons that each open one kind of tooltip: for owned goods, a skill, shop goods, the
 * contents of a container and free marked-up text. The plain ones call a ready function such as
 * showGoodsTooltip, while showOwnMake hands EquipShowInfo a record made here and lets the shared
 * listener hear its buttons.
 */
#include "GameUIs/goods/EquipShowInfo.h"
#include "GameUIs/goods/tooltipTexts.h"
#include "SkeletonFramework/UIWrapper/Window.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "core/data/CGoodsDetailInfo.h"
#include "core/tables/rows.h"
#include "tests/gallery/Gallery.h"

namespace {

struct Listener : EquipShowDelegate {
    void EquipShowDele(int button) override { say("按钮" + std::to_string(button)); }
} listener;

/** As it comes from a shop. */
CGoodsDetailInfo owned(int goodsTypeId) {
    // The id must be in the goods table, as its row is read at once. The numbers are copied
    // together; the other fields follow one by one because the two records name them differently.
    const CShopGoodsDetail& row = *goodsRow(goodsTypeId);
    CGoodsDetailInfo goods;
    goods.numbers() = row.numbers();
    goods.name = row.goodsName, goods.description = row.goodsText;
    goods.effectValue = row.goodsEffect, goods.pictureId = row.goodsIcon, goods.goodsTypeId = goodsTypeId;
    goods.restrictMask = 15, goods.progress = 1;
    return goods;
}

void showStrengthened() {
    CGoodsDetailInfo armour = owned(40013);
    // Life is added to what the row gives, while the dodge replaces it.
    armour.life += 50, armour.physDodge = 150;
    armour.effectValue = 3, armour.soulValue = 128, armour.bindState = 1, armour.restrictMask = 14;
    showGoodsTooltip(armour, _TipsInfo::BottomLeft, "M_A_ZBEI", [] { say("戴上了"); });
}

void showOwnMake(_TipsInfo tips) {
    EquipShowInfo::instance()->equipShow(tips);
    EquipShowInfo::instance()->setDelegate(&listener);
}

void showContents() {
    _TipsInfo tips{.buttonTitles = {"打开", "出售", "存放"},
                   .extraPictures = {40001, 40011, 0, 40017, 40039, 40041}};
    readShopData(40055, tips);
    showOwnMake(tips);
}

const std::vector<std::pair<const char*, void (*)()>> Tooltips = {
    {"装备", showStrengthened},
    {"卡片", [] { showGoodsTooltip(owned(40052), _TipsInfo::TopLeft); }},
    {"灵", [] { showGoodsTooltip(owned(40071), _TipsInfo::TopRight); }},
    {"秘卷", [] { showGoodsTooltip(owned(40046), _TipsInfo::BottomRight); }},
    {"技能", [] { showSkillTooltip(1513, 2, _TipsInfo::BottomRight); }},
    {"商品", [] { showShopTooltip(40048); }},
    {"内容", showContents},
    {"富文本",
     [] {
         // The tooltip is centred in a node of 480 by 240 at x = 60 instead of the whole scene,
         // which shows that its parent decides where the middle is.
         Node* lowerPart = put(Director::instance().runningScene(), Node::create(), {60, 0}, 1);
         lowerPart->setContentSize({480, 240});
         showOwnMake({.parent = lowerPart,
                      .htmlText = "集齐<vuk><1>九色之灵<1/><2>254,200,10<2/><vuk/>，便能画出一整个世界。",
                      .positionMode = _TipsInfo::FromCentre});
     }},
};

} // namespace

static GalleryPage page("浮动说明", [](Node* page) {
    float y = 290;
    // std::exchange hands out the present y and lowers it for the next button: 290, 258, 226 and
    // so on down to 66.
    for (const auto& [title, open] : Tooltips)
        put(page, textButton(title, open), {240, std::exchange(y, y - 32)});
});
