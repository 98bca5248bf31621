/*
 * Lists the player's heroes in a grid and asks the server to reset the one chosen. startGameAction
 * requests the list and showHeroes fills the grid, which init must have made before. The button of
 * a cell leads to reset.
 */
#include "world/city/PopClearAtt.h"

#include "GameUIs/Page.h"
#include "GameUIs/messages/Exchange.h"
#include "core/requests/HeroRequests.h"
#include "core/tables/rows.h"

constexpr GridLayout Cells{.showsEmptyCells = false};
constexpr float PortraitHeight = 45;
constexpr int AllHeroes = 500, OfHero = 2;
constexpr int ResetSound = 28;

bool PopClearAtt::init() {
    ModelView::init();
    setContentSize(PageSize);
    grid = put(this, make<PagedGrid>(Cells), {});
    return true;
}

void PopClearAtt::startGameAction() {
    ModelView::startGameAction();
    GameAction::Action2402(AllHeroes, 0, 0).then(this, &PopClearAtt::showHeroes);
}

void PopClearAtt::showHeroes(const CPetManListData& heroes) {
    grid->showAll(heroes.rows, on(this, &PopClearAtt::fillCell));
}

void PopClearAtt::fillCell(const CPetManListDetail& hero, ItemBoxLayer* cell) {
    cell->reloadData(
        {.nameLine = {hero.name},
         .extraLine = {strFormat("Lv%d", hero.level)},
         .buttons = {{CCLocalizedString("M_C_XD"), true, [this, id = hero.petId] { reset(id); }}}});
    const CPetResInfoDetail* kind = heroRow(hero.kindId);
    // Such a hero keeps its name, level and button and merely lacks a portrait.
    if (!kind || !hasPicture(kind->heroValue2)) return;
    Sprite* portrait = getCCSpriteByID(kind->heroValue2);
    // Height alone sets the scale, which keeps the proportions: a picture 90 high is halved.
    portrait->setScale(PortraitHeight / portrait->contentSize().height);
    cell->setIcon(portrait);
}

void PopClearAtt::reset(int heroId) {
    // The id is copied into the request, so each phase names the same hero.
    exchange(
        this, [heroId](int phase) { return GameAction::Action2401(OfHero, std::to_string(heroId), phase); },
        [] { SoundController::Instance()->playEfSound(ResetSound); });
}
