/*
 * Shows goods icons built two ways: from the stacks in the bag of the first role of "one", and
 * from bare goods ids with hand-picked sizes and counts.
 */
#include "GameUIs/goods/GoodsIcon.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "sample/world/players.h"
#include "sample/world/stacks.h"
#include "tests/gallery/Gallery.h"

static GalleryPage page("物品与详情", [](Node* page) {
    int place = 0;
    for (const sample::Stack* stack : stacksOf(sample::rolesOf("one").front()).in(sample::Container::Bag)) {
        // Two rows of seven fit above the fixed icons; place 9 lands in column 2 of row 1, at 174,
        // 219.
        if (place == 14) break;
        auto* icon = GoodsIcon::create(stack->goodsId, {.count = stack->count, .named = true});
        put(page, icon, {42.f + 66 * (place % 7), 285.f - 66 * (place / 7)})->setItem(stack->id);
        // The name is copied into the handler, which therefore needs no icon when it runs.
        icon->popup.buttons = {{"A_QUEDING", [name = icon->name] { say("选了" + name); }}};
        ++place;
    }

    // From the table.
    put(page, GoodsIcon::create(40004, {.size = 64, .named = true}), {50, 90})->setBGShineAnimation(3);
    put(page, GoodsIcon::create(40052, {.size = 50, .count = 2, .named = true}), {140, 90});
    put(page, GoodsIcon::create(40057, {.size = 30, .count = 99999, .named = true}), {220, 90});
    put(page, GoodsIcon::create(40069, {.size = 30, .named = true}), {430, 90})
        ->setCountText("3/5", {254, 1, 1});
});
