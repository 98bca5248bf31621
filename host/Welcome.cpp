/*
 * Builds a still landscape with drifting petals and a greeting over it. The landscape hands the
 * canvas one list of coloured triangles, ordered from back to front: sky, sun, ridges. Each petal
 * is a node of its own that endless actions move, so nothing here has to be updated by hand.
 */
#include "host/Welcome.h"

#include "engine/Canvas.h"
#include "engine/Label.h"

#include <numbers>
#include <random>

namespace {

constexpr Color Zenith{38, 45, 74}, Horizon{232, 168, 130}, Sun{250, 226, 190}, Petal{240, 176, 186},
    Ink{60, 42, 48};

/** From the farthest to the nearest. */
constexpr struct Ridge {
    float height, roughness, phase;
    Color color;
} Ridges[] = {
    {128, 20, 0.4f, {164, 128, 132}},
    {96, 24, 2.1f, {116, 98, 116}},
    {60, 18, 4.0f, {70, 66, 88}},
    {26, 10, 5.3f, {36, 38, 56}},
};

// The two waves add up to at most 1.4 times the roughness, so the farthest ridge stays between 100
// and 156 and the nearest between 12 and 40.
float heightOf(const Ridge& ridge, float x) {
    return ridge.height + ridge.roughness * (std::sin(x * 0.013f + ridge.phase) +
                                             0.4f * std::sin(x * 0.041f + 2 * ridge.phase));
}

class Landscape : public Node {
public:
    static Landscape* create() { return make<Landscape>(); }

protected:
    void draw(Canvas& canvas) override {
        const Size size = Director::instance().size();
        std::vector<Canvas::Vertex> corners;
        const auto strip = [&](float left, float right, float leftTop, float rightTop, Color top,
                               Color bottom) {
            const Canvas::Vertex a{{left, 0}, {}, bottom}, b{{right, 0}, {}, bottom},
                c{{right, rightTop}, {}, top}, d{{left, leftTop}, {}, top};
            // Two triangles that share the diagonal from a to c; what is appended later is painted
            // over what came before.
            corners.insert(corners.end(), {a, b, c, a, c, d});
        };
        strip(0, size.width, size.height, size.height, Zenith, Horizon);
        const Point sun{350, 190};
        for (int i = 0; i < 48; ++i) {
            // 48 slices of pi / 24 each make the full circle.
            const auto rim = [&](int step) {
                const float angle = static_cast<float>(step) * std::numbers::pi_v<float> / 24;
                return Canvas::Vertex{sun + Point{std::cos(angle), std::sin(angle)} * 26, {}, Sun};
            };
            corners.insert(corners.end(), {Canvas::Vertex{sun, {}, Sun}, rim(i), rim(i + 1)});
        }
        // One column's x + 8 is the next one's x, so their tops meet without a gap.
        for (const Ridge& ridge : Ridges)
            for (float x = 0; x < size.width; x += 8)
                strip(x, x + 8, heightOf(ridge, x), heightOf(ridge, x + 8), ridge.color, ridge.color);
        canvas.triangles(nullptr, corners);
    }
};

class PetalNode : public Node {
public:
    static PetalNode* create() { return make<PetalNode>(); }

protected:
    void draw(Canvas& canvas) override { canvas.rectangle({0, 0, 5, 3}, Petal, 220); }
};

/** Comes in at the upper right and sails to the lower left, again and again. */
Node* petal() {
    // Static with a fixed seed: the petals differ from one another, but each run of the program
    // scatters them alike.
    static std::minstd_rand random(7);
    const auto share = [] { return static_cast<float>(random() % 1000) / 1000; };
    PetalNode* petal = PetalNode::create();
    // y starts at 330 to 580 and ends at -270 to -20, so on a screen 320 high the jump back to the
    // start happens out of sight.
    const Point start{200 + 420 * share(), 330 + 250 * share()}, way{-300, -600};
    const float nearness = share();
    petal->setPosition(start);
    petal->setScale(0.8f + 0.5f * nearness);
    const float time = 9 + 5 * nearness;
    petal->run(repeatForever(sequence({moveBy(time, way), moveTo(0, start)})));
    // Apart from the sequence above, so that the turning doesn't restart with each new flight.
    petal->run(repeatForever(rotateBy(3 + 2 * nearness, 360)));
    return petal;
}

} // namespace

Scene* welcomeScene() {
    Scene* scene = Scene::create();
    scene->addChild(Landscape::create());
    for (int i = 0; i < 24; ++i) scene->addChild(petal());
    Label* greeting = Label::create("欢迎", "Thonburi", 30);
    greeting->setPosition(120, 220);
    greeting->setColor(Sun);
    greeting->setOutline(Ink);
    scene->addChild(greeting);
    return scene;
}
