/*
 * Breaks UTF-8 text into lines, measures them and writes them in white onto a surface. breakText
 * cuts the text at line feeds, takes pieces off each paragraph and lets Paragraph fill lines with
 * them; textSize and drawText then work from the finished lines. Fonts are opened and measured in
 * pixels, while sizes, widths and line heights passed in or out are in points, TextDensity pixels
 * each.
 */
#include "engine/Text.h"

#include "engine/Fonts.h"
#include "engine/closesPhrase.h"

namespace engine {

// Shares of the font size, chosen so that a Chinese character stands in the middle of its line.
constexpr float LineHeight = 1.25f, Baseline = 1;

/** Texts of other players may ask for any size. */
constexpr float LargestSize = 96;

// Size 12 gives 24 pixels; 500 is clamped to 96 and gives 192.
static int pixels(float size) { return int(std::lround(std::clamp(size, 1.f, LargestSize) * TextDensity)); }
// Rounded up to whole pixels, so that each line starts on one: size 13 gives 26 * 1.25 = 32.5, so
// 33.
static int linePixels(float size) { return int(std::ceil(pixels(size) * LineHeight)); }

// Without a font every text measures 0, so breakText still cuts at line feeds but never wraps.
static int measure(TTF_Font* font, const std::string& text) {
    int width = 0;
    if (font) TTF_SizeUTF8(font, text.c_str(), &width, nullptr);
    return width;
}

// --- characters

static bool continues(char byte) { return (byte & 0xC0) == 0x80; }

// Each character has exactly one byte that isn't a continuation byte, so those are what is
// counted.
size_t characterCount(std::string_view text) { return text.size() - std::ranges::count_if(text, continues); }

// Takes the continuation bytes off the end first, then the lead byte they belong to.
void dropLastCharacter(std::string& text) {
    while (!text.empty() && continues(text.back())) text.pop_back();
    if (!text.empty()) text.pop_back();
}

// At least 1 for a text that isn't empty, even when it starts with a stray continuation byte. The
// loops that step by this length rely on that to come to an end.
size_t characterLength(std::string_view text) {
    size_t length = text.empty() ? 0 : 1;
    while (length < std::min<size_t>(text.size(), 4) && continues(text[length])) ++length;
    return length;
}

char32_t codePoint(std::string_view character) {
    if (character.empty()) return 0;
    const auto lead = static_cast<unsigned char>(character[0]);
    // The lead byte of a longer character loses its length bits. For E4 B8 AD the mask is 0x7F >>
    // 3 = 0x0F, which leaves 4; the next two bytes make it 0x138 and then 0x4E2D.
    char32_t code = lead < 0x80 ? lead : lead & (0x7F >> character.size());
    for (const char byte : character.substr(1)) code = code << 6 | (byte & 0x3F);
    return code;
}

// --- lines

/** Letters, digits and their signs. Chinese characters and punctuation start at U+2000, so at a first byte of
 * E2. */
static bool belongsToWord(char first) { return first != ' ' && static_cast<unsigned char>(first) < 0xE2; }

/** The first piece of a text that isn't cut: a word or a single character, with the marks behind it. */
static std::string_view firstPiece(std::string_view text) {
    // The text must not be empty, because its first byte is read below.
    size_t length = characterLength(text);
    const auto next = [&] { return text.substr(length, characterLength(text.substr(length))); };
    if (belongsToWord(text[0]))
        while (length < text.size() && belongsToWord(text[length])) length += next().size();
    while (length < text.size() && closesPhrase(next())) length += next().size();
    return text.substr(0, length);
}

namespace {

/** Fills lines with pieces of one paragraph. */
struct Paragraph {
    TTF_Font* font;
    // In pixels; 0 or less means that lines may grow without end.
    int limit;
    std::vector<TextLine>& lines;
    std::string line;
    int width = 0;

    // A word wider than a whole line is split, starting in what is left of the current line. A
    // single character is never split: one that is too wide gets a line to itself, which also ends
    // the recursion through addByCharacter.
    void add(std::string_view piece) {
        const int more = measure(font, std::string(piece));
        if (limit > 0 && width + more > limit) {
            if (more > limit && piece.size() > characterLength(piece)) return addByCharacter(piece);
            if (!line.empty()) wrap();
            if (piece == " ") return; // the blank that a line ends with
        }
        line += piece;
        width += more;
    }

    void addByCharacter(std::string_view word) {
        for (size_t length; !word.empty(); word.remove_prefix(length)) {
            length = characterLength(word);
            add(word.substr(0, length));
        }
    }

    void wrap() {
        // For a line of nothing but blanks the search gives npos, and npos + 1 is 0, so the whole
        // line is erased.
        line.erase(line.find_last_not_of(' ') + 1);
        end();
    }

    void end() {
        // Measured anew, since wrap may have cut blanks off and the widths of single pieces need
        // not add up to that of the joined line.
        lines.push_back({line, float(measure(font, line)) / TextDensity});
        line.clear();
        width = 0;
    }
};

} // namespace

/** Fonts have boxes where a control character stands. */
static std::string withoutControls(std::string_view text) {
    std::string clean;
    for (const char byte : text)
        if (byte == '\t')
            clean += ' ';
        else if (static_cast<unsigned char>(byte) >= ' ')
            clean += byte;
    return clean;
}

std::vector<TextLine> breakText(const std::string& text, const std::string& font, float size, float width) {
    std::vector<TextLine> lines;
    if (text.empty()) return lines;
    Paragraph paragraph{openFont(font, pixels(size)), int(width * TextDensity), lines, {}};
    // A line feed at the very end still opens a last, empty line: "a\n" gives two. After the last
    // paragraph `end` is npos, which stops the loop.
    for (size_t start = 0, end = 0; end != text.npos; start = end + 1) {
        end = text.find('\n', start);
        const std::string clean = withoutControls(std::string_view(text).substr(start, end - start));
        for (std::string_view rest = clean; !rest.empty();) {
            const std::string_view piece = paragraph.limit > 0 ? firstPiece(rest) : rest;
            paragraph.add(piece);
            rest.remove_prefix(piece.size());
        }
        paragraph.end();
    }
    return lines;
}

float lineHeight(float size) { return float(linePixels(size)) / TextDensity; }

static float widest(const std::vector<TextLine>& lines) {
    float width = 0;
    for (const auto& line : lines) width = std::max(width, line.width);
    return width;
}

Size textSize(const std::string& text, const std::string& font, float size, float width) {
    const auto lines = breakText(text, font, size, width);
    return {widest(lines), float(lines.size()) * lineHeight(size)};
}

// --- pictures

Surface clearSurface(int width, int height) {
    Surface surface(SDL_CreateRGBSurfaceWithFormat(0, std::max(width, 1), std::max(height, 1), 32,
                                                   SDL_PIXELFORMAT_ARGB8888));
    // White even where it is clear, or the edges of letters would turn dark.
    if (surface) SDL_FillRect(surface.get(), nullptr, 0x00FFFFFF);
    return surface;
}

/** As much of a line as fits the largest picture. */
static Surface drawLine(TTF_Font* font, const TextLine& line) {
    std::string_view rest = line.text;
    // Starts as the number of bytes, which is never less than the number of characters, so a line
    // that fits is taken whole. Only a line that is too wide gets a measured count.
    int fitting = int(rest.size()); // characters
    if (line.width * TextDensity > LargestTextPicture)
        TTF_MeasureUTF8(font, line.text.c_str(), LargestTextPicture, nullptr, &fitting);
    for (; fitting > 0 && !rest.empty(); --fitting) rest.remove_prefix(characterLength(rest));
    const std::string text = line.text.substr(0, line.text.size() - rest.size());
    return Surface(text.empty() ? nullptr : TTF_RenderUTF8_Blended(font, text.c_str(), {255, 255, 255, 255}));
}

Surface drawText(const std::vector<TextLine>& lines, const std::string& font, float size, Align align) {
    const int width = int(std::min<float>(widest(lines) * TextDensity, LargestTextPicture));
    const int height = linePixels(size);
    Surface picture = clearSurface(width, int(std::min<size_t>(height * lines.size(), LargestTextPicture)));
    TTF_Font* opened = openFont(font, pixels(size));
    if (!picture || !opened) return picture;
    // Puts the baseline at the same height for every font: at size 12 it lies 24 pixels down, so a
    // font with an ascent of 22 starts at 2.
    int y = int(pixels(size) * Baseline) - TTF_FontAscent(opened);
    for (const auto& line : lines) {
        if (y >= picture->h) break;
        if (const Surface written = drawLine(opened, line)) {
            const int room = width - written->w;
            SDL_Rect place{align == Align::left ? 0 : align == Align::center ? room / 2 : room, y, 0, 0};
            SDL_BlitSurface(written.get(), nullptr, picture.get(), &place);
        }
        y += height;
    }
    return picture;
}

} // namespace engine
