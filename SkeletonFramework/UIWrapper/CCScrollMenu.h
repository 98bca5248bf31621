#pragma once

#include "SkeletonFramework/UIWrapper/CCScrollButton.h"
#include "SkeletonFramework/UIWrapper/CCScrollLayerExt.h"

/** Long titles are written smaller, to stay on their tabs. */
float tabTitleScale(const std::string& title);

/** A strip or a column of buttons of which one is chosen: the tabs of a window, a list of servers. A tap
 *  chooses; a drag scrolls the column. Under the chosen button a list of texts can drop down, from which the
 *  player picks the button's new title. */
class CCScrollMenu : public CCScrollLayerExt, private ListViewDelegate {
public:
    enum kCCScrollMenuLayoutType { Horizontal = 1, Vertical = 2 };
    /** Where a column's first button lies. */
    enum kCCScrollMenuVerticalType { FromTop = 1, FromBottom = 2 };

    /** A locked menu can't be dragged; a strip never can. */
    static CCScrollMenu* CCScrollMenuWithFrame(kCCScrollMenuLayoutType layout, const Rect& frame,
                                               bool locked = false,
                                               kCCScrollMenuVerticalType from = FromBottom) {
        return make<CCScrollMenu>(layout, frame, locked, from);
    }
    bool init(kCCScrollMenuLayoutType layout, const Rect& frame, bool locked, kCCScrollMenuVerticalType from);

    /** Called with the button that the player chooses. */
    PROPERTY(Handler<CCScrollButton>, Selector)
    /** Called with the chosen button when its title has been picked from the list. */
    PROPERTY(Handler<CCScrollButton>, ListSelector)
    /** Whether a tap on the chosen button calls the selector again. */
    PROPERTY(bool, CanClickRepeat, false)
    /** The tag of the button that is added next. */
    PROPERTY(int, TagIndex, 0)
    /** The size of the first button; the rows of the list take it. */
    PROPERTY(Size, ItemSize)

    void addMenuItems(const std::vector<CCScrollButton*>& buttons);
    /** False when there is no such button. Later tags move up. */
    bool deleteMenuItem(int index);
    /** Exchanges the places and tags of two buttons; false when one of them doesn't exist. */
    bool swapMenuItem(int first, int second);

    /** Marks a button as the chosen one. */
    void menuItemSelect(CCScrollButton* button);
    /** The same, and calls the selector if told so. */
    void setMenuItemSelected(int index, bool notify);
    /** -1 for none. */
    int getMenuItemSelected() const;
    CCScrollButton* getMenuSelectedItem() const { return getMenuItemAtIndex(getMenuItemSelected()); }
    CCScrollButton* getMenuItemAtIndex(int index) const;
    void setMenuItemsState(int state);
    /** Renames and chooses a button; with index -1 it renames the chosen one. */
    void resetSelectMenuItemTitle(const std::string& text, int index);

    void setLayoutType(kCCScrollMenuLayoutType value);
    kCCScrollMenuLayoutType getLayoutType() const { return layout; }
    /** The gap between buttons, and before the first. */
    void setPadding(float value);
    float getPadding() const { return padding; }
    void resetMenuItemPosition();

    /** Opens the list under the chosen button. It stays within the window that the menu lies on. */
    void addItemListView(const std::vector<std::string>& texts);
    bool getIsShowList() const { return bool(list); }
    /** While the list is open, the row that was picked last, else -1. */
    int getListItemSelected() const { return getIsShowList() ? pickedRow : -1; }

    /** Kept for its owner: the menu takes touches either way. */
    PROPERTY(bool, TouchDispatch, true)

    bool childTouched(const Touch& touch) override { return false; }
    void touchMoved(const Touch& touch) override;

protected:
    void tapped(const Touch& touch) override;

private:
    int rowCount(ListView*) override { return int(listTexts.size()); }
    Node* rowNode(ListView*, int row) override;
    void rowTapped(ListView*, int row) override;
    void closeList();
    void showLowerEnd();

    kCCScrollMenuLayoutType layout = Horizontal;
    bool locked = false, fromTop = false;
    float padding = 6;
    std::vector<Ref<CCScrollButton>> items;
    Weak<CCScrollButton> lastSelected;

    Weak<ListView> list;
    std::vector<std::string> listTexts;
    int pickedRow = -1;
};
