/*
 * Shows the room of the player's team and sends what the player does there to the server. The
 * server's picture of the room arrives in reloadUI, which copies it into `room` and derives the
 * board, the countdown and the buttons from it. The player's actions don't alter `room`: they send
 * a request, and success makes the page ask for the room again. While the board is held, answers
 * are dropped, and one is fetched anew on release.
 */
#include "battle/teams/TeamGenral.h"

#include "GameUIs/goods/popups.h"
#include "GameUIs/messages/Exchange.h"
#include "battle/teams/CreateTeamLayer.h"
#include "battle/teams/startTeamBattle.h"
#include "core/data/CPetLookInfo.h"
#include "core/requests/BattleRequests.h"
#include "core/requests/HeroRequests.h"

namespace {
// Kept apart from the page, so the tick isn't lost when the page is built anew.
struct InviteQuestion : DataStore<InviteQuestion> {
    bool isSpared = false; // the player has ticked "don't ask again"
};
} // namespace

constexpr Point LeavePlace{220, 13}, ReadyPlace{380, 13};
constexpr Point UpperInvitePlace{423, 210}, LowerInvitePlace{423, 60};
constexpr Point ChallengesPlace{192, 245}, CountdownPlace{335, 244}, NoTeamPlace{280, 130};
constexpr Point PopupPlace{20, 10};
constexpr int BoardZ = 1, ControlZ = 0; // what is dragged passes over the buttons
constexpr int CountdownId = 1100;

constexpr float PollTime = 20, InviteRest = 10;
constexpr int TeamsTab = 2; // of the adventure window

bool TeamGenral::init() {
    TeamPage::init();
    setContentSize(PageSize);
    addBoard();
    leaveButton = put(this, textButton("A_LKAI", on(this, &TeamGenral::leaveEvent)), LeavePlace, ControlZ);
    readyButton = put(this, textButton("S_ZHUNB", on(this, &TeamGenral::readyEvent)), ReadyPlace, ControlZ);
    inviteButtons = {addInviteButton(TeamPoint::Upper, UpperInvitePlace),
                     addInviteButton(TeamPoint::Lower, LowerInvitePlace)};
    challenges = CColorLabel::initColorLb(CCLocalizedString("A_JRKTZFBC"), TextColor::Green);
    put(this, challenges.get(), ChallengesPlace, ControlZ);
    noTeam = put(this, CCLabelExt::create(CCLocalizedString("S_DQMYDW"), "Arial", 15), NoTeamPlace);
    showButtons();
    // showButtons makes this button visible whatever the room says, so it can be hidden only after
    // that call; reloadUI brings it back the same way.
    readyButton->setVisible(false); // until the server has told whether there is a team
    noTeam->setVisible(false);
    return true;
}

void TeamGenral::addBoard() {
    const auto place = [this](int petId, int point) {
        // The point goes out as it is, unlike the rows in swapRows, which are sent plus 1.
        GameAction::Action8707(petId, point).then(this, &TeamGenral::changed);
    };
    const TeamBoard::Handlers handlers{.holds = on(this, &TeamGenral::holdBoard),
                                       .looks = on(this, &TeamGenral::look),
                                       .places = place,
                                       .swaps = on(this, &TeamGenral::swapRows)};
    board = put(this, make<TeamBoard>(handlers), {}, BoardZ);
}

/** It stands on end beside its row, and its title reads downwards. */
CCButton* TeamGenral::addInviteButton(int row, Point place) {
    auto* button = textButton("", [this, row](CCButton* pressed) { inviteEvent(row, pressed); });
    button->setRotation(90);
    auto* title = CCLabelExt::create(CCLocalizedString("A_YQING"), {14, 0}, Align::center);
    // The turns cancel out, 90 - 90 = 0, so the letters stand upright on the turned button.
    put(button, title, Rect({}, button->contentSize()).center(), 3)->setRotation(-90);
    return put(this, button, place, ControlZ);
}

void TeamGenral::startGameAction() {
    TeamPage::startGameAction();
    polling.every(PollTime);
    // Fetches the room at once; the interval alone would leave the page without data for the first
    // 20 seconds.
    polling.ask();
}

Sent TeamGenral::updateUI(bool quietly) {
    return Polling::send(quietly, GameAction::Action8706).then(this, &TeamGenral::reloadUI);
}

/** An answer would build the board anew under the finger. */
void TeamGenral::holdBoard(bool isHeld) {
    polling.every(isHeld ? 0 : PollTime);
    // Reading the flag also clears it, so however many answers were dropped, the release asks
    // once.
    if (!isHeld && std::exchange(hasMissedAnswer, false)) polling.ask(true);
}

/** After a change that the player has made. */
void TeamGenral::refresh() {
    polling.ask();
    UIViewControll::updataAllData();
}

// --- what the server answers

void TeamGenral::reloadUI(const CTeamGernalData& answer) {
    hasMissedAnswer = board->isHeld();
    // `room` stays as it was too, so the buttons go on matching the board that is shown.
    if (hasMissedAnswer) return;
    room = answer;
    board->show(room);
    // The caption from init is part 0 and the number part 1; the old number goes before the new
    // one is set.
    challenges->removeColorLabelAtIndex(1);
    challenges->setColorLabel(std::to_string(room.challengesLeft), TextColor::Gold);
    noTeam->setVisible(!room.inTeam);
    showCountdown();
    showButtons();
}

void TeamGenral::showCountdown() {
    // The label is built anew with each answer, so it runs from the server's remaining time; at 0
    // or less the old one just goes.
    if (countdown) std::exchange(countdown, nullptr)->removeFromParent();
    if (room.countdown <= 0) return;
    countdown = put(this, CCTimerLabel::initTimerLabel(CountdownId, float(room.countdown)), CountdownPlace);
    countdown->setDelegate(this);
    countdown->setNeedClockSpAndBtn(true, false);
    countdown->startTimer();
}

bool TeamGenral::isReady() const {
    // A player without a card in the room counts as not ready.
    const auto* own = findBy(room.cards, &CTeamGernalFighter::ownerId, CMainSceneInfo::instance()->userId);
    return own && own->ready;
}

void TeamGenral::showButtons() {
    for (const Ref<CCButton>& invite : inviteButtons) invite->setVisible(room.inTeam);
    leaveButton->setVisible(room.inTeam);
    leaveButton->setTitleForState(CCLocalizedString(room.leads() ? "A_JIES" : "A_LKAI"), CCButton::Normal);
    // The first case that fits wins, in the order that readyEvent tests too, so title and action
    // must be changed together. A member who doesn't lead and is ready gets "S_QXZB", and a press
    // then sends false. Only a leader can find the button disabled, while the room can't start.
    const char* next = !room.inTeam   ? "D_J_CHUANGJIANG"
                       : room.leads() ? "S_QTIAOZ"
                       : isReady()    ? "S_QXZB"
                                      : "S_ZHUNB";
    readyButton->setVisible(true);
    readyButton->setTitleForState(CCLocalizedString(next), CCButton::Normal);
    readyButton->setDisable(room.inTeam && room.leads() && !room.canStart);
}

// The common end of placing, swapping, kicking and getting ready: success is silent and fetches
// the room, anything else shows the refusal.
void TeamGenral::changed(const StatusMessage& result) {
    if (result.status == 1) return refresh();
    notify(resultText(false, result.message));
}

// --- what the player does

void TeamGenral::look(int petId, int ownerId, Node* card) {
    PopupOptions options{.page = this, .at = PopupPlace};
    if (ownerId == 0) {
        // The card's position counts within its parent, so it goes through window coordinates into
        // those of the page; y stays that of PopupPlace.
        options.at->x = ownPoint(card->parent()->windowPoint(card->position())).x;
    } else {
        const auto kick = [this, petId] {
            // The server finds the member by their hero.
            if (room.leads()) GameAction::Action8708(petId).then(this, &TeamGenral::changed);
        };
        const auto swap = [this] {
            if (room.leads()) swapRows(TeamPoint::Upper, TeamPoint::Lower);
        };
        options.buttons = {{"S_TCDW", on(this, kick)}, {"S_SXJH", on(this, swap)}};
    }
    // The popup waits for the hero's data, so the options are captured by value: this call has
    // returned by then.
    GameAction::Action8025(petId, ownerId).then(this, [options](const CPetLookInfo& hero) {
        showHeroPopup(hero, options);
    });
}

void TeamGenral::swapRows(int row, int other) {
    // Rows count from 0 here and from 1 in the request: rows 0 and 1 go out as 1 and 2.
    GameAction::Action8711(row + 1, other + 1).then(this, &TeamGenral::changed);
}

void TeamGenral::readyEvent() {
    if (!room.inTeam) {
        CreateTeamLayer::create();
    } else if (!room.leads()) {
        GameAction::Action8709(!isReady()).then(this, &TeamGenral::changed);
    } else {
        // Both are stored before the request, so they are in place when its answer starts the
        // battle.
        CPublicData::instance()->setTeamTargetId(room.target);
        CPublicData::instance()->setAdentNum(TeamsTab);
        startTeamBattle(this, room.target);
    }
}

void TeamGenral::leaveEvent() {
    GameAction::Action8705().then(this, [this](const StatusMessage& result) {
        // Unlike changed, this also tells the player of success.
        notify(resultText(result.status == 1, result.message));
        if (result.status == 1) refresh();
    });
}

void TeamGenral::inviteEvent(int row, CCButton* button) {
    const auto invite = [row](int phase) { return GameAction::Action8715(row + 1, phase, 0); };
    const auto invited = [this, button] {
        button->setCDTime(InviteRest);
        polling.ask();
    };
    exchange(this, invite, invited,
             {.title = "A_TSHI",
              .emptyQuestion = Exchange::Refused,
              .dontAskAgain = &InviteQuestion::instance()->isSpared});
}

void TeamGenral::addSpeed(CCTimerLabel*) {
    // The label isn't touched here; the answer to the poll replaces it through showCountdown.
    exchange(this, GameAction::Action8714, [this] { polling.ask(); },
             {.title = "A_TSHI", .emptyQuestion = Exchange::Refused});
}

void TeamGenral::Action8713(int isAuto) {
    GameAction::Action8713(isAuto).then(this, [this](const StatusMessage& result) {
        if (result.status == 1) refresh();
        if (!result.message.empty()) CCAlertLayer::showTips(result.message);
    });
}
