#include "sample/art/Gallery.h"
#include "sample/art/Packing.h"

#include <stdexcept>

namespace fs = std::filesystem;

namespace {

/** A cut-out animation file: numbers of one, two or four bytes, the highest byte first. */
class AnuFile {
public:
    void byte(int value) { content += char(value); }
    void number(int value) { byte(value >> 8 & 255), byte(value & 255); }
    std::string content;
};

} // namespace

/**
 * The animations of one file, a row each: whole pictures that follow one another, centred on the figure's
 * place or, with "foot", standing on it. Their painter is told the frame by "frame=" and "of=".
 */
Work animationWork(const std::vector<Cells>& rows) {
    std::string name = rows[0].at("animation"), source;
    for (const Cells& row : rows)
        for (auto& [column, value] : row) source += value + '\t';
    return {name + ".anu", source, 4e5, [rows, name](const fs::path& folder) {
                struct Frame {
                    Row row;
                    bool foot;
                };
                std::vector<Frame> frames;
                std::vector<Point> sizes;
                AnuFile ranges, entries;
                for (const Cells& cells : rows) {
                    const std::string& size = cells.at("size");
                    double wide = std::stod(size), high = std::stod(size.substr(size.find('x') + 1));
                    int count = std::stoi(cells.at("frames")), delay = std::stoi(cells.at("delay"));
                    ranges.number(int(frames.size()));
                    ranges.number(int(frames.size()) + count - 1);
                    for (int i = 0; i < count; i++) {
                        entries.number(int(frames.size()));
                        entries.byte(delay);
                        entries.number(0);
                        entries.number(0);
                        std::string drawing = cells.at("drawing") + " frame=" + std::to_string(i + 1) +
                                              " of=" + std::to_string(count);
                        frames.push_back({{name, "", wide, high, drawing, ""},
                                          drawing.find(" foot ") != std::string::npos});
                        sizes.push_back({wide, high});
                    }
                }
                double high;
                const double wide = 1000;
                std::vector<Point> places = pack(sizes, wide, high);
                Canvas sheet(wide, high);
                AnuFile file;
                for (char letter : std::string("FIGURE1")) file.byte(letter);
                file.byte(int(rows.size()));
                file.content += ranges.content;
                file.number(int(frames.size()));
                file.content += entries.content;
                file.number(int(frames.size()) * 4);
                file.number(int(frames.size()));
                for (size_t i = 0; i < frames.size(); i++) {
                    const Row& row = frames[i].row;
                    Canvas frame(row.width, row.height);
                    paint(row, frame);
                    sheet.lay(frame, places[i].x, places[i].y);
                    file.number(1);
                    file.number(int(i));
                    file.number(-int(row.width / 2));
                    file.number(-int(frames[i].foot ? row.height : row.height / 2));
                    file.byte(0);
                }
                file.number(int(frames.size()));
                file.byte(1);
                file.number(int(frames.size()));
                for (size_t i = 0; i < frames.size(); i++)
                    for (double value : {places[i].x, places[i].y, frames[i].row.width, frames[i].row.height})
                        file.number(int(value));
                for (int table = 0; table < 5; table++) file.number(0);
                sheet.save(folder / (name + "@2x.pvr.ccz"));
                writeFile(folder / (name + ".anu"), file.content);
            }};
}
