/*
 * Turns records into bytes and back and checks both against packets written out in hex. The wire()
 * of a struct names its fields in packet order, either as a tuple or by passing them to a
 * function, and serves reading and writing alike. A list is a count and its records, each normally
 * followed by the length of a tail and the tail itself, which lets a reader skip what it doesn't
 * know. HeroList also has one shared instance, which fillFrom fills anew, so a test sees the
 * latest packet there.
 */
#include "core/findBy.h"
#include "core/net/DataStore.h"
#include "tests/core/bytes.h"

#include <gtest/gtest.h>

namespace {

/** Kept in another order than sent. */
struct Task {
    int32_t questId = 0, questState = 0, stepId = 0;
    // The bytes 7, 2, 1 are questId 7, stepId 2 and questState 1, while the braces {7, 1, 2} fill
    // the same task in the order of declaration.
    auto wire() { return std::tie(questId, stepId, questState); }
};

struct Point {
    int16_t x = 0, y = 0;
    auto wire() { return std::tie(x, y); }
};

struct Hero {
    std::string name;
    uint8_t kind = 0;
    // The length is fixed, so no count stands before the values, unlike the vectors below. The
    // single Point after it has no tail either.
    std::array<int16_t, 2> values{};
    Point place;
    std::vector<Task> tasks;
    std::vector<int32_t> ids;
    bool shown = false;
    auto wire() { return std::tie(name, kind, values, place, tasks, ids, shown); }
};

struct HeroList : DataStore<HeroList> {
    std::vector<Hero> heroes;
    int32_t pages = 0;
    auto wire() { return std::tie(heroes, pages); }
};

struct Battle {
    uint8_t status = 0;
    std::string message, file;
    uint8_t roleId = 0;
    std::vector<Point> points;
    void wire(auto& field) {
        // The status has to come first: when reading, the branch below depends on the value just
        // filled in.
        field(status);
        if (status == 1)
            field(as<int16_t>(roleId), untailed(points), narrow(file));
        else
            field(message);
    }
};

struct Route {
    std::vector<int16_t> ids;
    std::vector<Point> bends, stops;
    void wire(auto& field) {
        // Both wrappers make the count four bytes long instead of two, and untailed also leaves
        // out the tails. So bends and stops differ on the wire though they hold the same type.
        field(counted<int32_t>(ids), untailed<int32_t>(bends), counted<int32_t>(stops));
    }
};

// An action header, two heroes (one with a task and two ids), and behind every record a tail of its own
// length.
const char* const heroList = "E9 03 07 00  02 00 "
                             "04 00 20 5F 09 4E  FF  01 00 FF FF  05 00 06 00 "                 //
                             "01 00  07 00 00 00  02 00 00 00  01 00 00 00  03 00 EE EE EE "    //
                             "02 00  0A 00 00 00  0B 00 00 00  01  00 00 "                      //
                             "00 00  02  00 00 00 00  00 00 00 00  00 00  00 00  00  01 00 EE " //
                             "09 00 00 00";

TEST(Wire, ReadsRecordsWithTheirTails) {
    ByteArray packet = packetOf(heroList);
    // fillFrom must start from the beginning of the packet, wherever the reading stands.
    packet.rd_skip(1000); // somebody else has read it, and more
    HeroList& list = *HeroList::fillFrom(packet);
    ASSERT_EQ(list.heroes.size(), 2u);
    const Hero& hero = list.heroes[0];
    EXPECT_EQ(hero.name, "张三");
    EXPECT_EQ(hero.kind, 255);
    EXPECT_EQ(hero.values, (std::array<int16_t, 2>{1, -1}));
    EXPECT_EQ(hero.place.y, 6);
    ASSERT_EQ(hero.tasks.size(), 1u);
    EXPECT_EQ(hero.tasks[0].stepId, 2);
    EXPECT_EQ(hero.tasks[0].questState, 1);
    EXPECT_EQ(hero.ids, (std::vector<int32_t>{10, 11}));
    EXPECT_TRUE(hero.shown);
    EXPECT_EQ(list.heroes[1].kind, 2);
    // This number lies behind all lists and tails, so a tail skipped by the wrong length would
    // show here.
    EXPECT_EQ(list.pages, 9);
    EXPECT_FALSE(packet.ranPastEnd());
    EXPECT_EQ(findBy(list.heroes, &Hero::kind, 2), &list.heroes[1]);
    EXPECT_EQ(findBy(list.heroes, &Hero::kind, 3), nullptr);
    // The instance is replaced by an empty one, so the references taken above must not be used
    // from here on.
    HeroList::forceInstance();
    EXPECT_TRUE(HeroList::instance()->heroes.empty());
}

TEST(Wire, WritesWhatTheLayoutSays) {
    HeroList list;
    list.heroes = {{"张三", 255, {1, -1}, {5, 6}, {{7, 1, 2}}, {10, 11}, true}};
    ByteArray packet;
    // The 1 asks for a tail of one byte behind each record of a list, seen as 01 00 EE. The outer
    // record gets none, and no action header is written.
    writeRecord(packet, list, 1);
    EXPECT_EQ(hexOf(packet.written()), "01 00 04 00 20 5F 09 4E FF 01 00 FF FF 05 00 06 00 "
                                       "01 00 07 00 00 00 02 00 00 00 01 00 00 00 01 00 EE "
                                       "02 00 0A 00 00 00 0B 00 00 00 01 01 00 EE 00 00 00 00");
}

TEST(Wire, LayoutsMayDependOnTheirValues) {
    const struct {
        Battle battle;
        const char* bytes;
    } cases[] = {
        {{1, "", "ab", 44, {{1, 2}, {3, 4}}}, "01 2C 00 02 00 01 00 02 00 03 00 04 00 02 00 61 62"},
        {{0, "中", "", 0, {}}, "00 02 00 2D 4E"},
    };
    // Taken as copies, because wire() hands out fields that can be changed and so needs a record
    // that isn't const.
    for (auto [battle, bytes] : cases) {
        ByteArray packet;
        writeRecord(packet, battle);
        // The role's number takes two bytes here though it is kept in one: 44 becomes 2C 00. The
        // narrow text has one byte per letter, the message two.
        EXPECT_EQ(hexOf(packet.written()), bytes);
        Battle read;
        readRecord(packet, read);
        EXPECT_EQ(read.message, battle.message);
        EXPECT_EQ(read.file, battle.file);
        EXPECT_EQ(read.roleId, battle.roleId);
        EXPECT_EQ(read.points.size(), battle.points.size());
    }
    ByteArray wide = packetOf("01 2C 01 00 00 00 00"); // 300 is kept as its low byte
    Battle read;
    readRecord(wide, read);
    EXPECT_EQ(read.roleId, 44);
}

TEST(Wire, ListsMayHaveLongCounts) {
    const ByteArray whole = packetOf("01 00 00 00  07 00 "
                                     "01 00 00 00  01 00 02 00 "
                                     "02 00 00 00  03 00 04 00 01 00 EE  05 00 06 00 01 00 EE");
    ByteArray packet = whole, written;
    Route route;
    readRecord(packet, route);
    ASSERT_EQ(route.stops.size(), 2u);
    EXPECT_EQ(route.stops[1].y, 6);
    EXPECT_FALSE(packet.ranPastEnd());
    writeRecord(written, route, 1);
    EXPECT_EQ(hexOf(written.written()), hexOf(whole.written()));

    // Without 1 byte the last tail is cut short. 7 bytes are the whole second stop: four for the
    // point, two for the tail's length and one for the tail.
    for (const int lacking : {1, 7}) { // the last tail's byte, and just the last record
        ByteArray cut = whole;
        cut.wr_ptr(-lacking);
        readRecord(cut, route);
        EXPECT_TRUE(cut.ranPastEnd()) << lacking;
    }
}

TEST(Wire, BrokenPacketsGiveShortLists) {
    const ByteArray whole = packetOf(heroList);
    // Goes through every length short of the whole packet, from none at all, so the cut falls once
    // inside each field, count and tail.
    for (size_t length = 0; length < whole.written().size(); ++length) {
        ByteArray cut(0);
        cut.copy(whole.written().data(), int(length));
        HeroList::fillFrom(cut);
        EXPECT_LE(HeroList::instance()->heroes.size(), 2u);
        // The number is either whole or not there: bits other than those of 9 would mean that
        // bytes from elsewhere were read as pages.
        EXPECT_EQ(HeroList::instance()->pages & ~9, 0);
        // A packet that is too short is used up, so nothing later can read on from the middle of a
        // record.
        EXPECT_EQ(cut.length(), 0u);
        EXPECT_TRUE(cut.ranPastEnd()) << length;
    }
    // Counts far larger than the packet, two of them negative if taken as signed. Three bytes
    // follow, so one hero at most may be begun, whatever the count says.
    for (const char* count : {"FF FF", "FF 7F", "00 80"}) {
        ByteArray packet = packetOf("E9 03 00 00 " + std::string(count) + " 00 00 01");
        EXPECT_LE(HeroList::fillFrom(packet)->heroes.size(), 1u) << count;
    }
}

} // namespace
