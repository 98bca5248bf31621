/*
 * Keeps one particle effect per scene, found by its tag: the first touch creates it, later ones
 * move and restart it, and hiding only makes it invisible, so that the next touch can use it
 * again.
 */
#include "SkeletonFramework/UIWrapper/TouchEffect.h"

#include "SkeletonFramework/UIWrapper/SceneOrder.h"

constexpr const char* Style = "warterParticle.plist";
constexpr int Rings = 3;

// Looked up anew each time, so no pointer is kept that could outlive its scene. Null without a
// running scene or before the first touch in it.
static Particles* current() {
    Scene* scene = Director::instance().runningScene();
    return scene ? scene->childByTag<Particles>(SceneTag::TouchEffect) : nullptr;
}

void showTouchEffect(Point place) {
    Particles* effect = current();
    if (!effect) {
        Scene* scene = Director::instance().runningScene();
        if (!scene) return;
        effect = Particles::create(Style);
        effect->style.count = Rings;
        effect->style.follow = ParticleStyle::Follow::node;
        scene->addChild(effect, SceneZ::TouchEffect, SceneTag::TouchEffect);
    }
    effect->setPosition(place);
    effect->setVisible(true);
    effect->restart();
}

void hideTouchEffect() {
    if (Particles* effect = current()) effect->setVisible(false);
}
