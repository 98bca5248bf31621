#pragma once

#include "core/game.h"
#include "core/net/DataStore.h"

/** The tables of the game's world: its places, people, tasks, bosses and convoys. */

/** Where a screen shows what stands at (x, y) of a table, on a map of this height. Tables count from the
 * upper left, in halves of a point, and only whole points count. */
inline Point mapPosition(int x, int y, float height) { return {float(x / 2), height - float(y / 2)}; }

struct CNpcCfgDetail {
    int32_t npcId = 0;
    std::string npcName;
    int32_t npcValue1 = 0;
    int32_t npcLookFace = 0; // the picture; 0: none
    int32_t npcValue3 = 0;   // the one shown in its place in a talk, if not 0
    int16_t npcX = 0, npcY = 0;
    int16_t npcValue4 = 0; // what its button offers: a shop, a task…
    auto wire() { return std::tie(npcId, npcName, npcValue1, npcLookFace, npcValue3, npcX, npcY, npcValue4); }
};

/** Table 9001 */
struct CNpcCfgInfoData : DataStore<CNpcCfgInfoData> {
    std::vector<CNpcCfgDetail> npcs;
    auto wire() { return std::tie(npcs); }
};

struct CNPCTalkDetail {
    int32_t talkNpcId = 0;
    std::string talkText; // "%s" is the role's name
    auto wire() { return std::tie(talkNpcId, talkText); }
};

/** Table 9002: how NPCs greet the player. */
struct CNPCTalkInfoData : DataStore<CNPCTalkInfoData> {
    std::vector<CNPCTalkDetail> talks;
    auto wire() { return std::tie(talks); }
};

struct CCutScreenDetail {
    int32_t exitFromScene = 0;
    uint8_t exitFlag = 0;
    int32_t exitToScene = 0;
    auto wire() { return std::tie(exitFromScene, exitFlag, exitToScene); }
};

/** Table 9003: the ways from one scene straight to another. */
struct CCutScreenData : DataStore<CCutScreenData> {
    std::vector<CCutScreenDetail> exits;
    auto wire() { return std::tie(exits); }
};

struct CWorldMapCfgDetail {
    int32_t cityId = 0;
    int16_t cityX = 0, cityY = 0;
    int32_t transmitId = 0; // the scene it leads to, which also has its name and picture
    auto wire() { return std::tie(cityId, cityX, cityY, transmitId); }
    bool operator<(const CWorldMapCfgDetail& other) const { return cityY < other.cityY; }
};

/** Table 9004: the places of the world map. */
struct CWorldMapCfgData : DataStore<CWorldMapCfgData> {
    std::vector<CWorldMapCfgDetail> cities;
    auto wire() { return std::tie(cities); }
};

struct CSmallSceneDetail {
    int32_t sceneId = 0;
    std::string sceneName;
    int32_t sceneValue1 = 0; // the picture of an effect over the scene; 0: none
    int32_t sceneValue2 = 0; // the background
    int16_t sceneShort1 = 0;
    int16_t sceneType = 0; // core/tables/SceneType.h
    std::string sceneText1, sceneText2, sceneText3;
    int32_t sceneIcon = 0; // on the world map and in the list of cities; 0: none
    int16_t sceneMinLevel = 0, sceneMaxLevel = 0;
    uint8_t sceneByte1 = 0;
    int32_t sceneValue3 = 0;
    uint8_t sceneByte2 = 0;
    auto wire() {
        return std::tie(sceneId, sceneName, sceneValue1, sceneValue2, sceneShort1, sceneType, sceneText1,
                        sceneText2, sceneText3, sceneIcon, sceneMinLevel, sceneMaxLevel, sceneByte1,
                        sceneValue3, sceneByte2);
    }
};

/** Table 9005: the areas that a player can stand in. */
struct CSmallSceneData : DataStore<CSmallSceneData> {
    std::vector<CSmallSceneDetail> scenes;
    auto wire() { return std::tie(scenes); }
};

/** A line of a dialogue with an NPC. */
struct CDramaTalkDetail {
    int32_t dramaId = 0;
    int32_t nextDramaId = 0; // ends the dialogue when there is no such line
    uint8_t npcSpeaks = 0;   // 0: the player does; 3 starts a battle, 4 the guide
    int32_t speakerPicture = 0;
    std::string speakerName;
    std::string dramaText;   // "%s" is the role's name
    int32_t dramaValue1 = 0; // the battle or the guide index
    int32_t dramaValue2 = 0;
    int32_t dramaBackground = 0; // a picture
    int32_t dramaTaskState = 0;  // the quest that it belongs to
    auto wire() {
        return std::tie(dramaId, nextDramaId, npcSpeaks, speakerPicture, speakerName, dramaText, dramaValue1,
                        dramaValue2, dramaBackground, dramaTaskState);
    }
};

/** Table 9015 */
struct CDramaTalkInfo : DataStore<CDramaTalkInfo> {
    std::vector<CDramaTalkDetail> dramas;
    auto wire() { return std::tie(dramas); }
};

struct CCommerciadDetail {
    int32_t buildingId = 0;
    std::string buildingName;
    int32_t buildingX = 0, buildingY = 0;
    int32_t buildingPicture = 0; // 0: none
    int32_t buildingValue4 = 0,
            buildingValue5 = 0; // kind and sub-kind; 2 and 1: the player travels from there
    int32_t buildingValue6 = 0, buildingValue7 = 0, buildingValue8 = 0;
    auto wire() {
        return std::tie(buildingId, buildingName, buildingX, buildingY, buildingPicture, buildingValue4,
                        buildingValue5, buildingValue6, buildingValue7, buildingValue8);
    }
};

struct CCommerciadInfo {
    int32_t areaId = 0; // the scene
    std::vector<CCommerciadDetail> buildings;
    auto wire() { return std::tie(areaId, buildings); }
};

/** Table 9020: the buildings of the players' cities. */
struct CCommercialData : DataStore<CCommercialData> {
    std::vector<CCommerciadInfo> commerceAreas;
    auto wire() { return std::tie(commerceAreas); }
};

struct CHeroCityPoint {
    int32_t pointId = 0;
    int32_t pointPicture = 0;
    int32_t pointX = 0, pointY = 0;
    auto wire() { return std::tie(pointId, pointPicture, pointX, pointY); }
};

struct CHeroCityMapInfo {
    int32_t heroCityId = 0; // the scene
    std::vector<CHeroCityPoint> points;
    auto wire() { return std::tie(heroCityId, points); }
};

/** Table 9048: the buildings of the hero cities. */
struct CHeroCityCfgMapData : DataStore<CHeroCityCfgMapData> {
    std::vector<CHeroCityMapInfo> heroCities;
    auto wire() { return std::tie(heroCities); }
};

struct CQuestCfgInfo {
    int32_t stepId = 0;
    int32_t stepValue1 = 0;
    std::string stepText; // a format for the progress
    int32_t stepValue2 = 0, stepValue3 = 0;
    int32_t stepValue4 = 0; // the stage of an adventure area that it takes
    auto wire() { return std::tie(stepId, stepValue1, stepText, stepValue2, stepValue3, stepValue4); }
};

struct CQuestCfgDetail {
    int32_t questId = 0;
    std::string questName, questText1, questText2, questText3;
    std::vector<CQuestCfgInfo> steps;
    auto wire() { return std::tie(questId, questName, questText1, questText2, questText3, steps); }
};

/** Table 9040: the tasks. Which of them a role has stands in the main-scene snapshot. */
struct CQuestCfgData : DataStore<CQuestCfgData> {
    std::vector<CQuestCfgDetail> quests;
    auto wire() { return std::tie(quests); }
};

struct CWBossCfgDetail {
    int32_t bossId = 0;
    std::string bossName;
    int32_t bossValue1 = 0;
    int32_t bossValue2 = 0; // the picture
    int32_t bossValue3 = 0;
    int32_t bossValue4 = 0, bossValue5 = 0; // its position, x and y
    std::string bossText;
    int32_t bossValue6 = 0;
    auto wire() {
        return std::tie(bossId, bossName, bossValue1, bossValue2, bossValue3, bossValue4, bossValue5,
                        bossText, bossValue6);
    }
};

/** Table 9038: the bosses that everybody fights. */
struct CWBossCfgData : DataStore<CWBossCfgData> {
    std::vector<CWBossCfgDetail> bosses;
    auto wire() { return std::tie(bosses); }
};

/** Table 9046: the bosses of guilds. */
struct CGBossCfgData : DataStore<CGBossCfgData> {
    std::vector<CWBossCfgDetail> bosses;
    auto wire() { return std::tie(bosses); }
};

struct ChargeDartCfgDetail {
    int32_t stationId = 0;
    uint8_t stationFlag = 0;
    int32_t stationValue = 0; // the next station
    auto wire() { return std::tie(stationId, stationFlag, stationValue); }
};

struct ChartDartLineInfo {
    int32_t routeId = 0;
    int32_t routeValue = 0;
    std::vector<ChargeDartCfgDetail> stations;
    std::string routeName, routeText;
    auto wire() { return std::tie(routeId, routeValue, stations, routeName, routeText); }
};

/** Table 9017: the routes of convoys. */
struct ChargeDartCfgInfo : DataStore<ChargeDartCfgInfo> {
    std::vector<ChartDartLineInfo> routes;
    auto wire() { return std::tie(routes); }
};

struct ChargeDartGoodsDetail {
    std::array<int32_t, 7> values{};
    auto wire() { return std::tie(values); }
};

/** Table 9018: what convoys carry. No screen shows it. */
struct ChargeDartGoods : DataStore<ChargeDartGoods> {
    std::vector<ChargeDartGoodsDetail> goods;
    auto wire() { return std::tie(goods); }
};

struct ChargeDartMapDetail {
    int32_t mapStationId = 0;
    std::string mapStationName;
    int32_t mapValue = 0; // the picture
    int32_t mapX = 0, mapY = 0;
    std::string mapText;
    auto wire() { return std::tie(mapStationId, mapStationName, mapValue, mapX, mapY, mapText); }
};

/** Table 9022: the stations of convoys. */
struct ChargeDartMapInfo : DataStore<ChargeDartMapInfo> {
    std::vector<ChargeDartMapDetail> stations;
    auto wire() { return std::tie(stations); }
};
