/*
 * Turns asset names into full paths by asking the search folders in order, and reads what lies
 * there. Folders without a leading slash are stored with "./" in front; this mark later decides
 * whether SDL or the file system is asked. Until folders are set, only absolute paths are found.
 */
#include "engine/Files.h"

#include <SDL_rwops.h>
#include <algorithm>
#include <cstdio>
#include <filesystem>
#include <mutex>
#include <unordered_set>

#ifdef __ANDROID__
#include <android/log.h>
#endif

namespace engine {

namespace fs = std::filesystem;

/** In front of the folders of the package, to tell a place in them from a name that has to be looked for. */
constexpr std::string_view Package = "./";

static bool isFile(const std::string& path) {
    std::error_code error;
    // The file system can't see into a phone's package, so a path there is tested by opening it.
    if (!path.starts_with(Package)) return fs::is_regular_file(path, error);
    SDL_RWops* file = Files::open(path);
    return file && SDL_RWclose(file) == 0 && !fs::is_directory(path, error); // SDL may open folders too
}

static std::string withSlash(std::string folder) {
    // An empty folder stays empty, as a slash would make it the root.
    if (!folder.empty() && folder.back() != '/') folder += '/';
    return folder;
}

Files& Files::instance() {
    static Files files;
    return files;
}

// Takes a copy, so that even the list from searchPath() survives the clearing.
void Files::setSearchPath(std::vector<std::string> newFolders) {
    folders.clear();
    for (auto& folder : newFolders) addSearchFolder(folder);
}

void Files::addSearchFolder(const std::string& folder) {
    // `data` becomes `./data/`, `/opt/x` becomes `/opt/x/`, and an empty name `./`.
    folders.push_back((folder.starts_with('/') ? "" : std::string(Package)) + withSlash(folder));
}

std::string Files::fullPath(const std::string& name) const {
    if (name.empty()) return {};
    const auto hasIt = [&](const std::string& folder) { return name.starts_with(folder); };
    // A path found earlier already starts with its folder and mustn't get it twice.
    if (name.front() == '/' || std::ranges::any_of(folders, hasIt))
        return isFile(name) ? name : std::string();
    for (const auto& folder : folders)
        if (std::string path = folder + name; isFile(path)) return path;
    return {};
}

std::optional<std::string> Files::read(const std::string& name) const {
    const std::string path = fullPath(name);
    SDL_RWops* file = path.empty() ? nullptr : open(path);
    if (!file) return {};
    std::string content(size_t(SDL_RWsize(file)), '\0');
    const size_t size = SDL_RWread(file, content.data(), 1, content.size());
    SDL_RWclose(file);
    // A short read counts as a failure, while an empty file gives an empty string.
    if (size != content.size()) return {};
    return content;
}

SDL_RWops* Files::open(const std::string& fullPath) {
    // The mark is cut off before SDL sees the path. The caller closes the file.
    return SDL_RWFromFile(fullPath.c_str() + (fullPath.starts_with(Package) ? Package.size() : 0), "rb");
}

void Files::setWritableFolder(const std::string& folder) {
    std::error_code error;
    // Made absolute, so that a later change of the working folder doesn't move it.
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
    // Lines are remembered until the program ends, and insert reports true only for a new one.
    if (said.insert(line).second) log(line);
}

} // namespace engine
