/*
 * Moves and taps a scene layer under scripted fingers and checks the objects placed on it. City, a
 * small subclass, opens up the layer's lookup and writes each finger action into the test's notes.
 * Objects are added as records, and initAddSprites then puts them on the background and settles
 * their order and name plates. Several checks depend on singletons for levels, builds and the
 * stored map position, so these are reset or filled before use.
 */
#include "GameUIs/areas/ModelLayer.h"

#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "core/Platform.h"
#include "core/data/CBuildLevelData.h"
#include "core/data/CPublicData.h"
#include "engine/MemoryScreen.h"
#include "tests/AssetFolders.h"
#include "tests/engine/Stage.h"

namespace {

/** A scene of 640 x 380 that notes what the fingers do. */
class City : public ModelLayer {
public:
    bool init(std::string* heard) {
        // Set before the layer's own init, so the actions have somewhere to write from the start.
        notes = heard;
        ModelLayer::init();
        dragEnabled = true;
        return true;
    }
    void add(int id, Point place, Node* name = nullptr, int order = 0) {
        _ModelLayerSprite record{.sprite = Node::create(), .namePlate = name, .id = id, .layerOrder = order};
        record.sprite->setContentSize({40, 40});
        record.sprite->setPosition(place);
        addSceneSkipSprite(record, Centre);
    }
    int at(Point place) {
        // Takes a place on the map and turns it into a window point, so the answer doesn't depend
        // on how far the map has been dragged. An id of 0 means that nothing was hit.
        return clickSpriteForLayer(background ? background->windowPoint(place) : place).id;
    }
    Node* ground() { return background.get(); }

    void clickBeginAction(Point) override { *notes += "down "; }
    void clickMoveAction(Point) override { *notes += "drag "; }
    void clickEndAction(Point) override { *notes += "tap "; }

private:
    std::string* notes = nullptr;
};

class ModelLayerTest : public Stage {
protected:
    void SetUp() override {
        Stage::SetUp();
        // These singletons outlive a test; freeing them before the city is made keeps levels and
        // map positions of one test out of the next.
        CPublicData::freeInstance();
        CMainSceneInfo::freeInstance();
        city = make<City>(&notes);
        scene->addChild(city);
    }
    void TearDown() override {
        Stage::TearDown();
        CButtonCfgData::freeInstance();
    }
    /** Moves a finger from the middle of the screen, step by step. */
    std::string drag(std::vector<Point> steps) {
        TouchDispatcher& touches = director.touches();
        Point place{240, 160};
        touches.began(0, place);
        for (const Point step : steps) touches.moved(0, place = place + step);
        touches.ended(0, place);
        return take();
    }
    const AssetFolders assets{ArtFolder + "/iphone"};
    MemoryScreen screen;
    Ref<City> city;
};

TEST_F(ModelLayerTest, OneFingerTapsOrDrags) {
    city->loadMotherSprite("2001001", "jpg");
    // A map of 640 x 380 is centred on a screen of 480 x 320: (480 - 640) / 2 = -80 and (320 -
    // 380) / 2 = -30.
    EXPECT_EQ(city->position(), Point(-80, -30));
    EXPECT_EQ(drag({{7, 7}, {7, 7}}), "down tap ");
    EXPECT_EQ(city->position(), Point(-66, -16)) << "small steps move it too";
    // The size of a single step decides: two steps of 7 stay a tap although they add up to 14,
    // while 8 at once makes it a drag.
    EXPECT_EQ(drag({{8, 0}, {2, 0}}), "down drag ");
    drag({{300, 300}});
    EXPECT_EQ(city->position(), Point(0, 0));
    drag({{-300, -300}});
    // The map stops where its far edges meet the screen's, at 480 - 640 = -160 and 320 - 380 =
    // -60.
    EXPECT_EQ(city->position(), Point(-160, -60));

    director.touches().began(1, {10, 10});
    EXPECT_EQ(drag({{20, 0}}), "down drag ") << "the second finger only ends the tap of the first";
    director.touches().ended(1, {10, 10});
    EXPECT_EQ(take(), "");
    // A move of 20 to the right would have room here, so the unchanged position shows that a
    // second finger doesn't drag the map.
    EXPECT_EQ(city->position(), Point(-160, -60));
    EXPECT_EQ(drag({}), "down tap ");
}

TEST_F(ModelLayerTest, SmallBackgroundsGrowAndTheMapComesBackToItsPlace) {
    city->loadMotherSprite("1000002", "jpg"); // 260 x 90
    EXPECT_GE(city->ground()->box().width, 480);
    EXPECT_GE(city->ground()->box().height, 320);
    CPublicData::instance()->setWorldPoint({-12, -34});
    city->setMiddlePos(true);
    EXPECT_EQ(city->position(), Point(-12, -34));
    // Too far out to be a place of this map, so the stored point is passed over.
    CPublicData::instance()->setWorldPoint({-2000, 0});
    city->setMiddlePos(true);
    EXPECT_LT(city->position().x, -100) << "the middle";
}

TEST_F(ModelLayerTest, OnlyNewObjectsRemainAfterRemoval) {
    // Added before there is a background; it is kept and gets its place on the map with the others
    // in initAddSprites.
    city->add(1, {100, 100});
    EXPECT_EQ(city->at({100, 100}), 0) << "without a background";
    city->loadMotherSprite("2001001", "jpg");
    city->add(2, {110, 90}, Node::create());
    city->add(3, {120, 120}, nullptr, -1);
    city->initAddSprites();
    EXPECT_EQ(city->at({110, 100}), 2) << "lower on the screen, so in front";
    EXPECT_EQ(city->at({130, 130}), 3);
    // Three objects and the one name plate, which is a child of the background beside its object.
    EXPECT_EQ(city->ground()->children().size(), 4u);

    city->removeAllSprite();
    city->add(4, {300, 100});
    city->initAddSprites();
    EXPECT_EQ(city->at({110, 100}), 0);
    EXPECT_EQ(city->at({300, 100}), 4);
    // Object 1 doesn't come back either: removal clears the records as well as the nodes.
    EXPECT_EQ(city->ground()->children().size(), 1u);
}

TEST_F(ModelLayerTest, NamesShowWhatIsOpen) {
    CMainSceneInfo::instance()->level = 4;
    // At level 4, button 1 is open and button 2, which needs 5, is locked. Building 3 has no entry
    // and counts as open.
    CButtonCfgData::instance()->buttons = {{1, 4}, {2, 5}, {4, 5}};
    CBuildLevelData::instance()->builds = {{1, 7}, {2, 8}, {3, 9}, {99, 1}};
    city->loadMotherSprite("2001001", "jpg");
    for (int id : {1, 2, 3, 4}) city->add(id, {100.f * id, 100}, Node::create());
    // Has to be set before initAddSprites, which compares just buildings with the button levels.
    // Object 4 keeps its name for that reason.
    for (int id : {1, 2, 3}) city->getSpriteByID(id)->isBuilding = true;
    city->initAddSprites();
    EXPECT_TRUE(city->getSpriteByID(4)->namePlate->isVisible())
        << "it only has the number of a locked button";
    EXPECT_EQ(city->getSpriteByID(2)->unlockLevel, 5);
    const auto open = [&] {
        std::string ids;
        for (int id : {1, 2, 3})
            if (city->getSpriteByID(id)->namePlate->isVisible()) ids += std::to_string(id);
        return ids;
    };
    EXPECT_EQ(open(), "13");
    city->reSetSpriteNameAndLevel();
    EXPECT_EQ(open(), "13");

    // The player's own city hides them while it is dragged.
    CPublicData::instance()->setCurId(2014);
    CMainSceneInfo::instance()->mainSceneId = 2014;
    city->showSpritenNameAndLevel(false);
    EXPECT_EQ(open(), "");
    // Even a touch without a move brings the names back when it ends, and the locked one stays
    // hidden.
    drag({});
    EXPECT_EQ(open(), "13");
    CMainSceneInfo::instance()->level = 5;
    // The new level takes effect with this call: building 2 needs 5, so its name now appears.
    city->reSetSpriteNameAndLevel();
    EXPECT_EQ(open(), "123");
    EXPECT_EQ(city->getSpriteByID(2)->level, 8);
}

TEST_F(ModelLayerTest, BackQuitsTheGame) {
    platformAnswers.finishGame = [this] { notes += "quit "; };
    director.keyPressed(Director::Key::menu);
    EXPECT_EQ(take(), "");
    director.keyPressed(Director::Key::back);
    EXPECT_EQ(take(), "quit ");
    // The function holds a pointer to this test, so it must not stay behind when the test is gone.
    platformAnswers.finishGame = nullptr;
}

} // namespace
