/*
 * Checks goods icons by tapping them, by comparing the pictures of their tagged children and by
 * sampling an animation. The tap and shine tests put the icon into the scene, while the others
 * just hold it in a Ref. Pictures are compared by texture, so a wrong or substituted one is
 * noticed without drawing.
 */
#include "GameUIs/goods/CItemSprite.h"

#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "engine/MemoryScreen.h"
#include "sample/world/tables.h"
#include "tests/AssetFolders.h"
#include "tests/toolkit/TouchTest.h"

namespace {

constexpr int Sword = 40001, OrangeHeroCard = 40052, Halberd = 40004;

struct CItemSpriteTest : TouchTest {
    // The body runs after the members below are built, so the tables load with the screen and the
    // asset folders already in place.
    CItemSpriteTest() { sample::tables::load(); }
    static bool shows(const Node* node, int picture) {
        const auto* sprite = dynamic_cast<const Sprite*>(node);
        return sprite && sprite->frame()->texture() == getCCSpriteByID(picture)->frame()->texture();
    }
    const MemoryScreen screen; // pictures belong to one
    const AssetFolders assets{ArtFolder + "/iphone"};
};

struct Below : Node {
    bool touchBegan(const Touch&) override { return ++touches; }
    int touches = 0;
};

} // namespace

TEST_F(CItemSpriteTest, TakesTapsAroundItsPositionAndLetsThemThrough) {
    auto* below = put(scene, make<Below>(), {});
    below->setTouchEnabled(true);
    Node* page = put(scene, Node::create(), {});
    auto* icon = put(page, CItemSprite::itemSpriteWithID(Sword), {100, 100}); // 60 x 60
    // Half of 60 leaves 30 x 30 around (100, 100), so the icon covers 85 to 115: (86, 86) hits,
    // while (115, 100) misses because the far edge no longer belongs to it.
    icon->setScale(0.5f);
    int taps = 0;
    icon->setHandler([&] { ++taps; });
    const auto isTap = [&](Point place, Point slip = {}) {
        // Reading the count also resets it, so each call judges its own tap, and a handler called
        // twice fails too.
        return tap(place, slip), std::exchange(taps, 0) == 1;
    };

    EXPECT_FALSE(isTap({100, 100})) << "not switched on";
    icon->setIsCantouch(true);
    EXPECT_TRUE(isTap({86, 86}));
    // Both taps so far reached the node underneath: the one before the switch and the one the icon
    // handled.
    EXPECT_EQ(below->touches, 2);
    EXPECT_FALSE(isTap({115, 100}));
    EXPECT_TRUE(isTap({100, 100}, {5, -5}));
    EXPECT_FALSE(isTap({100, 100}, {0, -6}));
    EXPECT_FALSE(isTap({113, 100}, {4, 0})) << "lifted outside";

    // x = 105 is on the icon but right of the clip. The later tap at 95 is inside the clip, so
    // there it is the hidden page that stops it.
    page->setClip(Rect(0, 0, 100, 200));
    EXPECT_FALSE(isTap({105, 100})) << "scrolled out of sight";
    page->setVisible(false);
    EXPECT_FALSE(isTap({95, 100}));
}

TEST_F(CItemSpriteTest, FramesTellTheQuality) {
    const auto icon = Ref(CItemSprite::itemSpriteWithID(Sword));
    const auto frame = [&] { return icon->childByTag(CItemSprite::FrameTag); };
    icon->setEquipBackGroudByLE(60111);
    EXPECT_TRUE(shows(frame(), 60106));
    EXPECT_EQ(frame()->box().height, 40);

    icon->setScale(0.7f);
    icon->setEquipBackGroud(Halberd);
    EXPECT_TRUE(shows(frame(), 60110) && shows(icon->childByTag(CItemSprite::GlowTag), 60120));
    EXPECT_EQ(frame()->box().height, 64);
    EXPECT_EQ(icon->children().size(), 3u) << "a frame replaces the last one";

    icon->setEquipBackGroud(Halberd, CItemSprite::GlowingFrame);
    EXPECT_TRUE(shows(frame(), 60120));
    icon->setEquipBackGroud(-1, CItemSprite::Border);
    EXPECT_TRUE(shows(frame(), 60106));
    EXPECT_FLOAT_EQ(frame()->box().width, 65);

    icon->setEquipBackGroud(OrangeHeroCard);
    EXPECT_TRUE(shows(icon->children().back(), 60100));
    icon->setCardPictureBYLE(60101);
    EXPECT_TRUE(shows(icon->children().back(), 60096));

    const auto unknown = Ref(CItemSprite::itemSpriteWithID(99999999));
    EXPECT_TRUE(shows(unknown->childByTag(CItemSprite::PictureTag), 60160)) << "goods without a picture";
}

TEST_F(CItemSpriteTest, ADigitOfItsIdFramesASkill) {
    const auto icon = Ref(CItemSprite::itemSpriteWithID(41001));
    // Id, kind, expected picture. 1234 gets another frame for each kind, and a negative id or one
    // without a match falls back to 60160, the picture that also stands for unknown goods.
    const int cases[][3] = {{1234, 1, 60106},  {1234, 2, 60109}, {1230, 3, 60110},  {1234, 4, 60160},
                            {-1234, 2, 60160}, {1303, 0, 60109}, {777777, 0, 60160}};
    for (const auto [skill, kind, picture] : cases) {
        icon->setBoxTypeBySkillID(skill, kind);
        EXPECT_TRUE(shows(icon->childByTag(CItemSprite::SkillFrameTag), picture)) << skill << " " << kind;
    }
}

TEST_F(CItemSpriteTest, TheLastShineIsAFrameShorter) {
    auto* icon = put(scene, CItemSprite::itemSpriteWithID(Sword), {});
    // Twenty samples 0.1 apart go round the animation; the set keeps each frame once, so its size
    // is the number of different frames.
    for (const auto& [phase, count] : {std::pair{2, 8u}, {3, 7u}}) {
        icon->setBGShineAnimation(phase);
        std::set<Frame*> seen;
        for (int i = 0; i < 20; ++i, wait(0.1))
            seen.insert(icon->childByTag<Sprite>(CItemSprite::ShineTag)->frame());
        EXPECT_EQ(seen.size(), count);
    }
}
