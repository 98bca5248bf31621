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
    show(content, fontSize, contentColor);
    label->setTouchPriority(TouchPriority::Control + 1); // after this area, which keeps all touches
}

void CScrollTextLabel::setHtmlContent(const std::string& markup) {
    htmlContent = markup;
    show(htmlContent, 12, White);
    label->setDelegate(getHtmlDelegate());
}

void CScrollTextLabel::show(const std::string& markup, int fontSize, Color color) {
    if (label) label->removeFromParent();
    const Size frame = contentSize();
    label = CCLabelExtHTML::create(markup, {frame.width - 2 * SideMargin, 0}, Align::left, "Arial",
                                   float(fontSize), color);
    const float height = std::max(frame.height, label->contentSize().height + TopMargin);
    label->setAnchor(0, 1);
    label->setPosition(SideMargin, height - TopMargin);
    setContentLayerSize({frame.width, height});
    getContentLayer()->addChild(label.get(), 2);
    setContentOffset({frame.width / 2, frame.height}, false); // a new text is read from its beginning
}
