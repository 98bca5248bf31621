/*
 * Plays the pages on which heroes are trained, namely culture, cultivation, evolution and
 * inheritance, and reads their records from bytes that count up. A test sets heroes and gold in
 * the sample world, opens a page by its number or through a guide, and runs a script that taps and
 * looks at the screen. Afterwards it checks the world or the requests sent. The pages know only
 * what replies tell them, so a change made directly in the world shows after the next reply.
 */
#include "GameUIs/areas/GuideSteps.h"
#include "GameUIs/windows/ModelUI.h"
#include "GameUIs/windows/PageRegistry.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "core/data/CPublicData.h"
#include "heroes/CCultureData.h"
#include "heroes/training/inheritancePanels.h"
#include "sample/world/belongings.h"
#include "sample/world/clock.h"
#include "sample/world/tables.h"
#include "tests/GameTest.h"
#include "tests/heroes/layouts.h"

namespace {

// The values are the ids by which findPage() looks a page up, so they can't be renumbered.
enum Page { Cultivation = 8, Culture = 9, Inheritance = 15, Evolution = 82 };
constexpr int Pill = 40043;

/** The player has seven heroes of level 35; only the first has been trained. */
class TrainingTest : public GameTest {
protected:
    TrainingTest() { sample::tables::load(); }
    // The former page is taken away first, or its texts could satisfy the steps meant for the new
    // one. The page is in the scene before it is started, and its first requests are answered when
    // this returns.
    void open(Page id) {
        if (page) page->removeFromParent();
        page = put(Director::instance().runningScene(), findPage(id)->create(), {20, 20});
        page->startGameAction();
        play("settle");
    }
    // Walks the list from its beginning, so the index must be below the number of heroes; nothing
    // checks it. The reference stays good until that very hero is removed.
    sample::Hero& hero(int index) { return *std::next(heroes.begin(), index); }
    std::string id(int index) { return std::to_string(hero(index).id); }
    /** As the side menu does it: in a tab of the bag's window. */
    void beginGuide(int index, int tab) {
        state.setGuideIndex(index);
        state.setIsBeginGuider(true);
        make<ModelUI>(2, 2)->setMenuItemSelectedIndex(tab, true);
        play("settle");
    }

    // A drag to the left across the card turns to the next hero.
    const std::string next = "drag 140 180 30 180 0.3\nwait 1\nsettle\n";
    sample::Player& me = enter("one");
    std::list<sample::Hero>& heroes = sample::heroesOf(me);
    CPublicData& state = *CPublicData::instance();
    Weak<ModelView> page;
};

// Expects 1, 2, 3 and so on without a gap. The records below are therefore numbered so that the
// fields picked out follow each other, and a value that isn't picked may repeat a number.
void expectCounting(const std::vector<int>& numbers) {
    for (size_t i = 0; i < numbers.size(); ++i) EXPECT_EQ(numbers[i], int(i) + 1);
}

} // namespace

TEST(TrainingRecords, AreReadFieldByField) {
    // A row used in two records. Its own numbers start at 1 again and aren't compared.
    const std::string card = One + ints(1, 1) + Tail + shorts(2, 2) + Text + ints(3, 5) + shorts(6, 6);
    const auto c = readWhole<CCultureData>(One + shorts(1, 1) + Text + Tail + ints(2, 10) + card);
    expectCounting({c.types.at(0).typeId, c.values.strength, c.values.agility, c.values.physique,
                    c.values.intelligence, c.maximum, c.pending.strength, c.pending.agility});
    EXPECT_EQ(readWhole<CCultureResult>(" 01" + Text + ints(1, 4)).changes, (CultureValues{1, 2, 3, 4}));

    // 0D is 13, the number after the twelve ints, although it is a single byte behind several
    // texts and tails.
    const auto list = readWhole<CPetEvolutionData>(ints(1, 1) + One + ints(2, 3) + Text + ints(4, 12) + One +
                                                   Text + Tail + One + Text + "0D" + Tail + Tail);
    const CPetEvolutionInfo& e = list.heroes.at(0);
    expectCounting({list.countdown, e.heroId, e.kindId, e.unread1, e.level, e.experience, e.experienceNeeded,
                    e.potentialNeeded, e.storeyNeeded, e.unread2, e.unread3, e.potential,
                    e.nextEffects.at(0).colorFlag});
    const auto s = readWhole<CPetEatCardData>(ints(1, 2) + Text + ints(3, 5) + One + ints(6, 7) + Text +
                                              ints(8, 8) + Tail);
    expectCounting({s.heroId, s.kindId, s.level, s.experience, s.experienceNeeded, s.cards.at(0).itemId,
                    s.cards.at(0).goodsTypeId, s.cards.at(0).experience});

    const auto ashram = readWhole<AshramData>(ints(1, 2) + One + ints(3, 8) + Text + Tail + card);
    const AshramDetail& a = ashram.entries.at(0);
    expectCounting(
        {ashram.level, ashram.stage, a.level, a.stage, a.progress, a.required, a.unread, a.pillId});
    const auto b = readWhole<Breakthrough>(" 01 02" + Text);
    expectCounting({b.phase, b.status});

    const auto g = readWhole<InheritancePetList>(One + ints(1, 1) + Text + ints(2, 2) + shorts(3, 6) + One +
                                                 shorts(7, 11) + Tail + ints(12, 13) + Tail)
                       .givers.at(0);
    const BaseAttributes& v = g.lines.at(0).values;
    expectCounting({g.heroId, g.kindId, g.level, g.potential, g.cultivationLevel, g.cultivationStage,
                    g.lines.at(0).column, v.strength, v.agility, v.physique, v.intelligence, g.unread[0]});
    // Of each inner list only the column is compared, so the ranges overlap: the first row runs
    // from 9 to 13 and the second starts at 10, the ints behind them at 11. The picked fields
    // still count 9, 10, 11.
    const auto r = readWhole<InheritanceEnabelList>(One + ints(1, 1) + Text + ints(2, 2) + shorts(3, 8) +
                                                    One + shorts(9, 13) + Tail + One + shorts(10, 14) + Tail +
                                                    ints(11, 13) + Tail)
                       .receivers.at(0);
    expectCounting({r.heroId, r.kindId, r.level, r.levelAfter, r.potential, r.potentialAfter,
                    r.cultivationLevel, r.cultivationStage, r.lines.at(0).column, r.changes.at(0).column,
                    r.unread[0]});
}

TEST_F(TrainingTest, WithoutHeroesNothingIsSent) {
    // Done before a page is opened, so that the pages get empty lists. hero() must not be called
    // after this.
    heroes.clear();
    const int gold = me.main.gold;
    for (const auto& [id, button] : {std::pair{Culture, "培养"},
                                     {Cultivation, "普通突破"},
                                     {Evolution, "金币喂养"},
                                     {Evolution, "吞噬英雄卡"},
                                     {Evolution, "晶币喂养"},
                                     {Inheritance, "传承"}}) {
        // Opened afresh for each button, so that a dialog left by one can't be taken for the work
        // of the next.
        open(id);
        play("tap \"" + std::string(button) +
             "\"\nsettle\nrefuse \"提示\"\nrefuse \"确定\"\nrefuse \"取消\"");
    }
    play("tap picture 60472 # nor is anything ticked");
    EXPECT_EQ(me.main.gold, gold);
}

TEST_F(TrainingTest, CultureShowsTheLatestRollAndKeepsItUntilItIsDecided) {
    // A roll that is neither saved nor dropped yet. The page has to show it on opening and to send
    // its refusal, Type=1, before there is a new one.
    hero(0).cultureRoll = {0, -2, 0, 0};
    open(Culture);
    play(R"(expect "-2"
            tap "取消"
            settle
            sent ActionId=5402 Type=1
            tap picture 60472 4
            tap "培养"
            tap "确定"
            settle
            refuse "确定"
            wait 4)");
    // Copied, because the roll is to be compared after it has been saved. value() throws if the
    // hero has no open roll, which would mean that the page had decided it already.
    const BaseAttributes latest = hero(0).cultureRoll.value();
    // The sign is put in front by hand, so this holds only for a roll without losses, as the
    // fourth type is expected to give.
    for (const auto attribute : sample::eachAttribute)
        play("expect \"+" + std::to_string(latest.*attribute) + "\"");
    // The hero starts with 24 of 90 in strength, so a roll of 5 would have to read 29/90.
    play("tap \"保存\"\nexpect \"" + std::to_string(24 + latest.strength) + "/90\"");
}

TEST_F(TrainingTest, CultureRollsTheHeroOnTheCard) {
    open(Culture);
    // The first turn gets no answer, so the card has to stay at 1/7. The second turn then leads to
    // hero(1), not to hero(2), and the roll must name the hero whose card is on show.
    server.mishap(5400, {.drop = true});
    play(next + "expect \"1/7\"\ntap \"忽 略\"\ntap picture 60472 1");
    server.mishap(5400, {});
    me.main.gold = 0;
    play(next +
         "tap \"培养\"\nexpect \"金币不足\"\nrefuse \"保存\"\nsent ActionId=5401 CultureType=1 PetID=" +
         id(1));
}

TEST_F(TrainingTest, TheGuideLeadsThroughCulture) {
    beginGuide(6, 2);
    play(R"(expect "点击培养"
            tap "培养" 2
            expect "重新培养")");
    // Emptied only now that the question is open, so the roll itself fails. The guide must go on
    // to saving all the same, or the player would be stuck in it.
    me.main.gold = 0;
    play(R"(tap "确定"
            expect "金币不足"
            wait 4
            expect "点击保存"
            tap "保存"
            settle
            sent ActionId=3102 ID=1005
            expect "完成了，点击关闭"
            tap picture 60160
            wait 1)");
    EXPECT_FALSE(isGuiding({6}));
}

TEST_F(TrainingTest, GoldWaitsForItsCountdownAndPremiumAsksUntilItIsSpared) {
    // With the server's time standing still, the countdown moves only by the 298 seconds added
    // below.
    sample::stopClock();
    open(Evolution);
    // The hero starts at 60. Gold adds 30, which makes 90, and 晶币 adds 60 each time: 150, then
    // 210.
    play(R"(tap "金币喂养"
            expect "90/300"
            refuse "花费1000金币"
            wait 4
            tap "金币喂养"
            expect "请稍后再来")");
    sample::moveClock(298);
    open(Evolution);
    play(R"(expect "花费1000金币"
            tap "晶币喂养"
            expect "不再提示"
            tap picture 60197
            tap "确定"
            expect "150/300")");
    // A new page, so the tick against further questions has to outlive the one on which it was
    // made.
    open(Evolution);
    play("wait 4\ntap \"晶币喂养\"\nexpect \"210/300\"");
}

TEST_F(TrainingTest, TheChosenHeroSwallowsTheTickedCards) {
    open(Evolution);
    // A tap on the name on show opens the list and the second tap picks from it. The first card is
    // ticked and unticked to reach the empty selection. The two cards after it bring 200 of 100:
    // one step up costs 100, the other 100 stay, and the next step needs 200.
    play("tap \"陆砚青\"\ntap \"" + hero(1).name + "\"" + R"(
            tap "吞噬英雄卡"
            tap "明昭卡"
            expect "250/100"
            tap "明昭卡"
            tap "确定"
            expect "还没有选择英雄卡"
            wait 4
            tap "司夜卡"
            tap "不语和尚卡"
            expect "200/100"
            tap "确定"
            expect "进化经验 100/200"
            sent ActionId=8033 EvolveType=1 DoType=1 PetID=)" +
         id(1));
    EXPECT_EQ(sample::stacksOf(me).countOf(44106, sample::Container::Bag), 0);

    // Removes the chosen hero while the page lives. On its restart it has to fall back to the
    // first one, whose experience is still 60.
    heroes.resize(1);
    page->startGameAction();
    play("expect \"进化经验 60/300\"");
}

TEST_F(TrainingTest, CultivationKeepsItsEntryAndStopsAtTheLastStage) {
    // Puts the third entry at its last stage, where no pill may be offered any more.
    hero(0).cultivations[2].stage = 3;
    open(Cultivation);
    // Three entries in turn: one that is finished, one refused because the entry before it isn't
    // done, and one that takes a pill. The request counts entries from 1, and the page must keep
    // the entry after the reply.
    play(R"(tap "点染"
            tap "普通突破"
            refuse "服丹"
            tap picture 60155 2
            tap "入画"
            tap "普通突破"
            tap "服丹"
            expect "请先突破前一重"
            wait 4
            refuse "服丹"
            tap "泼彩"
            tap "普通突破"
            tap "服丹"
            tap "确定"
            expect "泼彩（普通）的修为已积累8%"
            sent ActionId=2921 RepairLv=4 Num=1 SubmitType=1
            tap "突破"
            expect "修为未满")");
    // Only the accepted request, with Num=1, may cost a pill; the refused one leaves the count
    // alone.
    EXPECT_EQ(sample::stacksOf(me).countOf(Pill, sample::Container::Bag), 19);
}

TEST_F(TrainingTest, TheGuideLeadsThroughCultivationUnlessItComesTooLate) {
    // The hero has passed this stage already, so the guide must end itself instead of waiting for
    // a step that can't come.
    beginGuide(23, 4);
    play("tap \"研墨\"\nexpect \"已经突破过了\"\nsettle\nsent ActionId=3102 ID=1022");
    EXPECT_FALSE(isGuiding({23}));

    play("tap picture 60160\nwait 4");
    // Sets the first entry back, so that the same guide can be walked from its first step to its
    // last.
    hero(0).cultivations[0].stage = 0;
    beginGuide(23, 4);
    play(R"(expect "选择第一重修为"
            tap "研墨"
            tap "普通突破"
            expect "点击服丹"
            tap "服丹"
            expect "凝墨丹×6"
            tap "确定"
            expect "修为已满，点击突破"
            tap "突破"
            expect "点击确定"
            tap "确定"
            expect "完美突破"
            wait 4
            expect "完成了，点击关闭"
            tap picture 60160
            wait 1)");
    play("settle\nsent ActionId=3102 ID=1022");
    EXPECT_FALSE(isGuiding({23}));
}

TEST_F(TrainingTest, TheReceiverStaysThroughChangesOfTypeTabAndGiverAndAfterInheriting) {
    // Low enough for the inheritance of the level to show a gain: the receiver would rise from 10
    // to 28.
    hero(2).level = 10;
    open(Inheritance);
    // The page opens with hero(0) giving to hero(1). The taps open the receiver's list and pick
    // hero(2), who then has to survive a change of type.
    play("tap \"" + hero(1).name + "\"\ntap \"" + hero(2).name + "\"" + R"(
            expect "28级"
            tap picture 60472
            settle
            refuse "28级")");
    page->hideGameAction();
    page->startGameAction();
    play(R"(settle
            tap "传承"
            tap "确定"
            expect "传承成功"
            sent ActionId=5502 InherType=2 OptionType=1 VicePetID=)" +
         id(0) + " MainPetID=" + id(2) + "\nsettle\nsent ActionId=5503 InheritType=1 PetID=" + id(1));
    // The giver's four culture values arrive unchanged, and the giver falls back to level 1.
    EXPECT_EQ(hero(2).culture, (BaseAttributes{24, 12, 18, 6}));
    EXPECT_EQ(hero(2).cultivations[0].stage, 2);
    EXPECT_EQ(hero(0).level, 1);

    const std::string stays = "settle\nexpect \"" + hero(2).name + "\"\n";
    play(stays + "tap \"传承成功\"\ntap \"" + hero(1).name + "\"\ntap \"" + hero(3).name + "\"\n" + stays);
}

TEST_F(TrainingTest, NobodyChangesPlacesWhenTheAnswerToAnInheritanceIsLost) {
    open(Inheritance);
    // Picking the receiver as the giver makes the two change places, so hero(1) now gives to
    // hero(0).
    play("tap \"" + hero(0).name + "\"\ntap \"" + hero(1).name + "\"\nsettle\ntap \"传承\"");
    const std::string question = "expect \"把" + hero(1).name + "的修行传给" + hero(0).name + '"';
    play(question);
    // The gold is set aside while the request gets lost and put back for the second try. The same
    // question then shows that giver and receiver stand as before.
    const int gold = std::exchange(me.main.gold, 0);
    server.mishap(5502, {.drop = true});
    play("tap \"确定\"\nsettle\ntap \"忽 略\"\nsettle\nwait 0.5");
    server.mishap(5502, {});
    me.main.gold = gold;
    play("tap \"传承\"\n" + question);
}

TEST_F(TrainingTest, AReceiversSumsCountLinesThatNoCellShows) {
    // The sum is 100 + 220 - 7 + 4000 = 4313. The 220 and the 4000 belong to columns without a
    // cell of their own, so they may count but not appear.
    drawReceiver(Director::instance().runningScene(),
                 {.lines = {{0, {100}}, {2, {220}}}, .changes = {{1, {-7}}, {0, {4000}}}});
    play("expect \" -7\"\nexpect \"+0\"\nexpect \"4313\"\nrefuse \"220\"\nrefuse \"4000\"");
}
