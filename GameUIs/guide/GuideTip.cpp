#include "GameUIs/guide/GuideTip.h"

#include "SkeletonFramework/UIWrapper/CCLabelExtHTML.h"
#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "core/data/CPublicData.h"

constexpr int BoxPicture = 60441;
constexpr float TipWidth = 190;
constexpr Size TipBox{240, 60}; // without the height of the text
constexpr float TipBoxScale = 0.9f;

std::string guideText() {
    const CPublicData& state = *CPublicData::instance();
    for (const CBeginGuidMessInfo& row : CBeginGuidMessData::instance()->messages)
        if (row.messageGuideId == state.getGuideIndex() + FirstGuideId &&
            row.messageStep == state.getGuideStepIndex())
            return row.messageText;
    return "";
}

Node* guideTip(const std::string& text) {
    auto* label = CCLabelExtHTML::create(text, {TipWidth, 0}, Align::center, "Arial", 12, {1, 1, 1});
    label->setAnchor(0.5f, 0.5f);
    label->setTouchEnabled(false);
    auto* box = DecoratedBox::decoratedBoxWithFile(BoxPicture, TipBox.width,
                                                   label->contentSize().height + TipBox.height);
    box->setScale(TipBoxScale);
    Node* tip = Node::create();
    tip->setAnchor(0.5f, 0.5f);
    tip->setContentSize(
        Size{box->getBoxWidth() + box->getCellSizeX(), box->getBoxHeight() + box->getCellSizeY()} *
        TipBoxScale);
    box->setPosition(Rect({}, tip->contentSize()).center());
    label->setPosition(box->position());
    tip->addChild(box);
    tip->addChild(label, 1);
    return tip;
}
