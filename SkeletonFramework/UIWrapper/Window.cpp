/*
 * Builds a framed pop-up from tagged parts and keeps them in place. `frame` adds the box, the
 * ornament and perhaps a cross, and leaves the heading to `setTitle`; a change of heading or size
 * ends in `layOut`, which finds the parts again by their tags. The window's children are thus the
 * only record of what it has. The box has to be among them before anything is laid out, because
 * other parts hang on its edges.
 */
#include "SkeletonFramework/UIWrapper/Window.h"

#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "core/text/CCLocalizedString.h"

constexpr int BoxPicture = 60271, OrnamentPicture = 60270, DividerPicture = 60121, ClosePicture = 60160;
constexpr float TitleDepth = 25, DividerDepth = 35; // below the upper edge
constexpr Size DividerSize{100, 2};
constexpr float CloseInset = 10;
constexpr float TitleMargins = 8; // of a button; a longer title shrinks

static void layOut(CCModalLayer* window) {
    // Title, divider and cross may be absent, so a tag without a node is passed over.
    const auto place = [window](int tag, float x, float y) {
        if (Node* part = window->childByTag(tag)) part->setPosition(x, y);
    };
    const Size size = window->contentSize();
    const float middle = size.width / 2;
    place(FrameTag::Box, middle, size.height / 2);
    place(FrameTag::Title, middle, size.height - TitleDepth);
    place(FrameTag::Divider, middle, size.height - DividerDepth);
    // Read only now that the box has its new place: ornament and cross follow its edges, and would
    // otherwise land where the box was before.
    const Rect box = window->childByTag(FrameTag::Box)->box();
    place(FrameTag::Ornament, middle, box.top());
    place(FrameTag::Close, box.right() - CloseInset, box.top() - CloseInset);
}

CCModalLayer* frame(Size size, const std::string& titleKey, std::function<void()> onClose) {
    auto* window = CCModalLayer::create(size);
    window->addChild(DecoratedBox::decoratedBoxWithFile(BoxPicture, size.width, size.height), 0,
                     FrameTag::Box);
    Sprite* ornament = getCCSpriteByID(OrnamentPicture);
    ornament->setAnchor(0.5f, -0.5f); // floats half its height above the box
    window->addChild(ornament, 1, FrameTag::Ornament);
    if (onClose) {
        // `onClose` runs first, while the window is still open.
        const auto close = [window, onClose = std::move(onClose)] {
            onClose();
            window->dimiss();
        };
        auto* cross = CCButton::buttonWithFiles(on(window, close), ClosePicture, ClosePicture);
        window->addChild(cross, 1, FrameTag::Close);
        window->setCloseButton(cross);
    }
    // Comes after the box, for `setTitle` lays out the window itself and needs it there.
    if (!titleKey.empty()) setTitle(window, CCLabelExt::create(CCLocalizedString(titleKey), "Arial", 15));
    layOut(window);
    return window;
}

void setTitle(CCModalLayer* window, Node* title) {
    window->removeChildByTag(FrameTag::Title);
    window->removeChildByTag(FrameTag::Divider);
    window->addChild(title, 1, FrameTag::Title);
    auto* line = DecoratedBox::decoratedBoxWithFile(DividerPicture, DividerSize.width, DividerSize.height);
    window->addChild(line, 1, FrameTag::Divider);
    layOut(window);
}

void resizeFrame(CCModalLayer* window, Size size) {
    // Both sizes have to change before the layout: it takes the middle and the heading from the
    // window, the corner from the box.
    window->setContentSize(size);
    window->childByTag<DecoratedBox>(FrameTag::Box)->resizeToWidth(size.width, size.height);
    layOut(window);
}

CCButton* textButton(const std::string& key, Handler<CCButton> handler, int priority) {
    auto* button = CCButton::buttonWithFiles(std::move(handler), 60193, 60191, 60196, priority);
    const std::string& title = CCLocalizedString(key);
    button->setTitleForState(title, CCButton::Normal);
    const float room = button->contentSize().width - TitleMargins;
    // With room for 60, a title 80 wide is scaled to 0.75; one 40 wide would give 1.5 and is held
    // at 1.
    button->setTitleScale(std::min(1.f, room / textSize(title, "Arial", 12).width));
    return button;
}
