/*
 * Loads pictures into SDL textures, cuts them into frames and keeps both in caches by name. A
 * picture is found on disk, decoded to a surface, prepared by textureOf and uploaded through
 * fromSurface; keep then stores it. FrameCache reads sheets, gets their pictures from TextureCache
 * and turns each entry into a Frame. Sheets give pixels, while frames hold their source area in
 * pixels and their sizes in points. Both caches are emptied when the renderer changes.
 */
#include "engine/Texture.h"

#include "engine/Files.h"
#include "engine/PropertyList.h"
#include "engine/readPvr.h"

#include <SDL_image.h>
#include <algorithm>
#include <array>
#include <climits>
#include <cstdio>
#include <cstring>
#include <locale>
#include <png.h>
#include <sstream>

namespace engine {

// --- textures and frames

Texture* Texture::create(SDL_Texture* texture, float pixelsPerPoint) {
    // From here on the result owns the SDL texture and destroys it in its destructor.
    if (!texture) return nullptr;
    auto* result = new Texture;
    int width = 0, height = 0;
    Uint32 format = 0;
    SDL_QueryTexture(texture, &format, nullptr, &width, &height);
    SDL_SetTextureScaleMode(texture, SDL_ScaleModeLinear);
    result->handle = texture;
    result->opaque = !SDL_ISPIXELFORMAT_ALPHA(format);
    result->pixelSize = {float(width), float(height)};
    result->density = pixelsPerPoint;
    return result;
}

Texture::~Texture() {
    if (SDL_Texture* alive = sdl()) SDL_DestroyTexture(alive);
}

Frame* Frame::create(Texture* texture) {
    return texture ? create(texture, Rect({}, texture->size())) : nullptr;
}

Frame* Frame::create(Texture* texture, const Rect& area) {
    if (!texture) return nullptr;
    const float density = texture->pixelsPerPoint();
    auto* frame = new Frame;
    frame->picture = texture;
    // The source area is in pixels and is clipped to the picture. At a density of 2, {10, 20, 30,
    // 40} in points becomes {20, 40, 60, 80}. The sizes below stay in points, as asked for.
    frame->area = Rect(area.origin() * density, area.size() * density).intersection({{}, texture->pixels()});
    frame->whole = area.size();
    frame->part = {{}, area.size()};
    return frame;
}

// --- loading

/** "60193.png" lies on disk as "60193@2x.png"; names that say so themselves, and plain files, are found too.
 */
static std::string pathOf(const std::string& name) {
    const size_t slash = name.rfind('/');
    const size_t dot = name.find('.', slash == std::string::npos ? 0 : slash);
    if (dot != std::string::npos) {
        std::string path = Files::instance().fullPath(name.substr(0, dot) + "@2x" + name.substr(dot));
        if (!path.empty()) return path;
    }
    return Files::instance().fullPath(name);
}

/** Gives transparent pixels the colour of a visible neighbour. A scaled picture mixes the two, and the black
 * that most programs leave behind transparent pixels would show as a dark edge. */
static void spreadColors(SDL_Surface& surface) {
    // SDL gives the pitch in bytes; divided by 4 it counts pixels, so this needs a surface with 32
    // bits a pixel and alpha in the top byte.
    const int width = surface.w, height = surface.h, pitch = surface.pitch / 4;
    auto* pixels = static_cast<Uint32*>(surface.pixels);
    for (int y = 0; y < height; ++y) {
        Uint32* row = pixels + y * pitch;
        for (int x = 0; x < width; ++x) {
            if (row[x] >> 24) continue;
            // Beyond the border a neighbour counts as 0, which is transparent and so is passed
            // over.
            const Uint32 neighbours[] = {x > 0 ? row[x - 1] : 0, x + 1 < width ? row[x + 1] : 0,
                                         y > 0 ? row[x - pitch] : 0, y + 1 < height ? row[x + pitch] : 0};
            // The last visible neighbour wins. Alpha stays 0, so a pixel coloured here isn't taken
            // for a visible one later, and the colour spreads by one pixel only.
            for (const Uint32 neighbour : neighbours)
                if (neighbour >> 24) row[x] = neighbour & 0xffffff;
        }
    }
}

static bool isOpaque(const SDL_Surface& surface) {
    for (int y = 0; y < surface.h; ++y) {
        const auto* row = static_cast<const Uint32*>(surface.pixels) + y * (surface.pitch / 4);
        if (std::any_of(row, row + surface.w, [](Uint32 pixel) { return pixel >> 24 != 255; })) return false;
    }
    return true;
}

/** A PNG file of up to a million pixels, in a buffer that the next one takes over: for most pictures, getting
 * fresh memory would take longer than reading them. */
static Surface readIntoBuffer(const std::string& path) {
    static std::array<Uint32, 1 << 20> pixels;
    static std::array<char, 1 << 16> bytes;
    const std::unique_ptr<FILE, int (*)(FILE*)> file(std::fopen(path.c_str(), "rb"), std::fclose);
    if (!file) return nullptr;
    std::setvbuf(file.get(), bytes.data(), _IOFBF, bytes.size());
    png_image image{.version = PNG_IMAGE_VERSION};
    // Multiplied in 64 bits, so huge sizes in a header can't wrap round to a small product. 1024 x
    // 1024 just fits; 2048 x 1024 doesn't.
    const bool fits = png_image_begin_read_from_stdio(&image, file.get()) &&
                      Uint64(image.width) * image.height <= pixels.size();
    image.format = PNG_FORMAT_BGRA;
    // Without this, libpng takes 16-bit files for linear light and converts their colours.
    image.flags |= PNG_IMAGE_FLAG_16BIT_sRGB;
    const bool isRead = fits && png_image_finish_read(&image, nullptr, pixels.data(), 0, nullptr);
    // Needed even when reading was never finished, as with a picture that is too large.
    png_image_free(&image);
    const int width = int(image.width), height = int(image.height);
    return Surface(isRead ? SDL_CreateRGBSurfaceWithFormatFrom(pixels.data(), width, height, 32, width * 4,
                                                               SDL_PIXELFORMAT_BGRA32)
                          : nullptr);
}

// Takes the contents of a file, not its path.
static Surface readAnyFormat(const std::string& file) {
    if (isPvr(file)) return readPvr(file);
    // SDL takes the length as an int, so a longer file is cut off there rather than given a
    // negative length.
    const int length = int(std::min<size_t>(file.size(), INT_MAX));
    const Surface loaded(IMG_Load_RW(SDL_RWFromConstMem(file.data(), length), 1));
    return Surface(loaded ? SDL_ConvertSurfaceFormat(loaded.get(), SDL_PIXELFORMAT_ARGB8888, 0) : nullptr);
}

/** The same pixels without alpha, which draw faster. */
static Surface opaqueView(const SDL_Surface& picture) {
    return Surface(SDL_CreateRGBSurfaceWithFormatFrom(picture.pixels, picture.w, picture.h, 32, picture.pitch,
                                                      SDL_PIXELFORMAT_RGB888));
}

static Texture* textureOf(const Surface& picture) {
    if (!picture) return nullptr;
    // The view lasts until the end of this statement, which is long enough: SDL copies the pixels
    // into the texture.
    if (isOpaque(*picture)) return TextureCache::instance().fromSurface(opaqueView(*picture).get());
    spreadColors(*picture);
    return TextureCache::instance().fromSurface(picture.get());
}

TextureCache& TextureCache::instance() {
    static auto* cache = new TextureCache; // never destroyed: textures may die while the program ends
    return *cache;
}

// With null the caches stay usable, but fromSurface gives null until there is a renderer again.
void TextureCache::setRenderer(SDL_Renderer* renderer) {
    if (sdl == renderer) return;
    removeAll();
    FrameCache::instance().removeAll();
    ++Texture::era;
    sdl = renderer;
}

Texture* TextureCache::texture(const std::string& name) {
    // Kept under the name as asked for, not the path found, so two spellings of one picture are
    // loaded twice.
    if (const auto known = textures.find(name); known != textures.end()) return known->second;
    const std::string path = pathOf(name);
    if (path.empty()) {
        logOnce("Missing picture: " + name);
        return nullptr;
    }
    Surface picture = readIntoBuffer(path);
    if (!picture) picture = readAnyFormat(Files::instance().read(path).value_or(""));
    return keep(name, textureOf(picture));
}

// Here `file` holds the picture's bytes. If the name is known already, they are ignored and the
// cached texture is returned.
Texture* TextureCache::texture(const std::string& name, const std::string& file) {
    const auto known = textures.find(name);
    return known != textures.end() ? known->second.get() : keep(name, textureOf(readAnyFormat(file)));
}

// A failure is logged but not stored, so the next request tries to load the picture again.
Texture* TextureCache::keep(const std::string& name, Texture* texture) {
    if (texture)
        textures.emplace(name, texture);
    else
        logOnce("Broken picture: " + name + " (" + SDL_GetError() + ")");
    return texture;
}

// Doesn't load anything, so a file that exists but can't be decoded counts too.
bool TextureCache::has(const std::string& name) const {
    return textures.contains(name) || !pathOf(name).empty();
}

Texture* TextureCache::fromSurface(SDL_Surface* surface, float pixelsPerPoint) {
    return sdl && surface ? Texture::create(SDL_CreateTextureFromSurface(sdl, surface), pixelsPerPoint)
                          : nullptr;
}

void TextureCache::removeUnused() {
    // Idle frames go first, as they still refer to textures that are to be judged next.
    FrameCache::instance().removeUnused();
    std::erase_if(textures, [](auto& entry) { return !entry.second->isShared(); });
}

void TextureCache::removeAll() { textures.clear(); }

// --- sheets

/** The numbers of texts such as "{{2,4},{30,20}}" or "1e-05". Sheets have three ways to name them, and lack the
 *  keys of the other two. */
static std::array<float, 4> numbersOf(const PropertyList& entry, std::initializer_list<const char*> keys) {
    std::string text;
    for (const char* key : keys) text += entry.text(key) + " ";
    std::ranges::replace_if(text, [](char letter) { return !std::strchr("+-.0123456789eE", letter); }, ' ');
    std::istringstream rest(text);
    rest.imbue(std::locale::classic()); // with a point in every country
    std::array<float, 4> numbers{};
    for (float& number : numbers) rest >> number;
    return numbers;
}

/** Sheets count in pixels. They may leave out a picture's transparent margins, and turn it to save room. */
Frame* FrameCache::frameOf(Texture* texture, const PropertyList& entry) {
    const auto frame = numbersOf(entry, {"frame", "textureRect", "x", "y", "width", "height"});
    const auto offset = numbersOf(entry, {"offset", "spriteOffset", "offsetX", "offsetY"});
    auto whole = numbersOf(entry, {"sourceSize", "spriteSourceSize", "originalWidth", "originalHeight"});
    const Size visible{frame[2], frame[3]};
    // A width of 0 means that the sheet names no full size, so the picture counts as untrimmed.
    if (whole[0] == 0) whole = {visible.width, visible.height};

    const float points = 1 / texture->pixelsPerPoint();
    auto* result = new Frame;
    result->picture = texture;
    result->turned = entry.flag("rotated") || entry.flag("textureRotated");
    // A turned picture lies in the sheet with its sides swapped: a frame {{2,4},{30,20}} covers 20
    // pixels across and 30 down from (2, 4).
    result->area = Rect({frame[0], frame[1]}, result->turned ? Size{visible.height, visible.width} : visible)
                       .intersection({{}, texture->pixels()});
    result->whole = Size{whole[0], whole[1]} * points;
    // The offset is measured from the middle of the whole picture. With a whole of 40 x 40, 30 x
    // 20 visible and an offset of (1, -2), the corner is (5 + 1, 10 - 2) = (6, 8) pixels, or (3,
    // 4) points at a density of 2.
    const Point corner{(whole[0] - visible.width) / 2 + offset[0],
                       (whole[1] - visible.height) / 2 + offset[1]};
    result->part = {corner * points, visible * points};
    return result;
}

FrameCache& FrameCache::instance() {
    static auto* cache = new FrameCache;
    return *cache;
}

void FrameCache::addSheet(const std::string& plist) {
    if (sheets.contains(plist)) return;
    const auto sheet = PropertyList::read(plist);
    if (!sheet) return;
    // Without a slash rfind gives npos, and adding 1 makes it 0, the start of the name.
    // "ui/icons.plist" gives 3, so its picture is "ui/icons.png" unless the metadata names
    // another.
    const size_t name = plist.rfind('/') + 1;
    const std::string picture =
        sheet->dictionary("metadata")
            .text("textureFileName", plist.substr(name, plist.rfind('.') - name) + ".png");
    Texture* texture = TextureCache::instance().texture(plist.substr(0, name) + picture);
    // Leaves before the sheet is recorded, so adding it again later tries once more.
    if (!texture) return;
    const PropertyList entries = sheet->dictionary("frames");
    sheets[plist] = entries.keys();
    for (const std::string& frame : entries.keys())
        frames[frame] = frameOf(texture, entries.dictionary(frame));
}

void FrameCache::removeSheet(const std::string& plist) {
    // For an unknown sheet this lookup makes an empty entry, which the next line removes again.
    for (const std::string& frame : sheets[plist]) frames.erase(frame);
    sheets.erase(plist);
}

Frame* FrameCache::frame(const std::string& name) const {
    const auto found = frames.find(name);
    return found == frames.end() ? nullptr : found->second.get();
}

void FrameCache::removeUnused() {
    // A sheet stays or goes as a whole: one frame in use keeps all its others.
    const auto isIdle = [&](auto& sheet) {
        return std::ranges::none_of(sheet.second, [&](auto& name) {
            const Frame* known = frame(name); // null when another sheet had one of this name and has gone
            return known && known->isShared();
        });
    };
    for (auto sheet = sheets.begin(); sheet != sheets.end();) {
        // Copied, because removeSheet erases the entry that holds the key. The iterator moves on
        // before that for the same reason.
        const std::string name = sheet->first;
        const bool idle = isIdle(*sheet);
        ++sheet;
        if (idle) removeSheet(name);
    }
}

void FrameCache::removeAll() {
    frames.clear();
    sheets.clear();
}

} // namespace engine
