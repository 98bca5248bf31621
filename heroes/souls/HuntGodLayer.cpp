/*
 * Runs the hunt for souls: it asks for the terms, sends a hunt by button or by shaking the device,
 * and plays the outcome on the altar. hunt() sets isHunting, hunted() takes the answer, and
 * endHunt() clears the state whether the hunt succeeds, fails or is left. The terms and isHunting
 * together decide in showButtons() what can be pressed. The beginners' guides are moved along at
 * fixed moments of this course.
 */
#include "heroes/souls/HuntGodLayer.h"

#include "GameUIs/Page.h"
#include "GameUIs/areas/GuideSteps.h"
#include "GameUIs/messages/Exchange.h"
#include "GameUIs/windows/MenuWindow.h"
#include "GameUIs/windows/ModelUI.h"
#include "core/requests/HeroRequests.h"
#include "heroes/souls/GodAltar.h"

constexpr int ButtonPicture = 60821, PressedPicture = 60822;
constexpr Point HuntPlace{350, 200}, FirstBatchPlace{350, 150}, SecondBatchPlace{350, 100}, BagPlace{350, 50};
constexpr Point TermsPlace{182, 240}, CountdownPlace{325, 239}, ResultPlace{212.5f, 10};
constexpr Size ResultBox{ModelView::PageSize.width - 128, 0};
constexpr Color ResultColor{255, 255, 0}, DisabledTint{110, 110, 110};
constexpr int AltarZ = 3; // its soul flies over the buttons
constexpr int TextZ = 20, CoolDownTimer = 1243;

constexpr float Shake = 2; // times gravity
constexpr int SoulTab = 1;
constexpr int HuntGuide = 9, SoulGuide = 10;

namespace {
enum Moment { Opened, FreeHunt, Caught, Missed, Refused, Closed };
}
// The rows for Opened and Missed that point at a control rely on the hunt button that the calls of
// guideAt() pass for these moments.
const GuideStep Steps[] = {
    {{HuntGuide}, Opened, 2, Guide::Control},
    {{SoulGuide}, Opened, 7, Guide::Control},
    {{HuntGuide, SoulGuide}, FreeHunt, Guide::SameStep, Guide::Nothing, Guide::End},
    {{HuntGuide}, Caught, 3, Guide::CloseButton, Guide::Report},
    {{HuntGuide}, Missed, Guide::SameStep, Guide::Control},
    {{SoulGuide}, Missed, Guide::SameStep, Guide::Nothing},
    {{HuntGuide, SoulGuide}, Refused, Guide::SameStep, Guide::Nothing, Guide::End},
    {{HuntGuide}, Closed, 4, Guide::Handbook, Guide::End},
};

bool HuntGodLayer::init() {
    if (!ModelView::init()) return false;
    setContentSize(PageSize);
    setAccelerometerEnabled(true);
    altar = put(this, make<GodAltar>(), {}, AltarZ);

    huntButton = addButton(CCLocalizedString("HUNTING_START"), HuntPlace, on(this, &HuntGodLayer::hunt));
    firstBatchButton =
        addButton(CCLocalizedString("HUNTING_YJLS"), FirstBatchPlace, on(this, [this] { huntBatch(0); }));
    secondBatchButton =
        addButton(CCLocalizedString("HUNTING_CJLS"), SecondBatchPlace, on(this, [this] { huntBatch(1); }));
    addButton(CCLocalizedString("祈灵背包"), BagPlace, on(this, &HuntGodLayer::openBag));

    termsLabel = put(this, CCLabelExt::create(""), TermsPlace, TextZ);
    termsLabel->setAnchor(0.5f, 0);
    termsLabel->setColor(TextColor::Gold);
    resultLabel = put(this, CCLabelExt::create("", ResultBox, Align::center), ResultPlace, TextZ);
    resultLabel->setColor(ResultColor);
    countdown = put(this, CCTimerLabel::initTimerLabel(CoolDownTimer, 0), CountdownPlace, TextZ);
    countdown->setDelegate(this);
    // Touches the countdown and all three hunting buttons, so it comes after they are made.
    showButtons();
    return true;
}

void HuntGodLayer::startGameAction() {
    ModelView::startGameAction();
    askForTerms();
}

CCButton* HuntGodLayer::addButton(const std::string& title, Point place, Handler<CCButton> handler) {
    auto* button =
        CCButton::buttonWithFiles(std::move(handler), ButtonPicture, PressedPicture, ButtonPicture);
    button->imageForState(CCButton::Disabled)->setColor(DisabledTint);
    button->setTitleForState(title, CCButton::Normal);
    return put(this, button, place);
}

void HuntGodLayer::pointGuide() { guideAt(this, Steps, Opened, huntButton.get()); }

/** A hidden page hears no answer, so none is waited for. */
void HuntGodLayer::hideGameAction() {
    ModelView::hideGameAction();
    endHunt();
}

void HuntGodLayer::endGameAction() {
    ModelView::endGameAction();
    endHunt();
    setAccelerometerEnabled(false);
    guideAt(this, Steps, Closed);
}

// --- what the server answers

void HuntGodLayer::askForTerms() { GameAction::Action8602().then(this, &HuntGodLayer::showTerms); }

void HuntGodLayer::showTerms(const HuntInfo& info) {
    terms = info;
    termsLabel->setText(strFormat(CCLocalizedString("HUNTING_INFO_LABEL"), terms.cost, int(terms.freeHunts)));
    // Stopped first, so that an old countdown doesn't run on when the new terms have none.
    countdown->stopTimer();
    if (terms.coolDown > 0) {
        countdown->setTimeStruct(CoolDownTimer, float(terms.coolDown));
        countdown->startTimer();
    }
    showButtons();
    // After a catch the guide goes on by way of Caught, so free hunts that are left must not end
    // it.
    if (!hasCaught && terms.freeHunts != 0) guideAt(this, Steps, FreeHunt);
}

void HuntGodLayer::showButtons() {
    countdown->setVisible(terms.coolDown > 0);
    huntButton->setDisable(isHunting || terms.coolDown > 0);
    firstBatchButton->setDisable(isHunting || !terms.offersFirstBatch);
    secondBatchButton->setDisable(!terms.offersSecondBatch);
}

// The wait is over by the page's own clock, without asking the server. A running hunt keeps its
// text, which may be the outcome that the show is telling.
void HuntGodLayer::timerEnd(CCTimerLabel*) {
    terms.coolDown = 0;
    if (!isHunting) resultLabel->setText("");
    showButtons();
}

void HuntGodLayer::hunted(const HuntResult& result) {
    // Keeps further shaking from starting the next hunt until the player has tapped.
    resultShown = result.status == 1;
    // Status 0 leaves the terms as they are. Any other may have changed them, even a refusal.
    if (result.status != 0) askForTerms();
    if (result.status != 1) {
        CCAlertLayer::showTips(result.message);
        guideAt(this, Steps, Refused);
        return endHunt();
    }
    // These are still the terms that the hunt was started under. With a cost of 50 and no free
    // hunt left, 50 comes off; with a free one, nothing does.
    if (terms.freeHunts == 0) UIViewControll::updateMoney(-terms.cost);

    // Beginners learn the outcome from the show; the others at once.
    const bool isBeginner = CMainSceneInfo::instance()->level < CEmailCfgData::instance()->huntGodLevel;
    if (!isBeginner) CCAlertLayer::showTips(result.message);
    // Holds its own copy of the text, since it may be called long after the answer is gone.
    const auto tell = [this, text = isBeginner ? result.message : ""] { resultLabel->setText(text); };

    if (result.godId != 0) {
        hasCaught = true;
        // isHunting stays set until soulArrived(), so the hunt button stays disabled through the
        // show. The text appears at the jump and goes when the soul has arrived.
        altar->grant(result.godId, tell, [this] { soulArrived(); });
        guideAt(this, Steps, Caught);
        return;
    }
    // Has to come before tell(), because it empties the label that tell() fills.
    endHunt();
    tell();
    UIViewControll::updataAllData();
    guideAt(this, Steps, Missed, huntButton.get());
    if (isGuiding({SoulGuide})) CCAlertLayer::showTips(CCLocalizedString("GUIDE_TIPS_10_2"));
}

void HuntGodLayer::soulArrived() {
    endHunt();
    if (isGuiding({SoulGuide})) return openBag();
    askForTerms();
}

// Also called when the page is hidden or closed, with or without a hunt under way. Resting the
// altar drops its pending calls, so soulArrived() doesn't come later.
void HuntGodLayer::endHunt() {
    isHunting = false;
    altar->rest();
    resultLabel->setText("");
    showButtons();
}

// --- what the player does

void HuntGodLayer::hunt() {
    // Shaking gets here without the button, so the button's disabled state alone wouldn't hold it
    // back.
    if (isHunting || terms.coolDown > 0) return;
    isHunting = true;
    resultLabel->setText("");
    showButtons();
    altar->startCircling();
    // A request that fails must end the hunt too, or the light would circle on and the button stay
    // disabled.
    GameAction::Action8601().then(this, &HuntGodLayer::hunted).orElse(this, [this] { endHunt(); });
}

void HuntGodLayer::accelerated(float x, float y, float z) {
    // Each axis counts by itself, in either direction: (0.3, -2.4, 1) is a shake, (1.5, 1.5, 1.5)
    // isn't.
    const bool isShaken = std::max({std::abs(x), std::abs(y), std::abs(z)}) > Shake;
    if (isShaken && isShown() && !resultShown) hunt();
}

void HuntGodLayer::clickEnd() {
    // A tap during the show doesn't count, so its result still has to be tapped away afterwards.
    if (!isHunting) resultShown = false;
}

void HuntGodLayer::huntBatch(int16_t sort) {
    // Captures sort by value, because the exchange may ask again with another phase after this
    // method has returned.
    const auto request = [sort](int phase) { return GameAction::Action8603(phase, sort); };
    exchange(this, request, [] {},
             {.asksWith = 1, .title = "A_TSHI", .result = Exchange::AsTip, .refusal = Exchange::AsTip});
}

void HuntGodLayer::openBag() {
    make<ModelUI>(2, MenuWindow::Bag)->setMenuItemSelectedIndex(SoulTab, true);
    // Closing comes last, when the bag is already open and nothing more is done with this page.
    closeWindow();
}
