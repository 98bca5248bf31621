#pragma once

#include "core/data/HistoryData.h"
#include "core/files/CCFileManager.h"

/** The small files in which the game remembers the player's choices: one record each, or a bare number. */

template <class Record>
void save(const std::string& name, const Record& record) {
    ByteArray file;
    writeRecord(file, record);
    CCFileManager::Instance()->saveFileToPath(HistoryData::instance()->writablePath + name, &file);
}

/** Nothing when the file is missing or cut. */
template <class Record>
std::optional<Record> load(const std::string& name) {
    const auto file = HistoryData::instance()->getByteArrayByBinName(name);
    if (!file) return {};
    Record record{};
    readRecord(*file, record);
    if (file->ranPastEnd()) return {};
    return record;
}
