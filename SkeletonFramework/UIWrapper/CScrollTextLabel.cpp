/*
 * Puts a rich text into a scrolling area. Each setter builds a new label as wide as the frame less
 * its margins and hands it to `show`, which drops the former label and resizes the scrolled layer.
 * The setters differ in what they remember and in how the label treats touches.
 */
#include "SkeletonFramework/UIWrapper/CScrollTextLabel.h"

#include "SkeletonFramework/UIWrapper/SceneOrder.h"

constexpr float SideMargin = 2.5f, TopMargin = 3;

bool CScrollTextLabel::init(const Rect& frame) {
    setLockHorizontal(true);
    setShowsVerticalScrollIndicator(true);
    return CCScrollLayerExt::init(frame);
}

void CScrollTextLabel::setContent(const std::string& markup, int fontSize) {
    content = markup;
    show(CCLabelExtHTML::create(content, textRoom(), Align::left, "Arial", float(fontSize), contentColor));
    label->setTouchPriority(TouchPriority::Control + 1); // after this area, which keeps all touches
}

void CScrollTextLabel::setCells(CCLabelExtHTML::Cells cells, int fontSize) {
    content.clear();
    show(CCLabelExtHTML::create(std::move(cells), textRoom(), Align::left, "Arial", float(fontSize),
                                contentColor));
    label->setTouchEnabled(false);
}

void CScrollTextLabel::setHtmlContent(const std::string& markup) {
    htmlContent = markup;
    show(CCLabelExtHTML::create(htmlContent, textRoom(), Align::left, "Arial", 12, contentColor));
    // The listener is read now, so one that is set later reaches only the next text.
    label->setDelegate(getHtmlDelegate());
}

Size CScrollTextLabel::textRoom() const { return {contentSize().width - 2 * SideMargin, 0}; }

void CScrollTextLabel::show(CCLabelExtHTML* text) {
    if (label) label->removeFromParent();
    const Size frame = contentSize();
    label = text;
    // At least the frame's height, so that a short text still starts at the top. In a frame 100
    // high, a text of 60 has its upper edge at 97; one of 250 makes the layer 253 high.
    const float height = std::max(frame.height, label->contentSize().height + TopMargin);
    label->setAnchor(0, 1);
    label->setPosition(SideMargin, height - TopMargin);
    setContentLayerSize({frame.width, height});
    getContentLayer()->addChild(label.get(), 2);
    setContentOffset({frame.width / 2, frame.height}, false); // a new text is read from its beginning
}
