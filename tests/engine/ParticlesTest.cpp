/*
 * Runs particle systems from property lists written on the spot, with one spark whose place can be
 * worked out for any moment. A test adds its own keys through spark(), lets frames pass with
 * seconds(), and then looks at a pixel or counts the living. The first spark is born after one
 * second, so 1.5 seconds show it half a second old.
 */
#include "tests/engine/PictureTest.h"

#include <fstream>

using namespace engine;

namespace {

class ParticlesTest : public PictureTest {
protected:
    void SetUp() override {
        PictureTest::SetUp();
        // White, so that the green of the property list comes out unchanged.
        writePicture("white.png", 20, 20, [](int, int) { return 0xffffffff; });
    }
    /** One particle a second: it flies to the right with 60 points a second, without any chance in it. */
    Particles* spark(const std::string& more = "") {
        // One particle at most and a life of one second make one birth a second. The added keys go
        // in last, just before the closing tags.
        std::ofstream(folder.path + "spark.plist") << R"(<plist><dict>
            <key>maxParticles</key><integer>1</integer> <key>particleLifespan</key><real>1</real>
            <key>speed</key><real>60</real> <key>startParticleSize</key><real>10</real>
            <key>finishParticleSize</key><real>-1</real> <key>textureFileName</key><string>white.png</string>
            <key>startColorGreen</key><real>1</real> <key>startColorAlpha</key><real>1</real>
            <key>finishColorGreen</key><real>1</real> <key>finishColorAlpha</key><real>1</real>)"
                                                   << more << "</dict></plist>";
        auto* particles = Particles::create("spark.plist");
        particles->setPosition(100, 100);
        scene->addChild(particles);
        return particles;
    }
    void seconds(float time) {
        // 1.5 seconds are 90 frames. Rounding keeps an inexact float product from losing one.
        for (int i = 0; i < std::lround(time * 60); ++i) Director::instance().step();
    }
};

TEST_F(ParticlesTest, FlyAsTheirFileSays) {
    struct Case {
        std::string more;
        Point afterHalfASecond;
    };
    // After half a second, 60 points a second give 30 points along the angle. Gravity adds 240 x
    // 0.5 x 0.5 / 2 = 30 downwards. The last case circles at a radius of 40, and 180 degrees a
    // second make a quarter turn, which ends straight below the centre.
    const Case cases[] = {
        {"", {130, 100}},
        {"<key>angle</key><real>90</real>", {100, 130}},
        {"<key>gravityy</key><real>-240</real>", {130, 70}},
        {"<key>emitterType</key><integer>1</integer><key>maxRadius</key><real>40</real>"
         "<key>minRadius</key><real>40</real><key>rotatePerSecond</key><real>180</real>",
         {100, 60}},
    };
    for (const Case& c : cases) {
        auto* particles = spark(c.more);
        seconds(1.5f); // it is born after the first
        screen.draw();
        EXPECT_EQ(screen.at(c.afterHalfASecond), Green) << c.more;
        // Taken away so that its spark can't colour the next case's point.
        particles->removeFromParent();
    }
}

TEST_F(ParticlesTest, BringTheirPictureAlong) {
    const std::string plain = "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAIAAACQd1PeAAAADElEQVR42mP4//8/AAX+Av4zEpUU\n"
                              "AAAAAElFTkSuQmCC\n";
    const std::string gzipped =
        "H4sIAAAAAAACA+sM8HPn5ZLiYmBg4PX0cAkC0owgzMEEJCeUB98DUjyeLo4hFbeSf/z/b8/A+o/p\n"
        "n7HQVBGgOIOnq5/LOqeEJgDFD//jRQAAAA==\n";
    // The named file doesn't exist, so the picture has to come from the data. Both texts have line
    // breaks inside, which the reader must cope with.
    for (const std::string& picture : {plain, gzipped}) {
        auto* particles = spark("<key>textureFileName</key><string>absent.png</string>"
                                "<key>textureImageData</key><string>\n" +
                                picture + "</string>");
        seconds(1.5f);
        EXPECT_EQ(drawn({130, 100}), Green);
        particles->removeFromParent();
        // Both rounds use the name absent.png, so a texture kept from the first could hide a
        // failure in the second.
        TextureCache::instance().removeAll();
    }
}

TEST_F(ParticlesTest, StayWhereTheyWereBornOrFollow) {
    using Follow = ParticleStyle::Follow;
    for (const auto& [follow, seen] :
         {std::pair{Follow::nothing, Point{130, 100}}, {Follow::node, {130, 200}}}) {
        auto* particles = spark();
        particles->style.follow = follow;
        seconds(1.5f);
        // Moved after the birth: a spark that follows nothing stays at y 100, one that follows its
        // node goes along to 200.
        particles->setPosition(100, 200);
        screen.draw();
        EXPECT_EQ(screen.at(seen), Green);
        particles->removeFromParent();
    }
}

TEST_F(ParticlesTest, EndAndBeginAnew) {
    // 1.1 seconds leave time for the birth at 1, but not for the next at 2. That one spark lives
    // until 2, so it is there at 1.5 and gone at 2.5.
    auto* particles = spark("<key>duration</key><real>1.1</real>");
    seconds(1.5f);
    EXPECT_EQ(particles->living(), 1);
    seconds(1);
    EXPECT_EQ(particles->living(), 0);
    particles->restart();
    particles->setRemovedWhenDone(true);
    seconds(1.5f);
    EXPECT_EQ(particles->living(), 1);
    EXPECT_TRUE(particles->parent());
    // Holds the particles, because leaving the scene could otherwise destroy them before the last
    // line asks for their parent.
    const Ref<Particles> kept = particles;
    seconds(1);
    EXPECT_FALSE(particles->parent());
}

TEST_F(ParticlesTest, WithoutAFileNothingIsDrawn) {
    testing::internal::CaptureStderr();
    for (int i = 0; i < 2; ++i) scene->addChild(Particles::create("missing.plist"));
    seconds(1);
    screen.draw();
    const std::string log = testing::internal::GetCapturedStderr();
    // Two systems ask for the same missing file, and the log names it once.
    EXPECT_EQ(std::ranges::count(log, '\n'), 1) << log;
}

} // namespace
