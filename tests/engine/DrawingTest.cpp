#include "tests/engine/PictureTest.h"

#include <fstream>

using namespace engine;

namespace {

using DrawingTest = PictureTest;

/** The test picture is 40 points wide: red, green and blue quarters from the upper left, the last one
 * transparent. */
Sprite* quartersAt(Node* parent, Point place) {
    auto* sprite = Sprite::create("quarters.png");
    sprite->setPosition(place);
    parent->addChild(sprite);
    return sprite;
}

TEST_F(DrawingTest, PlacesAndTurnsAndMirrorsPictures) {
    struct Case {
        const char* name;
        std::function<void(Sprite*)> change;
        Color upperLeft, upperRight, lowerLeft, lowerRight;
    };
    const Case cases[] = {
        {"as it is", [](Sprite*) {}, Red, Green, Blue, Black},
        {"turned clockwise", [](Sprite* s) { s->setRotation(90); }, Blue, Red, Black, Green},
        {"mirrored", [](Sprite* s) { s->setFlipX(true); }, Green, Red, Black, Blue},
        {"upside down", [](Sprite* s) { s->setFlipY(true); }, Blue, Black, Red, Green},
        {"negative scale", [](Sprite* s) { s->setScale(-1, 1); }, Green, Red, Black, Blue},
        {"mirrored and turned", [](Sprite* s) { s->setFlipX(true), s->setRotation(90); }, Black, Green, Blue,
         Red},
        {"tinted",
         [](Sprite* s) {
             s->setColor({0, 255, 255});
         },
         Black, Green, Blue, Black},
        {"half visible", [](Sprite* s) { s->setOpacity(128); }, {128, 0, 0}, {0, 128, 0}, {0, 0, 128}, Black},
        {"hidden", [](Sprite* s) { s->setVisible(false); }, Black, Black, Black, Black},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        scene->removeAllChildren();
        c.change(quartersAt(scene, {100, 100}));
        screen.draw();
        EXPECT_EQ(screen.at({90, 110}), c.upperLeft);
        EXPECT_EQ(screen.at({110, 110}), c.upperRight);
        EXPECT_EQ(screen.at({90, 90}), c.lowerLeft);
        EXPECT_EQ(screen.at({110, 90}), c.lowerRight);
    }
}

TEST_F(DrawingTest, ClipsNestAndTheOuterOneComesBack) {
    auto* outer = Node::create();
    outer->setPosition(100, 100);
    outer->setClip(Rect(0, 0, 20, 40));
    auto* inner = Node::create();
    inner->setClip(Rect(10, 0, 30, 20));
    scene->addChild(outer);
    outer->addChild(inner);
    quartersAt(inner, {20, 20});
    quartersAt(outer, {20, 40}); // its blue quarter lies in the upper half of the outer clip
    screen.draw();
    EXPECT_EQ(screen.at({105, 110}), Black) << "outside the inner clip";
    EXPECT_EQ(screen.at({115, 110}), Blue);
    EXPECT_EQ(screen.at({105, 130}), Blue) << "the outer clip alone";
    EXPECT_EQ(screen.at({105, 150}), Black) << "above both";
}

TEST_F(DrawingTest, FindsPicturesByContentAndReportsBrokenOnesOnce) {
    auto& cache = TextureCache::instance();
    writePicture("9@2x.pvr.ccz", 20, 10, [](int, int) { return 0xff00ff00; });
    std::ofstream(folder.path + "broken.png") << "no picture";
    EXPECT_EQ(cache.texture("9.pvr.ccz")->size(), (Size{10, 5}));
    EXPECT_EQ(cache.texture("9@2x.pvr.ccz")->size(), (Size{10, 5}));
    EXPECT_TRUE(cache.has("9.pvr.ccz"));
    EXPECT_FALSE(cache.has("10.png"));

    testing::internal::CaptureStderr();
    for (int i = 0; i < 2; ++i)
        for (const char* name : {"broken.png", "missing.png"}) EXPECT_EQ(Sprite::create(name), nullptr);
    const std::string log = testing::internal::GetCapturedStderr();
    EXPECT_EQ(std::ranges::count(log, '\n'), 2) << log;
    EXPECT_NE(log.find("broken.png"), std::string::npos);
}

TEST_F(DrawingTest, ShowsFramesOfSheetsTrimmedAndTurned) {
    // The left half of the test picture, red over blue, without 20 pixels of margin on its left.
    std::ofstream(folder.path + "sheet.plist") << R"(<plist><dict>
        <key>frames</key><dict>
          <key>plain</key><dict><key>frame</key><string>{{0,0},{40,80}}</string>
            <key>offset</key><string>{10,0}</string><key>sourceSize</key><string>{60,80}</string></dict>
          <key>turned</key><dict><key>frame</key><string>{{0,0},{40,80}}</string><key>rotated</key><true/></dict>
        </dict>
        <key>metadata</key><dict><key>textureFileName</key><string>quarters.png</string></dict>
      </dict></plist>)";
    FrameCache::instance().addSheet("sheet.plist");
    auto* plain = Sprite::createFromSheet("plain");
    ASSERT_TRUE(plain);
    EXPECT_EQ(plain->contentSize(), (Size{30, 40}));
    plain->setAnchor(0, 0);
    scene->addChild(plain);
    auto* turned = Sprite::createFromSheet("turned"); // the sheet's upper half, stood up: green over red
    EXPECT_EQ(turned->contentSize(), (Size{20, 40}));
    turned->setAnchor(0, 0);
    turned->setPosition(100, 0);
    scene->addChild(turned);
    screen.draw();
    EXPECT_EQ(screen.at({5, 30}), Black);
    EXPECT_EQ(screen.at({15, 30}), Red);
    EXPECT_EQ(screen.at({25, 10}), Blue);
    EXPECT_EQ(screen.at({110, 30}), Green);
    EXPECT_EQ(screen.at({110, 10}), Red);

    TextureCache::instance().removeUnused();
    EXPECT_TRUE(FrameCache::instance().frame("plain"));
    scene->removeAllChildren();
    Object::deleteUnowned();
    TextureCache::instance().removeUnused();
    EXPECT_FALSE(FrameCache::instance().frame("plain"));
}

} // namespace
