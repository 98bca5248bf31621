/*
 * Reads and saves whole files through `ByteArray`, telling failure by the result and a line in the
 * log. Text is copied into such an array first, so both ways of saving end in `saveFileToPath`,
 * which writes a second file and then renames it over the old one.
 */
#include "core/files/CCFileManager.h"

#include "core/game.h"

#include <filesystem>
#include <fstream>
#include <mutex>
#include <unistd.h>

namespace fs = std::filesystem;

CCFileManager* CCFileManager::Instance() {
    static CCFileManager manager;
    return &manager;
}

bool CCFileManager::saveFileToPath(const std::string& path, const ByteArray* data) {
    if (!data || data->written().empty()) {
        log("Nothing to save to " + path);
        return false;
    }
    static std::mutex saving;
    // Threads of one process share its id, so two of them saving the same path would otherwise
    // write into the same unfinished file.
    const std::lock_guard guard(saving);
    fullPath = path;
    // Under another name first, so that a full disk or a sudden end costs the new file only. Two games may
    // share the folder, so each has a name of its own.
    const std::string unfinished = path + '.' + std::to_string(getpid()) + ".new";
    std::ofstream file(unfinished, std::ios::binary);
    file.write(data->written().data(), std::streamsize(data->written().size()));
    // Closing writes out what is still buffered, so a full disk may show only now; the stream is
    // therefore tested after this and before the rename.
    file.close();
    std::error_code error;
    if (file) fs::rename(unfinished, path, error);
    if (file && !error) return true;
    log("Can't save " + path);
    fs::remove(unfinished, error);
    return false;
}

// An empty text is refused, as empty data is.
bool CCFileManager::saveTextToPath(const std::string& path, std::string_view text) {
    ByteArray bytes;
    bytes.copy(text.data(), int(text.size()));
    return saveFileToPath(path, &bytes);
}

std::unique_ptr<ByteArray> CCFileManager::readFileFromPath(const std::string& path) {
    fullPath = path;
    std::error_code error;
    auto content = Files::instance().read(fs::absolute(path, error));
    if (!content || content->empty()) {
        log("Can't read " + path);
        return nullptr;
    }
    auto data = std::make_unique<ByteArray>(unsigned(content->size() + 6));
    data->copy(content->data(), int(content->size()));
    return data;
}

bool CCFileManager::checkFileIsExist(const std::string& path) const {
    std::error_code error;
    return fs::exists(path, error);
}

bool CCFileManager::removeFile(const std::string& path) {
    std::error_code error;
    return fs::remove(path, error);
}
