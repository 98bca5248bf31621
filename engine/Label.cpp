/*
 * Lays out a text at once and draws its picture late. Each change of text, font, room or alignment
 * runs layOut(), which breaks the lines, sets the content size and marks the picture as outdated.
 * draw() then has render() make a new texture, but only when the text is in sight. With an
 * outline, the texture holds the letters in its upper half and their grown copy in the lower one,
 * and the two are drawn over each other in their own colours.
 */
#include "engine/Label.h"

#include "engine/Canvas.h"
#include "engine/Files.h"

#include <numbers>

namespace engine {

/** How much of the free room lies before the text: none, half of it or all. */
static float shareOf(auto align) { return float(align) / 2; }

bool Label::init(const std::string& text, Size dimensions, Align newAlign, const std::string& newFont,
                 float newSize) {
    words = text;
    room = dimensions;
    align = newAlign;
    family = newFont;
    size = newSize;
    setAnchor(0.5f, 0.5f);
    layOut();
    return true;
}

void Label::setText(const std::string& text) {
    if (words == text) return;
    words = text;
    layOut();
}

void Label::setDimensions(Size dimensions) {
    room = dimensions;
    layOut();
}

// The header's default for the second argument is top, so a call with one argument also resets the
// vertical alignment.
void Label::setAlign(Align newAlign, VerticalAlign newVertical) {
    align = newAlign;
    vertical = newVertical;
    layOut();
}

void Label::setFont(const std::string& newFont, float newSize) {
    family = newFont;
    size = newSize;
    layOut();
}

// The colour is applied while drawing, so only another width needs a new picture. The layout
// stays, as the rim takes no room.
void Label::setOutline(Color color, float width) {
    rimColor = color;
    if (rim == width) return;
    rim = width;
    rendered = false;
}

void Label::layOut() {
    // Breaks shownText(), not the stored words, so a subclass can show something else than what
    // text() returns.
    lines = breakText(shownText(), family, size, room.width);
    float width = 0;
    for (const auto& line : lines) width = std::max(width, line.width);
    take({width, float(lines.size()) * lineHeight(size)});
    rendered = false;
}

void Label::take(Size text) {
    const Size box{room.width > 0 ? room.width : text.width, room.height > 0 ? room.height : text.height};
    // y counts from below, hence 1 - share: a text 20 high at the top of a box 50 high starts at y
    // = 30. One 50 high in a box of 20 starts at -30 and stands out below.
    area = {{(box.width - text.width) * shareOf(align), (box.height - text.height) * (1 - shareOf(vertical))},
            text};
    setContentSize(box);
}

Rect Label::lastLine() const {
    if (lines.empty()) return area;
    const float width = lines.back().width;
    return {area.x + (area.width - width) * shareOf(align), area.y, width, lineHeight(size)};
}

// --- drawing

/** Sets the letters above a copy of them that is grown by the rim: two colours from one texture. */
static Surface withRim(SDL_Surface& letters, float rim, int margin) {
    constexpr int Steps = 16;
    // Cut so that the sheet with its margins, and with both halves in height, stays within
    // LargestTextPicture.
    const SDL_Rect part{0, 0, std::min(letters.w, LargestTextPicture - 2 * margin),
                        std::min(letters.h, LargestTextPicture / 2 - 2 * margin)};
    const int height = part.h + 2 * margin;
    Surface sheet = clearSurface(part.w + 2 * margin, 2 * height);
    if (!sheet) return sheet;
    SDL_Rect place{margin, margin, 0, 0};
    SDL_BlitSurface(&letters, &part, sheet.get(), &place);
    // The rim is the letters stamped 16 times around a circle, 22.5 degrees apart. The place is
    // set anew for each stamp because SDL_BlitSurface writes the clipped area back into it.
    for (int step = 0; step < Steps; ++step) {
        const float angle = float(step) * 2 * std::numbers::pi_v<float> / Steps;
        place = {margin + int(std::lround(rim * std::cos(angle))),
                 height + margin + int(std::lround(rim * std::sin(angle))), 0, 0};
        SDL_BlitSurface(&letters, &part, sheet.get(), &place);
    }
    return sheet;
}

static int marginOf(float rimPixels) { return rimPixels > 0 ? int(std::ceil(rimPixels)) + 1 : 0; }

void Label::render() {
    // Set before anything can fail, so that a text that can't be drawn isn't tried again in every
    // frame.
    rendered = true;
    picture = nullptr;
    if (area.isEmpty()) return;
    Surface letters = drawText(lines, family, size, align);
    const float pixels = rim * TextDensity;
    if (letters && pixels > 0) letters = withRim(*letters, pixels, marginOf(pixels));
    picture = TextureCache::instance().fromSurface(letters.get(), TextDensity);
    if (!picture) logOnce(std::string("Can't draw a text: ") + SDL_GetError());
}

void Label::draw(Canvas& canvas) {
    if (picture && !picture->sdl()) rendered = false; // the window has been made anew
    if (!rendered && canvas.transform.bounds(area).overlaps(canvas.clip())) render();
    if (!picture) return;
    const Size sheet = picture->pixels();
    const Size part{sheet.width, rim > 0 ? sheet.height / 2 : sheet.height};
    // The picture of a huge text holds only its upper left.
    const Size shown = part * (1 / TextDensity);
    const float margin = float(marginOf(rim * TextDensity)) / TextDensity;
    // Hung from the upper left, so that a cut picture still has its first line in the right place.
    const Rect target({area.x - margin, area.top() + margin - shown.height}, shown);
    // The rim goes first, as the letters must cover its middle.
    if (rim > 0) canvas.picture(*picture, {{0, part.height}, part}, target, {rimColor, opacity()});
    canvas.picture(*picture, {{}, part}, target, {inkColor(), opacity()});
}

} // namespace engine
