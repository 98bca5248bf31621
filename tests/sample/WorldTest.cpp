/*
 * Cross-checks the tables of the sample world: an id in one row has to lead to a row elsewhere,
 * and a picture number to a drawn file. The small expect functions do the checking, and the tests
 * walk the tables by theme and hand them an id together with the name of its owner, which then
 * appears in the failure message. Several links are checked from both ends, such as scenes against
 * the map and guides against their messages. People also creates a role, since the players' own
 * data is part of the walk.
 */
#include "core/findBy.h"
#include "sample/server/buildings.h"
#include "sample/world/belongings.h"
#include "sample/world/people.h"
#include "sample/world/tables.h"
#include "tests/AssetFolders.h"

#include <filesystem>
#include <gtest/gtest.h>

using namespace sample;
using namespace sample::tables;

/** Walks the rows of the sample world: what a row names has to be there, and pictures have to be drawn. */
namespace {

// A failure is recorded and the walk goes on, so one run can list many missing files.
void expectFile(const std::string& name, const std::string& whose) {
    EXPECT_TRUE(std::filesystem::exists(ArtFolder + "/iphone/" + name)) << whose << " lacks " << name;
}
/** 0 stands for none. */
void expectPicture(int id, const std::string& whose, const std::string& extension = "png") {
    if (id != 0) expectFile(std::to_string(id) + "@2x." + extension, whose);
}

// findBy returns a pointer that is null when no row has the id, and the pointer serves as the
// truth value. The key column comes in as a pointer to member, so one template serves tables with
// different row types.
template <class Row, class Member>
void expectRow(const std::vector<Row>& rows, Member member, int id, const std::string& whose) {
    EXPECT_TRUE(findBy(rows, member, id)) << whose << " names " << id;
}
// This helper and the next ones bind a table to its key column, so that a caller names only the
// kind of thing it expects.
void expectScene(int id, const std::string& whose) {
    expectRow(scenes, &CSmallSceneDetail::sceneId, id, whose);
}
void expectGoods(int id, const std::string& whose) {
    expectRow(goods, &CShopGoodsDetail::goodsId, id, whose);
}
void expectSkill(int id, const std::string& whose) {
    expectRow(skills, &CSkillCfgDetail::skillId, id, whose);
}
void expectHero(int id, const std::string& whose) {
    expectRow(heroes, &CPetResInfoDetail::heroResId, id, whose);
}
void expectPage(int id, const std::string& whose) { expectRow(pages, &CPageInfo::pageRowId, id, whose); }
void expectNpc(int id, const std::string& whose) { expectRow(npcs, &CNpcCfgDetail::npcId, id, whose); }
void expectText(int id, const std::string& whose) {
    expectRow(uiTexts, &CAllUIInfoDetail::uiTextId, id, whose);
}
/** A stage's number begins with that of its adventure area, which is a page, too. */
void expectStage(int id, const std::string& whose) { expectPage(id / 100, whose); }

// Buildings are kept inside their cities, so the cities are searched in turn and a hit in one of
// them is enough.
void expectBuilding(int id, const std::string& whose) {
    EXPECT_TRUE(std::any_of(cities.begin(), cities.end(),
                            [&](const CCommerciadInfo& city) {
                                return findBy(city.buildings, &CCommerciadDetail::buildingId, id);
                            }))
        << whose << " names " << id;
}

TEST(World, Places) {
    for (const CSmallSceneDetail& scene : scenes) {
        expectPicture(scene.sceneValue1, scene.sceneName);
        expectPicture(scene.sceneValue2, scene.sceneName, "jpg");
        expectPicture(scene.sceneIcon, scene.sceneName);
        // A scene needs a way in: with an icon it has to be on the world map, without one the exit
        // of some scene has to lead there.
        if (scene.sceneIcon)
            expectRow(worldMap, &CWorldMapCfgDetail::transmitId, scene.sceneId,
                      scene.sceneName + " on the map");
        else
            expectRow(exits, &CCutScreenDetail::exitToScene, scene.sceneId, scene.sceneName + " on a sign");
        // The type decides which table has to describe the scene: 2 needs a city, 0 a hero city
        // and 1 a page.
        if (scene.sceneType == 2) expectRow(cities, &CCommerciadInfo::areaId, scene.sceneId, scene.sceneName);
        if (scene.sceneType == 0)
            expectRow(heroCities, &CHeroCityMapInfo::heroCityId, scene.sceneId, scene.sceneName);
        if (scene.sceneType == 1) expectPage(scene.sceneId, scene.sceneName);
    }
    // The opposite direction, so that neither the map nor an exit leads to a scene that doesn't
    // exist.
    for (const CWorldMapCfgDetail& place : worldMap) expectScene(place.transmitId, "place");
    for (const CCutScreenDetail& exit : exits) {
        expectScene(exit.exitFromScene, "exit");
        expectScene(exit.exitToScene, "exit");
    }
    for (const CCommerciadInfo& city : cities) {
        expectScene(city.areaId, "city");
        for (const CCommerciadDetail& building : city.buildings) {
            expectPicture(building.buildingPicture, building.buildingName);
            // The glow is numbered 100 above the building's picture. A building with picture 0
            // would fail here, as 100 would be looked for.
            expectPicture(building.buildingPicture + 100, building.buildingName + "'s glow");
            // A building needs a page that opens for it unless buildingValue4 is 2. The Interface
            // test checks the way back from such pages to the buildings.
            if (building.buildingValue4 != 2)
                expectRow(pages, &CPageInfo::windowPage, building.buildingId, building.buildingName);
        }
    }
    for (const CHeroCityMapInfo& city : heroCities) {
        expectScene(city.heroCityId, "hero city");
        for (const CHeroCityPoint& point : city.points) expectPicture(point.pointPicture, "hero city");
    }
    for (const auto* bosses : {&worldBosses, &guildBosses})
        for (const CWBossCfgDetail& boss : *bosses)
            for (int picture : {boss.bossValue2, boss.bossValue2 + 10000})
                expectPicture(picture, boss.bossName);
    for (const ChargeDartMapDetail& station : convoyStations)
        expectPicture(station.mapValue, station.mapStationName);
    for (const ChartDartLineInfo& route : convoyRoutes) {
        for (const ChargeDartCfgDetail& station : route.stations) {
            expectRow(convoyStations, &ChargeDartMapDetail::mapStationId, station.stationId, route.routeName);
            // Another station is named here, and it has to lie on the same route; being in the
            // general list of stations isn't enough. 0 names none.
            if (station.stationValue != 0)
                expectRow(route.stations, &ChargeDartCfgDetail::stationId, station.stationValue,
                          route.routeName);
        }
    }
    for (const ChargeDartGoodsDetail& load : convoyGoods) {
        // The first value of a load is its route and the second the goods it carries.
        expectRow(convoyRoutes, &ChartDartLineInfo::routeId, load.values[0], "load");
        expectGoods(load.values[1], "load");
    }
}

TEST(World, People) {
    for (const CNpcCfgDetail& npc : npcs) {
        expectPicture(npc.npcLookFace, npc.npcName);
        expectPicture(npc.npcValue3, npc.npcName);
        expectRow(npcTalks, &CNPCTalkDetail::talkNpcId, npc.npcId, npc.npcName);
        // A text belongs to each person under a number 100000 higher: 30000 has text 130000.
        expectText(npc.npcId + 100000, npc.npcName);
    }
    for (const CNPCTalkDetail& talk : npcTalks) expectNpc(talk.talkNpcId, talk.talkText);
    for (const CFriendDetailData& person : people) expectPicture(person.portrait, person.name);
    for (const CDramaTalkDetail& line : dialogues) {
        expectPicture(line.speakerPicture, line.dramaText);
        expectPicture(line.dramaBackground, line.dramaText, "jpg");
        // A dialogue is a chain of lines in which 0 marks the end, so only other values have to
        // lead to a line.
        if (line.nextDramaId != 0)
            expectRow(dialogues, &CDramaTalkDetail::dramaId, line.nextDramaId, line.dramaText);
        if (line.dramaTaskState != 0)
            expectRow(quests, &CQuestCfgDetail::questId, line.dramaTaskState, line.dramaText);
    }
    // expectStage divides by 100, so a step that names stage 600101 needs page 6001.
    for (const CQuestCfgDetail& quest : quests)
        for (const CQuestCfgInfo& step : quest.steps) expectStage(step.stepValue4, quest.questName);

    // Gives the third account a finished role, so that a beginner's data is walked too. It stays
    // in the shared world afterwards; the fixtures of the other tests reset the players
    // themselves.
    create(rolesOf("new").front(), "新人", 101);
    for (const char* account : {"one", "three", "new"}) {
        for (Player& player : rolesOf(account)) {
            const CMainSceneInfo& main = player.main;
            // Three pictures are derived from one number: a lookFace of 20101 would need 10101,
            // 20131 and 20161.
            for (int picture : {main.lookFace - 10000, main.lookFace + 30, main.lookFace + 60})
                expectPicture(picture, main.roleName);
            expectFile(std::to_string(main.figureId) + ".anu", main.roleName);
            expectScene(main.mainSceneId, main.roleName);
            for (const CMainStatusInfo& status : main.statusList)
                expectRow(statuses, &CStatusDataDetail::statusId, status.statusId, main.roleName);
            for (const CMainTaskInfo& task : main.taskList) {
                const auto* quest = findBy(quests, &CQuestCfgDetail::questId, task.questId);
                // ASSERT and not EXPECT, because the next line follows the pointer; a missing
                // quest therefore ends the whole test at once.
                ASSERT_TRUE(quest) << main.roleName;
                expectRow(quest->steps, &CQuestCfgInfo::stepId, task.stepId, quest->questName);
            }
            for (const Hero& hero : heroesOf(player))
                for (int skillId : hero.skills) expectSkill(skillId, hero.name);
            // Buildings a player owns refer to the cities' buildings by id, not to a list of their
            // own.
            for (const CBuildLevelInfo& building : player.part<Buildings>().levels)
                expectBuilding(building.buildId, main.roleName);
        }
    }
}

TEST(World, Heroes) {
    for (const CPetResInfoDetail& hero : heroes) {
        expectPicture(hero.heroCardPicture, hero.heroName, "jpg");
        expectPicture(hero.heroValue2, hero.heroName);
        expectPicture(hero.heroInts2[0], hero.heroName);
    }
    for (const CSkillCfgDetail& skill : skills) expectPicture(skill.skillValues[2], skill.skillName);
    for (const CSkillLevelDetail& level : skillLevels) expectSkill(level.levelSkillId, "level");
    for (const CSkillEffectDetail& effect : skillEffects) {
        expectSkill(effect.effectValue1, "effect");
        // The second value names an animation file by its plain number, without the @2x that
        // pictures carry.
        expectFile(std::to_string(effect.effectValue2) + ".anu", "effect");
    }
    for (const CSkillBattleDetail& status : battleStatuses)
        expectPicture(status.battleStatusValue1, status.battleStatusName);
    for (const CMatrixInfoDetail& formation : formations) {
        expectPicture(formation.matrixValue7, formation.matrixName);
        // A formation may name another formation and goods; 0 in either field means that it names
        // none.
        if (formation.matrixValue2 != 0)
            expectRow(formations, &CMatrixInfoDetail::matrixId, formation.matrixValue2, formation.matrixName);
        if (formation.matrixValue8 != 0) expectGoods(formation.matrixValue8, formation.matrixName);
    }
    for (const CRaidCfgDetail& reward : ringRewards) expectGoods(reward.raidValue4, "ring");
    for (const CXiuWeiCfgDetail& row : cultivation)
        for (int picture : {row.xiuWeiValue1, row.xiuWeiValue2}) expectPicture(picture, row.xiuWeiName);
    // Each way to raise a score points to the page where it is done, so a missing page would leave
    // the entry without a target.
    for (const CPointCfgInfo& score : heroScores)
        for (const CPointSubCfgInfo& way : score.subItems) expectPage(way.subPageRowId, way.subName);
}

TEST(World, Goods) {
    // These numbers have their meaning only within kind 2, which is why other kinds are passed
    // over before subType is looked at.
    enum { SkillBook = 1, Recipe = 8, HeroCard = 12 };
    for (const CShopGoodsDetail& row : goods) {
        expectPicture(row.goodsIcon, row.goodsName);
        expectPicture(row.goodsIconFrame, row.goodsName);
        if (row.kind != 2) continue;
        // goodsEffect is read by subType: a skill for a book, the resulting goods for a recipe, a
        // hero for a card.
        if (row.subType == SkillBook) expectSkill(row.goodsEffect, row.goodsName);
        if (row.subType == Recipe) expectGoods(row.goodsEffect, row.goodsName);
        if (row.subType == HeroCard) expectHero(row.goodsEffect, row.goodsName);
    }
    for (const CBussinessSearchBig& big : stallSearch)
        for (const CBussinessSearchSmall& small : big.smalls)
            for (const CBussinessSearchItem& item : small.items) {
                const auto* row = findBy(goods, &CShopGoodsDetail::goodsId, item.itemId);
                // The id alone isn't enough, since the search list repeats the name and the two
                // could drift apart. The null check has to come first.
                EXPECT_TRUE(row && row->goodsName == item.itemName) << item.itemName;
            }
    for (const CVIPMsgDetail& level : vipLevels)
        for (const CVIPMsgInfo& gift : level.vipGifts) expectGoods(gift.goodsId, level.vipMsgText);
    for (const SignRewardNumData& group : signRewards.rewardDays)
        for (const SignRewardNumDetail& reward : group.rewards) {
            // Only rewards of kind 5 carry goods, so the goodsId of others isn't looked at.
            if (reward.kind == 5) expectGoods(reward.goodsId, "reward");
            // In the group of day 15 the condition is a threshold, and a row of the activity
            // rewards has to exist for it.
            if (group.rewardDay == 15)
                expectRow(signRewards.activityRewards, &SignActivityNumDetail::threshold, reward.condition,
                          "reward");
        }
    for (const SignAcviteDetail& activity : activities)
        expectPage(activity.activityValue, activity.activityName);
}

TEST(World, Interface) {
    for (const CPageInfo& page : pages) {
        // findBy returns the first match, so a second page with the same id would get the address
        // of the first one and fail.
        EXPECT_EQ(findBy(pages, &CPageInfo::pageRowId, page.pageRowId), &page) << page.title << " has a twin";
        if (page.windowType == 1) expectBuilding(page.windowPage, page.title);
        // What pageExtra stands for depends on the interface: a picture, a person, a text or an
        // arena. Pages with other interface numbers aren't checked for it.
        switch (page.interfaceId) {
        case 66:
        case 74:
        case 75:
        case 76:
            expectPicture(page.pageExtra, page.title);
            break;
        case 78:
        case 79:
        case 81:
            expectNpc(page.pageExtra, page.title);
            break;
        case 80:
            expectText(page.pageExtra, page.title);
            break;
        case 94:
        case 98:
            expectRow(fairArenas, &CFairArenaCfgInfo::fairId, page.pageExtra, page.title);
        }
    }
    // Only button ids above 1000 are those of buildings.
    for (const CButtonCfgDetail& button : buttons)
        if (button.buttonId > 1000) expectBuilding(button.buttonId, "button");

    for (const CBeginGuidInfo& guide : guides) {
        expectRow(guideMessages, &CBeginGuidMessInfo::messageGuideId, guide.guideId, guide.guideName);
        // The same field holds a building when guideStoryType is 0 and otherwise an adventure
        // page, which then needs a stage as well. A guide with 0 in it names neither.
        if (guide.guideBattleAreaId != 0 && guide.guideStoryType == 0) { // these begin with an upgrade
            expectBuilding(guide.guideBattleAreaId, guide.guideName);
        } else if (guide.guideBattleAreaId != 0) {
            expectPage(guide.guideBattleAreaId, guide.guideName);
            expectStage(guide.guideAdventValue, guide.guideName);
        }
    }
    // With the check above this closes the circle: no guide without a message and no message
    // without a guide.
    for (const CBeginGuidMessInfo& message : guideMessages)
        expectRow(guides, &CBeginGuidInfo::guideId, message.messageGuideId, message.messageText);
    // Tips of kind 0 have photographs stored as jpg, the others png pictures.
    for (const CLoadingInfo& tip : loadingTips)
        expectPicture(tip.tipPicture, tip.tipTitle, tip.tipKind == 0 ? "jpg" : "png");
    for (const CStatusDataDetail& status : statuses) expectPicture(status.statusIconId, status.statusName);
    for (const CChatCfgDetail& channel : chatChannels)
        expectRow(colours, &CColorInfoDetail::colourId, channel.channelColourId, channel.channelName);
}

} // namespace
