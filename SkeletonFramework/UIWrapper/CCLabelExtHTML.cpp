/*
 * Lays out rich text as one rectangle for each character or picture and draws these itself. Markup
 * is read into `cells`, and `reSetChildPosition` turns them into `glyphs`. Drawing and taps use
 * one index for both, so a change of the cells has to be followed by a new layout. `shown` says
 * how many cells are drawn and can be tapped, and the timers raise it to reveal the text.
 */
#include "SkeletonFramework/UIWrapper/CCLabelExtHTML.h"

#include "SkeletonFramework/UIWrapper/RichTextRows.h"
#include "SkeletonFramework/UIWrapper/SceneOrder.h"

#include <numbers>

constexpr float TypewriterStep = 0.1f, CursorStep = 0.5f;
constexpr float DragDistance = 15; // a finger that has moved farther doesn't tap
constexpr Color CursorColor{127, 127, 255}, RimColor{1, 1, 1};

// --- the text

bool CCLabelExtHTML::init(Size size, Align alignment, const std::string& fontName, float fontSize,
                          Color color, bool types) {
    setLabelSize(size);
    setKCCTextAlignment(alignment);
    setFontName(fontName);
    setFontSize(int(fontSize * TextDensity));
    setStringColor(color);
    typewriter = types;
    setTouch(TouchMode::single, TouchPriority::Control);
    setTouchEnabled(true);
    return true;
}

// Such a label has no markup at first: `getUrlString` is empty and `eraseUrlStringIfAtLast` does
// nothing.
CCLabelExtHTML* CCLabelExtHTML::create(Cells cells, Size size, Align alignment, const std::string& fontName,
                                       float fontSize, Color color, bool typewriter) {
    auto* label = make<CCLabelExtHTML>(size, alignment, fontName, fontSize, color, typewriter);
    label->cells = std::move(cells);
    label->reSetChildPosition();
    return label;
}

void CCLabelExtHTML::setUrlString(const std::string& text) {
    markup = text;
    cells = CStringHTMLCache::shareStringHTMLCache()->creatLabelExtHTML(markup);
    reSetChildPosition();
}

void CCLabelExtHTML::appendUrlString(const std::string& text) {
    std::ranges::move(CStringHTMLCache::shareStringHTMLCache()->creatLabelExtHTML(text),
                      std::back_inserter(cells));
    markup += text;
    reSetChildPosition();
}

void CCLabelExtHTML::eraseUrlStringIfAtLast() {
    if (cells.empty() || markup.empty()) return;
    // Without a block `rfind` gives npos, and so does the `find` that starts there. A block counts
    // only when it ends the markup: it is cut off whole and the rest is read anew. Otherwise one
    // character leaves the markup and one cell leaves with it.
    const size_t block = markup.rfind(CStringHTMLCache::BlockStart);
    const size_t end = markup.find(CStringHTMLCache::BlockEnd, block);
    if (end != markup.npos && end + CStringHTMLCache::BlockEnd.size() == markup.size())
        return setUrlString(markup.substr(0, block));
    dropLastCharacter(markup);
    cells.pop_back();
    reSetChildPosition();
}

std::string CCLabelExtHTML::textOf(size_t firstCells) const {
    std::string text;
    for (size_t i = 0; i < firstCells; ++i) text += cells[i].text;
    return text;
}

// --- places

void CCLabelExtHTML::reSetChildPosition() {
    fillIn(cells, getFontName(), getFontSize());
    for (_CSringHTML& cell : cells)
        if (cell.color == White) cell.color = getStringColor();

    const RichTextRows text(cells, getLabelSize().width);
    const float width = getLabelSize().width > 0 ? getLabelSize().width : text.width();
    const int emptyHeight = getFontSize() + 3;
    int y = typewriter ? 0 : text.height();
    glyphs.clear();
    for (const auto& row : text.rows) {
        if (row.begin == row.end) continue;
        // Ordinary rows of 20 and 24 lie at 24 and 0, so the last ends at the label's bottom. A
        // typewriter with font size 20 puts them at -23 and -48.
        y -= row.height;
        // A typewriter leaves a narrow gap between rows, and begins a little lower.
        if (typewriter) y = std::min(y - 1, -emptyHeight);
        // An alignment of 0, 1 or 2 starts a row of 60 in a width of 100 at 0, 20 or 40.
        float x = (width - row.width) * float(getKCCTextAlignment()) / 2;
        for (size_t i = row.begin; i < row.end; ++i) {
            glyphs.push_back({{{x, float(y)}, text.sizes[i]}, {}});
            x += text.sizes[i].width;
        }
    }
    setContentSize({width, float(text.height() ? text.height() : emptyHeight)});
    shown = cells.size();
    if (typewriter) {
        shown = std::min<size_t>(shown, 1);
        startReveal(TypewriterStep);
    }
}

// --- appearing bit by bit

void CCLabelExtHTML::startReveal(float step) {
    unschedule(&CCLabelExtHTML::revealNext);
    schedule(&CCLabelExtHTML::revealNext, step);
}

void CCLabelExtHTML::revealNext(float) {
    // The tick after the last cell ends the reveal: three typewriter cells begin with one shown,
    // two ticks add the others and the third reports. The timer stops before the delegate is told,
    // so a new text set there keeps its own timer.
    if (shown < cells.size()) return void(++shown);
    unschedule(&CCLabelExtHTML::revealNext);
    if (typewriter && getDelegate()) getDelegate()->ccLabelExtHTMLIniteEnd(this);
}

void CCLabelExtHTML::setDisplayWithTime(float step) {
    // Comes after the text is set, because `reSetChildPosition` sets `shown` anew.
    revealStep = step;
    shown = 0;
}

void CCLabelExtHTML::startDisplay() { startReveal(revealStep); }

void CCLabelExtHTML::setShowSign(bool on) {
    cursor = false;
    if (on)
        schedule(&CCLabelExtHTML::blink, CursorStep);
    else
        unschedule(&CCLabelExtHTML::blink);
}

// --- drawing

void CCLabelExtHTML::draw(Canvas& canvas) {
    // Half a point, but at least one pixel: at 1 pixel a point the line is 1 point thick, at 4 it
    // is 0.5.
    const float line = std::max(0.5f, 1 / canvas.pixelsPerPoint().y);
    for (size_t i = 0; i < shown; ++i) drawCharacter(canvas, i);
    // A second pass, so that no character or rim covers an underline.
    for (size_t i = 0; i < shown; ++i) {
        const Rect& place = glyphs[i].place;
        if (cells[i].underline)
            canvas.rectangle({place.x, place.y, place.width, line}, cells[i].color, opacity());
    }
    if (!cursor) return;
    const Rect last = glyphs.empty() ? Rect() : glyphs.back().place;
    canvas.rectangle({last.right() + 1, last.y, line, float(getFontSize())}, CursorColor, opacity());
}

/** The character in its colour with a dark pixel all around. One such picture draws many times faster than
 * ten tinted ones. */
static Frame* rimmedPictureOf(const _CSringHTML& cell) {
    const float size = float(cell.fontSize) / TextDensity;
    const Surface letter = drawText(breakText(cell.text, cell.fontName, size), cell.fontName, size);
    const Surface picture = letter ? clearSurface(letter->w + 2, letter->h + 2) : nullptr;
    if (!picture) return nullptr;
    const auto stamp = [&](int x, int y, Color color) {
        SDL_Rect place{x, y, 0, 0};
        SDL_SetSurfaceColorMod(letter.get(), color.r, color.g, color.b);
        SDL_BlitSurface(letter.get(), nullptr, picture.get(), &place);
    };
    SDL_FillRect(picture.get(), nullptr, 0); // dark where it is clear, as the rim is
    // Nine dark copies at offsets 0 to 2 surround the coloured one at 1, 1, which has to come last
    // to lie on top.
    for (int x = 0; x <= 2; ++x)
        for (int y = 0; y <= 2; ++y) stamp(x, y, RimColor);
    stamp(1, 1, cell.color);
    return Frame::create(TextureCache::instance().fromSurface(picture.get(), TextDensity));
}

void CCLabelExtHTML::drawCharacter(Canvas& canvas, size_t index) {
    auto& [place, picture] = glyphs[index];
    // Tested before the picture is fetched, so characters that are never in sight cost no texture.
    if (place.isEmpty() || !canvas.transform.bounds(place).overlaps(canvas.clip())) return;
    const _CSringHTML& cell = cells[index];
    const bool hasRim = cell.shadow && !cell.picture;
    if (!picture || !picture->texture()->sdl()) picture = hasRim ? rimmedPictureOf(cell) : pictureOf(cell);
    if (!picture) return;
    constexpr float Rim = 1 / TextDensity;
    // The rim makes the picture one pixel larger on each side, so it starts that much lower and
    // farther left and the letter stays in its place.
    const Rect target = hasRim ? Rect(place.origin() - Point{Rim, Rim}, picture->size()) : place;
    canvas.picture(*picture->texture(), picture->source(), target,
                   {hasRim || cell.picture ? White : cell.color, opacity()});
}

RenderTexture* CCLabelExtHTML::setStroke(const Sprite* sprite, float width, Color color) {
    constexpr int Steps = 12;
    const Size size = sprite->contentSize();
    // Leaves room for the stroke on all sides: a sprite of 10 by 20 with width 2 needs 14 by 24.
    // The twelve copies stand 30 degrees apart on a circle around this point.
    const Point center{size.width / 2 + width, size.height / 2 + width};
    auto* stroke = RenderTexture::create({2 * center.x, 2 * center.y});
    auto* copy = Sprite::create(sprite->frame());
    copy->setColor(color);
    for (int step = 0; step < Steps; ++step) {
        const float angle = float(step) * 2 * std::numbers::pi_v<float> / Steps;
        copy->setPosition(center + Point{std::cos(angle), std::sin(angle)} * width);
        stroke->add(copy);
    }
    stroke->setPosition(sprite->box().center());
    return stroke;
}

// --- taps

const _CSringHTML* CCLabelExtHTML::cellAt(Point window) const {
    // Cells not revealed yet can't be hit. The result points into `cells` and is void once the
    // text changes.
    if (!isShown() || !isUnclippedAt(window)) return nullptr;
    const Point place = ownPoint(window);
    for (size_t i = 0; i < shown; ++i)
        if (glyphs[i].place.contains(place)) return &cells[i];
    return nullptr;
}

bool CCLabelExtHTML::touchBegan(const Touch& touch) {
    const _CSringHTML* found = cellAt(touch.position);
    if (!found || lastTap == Director::instance().now()) return false;
    moved = false;
    const _CSringHTML cell = *found; // the listener may change the text
    if (getDelegate()) getDelegate()->ccLabelExtHTMLTouchedBegin(this, cell);
    return true;
}

void CCLabelExtHTML::touchMoved(const Touch& touch) {
    // Each axis counts by itself, from where the finger came down, and coming back doesn't clear
    // `moved`.
    const Point way = touch.position - touch.start;
    if (std::abs(way.x) > DragDistance || std::abs(way.y) > DragDistance) moved = true;
}

/** A second tap in the same frame doesn't count. */
void CCLabelExtHTML::touchEnded(const Touch& touch) {
    // The cell under the finger now is the one reported, even if the touch began on another.
    const _CSringHTML* found = cellAt(touch.position);
    if (!found || moved) return;
    lastTap = Director::instance().now();
    const _CSringHTML cell = *found;
    if (getDelegate()) getDelegate()->ccLabelExtHTMLTouchedEnded(this, cell);
    handler(this);
}

void CCLabelExtHTML::touchCancelled(const Touch& touch) {
    const _CSringHTML* found = cellAt(touch.position);
    if (!found) return;
    const _CSringHTML cell = *found;
    if (getDelegate()) getDelegate()->ccLabelExtHTMLTouchedCanceled(this, cell);
}
