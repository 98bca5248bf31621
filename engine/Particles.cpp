/*
 * Simulates a particle system and draws it as one batch of triangles. Each update() lets new
 * particles be born at a steady rate, moves them all and drops the ones past their life; draw()
 * then turns the rest into textured squares. born() fixes the random picks of a particle for good,
 * while gravity, circling, blending and following are read from the style each time and so also
 * reach the living. A particle's `origin` lies in the space chosen by toHome(), its `place` is an
 * offset from there.
 */
#include "engine/Particles.h"

#include <numbers>
#include <random>

namespace engine {

static constexpr float Radians = std::numbers::pi_v<float> / 180;

static float pick(ParticleStyle::Range range) {
    // One generator for all systems, never seeded, so the sequence is the same in every run. A
    // value of 5 with a spread of 2 gives numbers from 3 to 7.
    static std::minstd_rand random;
    // The library's distribution takes two logarithms for every number.
    return range.value + range.spread * (2 * float(random()) / float(std::minstd_rand::max()) - 1);
}

Particles* Particles::create(const ParticleStyle& style) {
    auto* particles = make<Particles>();
    particles->style = style;
    particles->setPosition(style.position);
    // A life of 2 seconds and a count of 100 give a birth every 0.02 seconds, which keeps about
    // 100 alive. It is worked out only here: changing the style's life or count later leaves the
    // rate as it is. The lower limits prevent a division by zero and an interval of zero.
    particles->birthInterval = std::max(0.001f, style.life.value) / std::max(1, style.count);
    if (style.count > 0) particles->texture = TextureCache::instance().texture(style.picture);
    return particles;
}

void Particles::enter() {
    Node::enter();
    schedule(&Particles::update);
}

void Particles::restart() {
    particles.clear();
    elapsed = sinceBirth = 0;
    emitting = true;
}

// --- a particle's life

Particles::Particle Particles::born() const {
    Particle particle;
    // Must stay above zero, since move() and draw() divide by it.
    particle.life = std::max(0.001f, pick(style.life));
    particle.origin = toHome()({});
    particle.place = {pick({0, style.area.x}), pick({0, style.area.y})};
    particle.angle = pick(style.angle) * Radians;
    particle.velocity = Point{std::cos(particle.angle), std::sin(particle.angle)} * pick(style.speed);
    particle.outwards = pick(style.outwards);
    particle.sideways = pick(style.sideways);
    particle.turn = pick(style.degreesPerSecond) * Radians;
    particle.radius = {pick(style.startRadius), pick(style.endRadius)};
    particle.size.from = std::max(0.f, pick(style.startSize));
    particle.size.to = style.keepsSize ? particle.size.from : std::max(0.f, pick(style.endSize));
    particle.spin = {pick(style.startSpin), pick(style.endSpin)};
    // Both ends are clamped, so every mix of them in draw() fits into a byte.
    for (size_t i = 0; i < particle.tint.size(); ++i)
        particle.tint[i] = {std::clamp(pick(style.startTint[i]), 0.f, 1.f),
                            std::clamp(pick(style.endTint[i]), 0.f, 1.f)};
    return particle;
}

void Particles::move(Particle& particle, float seconds) const {
    particle.age += seconds;
    if (style.circles) {
        particle.angle += particle.turn * seconds;
        const float radius = particle.radius.at(particle.age / particle.life);
        // The radius counts backwards: angle 0 with radius 10 lies at (-10, 0). The place is set
        // anew each time, so the birth area and velocity have no effect here.
        particle.place = Point{std::cos(particle.angle), std::sin(particle.angle)} * -radius;
        return;
    }
    const float distance = particle.place.length();
    // Exactly at the centre there is no direction, so both the outward and the sideways pull are
    // zero there.
    const Point out = distance > 0 ? particle.place * (1 / distance) : Point{};
    const Point around{-out.y, out.x};
    const Point pull = style.gravity + out * particle.outwards + around * particle.sideways;
    particle.velocity = particle.velocity + pull * seconds;
    particle.place = particle.place + particle.velocity * seconds;
}

void Particles::update(float seconds) {
    if (emitting) {
        sinceBirth += seconds;
        // With an interval of 0.02, a frame of 0.05 seconds brings two births and leaves 0.01 for
        // the next frame.
        for (; sinceBirth >= birthInterval && living() < style.count; sinceBirth -= birthInterval)
            particles.push_back(born());
        // While the system is full the waiting time would pile up; with this cap a free place is
        // filled by one birth, not by a burst.
        sinceBirth = std::min(sinceBirth, birthInterval);
        elapsed += seconds;
        if (style.duration >= 0 && elapsed >= style.duration) stop();
    }
    for (Particle& particle : particles) move(particle, seconds);
    // Done after moving, so that draw() only meets ages below the life and shares below 1.
    std::erase_if(particles, [](const Particle& particle) { return particle.age >= particle.life; });
    if (removedWhenDone && !emitting && particles.empty()) removeFromParent();
}

// --- drawing

/** From the node's space to the one that its living particles stay in. */
Transform Particles::toHome() const {
    switch (style.follow) {
    case ParticleStyle::Follow::nothing:
        return toWindow();
    case ParticleStyle::Follow::parent:
        return toParent();
    case ParticleStyle::Follow::node:
        break;
    }
    return {};
}

void Particles::draw(Canvas& canvas) {
    if (!texture) return;
    // Brings each birthplace back into the node's present space. If the node has moved 30 to the
    // right since a birth, that origin now lies at -30.
    const Transform fromHome = toHome().inverse();
    const auto [width, height] = texture->pixels();
    vertices.clear();
    for (const Particle& particle : particles) {
        const float share = particle.age / particle.life;
        // The minus makes a positive spin turn clockwise, against the sense of `angle`.
        const float half = particle.size.at(share) / 2, spin = -particle.spin.at(share) * Radians;
        const Point center = fromHome(particle.origin) + particle.place;
        const Point right = Point{std::cos(spin), std::sin(spin)} * half, up{-right.y, right.x};
        const auto channel = [&](int i) { return uint8_t(particle.tint[i].at(share) * 255); };
        const Color color{channel(0), channel(1), channel(2)};
        // A particle's 200 under a node opacity of 128 becomes 100.
        const auto alpha = uint8_t(channel(3) * opacity() / 255);
        const Canvas::Vertex a{center - right + up, {0, 0}, color, alpha},
            b{center + right + up, {width, 0}, color, alpha},
            c{center + right - up, {width, height}, color, alpha},
            d{center - right - up, {0, height}, color, alpha};
        vertices.insert(vertices.end(), {a, b, c, a, c, d});
    }
    canvas.triangles(texture, vertices, style.blend);
}

} // namespace engine
