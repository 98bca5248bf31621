/*
 * Runs the page of one ring at a time: who holds it, who challenges, which fights were fought and
 * what it earns. askFor() stores the server's answer in the shared CClallengeSysData, and
 * showRing() draws it: first the values, buttons and rewards, then the fights, then the guide. The
 * buttons send requests whose answers end in a reload, and so do the countdowns when they run out.
 * ringIndex and ringId name the ring on show and change only with an answer.
 */
#include "battle/ring/ChallSortLayer.h"

#include "GameUIs/areas/GuideSteps.h"
#include "GameUIs/areas/startBattle.h"
#include "GameUIs/goods/CItemSprite.h"
#include "SkeletonFramework/UIWrapper/CScrollTextLabel.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "battle/arenaParts.h"
#include "battle/lookAtPlayer.h"
#include "core/requests/BattleRequests.h"

constexpr int ArrowPicture = 60366, PressedArrowPicture = 60367, PlatePicture = 60708;
constexpr int MagnifierPicture = 60763, VeilPicture = 60195;

constexpr Point TitlePlace{212.5f, 248};
constexpr float ArrowDistance = 64, PlateScale = 1.2f, TitleWidth = 88;
constexpr Rect LeftPane{-4, 30, 247, 200}, RightPane{249, 30, 180, 200};
constexpr Point MasterMagnifier{224, 211}, ChallengersMagnifier{410, 211};
constexpr Rect RewardRow{8, 36, 223, 62}, FightText{255, 62, 170, 64};
constexpr Point SwitchPlace{-18, 2}, ChallengePlace{392, 12}, WatchPlace{392, 47};
constexpr int ValuesZ = 1, ControlZ = 2;

/** The captions M_P_NLEITAI0 to 9, each with the room for its value. */
constexpr struct {
    // The first five stand in the left pane, the others on the right. Their order is that of the
    // texts in initChallData().
    Point place;
    float width;
} Captions[] = {{{8, 203}, 200},   {{8, 178}, 225},   {{8, 153}, 225},   {{8, 128}, 225},   {{8, 103}, 225},
                {{258, 203}, 138}, {{258, 178}, 160}, {{258, 153}, 160}, {{258, 128}, 160}, {{258, 4}, 100}};

enum Timer { CoolDownTimer = 1243, RoundTimer = 1244, AutoTimer = 1251 };
constexpr Point CoolDownPlace{320, 178}, RoundPlace{320, 153}, AutoPlace{86, 4};
constexpr float RoundDelay = 3; // so that the server has settled the round when it is asked

// In the row of rewards.
constexpr float RewardWidth = 70, IconSize = 42;
constexpr Point IconPlace{35, 39}, HoursPlace{35, 8};
constexpr int VeilZ = 1000;

enum Moment { Shown, ShownResting, Challenging, MetMaster, FoundEmpty, Closed };
// MetMaster and FoundEmpty are the two ways a first challenge can turn out, and lead to different
// steps.
const GuideStep Steps[] = {
    {{26}, Shown, 2, Guide::Control},
    {{26}, ShownResting, 3, Guide::CloseButton, Guide::Report},
    {{26}, Challenging, Guide::SameStep, Guide::SameMark, Guide::Report},
    {{26}, MetMaster, 3, Guide::CloseButton},
    {{26}, FoundEmpty, 4, Guide::CloseButton},
    {{26}, Closed, 5, Guide::Handbook, Guide::Report | Guide::End},
};

// The next answer overwrites this record, so whatever has to last longer is copied out of it.
static const CClallengeSysData& shownRing() { return *CClallengeSysData::instance(); }

bool ChallSortLayer::init() {
    ModelView::init();
    setContentSize(PageSize);
    addRingSelector();
    for (const Rect& pane : {LeftPane, RightPane}) put(this, glassPane(pane.size()), pane.center());
    put(this, CCButton::buttonWithFiles(on(this, &ChallSortLayer::lookAtMaster), MagnifierPicture),
        MasterMagnifier, ControlZ);
    put(this, CCButton::buttonWithFiles(on(this, &ChallSortLayer::listChallengers), MagnifierPicture),
        ChallengersMagnifier, ControlZ);
    rewardList = put(this, ListView::create(RewardRow.size(), this, ListView::Direction::horizontal),
                     RewardRow.origin(), ControlZ);
    autoSwitch =
        put(this, CSwitchButton::initSwitchButton(CCLocalizedString("M_P_NLEITAI10")), SwitchPlace, ControlZ);
    autoSwitch->setDelegate(this);
    challengeButton =
        put(this, textButton("M_P_GLEI", on(this, &ChallSortLayer::btnCallback)), ChallengePlace, ControlZ);
    watchButton =
        put(this, textButton("M_P_GKAN", on(this, &ChallSortLayer::lookCallBack)), WatchPlace, ControlZ);
    // Fills the page with empty values until the first answer, which greys the challenge and watch
    // buttons. It has to come last, since it uses the buttons, the switch and the reward list made
    // above.
    initChallData({});
    return true;
}

void ChallSortLayer::addRingSelector() {
    put(this, getCCSpriteByID(PlatePicture), TitlePlace)->setScale(PlateScale);
    title = put(this, CCLabelExt::create(""), TitlePlace, ValuesZ);
    for (const int step : {-1, 1}) {
        auto* arrow = CCButton::buttonWithFiles(on(this, [this, step] { pageBtnEvent(step); }), ArrowPicture,
                                                PressedArrowPicture);
        // Both arrows share one picture: step 1 gives a horizontal scale of -1 and mirrors it,
        // step -1 leaves it as it is. They stand 64 to either side of the title, at x = 148.5 and
        // 276.5.
        put(this, arrow, TitlePlace + Point{ArrowDistance * step, 0}, ControlZ)->setScale(-step, 1);
    }
}

void ChallSortLayer::startGameAction() {
    ModelView::startGameAction();
    reload();
}

void ChallSortLayer::endGameAction() {
    ModelView::endGameAction();
    guideAt(this, Steps, Closed);
}

void ChallSortLayer::leave() {
    // Frees the shared record when the page is left for good; the rewards page has its own copy of
    // the rings for its chooser.
    CClallengeSysData::freeInstance();
    ModelView::leave();
}

// --- what the server answers

/** The page turns to another ring only when its answer is there: a challenge is for the ring on show. */
void ChallSortLayer::askFor(int index, int id) {
    GameAction::Action8501(id).then(this, [this, index, id](ByteArray& packet) {
        const CClallengeSysData& ring = *CClallengeSysData::fillFrom(packet);
        // The list may have become shorter since the question. With index 3 and only 3 rings the
        // page falls back to the first ring and its id. An id of 0 also takes the first ring's id,
        // and without rings ringId becomes 0.
        const bool isListed = index < std::ssize(ring.rings);
        ringIndex = isListed ? index : 0;
        ringId = ring.rings.empty() ? 0 : isListed && id != 0 ? id : ring.rings.front().ringId;
        showRing(ring);
    });
}

void ChallSortLayer::showRing(const CClallengeSysData& ring) {
    // ringIndex is within the list here, because askFor() has just checked it against the same
    // answer.
    title->setText(ring.rings.empty() ? "" : titleOf(ring.rings[ringIndex]));
    shrinkToWidth(title.get(), TitleWidth);
    // The order matters: initBattleData() adds to the node that initChallData() makes, and guide()
    // reads the state that it gives the challenge button.
    initChallData(ring);
    initBattleData(ring);
    guide(ring);
}

void ChallSortLayer::initChallData(const CClallengeSysData& ring) {
    // Captions, countdowns and the text of the fights hang on this one node, so removing it clears
    // the last answer as a whole.
    if (values) values->removeFromParent();
    values = put(this, Node::create(), {}, ValuesZ);
    const std::string entrants = strFormat("%d/%d", ring.entrants, ring.mostEntrants);
    // An empty text leaves a caption without a value of its own: 6 and 7 have a countdown beside
    // them, 4 stands above the rewards and 8 above the fights.
    const std::string texts[std::size(Captions)] = {ring.masterText,
                                                    ring.entryText,
                                                    ring.reignText,
                                                    ring.winsText,
                                                    "",
                                                    entrants,
                                                    "",
                                                    "",
                                                    "",
                                                    std::to_string(ring.challengesMade)};
    for (int i = 0; i < std::ssize(Captions); ++i)
        put(values.get(), statLine(strFormat("M_P_NLEITAI%d", i), texts[i], Captions[i].width),
            Captions[i].place);

    addCountdown(CoolDownTimer, CoolDownPlace, ring.coolDown);
    // The delay is added to the time shown, so 60 seconds left in the round count down from 63.
    addCountdown(RoundTimer, RoundPlace, ring.roundTime, RoundDelay);
    addCountdown(AutoTimer, AutoPlace, ring.autoTime);
    // Sets the switch to what the server says, which also corrects it after a refused change.
    autoSwitch->setIsSelect(ring.isAuto);
    challengeButton->setDisable(ring.rings.empty() || ring.isBlocked || ring.coolDown > 0);
    watchButton->setDisable(ring.fights.empty());
    // Has to precede the reload of the list, as rowNode() looks up its rows in rewards.
    rewards = rewardsOfRing(ringId, ring.claimable);
    rewardList->reload();
}

void ChallSortLayer::addCountdown(int timerId, Point place, int seconds, float lateBy) {
    auto* countdown = put(values.get(), CCTimerLabel::initTimerLabel(timerId, seconds + lateBy), place);
    countdown->setDelegate(this);
    // Judged without lateBy: with 0 seconds the label is shown but stands still, even if a delay
    // was added, and so does not set off timerEnd().
    if (seconds > 0) countdown->startTimer();
}

void ChallSortLayer::initBattleData(const CClallengeSysData& ring) {
    std::string lines;
    // The line break goes in front of each fight but the first, so the text neither begins nor
    // ends with an empty line.
    for (const CClallengeMaster& fight : ring.fights)
        lines += (lines.empty() ? "" : "\n") + strFormat(CCLocalizedString("T_A_GLZDBSLZHE"), fight.number,
                                                         fight.firstName, fight.secondName);
    auto* text = CScrollTextLabel::CScrollTextLabelWithFrame(FightText);
    text->setContent(lines, 11);
    values->addChild(text);
}

void ChallSortLayer::guide(const CClallengeSysData& ring) {
    // From the first answered challenge on, the guide hears how the ring was found. The early
    // return keeps hadMaster as it was before the challenge, since the ring may have another
    // master by now.
    if (hasChallenged) return void(guideAt(this, Steps, hadMaster ? MetMaster : FoundEmpty));
    hadMaster = ring.masterId != 0;
    // A grey button cannot be pressed, so the guide takes another step instead of waiting for a
    // challenge.
    const bool isGrey = challengeButton->getState() == CCButton::Disabled;
    guideAt(this, Steps, isGrey ? ShownResting : Shown, challengeButton.get());
}

// Builds the cell for one entry of rewards. A reward that can be claimed reacts to a tap and
// reloads the page after the claim; another is covered by a veil.
Node* ChallSortLayer::rowNode(ListView*, int index) {
    const RingReward& reward = rewards[index];
    Node* cell = Node::create();
    cell->setContentSize({RewardWidth, RewardRow.height});
    CItemSprite* icon = put(cell, rewardIcon(reward, IconSize), IconPlace);
    put(cell, CCLabelExt::create(reward.hours), HoursPlace)->setColor(TextColor::Gold);
    if (reward.isClaimable)
        icon->setHandler(
            on(this, [this, id = reward.id] { claimRingReward(this, id, [this] { reload(); }); }));
    else
        put(cell, getCCSpriteByID(VeilPicture, {IconSize, IconSize}), IconPlace, VeilZ);
    return cell;
}

// Shared by the challenge and the automatic switch. The page reloads after a refusal too, so that
// it shows the server's state.
void ChallSortLayer::answered(const StatusMessage& result) {
    showResult(result.status != 0, result.message);
    reload();
}

void ChallSortLayer::timerEnd(CCTimerLabel*) {
    // A hidden page does not ask; startGameAction() reloads it when it is shown again.
    if (isVisible()) reload();
}

// --- what the player does

void ChallSortLayer::pageBtnEvent(int step) {
    const auto& rings = shownRing().rings;
    // Also keeps the modulo below from dividing by 0.
    if (rings.empty()) return;
    // Adding count keeps the sum from going below 0. With 5 rings, a step of -1 from index 0 gives
    // 4 % 5 = 4, and a step of 1 from index 4 gives 5 % 5 = 0.
    const int count = int(rings.size()), index = (ringIndex + step + count) % count;
    askFor(index, rings[index].ringId);
}

void ChallSortLayer::btnCallback() {
    UIViewControll::updataAllData();
    GameAction::Action8502(ringId).then(this, [this](const StatusMessage& result) {
        // Set before answered(), because the reload started there leads to guide(), which reads
        // it.
        hasChallenged = true;
        answered(result);
    });
    guideAt(this, Steps, Challenging);
}

void ChallSortLayer::stateSwitch(Object*) {
    const bool isOn = autoSwitch->getIsSelect();
    // The switch has already turned when this runs. If the request fails without an answer, it is
    // turned back; an answer, even a refusal, leaves that to the reload.
    GameAction::Action8505(isOn).then(this, &ChallSortLayer::answered).orElse(this, [this, isOn] {
        autoSwitch->setIsSelect(!isOn);
    });
}

void ChallSortLayer::lookCallBack() {
    // The fights are replayed as one series, in the order in which the page lists them.
    std::vector<std::string> series;
    for (const CClallengeMaster& fight : shownRing().fights) series.push_back(fight.battleId);
    startBattle(series, {.skip = true, .report = true});
}

void ChallSortLayer::lookAtMaster() {
    // A master id of 0 stands for a ring that nobody holds.
    if (shownRing().masterId == 0) return CCAlertLayer::showTips("暂无擂主信息");
    lookAtPlayer(shownRing().masterId);
}

void ChallSortLayer::listChallengers() {
    // Copied, because a countdown may reload the ring while the chooser is open, and btnSelected()
    // has to find the player under the same index.
    listed = shownRing().challengers;
    if (listed.empty()) return CCAlertLayer::showTips(CCLocalizedString("RING_NO_CHALLENGERS"));
    std::vector<std::string> names;
    for (const CChallengePlayerInfo& player : listed) names.push_back(player.name);
    // A chooser left open from an earlier press would show names that no longer match listed.
    if (chooser) chooser->close();
    chooser = CSelectMenu::initCSelectMenu(names);
    chooser->setTitle("RING_CHALLENGERS");
    chooser->setDelegate(this);
    chooser->btnEvent();
}

void ChallSortLayer::btnSelected(CSelectMenu*, int index) { lookAtPlayer(listed.at(index).userId); }
