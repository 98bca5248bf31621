/*
 * Ties the number of an NPC's function to the window or scene its button opens. Each row pairs a
 * number with a plain function pointer, and the lookup hands out the matching row, whose function
 * is then called with the NPC's id. Rows that name a window function directly pass that id on,
 * while the lambdas drop it.
 */
#include "world/npc/npcFunctions.h"

#include "GameUIs/areas/MainSceneController.h"
#include "GameUIs/guide/BeginnersGuide.h"
#include "GameUIs/windows/OtherUIModel.h"
#include "GameUIs/windows/Windows.h"
#include "core/findBy.h"
#include "core/requests/CommerceRequests.h"

constexpr int CardGuide = 20, HeroGuide = 21;

static void combineCards(int) {
    GameAction::Action1205(CardGuide);
    OtherUIModel::showPetCard();
}

/** The guide wants the whole screen looked at, while the window is open. */
static void combineHeroes(int) {
    OtherUIModel::showPetCombin();
    if (!BeginnersGuide::checkGuideIndex(HeroGuide, 2)) return;
    // The scene's last child is taken to be the window just opened, so nothing else may be added
    // to the scene in between.
    Node* window = Director::instance().runningScene()->children().back().get();
    // The inverse transform turns the screen's rectangle into the window's own coordinates, as the
    // window is the parent given below.
    const Rect screen = window->toWindow().inverse().bounds({{}, Director::instance().size()});
    BeginnersGuide::instance()->setRectWithParent(screen, nullptr, {}, window);
}

// Only lambdas without captures convert to the plain pointer in NpcFunction, so none here can hold
// state.
constexpr NpcFunction Functions[] = {
    {1, OtherUIModel::showShop},
    {3, [](int) { OtherUIModel::showPack(); }},
    {5, [](int) { OtherUIModel::showEquip(); }},
    {6, OtherUIModel::showSkill},
    {19, [](int) { OtherUIModel::showClearAtt(); }},
    {20, [](int) { OtherUIModel::showPetIdent(); }},
    {21, combineCards},
    {22, [](int) { OtherUIModel::showGoldTrade(); }},
    {23, [](int) { openWindow("officialRanks"); }},
    {24, [](int) { OtherUIModel::showStrenth(); }},
    {25, [](int) { MainSceneController::instance()->replaceMainScene(SceneId::Escort, false); }},
    {26, [](int) { openWindow("campWar"); }},
    {27, [](int) { openWindow("ring"); }},
    {28, [](int) { openWindow("ranking"); }},
    {29, [](int) { OtherUIModel::showHuntGod(); }},
    {30, [](int) { openWindow("achievements"); }},
    {31, combineHeroes},
    {32, [](int) { OtherUIModel::showPetAdventure(); }},
    {33, [](int) { openWindow("giftCode"); }},
    {34, OtherUIModel::showRandomShop},
    {35, OtherUIModel::showGhostExchange},
    {36, [](int) { openWindow("inlay"); }},
};

const NpcFunction* findNpcFunction(int type) { return findBy(Functions, &NpcFunction::type, type); }
