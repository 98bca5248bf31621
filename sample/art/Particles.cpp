/*
 * Turns a table row into a piece of work that, given a folder, writes the particle system's
 * property list there, with the picture's name first and then the values in the order of the row.
 */
#include "sample/art/Gallery.h"

/** A particle system: the values that aren't zero, written as a property list. Colours are "…Color=rrggbb".
 */
Work particleWork(const Cells& cells) {
    return {cells.at("particles"), cells.at("picture") + cells.at("values"), 0,
            [cells](const std::filesystem::path& folder) {
                std::string entries =
                    "<key>textureFileName</key><string>" + cells.at("picture") + "</string>\n";
                auto add = [&](const std::string& name, double value) {
                    entries += "<key>" + name + "</key><real>" + std::to_string(value) + "</real>\n";
                };
                for (const std::string& value : split(cells.at("values"), ' ')) {
                    size_t is = value.find('=');
                    std::string name = value.substr(0, is), number = value.substr(is + 1);
                    if (!name.ends_with("Color")) {
                        add(name, std::stod(number));
                        continue;
                    }
                    // A colour becomes three entries: "startColor=ff8000" gives startColorRed,
                    // startColorGreen and startColorBlue. Alpha isn't among them and needs a value
                    // of its own, which passes through as a plain number.
                    Colour colour(uint32_t(std::stoul(number, nullptr, 16)));
                    add(name + "Red", colour.r);
                    add(name + "Green", colour.g);
                    add(name + "Blue", colour.b);
                }
                writeFile(folder / cells.at("particles"),
                          "<?xml version=\"1.0\" encoding=\"UTF-8\"?>\n<plist version=\"1.0\"><dict>\n" +
                              entries + "</dict></plist>\n");
            }};
}
