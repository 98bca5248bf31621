#include "core/tables/TableSync.h"

#include "core/data/HistoryData.h"
#include "core/files/CCFileManager.h"
#include "core/findBy.h"
#include "core/requests/GameAction.h"
#include "core/tables/ConfigTable.h"
#include "core/tables/TableVersions.h"
#include "core/text/CCLocalizedString.h"

static constexpr int VersionList = 9000, Tips = 9050;

/** Every area of the game has files of its own. */
static std::string binFile(const std::string& name) {
    return std::to_string(HistoryData::instance()->MQuHao) + name + ".bin";
}
static std::unique_ptr<ByteArray> readBinFile(const std::string& name) {
    return HistoryData::instance()->getByteArrayByBinName(binFile(name));
}
static std::string pathOf(const std::string& name) {
    return Files::instance().writableFolder() + binFile(name);
}

void TableSync::start() {
    auto* kept = CLocalResConfigData::forceInstance();
    if (auto file = readBinFile("ResConfig")) {
        readRecord(*file, *kept);
        if (file->ranPastEnd()) CLocalResConfigData::forceInstance();
    }
    step(CCLocalizedString("D_L_ZRBDPZ"));

    IntoDealNetCommand();
    step(CCLocalizedString("D_L_ZRBBXXI"));
    awaited = VersionList;
    GameAction::Action9000().keepWaiting();
}

void TableSync::saveToLocalBinData() {
    CLocalResConfigData& kept = *CLocalResConfigData::forceInstance();
    static_cast<TableVersions&>(kept) = *CVersiongCfgData::instance();
    ByteArray file;
    writeRecord(file, kept);
    CCFileManager::Instance()->saveFileToPath(pathOf("ResConfig"), &file);
}

// --- Which table is next, and where it comes from

bool TableSync::isNeedUpdate(int tableId, int version) const {
    const CLocalResConfigData& kept = *CLocalResConfigData::instance();
    if (kept.listVersion != CVersiongCfgData::instance()->listVersion) return true;
    const TableVersion* entry = findBy(kept.entries, &TableVersion::tableId, tableId);
    return !entry || entry->version != version;
}

void TableSync::compareVersionType() {
    const auto& entries = CVersiongCfgData::instance()->entries;
    const TableVersion* tips = findBy(entries, &TableVersion::tableId, Tips);
    while (tableCursor < entries.size()) {
        const auto [id, version] = entries[tableCursor];
        const bool isNew = isNeedUpdate(id, version);
        // The player reads the tips while the rest comes in. Where the first table is new, so are they.
        if (tips && !std::exchange(tipsRead, true))
            return load(*findBy(configTables, &ConfigTable::id, Tips),
                        isNew || isNeedUpdate(Tips, tips->version));
        ++tableCursor;
        const ConfigTable* next = findBy(configTables, &ConfigTable::id, id);
        if (next && id != Tips) return load(*next, isNew);
    }
    LeaveNetCommand();
    listener.tablesLoaded();
}

void TableSync::load(const ConfigTable& next, bool fromServer) {
    table = &next;
    page = 1;
    fromServer ? request() : readSoon();
}

// --- One table

std::string TableSync::fileName() const {
    return (table->isPaged ? "_" + std::to_string(page) : "") + table->fileName;
}

void TableSync::request() {
    awaited = table->id;
    if (table->isPaged)
        GameAction::ActionTablePage(table->id, page).keepWaiting();
    else
        GameAction::ActionTable(table->id).keepWaiting();
}

void TableSync::cmdHandle(ByteArray* packet) {
    if (packet->tag != awaited) return;
    awaited = 0;
    listener.answerCame();
    if (packet->tag == VersionList) {
        CVersiongCfgData::fillFrom(*packet);
        return compareVersionType();
    }
    const std::string path = pathOf(fileName());
    // Without a file the next login asks again, instead of taking old rows for new.
    if (!CCFileManager::Instance()->saveFileToPath(path, packet)) CCFileManager::Instance()->removeFile(path);
    goOn(read(*packet), true);
}

/** One file a frame, so that the screen goes on. */
void TableSync::readSoon() {
    Director::instance().scheduler().schedule(
        this, &TableSync::readLocalBinData, Director::FrameInterval, [this](float) { readLocalBinData(); },
        1);
}

void TableSync::readLocalBinData() {
    // After a power cut a file may be as long as it was, but hold only zeros.
    if (auto file = readBinFile(fileName()); file && file->read_int16() == table->id) {
        const bool isWhole = read(*file);
        if (!file->ranPastEnd()) return goOn(isWhole, false);
    }
    page = 1; // a page that is missing or damaged spoils those before it
    request();
}

/** False when there are more pages. */
bool TableSync::read(ByteArray& packet) {
    if (table->isPaged) {
        // A server that ignores the page number would send its one page for ever.
        packet.toPayload();
        const std::string rows(packet.rd_ptr(), packet.rd_ptr() + packet.length());
        if (std::exchange(lastPage, rows) == rows && page > 1) return true;
    }
    return table->read(packet, page);
}

void TableSync::goOn(bool isWhole, bool fromServer) {
    const std::string status =
        CCLocalizedString(table->textKey) + (table->isPaged ? std::to_string(page) : "");
    if (!isWhole) {
        listener.showStatus(status);
        ++page;
        return fromServer ? request() : readSoon();
    }
    step(status);
    if (table->id == Tips) listener.tipsLoaded();
    compareVersionType();
}

void TableSync::step(const std::string& status) {
    listener.showStatus(status);
    listener.stepDone();
}
