#pragma once

#include "GameUIs/Page.h"
#include "core/data/CPetManListData.h"
#include "guild/home/LandReplies.h"

class CSwitchButton;

/** Plants a plot. The seed has one of five levels, which the player may draw anew; it yields materials, or
 *  experience for the hero who is chosen here. It is planted once, or for a series of harvests. */
class PlantModel : public ModelView {
public:
    /** The server then takes the first free one. */
    static constexpr int AnyPlot = -1;

    bool init() override;
    void startGameAction() override;

    /** The plot, by its row in `ManorSysData`. */
    void setPlantPos(int row);
    int getPlantPos() const { return plot; }
    /** Makes it a seed of experience, for which the player chooses a hero. Comes before the start. */
    void plantForHero();

private:
    void initBackScene();
    void addLevels();
    void showMaterial();

    void seedAnswered(const CGainFlashData& reply);
    void markLevel(int level);
    void showYield();
    void showHeroes(const CPetManListData& list);
    void showHero(const CPetManListDetail& hero);
    void planted();

    void selectGoods() override;
    void btnSelected(CSelectMenu*, int row) override;
    void roll(SeedRoll how);
    void plant();
    void plantSeries(int harvests, int mode);

    int plot = AnyPlot, heroId = 0;
    SeedType seedType = MaterialSeed;
    CGainFlashData seed;
    std::vector<CPetManListDetail> heroes;

    Weak<Node> marker;
    Weak<Node> heading, yieldLines; // what the seed is for, and what it brings
    Weak<CSwitchButton> autoSwitch;
};
