/*
 * Fills item cells from _ItemBox records and looks at what they show and report. A cell is hidden
 * until reloadData, shows just the parts its record has, and is emptied by releaseData. The tests
 * walk its visible nodes, compare their texts and places, and tap its buttons. The fixture is
 * itself the delegate and gathers each report as id, button and data.
 */
#include "GameUIs/goods/ItemBoxLayer.h"

#include "SkeletonFramework/UIWrapper/put.h"
#include "engine/MemoryScreen.h"
#include "tests/AssetFolders.h"
#include "tests/toolkit/TouchTest.h"

namespace {

struct ItemBoxLayerTest : TouchTest, ItemBoxLayerDelegate {
    void ItemBoxLayerDele(int id, int button, const std::string& data) override {
        heard += std::to_string(id) + " " + std::to_string(button) + " " + data + ";";
    }
    /** The pictures and texts in sight. */
    static std::vector<Node*> shown(Node* parent) {
        std::vector<Node*> all;
        for (Node* node : parent->children()) {
            if (!node->isVisible()) continue;
            if (dynamic_cast<Sprite*>(node) || !node->shownText().empty()) all.push_back(node);
            std::ranges::copy(shown(node), std::back_inserter(all));
        }
        return all;
    }
    static std::set<std::string> texts(Node* cell) {
        std::set<std::string> all;
        for (Node* node : shown(cell)) all.insert(node->shownText());
        // Pictures come along with an empty text, which would otherwise turn up in the set.
        all.erase("");
        return all;
    }

    const MemoryScreen screen; // pictures belong to one
    const AssetFolders assets{ArtFolder + "/iphone"};
    std::string heard;
};

// Long texts and a large price strain the layout. The price of 0 is there to show that it is
// written out, unlike a price that is absent.
const _ItemBox Full{.count = 5,
                    .nameLine = {"一把名字很长很长很长的宝剑"},
                    .mark1 = true,
                    .price1 = 2000000000,
                    .price2 = 0,
                    .extraLine = {"Lv35\n排名第一百二十三位"},
                    .buttons = {{"购买"}, {"查看"}},
                    .stamp = true};

} // namespace

TEST_F(ItemBoxLayerTest, ShowsItsRecordAlone) {
    EXPECT_EQ(ItemBoxLayer::ItemBoxWithFile(1234567), nullptr);
    auto* cell =
        put(scene, ItemBoxLayer::ItemBoxWithFile(ItemBoxLayer::NoBackground, {110, 100}), {100, 100});
    EXPECT_FALSE(cell->isVisible());
    // Whatever the empty cell already has is counted first, so the later counts don't depend on
    // the layout's own pictures.
    const size_t bare = shown(cell).size();

    cell->reloadData(Full);
    cell->setGoldName("声望");
    cell->setIcon(Sprite::create("40001@2x.png"));
    EXPECT_TRUE(cell->isVisible());
    for (const char* text : {"x5", "声望", "2000000000", "0", "查看"})
        EXPECT_TRUE(texts(cell).contains(text)) << text;

    cell->reloadData({.nameLine = {"剑"}, .price1 = 7});
    EXPECT_EQ(texts(cell), (std::set<std::string>{"剑", "7"}));
    // Name, price and coin make three; the count, gold name, stamp and buttons of the record
    // before must be gone.
    EXPECT_EQ(shown(cell).size(), bare + 3) << "with the coin";

    cell->reloadData(Full);
    cell->releaseData();
    EXPECT_EQ(shown(cell).size(), bare);
    EXPECT_FALSE(cell->isVisible());
}

TEST_F(ItemBoxLayerTest, NoTextCoversAnotherOrLeavesTheCell) {
    auto* cell = put(scene, ItemBoxLayer::ItemBoxWithFile(), {100, 100});
    // A second record without the extra line, since the texts may be laid out differently then.
    _ItemBox withoutHeading = Full;
    withoutHeading.extraLine = {};
    for (const _ItemBox& box : {Full, withoutHeading}) {
        cell->reloadData(box);
        std::vector<Rect> taken;
        for (Node* node : shown(cell)) {
            if (node->shownText().empty()) continue;
            const Rect area = node->toWindow().bounds({{}, node->contentSize()});
            EXPECT_TRUE(area.x >= cell->box().x && area.right() <= cell->box().right()) << node->shownText();
            // Each text is compared with those before it, which covers every pair once.
            for (const Rect& other : taken) EXPECT_FALSE(area.overlaps(other)) << node->shownText();
            taken.push_back(area);
        }
    }
}

TEST_F(ItemBoxLayerTest, APressTellsOfTheRecordThatWasShown) {
    auto* cell = put(scene, ItemBoxLayer::ItemBoxWithFile(), {100, 100});
    cell->setDelegate(this);
    const Point left{73, 62}, middle{100, 62}, right{127, 62};
    // Runs as a button's own action and replaces the record during the press, so a report made
    // from the new record would be noticed.
    const auto next = [&] { cell->reloadData({.data = "next", .id = 4, .buttons = {{"购买"}}}); };
    cell->reloadData({.data = "40001", .id = 3, .buttons = {{"出售", false, next}, {"查看", true, next}}});
    // The first left tap meets a disabled button. The right one reports record 3 and swaps in
    // record 4, whose single button lies in the middle, so the next two taps hit nothing.
    for (const Point place : {left, right, left, right, middle}) tap(place);
    EXPECT_EQ(heard, "3 1 40001;4 0 next;");

    cell->setButtonState(0, false);
    tap(middle);
    // Unchanged, because the button has been disabled and the tap adds no report.
    EXPECT_EQ(heard, "3 1 40001;4 0 next;");
}
