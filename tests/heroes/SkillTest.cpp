/*
 * Covers the skills of heroes and of the role: upgrading, washing, extracting, learning, turning
 * off and forgetting, along with the goods they cost. Most tests open the page, run a script of
 * taps and then read the hero's skills or the role's levels from the sample world, so they check
 * both what is shown and what was stored. Several drop an answer to make sure that the page
 * neither acts on the wrong hero nor repeats an offer the server may already have carried out. The
 * record test and the colour test need no window.
 */
#include "GameUIs/windows/ModelUI.h"
#include "heroes/skills/PetInfoSkill.h"
#include "heroes/skills/records.h"
#include "heroes/skills/skillLooks.h"
#include "sample/server/townsfolk.h"
#include "sample/world/belongings.h"
#include "sample/world/tables.h"
#include "tests/GameTest.h"
#include "tests/core/bytes.h"

namespace {

constexpr int Mirror = 40060, PlayerWindow = 12;
using Ids = std::vector<int>;

/** The first of the player's seven heroes knows 1101 and 1202, and has five open slots. */
class SkillTest : public GameTest {
protected:
    SkillTest() { sample::tables::load(); }
    // The type is set before startGameAction sends the first request. The page is returned for
    // tests that call its callbacks directly.
    PetInfoSkill* openHeroes(int petType = 0) {
        auto* page = put(Director::instance().runningScene(), PetInfoSkill::create(), {20, 20});
        page->setPetType(petType);
        page->startGameAction();
        play("settle");
        return page;
    }
    int owned(int goodsId) { return sample::stacksOf(me).countOf(goodsId, sample::Container::Bag); }

    // Answers a question with yes and then taps the middle of the screen to get past the message
    // that follows.
    const std::string agree = "settle\ntap \"确定\"\nsettle\ntap 240 160\nsettle\n";
    sample::Player& me = enter("one");
    // These refer to the sample world itself, so writing to them changes what the server will
    // answer.
    sample::Hero& hero = sample::heroesOf(me).front();
    sample::RoleSkills& known = me.part<sample::RoleSkills>();
};

} // namespace

TEST(SkillRecords, AreReadFieldByField) {
    // The 09 and the 02 belong to fields that are not compared. As they differ from the values
    // expected at their neighbours, reading them into the wrong field would show.
    const auto list =
        readWhole<CPetSkillData>("01 00  01 00 00 00 02 00 41 00 02 00 00 00 09 00 03 00 00 00 01 00 EE "
                                 "01 00  04 00 00 00 01 02 00 00  05 00 00 00");
    const CPetListDetail& hero = list.heroes.at(0);
    EXPECT_EQ((Ids{hero.heroId, hero.pictureId, hero.level, list.skills.at(0).skillId, list.skills[0].isUsed,
                   list.openSlots}),
              (Ids{1, 2, 3, 4, 1, 5}));

    // Goods 4, of which 5 are needed and 6 owned. The upgrade and the wash share this layout, so
    // one text serves both.
    const std::string needs = "01 00  04 00 00 00 05 00 00 00 06 00 00 00 01 00 EE ";
    const auto up =
        readWhole<CpetSkillUpData>("01 00 00 00  01 00  02 00 00 00 03 00 00 00 " + needs + "00 00");
    const CPetSkillNum& target = up.targets.at(0);
    const CPetSkillNeedItem& need = target.needs.at(0);
    EXPECT_EQ((Ids{up.skillId, target.advanceId, target.skillId, need.goodsId, need.needed, need.owned}),
              (Ids{1, 2, 3, 4, 5, 6}));
    EXPECT_EQ(readWhole<CPetSkillClearData>("01 00 00 00 " + needs + "01 00 07 00 00 00 00 00")
                  .results.at(0)
                  .skillId,
              7);

    // The two zero bytes after the status are an empty message. The price type takes one byte, the
    // numbers around it four.
    const auto change = readWhole<SkillChange>("01 00 00  02 00 00 00 03 00 00 00 04 05 00 00 00");
    EXPECT_EQ((Ids{change.status, change.goodsId, change.unitPrice, change.priceType, change.buyId}),
              (Ids{1, 2, 3, 4, 5}));

    const auto role = readWhole<CManSkillData>("01 00 02 01 00 EE  01 00 03 00 00 00 01 04 00 00 00 00 00");
    EXPECT_EQ((Ids{role.groups.at(0).group, role.skills.at(0).skillId, role.skills[0].equipped,
                   role.skills[0].level}),
              (Ids{2, 3, 1, 4}));
}

TEST_F(SkillTest, NamesTakeTheirColourFromADigitOfTheId) {
    // Id 1234 gets different colours for 1 and 2, so the id alone doesn't decide. Both ids with an
    // 8 end up green, the negative one included.
    EXPECT_EQ(skillNameColor(1234, 1), (Color{0, 229, 238}));
    EXPECT_EQ(skillNameColor(1234, 2), (Color{254, 30, 30}));
    EXPECT_EQ(skillNameColor(1230, 3), (Color{172, 117, 213}));
    EXPECT_EQ(skillNameColor(-1834, 1), TextColor::Green);
    EXPECT_EQ(skillNameColor(1834, 4), TextColor::Green);
    EXPECT_EQ(skillNameLabel(1303, 12)->color(), (Color{254, 30, 30})) << "its second kind is 2";
}

TEST_F(SkillTest, TheWholeDescriptionIsTold) {
    // The loop takes references and so rewrites the shared table. Each text now contains its
    // skill's name and can be told apart, both on the page and in the upgrade window.
    for (CSkillCfgDetail& row : CSkillCfgData::instance()->skills) row.skillText = "练成" + row.skillName;
    openHeroes();
    play(R"(expect "练成朱砂掌"
            tap "升级"
            settle
            tap picture 41011
            expect "练成朱砂焚天")");
}

TEST_F(SkillTest, AnUpgradeWaitsForTheGoodsOfTheChosenTarget) {
    openHeroes();
    // Four of the five goods are there, so the tap on the upgrade must neither change a skill nor
    // bring up a complaint.
    play(R"(tap "升级"
            tap "朱砂焚天"
            tap "石绿瘴"
            expect "4/5"
            tap "升级"
            settle
            refuse "不足"
            tap "关闭")");
    EXPECT_EQ(hero.skills, (Ids{1101, 1202}));

    // One more makes it 5/5. The new skill takes the place of the old one in the list, and a
    // further try reports the highest level.
    sample::give(me, {.goods = {{40048}}});
    play(R"(tap "升级"
            tap "朱砂焚天"
            tap "石绿瘴"
            expect "5/5"
            tap "升级"
            expect "久久不散"
            refuse "升级所需"
            tap "升级"
            expect "已是最高级")");
    EXPECT_EQ(hero.skills, (Ids{1503, 1202}));
}

TEST_F(SkillTest, ARefusedWashLeavesItsWindowOpen) {
    openHeroes();
    play("tap \"洗练\"\nexpect \"3/2\"");
    // pay returns something true when it fails. Taking two of the three mirrors behind the
    // window's back leaves it showing 3/2, so it is the server that refuses the wash, and the
    // window has to stay.
    ASSERT_FALSE(sample::pay(me, {.goods = {{Mirror, 2}}}));
    play("tap \"洗练\"\nexpect \"不足\"\nexpect \"洗练所需\"");
    EXPECT_EQ(hero.skills, (Ids{1101, 1202}));
}

TEST_F(SkillTest, NoWindowOffersWhatALostAnswerMayHaveDone) {
    // Three slots for two skills leave one free for learning.
    hero.openSlots = 3;
    openHeroes();
    // A lost answer doesn't tell whether the goods were spent. Both the wash and the choice of
    // books must therefore be gone afterwards rather than invite a second try.
    for (const int action : {2201, 8038}) server.mishap(action, {.drop = true});
    play(R"(tap "洗练"
            settle
            tap "洗练"
            tap "忽 略"
            settle
            refuse "洗练所需"
            tap 311 235 # the free slot
            tap "学习"
            settle
            tap picture 40046 3
            settle
            tap "学习"
            tap "忽 略"
            settle
            expect "关闭"
            refuse "铁画银钩秘卷")");
}

TEST_F(SkillTest, ExtractingOffersWhatIsMissingAndThenGivesTheBook) {
    // All the mirrors are taken away, so extracting has to offer a purchase first.
    ASSERT_FALSE(sample::pay(me, {.goods = {{Mirror, 3}}}));
    const int books = owned(40046);
    openHeroes();
    server.mishap(8031, {.drop = true});
    play("tap 258 225\ntap \"提取\"\ntap \"忽 略\"\nwait 0.6\nsent ActionId=8031 SkillID=1202");
    server.mishap(8031, {});
    lookAgain();
    // Skill 1202 is asked about twice, once with the answer lost and once cancelled. The last tap
    // moves on to the other skill, and that is the one extracted in the end.
    play("tap \"提取\"\nsettle\nsent ActionId=8031 SkillID=1202\ntap \"取消\"\ntap 191 225");
    play("tap \"提取\"\ntap \"购买\"\n" + agree + "sent ActionId=3004 ID=40060 BuyNum=1\ntap \"提取\"\n" +
         agree + "expect \"旋身成风\"");
    EXPECT_EQ(hero.skills, Ids{1202});
    EXPECT_EQ(owned(40046), books + 1);
}

TEST_F(SkillTest, TheButtonsActOnTheHeroWhoseSkillsAreShown) {
    const auto fifth = std::next(sample::heroesOf(me).begin(), 4);
    openHeroes();
    play("tap picture 60155 2\nsettle\ntap picture 60368\n" + agree);
    EXPECT_EQ(fifth->openSlots, 6);

    // The next hero's skills never arrive, so the fifth hero's are still on the page. The button
    // for a new slot has to name the fifth one, not the hero who was tapped.
    server.mishap(8012, {.drop = true});
    play("tap \"" + std::next(fifth)->name + "\"\nsettle\ntap \"忽 略\"\ntap picture 60368\nsettle\n" +
         "sent ActionId=8027 PetID=" + std::to_string(fifth->id));
    play("tap \"取消\"\ntap picture 60155 2\nsettle\ntap \"忽 略\"\nwait 0.5\nexpect \"" + fifth->name +
         "\"\nrefuse \"" + hero.name + '"');
}

TEST_F(SkillTest, SkillsAreTurnedOffForgottenAndRolledAnew) {
    PetInfoSkill* page = openHeroes(1);
    // A second argument of 0 turns the skill off at once, while 1, used below, makes the hero
    // forget it after a question. The skill's id is passed as text.
    page->ItemBoxLayerDele(0, 0, "1202");
    play("expect \"操作成功\"\nsettle\nwait 11");
    EXPECT_TRUE(hero.skillsOff.contains(1202));
    page->ItemBoxLayerDele(0, 1, "1202");
    play(agree);
    EXPECT_EQ(hero.skills, Ids{1101});
    play("tap \"重置\"\n" + agree + "refuse \"灼伤一名敌人\"");
    // The new skills are rolled, so the test only asks that they differ from the old ones.
    EXPECT_NE(hero.skills, Ids{1101});
}

TEST_F(SkillTest, AnotherPlayersSkillsAreOnlyLookedAt) {
    // Has to be set before the window is made, as its requests carry this id. Each button then
    // gives an explanation and must not open a question or a list of needed goods.
    USERID = 901;
    make<ModelUI>(2, PlayerWindow);
    play(R"(settle
            tap "英雄技能"
            settle
            sent ActionID=8012 PetID=0 LookUserID=901
            tap "升级"
            expect "您无法为其他玩家的英雄升阶技能"
            tap "洗练"
            expect "您无法为其他玩家的英雄洗练技能"
            tap "提取"
            expect "您无法为其他玩家的英雄提取练技能"
            tap picture 60368
            expect "您只能开启自己的技能栏"
            settle
            refuse "确定"
            refuse "所需"
            tap "人物技能"
            expect "寒江雪"
            sent ActionId=7003 LookUserID=901
            refuse "修习"
            refuse "已装配")");
}

TEST_F(SkillTest, TheRoleBeginsWithItsFirstGroupAndStopsAtTheTopLevel) {
    // The first skill is already at level 5, so its button must not bring up the server's refusal.
    // The second one goes from 1 to 2, which is checked again at the end.
    known.levels = {{1302, 5}, {1303, 1}, {1402, 1}};
    openWindow("skills");
    play(R"(expect "铁画银钩"
            tap "修习" 1
            settle
            refuse "练到头了"
            tap "修习" 2
            expect "技能升到了2级"
            settle
            tap "卸下"
            settle
            refuse "已装配"
            tap "被动技能"
            tap "生活技能"
            expect "鉴宝")");
    // The list is lost while switching between the groups; once the server answers again,
    // returning to the passive skills has to show them.
    server.mishap(7003, {.drop = true});
    play("wait 0.5\ntap \"生活技能\"\ntap \"被动技能\"\ntap \"忽 略\"\nwait 0.5");
    server.mishap(7003, {});
    play(R"(tap "生活技能"
            tap "被动技能"
            expect "铁画银钩"
            tap "英雄技能"
            expect "灼伤一名敌人")");
    EXPECT_EQ(known.levels[1303], 2);
}

TEST_F(SkillTest, TheGuideHoldsThePlayerOnlyUntilTheFirstButtonIsPressed) {
    // Set before the window opens, so that the guide appears with it.
    CMainSceneInfo::instance()->guideIndex = 11;
    openWindow("skills");
    play("expect \"跳过\"\nsettle\ntap \"修习\" 2\nsettle");
    EXPECT_EQ(known.levels[1504], 2);
    // Before it is equipped, 1504 is trained by the second button; afterwards the first one raises
    // it to 3.
    play("tap \"装配\"\nsettle\ntap \"修习\" 1\nsettle");
    EXPECT_EQ(known.levels[1504], 3);
}

TEST_F(SkillTest, ThePickerOfTradeableGoodsOpensByItsName) {
    // Choosing a piece has to close the picker and report that the piece was accepted.
    openWindow("tradeGoods");
    play(R"(settle
            sent ActionId=2010 Type1=0 Type2=0 Trade=1
            tap picture 40031
            tap "选择"
            refuse "关闭"
            expect "百炼坊收这个")");
}
