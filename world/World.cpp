/*
 * Registers the world's areas, display pieces, pages and windows with the game's registries. Each
 * table pairs a key, such as a scene id, a page number or a window name, with a function that
 * creates or opens the thing, so nothing is built while addWorld itself runs. Some pages have a
 * second function, which gets the new page and its table row and hands over the row's extra value.
 * Window functions take one number, which several of them ignore.
 */
#include "world/World.h"

#include "GameUIs/areas/AreaRegistry.h"
#include "GameUIs/areas/MainSceneController.h"
#include "GameUIs/windows/OtherUIModel.h"
#include "GameUIs/windows/PageRegistry.h"
#include "GameUIs/windows/Windows.h"
#include "SkeletonFramework/UIWrapper/SceneOrder.h"
#include "core/data/CPublicData.h"
#include "core/requests/WorldRequests.h"
#include "core/tables/SceneType.h"
#include "world/boss/WorldBossScene.h"
#include "world/city/CityesLayer.h"
#include "world/city/PopClearAtt.h"
#include "world/city/PopSelectMenu.h"
#include "world/city/PopUpGradeLayer.h"
#include "world/city/SkillLearn.h"
#include "world/hud/CommonWorldView.h"
#include "world/hud/CutScreenView.h"
#include "world/hud/GoldValueView.h"
#include "world/hud/MainSceneView.h"
#include "world/hud/RoleHeaderView.h"
#include "world/hud/RoleStateView.h"
#include "world/hud/TaskGuidTab.h"
#include "world/log/LogLayer.h"
#include "world/log/LogUIModel.h"
#include "world/notices/BulletinLayer.h"
#include "world/npc/ActiveNumView.h"
#include "world/npc/NpcVisit.h"
#include "world/scenes/CommerAreaScene.h"
#include "world/scenes/MainWorldScene.h"

// Header, world panel, money, ways out, statuses, side menu, loudspeaker, chat, (-), handbook.
constexpr DisplayFlags Everything{1, 1, 1, 1, 1, 1, 1, 1, 1, 1};

// Both boss scenes share this entry and differ only in their id. Read against the order above, the
// flags leave the side menu, the loudspeaker and the chat on, and turn the rest off.
static Area bossArea(int id) {
    return {.id = id,
            .create = make<WorldBossScene>,
            .display = DisplayFlags{0, 0, 0, 0, 0, 1, 1, 1, 0, 0},
            .displayFirst = true,
            .forgetsWindow = true};
}

static void loadScene(int sceneId) {
    // The id is stored before the loading view starts. A 0, meaning no scene was given, is stored
    // as SceneId::None.
    CPublicData::instance()->setReplaceId(sceneId != 0 ? sceneId : SceneId::None);
    MainSceneController::instance()->showLoadProcess();
}

void addWorld() {
    // The city entry is keyed by scene type alone, so it names no id; the others name their scene
    // by id.
    addAreas({
        {.sceneType = SceneType::City,
         .create = make<CommerAreaScene>,
         .display = Everything,
         .displayFirst = true},
        {.id = SceneId::WorldMap,
         .sceneType = Area::GuidedType,
         .create = make<MainWorldScene>,
         .display = Everything,
         .displayFirst = true},
        bossArea(SceneId::WorldBoss),
        bossArea(SceneId::GuildBoss),
        {.id = SceneId::Gold, .create = make<GoldValueWebView>},
    });

    // Each row gives the piece, the function that makes it and its place in the drawing order.
    addDisplayPieces({
        {Header, make<RoleHeaderView>, AreaZ::Header},
        {CommonWorld, make<CommonWorldView>, AreaZ::CommonWorld},
        {GoldValue, make<GoldValueView>, AreaZ::GoldValue},
        {CutScreen, make<CutScreenView>, AreaZ::CutScreen},
        {RoleState, make<RoleStateView>, AreaZ::RoleState},
        {MainScene, make<MainSceneView>, AreaZ::MainScene},
        {TaskGuide, make<TaskGuidTab>, AreaZ::TaskGuide},
    });

    // Pages 18 and 19 are the same layer, told apart by the number passed to it. That is why they
    // need a lambda where the others name make directly.
    addPages({
        {18, [] { return make<LogLayer>(0); }},
        {19, [] { return make<LogLayer>(1); }},
        {54, make<SkillLearn>,
         [](SkillLearn& page, const CPageInfo& row) {
             // This page is started first and then asks for the skill in its row.
             page.startGameAction();
             page.getSkillData(row.pageExtra);
         }},
        {56, make<PopClearAtt>},
        {57, make<BulletinLayer>},
        {81, make<PopSelectMenu>,
         [](PopSelectMenu& page, const CPageInfo& row) {
             // Here the order is the other way round: the page knows its NPC before it is started.
             page.setNpcID(row.pageExtra);
             page.startGameAction();
         }},
        {OwnPage::Cities, make<CityesLayer>},
    });
    // The lambdas that leave their number unnamed open the same window whatever is passed. The
    // others hand it on: "loading", for one, takes it as the scene to load.
    addWindows({
        {"building", PopUpGradeLayer::showBuilding},
        {"handbook", [](int) { OtherUIModel::showGuidLayer(); }},
        {"cities", [](int) { OtherUIModel::showCityerLayer(); }},
        {"npc", NpcVisit::open},
        {"giftCode", [](int) { ActiveNumView::instance(); }},
        {"log", [](int) { GameAction::Action9200(); }}, // the display hears the answer, and opens the next
        {"logEntries", [](int) { make<LogUIModel>(); }},
        {"loading", loadScene},
    });
}
