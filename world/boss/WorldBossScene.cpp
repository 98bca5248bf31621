/*
 * Runs the boss area for one of two events, whose requests and table are held in a BossEvent
 * chosen when the scene is made. A state that arrives goes to initWorldUI, which clears bosses,
 * marker and life bar, builds them anew and updates countdown and damage board. States are asked
 * for by polling, by the refresh button, when the countdown ends and after a revival. The answer
 * to an attack goes to attacked, which starts the battle and leaves a message in HistoryData for
 * the next state to show.
 */
#include "world/boss/WorldBossScene.h"

#include "GameUIs/Page.h"
#include "GameUIs/areas/MainSceneController.h"
#include "GameUIs/areas/startBattle.h"
#include "GameUIs/messages/Exchange.h"
#include "SkeletonFramework/UIWrapper/CCClipLayer.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/data/HistoryData.h"
#include "core/net/SecondLook.h"
#include "core/requests/GuildRequests.h"
#include "core/requests/WorldRequests.h"
#include "core/tables/WorldTables.h"
#include "world/scenes/WorldAnimaView.h"

/** What the bosses of the world and those of the guild differ in. */
struct BossEvent {
    const GameAction::Question<>& state;
    std::function<Sent(int type, int doType, int bossId)> attack;
    std::function<Sent(int doType)> revive;
    std::function<Sent(int type, int doType)> powerUp;
    // A function and not the rows themselves, so the table is asked for when bosses are drawn and
    // not while the two static events are being set up.
    const std::vector<CWBossCfgDetail>& (*table)();
};
template <class Table>
static const std::vector<CWBossCfgDetail>& rowsOf() {
    return Table::instance()->bosses;
}
static const BossEvent ofWorld{GameAction::Action3501, GameAction::Action3502, GameAction::Action3503,
                               GameAction::Action3504, rowsOf<CWBossCfgData>};
static const BossEvent ofGuild{GameAction::Action2829, GameAction::Action2830, GameAction::Action2831,
                               GameAction::Action2832, rowsOf<CGBossCfgData>};
// The first two go out as the type of an attack. Doing is the doType that a tap sends at once; a
// paid attack gets its doType from exchange.
constexpr int FreeAttack = 0, PaidAttack = 1, Doing = 1;

namespace Picture {
constexpr int Stage = 1000007, Frame = 60460, Ribbon = 60220, Trough = 60469, Life = 60470;
constexpr int Gate = 60352, Refresh = 60483, Revive = 60449, PowerUp = 60450, Pay = 60451;
constexpr int Defeated = 10000; // so much higher than a boss's own
constexpr const char *Sky = "1000008", *Markers[] = {"60461", "60462"};
} // namespace Picture

// On the screen.
constexpr Point StagePlace{280, 160}, BarPlace{155, 290.5f}, RefreshPlace{345, 300}, GatePlace{395, 295};
constexpr Point BoardPlace{0, 320}, PowerUpPlaces[] = {{30, 152}, {90, 152}}, PayPlace{30, 90};
constexpr Point RevivePlace{380, 108}, CountdownPlace{368, 52};
constexpr Size BarSize{170, 19}, LifeSize{168, 19};
constexpr Rect CountdownRibbon{-80, -1, 148, 19}; // from its digits; clouds pass behind it
constexpr int ControlZ = 1822, CountdownId = 201;
constexpr Color PayColor{255, 1, 140}, WaitColor{255, 1, 1};
constexpr float CaptionDrop = 4; // below its button

// On the stage.
constexpr float PortraitShare = 0.75f, TargetScale = 1.5f, NameDrop = 6, MarkerRise = 10;
// A boss's depth is added to the first two. With a bossValue5 of 300 its frame lies at 1150 and
// its name plate at 2150. Plates stay above all frames, and the marker above both, as long as the
// depth is below 1000.
constexpr int FrameZ = 1000, NameZ = 2000, MarkerZ = 3099;
constexpr float FloatHeight = 10, FloatTime = 3, MarkerBeat = 0.25f;

constexpr float PollTime = 20;

// The area's id must be set before the scene is made: the event is a reference, bound here once
// for the scene's life.
WorldBossScene::WorldBossScene()
    : event(MainSceneController::instance()->getAreaId() == SceneId::GuildBoss ? ofGuild : ofWorld) {}

bool WorldBossScene::init() {
    AreaLayer::init();
    CPublicData::instance()->setLastIsBattle(false);
    initStage();
    initControls();
    // Needs the countdown and the two paid buttons from initControls. The buttons stay disabled
    // until a state brings a wait.
    showCoolDown(0);
    polling.every(PollTime);
    polling.ask();
    onSecondLook(this, [this] { refreshBtn(); });
    return true;
}

void WorldBossScene::initStage() {
    loadMotherSprite(Picture::Sky, "jpg");
    WorldAnimaView::instance()->setAnimation(true, background.get(), this);
    stage = put(this, getCCSpriteByID(Picture::Stage), StagePlace, 1);
    // The reversed move brings the stage back to where it began, so it doesn't drift however often
    // this repeats. Bosses, plates and marker are its children and float along.
    Action* rise = moveBy(FloatTime, {0, FloatHeight});
    stage->run(repeatForever(sequence({rise, rise->reversed()})));
}

void WorldBossScene::initControls() {
    const auto goHome = [] {
        MainSceneController::instance()->replaceMainScene(CMainSceneInfo::instance()->mainSceneId, false);
    };
    putFixed(CCButton::buttonWithFiles(goHome, Picture::Gate), GatePlace, ControlZ);
    auto* refresh = CCButton::buttonWithFiles(on(this, &WorldBossScene::refreshBtn), Picture::Refresh);
    putFixed(refresh, RefreshPlace, ControlZ)->setScale(-1, 1);
    // The board lies over the loudspeaker, and below the open chat.
    board = putFixed(make<DamageBoard>(), BoardPlace, AreaZ::Loudspeaker + 1);

    addButton(Picture::PowerUp, "W_M_MBGW", TextColor::Green, PowerUpPlaces[0],
              on(this, [this] { powerUp(0); }));
    addButton(Picture::PowerUp, "W_M_GW", TextColor::Green, PowerUpPlaces[1],
              on(this, [this] { powerUp(1); }));
    payButton =
        addButton(Picture::Pay, "W_S_YHCS", PayColor, PayPlace, on(this, &WorldBossScene::payToAttack));
    reviveButton =
        addButton(Picture::Revive, "C_Z_FHUO", PayColor, RevivePlace, on(this, &WorldBossScene::reLifebtn));

    countdown = putFixed(CCTimerLabel::initTimerLabel(CountdownId, 0), CountdownPlace, ControlZ);
    put(countdown.get(), getCCSpriteByID(Picture::Ribbon, CountdownRibbon.size()), CountdownRibbon.center());
    countdown->setDelegate(this);
    countdown->setLabelColor(TextColor::Green);
}

// The label is centred and at most 4 narrower than the ribbon, which keeps 2 free at either end.
static void writeOn(Node* ribbon, const std::string& text, Color color) {
    const Size size = ribbon->contentSize();
    auto* label = shrinkToWidth(CCLabelExt::create(text, "Arial", 10), size.width - 4);
    put(ribbon, label, Rect({}, size).center(), 2)->setColor(color);
}

CCButton* WorldBossScene::addButton(int picture, const char* caption, Color color, Point place,
                                    Handler<CCButton> pressed) {
    // The picture is passed a second time for the disabled state, whose image is then darkened, so
    // that a button that can't be pressed looks different.
    auto* button = CCButton::buttonWithFiles(std::move(pressed), picture, 0, picture);
    button->imageForState(CCButton::Disabled)->setColor({120, 120, 120});
    const Point foot{button->contentSize().width / 2, -CaptionDrop};
    writeOn(put(button, getCCSpriteByID(Picture::Ribbon), foot, 2), CCLocalizedString(caption), color);
    return putFixed(button, place, ControlZ);
}

// Ends the animation that initStage began, with the same background and owner.
void WorldBossScene::unInit() {
    AreaLayer::unInit();
    WorldAnimaView::instance()->setAnimation(false, background.get(), this);
}

// --- what the server answers

static void tell(const std::string& title, const std::string& text) {
    auto* box = CCAlertLayer::alert();
    box->setAlertLayer(title, text);
    box->initSureBtn();
}

void WorldBossScene::initWorldUI(const CWBossData& fight) {
    release();
    // Without this, each state would stack another set of bosses on the last.
    removeAllSprite();
    // The marker has to be empty before the loop below, which reads it to learn whether a target
    // has been found.
    for (Weak<Node>* part : {&marker, &lifeBar})
        if (*part) std::exchange(*part, nullptr)->removeFromParent();
    for (const CWBossDetail& boss : fight.bosses) {
        const auto* row = findBy(event.table(), &CWBossCfgDetail::bossId, boss.bossId);
        // Without a row there is neither place nor picture, so such a boss isn't drawn.
        if (!row) continue;
        // The first living boss becomes the target. showTarget sets the marker, so the test fails
        // for those after it: with lives of 0, 500 and 300 the second boss is marked.
        const bool isTarget = boss.life > 0 && !marker;
        Node* frame = addBoss(boss, *row, isTarget);
        if (isTarget) showTarget(boss, *frame);
    }
    showCoolDown(fight.coolDown);
    board->setDpsCount(fight);
    // Read and emptied in one step, so that the message of a battle shows once and not again with
    // the next poll.
    const std::string message = std::exchange(HistoryData::instance()->bossMessage, "");
    if (!message.empty()) tell(CCLocalizedString("TIPS"), message);
}

Node* WorldBossScene::addBoss(const CWBossDetail& boss, const CWBossCfgDetail& row, bool isTarget) {
    const Point place = mapPosition(row.bossValue4, row.bossValue5, stage->contentSize().height);
    const int depth = row.bossValue5 / 2; // who stands lower hides who stands behind
    Sprite* frame = put(stage.get(), getCCSpriteByID(Picture::Frame), place, FrameZ + depth);
    // A boss with no life left takes another picture: a bossValue2 of 20001 becomes 30001.
    Sprite* portrait = getCCSpriteByID(row.bossValue2 + (boss.life < 1 ? Picture::Defeated : 0));
    put(frame, fitInto(portrait, frame->contentSize() * PortraitShare),
        Rect({}, frame->contentSize()).center());
    // Scaled before plate and marker are placed, as both are measured from the frame's box.
    if (isTarget) frame->setScale(TargetScale);

    const auto showDetail = [name = row.bossName, text = row.bossText] { tell(name, text); };
    auto* plate = CCButton::buttonWithFiles(showDetail, Picture::Ribbon);
    writeOn(plate, row.bossName, TextColor::White);
    // A child of the stage and not of the frame, so the target's larger scale doesn't enlarge its
    // name.
    put(stage.get(), plate, {place.x, frame->box().y - NameDrop}, NameZ + depth);
    // clickSpriteForLayer searches this list, and the id is what an attack sends.
    sprites.push_back({.sprite = frame, .namePlate = plate, .id = boss.bossId});
    return frame;
}

void WorldBossScene::showTarget(const CWBossDetail& boss, const Node& frame) {
    targetId = boss.bossId;
    std::vector<Ref<Frame>> beats;
    for (const char* picture : Picture::Markers) beats.push_back(getCCSpriteFrame(FIT_STR(picture, "png")));
    marker = put(stage.get(), getCCSprite(FIT_STR(Picture::Markers[0], "png")),
                 {frame.position().x, frame.box().top() + MarkerRise}, MarkerZ);
    marker->run(repeatForever(animate(MarkerBeat, beats)));

    Node* bar = putFixed(Node::create(), BarPlace, ControlZ);
    lifeBar = bar;
    const Point middle = Rect({}, BarSize).center();
    // A maxLife of zero gives an empty bar, and a life above it a full one. 300 of 1200 gives
    // 0.25, so 42 of the 168 are shown.
    const float share = boss.maxLife > 0 ? std::min(1.f, float(boss.life) / float(boss.maxLife)) : 0;
    put(bar, getCCSpriteByID(Picture::Trough, BarSize), middle);
    // The life picture keeps its full size and is cut off by the clip, not squeezed. Starting at 1
    // centres its 168 in the 170 of the trough.
    auto* left = CCClipLayer::CCClipLayerWithFrame({1, 0, share * LifeSize.width, LifeSize.height});
    bar->addChild(left);
    put(left, getCCSpriteByID(Picture::Life, LifeSize), Rect({}, LifeSize).center());
    put(bar, CCLabelExt::create(strFormat("%d/%d", boss.life, boss.maxLife), "Arial", 10), middle);
}

// A wait enables the paid buttons and no wait disables them. At zero the timer is stopped and not
// started again, so timerEnd, which calls this with 0, doesn't set off another end.
void WorldBossScene::showCoolDown(int seconds) {
    const bool waits = seconds > 0;
    countdown->stopTimer();
    countdown->setTimeStruct(CountdownId, float(seconds));
    if (waits) countdown->startTimer();
    countdown->serDescribeLb(CCLocalizedString("C_Z_FHLQ"), waits ? WaitColor : TextColor::Green);
    reviveButton->setDisable(!waits);
    payButton->setDisable(!waits);
}

void WorldBossScene::attacked(const BossAttack& attack) {
    // A refused attack ends here with a notice; no battle is started.
    if (attack.status == 0) return void(notify(resultText(false, attack.message)));
    // The scene is held weakly, because it may be gone when this runs. The message outlives it in
    // HistoryData, where initWorldUI picks it up.
    const auto tellAfterwards = [scene = Weak(this), message = attack.message] {
        if (scene) scene->LeaveNetCommand(); // or a late state would show it on the way to the battle
        HistoryData::instance()->bossMessage = message;
    };
    // With no battle to come back from, the message is shown at once instead of being stored.
    const auto tellNow = [message = attack.message] {
        if (!message.empty()) tell(CCLocalizedString("TIPS"), message);
    };
    startBattle({attack.battleId}, {.then = tellAfterwards, .orElse = tellNow});
}

// --- what the player does

Sent WorldBossScene::askForState(bool quietly) {
    return Polling::send(quietly, event.state).then(this, &WorldBossScene::initWorldUI);
}

// The buttons are disabled as soon as the local countdown ends. The quiet request then fetches the
// server's state, which may set a new wait.
void WorldBossScene::timerEnd(CCTimerLabel*) {
    showCoolDown(0);
    polling.ask(true);
}

// Where bosses overlap, the highest one under the finger wins, and at equal height the one added
// later. A tap beside them all returns an empty entry.
_ModelLayerSprite WorldBossScene::clickSpriteForLayer(Point point) {
    const _ModelLayerSprite* top = nullptr;
    for (const _ModelLayerSprite& boss : sprites)
        if (boss.sprite->isTouchedAt(point) && (!top || boss.sprite->z() >= top->sprite->z())) top = &boss;
    return top ? *top : _ModelLayerSprite{};
}

void WorldBossScene::onTap(const _ModelLayerSprite& boss) {
    event.attack(FreeAttack, Doing, boss.id).then(this, &WorldBossScene::attacked);
    // A paid attack goes to the boss last tapped, until a state with a living boss sets the target
    // anew.
    targetId = boss.id;
}

void WorldBossScene::payToAttack() {
    // The id is copied when the button is pressed, so a state that arrives while the player is
    // being asked can't turn the attack to another boss.
    const auto attack = [this, id = targetId](int phase) { return event.attack(PaidAttack, phase, id); };
    exchange(this, attack, &WorldBossScene::attacked, {.result = Exchange::NotAtAll});
}

void WorldBossScene::reLifebtn() {
    // Nothing is changed here directly: the new state brings countdown and buttons into line.
    exchange(this, event.revive, &WorldBossScene::refreshBtn, {.anyStatus = true});
}

void WorldBossScene::powerUp(int kind) {
    exchange(this, [this, kind](int phase) { return event.powerUp(kind, phase); }, [] {});
}
