/*
 * Plays skill effects on a made-up battle. init() puts up a field from twoSides() and sets the
 * figures on their home places; each press of the button runs playNextSkill(), which clears the
 * last show, writes a new record into cast and runs the action that perform() makes of it. Field
 * and record are members because both have to last while the action plays.
 */
#include "battle/playback/testView.h"

#include "SkeletonFramework/UIWrapper/Window.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "battle/playback/BattleField.h"
#include "battle/playback/choreography.h"
#include "core/tables/HeroTables.h"

namespace {

constexpr int Places = 9, FullHp = 5000, Wound = 1234;
constexpr uint8_t Caster = 5, FrontColumn[] = {10, 11, 12};
constexpr Point NextPlace{210, 20}, ClosePlace{270, 20};

/** The first heroes of the table, on both sides. */
CFightData twoSides() {
    CFightData battle;
    const auto& heroes = CPetResInfoData::instance()->heroRes;
    // i = 9 becomes role 10 at place 1 of the defenders. The modulo repeats heroes when the table
    // has fewer than 18, and an empty table gives an empty battle.
    for (int i = 0; i < 2 * Places && !heroes.empty(); ++i) {
        const CPetResInfoDetail& hero = heroes[i % heroes.size()];
        (i < Places ? battle.attackers : battle.defenders)
            .push_back({.roleId = uint8_t(i + 1),
                        .name = hero.heroName,
                        .portraitId = hero.heroCardPicture,
                        .level = 1,
                        .maxHp = FullHp,
                        .hp = FullHp,
                        .place = uint8_t(i % Places + 1),
                        .heroResId = hero.heroResId});
    }
    return battle;
}

} // namespace

bool testView::init() {
    CCModalLayer::init({});
    addChild(BattleField::background());
    field = put(this, make<BattleField>(twoSides()), {});
    for (CBattleRole* figure : field->figures()) figure->setPosition(figure->home());
    put(this, textButton("B_NEXTSKILL", [this] { playNextSkill(); }), NextPlace);
    put(this, textButton("A_QUEDING", [this] { dimiss(); }), ClosePlace);
    show();
    return true;
}

void testView::playNextSkill() {
    const auto& rows = CSkillEffectInfo::instance()->effects;
    if (rows.empty()) return;
    // The old action has to stop before cast is overwritten, as it may still read the record.
    field->stopAllActions();
    field->clearEffects();
    cast = {
        .actorId = Caster, .attackKind = cast.Skill, .skillId = rows[played++ % rows.size()].effectValue1};
    for (const uint8_t target : FrontColumn)
        cast.effects.push_back({.roleId = target, .hits = {{.hpChange = -Wound, .hpLeft = FullHp - Wound}}});
    field->run(perform(field.get(), cast).action());
}
