/*
 * Moves a player between areas through MainSceneController and checks which areas are built and
 * torn down, which ids are remembered and what is left in the scene. The areas are mostly plain
 * Place layers that write their coming and going into one string; take() returns that string and
 * empties it, so a check sees only what happened since the last one. The remaining tests build an
 * AreaLayer of their own and look at its fixed controls and at how its things answer to fingers.
 */
#include "GameUIs/areas/AreaLayer.h"
#include "GameUIs/areas/MainSceneController.h"
#include "GameUIs/areas/UIViewControll.h"
#include "SkeletonFramework/UIWrapper/CSelectMenu.h"
#include "core/data/CPublicData.h"
#include "core/tables/WorldTables.h"
#include "core/text/CCLocalizedString.h"
#include "tests/toolkit/ServerStage.h"

namespace {

constexpr int City = 2014, OtherCity = 2015, Adventure = 6001, Broken = -5;

std::string heard;

/** An area that says when it comes and goes, and where it believes to be. */
class Place : public ModelLayer {
public:
    // The current id is read inside init, so the note shows whether it was already set when the
    // area was built: going to the city has to give "in 2014".
    bool init() override {
        heard += "in " + std::to_string(CPublicData::instance()->getCurId()) + " ";
        return ModelLayer::init();
    }
    void unInit() override {
        heard += "out ";
        ModelLayer::unInit();
    }
};

const DisplayFlags all{1, 1, 1, 1, 1, 1, 1, 1, 1, 1};

class AreaTest : public ServerStage {
protected:
    void SetUp() override {
        ServerStage::SetUp();
        // The controller and the public data live beyond a single test; they are dropped here so
        // that a test starts without an area and with no previous id.
        MainSceneController::purgeInstance();
        CPublicData::freeInstance();
        *CMainSceneInfo::instance() = {.mainSceneId = City};
        CSmallSceneData::instance()->scenes = {{.sceneId = City, .sceneType = 2},
                                               {.sceneId = OtherCity, .sceneType = 2},
                                               {.sceneId = Adventure, .sceneType = 1}};
        // Cities are found by their sceneType, the others by id. No entry has type 1, so there is
        // nothing to build for the adventure, while Broken has an entry whose factory gives null.
        // The residents and the battle are shown without becoming the current scene.
        addAreas({
            {.sceneType = 2, .create = make<Place>, .display = all, .displayFirst = true},
            {.id = SceneId::WorldMap, .create = make<Place>, .display = all},
            {.id = SceneId::Residents, .create = make<Place>, .becomesCurrent = false},
            {.id = SceneId::Battle, .create = make<Place>, .becomesCurrent = false},
            {.id = Broken, .create = [] { return static_cast<ModelLayer*>(nullptr); }},
        });
        heard.clear();
    }
    void TearDown() override {
        // The area is taken down while the stage that it was shown on still exists.
        MainSceneController::purgeInstance();
        ServerStage::TearDown();
    }
    static void go(int id, bool force = false) {
        MainSceneController::instance()->replaceMainScene(id, force);
    }
    static std::string take() { return std::exchange(heard, ""); }
    static std::pair<int, int> ids() {
        return {CPublicData::instance()->getCurId(), CPublicData::instance()->getPreId()};
    }
    /** What the topmost alert says; it is closed. */
    std::string alert() {
        // Searched from the back, where the topmost child is. With no alert open the result is
        // empty, which the tests use to check that nothing was said.
        for (auto node = scene->children().rbegin(); node != scene->children().rend(); ++node)
            if (auto* box = dynamic_cast<CCModalLayer*>(node->get())) {
                const std::string text = box->childByTag(10001)->shownText();
                box->dimiss();
                return text;
            }
        return "";
    }
};

} // namespace

TEST_F(AreaTest, ThePlayerGoesWhereThereIsAPlaceAndStaysOtherwise) {
    const std::string failed = CCLocalizedString("T_A_QHCJSBAI"), there = CCLocalizedString("T_A_YZCJZHONG");
    // There is no earlier area to return to yet, so nothing is built and only the failure is told.
    go(Adventure);
    EXPECT_EQ(take() + alert(), failed);

    const struct {
        int id;
        bool force;
        std::string heard, alert;
        std::pair<int, int> ids;
    } steps[] = {
        {SceneId::WorldMap, false, "in -1 ", "", {SceneId::WorldMap, SceneState::NoScene}},
        {City, false, "out in 2014 ", "", {City, SceneId::WorldMap}},
        {City, false, "", there, {City, SceneId::WorldMap}},
        {City, true, "out in 2014 ", "", {City, SceneId::WorldMap}},
        {SceneId::None, true, "", "", {City, SceneId::WorldMap}},
        {Adventure, false, "out in 2014 ", failed, {City, SceneId::WorldMap}},
        {Broken, false, "out in 2014 ", failed, {City, SceneId::WorldMap}},
        {12345, false, "out in 2014 ", failed, {City, SceneId::WorldMap}},
        {SceneId::Residents, false, "out in 2014 ", "", {City, SceneId::WorldMap}},
        {SceneId::Residents, false, "", there, {City, SceneId::WorldMap}},
        {City, false, "out in 2014 ", "", {City, SceneId::WorldMap}},
        {OtherCity, false, "out in 2015 ", "", {OtherCity, City}},
    };
    // The steps build on each other: the ids expected in a row also depend on the rows before it.
    // A failed move tears the area down and builds the current city again, hence "out in 2014"
    // together with the failure text. Going to the residents gives the same note, because their
    // area reads the id of the city that stays current. Asking for them once more is still refused
    // as being there already, so the area shown is remembered apart from the current id.
    for (const auto& step : steps) {
        SCOPED_TRACE(step.id);
        go(step.id, step.force);
        EXPECT_EQ(take(), step.heard);
        EXPECT_EQ(alert(), step.alert);
        EXPECT_EQ(ids(), step.ids);
    }
    // Newest first. The map was visited too but is not listed.
    EXPECT_EQ(CPublicData::instance()->recentScenes, (std::vector<int>{OtherCity, City}));

    // The residents do not become current by themselves; as the player's own city they do.
    CMainSceneInfo::instance()->mainSceneId = SceneId::Residents;
    go(SceneId::Residents);
    EXPECT_EQ(ids().first, SceneId::Residents) << "the own city may have any number";
}

TEST_F(AreaTest, TheLastWindowIsForgottenInSomeAreas) {
    addAreas({{.id = SceneId::Guild, .create = make<Place>, .forgetsWindow = true},
              {.sceneType = 0, .create = make<Place>}});
    CSmallSceneData::instance()->scenes.push_back({.sceneId = 1001, .sceneType = 0});
    // The page is set to 7 before each move. The own city and the map keep it; another city, a
    // scene of type 0 and the guild, which asks for it by forgetsWindow, set it back to 0.
    for (const auto& [id, page] :
         {std::pair{City, 7}, {SceneId::WorldMap, 7}, {OtherCity, 0}, {1001, 0}, {SceneId::Guild, 0}}) {
        CPublicData::instance()->setCurInterface({.type = 2, .page = 7});
        go(id);
        EXPECT_EQ(CPublicData::instance()->getCurInterface().page, page) << id;
    }
}

TEST_F(AreaTest, FixedControlsStayInPlaceAndGoWithTheirArea) {
    struct Yard : AreaLayer {
        using AreaLayer::putFixed;
        void onTap(const _ModelLayerSprite&) override {}
    };
    auto* yard = make<Yard>();
    yard->loadMotherSprite("2001001", "jpg");
    // The yard has no parent yet, so these two have to wait for one. The second is removed while
    // it waits and must not turn up later.
    yard->putFixed(button("early"), {100, 50}, 100);
    yard->putFixed(button("dropped"), {200, 50})->removeFromParent();
    Node* container = Layer::create();
    container->addChild(yard);
    scene->addChild(container);
    yard->putFixed(button("late"), {300, 50});
    // Children are kept in order of z, so the early button with 100 stays last although the late
    // one was added after it.
    EXPECT_EQ(container->children().back()->z(), 100);

    // The area is moved as if dragged, but the buttons still answer at their old places. The tap
    // at 200 finds nothing, as that button was dropped.
    yard->setPosition(-150, -90);
    for (const float x : {100, 200, 300}) tap({x, 50});
    EXPECT_EQ(notes, "early late ");
    // The controls hang in the container and not in the yard, yet they have to leave with it.
    yard->removeFromParent();
    EXPECT_TRUE(container->children().empty());
}

// The first round lets the transition run: 29 frames after the start the city still stands, 59
// frames after it the battle has replaced it. In the second round another call cuts the transition
// short, so the change comes within 8 frames, and the 30 frames that follow must not begin the
// battle again.
TEST_F(AreaTest, ABattleBeginsOnceBehindItsTransition) {
    go(City);
    take();
    auto* below = button("below");
    scene->addChild(below);
    for (const bool hasty : {false, true}) {
        go(SceneId::Battle);
        tap({240, 160}); // takes 21 frames
        EXPECT_EQ(take(), "");
        if (hasty) go(SceneId::Battle);
        frames(8);
        EXPECT_EQ(take(), hasty ? "out in 2014 " : "");
        frames(30);
        EXPECT_EQ(take(), hasty ? "" : "out in 2014 ");
        EXPECT_EQ(ids().first, City);
        EXPECT_TRUE(CPublicData::instance()->getIsInBattle());
        // The tap during the transition was swallowed and did not reach the button underneath; the
        // next one, after it, does.
        EXPECT_EQ(notes, "");
        tap({240, 160});
        EXPECT_EQ(std::exchange(notes, ""), "below ");

        go(City, true);
        EXPECT_EQ(take(), "out in 2014 ");
        EXPECT_FALSE(CPublicData::instance()->getIsInBattle());
    }
}

TEST_F(AreaTest, NothingOfAnAreaOutlivesIt) {
    TextureCache& pictures = TextureCache::instance();
    go(City);
    // A weak reference keeps nothing alive, so testing it tells whether anything else still holds
    // the object.
    const Weak<Texture> picture = pictures.texture("2001001@2x.jpg");
    {
        auto* background = Sprite::create(picture.get());
        MainSceneController::instance()->getArea()->addChild(background);
    }
    const Weak<ModelLayer> city = MainSceneController::instance()->getArea();
    const Weak<UIViewControll> display = UIViewControll::instance();
    const Weak<DisplayPiece> header = display->getRoleHeader();
    frames(2);
    EXPECT_TRUE(picture);
    // The test holds the chooser itself, so only its open list is expected to go with the area:
    // one node fewer in the scene.
    const Ref<CSelectMenu> chooser = CSelectMenu::initCSelectMenu({"a", "b"});
    chooser->btnEvent();
    const size_t nodesWithList = scene->children().size();
    go(SceneId::WorldMap);
    EXPECT_EQ(scene->children().size(), nodesWithList - 1);
    frames(10);
    EXPECT_FALSE(city || display || header || picture);

    const size_t nodes = scene->children().size();
    MainSceneController::purgeInstance();
    frames(1);
    EXPECT_EQ(ids().first, SceneState::NoScene);
    EXPECT_EQ(scene->children().size(), nodes);
    go(City);
    EXPECT_EQ(ids().first, City);
}

TEST_F(AreaTest, AThingIsTappedWhereTheFingerGoesDownAndUp) {
    struct Yard : AreaLayer {
        bool init() override {
            AreaLayer::init();
            loadMotherSprite("2001001", "jpg");
            dragEnabled = false;
            // Places are given at twice the size and from the top: 201 becomes 100 with the
            // remainder dropped, and y is taken from the parent's height.
            well = pictureAt(60291, 201, 201);
            EXPECT_FALSE(pictureAt(0, 100, 100));
            addNamed({.sprite = well, .id = 7}, "井", Above);
            initAddSprites();
            return true;
        }
        void onTap(const _ModelLayerSprite& thing) override { heard += std::to_string(thing.id) + " "; }
        Sprite* well = nullptr;
    };
    auto* yard = make<Yard>();
    scene->addChild(yard);
    const Point place = yard->well->position(), window = yard->well->windowPoint({50, 9});
    EXPECT_EQ(place, Point(100, yard->well->parent()->contentSize().height - 100));

    director.touches().began(0, window);
    // A pressed thing moves by one point each way to show it, and has to return exactly to its
    // place.
    EXPECT_EQ(yard->well->position(), place + Point(1, 1));
    director.touches().ended(0, window);
    EXPECT_EQ(yard->well->position(), place);
    EXPECT_EQ(take(), "7 ");
    // Four moves each, so the finger ends 24 points higher, or 24 or 32 to the side. In none of
    // these cases may the thing count as tapped or stay moved.
    for (const Point step : {Point{0, 6}, Point{6, 0}, Point{8, 0}}) { // off the thing, and two drags on it
        Point finger = window;
        director.touches().began(0, finger);
        for (int i = 0; i < 4; ++i) director.touches().moved(0, finger = finger + step);
        director.touches().ended(0, finger);
        EXPECT_EQ(yard->well->position(), place);
        EXPECT_EQ(take(), "");
    }
}
