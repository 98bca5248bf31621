/*
 * Shows four page indicators of twelve pages that differ in start page, picture and whether the
 * highest page is shown. They share one delegate, which reports turned pages, typed pages and
 * invalid input.
 */
#include "SkeletonFramework/UIWrapper/CCPageIndicator.h"
#include "tests/gallery/Gallery.h"

namespace {

struct Reader : CCPageIndicatorDelegate {
    void notifyIndicateToPage(CCPageIndicator*, int page) override { say("翻到" + std::to_string(page)); }
    void notifyDidInput(CCPageIndicator* pages) override {
        // This call brings no number, so the page is asked of the indicator.
        say("写了" + std::to_string(pages->getCurPage()));
    }
    void notifyInputInvalid(CCPageIndicator*) override { say("没有页码"); }
};

} // namespace

static GalleryPage page("翻页", [](Node* page) {
    // Static, because the indicators keep using it after this function has returned.
    static Reader reader;
    const auto add = [page](Point place, bool showMaxPage, int current, int picture) {
        auto* pages = CCPageIndicator::CCPageIndicatorWithConfigure({place, {120, 20}}, showMaxPage, 12,
                                                                    current, picture);
        pages->setPageDelegate(&reader);
        page->addChild(pages);
    };
    add({40, 260}, true, 3, 60155);
    add({240, 260}, true, 12, 60155);
    add({40, 220}, true, 3, 0);
    add({240, 220}, false, 3, 60155);
});
