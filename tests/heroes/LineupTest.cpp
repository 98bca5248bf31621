/*
 * Moves heroes between the list and the nine places of a formation and checks the result in the
 * sample world's own line-up, not only on the screen. The fixture turns cells and places into
 * screen points, and standing() turns the line-up back into hero indexes, so that both sides of a
 * drag are written with small numbers. Tests arrange places, formations or guide before open(),
 * because the window shows what it finds then. Further tests cover upgrading and enabling
 * formations, the fair arena and the guides.
 */
#include "GameUIs/areas/UIViewControll.h"
#include "GameUIs/windows/ModelUI.h"
#include "core/data/CPublicData.h"
#include "core/data/SharedValues.h"
#include "core/data/StatusMessage.h"
#include "core/text/strFormat.h"
#include "heroes/lineup/records.h"
#include "sample/world/fight.h"
#include "sample/world/formations.h"
#include "sample/world/tables.h"
#include "tests/GameTest.h"
#include "tests/core/bytes.h"

namespace {

constexpr int LineupWindow = 25, FairLineupWindow = 31;
using Standing = std::map<int, int>; // heroes by place

/** Of the player's seven heroes the first four stand on the open places 2, 4, 6 and 8. */
class LineupTest : public GameTest {
protected:
    LineupTest() {
        sample::tables::load();
        UIViewControll::instance(); // it keeps the gold
    }
    void open(int window = LineupWindow) {
        make<ModelUI>(2, window);
        play("settle");
    }
    // The page is shown at 0.93 of its size, with its origin at {23, 18.5}. Scripts need the point
    // on the screen.
    static Point onScreen(Point onPage) { return Point{23, 18.5f} + onPage * 0.93f; }
    // Two columns, filled row by row: cell 3 is in the right column of the second row, at {113,
    // 139} on the page.
    static Point listed(int cell) { return onScreen({45.f + cell % 2 * 68, 207.f - cell / 2 * 68}); }
    // Places are numbered down each column, beginning with the column on the right. Place 5 has
    // column 4 / 3 = 1 and row 4 % 3 = 1, so it lies at {312, 139} on the page and at about {313,
    // 147} on the screen.
    static Point place(int n) { return onScreen({380.f - (n - 1) / 3 * 68, 207.f - (n - 1) % 3 * 68}); }
    void drag(Point from, Point to) {
        play(strFormat("drag %d %d %d %d 0.3\nsettle", int(from.x), int(from.y), int(to.x), int(to.y)));
    }
    sample::Hero& hero(int index) { return *std::next(sample::heroesOf(me).begin(), index); }
    /** Who would fight, by their index. */
    Standing standing() {
        // Taken from the sample world, so it tells what the server side has accepted. A fighter
        // whose id belongs to none of the heroes is left out.
        Standing result;
        for (const sample::Fighter& each : sample::lineupOf(me))
            for (int index = 0; index < std::ssize(sample::heroesOf(me)); ++index)
                if (hero(index).id == each.heroId) result[each.place] = index;
        return result;
    }
    void beginGuide(int index) {
        state.setGuideIndex(index);
        state.setIsBeginGuider(true);
    }

    sample::Player& me = enter("one");
    sample::Formations& formations = sample::formationsOf(me);
    CPublicData& state = *CPublicData::instance();
};

} // namespace

TEST(LineupRecords, AreReadFieldByField) {
    // The header is 1301 in little-endian order. The numbers 2 to 10 are compared in the order of
    // the packet; the 1 of the formation in use stands between 5 and 6.
    ByteArray packet =
        packetOf("15 05 00 00  01 00  02  03 00 00 00  02 00 41 00  04 00 00 00  01 00 EE "
                 "01 00  05 00 00 00  01  01 00  06  07 00 00 00  08  09 00 00 00  02 00 42 00 "
                 "01 00 EE  01 00 EE  0A 00 00 00");
    const auto reply = readReply<CMatrixSysData>(packet);
    const CMatrixSysDetail& hero = reply.heroes.at(0);
    const CMatrixPlayInfo& formation = reply.formations.at(0);
    const CMatrixPlayData& unit = formation.placements.at(0);
    EXPECT_EQ(
        (std::vector<int>{formation.isInUse, hero.unitType, hero.petId, hero.picture, formation.formationId,
                          unit.unitType, unit.petId, unit.place, unit.picture, reply.rating}),
        (std::vector{1, 2, 3, 4, 5, 6, 7, 8, 9, 10}));
    EXPECT_EQ(hero.name + unit.name, "AB");
}

TEST_F(LineupTest, DropsChangeWhoFights) {
    open();
    // Heroes 0 to 3 begin on places 2, 4, 6 and 8. Dropping hero 1 on the closed place 5 takes it
    // out of the line-up.
    drag(place(4), place(5)); // closed, and so off
    EXPECT_EQ(standing(), (Standing{{2, 0}, {6, 2}, {8, 3}}));
    drag(listed(4), place(4));
    // A drop on another fighter swaps the two: hero 0 goes to place 8 and hero 3 to place 2. One
    // request, naming only the dragged hero, is enough for it.
    drag(place(2), place(8));
    EXPECT_EQ(standing(), (Standing{{2, 3}, {4, 4}, {6, 2}, {8, 0}}));
    play(strFormat("sent ActionId=1304 BaID=12 Type=2 ID=%d Point=8 BRType=0 FATypeID=0", hero(0).id));

    drag(listed(5), place(1));
    drag(listed(5), place(2));
    play("expect \"请先把这里的英雄拖下阵\"");
    drag(listed(0), place(2)); // only the stamped picture
    // Neither of these two short drags leaves place 6, so no move is sent. A press that hardly
    // moves counts as a tap and asks for the hero's values.
    drag(place(6), place(6) + Point{12, 0});
    drag(place(6), place(6) + Point{4, 4});
    EXPECT_FALSE(server.sent({{"ActionId", "1304"}}));
    play(strFormat("sent ActionId=8025 EudID=%d LookUserID=0\nexpect \"物攻\"", hero(2).id));
}

TEST_F(LineupTest, ARefusedDropPutsTheHeroBackAndALostOneShowsWhereItStands) {
    // Only hero 0 is left standing, so taking it off would leave nobody, and the server refuses.
    for (const int other : {1, 2, 3}) hero(other).places.clear();
    open();
    drag(place(2), listed(0));
    play("expect \"至少要留一位英雄\"");
    // The move to place 4 takes effect and only its answer is lost. The page must then show the
    // hero on place 4: had it put the hero back on place 2, the last drag would pick up nothing
    // and place 6 would stay empty.
    server.mishap(1304, {.drop = true});
    drag(place(2), place(4));
    play("sent ActionId=1304 Point=4\ntap \"忽 略\"\nsettle\nwait 0.5");
    server.mishap(1304, {});
    drag(place(4), place(6));
    EXPECT_EQ(standing(), (Standing{{6, 0}}));
}

TEST_F(LineupTest, BeginsOnTheFormationInUseAndStaysOnTheChosenOne) {
    // Index 1 is 雁行阵, so the window must open on that one and not on the first. After the upgrade
    // 锋矢阵 has to remain chosen, since it is the one enabled at the end, which sets the index to 0.
    formations.enabled = 1;
    const int gold = me.main.gold;
    open();
    play(R"(expect "启用中"
            tap "雁行阵 1级"
            tap "锋矢阵 2级"
            tap picture 60297
            tap "升级"
            expect "锋矢阵 3级"
            settle
            wait 0.5 # hasty presses count as one
            tap picture 60297
            expect "当前已是最高级"
            tap 420 150
            tap "启用"
            expect "启用中")");
    EXPECT_EQ(formations.enabled, 0);
    // One upgrade was paid for, and the amount shown in the main scene has followed it. The
    // attempt at the highest level cost nothing.
    EXPECT_EQ(CMainSceneInfo::instance()->gold, gold - 8000);
}

TEST_F(LineupTest, TheFairArenaNamesItselfInAllRequests) {
    // Set before the window opens, as its first two requests must carry it already.
    FATypeID = 2;
    formations.rowIds.resize(2);
    open(FairLineupWindow);
    play("sent ActionId=1303 BRType=1 FATypeID=2\nsent ActionId=1301 BRType=1 FATypeID=2\nrefuse \"评分\"");
    drag(place(2), place(4));
    server.mishap(1817, {.body = replyOf(1817, StatusMessage{1, "阵容已提交"})});
    play(R"(sent ActionId=1304 BRType=1 FATypeID=2
            tap "锋矢阵 2级"
            tap "雁行阵 1级"
            tap "启用"
            settle
            sent ActionId=1302 BaID=21 Type=2 BRType=1 FATypeID=2
            tap "提交阵容"
            expect "阵容已提交"
            sent ActionId=1817 FATypeID=2)");
}

TEST_F(LineupTest, TheListOfFormationsTellsWhyAnUpgradeIsRefused) {
    open();
    // The formation that can't be upgraded is on the second page, so the script leafs there first.
    play(R"(tap "阵法"
            expect "Lv2"
            tap picture 60155 2
            expect "玄襄阵"
            tap "升级"
            expect "达到45级才能升级")");
}

TEST_F(LineupTest, TheGuidesLeadThroughUpgradingAndPlacing) {
    beginGuide(30);
    open();
    play(R"(expect "点击加号"
            tap picture 60297
            tap "升级"
            settle
            sent ActionId=3102 ID=1029
            tap picture 60160)");
    EXPECT_EQ(state.getGuideStepIndex(), 5);
    EXPECT_FALSE(state.getIsBeginGuider());

    // The reported ids are 1013 and 1045, the guide's index plus 999. Places are cleared in each
    // round, or the hero placed in the first round would still hold place 4 in the second.
    for (const auto& [guide, lastStep] : {std::pair{14, 4}, {46, 8}}) {
        for (int index = 1; index < 4; ++index) hero(index).places.clear();
        beginGuide(guide);
        open();
        play("expect \"把英雄拖\"");
        drag(listed(2), place(4)); // not the one that is marked
        play(strFormat("sent ActionId=3102 ID=%d\ntap picture 60160", guide + 999));
        EXPECT_EQ(state.getGuideStepIndex(), lastStep);
    }

    beginGuide(14); // nobody is left to place
    // The only hero left already stands in the formation, so the guide has to end as the window
    // opens.
    sample::heroesOf(me).resize(1);
    open();
    EXPECT_FALSE(state.getIsBeginGuider());
}

TEST_F(LineupTest, SomebodyAlwaysFights) {
    for (int index = 1; index < 4; ++index) hero(index).places.clear();
    open();
    drag(place(2), listed(0));
    play("expect \"至少要留一位\"");
    // Using a hero up is allowed even if it is the last one fighting. The list then moves up, so
    // index 0 in the result is the former hero 1, who has taken over place 2.
    ASSERT_TRUE(sample::useUp(me, hero(0).id));
    EXPECT_EQ(standing(), (Standing{{2, 0}}));
}
