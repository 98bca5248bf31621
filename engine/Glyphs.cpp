#include "engine/Glyphs.h"

#include "engine/Text.h"

namespace engine {

Glyphs& Glyphs::instance() {
    static auto* glyphs = new Glyphs; // never freed: its textures would outlive their renderer
    return *glyphs;
}

Texture* Glyphs::glyph(const std::string& character, const std::string& font, int pixels) {
    auto& texture = textures[{character, font, pixels}];
    if (!texture || !texture->sdl()) {
        const float size = static_cast<float>(pixels) / TextDensity;
        auto lines = breakText(character, font, size);
        lines.resize(1); // a line feed would make two
        texture = TextureCache::instance().fromSurface(drawText(lines, font, size).get(), TextDensity);
    }
    return texture;
}

void Glyphs::removeUnused() {
    std::erase_if(textures, [](auto& entry) { return !entry.second || !entry.second->isShared(); });
}

} // namespace engine
