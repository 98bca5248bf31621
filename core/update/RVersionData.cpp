/*
 * Compares the saved record of files with the server's list to find what has to be downloaded.
 * read loads the record and marks its entries stale, compareWith clears the mark on those that are
 * listed and drops the others, and write saves the result.
 */
#include "core/update/RVersionData.h"

#include "core/files/SavedFile.h"

constexpr const char* RecordFile = "RVersionData.bin";

namespace {
struct SavedVersions {
    std::vector<RVersionDetail> files;
    void wire(auto& field) { field(untailed<int32_t>(files)); }
};
} // namespace

// The record holds no ids; compareWith sets them.
void RVersionData::read() {
    files.clear();
    SavedVersions saved = load<SavedVersions>(RecordFile).value_or(SavedVersions{});
    for (RVersionDetail& file : saved.files) {
        file.stale = true;
        if (isDownloadable(file)) files[file.name] = file;
    }
}

void RVersionData::write() const {
    SavedVersions saved;
    for (const auto& [name, file] : files) saved.files.push_back(file);
    save(RecordFile, saved);
}

// Needs a read before it, since an entry that isn't stale passes for one already handled.
std::vector<RVersionDetail> RVersionData::compareWith(const ResourceList& list) {
    baseUrl = list.baseUrl;
    std::vector<RVersionDetail> wanted;
    for (size_t place = 0; place < list.files.size(); ++place) {
        const ResourceFile& listed = list.files[place];
        if (!isDownloadable(listed)) continue;
        const auto [entry, isNew] = files.try_emplace(listed.name);
        RVersionDetail& file = entry->second;
        if (!isNew && !file.stale) continue; // listed twice
        // Has to come before the next line, which overwrites the old version.
        if (file.version != listed.version) file.downloaded = false;
        static_cast<ResourceFile&>(file) = listed;
        // Skipped entries count too, so the id is the place in the full list.
        file.id = int32_t(place);
        file.stale = false;
        if (!file.downloaded) wanted.push_back(file);
    }
    std::erase_if(files, [](const auto& entry) { return entry.second.stale; });
    return wanted;
}
