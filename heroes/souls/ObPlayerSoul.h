#pragma once

#include "GameUIs/windows/ModelView.h"
#include "heroes/souls/SoulFigure.h"
#include "heroes/souls/records.h"

/** The souls of another player's heroes, and on the right the viewer's own. Nothing can be changed here.
 *  Whoever opens it names the player before it starts. */
class ObPlayerSoul : public ModelView {
public:
    static ObPlayerSoul* create() { return make<ObPlayerSoul>(); }
    bool init() override;
    void startGameAction() override;

    void setLookUserID(int userId) { other.ownerId = userId; }

private:
    struct Side {
        int ownerId = 0; // 0: the viewer
        int kind = 0;    // of its icons
        std::vector<CLookOthPetSoul> heroes;
        SoulFigure figure;
        Weak<Label> name;
        Weak<BarePager> pager;
    };
    void addSide(Side& side, float x, const Rect& pager);
    void showHeroes(Side& side, const std::vector<CLookOthPetSoul>& heroes);
    void showHero(Side& side, size_t index);
    void selectGoods() override;

    Side other{.kind = _ViewSprite::Goods}, own{.kind = _ViewSprite::Equipped};
};
