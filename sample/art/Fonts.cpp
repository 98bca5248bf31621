/*
 * Makes bitmap fonts: a picture with all characters and the text file that gives their places.
 * fontWork() collects the characters and returns a job, which runs makeFont() later. That one
 * measures the characters, packs their boxes, then paints each and writes its line in one loop.
 * Glyphs, boxes and places share their index, so none of them may be sorted on its own.
 */
#include "sample/art/Gallery.h"
#include "sample/art/Packing.h"

#include <set>
#include <stdexcept>

namespace fs = std::filesystem;

namespace {

/** The characters of a text, each as its bytes. */
std::set<std::string> characters(const std::string& text) {
    std::set<std::string> all;
    for (size_t i = 0; i < text.size();) {
        unsigned char lead = static_cast<unsigned char>(text[i]);
        // The first byte of a UTF-8 character tells its length: 字 starts with 0xe5, which is below
        // 0xf0, so it takes 3 bytes. The text must be valid UTF-8.
        size_t length = lead < 0x80 ? 1 : lead < 0xe0 ? 2 : lead < 0xf0 ? 3 : 4;
        if (lead > ' ') all.insert(text.substr(i, length));
        i += length;
    }
    return all;
}

/** From a line such as `"KEY" = "text";`. */
std::string textOf(const std::string& key, const std::string& texts) {
    const std::string head = "\n\"" + key + "\" = \"";
    const size_t found = texts.find(head), start = found + head.size();
    if (found == texts.npos) throw std::runtime_error("there is no text " + key);
    return texts.substr(start, texts.find("\";", start) - start);
}

unsigned codePoint(const std::string& letter) {
    unsigned char lead = static_cast<unsigned char>(letter[0]);
    // Takes the length marks off the first byte, then adds six bits for each further one. For 字,
    // e5 ad 97, the mask is 0x0f: 5, then 0x16d, then 0x5b57.
    unsigned code = letter.size() == 1 ? lead : lead & (0xff >> (letter.size() + 1));
    for (size_t i = 1; i < letter.size(); i++) code = code << 6 | (letter[i] & 0x3f);
    return code;
}

struct Glyph {
    std::string letter;
    cairo_text_extents_t ink; // measured from the base line, which the paths of single characters don't have
    Point box;
};

std::vector<Glyph> measured(const std::set<std::string>& letters, double size, double edge) {
    cairo_surface_t* none = cairo_recording_surface_create(CAIRO_CONTENT_ALPHA, nullptr);
    cairo_t* cr = cairo_create(none);
    cairo_select_font_face(cr, plainFont, CAIRO_FONT_SLANT_NORMAL, CAIRO_FONT_WEIGHT_BOLD);
    cairo_set_font_size(cr, size);
    std::vector<Glyph> glyphs;
    for (const std::string& letter : letters) {
        Glyph glyph{letter, {}, {}};
        cairo_text_extents(cr, letter.c_str(), &glyph.ink);
        // Room for the outline on both sides, rounded up, and one point to keep neighbours apart:
        // ink 17.3 wide with an edge of 1.4 gives ceil(20.1) + 1 = 22.
        glyph.box = {std::ceil(glyph.ink.width + 2 * edge) + 1, std::ceil(glyph.ink.height + 2 * edge) + 1};
        glyphs.push_back(glyph);
    }
    cairo_destroy(cr);
    cairo_surface_destroy(none);
    return glyphs;
}

/** A line such as "char id=48 x=2 y=60": a word and its values in pixels. */
std::string line(const std::string& word, std::initializer_list<std::pair<const char*, double>> values) {
    std::string text = word;
    // Each value is taken for a length in points and scaled to pixels, so ids and counts must
    // stand in `word` instead.
    for (auto& [name, points] : values)
        text += std::string(" ") + name + "=" + std::to_string(int(std::lround(points * Canvas::density)));
    return text;
}

void makeFont(const Cells& cells, const std::set<std::string>& letters, const fs::path& folder) {
    const std::string name = cells.at("font");
    const double size = std::stod(cells.at("size")), edge = size * 0.07,
                 wide = letters.size() > 100 ? 512 : 256;
    const std::vector<std::string> colours = split(cells.at("colours"), ' ');
    auto colour = [&](size_t i) { return Colour(uint32_t(std::stoul(colours.at(i), nullptr, 16))); };

    std::vector<Glyph> glyphs = measured(letters, size, edge);
    std::vector<Point> boxes;
    for (const Glyph& glyph : glyphs) boxes.push_back(glyph.box);
    double high;
    const std::vector<Point> places = pack(boxes, wide, high);
    Canvas page(wide, high);
    // characters() leaves the space out, so it gets a line without a picture here, and the count
    // is one above the number of glyphs.
    std::string list =
        line("info face=\"" + name + "\" bold=1", {{"size", size}}) + '\n' +
        line("common pages=1",
             {{"lineHeight", std::ceil(size * 1.25)}, {"base", size}, {"scaleW", wide}, {"scaleH", high}}) +
        "\npage id=0 file=\"" + name + ".png\"\nchars count=" + std::to_string(glyphs.size() + 1) + '\n' +
        line("char id=32 page=0 chnl=15", {{"x", 0},
                                           {"y", 0},
                                           {"width", 0},
                                           {"height", 0},
                                           {"xoffset", 0},
                                           {"yoffset", 0},
                                           {"xadvance", size * 0.3}}) +
        '\n';
    for (size_t i = 0; i < glyphs.size(); i++) {
        const Glyph& g = glyphs[i];
        Point at = places[i];
        Path shape = Path::text(g.letter, plainFont, size, at.x + g.box.x / 2, at.y + g.box.y / 2);
        // The outline is stroked at twice its width because half of it falls inside the letter,
        // where the fill then covers it.
        page.stroke(shape, 2 * edge, colour(2));
        page.fill(shape, Paint::down(at.y, at.y + g.box.y, {{0, colour(0)}, {1, colour(1)}}));
        // yoffset counts from the top of the line to the box. y_bearing is negative above the base
        // line: size 20, bearing -15 and edge 1.4 give 3.6.
        list += line("char id=" + std::to_string(codePoint(g.letter)) + " page=0 chnl=15",
                     {{"x", at.x},
                      {"y", at.y},
                      {"width", g.box.x},
                      {"height", g.box.y},
                      {"xoffset", g.ink.x_bearing - edge},
                      {"yoffset", size + g.ink.y_bearing - edge},
                      {"xadvance", g.ink.x_advance}}) +
                '\n';
    }
    page.save(folder / (name + ".png"));
    writeFile(folder / (name + ".fnt"), list);
}

} // namespace

/**
 * A bitmap font: all characters of one look in a picture, and a text file that says where each lies.
 * "letters" names them, or the keys of the game's texts that are written in it, each with a "@" in front.
 */
Work fontWork(const Cells& cells, const fs::path& tables) {
    const std::string texts = wholeFile(tables / "../../assets/Localized_zh");
    std::string text;
    for (const std::string& part : split(cells.at("letters"), ' '))
        text += part[0] == '@' ? textOf(part.substr(1), texts) : part;
    std::set<std::string> letters = characters(text);
    // What the gallery compares to see whether the font is out of date. Changed texts with the
    // same characters don't alter it, since the set is sorted and holds each character once.
    std::string source = cells.at("size") + cells.at("colours");
    for (const std::string& letter : letters) source += letter;
    // 3e5 ranks the job among pictures, which count their area in points. The function runs after
    // fontWork() has returned, so it holds copies.
    return {cells.at("font") + ".fnt", source, 3e5,
            [cells, letters](const fs::path& folder) { makeFont(cells, letters, folder); }};
}
