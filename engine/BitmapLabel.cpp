/*
 * Sets text from letters cut out of a picture. A font description is parsed once for each full
 * path into a glyph table that labels share. The layout walks the text with a pen and stores a
 * source and a place for each letter; drawing only copies these. Without a font both steps go to
 * Label, so the font is fetched before Label's own init runs.
 */
#include "engine/BitmapLabel.h"

#include "engine/Canvas.h"
#include "engine/Files.h"

#include <algorithm>
#include <cstdlib>
#include <sstream>
#include <unordered_map>

namespace engine {

/** All in pixels; heights count from a line's top. */
struct BitmapFont {
    struct Glyph {
        Rect source;
        Point offset;
        float advance = 0;
    };
    std::string picture;
    float lineHeight = 0;
    std::unordered_map<char32_t, Glyph> glyphs;
};

/** The value behind ` key=` in a line such as `char id=48 x=2 y=60 width=18`. */
static std::string value(const std::string& line, const std::string& key) {
    // The space in front and the equals sign behind make the key match whole, so `x` doesn't find
    // `xoffset=`. In `char id=48 x=2` the key `id` is found at 4, and its value starts at 4 + 2 +
    // 2 = 8.
    const size_t found = line.find(' ' + key + '=');
    if (found == line.npos) return {};
    const size_t start = found + key.size() + 2;
    // Quoted values may hold spaces. Where the closing quote or, below, the next space is missing,
    // the length comes out huge and substr stops at the end of the line.
    if (line[start] == '"') return line.substr(start + 1, line.find('"', start + 1) - start - 1);
    return line.substr(start, line.find(' ', start) - start);
}

static float number(const std::string& line, const char* key) {
    // A missing key counts as 0, since strtol finds no digits in an empty text.
    return float(std::clamp(std::strtol(value(line, key).c_str(), nullptr, 10), -9999L, 9999L));
}

static std::shared_ptr<const BitmapFont> read(const std::string& path) {
    const auto content = Files::instance().read(path);
    if (!content) return nullptr;
    auto font = std::make_shared<BitmapFont>();
    std::istringstream lines(*content);
    for (std::string line; std::getline(lines, line);) {
        if (line.starts_with("common ")) {
            font->lineHeight = number(line, "lineHeight");
        } else if (line.starts_with("page ") && font->picture.empty()) {
            // The picture is looked for beside the font file: `./fonts/a.fnt` with `file="a.png"`
            // gives `./fonts/a.png`.
            font->picture = path.substr(0, path.rfind('/') + 1) + value(line, "file");
        } else if (line.starts_with("char ")) {
            const auto id = static_cast<char32_t>(std::strtoul(value(line, "id").c_str(), nullptr, 10));
            font->glyphs[id] = {
                {number(line, "x"), number(line, "y"), number(line, "width"), number(line, "height")},
                {number(line, "xoffset"), number(line, "yoffset")},
                number(line, "xadvance")};
        }
    }
    if (!font->glyphs.empty() && TextureCache::instance().has(font->picture)) return font;
    logOnce("Broken bitmap font: " + path);
    return nullptr;
}

static std::shared_ptr<const BitmapFont> fontOf(const std::string& file) {
    static std::unordered_map<std::string, std::shared_ptr<const BitmapFont>> fonts;
    const std::string path = Files::instance().fullPath(file);
    if (path.empty()) return nullptr;
    // A broken file keeps its null entry and is parsed only once. A file that isn't found gets no
    // entry, so a later label looks for it again.
    const auto [place, isNew] = fonts.try_emplace(path);
    if (isNew) place->second = read(path);
    return place->second;
}

bool BitmapLabel::init(const std::string& text, const std::string& file, float size) {
    bitmaps = fontOf(file);
    return Label::init(text, "Arial", size);
}

void BitmapLabel::layOut() {
    if (!bitmaps) return Label::layOut();
    letters.clear();
    const std::string text = shownText();
    Point pen; // from the upper left, downwards
    float width = 0;
    for (std::string_view rest = text; !rest.empty(); rest.remove_prefix(characterLength(rest))) {
        const std::string character(rest.substr(0, characterLength(rest)));
        const char32_t code = codePoint(character);
        if (code == '\n') pen = {0, pen.y + bitmaps->lineHeight};
        const auto found = bitmaps->glyphs.find(code);
        if (found == bitmaps->glyphs.end()) {
            if (code != '\n') logOnce("Missing character: " + character + " in " + bitmaps->picture);
            continue;
        }
        const auto& glyph = found->second;
        // For now y counts downwards and means the letter's upper edge; it can't be turned round
        // before the height of the whole text is known.
        letters.push_back({glyph.source, {pen + glyph.offset, glyph.source.size()}});
        pen.x += glyph.advance;
        width = std::max(width, pen.x);
    }
    const float height = text.empty() ? 0 : pen.y + bitmaps->lineHeight;
    for (auto& [source, place] : letters) {
        // Here top() is still the lower edge. In one line of 20, a glyph 12 high with offset 3 has
        // top() = 15, so y becomes 5 and its upper edge 17.
        place.y = height - place.top();
        place = {place.origin() * (1 / TextDensity), place.size() * (1 / TextDensity)};
    }
    take(Size{width, height} * (1 / TextDensity));
}

void BitmapLabel::draw(Canvas& canvas) {
    if (!bitmaps) return Label::draw(canvas);
    const Texture* picture = TextureCache::instance().texture(bitmaps->picture);
    if (!picture) return;
    for (const auto& [source, place] : letters)
        canvas.picture(*picture, source, {place.origin() + textArea().origin(), place.size()},
                       {color(), opacity()});
}

} // namespace engine
