#pragma once

#include "GameUIs/Page.h"
#include "GameUIs/goods/GoodsDrag.h"
#include "GameUIs/lists/GoodsGrid.h"
#include "items/bag/containers.h"

struct CPackInfoData;
struct CWareHouseInfoData;

/** The bag, six places a page, beside the warehouse with nine. The player drags goods from place to place, or
 *  taps for a popup that stores, fetches or discards them. */
class WareHouse : public ModelView {
public:
    bool init() override;
    void startGameAction() override;

private:
    struct Side {
        ContainerId id;
        Ref<GoodsGrid> grid{};
        Ref<Label> counter{};
    };
    struct Look;
    void build(Side& side, const Look& look, Paging::Ask ask);
    const Side& sideOf(const GoodsIcon& icon) const;

    void reloadBoth();
    void showBag(const CPackInfoData& page);
    void showStore(const CWareHouseInfoData& page);
    template <class Page>
    void show(Side& side, const Page& page);

    void tapped(GoodsIcon& icon);
    void dropped(GoodsIcon& icon, Point point);
    void move(int itemId, int place, ContainerId to);
    void discard(int itemId);

    Side bag{InBag}, store{InWarehouse};
    Ref<GoodsDrag> drag;
};
