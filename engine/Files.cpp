#include "engine/Files.h"

#include <SDL_rwops.h>
#include <cstdio>
#include <filesystem>
#include <memory>
#include <mutex>
#include <unordered_set>

#ifdef __ANDROID__
#include <android/log.h>
#endif

namespace engine {

namespace fs = std::filesystem;

/** In front of what lies in the package: a name without it is looked for in the search path. */
constexpr std::string_view Package = "./";

static bool isFile(const std::string& path) {
    std::error_code error;
    if (!path.starts_with(Package)) return fs::is_regular_file(path, error);
    SDL_RWops* file = Files::open(path);
    return file && SDL_RWclose(file) == 0;
}

static std::string withSlash(std::string folder) {
    if (!folder.empty() && folder.back() != '/') folder += '/';
    return folder;
}

Files& Files::instance() {
    static Files files;
    return files;
}

void Files::setSearchPath(std::vector<std::string> newFolders) {
    folders.clear();
    for (auto& folder : newFolders) addSearchFolder(folder);
}

void Files::addSearchFolder(const std::string& folder) {
    folders.push_back((folder.starts_with('/') ? "" : std::string(Package)) + withSlash(folder));
}

std::string Files::fullPath(const std::string& name) const {
    if (name.empty()) return {};
    if (name.front() == '/' || name.starts_with(Package)) return isFile(name) ? name : std::string();
    for (const auto& folder : folders)
        if (std::string path = folder + name; isFile(path)) return path;
    return {};
}

std::optional<std::string> Files::read(const std::string& name) const {
    const std::string path = fullPath(name);
    size_t size = 0;
    const std::unique_ptr<void, decltype(&SDL_free)> content(
        path.empty() ? nullptr : SDL_LoadFile_RW(open(path), &size, 1), SDL_free);
    if (!content) return {};
    return std::string(static_cast<const char*>(content.get()), size);
}

SDL_RWops* Files::open(const std::string& fullPath) {
    return SDL_RWFromFile(fullPath.c_str() + (fullPath.starts_with(Package) ? Package.size() : 0), "rb");
}

void Files::setWritableFolder(const std::string& folder) {
    std::error_code error;
    writable = withSlash(fs::absolute(folder, error));
    fs::create_directories(writable, error);
    if (error) log("Can't make the folder " + writable + ": " + error.message());
}

void log(const std::string& line) {
#ifdef __ANDROID__
    __android_log_write(ANDROID_LOG_DEBUG, "JNI_DEBUG", line.c_str());
#else
    std::fputs((line + '\n').c_str(), stderr);
#endif
}

void logOnce(const std::string& line) {
    static std::mutex mutex; // sounds are decoded on a thread of their own
    static std::unordered_set<std::string> said;
    const std::lock_guard lock(mutex);
    if (said.insert(line).second) log(line);
}

} // namespace engine
