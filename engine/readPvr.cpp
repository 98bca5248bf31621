/*
 * Turns PVR files of the old and the new layout into BGRA32 surfaces. `readPvr` unwraps a packed
 * file first and hands the content to `readPlain`, which finds the pixel format in a table, checks
 * the measures against the file's length and lets SDL convert the pixels. Refusals leave a reason
 * in SDL's error and return null.
 */
#include "engine/readPvr.h"

#include "engine/unpack.h"

#include <SDL_endian.h>
#include <SDL_error.h>
#include <algorithm>
#include <cstring>
#include <iterator>
#include <string>

namespace engine {

static constexpr std::string_view Packed = "CCZ!", NewFormat = "PVR\3", OldFormat = "PVR!";
// The old layout has its mark at byte 44 of the header, the new one at the very start.
static constexpr size_t PackedHeader = 16, Header = 52, OldFormatPlace = 44;
static constexpr Uint32 LongestSide = 8192;

struct Pixels {
    Uint8 oldCode;
    // The ninth byte is the literal's closing zero and isn't compared. The escapes are octal: \10
    // means 8 bits.
    char newCode[9]; // the channels, then the bits of each
    SDL_PixelFormatEnum format;
};
static constexpr Uint8 AlphaCode = 0x1b;
static constexpr Pixels Known[] = {
    {0x10, "rgba\4\4\4\4", SDL_PIXELFORMAT_RGBA4444},
    {0x11, "rgba\5\5\5\1", SDL_PIXELFORMAT_RGBA5551},
    {0x12, "rgba\10\10\10\10", SDL_PIXELFORMAT_RGBA32},
    {0x13, "rgb\0\5\6\5\0", SDL_PIXELFORMAT_RGB565},
    {0x15, "rgb\0\10\10\10\0", SDL_PIXELFORMAT_RGB24},
    {0x1a, "bgra\10\10\10\10", SDL_PIXELFORMAT_BGRA32},
    {0x16, "l\0\0\0\10\0\0\0", SDL_PIXELFORMAT_INDEX8},
    {AlphaCode, "a\0\0\0\10\0\0\0", SDL_PIXELFORMAT_INDEX8},
};

// Copies the bytes, since `place` needn't be aligned. The caller makes sure that four bytes are
// there.
static Uint32 numberAt(std::string_view file, size_t place) {
    Uint32 number;
    std::memcpy(&number, file.data() + place, sizeof number);
    return SDL_SwapLE32(number);
}

static Surface refuse(const char* reason) {
    SDL_SetError("%s", reason);
    return nullptr;
}

/** Some files hold colours that are already multiplied by their opacity, which the renderer does itself. */
static void restoreColors(SDL_Surface& picture) {
    auto* bytes = static_cast<Uint8*>(picture.pixels);
    // Needs four bytes a pixel with alpha last. A colour of 64 at alpha 128 becomes 64 * 255 / 128
    // = 127; alpha 0 is left alone, as it can't be divided by.
    for (Uint8* pixel = bytes; pixel != bytes + size_t(picture.pitch) * picture.h; pixel += 4)
        for (int i = 0; i < 3 && pixel[3]; ++i) pixel[i] = Uint8(std::min(255, pixel[i] * 255 / pixel[3]));
}

/** Pixels of one byte are shades of grey, or of transparent black. */
static void addShades(SDL_Surface& picture, bool isAlpha) {
    SDL_Color shades[256];
    for (int i = 0; i < 256; ++i) {
        const Uint8 shade = Uint8(i);
        shades[i] = isAlpha ? SDL_Color{0, 0, 0, shade} : SDL_Color{shade, shade, shade, 255};
    }
    SDL_SetPaletteColors(picture.format->palette, shades, 0, 256);
}

static Surface readPlain(std::string_view file) {
    // Covers all header fields read below, the last of which ends at byte 52.
    if (file.size() < Header) return refuse("cut short");
    const bool isNew = file.starts_with(NewFormat);
    const auto* pixels = std::ranges::find_if(Known, [&](const Pixels& known) {
        return isNew ? file.substr(8, 8) == std::string_view(known.newCode, 8)
                     : Uint8(file[16]) == known.oldCode;
    });
    if (pixels == std::end(Known)) {
        SDL_SetError("pixels of format 0x%x, which only some graphics chips can read",
                     isNew ? numberAt(file, 8) : numberAt(file, 16) & 0xff);
        return nullptr;
    }
    const Uint32 height = numberAt(file, isNew ? 24 : 4), width = numberAt(file, isNew ? 28 : 8);
    // The new layout gives the length of the extra data after its fixed header, the old one the
    // length of the header itself.
    const Uint64 start = isNew ? Uint64(Header) + numberAt(file, 48) : numberAt(file, 0);
    const size_t row = size_t(width) * SDL_BYTESPERPIXEL(pixels->format);
    // A side of 0 wraps to a huge number and is refused here too, which keeps `row` above 0 for
    // the division below.
    if (width - 1 >= LongestSide || height - 1 >= LongestSide) return refuse("no picture has such a size");
    // `start` is tested first, or the subtraction could wrap. Bytes beyond the first picture are
    // allowed.
    if (start > file.size() || (file.size() - start) / row < height) return refuse("cut short");

    // Borrows the file's bytes without copying; the conversion below makes the copy that outlives
    // them.
    const Surface stored(
        SDL_CreateRGBSurfaceWithFormatFrom(const_cast<char*>(file.data()) + start, int(width), int(height),
                                           SDL_BITSPERPIXEL(pixels->format), int(row), pixels->format));
    // Both one-byte formats are INDEX8 to SDL, so the old code tells them apart, for new files as
    // well.
    if (pixels->format == SDL_PIXELFORMAT_INDEX8) addShades(*stored, pixels->oldCode == AlphaCode);
    Surface picture(SDL_ConvertSurfaceFormat(stored.get(), SDL_PIXELFORMAT_BGRA32, 0));
    constexpr Uint32 Multiplied = 2;
    if (picture && isNew && numberAt(file, 4) & Multiplied) restoreColors(*picture);
    return picture;
}

bool isPvr(std::string_view file) {
    return file.starts_with(Packed) || file.starts_with(NewFormat) ||
           (file.size() >= Header && file.substr(OldFormatPlace).starts_with(OldFormat));
}

Surface readPvr(std::string_view file) {
    if (!file.starts_with(Packed)) return readPlain(file);
    if (file.size() < PackedHeader) return refuse("cut short");
    const bool isZlib = file.substr(4, 2) == std::string_view("\0\0", 2);
    // This length is stored with the highest byte first, unlike the other numbers, hence the swap.
    // Other kinds of packing give an empty text and are refused below.
    const std::string content =
        isZlib ? unpack(file.substr(PackedHeader), SDL_Swap32(numberAt(file, 12))) : std::string();
    return content.empty() || !isPvr(content) ? refuse("can't be unpacked") : readPlain(content);
}

} // namespace engine
