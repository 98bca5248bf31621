/*
 * Builds boxes from tiles cut out of a generated picture and checks size, placement, tinting and
 * the substitutes for missing pictures. The colour of each third encodes its column and row, so
 * one drawn pixel tells which tile lies there.
 */
#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"

#include <gtest/gtest.h>

#include "tests/engine/PictureTest.h"

namespace {

/** Pictures of 30 x 30 points whose thirds have the colours 10, 20, 30 from left to right, and from the top
 *  down. */
class DecoratedBoxTest : public PictureTest {
protected:
    void SetUp() override {
        PictureTest::SetUp();
        for (const char* name : {"1@2x.png", "60271@2x.png", "60160@2x.png"})
            writePicture(name, 60, 60, [&](int x, int y) {
                return 0xff000000 | (x / 20 + 1) * 0x0a0000 | (y / 20 + 1) * 0x000a00 | name[0];
            });
    }
    std::string thirdAt(Point place) {
        // Gives column, then row: "31" is the upper right third, and "00" means that nothing was
        // drawn.
        const Color color = drawn(place);
        return std::to_string(color.r / 10) + std::to_string(color.g / 10);
    }
};

TEST_F(DecoratedBoxTest, HoldsWholeTilesAndCountsOneLess) {
    struct Case {
        Size asked, content;
    };
    auto* box = DecoratedBox::decoratedBoxWithFile(1, 100, 30);
    // Each side counts its whole tiles of 10 less one: 109 holds 10 and gives 90, 39 holds 3 and
    // gives 20. A side too short for one tile, such as 9, makes both sides 0.
    for (const Case& c : {Case{{100, 30}, {90, 20}}, Case{{109, 39}, {90, 20}}, Case{{10, 10}, {0, 0}},
                          Case{{9, 30}, {0, 0}}}) {
        box->resizeToWidth(c.asked.width, c.asked.height);
        EXPECT_EQ(box->contentSize(), c.content) << c.asked.width;
    }
}

TEST_F(DecoratedBoxTest, ShowsEveryThirdInItsPlace) {
    auto* box = DecoratedBox::decoratedBoxWithFile(1, 100, 30);
    box->setPosition(200, 100);
    scene->addChild(box);
    std::string thirds;
    // The tiles cover 100 x 30 around (200, 100), ten more each way than contentSize says. x thus
    // runs from 150 to 250, and 251 is outside.
    for (const Point place : {Point{155, 110}, {165, 110}, {235, 100}, {245, 90}, {251, 100}})
        thirds += thirdAt(place) + ' ';
    EXPECT_EQ(thirds, "11 21 22 33 00 ");
}

TEST_F(DecoratedBoxTest, OnlyOpacityReachesTheTiles) {
    auto* box = DecoratedBox::decoratedBoxWithFile(1, 100, 30);
    box->setPosition(200, 100);
    scene->addChild(box);
    box->setColor(Black);
    // A black tint would turn this to "00"; the middle tile keeps its own colour.
    EXPECT_EQ(thirdAt({200, 100}), "22");
    box->setOpacity(0);
    EXPECT_EQ(thirdAt({200, 100}), "00");
}

TEST_F(DecoratedBoxTest, MissingPicturesAreReplaced) {
    // No picture 404 was written, yet the box measures the same as one made of picture 1.
    EXPECT_EQ(DecoratedBox::decoratedBoxWithFile(404, 100, 30)->contentSize(), (Size{90, 20}));
    for (Sprite* sprite :
         {getCCSpriteByID(404), getCCSprite(""), getCCSprite("missing.png", "missing.plist")})
        EXPECT_EQ(sprite->contentSize(), (Size{30, 30}));
    // A name that the sheet lacks may be a file.
    EXPECT_EQ(getCCSpriteFrame("quarters.png", "missing.plist")->size(), (Size{40, 40}));
}

} // namespace
