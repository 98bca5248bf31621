/*
 * Begins a task of the player, either under the guide or as a tracked one. Both ways first copy
 * the lesson into CPublicData through takeUp, since the screens that follow share that state.
 * beginGuiderLayer then seeks the place for the first mark: the tower for adventures, a row of the
 * table of starts for the rest. trackLesson marks nothing and goes straight to a window. The way
 * through a building ends in resetLessons if the city has no such building.
 */
#include "commerce/tasks/lessons.h"

#include "GameUIs/areas/MainSceneController.h"
#include "GameUIs/areas/ModelLayer.h"
#include "GameUIs/areas/UIViewControll.h"
#include "GameUIs/areas/endLesson.h"
#include "GameUIs/guide/BeginnersGuide.h"
#include "GameUIs/windows/MenuWindow.h"
#include "GameUIs/windows/ModelUI.h"
#include "GameUIs/windows/Windows.h"
#include "core/data/CPublicData.h"
#include "core/findBy.h"

enum TaskType { Battle = 1, Errand = 3, Upgrade = 5 };
/** The first three are the tabs of the tower of adventures. */
enum Story { NormalStory = 1, EliteStory, TeamStory, TrialStory };
enum Building { DrillGround = 5001, Tower, Smithy, Shrine, MarketHall };
enum SideButton { Bag, Heroes, Lineup, Combining };
constexpr int SmithyUpgradeGuide = 47; // begins in the building's pop-up

namespace {
/** Where guides begin: at a building, or at a button of the display. */
struct Start {
    // Indexes as indexOf gives them, counted from 0 at FirstGuideId, not the guide ids themselves.
    std::vector<int> guides;
    // 0 means that the guide starts at a button; only then are the part and the button looked at.
    int building = 0;
    DisplayPart part = MainScene;
    int button = 0;
};
} // namespace

// Searched from the top, so the first row that lists an index wins. An index without a row gets no
// mark.
const Start Starts[] = {
    {{1, 3, 5, 7, 11, 15, 17, 24, 27, 31, 35, 36, 37, 38, 39, 40, 41}, Tower},
    {{4, 16, 18, 25, 29, 32, 47}, Smithy},
    {{9, 33}, Shrine},
    {{19, 21, 26, 34}, DrillGround},
    {{43}, MarketHall},
    {.guides = {6, 10, 12, 20, 22, 23}, .button = Bag},
    {.guides = {2}, .button = Heroes},
    {.guides = {13, 14, 30}, .button = Lineup},
    {.guides = {42}, .button = Combining},
    {.guides = {8}, .part = CommonWorld, .button = WorldButton::Help},
    {.guides = {28}, .part = CommonWorld, .button = WorldButton::Tower},
    {.guides = {46}, .part = CommonWorld, .button = WorldButton::HeroHall},
};

static int indexOf(const CBeginGuidInfo& lesson) { return lesson.guideId - FirstGuideId; }

// Relies on the three adventure stories having neighbouring values, 1 to 3. TrialStory (4) falls
// outside and gets a case of its own in trackLesson.
static bool isAdventure(const CBeginGuidInfo& lesson) {
    return lesson.guideStoryType >= NormalStory && lesson.guideStoryType <= TeamStory;
}

bool isTracked(const CBeginGuidInfo& lesson) {
    return lesson.guideTaskType == Errand || lesson.guideTaskType == Upgrade;
}

// --- what the screens on the way are told

void resetLessons() {
    CPublicData& state = *CPublicData::instance();
    endLesson();
    state.setIsCanSkipGuideIndex(false);
    state.setGuideStep(0);
    state.setGuideStepIndex(0);
    state.setGuideStatus(1);
    state.setGuideTaskType(-1);
    state.setGuideBuildID(0);
    state.setGuideBuildName("");
    state.setGuideBattleAreasID(0);
    state.setGuidAdentData(0);
    state.setIsGuideWin(0);
    state.setLastIsBattle(false); // that one was no lesson's
}

// The step is 1 for a guided lesson and 0 for a tracked one. This has to run before a window opens
// or a mark is set.
static void takeUp(const CBeginGuidInfo& lesson, int step) {
    CPublicData& state = *CPublicData::instance();
    state.setGuideIndex(indexOf(lesson));
    state.setGuideStepIndex(step);
    state.setGuideTaskType(lesson.guideTaskType);
    state.setGuideStoryType(lesson.guideStoryType);
    state.setGuideBattleAreasID(lesson.guideBattleAreaId);
    state.setGuidAdentData(lesson.guideAdventValue);
}

// --- the first step

static void markStart(Node* target, Node* sign = nullptr) {
    BeginnersGuide::instance()->setRectByButton(target, nullptr, sign);
    BeginnersGuide::instance()->setIsLesson();
}

static void openAdventures(int story) {
    auto* window = make<ModelUI>(1, Tower);
    // Tabs count from 0: EliteStory (2) selects tab 1 and TeamStory (3) tab 2. For any other story
    // the window stays on the tab it opens with.
    if (story == EliteStory || story == TeamStory)
        window->setMenuItemSelectedIndex(story - NormalStory, true);
}

/** The city may have been dragged away from it, and under the guide it can't be dragged back. */
static void bringIntoSight(ModelLayer& city, const Node& building) {
    const Rect screen({}, Director::instance().size());
    const Rect place = building.toWindow().bounds({{}, building.contentSize()});
    // Two opposite corners are enough for an upright rectangle, and a building that is only partly
    // visible counts as out of sight. The city moves by the distance between the centres: with the
    // screen's at x = 480 and the building's at 1100, by -620.
    if (!screen.contains(place.origin()) || !screen.contains({place.right(), place.top()}))
        city.moveNode(screen.center() - place.center());
}

static void leadToBuilding(const CBeginGuidInfo& lesson, int buildingId) {
    if (DisplayPiece* menu = UIViewControll::getMainScene()) menu->checkShowScrolMenu(false);
    CPublicData& state = *CPublicData::instance();
    // This copy has to live until the end of the method, because the building found below points
    // into it.
    const std::vector<_ModelLayerSprite> buildings = state.getBeginGuiderNode();
    const _ModelLayerSprite* building = findBy(buildings, &_ModelLayerSprite::id, buildingId);
    // The lesson has been taken up by now, so giving up has to clear that state again.
    if (!building || !building->sprite) return resetLessons();

    if (ModelLayer* city = MainSceneController::instance()->getArea()) {
        bringIntoSight(*city, *building->sprite);
        city->showLightSprite(*building);
    }
    state.setGuideBuildID(buildingId);
    state.setGuideBuildName(building->nameLabel ? building->nameLabel->shownText() : "");
    // A battle at the tower and the one smithy guide skip the mark and open their window at once.
    // An adventure that isn't a battle is led to the tower too, but only gets the building marked.
    if (lesson.guideTaskType == Battle && buildingId == Tower)
        openAdventures(lesson.guideStoryType);
    else if (indexOf(lesson) == SmithyUpgradeGuide && buildingId == Smithy)
        openWindow("building", lesson.guideBattleAreaId);
    else
        markStart(building->sprite.get(), building->namePlate.get());
}

void beginGuiderLayer(const CBeginGuidInfo& lesson) {
    takeUp(lesson, 1);
    CPublicData::instance()->setIsBeginGuider(true);
    CPublicData::instance()->setIsCanSkipGuideIndex(lesson.guideExtra4 != 0);
    // Comes before the table, so an adventure goes to the tower whatever row its index may stand
    // in.
    if (isAdventure(lesson)) return leadToBuilding(lesson, Tower);

    const auto start = std::ranges::find_if(
        Starts, [&](const Start& each) { return std::ranges::count(each.guides, indexOf(lesson)) > 0; });
    if (start == std::end(Starts)) return;
    if (start->building) return leadToBuilding(lesson, start->building);
    if (DisplayPiece* piece = UIViewControll::find(start->part)) markStart(piece->guideButton(start->button));
}

void trackLesson(const CBeginGuidInfo& lesson) {
    takeUp(lesson, 0);
    CPublicData::instance()->setGuideZhuiZong(true);
    // The order decides: an upgrade opens its building even if it has a story type as well. For
    // upgrades guideBattleAreaId is what the building's pop-up is opened with.
    if (lesson.guideTaskType == Upgrade)
        openWindow("building", lesson.guideBattleAreaId);
    else if (isAdventure(lesson))
        openAdventures(lesson.guideStoryType);
    else if (lesson.guideStoryType == TrialStory)
        make<ModelUI>(2, MenuWindow::Tower);
}
