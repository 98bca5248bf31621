#pragma once

#include "heroes/souls/SoulBoard.h"

class RefineWindow;
class SoulSheet;

/** The soul page: one hero's souls, the soul bag, and all about the selected soul, whose lines the player
 *  locks, activates and refines. */
class PlayerSoul : public SoulBoard {
public:
    static PlayerSoul* create() { return make<PlayerSoul>(); }
    bool init() override;
    void endGameAction() override;

private:
    void addButtons();

    void showHero(const CPetManListDetail* hero) override;
    std::string cellText(const CSoulGoodsDetail& soul) const override;
    void soulsShown() override;
    void wearAnswered(bool wasToWear, bool isDone) override;
    void showDetail(const CAttriTipsData& soul);
    void forgetDetail();

    void selectGoods() override { select(touchedId()); }
    void select(int soulId);
    void askToMergeAll();
    void toggleLock(const CAttriTipsInfo& line);
    void activate();
    void showXLianLayer();
    void refine();

    int selectedId = 0; // 0: none
    bool isSelectedInBag = false;
    std::optional<CAttriTipsData> detail;
    bool bagHadSouls = false, hasEquipped = false; // for the guide

    Weak<Label> heroName;
    Weak<Node> selectionFrame;
    Weak<CCButton> wearButton;
    Weak<SoulSheet> sheet;
    Weak<RefineWindow> refineWindow;
};
