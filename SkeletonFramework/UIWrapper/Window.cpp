#include "SkeletonFramework/UIWrapper/Window.h"

#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "core/CCLocalizedString.h"

constexpr int BoxPicture = 60271, OrnamentPicture = 60270, DividerPicture = 60121, ClosePicture = 60160;
constexpr float TitleDepth = 25, DividerDepth = 35; // below the upper edge
constexpr Size DividerSize{100, 2};
constexpr Point CloseInset{10, 10};

CCModalLayer* frame(Size size, const std::string& titleKey, std::function<void()> onClose) {
    auto* window = CCModalLayer::create(size);
    const Point center = Rect({}, size).center();

    auto* box = DecoratedBox::decoratedBoxWithFile(BoxPicture, size.width, size.height);
    box->setPosition(center);
    window->addChild(box, 0, FrameTag::Box);

    auto* ornament = getCCSpriteByID(OrnamentPicture);
    ornament->setPosition(center.x, box->box().top() + ornament->contentSize().height);
    window->addChild(ornament, 1, FrameTag::Ornament);

    auto* title = CCLabelExt::create(CCLocalizedString(titleKey), "Arial", 15);
    title->setPosition(center.x, size.height - TitleDepth);
    window->addChild(title, 1, FrameTag::Title);

    auto* divider = DecoratedBox::decoratedBoxWithFile(DividerPicture, DividerSize.width, DividerSize.height);
    divider->setPosition(center.x, size.height - DividerDepth);
    window->addChild(divider, 1, FrameTag::Divider);

    if (!onClose) return window;
    const auto close = [window, onClose = std::move(onClose)] {
        onClose();
        window->dimiss();
    };
    auto* cross = CCButton::buttonWithFiles(on(window, close), ClosePicture, ClosePicture);
    cross->setPosition(Point{box->box().right(), box->box().top()} - CloseInset);
    window->addChild(cross, 1, FrameTag::Close);
    window->setCloseButton(cross);
    return window;
}

CCButton* textButton(const std::string& key, Handler<CCButton> handler, int priority) {
    auto* button = CCButton::buttonWithFiles(std::move(handler), 60193, 60191, 60196, priority);
    button->setTitleForState(CCLocalizedString(key), CCButton::Normal);
    return button;
}
