#pragma once

#include "core/files/CCFileManager.h"
#include "core/net/wire.h"
#include "engine/Files.h"

/** The small files of the writable folder in which the game remembers the player's choices: one record each,
 *  or a bare number. */

template <class Record>
void save(const std::string& name, const Record& record) {
    ByteArray file;
    writeRecord(file, record);
    CCFileManager::Instance()->saveFileToPath(engine::Files::instance().writableFolder() + name, &file);
}

/** Nothing when the file is missing or cut. */
template <class Record>
std::optional<Record> load(const std::string& name) {
    CCFileManager& files = *CCFileManager::Instance();
    const std::string path = engine::Files::instance().writableFolder() + name;
    const auto file = files.checkFileIsExist(path) ? files.readFileFromPath(path) : nullptr;
    if (!file) return {};
    Record record{};
    readRecord(*file, record);
    if (file->ranPastEnd()) return {};
    return record;
}
