#pragma once

#include "GameUIs/Page.h"
#include "SkeletonFramework/UIWrapper/CCPageIndicator.h"
#include "heroes/detail/records.h"

/** The illustrated handbook: five creatures a page on the left, and the chosen one alive beside its values. */
class PetLustration : public ModelView {
public:
    static PetLustration* create() { return make<PetLustration>(); }
    bool init() override;
    void startGameAction() override;

private:
    void turnTo(int page);
    void showCreatures(const CPetMapSysData& reply);
    void show(size_t index);
    void describe(const CPetMapSysDetail* creature);

    std::vector<CPetMapSysDetail> creatures;
    int shownPage = 0; // from 1
    size_t chosen = 0;
    std::vector<Ref<CCButton>> buttons;
    Ref<CCPageIndicator> indicator;
    Ref<Node> description;
};
