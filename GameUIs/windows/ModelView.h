#pragma once

#include "GameUIs/goods/ItemBoxLayerDelegate.h"
#include "GameUIs/goods/PopupGround.h"
#include "GameUIs/messages/BuyAlert.h"
#include "GameUIs/messages/CCAlertLayer.h"
#include "GameUIs/windows/SpriteBoard.h"
#include "SkeletonFramework/UIWrapper/CSelectMenu.h"
#include "core/net/CmdHandleDelegate.h"

/** A page: what a window shows under one of its tabs. All features build theirs on it:
 *
 *      bool RelationView::init() {
 *          ModelView::init();
 *          list = put(this, make<PagedList>(), {}); // what can be seen
 *          return true;
 *      }
 *      void RelationView::startGameAction() {
 *          ModelView::startGameAction();
 *          GameAction::Action4001(5, 0, Friends).then(this, &RelationView::showPeople);
 *      }
 *
 *  It never asks the server in `init`, which runs only once: an answer may get lost, and a hidden page hears
 *  none. Choosing the tab again starts the page again, and so mends it. What the player has chosen there
 *  should outlast that.
 *
 *  It stands in a window once its feature has named it in the registry (GameUIs/windows/PageRegistry.h). */
class ModelView : public SpriteBoard,
                  public CmdHandleDelegate,
                  public PopupGround,
                  public ItemBoxLayerDelegate,
                  public CSelectMenuDelegate,
                  public CCAlertDelegate {
public:
    /** Of the usual page. It is drawn a little smaller, so that the window shows an even margin. */
    static constexpr Size PageSize{425, 260};
    bool init() override;

    // The window calls these. Overrides call the base first.

    /** The page is shown: when it is new, and when its tab is chosen again. */
    virtual void startGameAction();
    /** The answer to a deed is lost, and the page shows what there is now (core/net/SecondLook.h). Where the
     *  start leads elsewhere, a page reloads what is on show instead, so that the next press still means the
     *  same. What the player has typed stays. */
    virtual void lookAgain() { startGameAction(); }
    /** Another tab is chosen. The page keeps what it has. */
    virtual void hideGameAction();
    /** The window closes. */
    virtual void endGameAction();

    /** Closes the window that the page stands in. Who opens another one closes this one afterwards. */
    void closeWindow();

    /** Hides the rows and cells, or shows them again. */
    void hideAllBoxAndCell(bool hide);
    /** Takes away the rows. */
    void removeAllTable();
    /** Closes the list of its chooser. */
    void hideModelMenu(bool = true) {
        if (selectMenu) selectMenu->close();
    }
    /** A line in the middle of an empty page; not 0 hides it. Without a text it says that there is nothing.
     */
    void showSupTipLabel(int hide, const std::string& text = "");

    bool touchBegan(const Touch& touch) override;
    void leave() override;

protected:
    std::vector<Weak<Node>> tableNodes; // the rows of its lists
    std::vector<Weak<Node>> boxNodes;   // its goods cells and other boxes
    Weak<CSelectMenu> selectMenu;

    bool tableMode = false; // a touch also notes the row below
    Weak<Node> curTableNode;
    bool checkTableCell(Point place);

private:
    Weak<CCLabelExt> tipLabel;
};
