#include "sample/art/Gallery.h"
#include "sample/art/Packing.h"

#include <algorithm>
#include <span>
#include <stdexcept>

namespace fs = std::filesystem;

namespace {

struct Frame {
    Row row;
    int delay;
    bool foot; // stands on its place instead of lying around it
    int sheet;
    Point place;
};

/** In square points. A long animation gets several sheets, so that none holds up a frame as it is loaded. */
constexpr double LargestSheet = 120000;
constexpr int MostSheets = 32;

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
            {row, std::stoi(cells.at("delay")), drawing.find(" foot ") != std::string::npos, 0, {}});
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
            byte(frame.sheet << 3);
        }
        numbers({count});
        byte(frames.back().sheet + 1);
        for (int sheet = 0; sheet <= frames.back().sheet; sheet++) {
            const auto onSheet = std::ranges::equal_range(frames, sheet, {}, &Frame::sheet);
            numbers({int(onSheet.size())});
            for (const Frame& frame : onSheet)
                numbers(
                    {int(frame.place.x), int(frame.place.y), int(frame.row.width), int(frame.row.height)});
        }
        numbers({0, 0, 0, 0, 0}); // five tables that nobody needs
    }
    std::string content;

private:
    void byte(int value) { content += char(value); }
    void numbers(std::initializer_list<int> values) {
        for (int value : values) byte(value >> 8 & 255), byte(value & 255);
    }
};

/** Gives the frames their places on it. */
void makeSheet(std::span<Frame> frames, const fs::path& file) {
    std::vector<Point> sizes;
    for (const Frame& frame : frames) sizes.push_back({frame.row.width, frame.row.height});
    double wide = 0, high;
    const std::vector<Point> places = pack(sizes, 1000, high);
    for (size_t i = 0; i < frames.size(); i++) wide = std::max(wide, places[i].x + sizes[i].x + 1);
    Canvas sheet(wide, high);
    for (size_t i = 0; i < frames.size(); i++) {
        frames[i].place = places[i];
        Canvas picture(sizes[i].x, sizes[i].y);
        paint(frames[i].row, picture);
        sheet.lay(picture, places[i].x, places[i].y);
    }
    sheet.save(file);
}

void makeAnimations(const std::string& name, const std::vector<Cells>& rows, const fs::path& folder) {
    std::vector<Frame> frames;
    std::vector<int> lengths;
    for (const Cells& row : rows) {
        std::vector<Frame> some = framesOf(row);
        lengths.push_back(int(some.size()));
        frames.insert(frames.end(), some.begin(), some.end());
    }
    int last = 0;
    double filled = 0;
    for (Frame& frame : frames) {
        const double area = frame.row.width * frame.row.height;
        if (filled > 0 && filled + area > LargestSheet) last++, filled = 0;
        filled += area;
        frame.sheet = last;
    }
    if (last >= MostSheets) throw std::runtime_error("too many frames for one file");
    for (int sheet = 0; sheet <= last; sheet++)
        makeSheet(std::ranges::equal_range(frames, sheet, {}, &Frame::sheet),
                  folder / (name + (sheet > 0 ? "-" + std::to_string(sheet) : "") + "@2x.pvr.ccz"));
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
