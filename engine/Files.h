#pragma once

#include <optional>
#include <string>
#include <vector>

struct SDL_RWops;

namespace engine {

/** Finds assets in a list of folders, and knows the folder the game may write to.
 *
 *  On a phone the assets lie in the app's package, where only SDL finds them. So what has a place in a folder
 *  without a leading slash is opened by SDL: on a phone in the package, on a desktop in the working folder. */
class Files {
public:
    static Files& instance();

    /** Folders are asked in this order. */
    void setSearchPath(std::vector<std::string> folders);
    void addSearchFolder(const std::string& folder);
    const std::vector<std::string>& searchPath() const { return folders; }

    /** Where the file lies; empty when no folder has it. Begins with a slash, or with "./" in the package. What
     *  this has given is taken as it is. */
    std::string fullPath(const std::string& name) const;
    bool exists(const std::string& name) const { return !fullPath(name).empty(); }
    /** The whole content; nothing when the file is missing. Logs nothing. */
    std::optional<std::string> read(const std::string& name) const;
    /** For those who read a file piece by piece. Null when there is none at this full path. */
    static SDL_RWops* open(const std::string& fullPath);

    /** Ends with a slash. */
    const std::string& writableFolder() const { return writable; }
    void setWritableFolder(const std::string& folder);

private:
    std::vector<std::string> folders;
    std::string writable;
};

/** Writes one line for developers to the error output, or to the log of a phone. */
void log(const std::string& line);
/** The same, but each line only once: for broken assets, which are asked for again and again. */
void logOnce(const std::string& line);

} // namespace engine
