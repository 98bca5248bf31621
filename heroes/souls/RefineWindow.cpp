/*
 * Draws the window in which a soul's extra lines are refined or locked. Buttons and title are made
 * once in init, while all that depends on the soul hangs under one content node that showSoul
 * empties and fills again. The window sends no requests: presses go out through the two handlers
 * given to init, and the owner calls showSoul when new data has come.
 */
#include "heroes/souls/RefineWindow.h"

#include "GameUIs/Page.h"
#include "GameUIs/goods/goodsWords.h"
#include "SkeletonFramework/UIWrapper/CCLabelExtHTML.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/tables/uiText.h"
#include "heroes/souls/soulLines.h"

constexpr Size WindowSize{300, 200};
constexpr Point TitlePlace{150, 185}, RefinePlace{90, 15}, ClosePlace{210, 15};
constexpr Point CostCaption{34, 55}, HelpPlace{250, 55};
constexpr Rect Table{10, 70, 280, 90};
constexpr float RowHeight = 30;
constexpr Size PlateSize{195, 30}, LockBoxSize{25, 15};
constexpr Point PlatePlace{110, 15}, LinePlace{20, 15}, PadlockPlace{200, 15}, LockBoxPlace{230, 15},
    LockWordPlace{245, 15};
constexpr int LockBoxPicture = 60158, TickPicture = 60209, PadlockPicture = 60153;
constexpr Color TitleColor{246, 232, 76}, CaptionColor{114, 200, 200}, RangeColor{236, 251, 186};
constexpr int HelpText = 6000;

static void introBtnEvent() {
    auto* box = CCAlertLayer::alert();
    box->createScrollLb(CCLocalizedString("说 明"), uiText(HelpText));
    box->initSureBtn();
}

// Takes over both handlers and shows the window itself at the end, so the caller must not show it
// again but should call showSoul to fill it.
bool RefineWindow::init(std::function<void()> refine, ToggleLock toggle) {
    if (!CCModalLayer::init(WindowSize)) return false;
    toggleLock = std::move(toggle);
    if (auto* ground = NineSlice::create(FIT_STR("60189", "png"), WindowSize))
        put(this, ground, Rect({}, WindowSize).center());
    put(this, CCLabelExt::create(CCLocalizedString("元神洗练"), "Arial", 14), TitlePlace)
        ->setColor(TitleColor);
    put(this, textButton("洗 练", std::move(refine)), RefinePlace);
    put(this, textButton("关 闭", on(this, [this] { dimiss(); })), ClosePlace);
    put(this, textButton("说明", introBtnEvent), HelpPlace);
    // Holds only what showSoul draws, so clearing it leaves the title and the buttons alone.
    content = put(this, Node::create(), {}, 1);
    show();
    return true;
}

void RefineWindow::showSoul(const CAttriTipsData& soul) {
    content->removeAllChildren();
    const Label* caption = putText(content, CCLocalizedString("本次洗练消耗"), CaptionColor, 12, CostCaption);
    // The cost starts 4 after the caption's right edge, wherever the translated caption ends.
    const Point costPlace{caption->box().right() + 4, CostCaption.y};
    auto* cost = put(content, CCLabelExtHTML::create(soul.refineCost), costPlace);
    // Shrinks the cost to end at x = 220, clear of the help button centred at 250. If it starts at
    // 104, it has 116 to fill. The anchor at the left middle makes it grow rightwards from its
    // place.
    shrinkToWidth(cost, HelpPlace.x - 30 - costPlace.x)->setAnchor(0, 0.5f);

    const std::vector<CAttriTipsInfo> lines = extraLines(soul);
    // The filler carries its own copy of the lines, since the local list ends with this call.
    const auto fill = [this, lines](unsigned row, Node* cell) { fillLine(lines[row], cell); };
    // The table is 90 high and a row 30, so three lines are in view at once.
    put(content, make<SoulLineTable>(Table.size(), RowHeight, unsigned(lines.size()), fill), Table.origin());
}

// Builds one row from left to right; value, range and full mark each start 2 after the text
// before, so a longer value pushes the others along.
void RefineWindow::fillLine(const CAttriTipsInfo& line, Node* row) {
    put(row, linePlate(PlateSize), PlatePlace);
    const Color color = getSXColor(line.grade);
    const Label* value = putText(row, lineText(line), color, 11, LinePlace);
    const Label* range =
        putText(row, rangeText(line), RangeColor, 10, {value->box().right() + 2, LinePlace.y});
    // The full mark appears once the value reaches the maximum: with a maximum of 50 it shows at
    // 50 but not at 49.
    if (line.maximum <= line.value)
        putText(row, CCLocalizedString("满"), color, 11, {range->box().right() + 2, LinePlace.y});

    // The handler owns copies of the callback and the line, so it depends on neither the row nor
    // the list it was filled from.
    auto* box = CCButton::buttonWithFiles([toggle = toggleLock, line] { toggle(line); }, 0);
    box->setImageForState(getCCSpriteByID(LockBoxPicture, LockBoxSize), CCButton::Normal);
    // The touch area takes the row's full height of 30, though the picture is only 15 high.
    box->setContentSize({LockBoxSize.width, RowHeight});
    put(row, box, LockBoxPlace);
    putText(row, lockWord(line), CaptionColor, 12, LockWordPlace);
    if (!line.isLocked) return;
    put(row, getCCSpriteByID(TickPicture), LockBoxPlace, 1);
    put(row, getCCSpriteByID(PadlockPicture), PadlockPlace, 1);
}
