/*
 * Checks how a whole fight report is read from its bytes, from the title and rewards down to
 * single hits and counter-attacks. One packet, written as hex, goes through packetOf into a
 * ByteArray, and readRecord fills a CFightData from it. The first test compares the decoded fields
 * with the numbers in the hex; the second cuts the same packet short at every length and expects
 * the reader to notice. A change of the layout therefore has to be made in the hex and in the
 * expected values together.
 */
#include "core/data/CFightData.h"

#include "tests/core/bytes.h"

#include <gtest/gtest.h>

namespace {

/** Every list has a record, and the tails differ: none, a negative length, some bytes. */
const std::string Battle =
    "01  02 00 18 62  01 "                                        // status, title, result
    "01 00  02  02 00 51 52  41 9C 00 00  03 00 00 00  01 00 EE " // a reward
    "0B 00 00 00  01 00 "                                         // the attackers
    "2C 01  01  86 4E 00 00  78 00 00 00  02 00 32 75 "           //   role 300, shown, look, experience, name
    "87 4E 00 00  05 01  23 00  06 00  07 00 "                    //   portrait, (-), level, (-), (-)
    "E8 03 00 00  84 03 00 00  64 00  19 00  02 01  6E 00 "       //   HP and SP, place, scale
    "03 00 01 00  C8 00  04 00  FF FF  02 00 "                    //   grade, potential, cultivation, grade
    "65 00 00 00  3B 75 00 00  04 00 00 00  FF FF "               //   hero, badge, card
    "0C 00 00 00  00 00 "                                         // no defenders
    "01 00 "                                                      // a step
    "01 00  2C 01  F6 FF FF FF  7A 03 00 00 "                     //   a member
    "01 00  04 00 00 00  00 00  02 00 EE EE "                     //     with a status
    "01 00  2C  02 00 40 67  03  09  02  FF FF FF FF "            //   an action
    "08 00 00 00  9C FF "                                         //
    "01 00  07  01 00  02 00 00 00  01 00 EE "                    //     an effect with a status
    "01 00  02  01  05 00 00 00  7F 03 00 00 "                    //       and a hit
    "E2 FF FF FF  0A 00  46 00 00 00  00 00  01 00 EE "           //
    "01 00  07  01 00 00 00  47 00 00 00 "                        //     a counter-attack
    "2C  EC FF FF FF  6B 03 00 00  00 00  00 00 "                 //
    "01 00  2C 01 01 00  32 00 00 00  00 00  03 00 EE EE EE";     //   SP

} // namespace

// Numbers lie low byte first, and a text is a byte count in two bytes followed by UTF-16, so 02 00
// 18 62 is the one character U+6218. A field read at a wrong width shifts what follows it, and
// later values or the remaining length come out wrong.
TEST(CFightData, ReadsEveryFieldAtItsWidth) {
    ByteArray packet = packetOf(Battle);
    CFightData battle;
    readRecord(packet, battle);
    ASSERT_FALSE(packet.ranPastEnd());
    // Nothing may be left over: the last step ends in a three-byte tail that has to be skipped as
    // well.
    EXPECT_EQ(packet.length(), 0u);
    EXPECT_EQ(std::tie(battle.title, battle.result, battle.attackerValue, battle.defenderValue),
              std::tuple("战", 1, 11, 12));
    const FightPriceDetial& reward = battle.rewards.at(0);
    EXPECT_EQ(std::tie(reward.kind, reward.name, reward.pictureId, reward.amount),
              std::tuple(2, "剑", 40001, 3));

    // Role 300 is 2C 01 on the wire, but only its low byte remains: 300 - 256 = 44.
    const FightRoleAttackDetail& f = battle.attackers.at(0);
    EXPECT_EQ(std::tie(f.roleId, f.shownAtStart, f.lookId, f.experience, f.name, f.portraitId, f.level),
              std::tuple(44, 1, 20102, 120, "甲", 20103, 35));
    // The place is cut down in the same way: 02 01 is 258, and 2 remains.
    EXPECT_EQ(std::tie(f.maxHp, f.hp, f.maxSp, f.sp, f.place, f.cardScale),
              std::tuple(1000, 900, 100, 25, 2, 110));
    // FF FF has to come out as -1, so this two-byte number is signed.
    EXPECT_EQ(std::tie(f.proficiency, f.potential, f.xiuWeiA, f.xiuWeiB, f.secondProficiency),
              std::tuple(3, 200, 4, -1, 2));
    EXPECT_EQ(std::tie(f.heroResId, f.quality, f.cardKind), std::tuple(101, 30011, 4));

    const FightBuZouDetail& step = battle.steps.at(0);
    const FightMemberType& member = step.members.at(0);
    EXPECT_EQ(std::tie(member.roleId, member.hpChange, member.hpLeft, member.statuses.at(0).statusId),
              std::tuple(44, -10, 890, 4));
    // The change in SP has two bytes, 9C FF for -100, where changes in HP have four.
    const FightGuoChengDetail& a = step.actions.at(0);
    EXPECT_EQ(
        std::tie(a.actorId, a.speech, a.storyKind, a.storyTargetId, a.attackKind, a.skillId, a.spChange),
        std::tuple(44, "杀", 3, 9, 2, -1, -100));
    const EffectRoleInfo& effect = a.effects.at(0);
    EXPECT_EQ(std::tie(effect.roleId, effect.statuses.at(0).statusId), std::tuple(7, 2));
    const EffectRoleDetail& h = effect.hits.at(0);
    EXPECT_EQ(std::tie(h.hitKind, h.critical, h.attackerHpChange, h.attackerHpLeft),
              std::tuple(2, 1, 5, 895));
    EXPECT_EQ(std::tie(h.hpChange, h.spChange, h.hpLeft), std::tuple(-30, 10, 70));
    const BackAttackInfo& c = a.counterAttacks.at(0);
    EXPECT_EQ(std::tie(c.attackerId, c.attackerHpChange, c.attackerHpLeft), std::tuple(7, 1, 71));
    EXPECT_EQ(std::tie(c.victimId, c.victimHpChange, c.victimHpLeft), std::tuple(44, -20, 875));
    EXPECT_EQ(std::tie(step.spValues.at(0).roleId, step.spValues.at(0).sp), std::tuple(44, 50));
}

TEST(CFightData, ShowsWhereverItIsCutShort) {
    // The full length is left out of the loop, as the test above wants that one to be read without
    // running past the end.
    const std::string whole(packetOf(Battle).written());
    for (size_t length = 0; length < whole.size(); ++length) {
        ByteArray packet = packetOf(hexOf(whole.substr(0, length)));
        CFightData battle;
        readRecord(packet, battle);
        // The flag has to be set even by a cut inside the final tail, where no field is missing
        // any more.
        EXPECT_TRUE(packet.ranPastEnd()) << length;
    }
}
