/*
 * Shows the strength of both camps, the time until the war begins and one button whose meaning
 * follows `state`. Starting the page asks how the war stands, and the answer redraws the camps and
 * either starts the countdown or ends in the running state. A press sends a request to join or
 * leave, or opens the battlefield once the war runs. The end of the countdown switches to running
 * without another request.
 */
#include "battle/campWar/WarCampView.h"

#include "GameUIs/Page.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "battle/campWar/WarBattleFieldView.h"
#include "battle/campWar/records.h"
#include "core/requests/BattleRequests.h"
#include "core/requests/CommerceRequests.h"
#include "engine/NineSlice.h"

constexpr float Middle = ModelView::PageSize.width / 2;
constexpr Point DescriptionPlace{Middle, 172}, HintPlace{20, 20}, RulePlace{Middle, 42}, ButtonPlace{370, 20};
constexpr Point CountdownPlace{340, 236};
constexpr Size DescriptionSize{385, 100}, RuleSize{400, 2}, CampPlate{175, 44};
constexpr Point TribesPlace{107.5f, 78}, AlliancePlace{317.5f, 78};
// From 20 the hint reaches 330 at most, to stay clear of the button centred on 370.
constexpr float HintWidth = 310;
constexpr int RulePicture = 60163, PlatePicture = 60371, CountdownId = 19;
// Indexed by State, so the order must match that of the enum.
constexpr const char* ButtonTitles[] = {"ZYZ_CZ", "ZYZ_TC", "ZYZ_ZB"};

bool WarCampView::init() {
    ModelView::init();
    setContentSize(PageSize);
    put(this, CCLabelExt::create(CCLocalizedString("ZYZ_MS"), DescriptionSize, Align::left, "Arial", 15),
        DescriptionPlace);
    put(this, getCCSpriteByID(RulePicture, RuleSize), RulePlace);
    put(this, shrinkToWidth(CCLabelExt::create(CCLocalizedString("ZYZ_TIPS")), HintWidth), HintPlace)
        ->setAnchor(0, 0.5f);
    button = put(this, textButton(ButtonTitles[state], on(this, &WarCampView::btnEvent)), ButtonPlace);
    // Nothing can be pressed until the server has answered; before that the state is only a guess.
    button->setDisable(true);
    drawing = put(this, Node::create(), {});
    // Zeros stand in until the first answer replaces them.
    drawCamps(0, 0);
    return true;
}

void WarCampView::startGameAction() {
    ModelView::startGameAction();
    gameAction();
}

// Also enables the button, so this must not be called where a press should stay impossible.
void WarCampView::setState(State next) {
    state = next;
    button->setTitleForState(CCLocalizedString(ButtonTitles[state]), CCButton::Normal);
    button->setDisable(false);
}

// --- what the server answers

void WarCampView::gameAction() { GameAction::Action3104().then(this, &WarCampView::show); }

void WarCampView::show(const CampWarState& war) {
    campId = war.campId;
    // Takes the old countdown away with the old numbers, so that an earlier timer doesn't go on
    // beside the new one.
    drawing->removeAllChildren();
    drawCamps(war.alliance, war.tribes);
    // The state stays as it was, because this reply doesn't tell whether the player has joined.
    // With any other status the strengths aren't sent, and the camps above were drawn with zeros.
    if (war.status == 1) {
        drawCountdown(war.countdown);
        button->setDisable(false);
        return;
    }
    if (!war.message.empty()) notify(war.message);
    // Without a camp there is no battlefield to open, so the button is turned off instead of
    // switching to running.
    if (campId.empty())
        button->setDisable(true);
    else
        setState(Running);
}

void WarCampView::drawCamps(int alliance, int tribes) {
    const auto drawCamp = [this](const char* key, int value, Point place) {
        put(drawing.get(), NineSlice::create(getCCSpriteByID(PlatePicture)->frame(), CampPlate), place);
        auto* label = CColorLabel::initColorLb(CCLocalizedString(key), TextColor::Gold, "Arial", 15);
        label->setColorLabel(std::to_string(value), TextColor::White, "Arial", 15);
        // The label is placed by its lower left, so half its size is taken off to centre it: one
        // of 100 by 20 moves 50 left and 10 down.
        put(drawing.get(), label, place - Rect({}, label->contentSize()).center());
    };
    drawCamp("ZYZ_BLZY", tribes, TribesPlace);
    drawCamp("ZYZ_LMZY", alliance, AlliancePlace);
}

void WarCampView::drawCountdown(int seconds) {
    auto* timer =
        put(drawing.get(), CCTimerLabel::initTimerLabel(CountdownId, float(seconds)), CountdownPlace);
    timer->serDescribeLb(CCLocalizedString("ZYZ_DJS"), TextColor::Gold);
    timer->setLabelColor(TextColor::Green);
    // The end of the countdown comes back through timerEnd(), which turns the button into the one
    // for the battlefield.
    timer->setDelegate(this);
    timer->startTimer();
}

// --- what the player does

void WarCampView::btnEvent() {
    const auto failed = [this](Sent::Failure failure) {
        // As on a new page: 3104 doesn't tell, and it does no harm to join twice.
        if (failure == Sent::Failure::Lost) setState(NotJoined);
    };
    // In the other two states the number itself goes out with the request: 0 asks to join, 1 to
    // leave.
    if (state == Running)
        WarBattleFieldView::initWarBattleFieldView(campId);
    else
        GameAction::Action3101(state).then(this, &WarCampView::answered).orElse(this, failed);
}

void WarCampView::answered(const CampWarJoining& answer) {
    campId = answer.campId;
    setState(answer.hasJoined() ? Joined : NotJoined);
    // Besides opening the battlefield, a successful join asks again, so that the camps' strengths
    // are drawn afresh.
    if (state == Joined) {
        WarBattleFieldView::initWarBattleFieldView(campId);
        gameAction();
    }
    if (!answer.message.empty()) notify(answer.message); // only now, or the battlefield would cover it
}
