/*
 * Turns markup into a flat list of cells, one for each character or picture, and measures how high
 * such a list stands. `creatLabelExtHTML` splits the markup into blocks and plain stretches,
 * `getStringHTMLVector` reads one block's fields, and `append` cuts text into characters. A
 * measuring request waits in `measure` until the next text is read, and its result lands in
 * `height`. The characters' pictures are held by `Glyphs`, which the methods for them address by
 * cell or by key.
 */
#include "SkeletonFramework/UIWrapper/CStringHTMLCache.h"

#include "SkeletonFramework/UIWrapper/RichTextRows.h"

#include <algorithm>

constexpr int LargestSize = 96;
constexpr size_t LongestFontName = 100; // in bytes; each character has a copy

static std::unique_ptr<CStringHTMLCache> cache;

CStringHTMLCache* CStringHTMLCache::shareStringHTMLCache() {
    if (!cache) cache = std::make_unique<CStringHTMLCache>();
    return cache.get();
}

// Pointers got from `shareStringHTMLCache` are invalid after this, and a waiting measuring request
// is lost; the next call there makes a new object.
void CStringHTMLCache::purgeStringHTMLCache() {
    cache.reset();
    Glyphs::instance().removeUnused();
}

// --- reading

/** 0 for what isn't one. */
static int number(const std::string& text) { return int(std::strtol(text.c_str(), nullptr, 10)); }

/** "red,green,blue". A number counts only with a comma after it, the last one after two. */
static Color colorOf(const std::string& value) {
    Color color;
    const size_t red = value.find(','), green = red == value.npos ? red : value.find(',', red + 1);
    // Needs no end, since `number` stops at the first character that isn't a digit: for "255,0,0"
    // red is read from the whole text and gives 255. Only the low eight bits stay, so 256 gives 0.
    const auto channel = [&](size_t start) { return uint8_t(number(value.substr(start))); };
    if (red != value.npos) color.r = channel(0);
    if (green != value.npos) color.g = channel(red + 1), color.b = channel(green + 1);
    return color;
}

/** A cell for each character, all else like `cell`. */
static void append(std::string_view text, _CSringHTML cell, CStringHTMLCache::Cells& out) {
    for (size_t length; !text.empty(); text.remove_prefix(length)) {
        length = characterLength(text);
        cell.text = text.substr(0, length);
        out.push_back(cell);
    }
}

std::string CStringHTMLCache::getValueByKeyString(const std::string& block, const std::string& key) const {
    const std::string open = "<" + key + ">", close = "<" + key + "/>";
    // The first opening and the last closing tag count, so a value may contain its own closing
    // tag. The check below also refuses a closing tag that stands before the opening one, where
    // the length would wrap around.
    const size_t start = block.find(open), end = block.rfind(close);
    if (start != block.npos && end != block.npos && end >= start + open.size())
        return block.substr(start + open.size(), end - start - open.size());
    return key == "1" ? block : "";
}

void CStringHTMLCache::getStringHTMLVector(const std::string& block, Cells& out) const {
    const std::string text = getValueByKeyString(block, "1");
    // Fields count only after the text; where that doesn't end, after its opening tag.
    const size_t textEnd = block.find("<1/>");
    // With the text "hi" the closing tag is found at 5, and fields are read from there on, so
    // field tags written inside the text have no effect. `min` keeps the start within blocks
    // shorter than three bytes.
    const std::string fields = block.substr(std::min(block.size(), textEnd == block.npos ? 3 : textEnd));
    const auto value = [&](const char* key) { return getValueByKeyString(fields, key); };

    _CSringHTML cell;
    // A picture is a single cell whose text is the whole of field 1. Colour, font and the values
    // for taps aren't read for it.
    if (number(value("8")) != 0 && !text.empty()) {
        cell.text = text;
        cell.picture = true;
        out.push_back(cell);
        return;
    }
    cell.color = colorOf(value("2"));
    // A longer name is dropped, which leaves the cell with the label's font.
    if (std::string font = value("3"); font.size() <= LongestFontName) cell.fontName = std::move(font);
    cell.underline = number(value("4")) != 0;
    // Limited in points before the scaling to pixels: 200 counts as 96, and a negative size
    // becomes 0, which stands for the label's own.
    cell.fontSize = int(std::clamp(number(value("5")), 0, LargestSize) * TextDensity);
    cell.tag = number(value("6"));
    cell.payload = value("7");
    append(text, cell, out);
}

CStringHTMLCache::Cells CStringHTMLCache::creatLabelExtHTML(const std::string& markup) {
    Cells cells;
    size_t done = 0;
    while (true) {
        const size_t start = markup.find(BlockStart, done), body = start + BlockStart.size();
        const size_t end = start == markup.npos ? start : markup.find(BlockEnd, body);
        // Without another complete block the loop ends, and everything from `done` on is appended
        // as plain text, an unclosed block included.
        if (end == markup.npos) break;
        append(std::string_view(markup).substr(done, start - done), {}, cells);
        getStringHTMLVector(markup.substr(body, end - body), cells);
        done = end + BlockEnd.size();
    }
    append(std::string_view(markup).substr(done), {}, cells);
    // When the blocks yield no cells at all, the markup itself is shown.
    if (cells.empty()) append(markup, {}, cells);
    // Taken out of `measure`, so a request serves one text only. Font and size are filled in
    // first, because the height depends on them.
    if (const auto wanted = std::exchange(measure, std::nullopt)) {
        fillIn(cells, wanted->fontName, wanted->fontSize);
        height = float(RichTextRows(cells, wanted->width).height());
    }
    return cells;
}

int CStringHTMLCache::getUTF8Count(const std::string& text) { return int(characterCount(text)); }

// --- measuring

void CStringHTMLCache::setCreatingFontSizeAndWidth(const std::string& fontName, int fontSize, float width) {
    measure = {fontName, int(fontSize * TextDensity), width};
}

float CStringHTMLCache::getStringHeightByWidth(const std::string& markup, const std::string& fontName,
                                               int fontSize, float width) {
    setCreatingFontSizeAndWidth(fontName, fontSize, width);
    // The cells are dropped; the call is made for `height`, which it sets because a request is
    // waiting.
    creatLabelExtHTML(markup);
    return height;
}

float CStringHTMLCache::getVectorHeightByWidth(Cells cells, const std::string& fontName, int fontSize,
                                               float width) const {
    // `cells` is the method's own copy, so filling in font and size leaves the caller's cells as
    // they were.
    fillIn(cells, fontName, int(fontSize * TextDensity));
    return float(RichTextRows(cells, width).height());
}

// --- pictures of characters

Frame* CStringHTMLCache::getTexture2dByStringHTMLKey(const _CSringHTML& cell) const {
    return Glyphs::instance().glyph(cell.text, cell.fontName, cell.fontSize);
}

static _CSringHTML cellOf(const std::string& key) {
    constexpr std::string_view Separator = "<&>";
    _CSringHTML cell;
    cell.fontName = "Arial";
    cell.fontSize = 12;
    // The key is cut at the separators into character, font and size. Parts that are missing keep
    // the defaults: a key of just "A" means Arial at 12.
    const size_t text = key.find(Separator), font = text + Separator.size();
    cell.text = key.substr(0, text);
    if (text == key.npos) return cell;
    const size_t end = key.find(Separator, font);
    cell.fontName = key.substr(font, end - font);
    if (end != key.npos) cell.fontSize = number(key.substr(end + Separator.size()));
    return cell;
}

Frame* CStringHTMLCache::getTexture2dByKey(const std::string& key) const {
    return getTexture2dByStringHTMLKey(cellOf(key));
}

void CStringHTMLCache::addTexture2dWithKey(Frame* picture, const std::string& key) const {
    const _CSringHTML cell = cellOf(key);
    Glyphs::instance().set(cell.text, cell.fontName, cell.fontSize, picture);
}

void CStringHTMLCache::removeTexture2dByStringHTMLKey(const _CSringHTML& cell) const {
    Glyphs::instance().set(cell.text, cell.fontName, cell.fontSize, nullptr);
}
