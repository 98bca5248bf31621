#pragma once

#include "engine/Geometry.h"
#include "engine/Surface.h"

#include <string>
#include <string_view>
#include <vector>

namespace engine {

enum class Align { left, center, right };

/** Texts are written with as many pixels a point as the pictures have. */
constexpr float TextDensity = 2;
/** Pixels a side of a text's picture: other players' texts may be of any length. */
constexpr int LargestTextPicture = 4096;

struct TextLine {
    std::string text;
    float width = 0; // in points
};

/** The lines of a text, cut at its line feeds and, with a width, wherever it would grow wider: between any
 * two Chinese characters, while Latin words stay whole where they fit. An empty text has no lines. */
std::vector<TextLine> breakText(const std::string& text, const std::string& font, float size,
                                float width = 0);

/** From one line to the next; the same for all fonts, so that a page keeps its shape whatever is installed.
 */
float lineHeight(float size);

/** What a text takes in points. Needs no renderer. */
Size textSize(const std::string& text, const std::string& font, float size, float width = 0);

/** A clear surface that turns white where something is blended onto it. */
Surface clearSurface(int width, int height);
/** The lines in white, as wide as the widest. What doesn't fit the largest picture is left out. */
Surface drawText(const std::vector<TextLine>& lines, const std::string& font, float size,
                 Align align = Align::left);

/** Bytes of the first character. */
size_t characterLength(std::string_view text);
char32_t codePoint(std::string_view character);
size_t characterCount(std::string_view text);
/** An empty text stays so. */
void dropLastCharacter(std::string& text);

} // namespace engine
