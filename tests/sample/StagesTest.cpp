/*
 * Asks for the areas of a place and plays the first stages with new roles, to see that the lists
 * are right and the beginning can be won.
 */
#include "sample/world/stages.h"
#include "battle/adventures/challenges.h"
#include "core/data/CAdventureSceneData.h"
#include "tests/sample/PlayerTest.h"

using StagesTest = PlayerTest;

TEST_F(StagesTest, APlaceListsItsAreasUpToTheFirstMissingOne) {
    // A place without areas, such as 2014, gets an empty list and no refusal.
    const std::pair<int, std::vector<int>> places[] = {
        {6001, {6001, 6101}}, {6003, {6003, 6103, 6201}}, {6005, {6005}}, {2014, {}}};
    for (const auto& [place, expected] : places) {
        std::vector<int> ids;
        for (const CAdventureDetail& scene : ask<CAdventureSceneData>(5003, {{"TransmitID", place}}).scenes)
            ids.push_back(scene.sceneId);
        EXPECT_EQ(ids, expected);
    }
}

TEST_F(StagesTest, ANewRoleWinsItsFirstStagesWithAnyHero) {
    for (const int hero : {101, 102, 103}) {
        // The player is emptied in place, so the fixture's reference and session go on leading to
        // it.
        me = {};
        sample::create(me, "新人", hero);
        // The second stage is closed until the first is won, hence the ascending order below, with
        // one try for each stage.
        EXPECT_EQ(ask<StageBattle>(5005, {{"Param1", 6001}, {"Param2", 600102}}).status, 0);
        for (int stage = 600101; stage <= 600105; ++stage) {
            ask<StageBattle>(5005, {{"Param1", 6001}, {"Param2", stage}});
            EXPECT_TRUE(me.part<sample::Progress>().passed.contains(stage)) << hero << " " << stage;
        }
    }
}
