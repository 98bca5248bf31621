#pragma once

#include "core/net/wire.h"

#include <memory>

/** A battle as the server has fought it, blow by blow. The client only plays it back; the way there is
 *  GameUIs/areas/startBattle.h.
 *
 *  Figures are named by role ids. These come in three widths, and only their low 8 bits count. */

/** A reward. */
struct FightPriceDetial {
    static constexpr uint8_t Money = 1, Goods = 2; // all that isn't goods is shown as money
    uint8_t kind = Money;
    std::string name;
    int32_t pictureId = 0;
    int32_t amount = 0;
    auto wire() { return std::tie(kind, name, pictureId, amount); }
};

/** A figure of either side, as it enters the battle. */
struct FightRoleAttackDetail {
    static constexpr int32_t BossCard = 4;
    uint8_t roleId = 0;
    uint8_t shownAtStart = 1; // with any other value it waits for an action that reveals it
    int32_t lookId = 0;       // its head, in the result and in its details
    int32_t experience = 0;
    std::string name;
    int32_t portraitId = 0; // the picture of its card
    uint8_t unusedByte = 0;
    int16_t level = 0;
    std::array<int16_t, 2> unusedShorts{};
    int32_t maxHp = 0, hp = 0;
    int16_t maxSp = 0, sp = 0;
    uint8_t place = 0;       // 1 to 3 are the front column, from the top; 7 to 9 the last
    int16_t cardScale = 100; // percent
    int16_t proficiency = 0; // 0: none
    int16_t potential = 0;
    int16_t xiuWeiA = -1, xiuWeiB = -1; // its row of the cultivation table; -1: none
    int16_t secondProficiency = 0;
    int32_t heroResId = 0;
    int32_t quality = 0; // the picture of its badge
    int32_t cardKind = 0;
    void wire(auto& field) {
        field(as<int16_t>(roleId), shownAtStart, lookId, experience, name, portraitId,
              as<int16_t>(unusedByte), level, unusedShorts, maxHp, hp, maxSp, sp, as<int16_t>(place),
              cardScale, as<int32_t>(proficiency), potential, xiuWeiA, xiuWeiB, secondProficiency, heroResId,
              quality, cardKind);
    }
};
using FightRoleDefineDetail = FightRoleAttackDetail;

/** A status that a figure is under. */
struct ZhuangTaiInfo {
    int32_t statusId = 0; // a row of table 9024
    auto wire() { return std::tie(statusId); }
};

/** How a figure begins a step. */
struct FightMemberType {
    uint8_t roleId = 0;
    int32_t hpChange = 0; // what its statuses do to it
    int32_t hpLeft = 0;
    std::vector<ZhuangTaiInfo> statuses;
    void wire(auto& field) { field(as<int16_t>(roleId), hpChange, hpLeft, statuses); }
};

/** One hit on a target. */
struct EffectRoleDetail {
    static constexpr uint8_t Hit = 0, Dodged = 1, Blocked = 2; // unknown kinds are dodged too
    uint8_t hitKind = Hit;
    uint8_t critical = 0;
    int32_t attackerHpChange = 0, attackerHpLeft = 0; // drained or thrown back
    int32_t hpChange = 0;                             // above 0 it heals
    int16_t spChange = 0;
    int32_t hpLeft = 0;
    auto wire() {
        return std::tie(hitKind, critical, attackerHpChange, attackerHpLeft, hpChange, spChange, hpLeft);
    }
};

/** What an action does to one target. */
struct EffectRoleInfo {
    uint8_t roleId = 0;
    std::vector<ZhuangTaiInfo> statuses; // afterwards
    std::vector<EffectRoleDetail> hits;  // several are a combo
    auto wire() { return std::tie(roleId, statuses, hits); }
};

/** A counter-attack. */
struct BackAttackInfo {
    uint8_t attackerId = 0;
    int32_t attackerHpChange = 0, attackerHpLeft = 0;
    uint8_t victimId = 0;
    int32_t victimHpChange = 0, victimHpLeft = 0;
    auto wire() {
        return std::tie(attackerId, attackerHpChange, attackerHpLeft, victimId, victimHpChange, victimHpLeft);
    }
};

/** An action: what a figure does when it is its turn. */
struct FightGuoChengDetail {
    static constexpr uint8_t Attacks = 0, Revives = 1, Leaves = 2, Reveals = 3; // story kinds
    static constexpr uint8_t Skill = 0, PlainAttack = 2; // attack kinds; 1 is a skill too
    static constexpr int32_t Blow = 0, Shot = -1;        // a plain attack's skill
    uint8_t actorId = 0;
    std::string speech;
    uint8_t storyKind = Attacks;
    uint8_t storyTargetId = 0; // who is revealed
    uint8_t attackKind = PlainAttack;
    int32_t skillId = Blow; // a row of tables 9009 and 9026
    int32_t unusedValue = 0;
    int16_t spChange = 0; // the actor's
    std::vector<EffectRoleInfo> effects;
    std::vector<BackAttackInfo> counterAttacks;
    auto wire() {
        return std::tie(actorId, speech, storyKind, storyTargetId, attackKind, skillId, unusedValue, spChange,
                        effects, counterAttacks);
    }
};

/** A figure's SP when a step ends. */
struct RoleSpInfo {
    uint8_t roleId = 0;
    int32_t sp = 0;
    void wire(auto& field) { field(as<int32_t>(roleId), sp); }
};

/** A step: a round of the battle. */
struct FightBuZouDetail {
    std::vector<FightMemberType> members;
    std::vector<FightGuoChengDetail> actions;
    std::vector<RoleSpInfo> spValues;
    auto wire() { return std::tie(members, actions, spValues); }
};

/** Reply 8300 */
struct CFightData {
    static constexpr uint8_t Victory = 0, Defeat = 1;
    uint8_t status = 0; // 1: the record follows
    std::string title;  // or why there is none
    uint8_t result = Victory;
    std::vector<FightPriceDetial> rewards;
    int32_t attackerValue = 0;
    std::vector<FightRoleAttackDetail> attackers; // the player's side, on the left
    int32_t defenderValue = 0;
    std::vector<FightRoleDefineDetail> defenders;
    std::vector<FightBuZouDetail> steps;
    void wire(auto& field) {
        field(status, title);
        if (status == 1) field(result, rewards, attackerValue, attackers, defenderValue, defenders, steps);
    }

    /** The battle on screen, one of `HistoryData::fightList`. Never null; empty when there is none. */
    static CFightData* instance();
    static void setInstance(std::shared_ptr<CFightData> battle);
    /** Makes an empty one current. */
    static CFightData* forceInstance();
    static void freeInstance();
};
