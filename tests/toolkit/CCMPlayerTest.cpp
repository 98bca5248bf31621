/*
 * Plays hand-made motion data with a CCMPlayer and checks what it draws and what it tells its
 * listener. The tables point to each other by index: an animation names its first and last step, a
 * step names a frame, a delay and a movement, and a frame lists pieces with a clip, a place and
 * flags. The fixture fills the tables before a player is added. The player shares them, so a test
 * can still change them afterwards. Time passes through frames(), one Director step per tick.
 */
#include "SkeletonFramework/UIWrapper/CCMPlayer.h"
#include "tests/engine/PictureTest.h"

namespace {

/** Notes what a figure tells, and swaps pieces when asked to. */
struct Listener : CCMPlayerDelegate {
    std::string notes;
    // The result tells the player whether a changed clip counts; a changed image is taken even
    // with false.
    std::function<bool(short& image, Rect& clip)> swap = [](short&, Rect&) { return false; };

    void updateCCMPlayerPos(CCMPlayer*, int dx, int dy) override {
        notes += "(" + std::to_string(dx) + "," + std::to_string(dy) + ")";
    }
    bool notifyCCMPlayerWillPlayClip(CCMPlayer*, short& image, Rect& clip, int, int, int) override {
        return swap(image, clip);
    }
    void notifyCCMPlayerEndAnimation(CCMPlayer*, int) override { notes += "end "; }
};

class CCMPlayerTest : public PictureTest {
protected:
    /** A red piece, a green one on its right and a blue one below; the origin is where red and blue meet, on
     * the left. */
    CCMPlayerTest() {
        data->clips = {{0, 0, 20, 20}, {20, 0, 20, 20}, {0, 20, 20, 20}, {0, 0, 40, 40}};
        // Here y counts downwards, on the stage upwards. For a player at (100, 100), red at (0,
        // -20) covers y 100 to 120, and blue at (0, 0) lies under it, from 80 to 100.
        data->frames = {{{0, 0, -20, 0}, {1, 20, -20, 0}, {2, 0, 0, 0}}};
        addAnimation({0});
    }
    void addAnimation(std::vector<uint8_t> delays) {
        // Has to be read before the steps are added. Both ends belong to the animation: with one
        // step already there, two delays give {1, 2}.
        const auto first = int16_t(data->steps.size());
        for (const uint8_t delay : delays) data->steps.push_back({0, delay, 3, 4});
        data->animations.push_back({first, int16_t(data->steps.size() - 1)});
    }
    CCMPlayer* add(Listener* listener = nullptr) {
        auto* player = CCMPlayer::CCMPlayerWithConfigure(data, {"quarters.png", "other.png"}, listener);
        player->setPosition(100, 100);
        scene->addChild(player);
        return player;
    }
    /** The frame after each of so many ticks. */
    std::string frames(CCMPlayer* player, int ticks) {
        std::string shown;
        for (; ticks > 0; --ticks) {
            // Stepping by the player's own interval makes each pass one tick, whatever speed was
            // set.
            Director::instance().step(player->getUpdateElapsed());
            shown += std::to_string(player->getFrame());
        }
        return shown;
    }

    std::shared_ptr<CCBinData> data = std::make_shared<CCBinData>();
};

TEST_F(CCMPlayerTest, CountsDelaysInTicksAndLoops) {
    // Frames count from the start of the animation, not of the step table, and the strings begin
    // after the first tick. A delay of 0 holds a step for one tick, a delay of 3 for three. After
    // the last step, offset 2 goes back to frame 2, and -1 stays where it is.
    const struct {
        std::vector<uint8_t> delays;
        int loopOffset;
        std::string frames;
    } cases[] = {
        {{0, 0, 0, 0}, 0, "123012"},
        {{0, 0, 0, 0}, 2, "123232"},
        {{0, 0, 0, 0}, -1, "123333"},
        {{3, 3}, 0, "0001110001"}, // the first has a tick more, but only at the start
    };
    for (const auto& c : cases) {
        addAnimation(c.delays);
        auto* player = add();
        player->setLoopOffset(c.loopOffset);
        player->setAnimation(player->getAnimationCount() - 1);
        player->startAnimation();
        EXPECT_EQ(frames(player, int(c.frames.size())), c.frames);
        player->stopAnimation();
        EXPECT_EQ(frames(player, 2), std::string(2, c.frames.back()));
    }
}

TEST_F(CCMPlayerTest, TellsStepsAndKeepsTellingTheEnd) {
    addAnimation({0, 0});
    Listener listener;
    auto* player = add(&listener);
    player->setFaceTo(1);
    player->play(1, false, 0.1f);
    frames(player, 3);
    // Face 1 turns the movement (3, 4) into (-3, 4). The first tick reaches the second step and
    // tells it; the starting step tells none. The other two ticks both tell the end.
    EXPECT_EQ(listener.notes, "(-3,4)end end ");

    listener.notes = "";
    player->play(99, false, 0.1f); // there is none, but nobody waits for ever
    frames(player, 1);
    player->setMotionData(nullptr);
    player->play(0, false, 0.1f);
    frames(player, 1);
    EXPECT_EQ(listener.notes, "end end ");
}

TEST_F(CCMPlayerTest, LaysPiecesAroundItsOriginAndMirrorsThem) {
    auto* player = add();
    EXPECT_EQ(drawn({110, 110}), Black) << "no animation yet";
    player->setAnimation(0);
    const struct {
        int face;
        Point red, green, blue;
    } cases[] = {
        {0, {110, 110}, {130, 110}, {110, 90}},
        {1, {90, 110}, {70, 110}, {90, 90}},
        {2, {110, 90}, {130, 90}, {110, 110}},
    };
    for (const auto& c : cases) {
        player->setFaceTo(c.face);
        EXPECT_EQ(drawn(c.red), Red) << c.face;
        EXPECT_EQ(drawn(c.green), Green) << c.face;
        EXPECT_EQ(drawn(c.blue), Blue) << c.face;
        EXPECT_EQ(Size(player->getFrameWidth(), player->getFrameHeight()), Size(40, 40));
    }

    data->frames = {{{3, 0, 0, 1 << 1}}}; // a piece that is itself mirrored left and right
    const std::pair<bool, bool> flips[] = {{true, false}, {false, false}, {true, true}};
    // The piece's own mirroring and that of face 1 cancel out, while face 2 adds a vertical flip.
    for (int face = 0; face < 3; ++face) {
        player->setFaceTo(face);
        EXPECT_EQ(std::pair(player->isFlippedX(), player->isFlippedY()), flips[face]) << face;
    }
}

TEST_F(CCMPlayerTest, MakesNoNodesAfterTheFirstRound) {
    data->frames.push_back({{1, 0, 0, 0}, {2, 0, 0, 0}});
    data->steps = {{0}, {1}};
    data->animations = {{0, 1}};
    auto* player = add();
    player->play(0, true, 0.1f);
    frames(player, 2);
    // The Refs keep these nodes alive, so no later node can get a freed address and pass for an
    // old one. Two children for frames of three and two pieces show that nodes aren't made per
    // piece.
    const std::vector<Ref<Node>> first(player->children().begin(), player->children().end());
    EXPECT_EQ(first.size(), 2u);
    frames(player, 20);
    EXPECT_TRUE(std::ranges::equal(first, player->children()));
}

TEST_F(CCMPlayerTest, SkipsWhatDoesNotExist) {
    const uint8_t hidden = 1, secondImage = 1 << 3, noImage = 9 << 3;
    data->frames = {{{1, 0, 0, hidden},
                     {77, 0, 0, 0},
                     {-1, 0, 0, 0},
                     {0, 0, 0, secondImage},
                     {0, 0, 0, noImage},
                     {2, 0, 0, 0}},
                    {{0, 0, 0, hidden}}};
    data->steps = {{0}, {1}, {55}};
    data->animations = {{0, 2}, {2, 90}};
    // Capturing starts before the player is made, so reports from its setup count too. The missing
    // picture is named once; bad indices pass silently.
    testing::internal::CaptureStderr();
    auto* player = add();
    player->setAnimation(0);
    EXPECT_EQ(drawn({110, 90}), Blue);
    // Frame 1 has just a hidden piece, 2 leads to frame 55, which isn't there, and 3 and -1 lie
    // outside the animation.
    for (const int frame : {1, 2, 3, -1}) {
        player->setFrame(frame);
        EXPECT_EQ(drawn({110, 90}), Blue) << "the last first piece stays";
    }
    player->play(1, true, 0.1f);
    frames(player, 100);
    EXPECT_EQ(testing::internal::GetCapturedStderr(), "Missing picture: other.png\n");
}

TEST_F(CCMPlayerTest, ListenersSwapPictures) {
    writePicture("other.png", 80, 80, [](int x, int) { return x < 40 ? 0xffffff00 : 0xffff00ff; });
    Listener listener;
    auto* player = add(&listener);
    listener.swap = [](short& image, Rect& clip) {
        image = 1;
        clip.x += 1000;
        return false;
    };
    player->setAnimation(0);
    EXPECT_EQ(drawn({110, 110}), Yellow) << "from the usual place of the other picture";
    EXPECT_EQ(drawn({130, 110}), Color(255, 0, 255));
    listener.swap = [](short&, Rect& clip) {
        clip = Rect(20.9f, 0, 10.9f, 10);
        return true;
    };
    player->setAnimation(0);
    EXPECT_EQ(drawn({105, 95}), Black) << "smaller than before";
    EXPECT_EQ(drawn({105, 115}), Green);
}

TEST_F(CCMPlayerTest, KnowsWhereItCanBeHit) {
    // Pieces with 15 in the last field are hit areas, and their first field picks a size from
    // collisions. Entry 1 is 20 x 30; entry 5 doesn't exist but still counts in the number.
    data->frames = {{{0, 0, 0, 0}, {1, 10, -40, 15}, {5, 0, 0, 15}}};
    data->collisions = {{1, 1}, {20, 30}};
    auto* player = add();
    player->setAnimation(0);
    EXPECT_EQ(player->getNumberOfCollisionRect(), 2);
    EXPECT_FALSE(player->getCollisionRect(1)) << "its size is missing";
    EXPECT_FALSE(player->getCollisionRect(2));
    using Corners = CCMPlayer::Corners;
    // The piece at (10, -40) has its upper left corner at (100 + 10, 100 + 40); the corners go
    // clockwise from there.
    EXPECT_EQ(player->getCollisionRect(0), (Corners{{{110, 140}, {130, 140}, {130, 110}, {110, 110}}}));
    player->setFaceTo(1);
    EXPECT_EQ(player->getCollisionRect(0), (Corners{{{70, 140}, {90, 140}, {90, 110}, {70, 110}}}));
    player->setFaceTo(0);
    player->setRotation(-270); // a quarter clockwise
    const Corners turned = *player->getCollisionRect(0);
    EXPECT_NEAR(turned[0].x, 140, 1e-3);
    EXPECT_NEAR(turned[0].y, 90, 1e-3);
}

} // namespace
