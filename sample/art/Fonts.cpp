#include "sample/art/Gallery.h"
#include "sample/art/Packing.h"

#include <set>

namespace fs = std::filesystem;

namespace {

/** The characters of a text, each as its bytes. */
std::set<std::string> characters(const std::string& text) {
    std::set<std::string> all;
    for (size_t i = 0; i < text.size();) {
        unsigned char lead = static_cast<unsigned char>(text[i]);
        size_t length = lead < 0x80 ? 1 : lead < 0xe0 ? 2 : lead < 0xf0 ? 3 : 4;
        if (lead > ' ') all.insert(text.substr(i, length));
        i += length;
    }
    return all;
}

unsigned codePoint(const std::string& letter) {
    unsigned char lead = static_cast<unsigned char>(letter[0]);
    unsigned code = letter.size() == 1 ? lead : lead & (0xff >> (letter.size() + 1));
    for (size_t i = 1; i < letter.size(); i++) code = code << 6 | (letter[i] & 0x3f);
    return code;
}

} // namespace

/**
 * A bitmap font: all characters of one look in a picture, and a text file that says where each lies.
 * "letters" names them, or files whose every character is taken, each with a "@" in front.
 */
Work fontWork(const Cells& cells, const fs::path& tables) {
    std::string text;
    for (const std::string& part : split(cells.at("letters"), ' '))
        text += part[0] == '@' ? wholeFile(tables / part.substr(1)) : part;
    std::set<std::string> letters = characters(text);
    std::string source = cells.at("size") + cells.at("colours");
    for (const std::string& letter : letters) source += letter;
    return {
        cells.at("font") + ".fnt", source, 3e5, [cells, letters](const fs::path& folder) {
            const std::string name = cells.at("font");
            const double size = std::stod(cells.at("size")), edge = size * 0.07,
                         high = std::ceil(size * 1.25);
            std::vector<std::string> colours = split(cells.at("colours"), ' ');
            auto colour = [&](size_t i) { return Colour(uint32_t(std::stoul(colours.at(i), nullptr, 16))); };

            // Measured from a common base line, which the paths of single characters don't have.
            cairo_surface_t* none = cairo_recording_surface_create(CAIRO_CONTENT_ALPHA, nullptr);
            cairo_t* cr = cairo_create(none);
            cairo_select_font_face(cr, plainFont, CAIRO_FONT_SLANT_NORMAL, CAIRO_FONT_WEIGHT_BOLD);
            cairo_set_font_size(cr, size);
            std::vector<Point> sizes;
            std::vector<cairo_text_extents_t> inks;
            for (const std::string& letter : letters) {
                cairo_text_extents_t ink;
                cairo_text_extents(cr, letter.c_str(), &ink);
                inks.push_back(ink);
                sizes.push_back({std::ceil(ink.width + 2 * edge) + 1, std::ceil(ink.height + 2 * edge) + 1});
            }
            cairo_destroy(cr);
            cairo_surface_destroy(none);

            double tall;
            const double wide = letters.size() > 100 ? 512 : 256;
            std::vector<Point> places = pack(sizes, wide, tall);
            Canvas page(wide, tall);
            auto pixels = [](double points) {
                return std::to_string(int(std::lround(points * Canvas::density)));
            };
            std::string list =
                "info face=\"" + name + "\" size=" + pixels(size) +
                " bold=1\ncommon lineHeight=" + pixels(high) + " base=" + pixels(size) +
                " scaleW=" + pixels(wide) + " scaleH=" + pixels(tall) + " pages=1\npage id=0 file=\"" + name +
                ".png\"\nchars count=" + std::to_string(letters.size() + 1) +
                "\nchar id=32 x=0 y=0 width=0 height=0 xoffset=0 yoffset=0 xadvance=" + pixels(size * 0.3) +
                " page=0 chnl=15\n";
            size_t i = 0;
            for (const std::string& letter : letters) {
                const cairo_text_extents_t& ink = inks[i];
                Point place = places[i], box = sizes[i++];
                Path shape = Path::text(letter, plainFont, size, place.x + box.x / 2, place.y + box.y / 2);
                page.stroke(shape, 2 * edge, colour(2));
                page.fill(shape, Paint::down(place.y, place.y + box.y, {{0, colour(0)}, {1, colour(1)}}));
                list += "char id=" + std::to_string(codePoint(letter)) + " x=" + pixels(place.x) +
                        " y=" + pixels(place.y) + " width=" + pixels(box.x) + " height=" + pixels(box.y) +
                        " xoffset=" + pixels(ink.x_bearing - edge) +
                        " yoffset=" + pixels(size + ink.y_bearing - edge) +
                        " xadvance=" + pixels(ink.x_advance) + " page=0 chnl=15\n";
            }
            page.save(folder / (name + ".png"));
            writeFile(folder / (name + ".fnt"), list);
        }};
}
