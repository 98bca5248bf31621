/*
 * Taps goods icons in a running scene and reads the texts of reward nodes. The first test binds
 * icons to stacks of a player, changes one stack directly and follows its detail popup. The second
 * is a table that pairs a purpose and a reward with the text expected.
 */
#include "GameUIs/goods/GoodsIcon.h"

#include "GameUIs/goods/rewardNode.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "sample/world/stacks.h"
#include "sample/world/tables.h"
#include "tests/GameTest.h"

namespace {

constexpr int Sword = 40001, Tea = 40041;

struct GoodsIconTest : GameTest {
    GoodsIconTest() : player(enter("one")) { sample::tables::load(); }

    GoodsIcon* addOwned(int goodsId, Point place) {
        auto* icon = put(Director::instance().runningScene(), GoodsIcon::create(goodsId), place);
        icon->setItem(stacksOf(player).add(goodsId, 1, sample::Container::Bag).id);
        return icon;
    }
    // Joins the texts depth first without a separator and includes hidden nodes, so a line break
    // in an expected text comes from a node itself.
    static std::string textOf(const Node* node) {
        std::string text = node->shownText();
        for (const Node* child : node->children()) text += textOf(child);
        return text;
    }
    sample::Player& player;
};

} // namespace

TEST_F(GoodsIconTest, AnOwnedPieceShowsItsOwnAnswerWhileItIsInSight) {
    GoodsIcon* sword = addOwned(Sword, {40, 160});
    addOwned(Tea, {440, 160});
    stacksOf(player).find(sword->itemId)->durability = 37;
    play(R"(tap 40 160
            expect "37/100"
            refuse "醒神茶")");
    closeDetailPopup();

    Director::instance().touches().began(0, {40, 160});
    Director::instance().touches().ended(0, {40, 160});
    // Hidden after the finger has lifted but before play settles, so 37/100 must not appear for
    // it.
    sword->setVisible(false);
    play("settle\nsent ActionId=2011\nsent ActionId=2011\nrefuse \"37/100\"");
}

TEST_F(GoodsIconTest, EachPageReadsARewardsTypeInItsOwnWay) {
    using enum RewardFor;
    // Type 9 gives a node without text for SignIn and no node for Task. Three Tea read x3, while a
    // single one shows no count.
    const struct {
        RewardFor purpose;
        Reward reward;
        const char* text; // null: no node
    } cases[] = {
        {Task, {1, 300}, "金币300"},
        {SignIn, {1, 300}, "300"},
        {SignIn, {9, 1}, ""},
        {Task, {9, 300}, nullptr},
        {Task, {6, 1, 1101}, "朱砂掌"},
        {Task, {6, 1, 777777}, nullptr},
        {SignIn, {6, 2, 1101}, "奖励称号\n2"},
        {SignIn, {5, 3, Tea}, "x3"},
        {SignIn, {5, 1, Tea}, ""},
        {SignIn, {5, 3, 777777}, nullptr},
        {SignIn, {10, 3, Tea}, nullptr},
        {Activity, {9, 3, Tea}, "x3"},
        {Activity, {3, 500}, nullptr},
    };
    for (const auto& [purpose, reward, text] : cases) {
        const Node* node = rewardNode(reward, purpose);
        // The word none stands for null, which keeps a missing node apart from one with empty
        // text.
        EXPECT_EQ(node ? textOf(node) : "none", text ? text : "none") << int(purpose) << " " << reward.type;
    }
}
