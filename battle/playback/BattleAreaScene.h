#pragma once

#include "GameUIs/areas/ModelLayer.h"

class CBattleRole;
class CDetailLayer;
class FightResult;
class Playback;
struct CFightData;

/** The player watches a battle, or a series of them (GameUIs/areas/startBattle.h leads here). They may speed
 *  it up, skip it, and touch a figure for its details. The result follows the last one. */
class BattleAreaScene : public ModelLayer, public CCButtonCDTimeDelegate {
public:
    bool init() override;
    void unInit() override;
    void leave() override;

    /** From the first battle, with the records that are here. */
    void replay();

    bool touchBegan(const Touch& touch) override;
    void buttonCDTimeEnd(CCButton* button, int) override { unlockSkip(); }

private:
    void initUI();
    void endBattle();
    void fetched(std::shared_ptr<CFightData> battle);
    void showResult();

    void btnEvent();
    void unlockSkip();
    void addSpeed();
    void applySpeed();

    void showPlayerDetail(CBattleRole* figure);
    void closeDetail();

    Weak<Playback> playback;
    Weak<FightResult> result;
    Ref<CCButton> skipButton, speedButton;
    Weak<CBattleRole> detailed;
    Weak<CDetailLayer> popup;
    std::vector<Ref<Node>> keptEffects;
    int m_baCount = 0; // the battle of the series that is on screen, or is being fetched
    bool isFetching = false;
};
