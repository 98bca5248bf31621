/*
 * Answers requests for the configuration tables: a list pairs each reply number with a handler
 * that returns a whole table, a page of one, or the versions of all. `load` and `versions` have
 * `Answer::to` build the same replies: one feeds them straight into the client's tables, the other
 * hashes their bytes. So both follow the tables without a list of their own.
 */
#include "sample/world/tables.h"

#include "core/tables/ConfigTable.h"

namespace sample::tables {

// The handler keeps a reference and reads the table only when a request comes. So it doesn't
// matter whether the table, which lives in another .cpp file, is already filled when the list
// below is built.
template <class Table>
static auto whole(const Table& table) {
    return [&table](const Request&) -> const Table& { return table; };
}

/** The page that the request names, with so many rows; all rows when it names none. */
template <class Row>
static auto inPages(int size, const std::vector<Row>& table) {
    // Both returns give a vector by value, even the one for all rows.
    return [size, &table](const Request& request) {
        const int page = request.number("PageIndex");
        if (page < 1) return table;
        // Limits both ends to the table. With pages of 7 and 10 rows, page 2 has the rows from 7
        // up to 10, and page 3 is empty.
        const auto start = [&](int index) {
            return table.begin() + std::min<int>(size * index, table.size());
        };
        return std::vector<Row>(start(page - 1), start(page));
    };
}

void load() {
    for (const ConfigTable& table : configTables) {
        ByteArray content = Answer::to({.action = table.id}, 0);
        table.read(content, 1);
    }
}

/** A version is made from the table's content: who changes a row needs to think of nothing else. */
CVersiongCfgData versions(const Request&) {
    CVersiongCfgData list;
    list.listVersion = 1;
    for (const ConfigTable& table : configTables) {
        const ByteArray content = Answer::to({.action = table.id}, 0);
        // Only the low 16 bits go out. They have no order: a changed table may get a lower number
        // than before.
        const size_t version = std::hash<std::string_view>()(content.written());
        list.entries.push_back({uint16_t(table.id), uint16_t(version)});
    }
    return list;
}

static const Answer answers[] = {
    {9000, versions},
    {9001, whole(npcs)},
    {9002, whole(npcTalks)},
    {9003, whole(exits)},
    {9004, whole(worldMap)},
    {9005, whole(scenes)},
    {9006, whole(statuses)},
    {9007, whole(cardCombining)},
    {9008, whole(heroes)},
    {9009, inPages(7, skills)},
    {9010, whole(settings)},
    {9011, whole(colours)},
    {9012, whole(formations)},
    {9013, whole(helpTips)},
    {9014, whole(guildPosts)},
    {9015, whole(dialogues)},
    {9016, whole(officialRanks)},
    {9017, whole(convoyRoutes)},
    {9018, whole(convoyGoods)},
    {9019, whole(uiTexts)},
    {9020, whole(cities)},
    {9021, inPages(25, goods)},
    {9022, whole(convoyStations)},
    {9023, whole(skillLevels)},
    {9024, whole(battleStatuses)},
    {9025, whole(soulExperience)},
    {9026, whole(skillEffects)},
    {9027, whole(attributeAdvice)},
    {9028, whole(ringRewards)},
    {9029, whole(heroAdventures)},
    {9030, whole(vipSettings)},
    {9031, whole(chatChannels)},
    {9032, whole(cultivation)},
    {9033, whole(harvests)},
    {9035, whole(signRewards)},
    {9036, whole(activities)},
    {9037, whole(potentials)},
    {9038, whole(worldBosses)},
    {9039, whole(stallSearch)},
    {9040, whole(quests)},
    {9041, whole(buttons)},
    {9042, whole(pages)},
    {9043, whole(resonances)},
    {9044, whole(vipLevels)},
    {9045, whole(guides)},
    {9046, whole(guildBosses)},
    {9047, whole(guideMessages)},
    {9048, whole(heroCities)},
    {9049, whole(sensitiveWords)},
    {9050, whole(loadingTips)},
    {9051, whole(fairArenas)},
    {9052, whole(heroScores)},
};

} // namespace sample::tables
