/*
 * Takes a page through its life in a window. `startGameAction` shows it and begins to listen for
 * the server's answers; hiding, ending and leaving stop that, and each step closes the floating
 * things that belong to it. Rows and boxes are held by weak pointers and are shown and hidden
 * together with the page.
 */
#include "GameUIs/windows/ModelView.h"

#include "SkeletonFramework/UIWrapper/Floating.h"
#include "core/net/SecondLook.h"
#include "core/text/CCLocalizedString.h"

constexpr float PageScale = 0.93f;
constexpr Size TipSize{300, 30};
constexpr Color TipColor{254, 200, 10};
constexpr int TipZ = 20001;

bool ModelView::init() {
    if (!SpriteBoard::init()) return false;
    setScale(PageScale);
    // Floating things are closed here as well as in `startGameAction`, because an override of
    // `lookAgain` may not go through that.
    onSecondLook(this, [this] {
        closeFloating(PageStarts); // what floats over the page may show what there was
        lookAgain();
    });
    return true;
}

// Overrides call this before they ask the server, so that the page is already listening when the
// answer comes.
void ModelView::startGameAction() {
    closeFloating(PageStarts);
    setVisible(true);
    hideAllBoxAndCell(false);
    IntoDealNetCommand();
}

void ModelView::hideGameAction() {
    setVisible(false);
    hideAllBoxAndCell(true);
    LeaveNetCommand();
    closeFloating(PageHides);
}

// Comes for hidden pages too, so `LeaveNetCommand` must bear a second call.
void ModelView::endGameAction() {
    LeaveNetCommand();
    closeFloating(PageEnds);
}

void ModelView::leave() {
    LeaveNetCommand();
    closeFloating(PageLeaves);
    SpriteBoard::leave();
}

void ModelView::closeWindow() {
    for (Node* node = parent(); node; node = node->parent())
        if (auto* window = dynamic_cast<CCModalLayer*>(node)) return window->dimiss();
}

// --- rows and cells

void ModelView::hideAllBoxAndCell(bool hide) {
    for (const auto* nodes : {&tableNodes, &boxNodes})
        for (const Weak<Node>& node : *nodes)
            if (node) node->setVisible(!hide);
    if (selectMenu) selectMenu->setVisible(!hide);
}

void ModelView::removeAllTable() {
    for (const Weak<Node>& row : tableNodes)
        if (row) row->removeFromParent();
    tableNodes.clear();
}

bool ModelView::touchBegan(const Touch& touch) {
    if (!SpriteBoard::touchBegan(touch)) return false;
    if (tableMode) checkTableCell(ownPoint(touch.position));
    return true;
}

// A row's position is taken as its centre: one of 200 by 40 at (100, 50) covers x 0 to 200 and y
// 30 to 70. The first visible row that fits wins; a miss leaves `curTableNode` on the earlier row.
bool ModelView::checkTableCell(Point place) {
    for (const Weak<Node>& row : tableNodes) {
        if (!row || !row->isVisible()) continue;
        const Size size = row->contentSize();
        const Point corner = row->position() - Point{size.width / 2, size.height / 2};
        if (!Rect(corner, size).contains(place)) continue;
        curTableNode = row;
        return true;
    }
    return false;
}

void ModelView::showSupTipLabel(int hide, const std::string& text) {
    if (tipLabel) tipLabel->setVisible(!hide);
    if (hide) return;
    if (!tipLabel) {
        tipLabel = CCLabelExt::create("", TipSize, Align::center, "Arial", 14);
        tipLabel->setColor(TipColor);
        tipLabel->setAnchor(0, 0);
        tipLabel->setPosition((contentSize().width - TipSize.width) / 2, contentSize().height / 2);
        addChild(tipLabel.get(), TipZ);
    }
    tipLabel->setText(text.empty() ? CCLocalizedString("T_A_MYSJU") : text);
}
