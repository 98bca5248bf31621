#pragma once

#include "GameUIs/windows/ModelUIView.h"
#include "core/data/OpenWindow.h"
#include "core/tables/InterfaceTables.h"

/** A tab of a function window, with the pages that share it. */
struct _PageFun {
    std::vector<int> interfaceIds;
    int selected = 0;
    std::vector<CPageInfo> pages;
};

/** The tabs of a function window, as the server's page table (9042) has them for a player of these levels.
 *  A tab with a page that is still locked is left out, unless `open` is set. */
std::vector<_PageFun> getPageFun(int type, int page, int level, int vip, bool open = false);

/** The window behind nearly every button: `make<ModelUI>(2, MenuWindow::Mail)` opens the mail.
 *
 *  Type 1 are the buildings of the cities, type 2 the windows of menus and pages. The server's table says
 *  which tabs they have, and GameUIs/windows/PageRegistry.h which page a tab shows. Pages that share a tab
 * are chosen from a list, which a later press of the tab opens.
 *
 *  The client state remembers where the player is, to open the window there again. */
class ModelUI : public ModelUIView {
public:
    /** With `restore` the window opens on the page of this interface and title. */
    bool init(int type, int page, int interfaceId = 0, bool restore = false, const std::string& name = "");
    /** Opens a window where the player has left it. */
    static ModelUI* reopen(_InterFaceValue place);

    /** Goes to another tab, and shows its page if told so. */
    void setMenuItemSelectedIndex(int index, bool notify);
    /** The strip of tabs, with this one chosen. */
    CCScrollMenu* getScrolMenu(int index, bool = true);
    /** Shows a page of this window. With order 0 it is the tab's first of that interface. */
    void setMenuItemView(int interfaceId, int tabNo, int order);

    const std::vector<_PageFun>& getTabs() const { return tabs; }

    void notifyCCModalLayerWillDimiss(CCModalLayer*) override;
    void notifyCCModalLayerDidDimiss(CCModalLayer*) override;

protected:
    void btnEvent(CCScrollButton* tab) override;

private:
    int takeRestoredTab(bool restore);
    void addStrip();
    void addArrow(bool ahead);
    void scrollTo(int tab);
    void listItemEvent(CCScrollButton* tab);
    void showRow(const CPageInfo& row);
    void remember() const;

    std::vector<_PageFun> tabs;
    _InterFaceValue place; // what the player looks at
    bool opensLists = false;
};
