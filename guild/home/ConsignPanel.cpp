/*
 * Offers an amount of one material for a typed amount of another. The choosers report to
 * `btnSelected`, which keeps the picks in `offered`, `asked` and `offeredAmount`. The asked amount
 * stands only in the text field until `consign` reads it and sends all four together. While the
 * keyboard is out, the view is shifted to make room for it.
 */
#include "guild/home/ConsignPanel.h"

#include "GameUIs/Page.h"
#include "GameUIs/messages/Exchange.h"
#include "GameUIs/windows/ViewControl.h"
#include "SkeletonFramework/UIWrapper/CScrollTextLabel.h"
#include "core/requests/GuildRequests.h"
#include "core/tables/uiText.h"
#include "guild/home/materials.h"

constexpr Point TitlePlace{268, 235}, ConsignPlace{380, 130}, RulePlace{268, 108};
constexpr float TitleFont = 20;
constexpr float MaterialX = 125, AmountX = 285, OfferedY = 195, AskedY = 163;
constexpr float BoxWidth = 90, FieldMargin = 8;
constexpr int RulePicture = 60163;
constexpr Size RuleSize{300, 2};
constexpr Rect Description{125, 10, 280, 90};

// The menu is filled from this in order, and `btnSelected` uses the menu's index on it directly.
constexpr int Amounts[] = {10, 20, 50, 100, 1000};
// Four digits limit the typed amount to 9999 and leave room for the largest ready amount, 1000.
constexpr int DescriptionText = 4, MostDigits = 4;
constexpr float KeyboardLift = 90;

bool ConsignPanel::init() {
    put(this, CCLabelExt::create(CCLocalizedString("M_G_JISSR"), "Arial", TitleFont), TitlePlace)
        ->setColor(TextColor::Gold);
    const auto chooser = [this](const char* key, Point place, const std::vector<std::string>& choices) {
        return addChooser(this, addFormBox(this, key, place, BoxWidth), choices, this);
    };
    offeredChooser = chooser("J_Y_CLJSHOU", {MaterialX, OfferedY}, materialNames());
    askedChooser = chooser("J_Y_DHCL", {MaterialX, AskedY}, materialNames());
    // Made before the chooser of amounts, because picking an amount writes into this field.
    addField(addFormBox(this, "J_Y_SL", {AmountX, AskedY}, BoxWidth));
    std::vector<std::string> amounts;
    for (const int amount : Amounts) amounts.push_back(std::to_string(amount));
    // Not kept in a member: `btnSelected` takes any chooser that is neither of the two above for
    // this one.
    CSelectMenu* amountChooser = chooser("J_Y_SL", {AmountX, OfferedY}, amounts);
    amountChooser->setTitle("J_Y_SL");
    amountChooser->setSelectIndex(0);
    put(this, textButton("M_G_JISHOU", on(this, &ConsignPanel::consign)), ConsignPlace);

    put(this, getCCSpriteByID(RulePicture, RuleSize), RulePlace);
    put(this, CScrollTextLabel::CScrollTextLabelWithFrame(Description), Description.origin())
        ->setContent(uiText(DescriptionText));
    return true;
}

void ConsignPanel::addField(const Rect& box) {
    // The margin is taken off on both sides, so a box 90 wide leaves a field of 90 - 2 * 8 = 74.
    askedAmount = CCTextFieldExt::CCTextFieldExtWithConfigure(
        {box.x + FieldMargin, box.y, box.width - 2 * FieldMargin, box.height}, "Arial", 12,
        CCLocalizedString("J_Y_QSRSL"), Align::center);
    askedAmount->setIsDigitalOnly(true);
    askedAmount->setTextNumLimited(MostDigits);
    askedAmount->setTextFieldDelegate(this);
    addChild(askedAmount.get());
}

void ConsignPanel::clearAmount() {
    askedAmount->forceKeyboardHide();
    askedAmount->setTextFieldString("");
}

// --- what the player does

void ConsignPanel::btnSelected(CSelectMenu* chooser, int index) {
    if (chooser == offeredChooser.get()) {
        // The menu counts from 0 and the materials from 1, so the third entry, index 2, is
        // material 3.
        offered = index + 1;
    } else if (chooser == askedChooser.get()) {
        asked = index + 1;
    } else {
        offeredAmount = Amounts[index];
        // The asked amount follows the offered one, one for one, and replaces what was typed. The
        // player can change it afterwards.
        askedAmount->setTextFieldString(std::to_string(offeredAmount));
    }
}

void ConsignPanel::consign() {
    // Must be read before `clearAmount` empties the field. `atoi` gives 0 for an empty text, so
    // that ends at the same notice as a typed 0.
    const int typed = std::atoi(askedAmount->getTextFieldString().c_str());
    clearAmount();
    if (typed == 0) return void(notify(CCLocalizedString("A_QSRSL")));
    // Copies the picks, so that a later change in the choosers does not alter a request between
    // its phases.
    const auto request = [offered = offered, amount = offeredAmount, asked = asked, typed](int phase) {
        return GameAction::Action2924(offered, amount, asked, typed, phase);
    };
    exchange(this, request, [] {});
}

void ConsignPanel::notifyKeyboardWillShow(CCTextFieldExt*, const KeyboardInfo&) {
    ViewControl::instance()->showAnimation(true, KeyboardLift);
}

void ConsignPanel::notifyKeyboardWillHide(CCTextFieldExt*, const KeyboardInfo&) {
    ViewControl::instance()->showAnimation(false);
}
