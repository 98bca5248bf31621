#include "commerce/shops/GoldTrade.h"

#include "GameUIs/Page.h"
#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "commerce/shops/GoldBuyPanel.h"
#include "commerce/shops/GoldSellPanel.h"

constexpr struct {
    const char* title;
    bool sells;
    Money money;
} Modes[] = {{"M_G_JINBJS", true, Money::Gold},
             {"M_G_JGBIJS", true, Money::Premium},
             {"M_G_GOUMJB", false, Money::Gold},
             {"M_G_GOUMJGB", false, Money::Premium}};

constexpr int ModePicture = 60257, ChosenModePicture = 60190, DividerPicture = 60163, BorderPicture = 60188;
constexpr Point FirstMode{54, 210}, ModeStep{0, -35}, DividerDrop{0, -13}, BorderPlace{108, 130},
    TitlePlace{268, 240};
constexpr Size ModeArea{100, 35}, BorderSize{2, 200};
constexpr float TitleFont = 20;

bool GoldTrade::init() {
    if (!ModelView::init()) return false;
    setContentSize(PageSize);
    addModeButtons();
    put(this, DecoratedBox::decoratedBoxWithFile(BorderPicture, BorderSize.width, BorderSize.height),
        BorderPlace);
    put(this, CCLabelExt::create(CCLocalizedString("M_G_JISSR"), "Arial", TitleFont), TitlePlace)
        ->setColor(TextColor::Gold);
    selling = put(this, make<GoldSellPanel>(), {});
    buying = put(this, make<GoldBuyPanel>(), {});
    chooseMode(0);
    return true;
}

void GoldTrade::addModeButtons() {
    for (size_t mode = 0; mode < std::size(Modes); ++mode) {
        const Point place = FirstMode + ModeStep * float(mode);
        auto* button =
            CCButton::buttonWithFiles([this, mode] { chooseMode(mode); }, ModePicture, ChosenModePicture);
        button->setTitleForState(CCLocalizedString(Modes[mode].title), CCButton::Normal);
        button->setContentSize(ModeArea);
        button->setIsToggle(true);
        modeButtons.push_back(put(this, button, place));
        put(this, getCCSpriteByID(DividerPicture), place + DividerDrop);
    }
}

void GoldTrade::chooseMode(size_t chosen) {
    for (size_t mode = 0; mode < modeButtons.size(); ++mode)
        modeButtons[mode]->setState(mode == chosen ? CCButton::Selected : CCButton::Normal);
    const auto& mode = Modes[chosen];
    selling->setVisible(mode.sells);
    buying->setVisible(!mode.sells);
    selling->clearAmount();
    mode.sells ? selling->start(mode.money) : buying->start(mode.money);
}

void GoldTrade::touchEnded(const Touch& touch) {
    ModelView::touchEnded(touch);
    buying->chooseAt(ownPoint(touch.position));
}
