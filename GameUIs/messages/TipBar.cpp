#include "GameUIs/messages/TipBar.h"

#include "SkeletonFramework/UIWrapper/CCLabelExtHTML.h"

constexpr float WidestTip = 320, FontSize = 14;
constexpr Color TipColor{1, 255, 1}, BarColor{1, 1, 1};
constexpr uint8_t BarOpacity = 100;

Node* tipBar(const std::string& text) {
    auto* label = CCLabelExtHTML::create(text, "Arial", FontSize, TipColor);
    if (label->contentSize().width > WidestTip)
        label = CCLabelExtHTML::create(text, {WidestTip, 0}, Align::center, "Arial", FontSize, TipColor);
    label->setTouchEnabled(false);

    Node* tip = Node::create();
    tip->setContentSize(label->contentSize());
    tip->setAnchor(0.5f, 0.5f);
    tip->setCascadesOpacity(true);
    tip->addChild(ColorLayer::create(BarColor, BarOpacity, label->contentSize()));
    tip->addChild(label, 1);
    return tip;
}
