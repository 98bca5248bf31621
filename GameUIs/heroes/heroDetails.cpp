/*
 * Lays out the text first and then makes a window to fit it. `addLines` hangs the values and the
 * resonances below one node and gives back their depth; `showHeroDetails` takes from it the height
 * of the window and that of the scrolled content.
 */
#include "GameUIs/heroes/heroDetails.h"

#include "GameUIs/heroes/resonanceLines.h"
#include "SkeletonFramework/UIWrapper/CCScrollLayerExt.h"
#include "SkeletonFramework/UIWrapper/CColorLabel.h"
#include "SkeletonFramework/UIWrapper/Window.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "core/data/CPetData.h"

constexpr float Width = 200, Margin = 12, HeadHeight = 42, MostHeight = 220; // more than that scrolls
constexpr float TextWidth = Width - 2 * Margin, RowHeight = 20, LineGap = 10;
constexpr Color ValueColor{10, 250, 10};

/** They hang from the node's position. Gives back how far. */
static float addLines(Node* lines, const CPetData& reply) {
    const CPetDetailData& hero = reply.detail;
    const std::pair<const char*, int> values[] = {{"M_J_BJLV", hero.criticalRate},
                                                  {"M_C_SHUDU", hero.speed},
                                                  {"M_J_SBLV", hero.dodgeRate},
                                                  {"M_J_GDLV", hero.blockRate}};
    for (int i = 0; const auto& [key, value] : values) {
        // Two to a row. The last, i = 3, goes to the right column of the second row: x = 88 + 6 =
        // 94, y = -2 * 20 = -40.
        put(lines, captioned(key, std::to_string(value), ValueColor),
            {i % 2 * (TextWidth / 2 + 6), -(i / 2 + 1) * RowHeight});
        ++i;
    }
    // The two rows of the four values. A fifth value would need a third row here, or the first
    // resonance would cover it.
    float depth = 2 * RowHeight;
    for (const DetailLine& line : resonanceLines(reply.resonances).lines) {
        // The width is fixed and the height left open, so a long text wraps, and its height is
        // known only once the label exists. One 30 high starts at -50 and takes the depth from 40
        // to 80.
        auto* label = put(lines, CCLabelExt::create(line.pieces.front().text, Size{TextWidth, 0}),
                          {0, -depth - LineGap});
        label->setAnchor(0, 1);
        label->setColor(TextColor::Gold);
        depth += LineGap + label->contentSize().height;
    }
    return depth;
}

CCModalLayer* showHeroDetails(const CPetData& reply) {
    Node* lines = Node::create();
    const float height = addLines(lines, reply), inSight = std::min(height, MostHeight);
    const Size size{Width, Margin + inSight + HeadHeight};
    CCModalLayer* window = frame(size, "C_DETAIL_INFO");
    auto* view = CCScrollLayerExt::create({Margin, Margin, TextWidth, inSight});
    view->setLockHorizontal(true);
    view->setContentLayerSize({TextWidth, height});
    // The lines go down from their node, so it stands at the top edge of the content.
    put(view->getContentLayer(), lines, {0, height});
    window->addChild(view, 1);
    window->show();
    return window;
}
