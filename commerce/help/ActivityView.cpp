/*
 * Shows the bulletin in two steps: the answer to Action3401 fills the column with the events'
 * names, and choosing one there, which the code itself does first, builds a scrolling sheet for
 * that event. Both steps read the one stored answer, so a change of event asks the server for
 * nothing. The index that showActivity gets is a place in that answer, because the titles are set
 * in its order.
 */
#include "commerce/help/ActivityView.h"

#include "SkeletonFramework/UIWrapper/CCScrollLayerExt.h"
#include "core/requests/CommerceRequests.h"

constexpr Point HeadingPlace{212.5f, 240};
constexpr float HeadingSize = 15;
constexpr Rect TextPlace{135, 10, 275, 210};
constexpr float Margin = 5, SectionGap = 15;

constexpr struct {
    const char* caption;
    std::string CActivityDetail::* text;
} Sections[] = {
    {"ACT_HDSJ", &CActivityDetail::time},      {"ACT_HDNR", &CActivityDetail::content},
    {"ACT_HDJL", &CActivityDetail::reward},    {"ACT_HDXTS", &CActivityDetail::hints},
    {"ACT_HDLIMNR", &CActivityDetail::limits},
};

bool ActivityView::init() {
    ModelView::init();
    setContentSize(PageSize);
    put(this, CCLabelExt::create(CCLocalizedString("ACT_HD"), "Arial", HeadingSize), HeadingPlace)
        ->setColor(TextColor::Gold);
    names = put(this, make<TopicColumn>(on(this, &ActivityView::showActivity)), {});
    return true;
}

void ActivityView::startGameAction() {
    ModelView::startGameAction();
    if (!bulletin) GameAction::Action3401().then(this, &ActivityView::showList);
}

void ActivityView::showList(const CActivityData& answer) {
    bulletin = answer;
    std::vector<std::string> titles;
    for (const CActivityDetail& activity : answer.activities) titles.push_back(activity.name);
    names->setTitles(std::move(titles));
    names->chooseFirst();
}

/** The sections hang down from the sheet's origin. Gives back how far. */
static float writeSections(Node* sheet, const CActivityDetail& activity) {
    float depth = 0;
    for (const auto& section : Sections) {
        auto* caption = put(sheet, CCLabelExt::create(CCLocalizedString(section.caption)), {Margin, -depth});
        caption->setAnchor(0, 1);
        caption->setColor(TextColor::Gold);
        const float left = caption->box().right();
        // The words get what the caption leaves of the width: with its right edge at 65, that is
        // 275 - 5 - 65 = 205.
        auto* words = CCLabelExt::create(activity.*section.text, Size{TextPlace.width - Margin - left, 0});
        put(sheet, words, {left, -depth})->setAnchor(0, 1);
        // The taller of the two sets the step: a caption of 15 beside words of 45 moves the next
        // section down by 45 + 15 = 60.
        depth += std::max(caption->contentSize().height, words->contentSize().height) + SectionGap;
    }
    return depth - SectionGap;
}

void ActivityView::showActivity(int index) {
    auto* sheet = make<Node>();
    // At least as high as the window, so that a short text still begins at its top: 120 of text
    // give a height of 210, and the sheet hangs from there.
    const float height = std::max(TextPlace.height, writeSections(sheet, bulletin->activities.at(index)));

    auto* area = CCScrollLayerExt::create(TextPlace);
    area->setLockHorizontal(true);
    area->setShowsVerticalScrollIndicator(true);
    area->setContentLayerSize({TextPlace.width, height});
    put(area->getContentLayer(), sheet, {0, height});
    area->setContentOffset({TextPlace.width / 2, TextPlace.height}, false);
    if (text) text->removeFromParent();
    text = area;
    addChild(area);
}
