/*
 * Times the drawing of a crowded moment in a battle. greatBattle makes the data, which has to be
 * in CFightData's instance before BattleAreaScene is built; the director then steps to the second
 * impacts, and compareScene measures the scene as it stands there.
 */
#include "bench/Benchmark.h"

#include "battle/playback/BattleAreaScene.h"
#include "core/data/CFightData.h"
#include "sample/world/monsters.h"
#include "sample/world/tables.h"

/** Nine heroes against nine monsters; the first hero's skill strikes all of these, and then again. */
static CFightData greatBattle() {
    sample::Lineup own, others;
    for (int place = 1; place <= 9; ++place) {
        own.push_back(sample::fighter(sample::newHero(100 + place, 40), place));
        // Places run from 1 to 9 and serve as the index too, so kind 0 is passed over and at least
        // ten kinds are needed.
        others.push_back(sample::monster(sample::monsterKinds()[place], 40, place));
    }
    // A copy, so that its steps can be replaced below while the line-ups of the real fight stay.
    CFightData battle = *sample::findBattle(sample::fight(own, others).battleId);
    FightGuoChengDetail skill = {.actorId = 1, .attackKind = FightGuoChengDetail::Skill, .skillId = 1502};
    for (const FightRoleDefineDetail& target : battle.defenders) {
        // From 900 points a hit takes 300 and leaves 600. The second hit carries the same numbers,
        // so it leaves 600 as well.
        const EffectRoleDetail hit = {.hpChange = -target.hp / 3, .hpLeft = target.hp * 2 / 3};
        skill.effects.push_back({target.roleId, {{5}}, {hit, hit}});
    }
    battle.steps = {{.actions = {skill}}};
    return battle;
}

void compareBattle(const char* name, SDL_Renderer* renderer) {
    constexpr float SecondImpacts = 4.8f; // the first ones' numbers still stand then
    TextureCache::instance().setRenderer(renderer);
    Files::instance().setSearchPath({ASSETS, ART "/iphone"});
    sample::tables::load();
    *CFightData::forceInstance() = greatBattle();

    Director& director = Director::instance();
    Scene* scene = Scene::create();
    scene->addChild(make<BattleAreaScene>());
    director.replaceScene(scene);
    for (float time = 0; time < SecondImpacts; time += Director::FrameInterval) director.step();
    compareScene(name, renderer);

    // The scene goes before the cache lets go of the renderer, which the caller may destroy right
    // after this.
    director.end();
    Object::deleteUnowned();
    TextureCache::instance().setRenderer(nullptr);
}
