/*
 * Shows the heroes that can be sent out, with the counts and countdowns of dispatches and quizzes,
 * and carries out what the player picks. The reply to request 8018 is kept in `errands` and fills
 * the counters, the countdowns and the grid; dispatching, buying and answering a quiz pass
 * `gameAction` on, so that the page can be asked for again. The dispatch dialog writes its choices
 * to `mode` and `count`, which outlive it, and `dispatch` reads them once the player confirms.
 * Privilege bits decide which modes, choosers and buttons are offered.
 */
#include "heroes/errands/PetAdventure.h"

#include "GameUIs/Page.h"
#include "GameUIs/areas/GuideSteps.h"
#include "GameUIs/goods/CItemSprite.h"
#include "GameUIs/goods/popups.h"
#include "GameUIs/guide/BeginnersGuide.h"
#include "GameUIs/lists/PagedGrid.h"
#include "GameUIs/messages/Exchange.h"
#include "core/data/CMainSceneInfo.h"
#include "core/data/CPetLookInfo.h"
#include "core/requests/BattleRequests.h"
#include "core/requests/HeroRequests.h"
#include "core/tables/HeroTables.h"
#include "heroes/errands/PetAnswer.h"

constexpr GridLayout Cells{
    .first = {87, 186}, .step = {125, 106}, .pager = {162, 3, 100, 20}, .showsEmptyCells = false};
constexpr Color CaptionColor{254, 200, 100};
constexpr struct {
    const char *caption, *waiting;
    Point place, countdownPlace;
    int timerId;
} Counters[] = {{"M_J_CWPQSY", "M_J_CWMXLQZ", {5, 240}, {155, 240}, 101115},
                {"M_J_CWDTSY", "M_J_CWDTLQZ", {225, 240}, {355, 240}, 101116}};
constexpr float AsksAgainAfter = 2; // seconds; by then the server's countdown has ended too

constexpr int BuyPicture = 60358, DispatchesType = 2;
constexpr Point BuyPlace{100, 248};

// The bits of the player's privileges. Each further mode has the next one.
constexpr int MayChooseCount = 5, MayBuy = 6, SecondMode = 7, LastBit = 31;

// The dialog
enum Chooser { ModeChooser = 100, CountChooser };
constexpr struct {
    const char* caption;
    float y;
} Choosers[] = {{"S_CWPQMS", 140}, {"派遣次数:", 115}};
constexpr float CaptionX = 70, ChoiceX = 190;
constexpr Point TermsPlace{150, 74};
constexpr Size TermsBox{260, 0};
constexpr int MostAtOnce = 100;

// Bits past 31 are read as bit 31, which keeps the shift below 32. With flags of 96 bits 5 and 6
// are set, so the player may choose a count and buy, but has no second mode.
static bool hasPrivilege(int bit) { return CMainSceneInfo::instance()->flags >> std::min(bit, LastBit) & 1; }

bool PetAdventure::init() {
    if (!ModelView::init()) return false;
    setContentSize(PageSize);
    // Captions without a number, until the first reply brings the counts.
    for (const Errand errand : {Dispatches, Quizzes}) showCounter(errand, "");
    if (hasPrivilege(MayBuy))
        put(this, CCButton::buttonWithFiles(on(this, &PetAdventure::buyDispatches), BuyPicture), BuyPlace);
    grid = put(this, make<PagedGrid>(Cells), {});
    return true;
}

void PetAdventure::startGameAction() {
    ModelView::startGameAction();
    gameAction();
}

void PetAdventure::endGameAction() {
    ModelView::endGameAction();
    if (BeginnersGuide::checkGuideIndex(DispatchGuide, LeavingStep)) BeginnersGuide::removeFlagAndArrow();
}

// --- what the server answers

void PetAdventure::gameAction() { GameAction::Action8018().then(this, &PetAdventure::showErrands); }

void PetAdventure::showErrands(const CPetAdentData& reply) {
    // Kept because the dialog, opened later, reads the dispatches left and the terms from it.
    errands = reply;
    showCounter(Dispatches, std::to_string(errands.dispatchesLeft));
    showCounter(Quizzes, std::to_string(errands.quizzesLeft));
    showCountdown(Dispatches, errands.dispatchSeconds);
    showCountdown(Quizzes, errands.quizSeconds);
    grid->showAll(errands.heroes,
                  [this](const CPetAdentDetail& hero, ItemBoxLayer* cell) { showHero(hero, cell); });
}

void PetAdventure::showCounter(Errand errand, const std::string& left) {
    // The first call finds no label to remove. Later ones replace the old label, so that two
    // counts never lie on top of each other.
    if (counters[errand]) counters[errand]->removeFromParent();
    auto* label = CColorLabel::initColorLb(CCLocalizedString(Counters[errand].caption), CaptionColor);
    label->setColorLabel(left, TextColor::White);
    counters[errand] = put(this, label, Counters[errand].place);
}

// Starts, keeps or removes a countdown. With none running, 90 seconds start one at 90; a reply of
// 60 while it runs changes nothing; 0 or less takes it down.
void PetAdventure::showCountdown(Errand errand, int seconds) {
    Weak<CCTimerLabel>& countdown = countdowns[errand];
    // The pointer is cleared as the label goes, so the next line and openQuiz see no countdown
    // even if something else still holds the label.
    if (countdown && seconds < 1) std::exchange(countdown, nullptr)->removeFromParent();
    if (countdown || seconds < 1) return;
    const auto& counter = Counters[errand];
    countdown =
        put(this, CCTimerLabel::initTimerLabel(counter.timerId, float(seconds)), counter.countdownPlace);
    countdown->serDescribeLb(CCLocalizedString(counter.waiting), CaptionColor);
    countdown->setDelegate(static_cast<CCTimerLabelDelegate*>(this));
    countdown->startTimer();
}

void PetAdventure::timerEnd(CCTimerLabel* label) {
    // The page is the delegate of these two countdowns only, so a label that is not the one for
    // dispatches is the one for quizzes. The 0 takes it down.
    showCountdown(label == countdowns[Dispatches].get() ? Dispatches : Quizzes, 0);
    run(sequence({delay(AsksAgainAfter), call([this] {
                      if (isVisible()) gameAction(); // a hidden page asks when it is shown
                  })}));
}

void PetAdventure::showHero(const CPetAdentDetail& hero, ItemBoxLayer* cell) {
    // The callbacks copy the id and not the hero, whose record is replaced when the next reply
    // overwrites `errands`.
    const int id = hero.petId;
    cell->reloadData(
        {.data = std::to_string(id),
         .extraLine = {hero.name},
         .buttons = {{CCLocalizedString("M_C_PQ"), true, [this, id] { offerDispatch(id); }},
                     {CCLocalizedString("M_P_DT"), hero.hasQuiz != 0, [this, id] { openQuiz(id); }}}});
    CItemSprite* icon = CItemSprite::itemSpriteWithID(hero.pictureId);
    icon->setIsCantouch(true);
    icon->setHandler([this, id, icon] { showCard(id, icon); });
    cell->setIcon(icon);
}

// --- what the player does

void PetAdventure::showCard(int petId, Node* icon) {
    // The grid may be filled anew before the reply comes. The icon is therefore held weakly, and
    // is passed as null if it is gone by then.
    GameAction::Action8025(petId, 0).then(this, [this, icon = Weak<Node>(icon)](const CPetLookInfo& hero) {
        showHeroPopup(hero, {.beside = icon.get(), .page = this});
    });
}

static std::vector<std::string> openModes() {
    std::vector<std::string> names;
    const auto& modes = CPetAdventCfgInfo::instance()->adventures;
    // The first mode is open to everyone, the second needs bit 7, the third bit 8. Closed modes
    // are left out, so a name's position in the result can be lower than its index in the table.
    for (int index = 0; index < std::ssize(modes); ++index)
        if (index == 0 || hasPrivilege(SecondMode + index - 1)) names.push_back(modes[index].adventName);
    return names;
}

void PetAdventure::offerDispatch(int petId) {
    CCAlertLayer* box = CCAlertLayer::alert();
    box->setAlertLayer(CCLocalizedString("S_CWPQ"), "");
    box->initSureBtnAndCanBtn();
    box->setHandler(on(this, [this, petId] { dispatch(petId); }));
    box->closeWith(this);
    Node* dialog = box->getModalLayer();

    const std::vector<std::string> modes = openModes();
    // The last choice is kept as far as the menu still has it: position 3 becomes 1 when two modes
    // are open. The inner max keeps the upper bound at 0 when there are none, as std::clamp needs
    // bounds in order.
    mode = std::clamp(mode, 0, std::max(0, int(modes.size()) - 1));
    addChooser(dialog, ModeChooser, modes, mode);
    if (hasPrivilege(MayChooseCount)) {
        // At least one entry, so the menu is not empty when no dispatch is left, and at most 100:
        // with 250 left it offers 1 to 100.
        std::vector<std::string> counts(std::clamp(errands.dispatchesLeft, 1, MostAtOnce));
        for (size_t index = 0; index < counts.size(); ++index) counts[index] = std::to_string(index + 1);
        // An earlier choice of 10 drops to 4 when four are left, and the menu then starts at
        // position 3.
        count = std::min(count, int(counts.size()));
        addChooser(dialog, CountChooser, counts, count - 1);
    }
    const auto [first, second, third] = errands.terms;
    const std::string terms = strFormat(CCLocalizedString("M_C_PQTS"), first, second, third);
    put(dialog, CCLabelExt::create(terms, TermsBox, Align::center), TermsPlace, 1)
        ->setColor(TextColor::Green);
}

void PetAdventure::addChooser(Node* dialog, int tag, const std::vector<std::string>& choices, int chosen) {
    // The tag also finds the row of the table: 100 gives the first, 101 the second. A new chooser
    // needs its enumerator and its row in the same order.
    const auto& [key, y] = Choosers[tag - ModeChooser];
    auto* caption = put(dialog, CCLabelExt::create(CCLocalizedString(key)), {CaptionX, y}, 1);
    caption->setAnchor(0, 0.5f);
    caption->setColor(CaptionColor);

    CSelectMenu* menu = CSelectMenu::initCSelectMenu(choices);
    menu->setTitle(key);
    menu->setTitileByIndex(chosen);
    menu->setDelegate(this);
    // Moved back by the button's offset within the menu, so that the button itself lands at x 190,
    // level with the caption. The tag is what btnSelected tells the two menus apart by.
    put(dialog, menu, Point{ChoiceX, y} - menu->buttonPlace(), 1, tag);
}

// Positions start at 0 and counts at 1, so the entry at index 2 means three dispatches.
void PetAdventure::btnSelected(CSelectMenu* menu, int index) {
    if (menu->tag() == ModeChooser)
        mode = index;
    else
        count = index + 1;
}

void PetAdventure::dispatch(int petId) {
    // Both choices are copied at this moment, so each phase sends the same ones even if the
    // members change meanwhile.
    const auto request = [petId, mode = mode, count = count](int phase) {
        return GameAction::Action8019(petId, phase, mode, count);
    };
    const auto alignLeft = [](const StatusMessage& question, CCAlertLayer* box) {
        box->setAlertLayer(CCLocalizedString("TIPS"), question.message, Align::left);
    };
    exchange(this, request, &PetAdventure::gameAction,
             {.emptyQuestion = Exchange::Refused, .onQuestion = alignLeft});
}

void PetAdventure::buyDispatches() {
    const auto request = [](int phase) { return GameAction::Action1701(DispatchesType, phase); };
    exchange(this, request, &PetAdventure::gameAction, {.asksWith = 1, .anyStatus = true});
}

void PetAdventure::openQuiz(int petId) {
    if (BeginnersGuide::checkGuideIndex(DispatchGuide, QuizStep)) {
        // PetAnswer's guideOnwards reads this node again when the quiz window closes, and points
        // the guide at it.
        BeginnersGuide::instance()->setMainNode(closeButtonAround(this));
        BeginnersGuide::removeFlagAndArrow();
    }
    // While the countdown stands, the button opens nothing. showCountdown clears the pointer when
    // the time is up or a reply brings 0 seconds.
    if (!countdowns[Quizzes]) PetAnswer::create(petId, on(this, &PetAdventure::gameAction));
}
