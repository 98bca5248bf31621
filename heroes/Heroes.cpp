/*
 * Registers the hero screens in three tables: the area by scene type, the pages by number and the
 * windows by name. No screen is built here; the tables take functions that make one when it is
 * asked for. Some page numbers share a class and differ in the callback that prepares the page,
 * which sets the user to look at and then starts the request.
 */
#include "heroes/Heroes.h"

#include "GameUIs/areas/AreaRegistry.h"
#include "GameUIs/goods/popups.h"
#include "GameUIs/lists/PackItemsLayer.h"
#include "GameUIs/windows/PageRegistry.h"
#include "core/data/CPackEmailData.h"
#include "core/data/SharedValues.h"
#include "core/tables/SceneType.h"
#include "heroes/altars/PetComBin.h"
#include "heroes/altars/PetIdentify.h"
#include "heroes/detail/PetInfoLayer.h"
#include "heroes/detail/PetLustration.h"
#include "heroes/detail/PetUIModel.h"
#include "heroes/errands/PetAdventure.h"
#include "heroes/lineup/FightGernal.h"
#include "heroes/lineup/UpFightGernal.h"
#include "heroes/observing/ObPlayerUIModel.h"
#include "heroes/observing/ObservedPlayer.h"
#include "heroes/recruiting/HeroCityScene.h"
#include "heroes/recruiting/RecuitEnterLayer.h"
#include "heroes/role/HeroScoreLayer.h"
#include "heroes/role/PlayerAttribute.h"
#include "heroes/role/roleWindows.h"
#include "heroes/skills/SkillUIModel.h"
#include "heroes/souls/HuntGodIntro.h"
#include "heroes/souls/HuntGodLayer.h"
#include "heroes/souls/HuntingGod.h"
#include "heroes/souls/ObPlayerSoul.h"
#include "heroes/souls/PetSoul.h"
#include "heroes/souls/PlayerSoul.h"
#include "heroes/training/CulTureView.h"
#include "heroes/training/EvolutionView.h"
#include "heroes/training/InheritanceView.h"
#include "heroes/training/XiuWeiModel.h"

void addHeroes() {
    addAreas({{.sceneType = SceneType::HeroCity, .create = make<HeroCityScene>}});
    // A row is a number, a maker and, for some pages, a callback that gets the page and its
    // CPageInfo. Page 95 has a lambda as its maker because its two arguments must be bound; page 2
    // makes the same class without them.
    addPages({
        {1, make<PlayerAttribute>},
        {4, make<HeroScoreLayer>},
        {2, make<FightGernal>},
        {3, make<UpFightGernal>},
        {95, [] { return make<FightGernal>(FightGernal::FairArena, FATypeID); }},
        {8, make<XiuWeiModel>},
        {9, make<CulTureView>},
        {15, make<InheritanceView>},
        {82, make<EvolutionView>},
        {48, make<PetAdventure>},
        {50, make<PetComBin>},
        {51, make<PetIdentify>},
        {12, make<PetInfoLayer>},
        {13, make<PetLustration>},
        {69, make<PetInfoLayer>,
         [](PetInfoLayer& page, const CPageInfo&) {
             // The user is set before the request starts, so that the page knows by then whom to
             // look at. Page 12 is the same class without this step.
             page.setLookUserID(USERID);
             page.startGameAction();
         }},
        {5, make<PlayerSkill>},
        {14, make<PetInfoSkill>},
        {70, make<PetInfoSkill>,
         [](PetInfoSkill& page, const CPageInfo&) {
             // The same order as on page 69; page 14 shares this class and sets no user here.
             page.setLookUserID(USERID);
             page.startGameAction();
         }},
        {71, make<PlayerSkill>,
         [](PlayerSkill& page, const CPageInfo&) {
             page.setLookUserID(USERID);
             page.startGameAction();
         }},
        {7, make<PlayerSoul>},
        {58, make<HuntGodLayer>,
         [](HuntGodLayer& page, const CPageInfo&) {
             page.startGameAction();
             page.pointGuide();
         }},
        {67, make<ObservedPlayer>,
         [](ObservedPlayer& page, const CPageInfo&) {
             page.setLookUserID(USERID);
             page.startGameAction();
         }},
        {68, make<ObPlayerSoul>,
         [](ObPlayerSoul& page, const CPageInfo&) {
             page.setLookUserID(USERID);
             page.startGameAction();
         }},
        {80, make<HuntGodIntro>,
         [](HuntGodIntro& page, const CPageInfo& row) {
             page.startGameAction();
             // The intro label is built from this page's own table row; the other callbacks here
             // ignore theirs.
             page.initIntroLabel(row.pageExtra);
         },
         true},
    });
    // An opener gets a number from its caller. Only "player" uses it, as the id of the user to
    // show; the others ignore it.
    addWindows({
        {"role", [](int) { make<PlayerUIModel>(); }},
        {"playerAttributes", [](int) { make<ObedAttributeWindow>(); }},
        {"heroHall", [](int) { RecuitEnterLayer::create(); }},
        {"petSouls", [](int) { PetSoul::open(); }},
        {"huntingGod", [](int) { HuntingGod::open(); }},
        {"player", [](int userId) { make<ObPlayerUIModel>(userId); }},
        {"skills", [](int) { make<SkillUIModel>(); }},
        {"tradeGoods",
         [](int) {
             // The callback gets a stack from the pack but passes on its goods type alone, so the
             // popup is about that kind of goods and not about the stack.
             PackItemsLayer::forTrade(
                 [](const CPackInfoDetail& stack) { showGoodsPopup(stack.goodsTypeId); });
         }},
        {"pets", [](int) { make<PetUIModel>(); }},
    });
}
