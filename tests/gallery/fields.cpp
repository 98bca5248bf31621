/*
 * Shows text fields on a gallery page: limited length, digits, password, several lines and clipped
 * text. One static reader hears them all and repeats what was written.
 */
#include "SkeletonFramework/UIWrapper/CCTextFieldExt.h"
#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "tests/gallery/Gallery.h"

namespace {

struct Reader : CCTextFieldExtDelegate {
    void notifyDidInput(CCTextFieldExt* field) override { say("写了：" + field->getTextFieldString()); }
};

} // namespace

static GalleryPage page("输入框", [](Node* page) {
    static Reader reader;
    const auto add = [page](float x, float y, Size size, const std::string& placeholder, Align align) {
        auto* field =
            CCTextFieldExt::CCTextFieldExtWithConfigure({{x, y}, size}, "Arial", 12, placeholder, align);
        // The background is 20 wider than the field, 180 for a line of 160, but no taller.
        field->setBackgroundNode(DecoratedBox::decoratedBoxWithFile(60148, size.width + 20, size.height));
        field->setTextFieldDelegate(&reader);
        page->addChild(field);
        return field;
    };
    constexpr Size Line{160, 25};
    // The placeholder speaks of five characters: at three bytes for a common Chinese character in
    // UTF-8, they make 15.
    add(40, 260, Line, "昵称，五个字", Align::center)->setTextNumLimited(15);
    auto* amount = add(40, 210, Line, "数量，最多99", Align::center);
    amount->setIsDigitalOnly(true);
    amount->setMaxNum(99);
    add(40, 160, Line, "密码", Align::left)->setIsPassword(true);
    add(270, 185, {160, 100}, "", Align::left)
        ->setTextFieldString("春眠不觉晓，处处闻啼鸟。\n夜来风雨声，花落知多少。");
    auto* clipped = add(270, 130, Line, "", Align::left);
    // The same verse without its line feed, far too long for the box, so that the clipping shows.
    clipped->setTextFieldString("春眠不觉晓，处处闻啼鸟。夜来风雨声，花落知多少。");
    clipped->setClipsToBounds(true);
});
