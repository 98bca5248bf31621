/*
 * Checks that each configuration table reads its packet field by field into its store. Writer
 * makes a packet from a short layout text and numbers the values 1, 2, 3 and so on; the table
 * reads it, and Values walks through the filled store and writes the numbers out again. If the two
 * sequences agree, no field was missed, misread or shifted. Further tests cover fields that could
 * be swapped unnoticed, the end of paged tables, and two small calculations. A new table needs a
 * case with its layout here, or the count no longer matches.
 */
#include "core/tables/ConfigTable.h"
#include "core/findBy.h"
#include "core/tables/GoodsTables.h"
#include "core/tables/HeroTables.h"
#include "core/tables/InterfaceTables.h"
#include "core/tables/WorldTables.h"
#include "tests/core/bytes.h"

#include <gtest/gtest.h>

namespace {

/** Writes a packet by its layout: 4, 2 and 1 are numbers of so many bytes, t is a text, brackets a list. The
 * values are 1, 2, 3 and so on, also in texts; lists have two records, each with a tail. */
class Writer {
public:
    ByteArray packet;
    // The last value written. It runs on through nested lists, so after write() it is also the
    // number of values in the packet.
    int last = 0;

    // Goes through the layout once and calls itself through writeList for each bracket. "(414)"
    // gives the count 2, then 1, 2, 3 and a tail, then 4, 5, 6 and a tail.
    void write(std::string_view layout) {
        for (size_t i = 0; i < layout.size(); ++i) {
            if (layout[i] == '(') {
                const size_t end = endOf(layout, i);
                writeList(layout.substr(i + 1, end - i - 1));
                // Jumps to the closing bracket, as the inner part has been written by now.
                i = end;
            } else if (layout[i] == 't') {
                packet.write_wstring(std::to_string(++last));
            } else if (layout[i] != ' ') {
                const int value = ++last;
                // Copies the low bytes of the int, which takes a little-endian machine. A one-byte
                // field holds the value only up to 127 if it is signed, so layouts have to stay
                // below that many values.
                packet.copy(reinterpret_cast<const char*>(&value), layout[i] - '0');
            }
        }
    }

private:
    void writeList(std::string_view record) {
        packet.write_int16(2);
        for (int i = 0; i < 2; ++i) {
            write(record);
            // The tail's bytes are not zero, so a reader that fails to skip them gets a wrong
            // count or value next.
            packet.write_int16(3);
            packet.copy("\xEE\xEE\xEE", 3);
        }
    }
    // Finds the bracket that closes the one at i by counting the open ones. There is no check for
    // the end of the text, so the brackets have to be balanced.
    static size_t endOf(std::string_view layout, size_t i) {
        for (int open = 0;; ++i) {
            open += (layout[i] == '(') - (layout[i] == ')');
            if (open == 0) return i;
        }
    }
};

/** All values of a record, those of its lists too. */
struct Values {
    std::string text;

    // Lets std::apply hand over the tuple from wire() as separate arguments, which are then added
    // from left to right.
    void operator()(auto&... each) { (add(each), ...); }
    // A string has begin() too; without this overload it would be taken for a list and come out as
    // character codes.
    void add(std::string& value) { text += value + " "; }
    // Numbers are written out, lists are walked through, and other types are taken apart by their
    // wire(). std::apply gets this object itself and not a copy, so nested records add to the same
    // text.
    template <class T>
    void add(T& value) {
        if constexpr (std::is_arithmetic_v<T>)
            text += std::to_string(value) + " ";
        else if constexpr (requires { value.begin(); })
            for (auto& each : value) add(each);
        else
            std::apply(*this, value.wire());
    }
};

template <class Store>
std::string valuesOf() {
    Values values;
    values.add(*Store::instance());
    return values.text;
}

TEST(ConfigTables, ReadTheirLayouts) {
    const struct {
        int id;
        // Without brackets the store is a single record and not a list.
        const char* layout;
        // A function for each store, because the stores have different types and could not stand
        // in one array otherwise.
        std::string (*values)();
    } cases[] = {
        {9001, "(4t444222)", valuesOf<CNpcCfgInfoData>},
        {9002, "(4t)", valuesOf<CNPCTalkInfoData>},
        {9003, "(414)", valuesOf<CCutScreenData>},
        {9004, "(4224)", valuesOf<CWorldMapCfgData>},
        {9005, "(4t4422 ttt4 22141)", valuesOf<CSmallSceneData>},
        {9006, "(4t4t)", valuesOf<CStatusData>},
        {9007, "444444 444444 2", valuesOf<CCartInfoData>},
        {9008, "(4t11 4244 222222 222222 444444 444444 22 4444444 t)", valuesOf<CPetResInfoData>},
        {9009, "(42t22 44444 t2)", valuesOf<CSkillCfgData>},
        {9010, "4444444 2224", valuesOf<CEmailCfgData>},
        {9011, "(4t4t)", valuesOf<CColorInfoData>},
        {9012, "(4t 4444444 t4424)", valuesOf<CMatrixInfoData>},
        {9013, "(4t)", valuesOf<CHelpTipsInfoData>},
        {9014, "(4t44t)", valuesOf<CGangPostData>},
        {9015, "(4414 tt 4444)", valuesOf<CDramaTalkInfo>},
        {9016, "(4t22 4444)", valuesOf<COffcialInfoData>},
        {9017, "(44(414)tt)", valuesOf<ChargeDartCfgInfo>},
        {9018, "(4444444)", valuesOf<ChargeDartGoods>},
        {9019, "(4t)", valuesOf<CAllUIInfoData>},
        {9020, "(4(4t 4444 4444))", valuesOf<CCommercialData>},
        {9021, "(4t 444444444 444444444 444444444 t444)", valuesOf<CShopGoodsCfgInfo>},
        {9022, "(4t444t)", valuesOf<ChargeDartMapInfo>},
        {9023, "(44244)", valuesOf<CSkillLevelInfo>},
        {9024, "(4t444)", valuesOf<CSkillBattleData>},
        {9025, "(4444)", valuesOf<CSoulExpInfoData>},
        {9026, "(444444 ttt 24)", valuesOf<CSkillEffectInfo>},
        {9027, "(44t)", valuesOf<CAddPointCfgInfo>},
        {9028, "(4444)", valuesOf<CRaidCfgInfo>},
        {9029, "(4t44)", valuesOf<CPetAdventCfgInfo>},
        {9030, "(4(444t4))", valuesOf<CVIPCfgData>},
        {9031, "(4t1444)", valuesOf<CChatCfgInfo>},
        {9032, "(44tt441)", valuesOf<CXiuWeiCfgInfo>},
        {9033, "(2244)", valuesOf<CFamilyAutoInfo>},
        {9035, "2 (2(2442)) (24)", valuesOf<SignRewardTypeInfo>},
        {9036, "(4t224)", valuesOf<SignAcviteData>},
        {9037, "(2t)", valuesOf<CPotanilAddData>},
        {9038, "(4t 44444 t4)", valuesOf<CWBossCfgData>},
        {9039, "(4t(4t(4t)))", valuesOf<CBussinessSearchCfgData>},
        {9040, "(4tttt(44t444))", valuesOf<CQuestCfgData>},
        {9041, "(42)", valuesOf<CButtonCfgData>},
        {9042, "(444t 444444)", valuesOf<CPageData>},
        {9043, "(44tt)", valuesOf<CResonateData>},
        {9044, "(4t44(44))", valuesOf<CVIPMsgData>},
        {9045, "(4t4t 44444 t41)", valuesOf<CBeginGuidData>},
        {9046, "(4t 44444 t4)", valuesOf<CGBossCfgData>},
        {9047, "(444t)", valuesOf<CBeginGuidMessData>},
        {9048, "(4(4444))", valuesOf<CHeroCityCfgMapData>},
        {9049, "(t)", valuesOf<CSpeakSenstiveData>},
        {9050, "(4t44t)", valuesOf<CLoadingData>},
        {9051, "(4tt)", valuesOf<CFairArenaCfgData>},
        {9052, "(44tt(4tt424))", valuesOf<CPointCfgData>},
    };
    // Fails when a table is added without a case, which the loop alone would not notice.
    EXPECT_EQ(std::size(cases), configTables.size());
    for (const auto& [id, layout, values] : cases) {
        SCOPED_TRACE(id);
        const ConfigTable* table = findBy(configTables, &ConfigTable::id, id);
        ASSERT_NE(table, nullptr);
        Writer writer;
        // The header in front of the layout: the table's id and a zero, two bytes each.
        writer.packet.write_int16(int16_t(id));
        writer.packet.write_int16(0);
        writer.write(layout);
        std::string expected;
        for (int i = 1; i <= writer.last; ++i) expected += std::to_string(i) + " ";
        // The same packet is read twice, so reading has to start at its beginning again and
        // replace the rows. If they were appended, the sequence would appear twice.
        for (int login = 1; login <= 2; ++login) { // nothing of the first one stays
            // The result tells whether the table is complete. A paged one is not after its first
            // page.
            EXPECT_EQ(table->read(writer.packet, 1), !table->isPaged);
            EXPECT_EQ(values(), expected);
            EXPECT_EQ(writer.packet.length(), 0u);
        }
    }

    // Neighbours of one type: they could have changed places.
    const CShopGoodsDetail& goods = CShopGoodsCfgInfo::instance()->goods[0];
    const CPetResInfoDetail& hero = CPetResInfoData::instance()->heroRes[0];
    const CSmallSceneDetail& scene = CSmallSceneData::instance()->scenes[0];
    const CPageInfo& page = CPageData::instance()->pages[0];
    const CBeginGuidInfo& guide = CBeginGuidData::instance()->guides[0];
    // The stores still hold the packets from the loop, and in the first record each value equals
    // its place in the layout: quality is the sixth value of a shop record. The comparison above
    // cannot see a swap, as it follows wire() and not the members' names.
    const std::pair<int, int> places[] = {
        {goods.quality, 6},        {goods.price, 18},           {goods.magHit, 29},
        {goods.goodsIcon, 32},     {goods.goodsIconFrame, 33},  {hero.heroClass, 4},
        {hero.heroCardPicture, 8}, {scene.sceneValue2, 4},      {scene.sceneType, 6},
        {scene.sceneMaxLevel, 12}, {page.interfaceId, 5},       {page.tabOrder, 8},
        {page.minVip, 10},         {guide.guideAdventValue, 7},
    };
    for (const auto& [value, place] : places) EXPECT_EQ(value, place);
}

TEST(ConfigTables, PagesEndWithOneOfAnotherLength) {
    const ConfigTable* table = findBy(configTables, &ConfigTable::id, 9009);
    // The second list shows that a longer page ends the table as well as a shorter one. In the
    // last, an empty first page does not end it, but an empty second one does, although the
    // lengths are equal.
    for (const auto& lengths : std::vector<std::vector<int>>{{3, 1}, {2, 2, 2, 3}, {2, 2, 0}, {0, 0}}) {
        size_t rows = 0;
        for (size_t page = 1; page <= lengths.size(); ++page) {
            // 31 23 is 0x2331, which is 9009.
            ByteArray packet = packetOf("31 23 00 00");
            packet.write_short(int16_t(lengths[page - 1]));
            // By the layout of 9009: 28 bytes for its seven leading and middle numbers of 4 and 2
            // bytes without the last two, and 10 for the rest.
            const std::string empty(38, '\0'); // a record's numbers, its empty texts and its tail
            for (int row = 0; row < lengths[page - 1]; ++row) packet.copy(empty.data(), int(empty.size()));
            EXPECT_EQ(table->read(packet, int(page)), page == lengths.size());
            // Rows add up over the pages, while the first page starts anew: each list of lengths
            // counts from 0 although the store still holds the rows of the one before.
            EXPECT_EQ(CSkillCfgData::instance()->skills.size(), rows += lengths[page - 1]);
        }
    }
}

// The digits are put side by side, so the factor depends on the second number: 3 and 12 give 312,
// 12 and 3 give 123. A second number of -1 is left out.
TEST(ConfigTables, CultivationRowsHaveTwoNumbersInOneKey) {
    const std::pair<CXiuWeiCfgDetail, int> cases[] = {{{.xiuWeiA = 3, .xiuWeiB = 12}, 312},
                                                      {{.xiuWeiA = 12, .xiuWeiB = 3}, 123},
                                                      {{.xiuWeiA = 7, .xiuWeiB = -1}, 7}};
    for (const auto& [row, key] : cases) EXPECT_EQ(row.xiuWeiKey(), key);
}

TEST(ConfigTables, MapPositionsAreHalvedFromTheTop) {
    // 101 / 2 is cut to 50. 37 / 2 counts as 18, and 320 - 18 = 302, as y is measured from the
    // opposite edge.
    const Point point = mapPosition(101, 37, 320);
    EXPECT_EQ(point.x, 50);
    EXPECT_EQ(point.y, 302);
}

} // namespace
