#pragma once

#include "GameUIs/windows/ModelView.h"
#include "SkeletonFramework/UIWrapper/CCScrollMenu.h"
#include "core/tables/InterfaceTables.h"

/** A window with tabs, and a page (GameUIs/windows/ModelView.h) under each:
 *
 *      struct RelationUIModel : ModelUIView {
 *          bool init() { return openWith({{"M_H_HYOU", make<FriendSysLayer>}, …}); }
 *      };
 *      make<RelationUIModel>(); // opens it
 *
 *  Most windows need no class of their own: `ModelUI` gets its tabs from the server. */
class ModelUIView : public CCModalLayer, public CCModalLayerDelegate {
public:
    ModelUIView();
    ~ModelUIView() override;

    /** What kind of window it is, to find it by. Most are of kind 29. */
    PROPERTY(int, ModelID, 29)
    /** The oldest of this kind that is open. */
    static ModelUIView* getModelUIViewByID(int id);
    static void closeModelUIByModelID(int id);
    static void closeAllModelUI();
    /** Whether a tab can be pressed: it has no mark (tag 100) that its page is open. */
    static bool isBtnCanClick(const Node* tab) { return tab && !tab->childByTag(100); }

    void notifyCCModalLayerWillDimiss(CCModalLayer*) override;
    void notifyCCModalLayerDidDimiss(CCModalLayer*) override;

protected:
    struct Tab {
        std::string title; // or its key
        std::function<ModelView*()> create;
    };
    /** Opens the window on its first page, and starts that unless another tab is chosen at once. */
    bool openWith(std::vector<Tab> tabs, bool starts = true);

    // For windows that choose their pages themselves.

    /** Builds the window. Each press of a tab comes to `btnEvent`. A second call adds nothing. */
    void initWithTitles(const std::vector<std::string>& titles, const Rect& strip = {10, 263, 400, 30});
    CCScrollMenu* getTabMenu() const { return tabMenu.get(); }
    /** The strip's buttons have their places as tags. */
    virtual void btnEvent(CCScrollButton* tab);

    /** Shows the page of this tag in place of the last one, which is hidden. It is made when it is first
     *  asked for; whoever calls this starts it. Null when there is none: the window says so. */
    ModelView* turnTo(int tag, const std::function<ModelView*()>& create);
    /** The same with the page that the registry has for this row, which is also started. Its tag is the
     * interface id. */
    void showPage(const CPageInfo& row);
    ModelView* getPage() const { return page.get(); }

private:
    void unregister();
    void showExcuse(bool on);

    std::vector<Tab> tabs;
    Weak<CCScrollMenu> tabMenu;
    Weak<ModelView> page;
    Weak<Node> excuse;
};
