/*
 * Makes the ranking arena known to the rest of the game. addRanking() enters the pages under the
 * numbers 38 to 40, a window that opens with the same three, and the arena's grounds. The entries
 * hold functions that create these things, so nothing is built at the time of the call.
 */
#include "battle/ranking/Ranking.h"

#include "GameUIs/areas/AreaLayer.h"
#include "GameUIs/areas/AreaRegistry.h"
#include "GameUIs/windows/ModelUIView.h"
#include "GameUIs/windows/PageRegistry.h"
#include "battle/ranking/BattleFieldView.h"
#include "battle/ranking/ChallengeView.h"
#include "battle/ranking/HeroSortView.h"

struct ThirdHegeUIModal : ModelUIView {
    bool init() {
        return openWith({{"W_S_TZ", make<ChallengeView>},
                         {"W_S_ZB", make<BattleFieldView>},
                         {"W_S_YXBANG", make<HeroSortView>}});
    }
};

/** The arena's grounds: a backdrop with nothing on it. */
struct ThirdHegeScene : AreaLayer {
    bool init() override {
        AreaLayer::init();
        loadMotherSprite("2002200", "jpg");
        setMiddlePos(false);
        return true;
    }
    // Overridden to do nothing, so a tap on the backdrop leads nowhere.
    void onTap(const _ModelLayerSprite&) override {}
};

void addRanking() {
    addPages({
        {38, make<ChallengeView>},
        {39, make<BattleFieldView>},
        {40, make<HeroSortView>},
    });
    addWindows({
        {"ranking", [](int) { make<ThirdHegeUIModal>(); }},
    });
    addAreas({
        {.id = SceneId::Arena, .create = make<ThirdHegeScene>, .display = DisplayFlags{}},
    });
}
