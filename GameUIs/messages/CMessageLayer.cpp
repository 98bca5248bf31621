/*
 * Shows the news list of `CPublicData` one page at a time. `instance` opens the window empty, and
 * `reloadData` must follow to set the page count and the first text; turning a page then calls
 * `showMessage`.
 */
#include "GameUIs/messages/CMessageLayer.h"

#include "SkeletonFramework/UIWrapper/Window.h"
#include "core/data/CPublicData.h"

constexpr Size WindowSize{260, 200}, MessageSize{220, 125};
constexpr Rect PagesPlace{65, 15, 130, 20};
constexpr int ArrowPicture = 60155;

static std::vector<CMainSceneMsgInfo>& news() { return CPublicData::instance()->getMainSceneList(); }

CMessageLayer* CMessageLayer::instance() {
    // The reference is weak and the window holds the layer, so once that has closed the next call
    // opens a new one.
    if (!current) current = make<CMessageLayer>();
    return current.get();
}

void CMessageLayer::freeInstance() {
    if (current) current->purge();
}

bool CMessageLayer::init() {
    window = frame(WindowSize, "TIPS", [] { news().clear(); });
    window->addChild(this, 1);

    message = CCLabelExt::create("", MessageSize);
    message->setAlign(Align::center, Label::VerticalAlign::center);
    message->setPosition(Rect({}, WindowSize).center());
    window->addChild(message.get(), 1);

    pages = CCPageIndicator::CCPageIndicatorWithConfigure(PagesPlace, true, 1, 1, ArrowPicture);
    pages->onTurn(on(this, [this](int) { showMessage(); }));
    window->addChild(pages.get(), 2);
    window->show();
    return true;
}

void CMessageLayer::reloadData() {
    const int count = std::ssize(news());
    if (count == 0) return purge();
    pages->setMaxPage(count);
    pages->setVisible(count > 1);
    showMessage();
}

void CMessageLayer::showMessage() {
    // Pages count from 1. A page of 0 would wrap to a huge index, which the check below refuses.
    const size_t page = pages->getCurPage() - 1;
    if (page < news().size()) message->setText(news()[page].text);
}
