/*
 * Lists stacks of the bag in a grid of slots, a server page at a time, and gives the one whose
 * popup button is pressed to `take`. A `Mode` decides what the request asks for and what the
 * button says. The two factories set `take`: for trade it closes the picker and passes the stack
 * on, for learning it sends a request and closes only on success. Each answer goes through
 * `showStacks` to `fillSlot`, which makes the icons.
 */
#include "GameUIs/lists/PackItemsLayer.h"

#include "GameUIs/goods/GoodsIcon.h"
#include "GameUIs/messages/CTipsLayer.h"
#include "SkeletonFramework/UIWrapper/TextColor.h"
#include "SkeletonFramework/UIWrapper/Window.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "core/data/CPackEmailData.h"
#include "core/data/StatusMessage.h"
#include "core/net/SecondLook.h"
#include "core/requests/ItemRequests.h"

/** Which stacks are listed, and what the button on their popups says. */
struct PackItemsLayer::Mode {
    int kind, category, trade;
    const char* button;
};
constexpr PackItemsLayer::Mode Tradeable{0, 0, 1, "M_P_XZ"}, SkillBooks{GoodsKind::Item, 1, 0, "M_K_LEARN"};

constexpr Size WindowSize{300, 250};
constexpr GridLayout Slots{.first = {51, 210},
                           .step = {66, 62},
                           .columns = 4,
                           .rows = 3,
                           .pager = {70, 16, 120, 20},
                           .cellSize = {44, 44}};
constexpr float IconSize = 40;
constexpr Point ClosePlace{249, 26};

PackItemsLayer* PackItemsLayer::forTrade(Choose choose) {
    auto* picker = make<PackItemsLayer>(Tradeable);
    // By now `init` has opened the picker and asked for the first page. Setting `take` this late
    // works because the buttons read it only when pressed.
    picker->take = [picker, choose = std::move(choose)](const CPackInfoDetail& stack) {
        picker->close();
        choose(stack);
    };
    return picker;
}

PackItemsLayer* PackItemsLayer::forLearning(int heroId, std::function<void()> learnt) {
    auto* picker = make<PackItemsLayer>(SkillBooks);
    // The picker is held by a plain pointer: it owns `take`, so a counting reference in here would
    // keep it alive for good.
    picker->take = [picker, heroId, learnt = std::move(learnt)](const CPackInfoDetail& book) {
        picker->learn(book.itemId, heroId, learnt);
    };
    return picker;
}

bool PackItemsLayer::init(const Mode& mode) {
    buttonKey = mode.button;
    const auto ask = [this, mode](int size, int page) {
        return GameAction::Action2010(size, page, mode.kind, mode.category, 0, mode.trade)
            .then(this, &PackItemsLayer::showStacks);
    };
    slots = put(this, make<SlotGrid>(ask, Slots), {});
    put(this, textButton("M_X_GBI", on(this, &Picker::close)), ClosePlace);
    open(WindowSize, "");
    slots->reload();
    onSecondLook(this, [this] { slots->reload(); });
    return true;
}

void PackItemsLayer::showStacks(const CPackEmailData& page) {
    slots->show(page.pageCount, page.records,
                [this](const CPackInfoDetail& stack, Node* slot) { fillSlot(stack, slot); });
}

void PackItemsLayer::fillSlot(const CPackInfoDetail& stack, Node* slot) {
    auto* icon = put(slot, GoodsIcon::create(stack, {.size = IconSize, .named = true}), {});
    // A count of 0 still shows as "x1".
    icon->setCountText("x" + std::to_string(std::max<int>(1, stack.count)), TextColor::White);
    // The handler has its own copy of the stack, since the page it came from may be gone when the
    // button is pressed.
    icon->popup.buttons = {{buttonKey, on(this, [this, stack] { take(stack); })}};
}

void PackItemsLayer::learn(int itemId, int heroId, const std::function<void()>& learnt) {
    GameAction::Action2201(itemId, std::to_string(heroId), 0)
        .then(this, [this, learnt](const StatusMessage& result) {
            if (!result.message.empty()) CTipsLayer::initTipsLayer(result.message);
            // Any other status leaves the picker open for another choice; its message has been
            // shown by then.
            if (result.status != 1) return;
            close();
            learnt();
        });
}
