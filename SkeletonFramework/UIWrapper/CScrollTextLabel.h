#pragma once

#include "SkeletonFramework/UIWrapper/CCLabelExtHTML.h"
#include "SkeletonFramework/UIWrapper/CCScrollLayerExt.h"

/** A rich text that may be longer than its frame: the player scrolls through it. */
class CScrollTextLabel : public CCScrollLayerExt {
public:
    static CScrollTextLabel* CScrollTextLabelWithFrame(const Rect& frame) {
        return make<CScrollTextLabel>(frame);
    }
    bool init(const Rect& frame);

    /** A text to read: taps on it scroll. */
    void setContent(const std::string& markup, int fontSize = 12);
    /** The same of cells that have been read before. */
    void setCells(CCLabelExtHTML::Cells cells, int fontSize = 12);
    const std::string& getContent() const { return content; }
    void setContetFontSize(int fontSize) { setContent(content, fontSize); }
    /** The next text has it. */
    void setContetColor(Color color) { contentColor = color; }

    /** A text whose links can be tapped. */
    void setHtmlContent(const std::string& markup);
    const std::string& getHtmlContent() const { return htmlContent; }
    /** For those links. */
    PROPERTY(Weak<CCLabelExtHTMLDelegate>, HtmlDelegate)

    /** What shows the text, or null. */
    CCLabelExtHTML* getMainLabel() const { return label.get(); }

private:
    Size textRoom() const;
    void show(CCLabelExtHTML* text);
    std::string content, htmlContent;
    Color contentColor{254, 254, 254};
    Weak<CCLabelExtHTML> label;
};
