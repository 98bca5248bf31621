/*
 * Puts a page into a modal window of its own and draws the head that the hall's pages share.
 * init() also starts the page: startGameAction() is virtual, so a derived page's override runs
 * inside HallPage::init(), before the rest of its own init(). As the window's delegate the page
 * hears of the closing and ends its action then.
 */
#include "heroes/recruiting/HallPage.h"

#include "GameUIs/Page.h"
#include "GameUIs/goods/goodsWords.h"
#include "GameUIs/windows/ViewControl.h"
#include "SkeletonFramework/UIWrapper/CommonNumbers.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/tables/rows.h"

constexpr int EmblemPicture = 60667;
constexpr Point TitlePlace{217, 278}, EmblemPlace{160, 282}, PremiumPlace{330, 278}, PremiumStart{341, 278};
constexpr float EmblemScale = 1.5f, PremiumWidth = 62;
constexpr int HeadZ = 10;

bool HallPage::init() {
    ModelView::init();
    setScale(1);
    setContentSize(WindowSize);
    CCModalLayer* window = CCModalLayer::create(WindowSize);
    window->initBgImageAndCloseButton();
    window->setDelegate(this);
    window->addChild(this);
    window->show();
    ViewControl::instance()->setModelLayer(window);

    put(this, CCLabelExt::create("英 雄 殿", "linxin.TTF", 18), TitlePlace, HeadZ)->setColor(TextColor::Gold);
    put(this, getCCSpriteByID(EmblemPicture), EmblemPlace, HeadZ)->setScale(EmblemScale);
    put(this, getCCSpriteByID(PictureId::Crystal), PremiumPlace, HeadZ);
    premiumLabel = put(this, CCLabelExt::create(""), PremiumStart, HeadZ);
    // Anchored at its left edge, the number grows to the right and never over the crystal.
    premiumLabel->setAnchor(0, 0.5f);
    premiumLabel->setColor(Yellow);
    startGameAction();
    return true;
}

void HallPage::showPremium(int premium) {
    premiumLabel->setText(std::to_string(premium));
    shrinkToWidth(premiumLabel.get(), PremiumWidth);
}

Label* goodsNameLabel(int goodsId, float fontSize, float width) {
    const CShopGoodsDetail& row = *goodsRow(goodsId);
    Label* label = CCLabelExt::create(row.goodsName, "Arial", fontSize);
    // Pure blue can't be read on the hall's dark lacquer.
    const auto paler = [](uint8_t part) { return uint8_t(part + (255 - part) * 2 / 5); };
    // Each part moves two fifths of the way to 255, so pure blue (0, 0, 255) becomes (102, 102,
    // 255). The sum is done in int, as 255 * 2 wouldn't fit a byte.
    const Color quality = getColor(row.goodsIconFrame);
    label->setColor({paler(quality.r), paler(quality.g), paler(quality.b)});
    return shrinkToWidth(label, width);
}
