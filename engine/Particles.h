#pragma once

#include "engine/Node.h"
#include "engine/ParticleStyle.h"

namespace engine {

/** Many small pictures that are born, fly and fade: rain, fire, sparks. */
class Particles : public Node {
public:
    /** Never null: where the file or the picture is missing, nothing is drawn. */
    static Particles* create(const ParticleStyle& style);
    static Particles* create(const std::string& plist) { return create(ParticleStyle::read(plist)); }

    /** May change at any time, for those born later. A lower count doesn't slow down the births. */
    ParticleStyle style;

    /** Begins anew, without the ones alive. */
    void restart();
    /** No more are born; the living ones end their lives. */
    void stop() { emitting = false; }
    /** Leaves its parent once the last one has died. */
    void setRemovedWhenDone(bool on) { removedWhenDone = on; }
    int living() const { return int(particles.size()); }

    void enter() override;

protected:
    void draw(Canvas& canvas) override;

private:
    /** A value that changes evenly over a particle's life. */
    struct Span {
        float from = 0, to = 0;
        float at(float share) const { return from + (to - from) * share; }
    };
    struct Particle {
        float age = 0, life = 0;
        Point origin; // where the node was at the birth, in the space that the particle stays in
        Point place, velocity;
        float outwards, sideways, angle, turn;
        Span size, spin, radius;
        std::array<Span, 4> tint;
    };

    void update(float seconds);
    void move(Particle& particle, float seconds) const;
    Particle born() const;
    Transform toHome() const;

    Ref<Texture> texture;
    std::vector<Particle> particles;
    std::vector<Canvas::Vertex> vertices;
    float birthInterval = 1, sinceBirth = 0, elapsed = 0;
    bool emitting = true, removedWhenDone = false;
};

} // namespace engine
