/*
 * Runs the dialog with an NPC: first a greeting or a choice of tasks, then a talk told line by
 * line from CDramaTalkInfo. setNpcId builds the box, beginTalk switches from choice to talk, and
 * setTaskTalk shows one line and moves nextLine on. isTalking and answers decide what a tap does.
 * A battle line leaves its place in CPublicData, from where getLastTalk resumes it in a new
 * dialog; a guide line closes the dialog and marks a button elsewhere.
 */
#include "world/npc/PopNPCSayLayer.h"

#include "GameUIs/Page.h"
#include "GameUIs/areas/startBattle.h"
#include "GameUIs/guide/BeginnersGuide.h"
#include "core/data/CGeneralSceneData.h"
#include "core/data/TaskTalk.h"
#include "core/net/SecondLook.h"
#include "core/requests/CommerceRequests.h"
#include "core/requests/WorldRequests.h"
#include "core/tables/WorldTables.h"
#include "world/npc/TalkBattle.h"
#include "world/npc/npcFunctions.h"

constexpr int BoxPicture = 60158, MarkerPicture = 60234;
constexpr int PortraitOfLook = 60; // added to the role's look
constexpr Size BoxSize{480, 100}, WordsSize{300, 72}, SpeakerSize{100, 15};
constexpr float BoxFoot = 4;
constexpr uint8_t BoxOpacity = 230;
constexpr int BoxCoats = 2; // through one, the signs of the area could be read
constexpr int PortraitZ = 1, TextZ = 2, ButtonZ = 3;

/** The NPC stands at the left, the player at the right. */
struct SpeakerPlaces {
    Point portrait, words, name;
};
constexpr SpeakerPlaces NpcPlaces{{55, 2}, {260, 50}, {110, 78}}, PlayerPlaces{{425, 2}, {220, 50}, {70, 78}};

constexpr Size FunctionSize{80, 80}, TaskSize{200, 20}, TaskNameSize{300, 20}, RefuseSize{60, 20};
constexpr Point FunctionPlace{420, 30}, CaptionPlace{420, 15}, FunctionMarkerPlace{455, 15};
constexpr Point TaskPlace{185, 77}, TaskNamePlace{125, 69}, TaskMarkerPlace{115, 80}; // of the first
constexpr float TaskStep = 25;
constexpr Point AcceptPlace{300, 15}, RefusePlace{360, 15};

// Values of a line's npcSpeaks. Any other value is an ordinary line spoken by the NPC's side.
constexpr int PlayerLine = 0, BattleLine = 3, GuideLine = 4;
constexpr int TalkBattleType = 1;

constexpr int FirstTaskGuide = 1, HeroGuide = 21;
constexpr int FunctionGuides[] = {4, 7, 10, 11, 20, HeroGuide};

/** Where on the display a guide points when a talk hands over to it. */
struct GuideTarget {
    int index;
    DisplayPart part = CommonWorld;
    int button = WorldButton::Commerce;
};
// An entry with just an index points at the default button above; {3, MainScene, 1} names part and
// button itself.
constexpr GuideTarget GuideTargets[] = {
    {2}, {4}, {7}, {10}, {11}, {20}, {3, MainScene, 1}, {9, MainScene, 2}, {6, Header}, {8, Header}};

namespace {
/** The display's buttons know nothing of these guides. This lies on the marked one and takes the mark away as
 *  it is pressed, or the player would stay locked in. */
struct MarkRelease : Node {
    bool touchBegan(const Touch& touch) override {
        // Tests the button's area, as this node is given no size of its own. Both ways return
        // false, so the touch is not claimed here and can go on to the button.
        if (!parent()->isTouchedAt(touch.position)) return false;
        BeginnersGuide::removeFlagAndArrow();
        removeFromParent();
        return false;
    }
};
} // namespace

static void pointAt(const GuideTarget& target) {
    DisplayPiece* piece = UIViewControll::find(target.part);
    Node* button = piece ? piece->guideButton(target.button) : nullptr;
    // The part may not be on the display just now; then nothing is marked.
    if (!button) return;
    BeginnersGuide::instance()->setRectByButton(button);
    Node* release = put(button, make<MarkRelease>(), {});
    release->setTouch(Node::TouchMode::single, TouchPriority::GuideButton);
    release->setTouchEnabled(true);
}

// Id 0 stands for no line and is not looked up; an unknown id gives null as well.
static const CDramaTalkDetail* findLine(int id) {
    return id == 0 ? nullptr : findBy(CDramaTalkInfo::instance()->dramas, &CDramaTalkDetail::dramaId, id);
}

/** As the server has told it last. */
static CGeneralNPCTask taskAt(int npcId, int taskId) {
    const auto* npc = findBy(CGeneralSceneData::instance()->npcs, &CGeneralDetail::npcId, npcId);
    const auto* task = npc ? findBy(npc->tasks, &CGeneralNPCTask::taskId, taskId) : nullptr;
    // A missing NPC or task gives an empty task and not an error, so showTasksAgain sees a task
    // that has vanished as one that has changed.
    return task ? *task : CGeneralNPCTask();
}

static std::string toPlayer(const std::string& text) {
    // The text serves as the format, with the player's name as its only argument.
    return strFormat(text, CMainSceneInfo::instance()->roleName);
}

static CCLabelExt* textBox(const std::string& text, Size size, Color color) {
    auto* label = CCLabelExt::create(text, size);
    label->setAlign(Align::left, Label::VerticalAlign::center);
    label->setColor(color);
    return label;
}

static CCButton* bareButton(Size size, std::function<void()> press) {
    auto* button = CCButton::buttonWithFiles(std::move(press), 0);
    button->setContentSize(size);
    return button;
}

// --- opening and closing

PopNPCSayLayer* PopNPCSayLayer::instance(Node* parent) {
    // parent counts only when a dialog is created; one that is open stays where it is.
    if (!current)
        current = put(parent ? parent : Director::instance().runningScene(), make<PopNPCSayLayer>(), {}, Z);
    return current.get();
}

void PopNPCSayLayer::freeInstance() {
    // current is emptied first, so a nested call ends at the next line, while the local pointer
    // still serves to restore the father's background.
    const Weak<PopNPCSayLayer> dialog = std::exchange(current, nullptr);
    if (!dialog) return;
    if (dialog->father) dialog->father->reLoadBackGround(NpcScene::OwnBackground);
    dialog->removeFromParent();
}

void PopNPCSayLayer::getLastTalk(NpcScene* scene, Node* parent) {
    CPublicData& state = *CPublicData::instance();
    const int lineId = state.getTalkID(), npcId = state.getNpcID();
    // Both values are needed, the line and the NPC who speaks it; with either missing, no dialog
    // opens.
    if (lineId == 0 || npcId == 0) return;
    // Cleared before the talk goes on, so that the next arrival in an area does not resume it a
    // second time.
    state.setTalkID(0);
    state.setNpcID(0);
    PopNPCSayLayer* dialog = instance(parent);
    dialog->setNpcId(npcId, false);
    dialog->setFatherLayer(scene);
    const CDramaTalkDetail* line = findLine(lineId);
    dialog->setTalkIndex(line ? line->nextDramaId : 0, state.getTalkNotice());
}

bool PopNPCSayLayer::init() {
    Layer::init();
    setTouch(TouchMode::single, TouchPriority::Control);
    setTouchEnabled(true);
    onSecondLook(this, [this] {
        GameAction::Action5001(CPublicData::instance()->getCurId())
            .then(this, &PopNPCSayLayer::showTasksAgain);
    });
    return true;
}

void PopNPCSayLayer::closeCallback() {
    // The father is asked for news while this dialog still knows it; freeInstance has to stay
    // last.
    if (father) father->update5001();
    // Taking the notice out as it is told keeps it from being told twice.
    if (!notice.empty()) notify(std::exchange(notice, ""));
    if (BeginnersGuide::checkGuideIndex(FirstTaskGuide, 4)) pointAt({FirstTaskGuide});
    freeInstance();
}

// --- the greeting and the tasks

void PopNPCSayLayer::setNpcId(int id, bool showTasks) {
    npcId = id;
    const auto* npc = findBy(CNpcCfgInfoData::instance()->npcs, &CNpcCfgDetail::npcId, id);
    // For an NPC missing from the table no box is built and words stays empty, which setTaskTalk
    // checks.
    if (!npc) return;
    initBackSprite(*npc);
    const auto* present = findBy(CGeneralSceneData::instance()->npcs, &CGeneralDetail::npcId, id);
    if (!present) return;
    // Without showTasks, an NPC with tasks gets just the box, since a talk is about to fill it.
    // One without tasks is greeted all the same, until beginTalk takes over.
    isTalking = !present->tasks.empty() && !showTasks;
    if (isTalking) return;
    present->tasks.empty() ? initNpcTalk() : initNpcTask(present->tasks);
    // The function's button is offered beside tasks as well as beside a plain greeting.
    if (const NpcFunction* function = findNpcFunction(npc->npcValue4)) setSureBtn(*function);
}

void PopNPCSayLayer::initBackSprite(const CNpcCfgDetail& npc) {
    // Makes the method fit for a rebuild: showTasksAgain comes here with the old box still in
    // place.
    removeAllChildren();
    for (int coat = 0; coat < BoxCoats; ++coat) {
        auto* box = put(this, NineSlice::create(FIT_STR(std::to_string(BoxPicture), "png"), BoxSize),
                        {contentSize().width / 2, BoxFoot});
        box->setAnchor(0.5f, 0);
        box->setOpacity(BoxOpacity);
    }
    words = put(this, textBox("", WordsSize, TextColor::Gold), NpcPlaces.words, TextZ);
    speaker = put(this, textBox("", SpeakerSize, TextColor::White), NpcPlaces.name, TextZ);
    speaker->setAnchor(0, 0);
    menu = put(this, Node::create(), {}, ButtonZ);
    if (npc.npcLookFace == 0) return;
    showPortrait(npc.npcValue3 != 0 ? npc.npcValue3 : npc.npcLookFace, false);
    shownPortrait = npc.npcValue3;
}

void PopNPCSayLayer::initNpcTalk() {
    if (const auto* talk = findBy(CNPCTalkInfoData::instance()->talks, &CNPCTalkDetail::talkNpcId, npcId))
        words->setText(toPlayer(talk->talkText));
}

void PopNPCSayLayer::initNpcTask(const std::vector<CGeneralNPCTask>& tasks) {
    Point shift;
    for (const CGeneralNPCTask& task : tasks) {
        // The button keeps the id and not the task, since the list may be replaced by a newer
        // answer before the press.
        auto* button = put(menu.get(), bareButton(TaskSize, [this, id = task.taskId] { taskCallback(id); }),
                           TaskPlace + shift);
        put(menu.get(), textBox(task.name, TaskNameSize, TextColor::Gold), TaskNamePlace + shift)
            ->setAnchor(0, 0);
        put(menu.get(), getCCSpriteByID(MarkerPicture), TaskMarkerPlace + shift);
        if (BeginnersGuide::checkGuideIndex(FirstTaskGuide, 1))
            BeginnersGuide::instance()->setRectByButton(button);
        // The rows go down from 77 to 52 to 27 for the first three tasks.
        shift.y -= TaskStep;
    }
}

void PopNPCSayLayer::setSureBtn(const NpcFunction& function) {
    auto* button = put(menu.get(), bareButton(FunctionSize, [this, function] { actionCallback(function); }),
                       FunctionPlace);
    button->setTitleForState(CCLocalizedString("W_N_NPC0"), CCButton::Normal);
    // The type completes the key: type 5 reads W_N_NPC5.
    put(menu.get(), CCLabelExt::create(CCLocalizedString(strFormat("W_N_NPC%d", function.type))),
        CaptionPlace)
        ->setColor(TextColor::Gold);
    put(menu.get(), getCCSpriteByID(MarkerPicture), FunctionMarkerPlace);
    if (std::ranges::count(FunctionGuides, BeginnersGuide::getGuideIndex()))
        BeginnersGuide::instance()->setRectByButton(button);
}

// --- the talk

void PopNPCSayLayer::setTalkIndex(int lineId, const std::string& message) {
    const CDramaTalkDetail* line = findLine(lineId);
    if (line && father) father->reLoadBackGround(line->dramaBackground);
    // Without a line the talk starts at 0, so setTaskTalk closes the dialog at once and the
    // message is still told on the way out.
    beginTalk({line ? line->nextDramaId : 0, message});
}

void PopNPCSayLayer::setTaskTalk() {
    const CDramaTalkDetail* line = findLine(nextLine);
    // A talk ends at id 0, at an unknown id, or at a line that names itself as the next; the text
    // of such a line is not shown.
    if (!words || !line || line->nextDramaId == line->dramaId) return closeCallback();
    words->setText(toPlayer(line->dramaText));
    // Moved on before anything below runs: the battle and the acceptance both read nextLine as the
    // line after this one.
    nextLine = line->nextDramaId;
    setTaskState(*line);

    const CMainSceneInfo& player = *CMainSceneInfo::instance();
    if (line->npcSpeaks == PlayerLine)
        setNPCHair(player.lookFace + PortraitOfLook, player.roleName, true);
    else
        setNPCHair(line->speakerPicture, line->speakerName, false);
    if (father) father->reLoadBackGround(line->dramaBackground);

    if (line->npcSpeaks == BattleLine) intoCallBack();
    // Stays last, because it closes the dialog.
    if (line->npcSpeaks == GuideLine) handOverToGuide(line->dramaValue1);
}

void PopNPCSayLayer::setTaskState(const CDramaTalkDetail& line) {
    // The answers belong to the line before. As long as they exist, touchBegan does not go on, so
    // the player has to choose.
    if (answers) std::exchange(answers, nullptr)->removeFromParent();
    const int questId = line.dramaTaskState;
    // A battle line offers no task, whatever its dramaTaskState says.
    if (line.npcSpeaks == BattleLine || questId <= 0) return;
    // Remembered as it is now, so that showTasksAgain can tell whether the server has changed it
    // since.
    offered = taskAt(npcId, questId);
    answers = put(this, Node::create(), {}, ButtonZ);
    auto* accept =
        put(answers.get(), textButton("A_JSHOW", [this, questId] { acceptCallBack(questId); }), AcceptPlace);
    put(answers.get(), textButton("A_JJUE", [this] { closeCallback(); }), RefusePlace)
        ->setContentSize(RefuseSize);
    if (BeginnersGuide::checkGuideIndex(FirstTaskGuide, 2))
        BeginnersGuide::instance()->setRectByButton(accept);
}

void PopNPCSayLayer::setNPCHair(int picture, const std::string& name, bool playerSpeaks) {
    if (std::exchange(shownPortrait, picture) == picture) return;
    showPortrait(picture, playerSpeaks);
    speaker->setPosition((playerSpeaks ? PlayerPlaces : NpcPlaces).name);
    speaker->setText(name.empty() ? " " : name + ":");
}

void PopNPCSayLayer::showPortrait(int picture, bool playerSpeaks) {
    if (portrait) portrait->removeFromParent();
    // Picture 0 leaves the place empty, and the words stay where they last were.
    if (picture == 0) return;
    const SpeakerPlaces& places = playerSpeaks ? PlayerPlaces : NpcPlaces;
    portrait = put(this, getCCSpriteByID(picture), places.portrait, PortraitZ);
    portrait->setAnchor(0.5f, 0);
    // Pictures are mirrored for the NPC at the left and shown as they are for the player at the
    // right.
    portrait->setFlipX(!playerSpeaks);
    words->setPosition(places.words);
}

void PopNPCSayLayer::handOverToGuide(int index) {
    // Set before closing, so that the guide check in closeCallback already sees the new index.
    BeginnersGuide::setGuideIndex(index);
    closeCallback(); // first, since its notice would take the mark away
    if (const GuideTarget* target = findBy(GuideTargets, &GuideTarget::index, index)) pointAt(*target);
}

// --- what the server answers

void PopNPCSayLayer::beginTalk(const TaskTalk& talk) {
    // The tasks and the function's button must go, or they would stay pressable under the talk.
    if (menu) menu->removeFromParent();
    notice = talk.message;
    isTalking = true;
    nextLine = talk.talkId;
    setTaskTalk();
}

void PopNPCSayLayer::accepted(const StatusMessage& result) {
    // Only 1 means accepted. Otherwise the talk ends here, after the reason has been told.
    if (result.status != 1) {
        notify(resultText(false, result.message));
        return closeCallback();
    }
    UIViewControll::updataAllData();
    CPublicData::instance()->setTaskTargetId(-1);
    // Goes on with the line after the offer; setTaskState then takes the two answers away, or the
    // dialog closes if the talk is over.
    setTaskTalk();
}

/** A task may be over, or accepted unheard: then the next tap goes on with the talk. */
void PopNPCSayLayer::showTasksAgain(ByteArray& packet) {
    if (CGeneralSceneData::fillFrom(packet)->status != 1) return;
    // Outside a talk the whole box is built anew, with the tasks as they now stand.
    if (!isTalking) return setNpcId(npcId, true);
    if (answers && taskAt(npcId, offered.taskId) != offered)
        std::exchange(answers, nullptr)->removeFromParent();
}

void PopNPCSayLayer::fight(const TalkBattle& battle) {
    // Copies are kept, because the dialog may be gone when this runs. The three values are what
    // getLastTalk reads to resume the talk.
    const auto keepPlace = [npcId = npcId, lineId = nextLine, notice = notice] {
        CPublicData::instance()->setNpcID(npcId);
        CPublicData::instance()->setTalkID(lineId);
        CPublicData::instance()->setTalkNotice(notice);
    };
    startBattle({battle.battleId}, {.refusalTitle = "TIPS", .then = keepPlace});
}

// --- what the player does

bool PopNPCSayLayer::touchBegan(const Touch& touch) {
    // A tap anywhere advances the talk. In the choice, only a tap higher than 100, above the box,
    // closes the dialog, so one that misses a task does no harm.
    if (isTalking && !answers)
        setTaskTalk();
    else if (!isTalking && touch.position.y > BoxSize.height)
        closeCallback();
    // Claims every touch, so that the area behind does not react while the dialog is open.
    return true;
}

void PopNPCSayLayer::actionCallback(const NpcFunction& function) {
    BeginnersGuide::removeFlagAndArrow();
    freeInstance();
    function.open(npcId);
}

void PopNPCSayLayer::taskCallback(int taskId) {
    BeginnersGuide::removeFlagAndArrow();
    GameAction::Action1203(taskId, npcId).then(this, [this](const TaskTalk& talk) {
        // Asked for before the talk begins, since beginTalk may close the dialog at once.
        UIViewControll::updataAllData();
        beginTalk(talk);
    });
}

void PopNPCSayLayer::acceptCallBack(int questId) {
    BeginnersGuide::removeFlagAndArrow();
    // Two requests in a row: the acceptance is sent only when the guide's step has been answered.
    // The inner one names the task and the line that follows the offer.
    GameAction::Action1205(FirstTaskGuide).then(this, [this, questId] {
        BeginnersGuide::setGuideIndex(0);
        GameAction::Action1202(questId, nextLine).then(this, &PopNPCSayLayer::accepted);
    });
}

/** The line behind the battle's says whom the player fights. */
void PopNPCSayLayer::intoCallBack() {
    if (const CDramaTalkDetail* line = findLine(nextLine))
        GameAction::Action1204(TalkBattleType, line->dramaValue1).then(this, &PopNPCSayLayer::fight);
}
