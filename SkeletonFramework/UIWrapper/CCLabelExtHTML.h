#pragma once

#include "SkeletonFramework/UIWrapper/CStringHTMLCache.h"
#include "SkeletonFramework/UIWrapper/Handler.h"
#include "core/property.h"

class CCLabelExtHTML;

/** Hears what happens to a rich text. `cell` is what lies under the finger, with its tag and payload. */
struct CCLabelExtHTMLDelegate : virtual Trackable {
    virtual void ccLabelExtHTMLTouchedBegin(CCLabelExtHTML* label, const _CSringHTML& cell) {}
    virtual void ccLabelExtHTMLTouchedCanceled(CCLabelExtHTML* label, const _CSringHTML& cell) {}
    /** A tap: this is how links are followed. */
    virtual void ccLabelExtHTMLTouchedEnded(CCLabelExtHTML* label, const _CSringHTML& cell) {}
    /** The typewriter has written all. */
    virtual void ccLabelExtHTMLIniteEnd(CCLabelExtHTML* label) {}
};

/** A text with colours, links and pictures in it, from the markup that `CStringHTMLCache` reads.
 *
 *  With a width it wraps, without one it stands in a single line. A typewriter writes itself bit by bit,
 *  from its position downwards. Characters are no nodes of their own: a chat window has thousands. */
class CCLabelExtHTML : public Node {
public:
    using Cells = std::vector<_CSringHTML>;

    static CCLabelExtHTML* create(const std::string& markup, Size size, Align alignment,
                                  const std::string& fontName = "Arial", float fontSize = 12,
                                  Color color = White, bool typewriter = false) {
        auto* label = make<CCLabelExtHTML>(size, alignment, fontName, fontSize, color, typewriter);
        label->setUrlString(markup);
        return label;
    }
    static CCLabelExtHTML* create(const std::string& markup, const std::string& fontName = "Arial",
                                  float fontSize = 12, Color color = White, bool typewriter = false) {
        return create(markup, {}, Align::left, fontName, fontSize, color, typewriter);
    }
    /** Of cells that have been read before. */
    static CCLabelExtHTML* create(Cells cells, Size size, Align alignment,
                                  const std::string& fontName = "Arial", float fontSize = 12,
                                  Color color = White, bool typewriter = false);
    bool init(Size size, Align alignment, const std::string& fontName, float fontSize, Color color,
              bool typewriter);

    void setUrlString(const std::string& markup);
    const std::string& getUrlString() const { return markup; }
    /** What can be read; pictures are their ids. */
    std::string getShowString() const { return textOf(cells.size()); }
    std::string shownText() const override { return textOf(shown); }

    void appendUrlString(const std::string& markup);
    /** Takes away what stands last: a whole block, or one character. */
    void eraseUrlStringIfAtLast();

    PROPERTY(Color, StringColor)
    PROPERTY(Size, LabelSize)
    PROPERTY(Align, KCCTextAlignment, Align::left)
    PROPERTY(std::string, FontName)
    /** In pixels. */
    PROPERTY(int, FontSize, 0)
    /** Sets the text anew, after a change of these. */
    void reSetChildPosition();

    PROPERTY(Weak<CCLabelExtHTMLDelegate>, Delegate)
    /** Called after a tap on any part of the text. */
    void setHandler(Handler<CCLabelExtHTML> value) { handler = std::move(value); }

    /** A blinking cursor behind the text. */
    void setShowSign(bool on);

    /** Hides the text; after `startDisplay` a character appears every `step` seconds. */
    void setDisplayWithTime(float step);
    void startDisplay();

    /** A picture of the sprite's shape, `width` points fatter, to lie behind it. */
    static RenderTexture* setStroke(const Sprite* sprite, float width, Color color);

    bool touchBegan(const Touch& touch) override;
    void touchMoved(const Touch& touch) override;
    void touchEnded(const Touch& touch) override;
    void touchCancelled(const Touch& touch) override;

protected:
    void draw(Canvas& canvas) override;

private:
    /** A cell's place, from the label's lower left. */
    struct Glyph {
        Rect place;
        Ref<Frame> picture; // fetched when it is first seen
    };
    std::string textOf(size_t firstCells) const;
    void startReveal(float step);
    void revealNext(float);
    void blink(float) { cursor = !cursor; }
    /** What the player can see there. */
    const _CSringHTML* cellAt(Point window) const;
    void drawCharacter(Canvas& canvas, size_t index);

    std::string markup;
    Cells cells;
    std::vector<Glyph> glyphs;
    size_t shown = 0; // of the cells
    bool typewriter = false, cursor = false;
    float revealStep = 0;

    Handler<CCLabelExtHTML> handler;
    bool moved = false;
    double lastTap = -1;
};
