#pragma once

#include "core/game.h"

#include <optional>

/** What is the same for all characters of a block. A copy costs a pointer, however long the text is: others
 *  write it, and it may be as long as the block. */
class SharedText {
public:
    SharedText() = default;
    SharedText(std::string value) : text(std::make_shared<const std::string>(std::move(value))) {}
    operator const std::string&() const {
        static const std::string none;
        return text ? *text : none;
    }
    friend bool operator==(const std::string& a, const SharedText& b) {
        return a == static_cast<const std::string&>(b);
    }

private:
    std::shared_ptr<const std::string> text;
};

/** One character of a rich text, or a picture in it. */
struct _CSringHTML {
    std::string text; // of a picture its id
    Color color;      // pure white stands for the label's own colour
    std::string fontName;
    bool underline = false;
    int fontSize = 0; // in pixels; without a size or a font the cell has the label's
    int tag = 0;      // for whoever hears of a tap on the cell, as is the payload
    SharedText payload;
    bool picture = false;
    bool shadow = false; // gives a character a dark rim
};

/** Reads the markup in which chat lines, tips and links are written, and keeps their characters' pictures.
 *
 *  Text stands in blocks, or as it is: "<vuk><1>text<1/><2>255,0,0<2/><vuk/> and more". A block's fields:
 *
 *  | 1 | its text                           | 5 | font size in points            |
 *  | 2 | colour                             | 6 | a number for taps              |
 *  | 3 | font                               | 7 | a text for taps                |
 *  | 4 | underlined if not 0                | 8 | a picture if not 0; 1 names it |
 *
 *  What isn't well formed is shown as it stands. */
class CStringHTMLCache {
public:
    static CStringHTMLCache* shareStringHTMLCache();
    static void purgeStringHTMLCache();

    static constexpr std::string_view BlockStart = "<vuk>", BlockEnd = "<vuk/>";

    using Cells = std::vector<_CSringHTML>;
    Cells creatLabelExtHTML(const std::string& markup);
    /** Appends the cells of what stands between "<vuk>" and "<vuk/>". */
    void getStringHTMLVector(const std::string& block, Cells& out) const;
    /** The value of a field; for a missing field 1 the whole block. */
    std::string getValueByKeyString(const std::string& block, const std::string& key) const;

    /** How high a text becomes in a label of this width. */
    float getStringHeightByWidth(const std::string& markup, const std::string& fontName, int fontSize,
                                 float width);
    float getVectorHeightByWidth(Cells cells, const std::string& fontName, int fontSize, float width) const;
    /** Lets the next text that is read take this font and size, and measures it. */
    void setCreatingFontSizeAndWidth(const std::string& fontName, int fontSize, float width);

    /** A character's picture, which all texts share. Keys are "character<&>font<&>size". */
    Frame* getTexture2dByStringHTMLKey(const _CSringHTML& cell) const;
    Frame* getTexture2dByKey(const std::string& key) const;
    void addTexture2dWithKey(Frame* picture, const std::string& key) const;
    void removeTexture2dByKey(const std::string& key) const { addTexture2dWithKey(nullptr, key); }
    void removeTexture2dByStringHTMLKey(const _CSringHTML& cell) const;
    void removeUnuseTexture() const { Glyphs::instance().removeUnused(); }

    /** Characters, not bytes. */
    static int getUTF8Count(const std::string& text);

private:
    struct Measure {
        std::string fontName;
        int fontSize;
        float width;
    };
    std::optional<Measure> measure;
    float height = 0;
};
