/*
 * Draws the slots as a table of three rows of four and reports taps by slot number, which runs
 * from 0 at the upper left to 11 at the lower right. show() rebuilds the cells from the skills and
 * the number of open slots, while mark() only switches frames that are already built. The mark
 * outlives a rebuild, because makeSlot() reads it again.
 */
#include "heroes/skills/SkillSlots.h"

#include "GameUIs/lists/Picker.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "heroes/skills/skillLooks.h"

constexpr Size ViewSize{290, 135}, SlotSize{57, 57};
constexpr int Columns = 4, Rows = SkillSlots::Count / Columns, FirstSlotTag = 100;
// The four centres lie at 47.5, 112.5, 177.5 and 242.5, which is even about the middle of a view
// 290 wide.
constexpr Point FirstPlace{47.5f, 39}; // in its row
constexpr float SlotStep = 65, RowHeight = 72, IconSize = 40;
constexpr int SlotPicture = 60192, FramePicture = 60199, LockPicture = 60368, PlainScroll = 60014;

bool SkillSlots::init(std::function<void(int)> onTap) {
    tapped = std::move(onTap);
    table = put(this, CMTableView::create(this, ViewSize), {});
    // Until the first answer all slots are empty and none is locked.
    show({}, Count);
    scrollToTop();
    return true;
}

void SkillSlots::show(const std::vector<CPetSkillList>& known, int open) {
    skills = known;
    openSlots = open;
    table->reloadData();
}

void SkillSlots::mark(int slot) {
    marked = slot;
    // A frame is missing while its cell isn't built.
    for (int each = 0; each < Count; ++each)
        if (frames[each]) frames[each]->setVisible(each == marked);
}

unsigned SkillSlots::numberOfCellsInTableView(CMTableView*) { return Rows; }

float SkillSlots::cellSizeForTable(CMTableView*, unsigned) { return RowHeight; }

CMTableViewCell* SkillSlots::tableCellAtIndex(CMTableView* view, unsigned row) {
    CMTableViewCell* cell = view->emptyCell();
    for (int column = 0; column < Columns; ++column) {
        // Row 0 gives (3 - 1 - 0) * 4 = 8, so slots 8 to 11 are at the bottom and row 2 holds 0 to
        // 3.
        const int slot = (Rows - 1 - int(row)) * Columns + column; // row 0 lies at the bottom
        put(cell, makeSlot(slot), FirstPlace + Point{SlotStep * float(column), 0}, 0, FirstSlotTag + slot);
    }
    return cell;
}

Node* SkillSlots::makeSlot(int slot) {
    Node* box = Node::create();
    box->addChild(fitInto(getCCSpriteByID(SlotPicture), SlotSize));
    if (slot < std::ssize(skills)) box->addChild(skillIcon(skills[slot].skillId, IconSize, PlainScroll));
    // With 3 skills and 5 open slots, 0 to 2 have icons, 3 and 4 are empty, and 5 to 11 are
    // locked. Locked slots report taps as well.
    if (slot >= openSlots) box->addChild(getCCSpriteByID(LockPicture));
    frames[slot] = put(box, getCCSpriteByID(FramePicture, SlotSize), {});
    frames[slot]->setVisible(slot == marked);
    box->addChild(make<TapArea>(SlotSize, on(this, [this, slot] { tapped(slot); })));
    return box;
}
