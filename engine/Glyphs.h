#pragma once

#include "engine/Texture.h"

#include <map>
#include <tuple>

namespace engine {

/** Single characters as white pictures, for texts that are put together character by character.
 *
 *  Each is drawn once. Those of one size lie on a common sheet, so that a text is drawn in one go.
 */
class Glyphs {
public:
    static Glyphs& instance();

    /** In points: as wide as the character runs and as high as a line. Needs no renderer. */
    Size size(const std::string& character, const std::string& font, int pixels);
    /** What has no shape, such as a line feed, is clear. Null without a renderer. */
    Frame* glyph(const std::string& character, const std::string& font, int pixels);
    /** Gives a character another picture until nobody uses it; null lets go of the one it has. */
    void set(const std::string& character, const std::string& font, int pixels, Frame* picture);

    /** Drops what nobody uses. */
    void removeUnused();

private:
    struct Glyph {
        Size size;
        Ref<Frame> picture;
    };
    struct Sheet {
        Ref<Texture> texture;
        std::vector<Weak<Frame>> places; // null where there is room
    };
    Glyph& find(const std::string& character, const std::string& font, int pixels);
    Frame* draw(const std::string& character, const std::string& font, int pixels, Size size);
    Sheet* sheetWithRoom(int side, int places);

    std::map<std::tuple<std::string, std::string, int>, Glyph> glyphs;
    std::map<int, std::vector<Sheet>> sheets; // by the pixels that a character has
};

} // namespace engine
