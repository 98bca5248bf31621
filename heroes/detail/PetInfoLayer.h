#pragma once

#include "heroes/detail/HeroDetailView.h"
#include "heroes/detail/PointsWindow.h"
#include "heroes/detail/records.h"

/** The page of the heroes. Their owner spends their points, by hand or by a plan, and lets them go; another player's are only looked at. */
class PetInfoLayer : public HeroDetailView {
public:
    static PetInfoLayer* create() { return make<PetInfoLayer>(); }
    bool init() override;
    void startGameAction() override;
    void lookAgain() override { reload(); }
    void endGameAction() override;

    // No button leads to these two.
    void Action8002(int heroId, bool fights);
    void Action8005(int heroId, const std::string& newName);

private:
    bool isOwn() const;
    void reload() { Action8001(hero() ? hero()->heroId : 0); }

    void heroShown() override;
    void offerPlans(const CAutoAddDotData& offer);
    void spent(const HeroChanged& result);

    void release();
    void askForPlans();
    void btnSelected(CSelectMenu* menu, int index) override;
    void openPoints();
    void spend(const PlannedPoints& plan);
    void raiseLimit();

    std::vector<Ref<Node>> ownersControls;
    Ref<Node> pointButtons; // both, for the guide to point at
    Ref<Label> planLabel;
    Ref<CSelectMenu> planChooser;
    std::vector<CAutoAddDotdetail> plans; // as it lists them
    Weak<PointsWindow> points;
    bool hasLearnt = false; // what the guide teaches
};
