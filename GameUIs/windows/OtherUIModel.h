#pragma once

#include "GameUIs/windows/ModelUIView.h"

/** A small window for pages that the server's table doesn't put into windows:
 * `OtherUIModel::showCityerLayer()`. The page comes from the registry (GameUIs/windows/PageRegistry.h). */
class OtherUIModel : public ModelUIView {
public:
    /** The warehouse. */
    static void showPack() { showOne("M_J_CANGK", 52); }
    /** The accepted tasks. */
    static void showTask() { showOne("M_T_ZXRWU", 10); }
    /** The hero handbook. */
    static void showGuidLayer();
    /** The cities that one can travel to. */
    static void showCityerLayer();
    /** The search for stalls that sell a kind of goods. */
    static void showBussinessSearch();
    /** The carts at a station of the escort map. */
    static void showDartList(int stationId);

    // What NPCs offer.
    static void showSkill(int npcId);
    static void showClearAtt() { showOne("M_C_CWXD", 56); }
    static void showEquip() { showOne("M_A_DZAO", 44); }
    static void showStrenth() { showOne("M_A_QHUA", 43); }
    static void showPetCard() { showOne("M_A_CPHCHENG", 49); }
    static void showPetCombin() { showOne("M_A_CWHCHENG", 50); }
    static void showPetIdent() { showOne("M_C_QWSFEN", 51); }
    static void showPetAdventure() { showOne("M_J_CWMX", 48); }
    static void showHuntGod();
    static void showChargeDart() { showOne("W_Y_YBIAO", 53); }
    static void showOffical() { showOne("F_GZHI", 46); }
    static void showSoul() { showOne("M_J_YSHEN", 7); }
    static void showShop(int npcId) { showOne("M_S_SHANGD", 78, npcId); }
    static void showRandomShop(int npcId) { showOne("M_S_SJSD", 79, npcId); }
    static void showGoldTrade() { showOne("M_G_HUOBJS", 55); }
    static void showGhostExchange(int npcId) { showOne("T_Z_ZHDHLIST", 81, npcId); }

    /** A tab for each row that has a title, by its key. */
    bool init(std::vector<CPageInfo> pages);

protected:
    void btnEvent(CCScrollButton* tab) override { showPage(pages[tab->tag()]); }

private:
    static void showOne(const char* titleKey, int interfaceId, int extra = 0);

    std::vector<CPageInfo> pages;
};
