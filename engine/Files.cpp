#include "engine/Files.h"

#include <cstdio>
#include <filesystem>
#include <fstream>
#include <mutex>
#include <unordered_set>

namespace engine {

namespace fs = std::filesystem;

static bool isFile(const std::string& path) {
    std::error_code error;
    return fs::is_regular_file(path, error);
}

/** Absolute, because relative names are looked for in the search path, and with a slash. */
static std::string named(const std::string& folder) {
    std::error_code error;
    std::string path = fs::absolute(folder, error);
    if (!path.empty() && path.back() != '/') path += '/';
    return path;
}

Files& Files::instance() {
    static Files files;
    return files;
}

void Files::setSearchPath(std::vector<std::string> newFolders) {
    folders.clear();
    for (auto& folder : newFolders) addSearchFolder(folder);
}

void Files::addSearchFolder(const std::string& folder) { folders.push_back(named(folder)); }

std::string Files::fullPath(const std::string& name) const {
    if (name.empty()) return {};
    if (name.front() == '/') return isFile(name) ? name : std::string();
    for (const auto& folder : folders)
        if (std::string path = folder + name; isFile(path)) return path;
    return {};
}

std::optional<std::string> Files::read(const std::string& name) const {
    const std::string path = fullPath(name);
    std::ifstream file(path, std::ios::binary | std::ios::ate);
    if (path.empty() || !file) return {};
    std::string content(size_t(file.tellg()), '\0');
    file.seekg(0);
    file.read(content.data(), static_cast<std::streamsize>(content.size()));
    if (!file) return {};
    return content;
}

void Files::setWritableFolder(const std::string& folder) {
    writable = named(folder);
    std::error_code error;
    fs::create_directories(writable, error);
    if (error) log("Can't make the folder " + writable + ": " + error.message());
}

void log(const std::string& line) { std::fputs((line + '\n').c_str(), stderr); }

void logOnce(const std::string& line) {
    static std::mutex mutex; // sounds are decoded on a thread of their own
    static std::unordered_set<std::string> said;
    const std::lock_guard lock(mutex);
    if (said.insert(line).second) log(line);
}

} // namespace engine
