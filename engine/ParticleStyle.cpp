/*
 * Fills in the settings of a particle effect, either from a property list or from one of three
 * built-in recipes. Nothing is simulated or drawn here: each function returns a finished style by
 * value. Most settings are a Range, a value followed by its spread, and read takes the two from a
 * pair of keys. A recipe sets only what it needs and leaves the rest at the defaults of the style.
 */
#include "engine/ParticleStyle.h"

#include "engine/Files.h"
#include "engine/PropertyList.h"
#include "engine/Texture.h"
#include "engine/unpack.h"

namespace engine {

// For startColor the red channel comes from startColorRed, and its spread from
// startColorVarianceRed.
static ParticleStyle::Tint tint(const PropertyList& list, const std::string& name) {
    const auto channel = [&](const char* color) {
        return ParticleStyle::Range{list.number(name + color), list.number(name + "Variance" + color)};
    };
    return {channel("Red"), channel("Green"), channel("Blue"), channel("Alpha")};
}

ParticleStyle ParticleStyle::read(const std::string& plist) {
    const auto list = PropertyList::read(plist);
    // Without a readable list the style stays at its defaults; the log names only files that don't
    // exist.
    if (!list) {
        if (!Files::instance().exists(plist)) logOnce("Missing particles: " + plist);
        return {};
    }
    const auto range = [&](const char* key, const char* spread) {
        return Range{list->number(key), list->number(spread)};
    };
    constexpr int AdditiveTarget = 1; // GL_ONE
    ParticleStyle style;
    // Keeps a negative or huge number in the file from becoming the particle count: -5 gives 0,
    // and 50000 gives 10000.
    style.count = std::clamp(list->integer("maxParticles"), 0, 10000);
    style.duration = list->number("duration", -1);
    style.life = range("particleLifespan", "particleLifespanVariance");
    style.position = {list->number("sourcePositionx"), list->number("sourcePositiony")};
    style.area = {list->number("sourcePositionVariancex"), list->number("sourcePositionVariancey")};
    style.angle = range("angle", "angleVariance");
    style.speed = range("speed", "speedVariance");
    style.startSize = range("startParticleSize", "startParticleSizeVariance");
    style.endSize = range("finishParticleSize", "finishParticleSizeVariance");
    // A negative end size, such as -1, is a sign that the size doesn't change; 0 is a real end
    // size.
    style.keepsSize = style.endSize.value < 0;
    style.startSpin = range("rotationStart", "rotationStartVariance");
    style.endSpin = range("rotationEnd", "rotationEndVariance");
    style.startTint = tint(*list, "startColor");
    style.endTint = tint(*list, "finishColor");
    style.gravity = {list->number("gravityx"), list->number("gravityy")};
    style.outwards = range("radialAcceleration", "radialAccelVariance");
    style.sideways = range("tangentialAcceleration", "tangentialAccelVariance");
    style.circles = list->integer("emitterType") == 1;
    // The larger radius is the start and the smaller one the end, going by the key names.
    style.startRadius = range("maxRadius", "maxRadiusVariance");
    style.endRadius = range("minRadius", "minRadiusVariance");
    style.degreesPerSecond = range("rotatePerSecond", "rotatePerSecondVariance");
    // Only the destination factor decides; the source factor isn't read.
    style.blend = list->integer("blendFuncDestination") == AdditiveTarget ? Blend::additive : Blend::normal;
    // The picture is looked for beside the list: fx/fire.plist with spark.png gives fx/spark.png.
    // Without a slash rfind gives npos, and adding 1 makes the folder part empty.
    style.picture = plist.substr(0, plist.rfind('/') + 1) + list->text("textureFileName");
    // The file may bring its picture along. Many call theirs the same: each is kept under its file's name.
    const std::string inside = list->text("textureImageData");
    auto& textures = TextureCache::instance();
    // The order matters: the costly decoding runs only when there is data and no texture under the
    // picture's name. If no texture comes of it, the style keeps that name.
    if (!inside.empty() && !textures.has(style.picture) &&
        textures.texture(plist, unpackGzip(fromBase64(inside))))
        style.picture = plist;
    return style;
}

ParticleStyle ParticleStyle::rain(const std::string& picture, int count) {
    ParticleStyle style;
    style.picture = picture;
    style.count = count;
    // The colour stays the same over a particle's life while alpha goes from 1 to 0.5. The spread
    // of 240 is horizontal only.
    style.life = {4.5f};
    style.area = {240, 0};
    style.angle = {-90, 5};
    style.speed = {130, 30};
    style.gravity = {10, -10};
    style.startSize = {4, 2};
    style.keepsSize = true;
    style.startTint = {{{0.7f}, {0.8f}, {1}, {1}}};
    style.endTint = {{{0.7f}, {0.8f}, {1}, {0.5f}}};
    return style;
}

ParticleStyle ParticleStyle::flower(const std::string& picture, int count) {
    ParticleStyle style;
    style.picture = picture;
    style.count = count;
    style.life = {4, 1};
    style.angle = {90, 180};
    style.speed = {80, 10};
    // No gravity is set: the pull is radial, and the negative value points back to the centre,
    // with a slight push sideways.
    style.outwards = {-60};
    style.sideways = {15};
    style.startSize = {30, 10};
    style.keepsSize = true;
    style.startTint = {{{0.8f, 0.2f}, {0.5f, 0.3f}, {0.35f, 0.3f}, {0.8f, 0.2f}}};
    style.blend = Blend::additive;
    return style;
}

ParticleStyle ParticleStyle::meteor(const std::string& picture, int count) {
    ParticleStyle style;
    style.picture = picture;
    style.count = count;
    style.life = {2, 1};
    style.angle = {90, 180};
    style.speed = {15, 5};
    style.gravity = {-200, 200};
    style.startSize = {60, 10};
    style.keepsSize = true;
    style.startTint = {{{0.9f, 0.1f}, {0.45f, 0.1f}, {0.15f, 0.1f}, {0.8f, 0.2f}}};
    // Alpha ends at 0, so particles fade out fully instead of vanishing at once.
    style.endTint = {{{0.3f}, {0.05f}, {0}, {0}}};
    style.blend = Blend::additive;
    return style;
}

} // namespace engine
