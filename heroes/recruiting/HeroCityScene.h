#pragma once

#include "GameUIs/areas/AreaLayer.h"
#include "heroes/recruiting/HeroComActionLayer.h"
#include "heroes/recruiting/HeroComLayer.h"
#include "heroes/recruiting/RecruitBoard.h"

/** The hero city. In its middle the player recruits heroes; each building around makes heroes from cards. It
 *  has no display, and a gate that leads home. */
class HeroCityScene : public AreaLayer, private HeroComLayerDelegate, private HeroComActionDelegate {
public:
    bool init() override;
    void enterComAreaScene();

private:
    void addBuildings();
    void load(bool glows);
    void recruit(int kindId);
    void present(const RecruitResult& hero);
    void didCloseHeroComActionLayer(HeroComActionLayer*) override { showCity(true); }
    void showCity(bool on);

    void onTap(const _ModelLayerSprite& building) override;
    void showPressed(Node& building, bool on) override;
    void didCloseHeroComLayer(HeroComLayer*, int) override;

    int mapId = 0;
    Ref<RecruitBoard> board;
    Ref<CCButton> cityButton;
    Weak<HeroComLayer> comLayer; // the panel that is open
};
