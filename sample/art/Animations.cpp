#include "sample/art/Gallery.h"
#include "sample/art/Packing.h"

namespace fs = std::filesystem;

namespace {

struct Frame {
    Row row;
    int delay;
    bool foot; // stands on its place instead of lying around it
    Point place;
};

/** Every frame of an animation is a picture of its own; its painter is told which. */
std::vector<Frame> framesOf(const Cells& cells) {
    const std::string &size = cells.at("size"), count = cells.at("frames");
    std::vector<Frame> frames;
    for (int i = 1; i <= std::stoi(count); i++) {
        std::string drawing = cells.at("drawing") + " frame=" + std::to_string(i) + " of=" + count;
        Row row{cells.at("animation"),
                "",
                std::stod(size),
                std::stod(size.substr(size.find('x') + 1)),
                drawing,
                ""};
        frames.push_back(
            {row, std::stoi(cells.at("delay")), drawing.find(" foot ") != std::string::npos, {}});
    }
    return frames;
}

/** A cut-out animation file: numbers of one or two bytes, the highest byte first. */
class AnuFile {
public:
    AnuFile(const std::vector<int>& lengths, const std::vector<Frame>& frames) {
        int count = int(frames.size()), first = 0;
        content = "FIGURE1";
        byte(int(lengths.size()));
        for (int length : lengths) numbers({first, first + length - 1}), first += length;

        // Each frame is shown once, in its order.
        numbers({count});
        for (int i = 0; i < count; i++) numbers({i}), byte(frames[size_t(i)].delay), numbers({0, 0});

        // Each frame has one part: its whole picture.
        numbers({count * 4, count});
        for (int i = 0; i < count; i++) {
            const Frame& frame = frames[size_t(i)];
            numbers({1, i, -int(frame.row.width / 2),
                     -int(frame.foot ? frame.row.height : frame.row.height / 2)});
            byte(0);
        }
        numbers({count});
        byte(1);
        numbers({count});
        for (const Frame& frame : frames)
            numbers({int(frame.place.x), int(frame.place.y), int(frame.row.width), int(frame.row.height)});
        numbers({0, 0, 0, 0, 0}); // five tables that nobody needs
    }
    std::string content;

private:
    void byte(int value) { content += char(value); }
    void numbers(std::initializer_list<int> values) {
        for (int value : values) byte(value >> 8 & 255), byte(value & 255);
    }
};

void makeAnimations(const std::string& name, const std::vector<Cells>& rows, const fs::path& folder) {
    std::vector<Frame> frames;
    std::vector<int> lengths;
    for (const Cells& row : rows) {
        std::vector<Frame> some = framesOf(row);
        lengths.push_back(int(some.size()));
        frames.insert(frames.end(), some.begin(), some.end());
    }
    std::vector<Point> sizes;
    for (const Frame& frame : frames) sizes.push_back({frame.row.width, frame.row.height});
    constexpr double wide = 1000;
    double high;
    std::vector<Point> places = pack(sizes, wide, high);
    Canvas sheet(wide, high);
    for (size_t i = 0; i < frames.size(); i++) {
        frames[i].place = places[i];
        Canvas picture(sizes[i].x, sizes[i].y);
        paint(frames[i].row, picture);
        sheet.lay(picture, places[i].x, places[i].y);
    }
    sheet.save(folder / (name + "@2x.pvr.ccz"));
    writeFile(folder / (name + ".anu"), AnuFile(lengths, frames).content);
}

} // namespace

/** The animations of one file, a row each. */
Work animationWork(const std::vector<Cells>& rows) {
    std::string name = rows[0].at("animation"), source;
    for (const Cells& row : rows)
        for (auto& [column, value] : row) source += value + '\t';
    return {name + ".anu", source, 4e5,
            [rows, name](const fs::path& folder) { makeAnimations(name, rows, folder); }};
}
