/*
 * Turns a table row that names pictures into work that draws them all onto one sheet and writes a
 * property list beside it. The pictures are chosen at once, while the drawing waits in a function
 * handed back with the work. When that runs, the sizes are packed first, because the sheet's
 * height comes out of the packing; the drawing and the list then use the same places.
 */
#include "sample/art/Gallery.h"
#include "sample/art/Packing.h"

#include <stdexcept>

namespace fs = std::filesystem;

// Fills rows from left to right in the order given, with gaps of 1, and leaves the height needed
// in `high`. At width 512, sizes 300x100 and 250x80 land at (1, 1) and (1, 102), since 302 + 250 +
// 1 is too wide, and `high` becomes 183.
std::vector<Point> pack(const std::vector<Point>& sizes, double width, double& high) {
    std::vector<Point> places;
    double x = 1, y = 1, tallest = 0;
    for (Point size : sizes) {
        // The first picture of a row stays there even if it is wider than the sheet.
        if (x > 1 && x + size.x + 1 > width) x = 1, y += tallest + 1, tallest = 0;
        places.push_back({x, y});
        x += size.x + 1;
        tallest = std::max(tallest, size.y);
    }
    high = y + tallest + 1;
    return places;
}

/** Several pictures in one, with a property list that says where each lies. "frames" names single ids and
 * spans. */
Work sheetWork(const Cells& cells, const std::vector<Row>& pictures) {
    std::vector<Row> frames;
    for (const std::string& span : split(cells.at("frames"), ' ')) {
        size_t dash = span.find('-');
        // `stoi` stops at the dash, so "12-15" gives 12 and 15, while a bare "7" is a span of one.
        int from = std::stoi(span), to = dash == std::string::npos ? from : std::stoi(span.substr(dash + 1));
        for (const Row& row : pictures) {
            int id = std::atoi(row.file.c_str());
            if (row.file == std::to_string(id) + "@2x.png" && id >= from && id <= to) frames.push_back(row);
        }
    }
    if (frames.empty()) throw std::runtime_error(cells.at("sheet") + ": none of its pictures is in a table");
    std::string source = cells.at("picture");
    for (const Row& row : frames)
        source +=
            '\n' + row.file + row.drawing + std::to_string(row.width) + 'x' + std::to_string(row.height);

    std::string picture = cells.at("picture");
    return {cells.at("sheet"), source, 1e5,
            [frames, picture, list = cells.at("sheet")](const fs::path& folder) {
                std::vector<Point> sizes;
                for (const Row& row : frames) sizes.push_back({row.width, row.height});
                double high;
                const double wide = 512;
                std::vector<Point> places = pack(sizes, wide, high);
                Canvas sheet(wide, high);
                std::string entries;
                for (size_t i = 0; i < frames.size(); i++) {
                    Canvas frame(frames[i].width, frames[i].height);
                    paint(frames[i], frame);
                    sheet.lay(frame, places[i].x, places[i].y);
                    auto pixels = [](double points) { return std::to_string(int(points * Canvas::density)); };
                    std::string size = "{" + pixels(frames[i].width) + "," + pixels(frames[i].height) + "}";
                    entries += "<key>" + frames[i].file + "</key><dict><key>frame</key><string>{{" +
                               pixels(places[i].x) + "," + pixels(places[i].y) + "}," + size +
                               "}</string><key>offset</key><string>{0,0}</string><key>rotated</key><false/"
                               "><key>sourceSize</key><string>" +
                               size + "</string></dict>\n";
                }
                sheet.save(folder / picture);
                writeFile(folder / list, "<?xml version=\"1.0\" encoding=\"UTF-8\"?>\n<plist "
                                         "version=\"1.0\"><dict>\n<key>frames</key><dict>\n" +
                                             entries +
                                             "</dict>\n<key>metadata</key><dict><key>format</key><integer>2</"
                                             "integer><key>textureFileName</key><string>" +
                                             picture + "</string></dict>\n</dict></plist>\n");
            }};
}
