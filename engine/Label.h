#pragma once

#include "engine/Node.h"
#include "engine/Text.h"
#include "engine/Texture.h"

namespace engine {

/** A text in a system font or a font file.
 *
 *  Its content size is right at once, without a frame drawn: without dimensions the text stands in one line
 * and the label is as large as the text; with a width it wraps and grows downwards; with a height too the
 * label keeps its dimensions, and lines that don't fit stand out at its lower edge. */
class Label : public Node {
public:
    enum class VerticalAlign { top, center, bottom };

    static Label* create(const std::string& text, std::string_view font = "Arial", float size = 12) {
        return make<Label>(text, std::string(font), size);
    }
    static Label* create(const std::string& text, Size dimensions, Align align = Align::left,
                         const std::string& font = "Arial", float size = 12) {
        return make<Label>(text, dimensions, align, font, size);
    }
    bool init(const std::string& text, const std::string& font, float size) {
        return init(text, {}, Align::left, font, size);
    }
    bool init(const std::string& text, Size dimensions, Align align, const std::string& font, float size);

    const std::string& text() const { return words; }
    void setText(const std::string& text);
    std::string shownText() const override { return words; }

    Size dimensions() const { return room; }
    void setDimensions(Size dimensions);
    void setAlign(Align align, VerticalAlign vertical = VerticalAlign::top);
    const std::string& font() const { return family; }
    float fontSize() const { return size; }
    void setFont(const std::string& font, float size);
    /** A rim around the letters, `width` points wide. It takes no room. */
    void setOutline(Color color, float width = 1);

protected:
    /** Measures the text and takes its size. Whatever changes the text calls it. */
    virtual void layOut();
    void draw(Canvas& canvas) override;
    virtual Color inkColor() const { return color(); }
    /** Where the text stands, from the node's lower left. */
    const Rect& textArea() const { return area; }
    Rect lastLine() const;
    /** Places a text of this size in the dimensions. */
    void take(Size text);

private:
    void render();
    std::string words, family;
    float size = 0;
    Size room;
    Align align = Align::left;
    VerticalAlign vertical = VerticalAlign::top;
    Color rimColor;
    float rim = 0;
    std::vector<TextLine> lines;
    Rect area;
    Ref<Texture> picture; // the letters and, below them, their rim
    bool rendered = false;
};

} // namespace engine
