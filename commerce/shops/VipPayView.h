#pragma once

#include "GameUIs/windows/ModelView.h"
#include "commerce/shops/VIPFirstPayData.h"
#include "core/tables/GoodsTables.h"

class CScrollTextLabel;
class ScrollingRows;
struct CMainSceneInfo;

/** The player's VIP level and the way to the next. Below them stands one of three sheets: the gifts for the
 *  first recharge, the privileges of each level, or the levels' gifts, of which the own can be claimed. */
class VipPayView : public ModelView {
public:
    static VipPayView* create() { return make<VipPayView>(); }
    bool init() override;
    void startGameAction() override;
    void cmdHandle(ByteArray* packet) override;

private:
    void addFirstPaySheet();
    void addPrivilegeSheet(size_t ownRow);
    void showSheet(const Node* sheet);

    void showStanding(const CMainSceneInfo& player);
    void showPrivileges(size_t row);
    void fillGiftRow(size_t index, Node* row);
    void fillTierRow(size_t index, Node* row) const;
    void showFirstPay(const VIPFirstPayData& gifts);

    void openFirstPay();
    void askForFirstPay();
    void toggle();
    void claim(int level);

    std::vector<CVIPMsgDetail> levels;
    int ownLevel = 0, claimedLevel = 0;
    std::optional<VIPFirstPayData> firstPay; // none before the server has told it
    bool privilegesAreNext = true;

    Weak<Node> header, firstPaySheet, privilegeSheet;
    Weak<ScrollingRows> giftSheet, firstPayGoods, firstPayTiers;
    Weak<Label> privilegeTitle;
    Weak<CScrollTextLabel> privileges;
    Weak<CCButton> toggleButton;
};
