/*
 * Measures single characters and draws them into cells of shared textures, keeping both by
 * character, font and pixel size. A lookup measures on first use; the picture follows only when it
 * is asked for, and again when its texture has lost its SDL side. The sheets hold their frames
 * weakly while the glyph entries own them, so a cell becomes free once its frame is gone. Sizes
 * come in as pixels, but text is measured and placed in points, with TextDensity between the two.
 */
#include "engine/Glyphs.h"

#include "engine/Text.h"

#include <algorithm>

namespace engine {

constexpr int SheetSize = 512;
/** Clear pixels between neighbours, which would shine through where a window scales them. */
constexpr int Gap = 2;

/** A line feed would make two lines. */
static std::vector<TextLine> lineOf(const std::string& character, const std::string& font, float size) {
    // resize() also adds an empty line if there was none, so callers may read element 0.
    auto lines = breakText(character, font, size);
    lines.resize(1);
    return lines;
}

Glyphs& Glyphs::instance() {
    static auto* glyphs = new Glyphs; // never freed: its textures would outlive their renderer
    return *glyphs;
}

Glyphs::Glyph& Glyphs::find(const std::string& character, const std::string& font, int pixels) {
    const auto [entry, isNew] = glyphs.try_emplace({character, font, pixels});
    const float size = float(pixels) / TextDensity;
    // Measured just once for each key. A map doesn't move its entries, so the reference stays good
    // while others are added.
    if (isNew) entry->second.size = {lineOf(character, font, size)[0].width, lineHeight(size)};
    return entry->second;
}

Size Glyphs::size(const std::string& character, const std::string& font, int pixels) {
    return find(character, font, pixels).size;
}

Frame* Glyphs::glyph(const std::string& character, const std::string& font, int pixels) {
    Glyph& glyph = find(character, font, pixels);
    if (!glyph.picture || !glyph.picture->texture()->sdl())
        glyph.picture = draw(character, font, pixels, glyph.size);
    return glyph.picture;
}

void Glyphs::set(const std::string& character, const std::string& font, int pixels, Frame* picture) {
    find(character, font, pixels).picture = picture;
}

Frame* Glyphs::draw(const std::string& character, const std::string& font, int pixels, Size size) {
    const float points = float(pixels) / TextDensity;
    const Surface letter = drawText(lineOf(character, font, points), font, points);
    TextureCache& textures = TextureCache::instance();
    // Cells are square and take their side from the height, so a wider character would be cut off;
    // it gets a texture of its own.
    if (size.width > size.height) // some ornaments of foreign scripts
        return Frame::create(textures.fromSurface(letter.get(), TextDensity));

    // Rounded up, so that texts in many sizes don't need many sheets.
    const int side = (int(size.height * TextDensity) + Gap + 7) / 8 * 8;
    const int columns = SheetSize / side;
    Sheet* sheet = sheetWithRoom(side, columns * columns);
    if (!sheet) return nullptr;
    const auto place = std::ranges::find(sheet->places, nullptr);
    const int index = int(place - sheet->places.begin());
    // Cells fill row by row: with a side of 32 there are 16 columns, and index 18 lies at x = 64,
    // y = 32.
    const SDL_Rect area{index % columns * side, index / columns * side, side, side};
    // The letter goes by way of a clear picture of the whole cell, which wipes out what an earlier
    // character left there.
    const Surface picture = clearSurface(side, side);
    if (!picture) return nullptr;
    SDL_BlitSurface(letter.get(), nullptr, picture.get(), nullptr);
    SDL_UpdateTexture(sheet->texture->sdl(), &area, picture->pixels, picture->pitch);

    const Point corner{float(area.x), float(area.y)};
    Frame* frame = Frame::create(sheet->texture, Rect(corner * (1 / TextDensity), size));
    *place = frame;
    return frame;
}

Glyphs::Sheet* Glyphs::sheetWithRoom(int side, int places) {
    auto& list = sheets[side];
    // Sheets whose texture is lost go first, or new characters would be put on them. The pointer
    // returned holds only until this list changes again.
    std::erase_if(list, [](const Sheet& sheet) { return !sheet.texture->sdl(); });
    for (Sheet& sheet : list)
        if (std::ranges::count(sheet.places, nullptr)) return &sheet;
    const Surface empty = clearSurface(SheetSize, SheetSize);
    Texture* texture = TextureCache::instance().fromSurface(empty.get(), TextDensity);
    return texture ? &list.emplace_back(texture, std::vector<Weak<Frame>>(places)) : nullptr;
}

void Glyphs::removeUnused() {
    // Glyphs go before sheets: dropping the last reference to a frame empties its place, and only
    // then can a sheet be seen to be unused. Entries that were merely measured go too and are
    // measured anew when needed.
    std::erase_if(glyphs, [](auto& entry) {
        const Ref<Frame>& picture = entry.second.picture;
        return !picture || !picture->isShared();
    });
    for (auto& [side, list] : sheets)
        std::erase_if(list, [](const Sheet& sheet) {
            return std::ranges::count(sheet.places, nullptr) == std::ssize(sheet.places);
        });
}

} // namespace engine
