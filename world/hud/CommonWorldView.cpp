/*
 * Builds the feature buttons and the gate, and takes the locks off as the player's level rises.
 * The table of features rules it: each row becomes an entry in the list of buttons at the same
 * index, and presses, unlocking and the guide use that index. The lock itself is the state: while
 * it hangs there a press only gives a notice, and once it is gone a press opens the feature.
 */
#include "world/hud/CommonWorldView.h"

#include "GameUIs/areas/MainSceneController.h"
#include "GameUIs/areas/endLesson.h"
#include "GameUIs/messages/CCAlertLayer.h"
#include "GameUIs/windows/MenuWindow.h"
#include "GameUIs/windows/ModelUI.h"
#include "GameUIs/windows/Windows.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "core/data/CPublicData.h"
#include "core/data/SharedValues.h"
#include "core/findBy.h"
#include "core/tables/SceneType.h"
#include "core/tables/WorldTables.h"
#include "core/text/CCLocalizedString.h"
#include "core/text/strFormat.h"

template <int page>
static void open() {
    make<ModelUI>(2, page);
}

static void openWorldBoss() {
    // Set before the scene is replaced, so that whatever the change sets going already finds 0.
    bossKind = 0;
    MainSceneController::instance()->replaceMainScene(SceneId::WorldBoss, false);
}

static void openHelp() {
    auto* help = make<ModelUI>(2, MenuWindow::Help);
    if (CPublicData::instance()->getIsBeginGuider()) help->setMenuItemSelectedIndex(1, true);
}

// As an unlockId it skips the table: unlockLevel then answers level 0.
constexpr int AlwaysOpen = 0;
/** In the order of `WorldButton`. */
constexpr struct {
    int picture;
    Point place;            // from the screen's upper left
    int unlockId;           // in the table of levels (9041)
    const char* lockedText; // names the level
    void (*open)();
} Features[] = {
    {60467, {395, 18}, 2, "S_DJBZTPS0", openWorldBoss},
    {60458, {260, 18}, 1, "S_DJBZTPS1", open<MenuWindow::CrossServer>},
    {60058, {350, 18}, 10, "S_DJBZTPS2", open<MenuWindow::Tower>},
    {60442, {305, 18}, 11, "S_DJBZTPS3", openHelp},
    // The loudspeaker runs between the two rows.
    {60059, {215, 74}, AlwaysOpen, "S_DJBZTPS4", open<MenuWindow::FairArenas>},
    {60668, {260, 74}, AlwaysOpen, "S_DJBZTPS5", [] { openWindow("heroHall"); }},
};

// Where an area needs the room, the second row takes the handbook's empty place.
constexpr int FirstRow = 4;
// Moves {215, 74} to {25, 110} and {260, 74} to {70, 110}. Since y counts from the top, the 36
// leads downwards.
constexpr Point AsideShift{-190, 36};

constexpr int LockPicture = 60368;
constexpr Point LockLift{0, 12}; // off the caption
constexpr int GatePicture = 60352;
constexpr Point GatePlace{65, 18}; // from the screen's lower right
constexpr float GateTouchScale = 1.3f;

constexpr const char* SparkPicture = "fire.png";
constexpr int FlameSparks = 10, BurstSparks = 200;
constexpr float FlameScale = 0.2f, BurstScale = 0.4f, BurstTime = 5;

static Particles* addSparks(CCButton* button, int count, float scale) {
    auto* sparks = Particles::create(ParticleStyle::flower(SparkPicture, count));
    sparks->setScale(scale);
    // The sparks are a child of the button, so the middle is reckoned in the button's own
    // coordinates and they move along with it.
    sparks->setPosition(Rect({}, button->contentSize()).center());
    button->addChild(sparks, 999);
    return sparks;
}

bool CommonWorldView::init() {
    // The list of buttons stays empty and the gate null in this case; checkButtonshow then does
    // nothing and guideButton gives null.
    if (CPublicData::instance()->getCurId() == SceneId::WorldBoss)
        return true; // nothing leads away from a fight
    addGate();
    for (int which = 0; which < int(std::size(Features)); ++which) addFeature(which);
    // Must follow the loop, which fills the list that is indexed here.
    addSparks(buttons[WorldButton::Battles].button.get(), FlameSparks, FlameScale);
    return true;
}

void CommonWorldView::addGate() {
    const auto goToCity = [] {
        // The city is looked up at the press, by its type. If no scene has that type, or no area
        // is up, the press does nothing.
        const auto* city =
            findBy(CSmallSceneData::instance()->scenes, &CSmallSceneDetail::sceneType, SceneType::City);
        ModelLayer* area = MainSceneController::instance()->getArea();
        if (city && area) area->cutToOtherScreen(city->sceneId);
    };
    gate = CCButton::buttonWithFiles(goToCity, GatePicture);
    gate->setContentSize(gate->contentSize() * GateTouchScale);
    gate->setPosition(Director::instance().size().width - GatePlace.x, GatePlace.y);
    // In the player's main scene the gate is made but hidden, so the getters still return a button
    // there.
    gate->setVisible(MainSceneController::instance()->getAreaId() != CMainSceneInfo::instance()->mainSceneId);
    addChild(gate.get());
}

// --- the features

/** The level that opens a feature, if there is any. */
static std::optional<int> unlockLevel(int which) {
    const int id = Features[which].unlockId;
    if (id == AlwaysOpen) return 0;
    const auto* row = findBy(CButtonCfgData::instance()->buttons, &CButtonCfgDetail::buttonId, id);
    // No value means that the table has no row for this feature. That differs from 0: the feature
    // stays locked at every level, and btnEvent has no level to name.
    return row ? std::optional<int>(row->unlockLevel) : std::nullopt;
}

static bool isUnlocked(int which) {
    const std::optional<int> level = unlockLevel(which);
    // With an unlock level of 30, a player at 29 is kept out and one at 30 gets in.
    return level && CMainSceneInfo::instance()->level >= *level;
}

void CommonWorldView::addFeature(int which) {
    const Area* area = findArea(CPublicData::instance()->getCurId());
    const Point place =
        Features[which].place + (which >= FirstRow && area && area->panelMakesRoom ? AsideShift : Point{});
    auto* button =
        CCButton::buttonWithFiles(on(this, [this, which] { btnEvent(which); }), Features[which].picture);
    button->setPosition(place.x, Director::instance().size().height - place.y);
    addChild(button);
    Sprite* lock = nullptr;
    if (!isUnlocked(which)) {
        lock = getCCSpriteByID(LockPicture);
        // Fits the lock to the button's width: a lock 80 wide on a button 60 wide is scaled by
        // 0.75.
        lock->setScale(button->contentSize().width / lock->contentSize().width);
        lock->setPosition(Rect({}, button->contentSize()).center() + LockLift);
        button->addChild(lock, 10);
    }
    // Appended in the order of the calls, which init makes in the table's order; a null lock
    // records that the feature is open.
    buttons.push_back({button, lock});
}

void CommonWorldView::btnEvent(int which) {
    if (!buttons[which].lock) return Features[which].open();
    if (CPublicData::instance()->getIsBeginGuider()) endLesson(); // it would lead here again and again
    const std::optional<int> level = unlockLevel(which);
    // Without a known level the general text is used, and value_or only supplies the argument.
    notify(strFormat(CCLocalizedString(level ? Features[which].lockedText : NotOpenYet), level.value_or(0)));
}

// Locks are only taken off here, never put back: an entry without one is skipped, so a feature
// once opened stays open in this view even if the level were to fall.
void CommonWorldView::checkButtonshow() {
    for (int which = 0; which < int(buttons.size()); ++which) {
        auto& [button, lock] = buttons[which];
        if (!lock || !isUnlocked(which)) continue;
        lock->removeFromParent();
        // The binding is a reference, so this clears the stored entry; from now on btnEvent opens
        // the feature, and the burst below isn't repeated at the next update.
        lock = nullptr;
        addSparks(button.get(), BurstSparks, BurstScale)
            ->run(sequence({scaleTo(BurstTime, 0), removeSelf()}));
    }
}

Node* CommonWorldView::guideButton(int which) {
    // The gate isn't in the list of buttons, so its number is handled before the range check.
    if (which == WorldButton::Commerce) return gate.get();
    return which >= 0 && which < int(buttons.size()) ? buttons[which].button.get() : nullptr;
}
