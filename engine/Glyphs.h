#pragma once

#include "engine/Texture.h"

#include <map>
#include <tuple>

namespace engine {

/** Single characters as white textures, shared by all texts that are put together character by character. */
class Glyphs {
public:
    static Glyphs& instance();

    /** As wide as the character runs and as high as a line. What has no shape, such as a line feed, is clear.
     */
    Texture* glyph(const std::string& character, const std::string& font, int pixels);

    /** Drops what nobody uses. */
    void removeUnused();
    void removeAll() { textures.clear(); }

private:
    std::map<std::tuple<std::string, std::string, int>, Ref<Texture>> textures;
};

} // namespace engine
