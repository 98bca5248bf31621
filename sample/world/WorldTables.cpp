#include "sample/world/tables.h"

namespace sample::tables {

const std::vector<CSmallSceneDetail> scenes = {
    {
        .sceneId = 2014,
        .sceneName = "青云城",
        .sceneValue2 = 2001001,
        .sceneType = 2,
        .sceneIcon = 14001,
        .sceneMinLevel = 1,
        .sceneMaxLevel = 1000,
    },
    {
        .sceneId = 1001,
        .sceneName = "英雄城",
        .sceneValue2 = 2001002,
        .sceneType = 0,
        .sceneIcon = 14002,
        .sceneMinLevel = 1,
        .sceneMaxLevel = 1000,
    },
};

// Place, x, y, scene.
const std::vector<CWorldMapCfgDetail> worldMap = {{1, 420, 380, 2014}, {2, 620, 260, 1001}};

const std::vector<CCutScreenDetail> exits = {{2014, 0, 1001}, {1001, 0, 2014}};

const std::vector<CNpcCfgDetail> npcs = {
    {
        .npcId = 1,
        .npcName = "铁匠老周",
        .npcLookFace = 12001,
        .npcValue3 = 12101,
        .npcX = 300,
        .npcY = 400,
    },
};

const std::vector<CNPCTalkDetail> npcTalks = {{1, "%s，炉火正旺，要打点什么？"}};

const std::vector<CDramaTalkDetail> dialogues = {
    {
        .dramaId = 1,
        .nextDramaId = 2,
        .npcSpeaks = 1,
        .speakerPicture = 12101,
        .speakerName = "铁匠老周",
        .dramaText = "%s，城外的山贼抢走了我的矿石。",
    },
    {.dramaId = 2, .dramaText = "包在我身上。"},
};

// Scene, and its buildings: id, name, x, y, picture, kind, sub-kind.
const std::vector<CCommerciadInfo> cities = {
    {
        2014,
        {
            {5001, "铁匠铺", 180, 330, 13001, 1, 1},
            {5003, "英雄馆", 460, 260, 13003, 1, 3},
            {5006, "驿站", 740, 380, 13006, 2, 1},
        },
    },
};

// Scene, and its buildings: id, picture, x, y.
const std::vector<CHeroCityMapInfo> heroCities = {{1001, {{1, 13201, 260, 300}, {2, 13203, 620, 280}}}};

const std::vector<CQuestCfgDetail> quests = {
    {
        .questId = 101,
        .questName = "失窃的矿石",
        .questText1 = "山贼抢走了铁匠铺的矿石。",
        .questText2 = "替铁匠老周夺回矿石。",
        .questText3 = "铁剑 x1",
        .steps = {{.stepId = 1, .stepText = "击败山贼（%d/5）", .stepValue4 = 2014}},
    },
};

const std::vector<CWBossCfgDetail> worldBosses = {
    {
        .bossId = 1,
        .bossName = "赤焰魔",
        .bossValue2 = 15001,
        .bossValue4 = 480,
        .bossValue5 = 320,
        .bossText = "每日正午在火山口现身。",
    },
};

const std::vector<CWBossCfgDetail> guildBosses = {
    {
        .bossId = 1,
        .bossName = "沧海魔",
        .bossValue2 = 15003,
        .bossValue4 = 480,
        .bossValue5 = 320,
        .bossText = "只有齐心的帮派才能战胜它。",
    },
};

// Station, name, picture, x, y, description.
const std::vector<ChargeDartMapDetail> convoyStations = {
    {1, "青云驿", 14007, 200, 460, "镖车从这里出发。"},
    {2, "落霞关", 14003, 560, 240, "过了关口就安全了。"},
};

// Route, value, its stations (id, value, the next one), name, description.
const std::vector<ChartDartLineInfo> convoyRoutes = {
    {1, 0, {{1, 0, 2}, {2, 0, 0}}, "官道", "路远，但少有劫匪。"},
};

const std::vector<ChargeDartGoodsDetail> convoyGoods = {{{1, 40033, 100}}};

} // namespace sample::tables
