/*
 * Shows two sliders and four switches on a gallery page. All of them report to one static
 * `Reader`, which outlives the page and puts their news into a line for the script.
 */
#include "SkeletonFramework/UIWrapper/CCSlider.h"
#include "SkeletonFramework/UIWrapper/CSwitchButton.h"
#include "tests/gallery/Gallery.h"

namespace {

struct Reader : CCSliderDelegate, CSwitchButtonDelegate {
    // Rounds to the nearest whole number, so 12.6 is reported as 13.
    void didMoveSlider(CCSlider*, float value) override { say("选了" + std::to_string(std::lround(value))); }
    void stateSwitch(Object* sender) override {
        // The cast holds because this reader is set as switch delegate on nothing but
        // `CSwitchButton` objects.
        say(dynamic_cast<CSwitchButton*>(sender)->getIsSelect() ? "勾上了" : "去掉了");
    }
};

} // namespace

static GalleryPage page("滑块和开关", [](Node* page) {
    static Reader reader;
    for (const float y : {260, 220}) {
        auto* slider = CCSlider::sliderWithSpriteFile(60487, 60488, 60489);
        slider->setPosition(40, y);
        slider->setMinValue(1);
        slider->setMaxValue(500);
        slider->setDelegate(&reader);
        page->addChild(slider);
    }

    const auto add = [page](float y, const std::string& text) {
        auto* button = CSwitchButton::initSwitchButton(text);
        button->setPosition(240, y);
        button->setDelegate(&reader);
        page->addChild(button);
        return button;
    };
    add(254, "不再提示");
    add(224, "每日提醒")->setIsSelect(false);
    add(194, "世界频道")->addLabelAndColor("（消耗1元宝）", Yellow);
    add(154, "推荐")->setImageSwitchImage(60471, 60472);
});
