#pragma once

#include "SkeletonFramework/UIWrapper/ColorLineInfo.h"

/** What an item's or a hero's cell shows. */
struct _CellBox {
    std::string picture; // this and the next two are the screen's own
    int id = -1;
    int kind = 0;
    int count = -1;
    bool mark = false;
    _ColorLineInfo name, description;
    int value1 = -1, value2 = -1; // -1 for none
};

/** The cell of an item or a hero in a list: its picture with the name below, a lock, a count, and one of two
 *  small values. */
class CellBoxLayer : public Sprite {
public:
    /** Null when there is no such picture. */
    static CellBoxLayer* CellBoxWithFile(const std::string& name) { return make<CellBoxLayer>(name); }
    bool init(const std::string& name);

    /** A count or a value that the box doesn't have stays as it was. */
    void reloadData(const _CellBox& box);
    /** Leaves the bare picture. */
    void releaseData();

private:
    void addText(int tag, Point anchor, Point place, Size box, Align align, float size = 11);
    void addPicture(int tag, int picture, Point place, float scale);
    Label* text(int tag) const { return childByTag<Label>(tag); }
    void showValue(int label, int icon, int value);
};
