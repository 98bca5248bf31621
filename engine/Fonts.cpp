#include "engine/Fonts.h"

#include "engine/Files.h"

#include <fcntl.h>
#include <map>
#include <sys/mman.h>
#include <unistd.h>
#include <utility>
#include <vector>

namespace engine {

namespace {

struct FontFile {
    std::string path;
    int face = 0; // collections hold one for each region: this is the one for simplified Chinese
};

const FontFile Sans{"/usr/share/fonts/opentype/noto/NotoSansCJK-Regular.ttc", 2};
const FontFile Brush{"/usr/share/fonts/truetype/arphic/ukai.ttc"};

const std::map<std::string, FontFile> Installed{
    {"Arial", Sans},
    {"Helvetica", Sans},
    {"Thonburi", Sans},
    {"linxin.TTF", Brush},
};

/** The file as memory, for good. Read as a stream, it would cost several system calls for every character. */
SDL_RWops* mapped(const std::string& path) {
    const int file = ::open(path.c_str(), O_RDONLY | O_CLOEXEC);
    if (file < 0) { // it lies in the package of a phone's app
        size_t length = 0;
        const void* content = SDL_LoadFile_RW(Files::open(path), &length, 1);
        return SDL_RWFromConstMem(content, int(length));
    }
    const off_t size = lseek(file, 0, SEEK_END);
    const void* bytes = mmap(nullptr, size_t(size), PROT_READ, MAP_PRIVATE, file, 0);
    close(file);
    return bytes == MAP_FAILED ? nullptr : SDL_RWFromConstMem(bytes, int(size));
}

/** A file is opened once for all sizes: one with Chinese characters takes milliseconds and megabytes. */
TTF_Font* open(const FontFile& file, int pixels) {
    static auto& fonts = *new std::map<std::string, std::pair<TTF_Font*, int>>; // open until the end
    const auto [place, isNew] = fonts.try_emplace(file.path);
    auto& [font, size] = place->second;
    if (isNew) {
        font = TTF_OpenFontIndexRW(mapped(file.path), 1, pixels, file.face);
        if (font) TTF_SetFontHinting(font, TTF_HINTING_LIGHT);
        if (font && file.path == Brush.path) TTF_SetFontStyle(font, TTF_STYLE_BOLD); // or small names fade
    }
    if (font && std::exchange(size, pixels) != pixels) TTF_SetFontSize(font, pixels);
    return font;
}

/** The best file for a key that exists and can be opened. */
FontFile find(const std::string& key) {
    const auto row = Installed.find(key);
    const FontFile& installed = row == Installed.end() ? Sans : row->second;
    std::vector<FontFile> files;
    // Texts of other players may name a font, too: that must not reach outside the assets.
    if (key.find('/') == key.npos) files.push_back({key});
    for (const FontFile& standIn : {installed, Sans}) {
        files.push_back(standIn);
        // Where it isn't installed, the assets may bring the same file. Phones have the plain one.
        files.push_back({standIn.path.substr(standIn.path.rfind('/') + 1), standIn.face});
    }
    for (const auto& [name, face] : files) {
        const std::string path = Files::instance().fullPath(name);
        if (path.empty()) continue;
        if (open({path, face}, 24)) return {path, face};
        logOnce("Broken font: " + path);
    }
    logOnce("No font for " + key);
    return Sans;
}

} // namespace

TTF_Font* openFont(const std::string& key, int pixels) {
    if (!TTF_WasInit() && TTF_Init() != 0) return logOnce(TTF_GetError()), nullptr;
    static std::map<std::string, FontFile> files;
    const auto [place, isNew] = files.try_emplace(key);
    if (isNew) place->second = find(key);
    return open(place->second, pixels);
}

} // namespace engine
