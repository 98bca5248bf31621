#include "commerce/shops/GoldSellPanel.h"

#include "GameUIs/Page.h"
#include "GameUIs/messages/Exchange.h"
#include "GameUIs/windows/ViewControl.h"
#include "SkeletonFramework/UIWrapper/CScrollTextLabel.h"
#include "SkeletonFramework/UIWrapper/CommonNumbers.h"
#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "core/requests/CommerceRequests.h"
#include "core/tables/uiText.h"

constexpr Point AveragePlace{125, 205}, SoldPlace{125, 172}, PricePlace{125, 136}, ConsignPlace{390, 136};
constexpr Point RulePlace{268, 108};
constexpr Size RuleSize{300, 2};
constexpr Rect Description{125, 15, 290, 85};

// A line of the form, from the left of its caption.
constexpr Point CoinPlace{72, 0}, ChooserPlace{104, -6};
constexpr Rect Box{84, -12.5f, 144, 25};
constexpr Size ChooserTitle{110, 15};
constexpr float FieldMargin = 8;
constexpr int BoxPicture = 60148, RulePicture = 60163;

constexpr int DescriptionText = 1, MostDigits = 9, MarketNpc = 1;
constexpr float KeyboardLift = 60;

static Label* addText(Node* panel, Point place) {
    Label* label = put(panel, CCLabelExt::create(""), place);
    label->setAnchor(0, 0.5f);
    return label;
}

static Node* addLine(Node* panel, int coinPicture) {
    Node* line = put(panel, Node::create(), {});
    put(line, getCCSpriteByID(coinPicture), CoinPlace);
    put(line, DecoratedBox::decoratedBoxWithFile(BoxPicture, Box.width, Box.height), Box.center());
    return line;
}

bool GoldSellPanel::init() {
    average = addText(this, AveragePlace);
    average->setColor(TextColor::Gold);
    average->setText(CCLocalizedString("S_JTPJCJJG"));
    soldCaption = addText(this, SoldPlace);
    priceCaption = addText(this, PricePlace);
    goldLine = addLine(this, PictureId::Coin);
    premiumLine = addLine(this, PictureId::Crystal);
    addField();
    arrange();
    put(this, textButton("M_G_JISHOU", on(this, &GoldSellPanel::consign)), ConsignPlace);

    put(this, getCCSpriteByID(RulePicture, RuleSize), RulePlace);
    auto* description = CScrollTextLabel::CScrollTextLabelWithFrame(Description);
    description->setContent(uiText(DescriptionText));
    addChild(description);
    return true;
}

void GoldSellPanel::addField() {
    const Rect area(Box.x + FieldMargin, Box.y, Box.width - 2 * FieldMargin, Box.height);
    gold = CCTextFieldExt::CCTextFieldExtWithConfigure(area, "Arial", 12, CCLocalizedString("M_A_QSRJSSL"),
                                                       Align::right);
    gold->setIsDigitalOnly(true);
    gold->setTextNumLimited(MostDigits);
    gold->setTextFieldDelegate(this);
    goldLine->addChild(gold.get());
}

void GoldSellPanel::start(Money money) {
    sold = money;
    arrange();
    reload();
}

void GoldSellPanel::reload() {
    if (!batches) GameAction::Action1504().then(this, &GoldSellPanel::showBatches);
}

/** What is sold stands above its price. */
void GoldSellPanel::arrange() {
    const bool sellsGold = sold == Money::Gold;
    soldCaption->setText(CCLocalizedString(sellsGold ? "M_G_JINBCS" : "M_G_JGBCS"));
    priceCaption->setText(CCLocalizedString(sellsGold ? "M_G_SHOUJJGB" : "M_G_SHOUJJB"));
    goldLine->setPosition(sellsGold ? SoldPlace : PricePlace);
    premiumLine->setPosition(sellsGold ? PricePlace : SoldPlace);
}

void GoldSellPanel::clearAmount() {
    gold->forceKeyboardHide();
    gold->setTextFieldString("");
}

// --- What the server answers

void GoldSellPanel::showBatches(const CGoldTradeData& market) {
    batches = market.batches;
    std::vector<std::string> titles;
    for (const CGoldTradeDetail& batch : market.batches) titles.push_back(std::to_string(batch.premium));
    if (chooser) chooser->removeFromParent();
    chooser = CSelectMenu::initCSelectMenuWithTitleSize(ChooserTitle, titles);
    put(premiumLine.get(), chooser.get(), ChooserPlace)->setDelegate(this);
    chooser->setTitle("GOLD_BATCH");
    chooser->setSelectIndex(0);
}

// --- What the player does

void GoldSellPanel::btnSelected(CSelectMenu*, int index) {
    const CGoldTradeDetail& batch = batches->at(index);
    premium = batch.premium;
    average->setText(CCLocalizedString("S_JTPJCJJG") +
                     strFormat(CCLocalizedString("S_JGBTOJB"), batch.premium, batch.averageGold));
    gold->setTextFieldString(std::to_string(batch.averageGold));
}

void GoldSellPanel::consign() {
    gold->forceKeyboardHide();
    const int typed = std::atoi(gold->getTextFieldString().c_str());
    if (typed == 0) return void(notify(CCLocalizedString("A_QSRSL")));
    const int amount = sold == Money::Gold ? typed : premium, price = sold == Money::Gold ? premium : typed;
    const auto request = [=, this, type = int(sold)](int phase) {
        return GameAction::Action1503(type, amount, price, MarketNpc, phase)
            .orElse(this, [this, phase](Sent::Failure why) {
                if (phase == 0 && why == Sent::Failure::Lost) clearAmount(); // it may be consigned
            });
    };
    exchange(this, request, [this] { clearAmount(); }, {.asksWith = 1});
}

void GoldSellPanel::notifyKeyboardWillShow(CCTextFieldExt*, const KeyboardInfo&) {
    ViewControl::instance()->showAnimation(true, KeyboardLift);
}

void GoldSellPanel::notifyKeyboardWillHide(CCTextFieldExt*, const KeyboardInfo&) {
    ViewControl::instance()->showAnimation(false);
}
