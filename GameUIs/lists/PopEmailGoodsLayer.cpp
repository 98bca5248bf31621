/*
 * Fills a small window with slots for stacks of goods, a page at a time from the server. `init`
 * replaces the picker that is open, then sends for the first page, and `showStacks` fills the grid
 * from each answer. The static `current` is shared by all pickers and held weakly, so it doesn't
 * keep a closed one alive.
 */
#include "GameUIs/lists/PopEmailGoodsLayer.h"

#include "GameUIs/goods/GoodsIcon.h"
#include "SkeletonFramework/UIWrapper/TextColor.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "core/data/CPackEmailData.h"
#include "core/requests/ItemRequests.h"
#include "core/text/CCLocalizedString.h"

constexpr Size WindowSize{280, 220};
// The last column lies at x = 62 + 3 * 52 = 218, as far from the window's right edge as the first
// from its left.
constexpr GridLayout Slots{.first = {62, 160},
                           .step = {52, 42},
                           .columns = 4,
                           .rows = 3,
                           .pager = {80, 30, 120, 20},
                           .cellSize = {38, 38}};
constexpr float IconSize = 34;
constexpr Point HintPlace{140, 18};
constexpr float TapSlack = 30; // as for the icons of a page

static Weak<PopEmailGoodsLayer> current;

bool PopEmailGoodsLayer::init(Choose onChoice) {
    // This has to come before `current` is set, or the new picker would close itself.
    freeLayer();
    current = this;
    choose = std::move(onChoice);
    const auto ask = [this](int size, int page) {
        return GameAction::Action2010(size, page, 0, 0, 0, 0).then(this, &PopEmailGoodsLayer::showStacks);
    };
    slots = put(this, make<SlotGrid>(ask, Slots), {});
    put(this, CCLabelExt::create(CCLocalizedString("M_X_CACKWPXX"), "Arial", 10), HintPlace)
        ->setColor(TextColor::Gold);
    open(WindowSize, "M_X_QXZWU");
    slots->reload();
    return true;
}

void PopEmailGoodsLayer::freeLayer() {
    if (current) current->close();
}

void PopEmailGoodsLayer::showStacks(const CPackEmailData& page) {
    slots->show(page.pageCount, page.records,
                [this](const CPackInfoDetail& stack, Node* slot) { fillSlot(stack, slot); });
}

void PopEmailGoodsLayer::fillSlot(const CPackInfoDetail& stack, Node* slot) {
    // Such a slot gets neither an icon nor a tap area, so it can't be chosen.
    if (stack.pictureId == 0) return;
    auto* icon = put(slot, GoodsIcon::create(stack, {.size = IconSize}), {});
    icon->setIsCantouch(false);
    if (stack.count > 0) icon->setCountText(std::to_string(stack.count), TextColor::White);
    const auto pick = [this, stack] {
        close();
        if (choose) choose(stack);
    };
    // `pick` holds its own copy of the stack, which outlives the answer. The icon is captured as a
    // plain pointer; it lies on the same slot as this area.
    slot->addChild(make<TapArea>(Slots.cellSize, pick, [icon] { icon->showPopup(); }, TapSlack));
}
