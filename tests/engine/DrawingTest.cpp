/*
 * Draws small scenes and compares single pixels with the colours they must have. The tests write
 * their own pictures and sheets into a temporary folder, or use one with a different colour in
 * each quarter, so that a turn, a flip or a wrong part shows at once. Nodes go into the scene,
 * screen.draw() paints it, and screen.at() reads a place in points counted from the lower left.
 * Places that nothing covers are black.
 */
#include "tests/engine/PictureTest.h"

#include <fstream>

using namespace engine;

namespace {

using DrawingTest = PictureTest;

/** The test picture is 40 points wide: red, green and blue quarters from the upper left, the last one
 * transparent. */
Sprite* quartersAt(Node* parent, Point place) {
    // A sprite is placed by its centre: at (100, 100) it covers 80 to 120, and points 10 away from
    // the centre lie in the middle of the quarters.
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
    // The mirror comes before the turn, whatever the order of the setters: mirrored, the picture
    // has green and red above, transparent and blue below, and a clockwise quarter turn brings the
    // transparent part to the upper left. A tint multiplies, so red without its red is black.
    const Case cases[] = {
        {"as it is", [](Sprite*) {}, Red, Green, Blue, Black},
        {"turned clockwise", [](Sprite* s) { s->setRotation(90); }, Blue, Red, Black, Green},
        {"mirrored", [](Sprite* s) { s->setFlipX(true); }, Green, Red, Black, Blue},
        {"upside down", [](Sprite* s) { s->setFlipY(true); }, Blue, Black, Red, Green},
        {"negative scale", [](Sprite* s) { s->setScale(-1, 1); }, Green, Red, Black, Blue},
        {"mirrored and turned", [](Sprite* s) { s->setFlipX(true), s->setRotation(90); }, Black, Green, Blue,
         Red},
        {"tinted", [](Sprite* s) { s->setColor({0, 255, 255}); }, Black, Green, Blue, Black},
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
    // In the scene the outer clip covers (100, 100) to (120, 140). The inner one begins 10 points
    // further right and is cut by it to (110, 100) to (120, 120).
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

TEST_F(DrawingTest, ShowsWhatAClipLeavesOfASinglePixel) {
    auto* window = Node::create();
    scene->addChild(window);
    // Eight times as large, the picture covers 80 to 400 across and its quarters meet at (240,
    // 160). The clips are one point thin, the second one on the last column of the picture.
    quartersAt(window, {240, 160})->setScale(8);
    const struct {
        Rect clip;
        Color color;
    } cases[] = {{{230, 170, 1, 40}, Red},
                 {{399, 170, 1, 40}, Green},
                 {{200, 150, 40, 1}, Blue},
                 {{230, 161, 1, 1}, Red}};
    for (const auto& [clip, color] : cases) {
        window->setClip(clip);
        EXPECT_EQ(drawn(clip.center()), color) << clip.x;
        // Two points left of the clip the picture would go on, so black there means that the clip
        // didn't grow.
        EXPECT_EQ(drawn({clip.x - 2, clip.y + 1}), Black) << clip.x;
    }
    // The part begins at 40, where the picture ends. Nothing may be drawn, not even the stretched
    // edge.
    auto* beyond = Sprite::create("quarters.png", Rect(40, 0, 20, 20));
    beyond->setPosition(40, 40);
    scene->addChild(beyond);
    EXPECT_EQ(drawn({40, 40}), Black) << "there is no such part";
}

TEST_F(DrawingTest, FindsPicturesByContentAndReportsBrokenOnesOnce) {
    auto& cache = TextureCache::instance();
    writePicture("9@2x.pvr.ccz", 20, 10, [](int, int) { return 0xff00ff00; });
    std::ofstream(folder.path + "broken.png") << "no picture";
    // Both names lead to the same file, and its 20 by 10 pixels count as 10 by 5 points.
    EXPECT_EQ(cache.texture("9.pvr.ccz")->size(), (Size{10, 5}));
    EXPECT_EQ(cache.texture("9@2x.pvr.ccz")->size(), (Size{10, 5}));
    EXPECT_TRUE(cache.has("9.pvr.ccz"));
    EXPECT_FALSE(cache.has("10.png"));

    testing::internal::CaptureStderr();
    // Two rounds with two bad names fail four times but may write only two lines.
    for (int i = 0; i < 2; ++i)
        for (const char* name : {"broken.png", "absent.png"}) EXPECT_EQ(Sprite::create(name), nullptr);
    const std::string log = testing::internal::GetCapturedStderr();
    EXPECT_EQ(std::ranges::count(log, '\n'), 2) << log;
    EXPECT_NE(log.find("broken.png"), std::string::npos);
}

TEST_F(DrawingTest, PicturesOfAnySizeKeepTheirOwnPixels) {
    const struct {
        const char* name;
        int side;
        Uint32 pixel;
        Color color;
    } pictures[] = {{"small.png", 8, 0xffff0000, Red},
                    {"huge.png", 1100, 0xff0000ff, Blue},
                    {"clear.png", 8, 0x00ffffff, Black}};
    std::vector<Sprite*> sprites;
    // The sprites are all made before the first is shown, so the small pictures and the huge one
    // exist side by side and mustn't mix their pixels.
    for (const auto& picture : pictures) {
        writePicture(picture.name, picture.side, picture.side, [&](int, int) { return picture.pixel; });
        sprites.push_back(Sprite::create(picture.name));
    }
    for (size_t i = 0; i < sprites.size(); ++i) {
        scene->addChild(sprites[i]);
        screen.draw();
        // A sprite without a position has its centre in the lower left corner of the screen. Even
        // the one of 8 pixels, 4 points, reaches 2 points into view and so covers (1, 1).
        EXPECT_EQ(screen.at({1, 1}), pictures[i].color) << pictures[i].name;
        sprites[i]->removeFromParent();
    }
}

TEST_F(DrawingTest, ShowsFramesOfSheetsTrimmedAndTurned) {
    // The left half of the test picture, red over blue, without 20 pixels of margin on its left.
    std::ofstream(folder.path + "sheet.plist") << R"(<plist><dict>
        <key>frames</key><dict>
          <key>plain</key><dict><key>frame</key><string>{{0,0},{40,80}}</string>
            <key>offset</key><string>{10,0}</string><key>sourceSize</key><string>{60,80}</string></dict>
          <key>turned</key><dict><key>frame</key><string>{{0,0},{40,80}}</string><key>rotated</key><true/></dict>
          <key>plain, older</key><dict><key>x</key><integer>0</integer><key>y</key><integer>0</integer>
            <key>width</key><integer>40</integer><key>height</key><integer>80</integer>
            <key>offsetX</key><real>1e+1</real><key>offsetY</key><real>0</real>
            <key>originalWidth</key><integer>60</integer><key>originalHeight</key><integer>80</integer></dict>
          <key>plain, newer</key><dict><key>textureRect</key><string>{{0,0},{40,80}}</string>
            <key>spriteOffset</key><string>{1e+1,0}</string>
            <key>spriteSourceSize</key><string>{60,80}</string></dict>
        </dict>
        <key>metadata</key><dict><key>textureFileName</key><string>quarters.png</string></dict>
      </dict></plist>)";
    // The sheet counts in pixels, two to a point. The source is 60 wide and the frame 40; the
    // offset of 10 moves the frame to the right end, so all 20 pixels of margin lie on its left.
    FrameCache::instance().addSheet("sheet.plist");
    auto* plain = Sprite::createFromSheet("plain");
    ASSERT_TRUE(plain);
    // The three ways to write a frame must give the same result, also with 10 written as 1e+1.
    for (const char* name : {"plain, older", "plain, newer"}) {
        const Frame& same = *FrameCache::instance().frame(name);
        EXPECT_EQ(same.source(), plain->frame()->source()) << name;
        EXPECT_EQ(same.visible(), plain->frame()->visible()) << name;
        EXPECT_EQ(same.size(), plain->frame()->size()) << name;
    }
    EXPECT_EQ(plain->contentSize(), (Size{30, 40}));
    plain->setAnchor(0, 0);
    scene->addChild(plain);
    auto* turned = Sprite::createFromSheet("turned"); // the sheet's upper half, stood up: green over red
    // The size in the sheet is that of the upright picture. A turned frame therefore takes 80 by
    // 40 pixels of the texture, and its left end, red, becomes the bottom.
    EXPECT_EQ(turned->contentSize(), (Size{20, 40}));
    turned->setAnchor(0, 0);
    turned->setPosition(100, 0);
    scene->addChild(turned);
    screen.draw();
    // The margin reaches to 10 points, so nothing is drawn at 5, though it belongs to the sprite's
    // size.
    EXPECT_EQ(screen.at({5, 30}), Black);
    EXPECT_EQ(screen.at({15, 30}), Red);
    EXPECT_EQ(screen.at({25, 10}), Blue);
    EXPECT_EQ(screen.at({110, 30}), Green);
    EXPECT_EQ(screen.at({110, 10}), Red);

    // The sprites still use the texture here, so it stays. Once they have left the scene and
    // deleteUnowned() has freed them, the second call removes it, and the frames of its sheet go
    // too.
    TextureCache::instance().removeUnused();
    EXPECT_TRUE(FrameCache::instance().frame("plain"));
    scene->removeAllChildren();
    Object::deleteUnowned();
    TextureCache::instance().removeUnused();
    EXPECT_FALSE(FrameCache::instance().frame("plain"));
}

TEST_F(DrawingTest, StretchesThePanelButNotItsCorners) {
    // A picture of 30 points with a third of it for the frame: red corners, green sides, a blue middle.
    writePicture("panel.png", 60, 60, [](int x, int y) {
        // Of three times 20 pixels, the middle ones have the quotient 1. In both directions that
        // is the middle of the panel, in one direction a side, in none a corner.
        const bool inX = x / 20 == 1, inY = y / 20 == 1;
        return inX && inY ? 0xff0000ffu : inX || inY ? 0xff00ff00u : 0xffff0000u;
    });
    auto* panel = NineSlice::create("panel.png", {100, 60});
    panel->setPosition(100, 100); // from (50, 70) to (150, 130)
    scene->addChild(panel);
    // The corners stay 10 points wide, so they end at 60 and 80. The pixels are taken just before
    // and just behind these borders: (59, 79) is still red, (61, 81) already blue.
    const std::pair<Point, Color> pixels[] = {{{51, 71}, Red},    {{59, 79}, Red},    {{149, 129}, Red},
                                              {{61, 75}, Green},  {{139, 75}, Green}, {{145, 100}, Green},
                                              {{100, 100}, Blue}, {{61, 81}, Blue},   {{151, 100}, Black}};
    screen.draw();
    for (const auto& [place, color] : pixels) EXPECT_EQ(screen.at(place), color) << place.x << " " << place.y;
}

TEST_F(DrawingTest, ShowsAShareOfAPicture) {
    writePicture("red.png", 80, 80, [](int, int) { return 0xffff0000; });
    auto* frame = Frame::create(TextureCache::instance().texture("red.png"));
    struct Case {
        Progress::Kind kind;
        float percent;
        std::string quarters; // upper right, lower right, lower left, upper left
    };
    // The radial kind goes clockwise from the top, so 25 percent is the upper right quarter. The
    // bar grows from the left, and 200 percent shows no more than the whole.
    const Case cases[] = {{Progress::Kind::radial, 0, "----"},  {Progress::Kind::radial, 25, "x---"},
                          {Progress::Kind::radial, 75, "xxx-"}, {Progress::Kind::radial, 100, "xxxx"},
                          {Progress::Kind::bar, 50, "--xx"},    {Progress::Kind::bar, 200, "xxxx"}};
    for (const Case& c : cases) {
        scene->removeAllChildren();
        auto* progress = Progress::create(frame, c.kind);
        progress->setPosition(100, 100);
        progress->setPercent(c.percent);
        scene->addChild(progress);
        screen.draw();
        std::string quarters;
        for (const Point place : {Point{110, 110}, {110, 90}, {90, 90}, {90, 110}})
            quarters += screen.at(place) == Red ? 'x' : '-';
        EXPECT_EQ(quarters, c.quarters) << c.percent;
    }
}

TEST_F(DrawingTest, KeepsWhatWasDrawnIntoATexture) {
    auto* texture = RenderTexture::create({40, 40});
    texture->setPosition(100, 100);
    scene->addChild(texture);
    auto* layer = ColorLayer::create(Red, 128, {20, 40});
    // The layer is drawn when it is added, and the texture keeps the result. The same layer can
    // therefore be moved, recoloured and added again, and the blue it gets at the end doesn't
    // show.
    texture->add(layer);
    layer->setPosition(20, 0);
    layer->setColor(Green);
    layer->setOpacity(255);
    texture->add(layer);
    layer->setColor(Blue);
    screen.draw();
    // Red at an opacity of 128 over nothing comes to about half; the tolerance leaves room for
    // rounding.
    EXPECT_NEAR(screen.at({90, 100}).r, 128, 3);
    EXPECT_EQ(screen.at({110, 100}), Green);
}

TEST_F(DrawingTest, AddsLightAndDrawsLines) {
    scene->addChild(ColorLayer::create({100, 100, 100}));
    auto* light = quartersAt(scene, {100, 100});
    // Red adds to the grey behind it: 100 + 255 stops at 255, while green and blue stay at 100.
    // The transparent quarter adds nothing.
    light->setBlend(Blend::additive);
    auto* lines = Lines::create();
    // A width of 2 lies evenly around the line, from 199 to 201, so 202 is already outside. The
    // point of 4 covers 18 to 22 in the same way.
    lines->add({200, 50}, {200, 100}, Red, 2);
    lines->add({250, 50}, {300, 100}, Green, 4);
    lines->addPoint({20, 20}, Blue, 4);
    scene->addChild(lines);
    screen.draw();
    EXPECT_EQ(screen.at({90, 110}), (Color{255, 100, 100}));
    EXPECT_EQ(screen.at({110, 90}), (Color{100, 100, 100}));
    EXPECT_EQ(screen.at({200, 75}), Red);
    EXPECT_EQ(screen.at({202, 75}), (Color{100, 100, 100}));
    EXPECT_EQ(screen.at({275, 75}), Green);
    EXPECT_EQ(screen.at({21, 21}), Blue);
}

} // namespace
