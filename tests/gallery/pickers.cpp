/*
 * Opens the pickers for friends, bag stacks, tradable goods and skill books from four buttons. The
 * pickers get a callback when they are made, and the choice comes back through it to the news
 * line.
 */
#include "GameUIs/lists/PackItemsLayer.h"
#include "GameUIs/lists/PopEmailFriLayer.h"
#include "GameUIs/lists/PopEmailGoodsLayer.h"
#include "SkeletonFramework/UIWrapper/Window.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "core/data/CPackEmailData.h"
#include "tests/gallery/Gallery.h"

// Matches the picker's callback; the number is dropped.
static void sayFriend(int, const std::string& name) { say("选了" + name); }
static void sayStack(const CPackInfoDetail& stack) { say("选了" + stack.name); }

static GalleryPage page("挑选", [](Node* page) {
    put(page, textButton("好友", [] { PopEmailFriLayer::create(sayFriend); }), {40, 250});
    put(page, textButton("背包", [] { PopEmailGoodsLayer::create(sayStack); }), {40, 200});
    put(page, textButton("可交易", [] { PackItemsLayer::forTrade(sayStack); }), {40, 150});
    put(page, textButton("技能书", [] { PackItemsLayer::forLearning(0, [] { say("学会了"); }); }), {40, 100});
});
