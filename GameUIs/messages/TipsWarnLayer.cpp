/*
 * Shows a message in a small framed bubble that fades and then removes itself. `init` builds the
 * parts once, `setSize` lays them out, and both ways of showing end in `topShowDelay`, which fills
 * in the text, places the bubble and starts its time. A bubble still on the screen is used again,
 * so each showing has to undo what the last one left running.
 */
#include "GameUIs/messages/TipsWarnLayer.h"

#include "GameUIs/messages/stayAndFade.h"
#include "SkeletonFramework/UIWrapper/Window.h"
#include "core/text/CCLocalizedString.h"

constexpr Size StandardSize{200, 160};
constexpr float FontSize = 12;
constexpr Color HeadingColor{254, 200, 10}, MessageColor{254, 254, 1};
constexpr float HeadingHeight = 50; // above the message
constexpr float Margin = 10;
constexpr float LeastWidth = 130; // holds the line below the heading

TipsWarnLayer* TipsWarnLayer::instance() {
    // The pointer is weak, so once the bubble is gone the next call makes a new one, with the
    // first heading.
    if (!current) current = make<TipsWarnLayer>();
    return current.get();
}

void TipsWarnLayer::freeInstance() {
    if (current) current->purge();
}

bool TipsWarnLayer::init() {
    Layer::init();
    setTouch(TouchMode::single, TouchPriority::Control);
    setTouchEnabled(true);
    setCascadesOpacity(true);

    box = frame(StandardSize, "", nullptr);
    box->setTouchEnabled(false);
    box->setCascadesOpacity(true);
    addChild(box.get());

    heading = CCLabelExt::create(CCLocalizedString("A_TSHI"), "Arial", FontSize);
    heading->setColor(HeadingColor);
    setTitle(box.get(), heading.get());

    message = CCLabelExt::create("", {1, 1}, Align::center, "Arial", FontSize);
    message->setAlign(Align::center, Label::VerticalAlign::center);
    message->setColor(MessageColor);
    box->addChild(message.get(), 1);
    setSize(StandardSize);
    return true;
}

void TipsWarnLayer::setSize(Size size) {
    setContentSize(size);
    resizeFrame(box.get(), size);
    box->setPosition(Rect({}, size).center());
    // At the standard 200 by 160 this leaves 180 by 100 for the message, starting at (10, 10).
    const Rect room{Margin, Margin, size.width - 2 * Margin, size.height - HeadingHeight - Margin};
    message->setDimensions(room.size());
    message->setPosition(room.center());
}

void TipsWarnLayer::topShowDelay(Node* parent, float seconds, const std::string& text,
                                 const std::string& title) {
    message->setText(text);
    if (!title.empty()) heading->setText(title);
    if (!parent) {
        parent = Director::instance().runningScene();
        const Point middle = Rect({}, Director::instance().size()).center();
        // Half the bubble's size is taken off, since the position is that of its corner.
        setPosition(middle - Rect({}, contentSize()).center());
    }
    if (parent && parent != this->parent())
        parent->addChild(this, SceneZ::WarningBubble, SceneTag::WarningBubble);
    // The old sequence would remove the bubble too early, and it may have been half faded already.
    stopAllActions();
    setOpacity(255);
    run(sequence({stayAndFade(seconds), removeSelf()}));
}

void TipsWarnLayer::autoSizeShow(Node* parent, float seconds, const std::string& text) {
    if (text.empty()) return;
    const Size line = textSize(text, "Arial", FontSize);
    // A text 80 wide would need 100, so it gets the least width of 130.
    setSize({std::max(line.width + 2 * Margin, LeastWidth), line.height + HeadingHeight + Margin});
    topShowDelay(parent, seconds, text);
}

bool TipsWarnLayer::touchBegan(const Touch&) {
    purge();
    return true;
}
