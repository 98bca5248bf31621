#pragma once

#include "GameUIs/Page.h"
#include "GameUIs/goods/GoodsDrag.h"
#include "GameUIs/lists/GoodsGrid.h"
#include "core/data/CPackInfoData.h"
#include "items/HeroOutfit.h"

struct CardUseResult;

/** The bag, nine places a page, beside a hero and what the hero wears. The player drags goods between them, or
 *  taps for a popup that uses, splits, repairs or sells. Nothing changes before the server has agreed. */
class PackLayer : public ModelView {
public:
    bool init() override;
    void startGameAction() override;
    void endGameAction() override;

private:
    void reload();
    void showBag(const CPackInfoData& reply);
    void showHero();
    void showCultivation();
    void guideOn(int page);
    void reopenPackage();
    void moved(const StatusMessage& result);
    void changed(const StatusMessage& result);
    void cardWasUsed(const CardUseResult& result);

    void tapped(GoodsIcon& icon);
    void showPopup(const CGoodsDetailInfo& detail, const GoodsIcon& icon, int heroId);
    std::vector<PopupOptions::Button> buttonsFor(const GoodsIcon& icon, int heroId);
    void dropped(GoodsIcon& icon, Point point);
    void equip(int itemId, int heroId, bool takesOff);
    void split(int itemId);
    void sell(int itemId);
    void repair(int itemId);
    void expand();

    CPackInfoData bag;
    Ref<GoodsGrid> grid;
    Ref<HeroOutfit> outfit;
    Ref<GoodsDrag> drag;
    Ref<CCButton> expandButton;
    int tappedItemId = 0;   // if that is a package, its popup comes back after every reload
    bool cardFound = false; // by the guide, which then turns no more pages
    bool cardUsed = false;  // the guide then points at no further one
};
