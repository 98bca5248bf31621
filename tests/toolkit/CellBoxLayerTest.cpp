/*
 * Fills one cell from successive boxes and reads its tagged children, to show which parts a new
 * box replaces and which it leaves.
 */
#include "SkeletonFramework/UIWrapper/CellBoxLayer.h"

#include "engine/MemoryScreen.h"
#include "tests/AssetFolders.h"
#include "tests/engine/Stage.h"

using CellBoxLayerTest = Stage;

TEST_F(CellBoxLayerTest, ShowsWhatTheBoxHasAndKeepsTheRest) {
    const MemoryScreen screen; // pictures belong to one
    const AssetFolders assets{ArtFolder + "/iphone"};
    EXPECT_EQ(CellBoxLayer::CellBoxWithFile("no such picture"), nullptr);
    const Ref<CellBoxLayer> cell = CellBoxLayer::CellBoxWithFile("60106");
    const auto text = [&](int tag) { return cell->childByTag<Label>(tag)->text(); };
    const auto isShown = [&](int tag) { return cell->childByTag(tag)->isVisible(); };

    _CellBox box;
    box.count = 1234;
    box.name.text = "一把名字很长很长的宝剑";
    box.value1 = 7;
    cell->reloadData(box);
    EXPECT_EQ(text(109) + " " + text(105) + text(106), "1234 7");
    EXPECT_TRUE(isShown(103) && !isShown(104) && !isShown(107));
    // The long name is shrunk to fit 64 points; the extra 0.01 allows for float rounding.
    EXPECT_LE(cell->childByTag(108)->box().width, 64.01f);

    box = {};
    box.name.text = "剑";
    box.mark = true;
    cell->reloadData(box);
    // The new box has count and value1 at 0, which means "not given" here: the old numbers stay.
    // Only releaseData empties them.
    EXPECT_EQ(text(109) + " " + text(105), "1234 7");
    EXPECT_TRUE(isShown(103) && isShown(107));
    EXPECT_EQ(cell->childByTag(108)->scale(), 1) << "a short name after a long one";

    cell->releaseData();
    EXPECT_EQ(text(109) + text(105) + text(108), "");
    EXPECT_FALSE(isShown(103) || isShown(107));
}
