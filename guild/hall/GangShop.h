#pragma once

#include "GameUIs/Page.h"
#include "GameUIs/lists/PagedGrid.h"
#include "GameUIs/messages/Exchange.h"
#include "GameUIs/messages/Polling.h"
#include "SkeletonFramework/UIWrapper/CCTimerLabel.h"
#include "guild/hall/DoingsReplies.h"

/** Where members spend their contribution. The normal shop always has the same goods; the random one has
 *  others when its countdown ends, or when the player pays for that. */
class GangShop : public ModelView, public CCTimerLabelDelegate {
public:
    bool init() override;
    void startGameAction() override;

private:
    enum Mode { Normal, Random };
    /** What either shop sells. */
    struct Ware {
        int key = 0; // by which it is bought
        int goodsId = 0, price = 0;
        std::optional<int> limit;
        bool isLocked = false, isSoldOut = false;
    };

    void addTab(Mode of);
    void turnTo(Mode next);
    Sent ask(bool quietly);
    void reload() { polling.ask(); }
    void timerEnd(CCTimerLabel*) override;

    void showNormal(const CGangShopData& shop);
    void showRandom(const CGangRandomShopData& shop);
    void showWares(std::vector<Ware> wares, int points);
    void fillCell(const Ware& ware, ItemBoxLayer* cell);

    void buy(int key);
    void trade(const Exchange::Request& request);

    Mode mode = Normal;
    Polling polling{this, [this](bool quietly) { return ask(quietly); }};
    Ref<CCButton> tabs[2];
    Ref<PagedGrid> grid;
    Ref<Node> rollControls; // only the random shop has them
    Ref<CCTimerLabel> countdown;
    Weak<Node> contribution;
};
