#pragma once

#include "GameUIs/lists/Grid.h"
#include "GameUIs/windows/ModelView.h"
#include "SkeletonFramework/UIWrapper/CellBoxLayer.h"
#include "core/data/CPackEmailData.h"

class GoodsIcon;

/** A page with the bag's goods on its right, nine at a time, and on its left slots to drag them into. What
 *  lies in a slot stays there while the list leafs on, and leaves its cell empty. */
class SlotPage : public ModelView {
public:
    /** Empties the slots. */
    void startGameAction() override;

protected:
    static constexpr GridLayout UsualCells{
        .first = {230, 200}, .step = {70, 65}, .columns = 3, .rows = 3, .pager = {240, 0, 120, 20}};
    static constexpr int OverTheIcons = 10002;

    /** Lists goods of this kind and category; 0 for any. */
    void addList(const GridLayout& layout, int kind = 0, int category = 0);
    /** The next slot. Its caption is seen while it is empty. */
    Node* addSlot(Point place, int picture, const std::string& caption);

    /** Sends for the page of the list that the player is at. */
    void reload();
    /** The same from its first page. */
    void restart();
    bool isAtLastPage(const CPackEmailData& page) const;
    /** Draws every icon anew, in its cell or its slot. */
    void showGoods();
    void emptySlots();
    /** The icons in the slots run together, the first one last, and are gone until `showGoods`. */
    void gatherAt(Point place);
    /** Null for goods that aren't in sight. */
    GoodsIcon* iconOf(int itemId) const;

    /** A page of the list has come, and is shown. */
    virtual void listed(const CPackEmailData&) {}
    /** The texts around an icon in its cell. */
    virtual _CellBox describe(const CPackInfoDetail& goods) const { return {.name = {goods.name}}; }
    /** Goods were dropped on a slot, or changed places with what lay there. */
    virtual void putIn(int slot, const CPackInfoDetail& goods);
    virtual void takeOut(int slot);
    /** A tap opens the popup. */
    void selectGoods() override;

    std::vector<CPackInfoDetail> slots; // an empty one has item 0
    int standInPicture = 60046;         // for goods without one

private:
    struct Cells;
    void showList(const CPackEmailData& page);
    void addIcon(CPackInfoDetail goods, Point place, int kind, int position);

    bool equipGoods() override;
    bool reEquipGoods() override;
    bool inEquipGoods() override;

    GridLayout layout;
    Weak<Grid<CellBoxLayer>> cells;
    std::vector<CPackInfoDetail> records; // of the page in sight
    struct Slot {
        Point place;
        Weak<Node> caption;
    };
    std::vector<Slot> slotViews;
};
