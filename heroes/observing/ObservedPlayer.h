#pragma once

#include "GameUIs/Page.h"
#include "heroes/observing/ObservedOutfit.h"

/** What the heroes of another player wear, and on the right the viewer's own. Buttons tell more about that
 *  player, add them as a friend and write to them. Whoever opens it names the player before it starts. */
class ObservedPlayer : public ModelView {
public:
    bool init() override;
    void startGameAction() override;
    void endGameAction() override;

    PROPERTY(int, LookUserID, 0)

private:
    void initLookEuipInfo(const CLookEquipInfo& reply);

    void inspect(int itemId, bool isOwn);
    void showDetails();
    void befriend();
    void write();

    std::optional<CLookOthPlayer> player; // none until the server has told
    Ref<ObservedOutfit> other, own;
    Weak<CCModalLayer> details;
};
