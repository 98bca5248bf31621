/*
 * Lays a text over a glass panel. The text is measured on one line first, and made anew with
 * wrapping if it is wider than 320.
 */
#include "GameUIs/messages/TipBar.h"

#include "GameUIs/messages/glassPanel.h"
#include "SkeletonFramework/UIWrapper/CCLabelExtHTML.h"

constexpr float WidestTip = 320, FontSize = 14;
constexpr Color TipColor{1, 255, 1};
constexpr Point Margin{10, 4};

Node* tipBar(const std::string& text) {
    auto* label = CCLabelExtHTML::create(text, "Arial", FontSize, TipColor);
    if (label->contentSize().width > WidestTip)
        label = CCLabelExtHTML::create(text, {WidestTip, 0}, Align::center, "Arial", FontSize, TipColor);
    label->setTouchEnabled(false);

    Node* tip = Node::create();
    // The node is as large as the text alone; the ground sticks out around it. A text 100 wide
    // gets a ground 120 wide that begins at -10.
    tip->setContentSize(label->contentSize());
    tip->setAnchor(0.5f, 0.5f);
    tip->setCascadesOpacity(true);
    const Size size = label->contentSize();
    Node* ground = glassPanel({size.width + 2 * Margin.x, size.height + 2 * Margin.y});
    ground->setPosition(Point{} - Margin);
    tip->addChild(ground);
    tip->addChild(label, 1);
    return tip;
}
