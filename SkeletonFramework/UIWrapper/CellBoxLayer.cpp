/*
 * Shows an item or hero as a picture with small texts and icons laid over it. init creates these
 * children once, empty or hidden, and the other methods find them again by tag. reloadData fills
 * them from a box and releaseData blanks them. Since reloadData skips a missing count or value, a
 * cell that goes to another box needs releaseData first, or the old numbers stay.
 */
#include "SkeletonFramework/UIWrapper/CellBoxLayer.h"

#include "SkeletonFramework/UIWrapper/CCLabelExt.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"

namespace Tag {
constexpr int Value1Icon = 103, Value2Icon = 104, Value1 = 105, Value2 = 106, Mark = 107, Name = 108,
              Count = 109, Description = 110;
}
constexpr int SparkPicture = 60152, CoinPicture = 60151, LockPicture = 60153;
constexpr float TextWidth = 64, NameWidth = 56, NameSize = 11;
constexpr Color CountColor{254, 254, 1};

bool CellBoxLayer::init(const std::string& name) {
    const Ref<Frame> picture = Frame::create(TextureCache::instance().texture(FIT_STR(name, "png")));
    if (!picture || !Sprite::init()) return false;
    // The frame has to be set before contentSize is read, because the places below are measured
    // from the picture's size.
    setFrame(picture);

    const auto [width, height] = contentSize();
    constexpr Size Short{80, 15};
    addText(Tag::Name, {0.5f, 0.5f}, {32, 10}, {}, Align::left);
    addText(Tag::Count, {}, {width - 19, 15}, Short, Align::left);
    text(Tag::Count)->setColor(CountColor);
    addText(Tag::Description, {}, {-10, 46.5f}, {width + 20, 15}, Align::center);
    addPicture(Tag::Mark, LockPicture, {10, height - 15}, 1);
    // The two values share one place: a cell has only one of them.
    for (const auto& [icon, spark, label] : {std::tuple{Tag::Value1Icon, SparkPicture, Tag::Value1},
                                             std::tuple{Tag::Value2Icon, CoinPicture, Tag::Value2}}) {
        addPicture(icon, spark, {5, height - 10}, 0.7f);
        addText(label, {0, 0.5f}, {10, height - 10}, Short, Align::left, 10);
    }
    return true;
}

void CellBoxLayer::addText(int tag, Point anchor, Point place, Size box, Align align, float size) {
    auto* label = CCLabelExt::create("", box, align, "Arial", size);
    label->setAnchor(anchor);
    label->setPosition(place);
    addChild(label, 1, tag);
}

void CellBoxLayer::addPicture(int tag, int picture, Point place, float scale) {
    Sprite* sprite = getCCSpriteByID(picture);
    sprite->setPosition(place);
    sprite->setScale(scale);
    // Pictures start hidden; reloadData shows the lock and showValue the icons.
    sprite->setVisible(false);
    addChild(sprite, 1, tag);
}

void CellBoxLayer::reloadData(const _CellBox& box) {
    // A count of 0 or less is not written, and leaves the old text standing.
    if (box.count > 0) {
        const std::string count = std::to_string(box.count);
        text(Tag::Count)->setText(count);
        // Longer numbers start further left: 999 sits 19 points from the right edge, 1000 sits 26.
        text(Tag::Count)->setPosition(contentSize().width - (count.size() < 4 ? 19 : 26), 15);
        // The scale has no upper limit of 1, unlike the name's. A content width of 80 gives 64 /
        // 80 = 0.8.
        text(Tag::Count)->setScale(TextWidth / text(Tag::Count)->contentSize().width);
    }
    childByTag(Tag::Mark)->setVisible(box.mark);
    text(Tag::Description)->setText(box.description.text);
    text(Tag::Description)->setColor(box.description.color);
    showValue(Tag::Value1, Tag::Value1Icon, box.value1);
    showValue(Tag::Value2, Tag::Value2Icon, box.value2);

    Label* name = text(Tag::Name);
    // Font and text are both set before the scale, which depends on the width they produce.
    name->setFont("Arial", box.name.fontSize > 0 ? box.name.fontSize : NameSize);
    name->setText(box.name.text);
    if (!box.name.text.empty()) name->setColor(box.name.color);
    // Shrinks but never enlarges: a name 112 wide is scaled by 0.5, one 40 wide keeps 1. An empty
    // name of width 0 divides to infinity, and min then picks 1.
    name->setScale(std::min(1.f, NameWidth / name->contentSize().width));
}

void CellBoxLayer::showValue(int label, int icon, int value) {
    // Only -1 means none. A value of 0 is written and shows its icon.
    if (value == -1) return;
    text(label)->setText(std::to_string(value));
    childByTag(icon)->setVisible(true);
}

void CellBoxLayer::releaseData() {
    // Scales, colours and the count's position stay as they were; reloadData sets them anew along
    // with the texts.
    for (const int tag : {Tag::Name, Tag::Count, Tag::Description, Tag::Value1, Tag::Value2})
        text(tag)->setText("");
    for (const int tag : {Tag::Mark, Tag::Value1Icon, Tag::Value2Icon}) childByTag(tag)->setVisible(false);
}
