/*
 * Makes the pages and windows of the fair arenas known. The arena page gets its arena from its
 * row, while the pages for heroes and skills read the shared FATypeID at the moment they open, so
 * it must be set before.
 */
#include "battle/fair/Fair.h"

#include "GameUIs/windows/PageRegistry.h"
#include "GameUIs/windows/Windows.h"
#include "battle/fair/FairArenaLayer.h"
#include "battle/fair/FairPetsLayer.h"
#include "battle/fair/FairSkillLayer.h"
#include "battle/fair/fairWindows.h"
#include "core/data/SharedValues.h"

void addFair() {
    // Serves pages 94 and 98. The arena comes before the start, because the start already sends a
    // request for it.
    const auto startArena = [](FairArenaLayer& page, const CPageInfo& row) {
        page.setFATypeID(row.pageExtra);
        page.startGameAction();
    };
    addPages({
        {94, make<FairArenaLayer>, startArena},
        {96, [] { return makeForArena<FairPetsLayer>(FATypeID); }},
        {97, [] { return makeForArena<FairSkillLayer>(FATypeID); }},
        {98, make<FairArenaLayer>, startArena},
    });
    addWindows({
        {"fairArena", [](int) { make<FairArenaUIModal>(); }},
        {"fairHeroes", [](int arena) { make<FairArenaPetsUIModel>(arena); }},
    });
}
