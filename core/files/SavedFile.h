#pragma once

#include "core/data/HistoryData.h"
#include "core/files/CCFileManager.h"

/** The small files in which the game remembers the player's choices: one record each, or a bare number. */

template <class Record>
void saveTo(const std::string& path, const Record& record) {
    ByteArray file;
    writeRecord(file, record);
    CCFileManager::Instance()->saveFileToPath(path, &file);
}

/** Nothing when the file is missing or cut. */
template <class Record>
std::optional<Record> loadFrom(const std::string& path) {
    CCFileManager& files = *CCFileManager::Instance();
    const auto file = files.checkFileIsExist(path) ? files.readFileFromPath(path) : nullptr;
    if (!file) return {};
    Record record{};
    readRecord(*file, record);
    if (file->ranPastEnd()) return {};
    return record;
}

/** The same by a name in the writable folder. */
template <class Record>
void save(const std::string& name, const Record& record) {
    saveTo(HistoryData::instance()->writablePath + name, record);
}
template <class Record>
std::optional<Record> load(const std::string& name) {
    return loadFrom<Record>(HistoryData::instance()->writablePath + name);
}
