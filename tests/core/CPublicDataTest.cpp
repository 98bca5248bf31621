/*
 * Checks the state that the screens share through the CPublicData singleton: current and previous
 * ids, recent scenes, the guide's progress and cached property lists. The fixture frees the
 * singletons before each test, so that each starts from the defaults. Within a test the calls
 * build on one another, and the expected values follow from their order.
 */
#include "core/data/CPublicData.h"

#include "tests/AssetFolders.h"
#include "tests/TempFolder.h"
#include "tests/core/bytes.h"

#include <fstream>

class CPublicDataTest : public testing::Test {
protected:
    // CMainSceneInfo goes too, because getWorldPoint depends on its guideIndex and a value from
    // another test would change the answer.
    void SetUp() override {
        CPublicData::freeInstance();
        CMainSceneInfo::freeInstance();
    }
    // Asks for the instance each time: a pointer kept across freeInstance would point to a freed
    // object.
    static CPublicData* state() { return CPublicData::instance(); }
};

TEST_F(CPublicDataTest, StartsWithItsDefaultsAgainOnceFreed) {
    // Runs twice, before and after the values are changed and the instance is freed, so a value
    // that outlives the instance shows up the second time.
    const auto expectDefaults = [] {
        const std::pair<int, int> values[] = {
            {state()->getCurId(), -1000},        {state()->getPreId(), -1000},
            {state()->getReplaceId(), -100},     {state()->getSmallID(), -1},
            {state()->getWindowsID(), -1},       {state()->getPreWindowsID(), -1},
            {state()->getVisitType(), -1},       {state()->getTaskTargetId(), -1},
            {state()->getTaskingQuestId(), -1},  {state()->getTeamTargetId(), -1},
            {state()->getGuideTaskType(), -1},   {state()->getGuideStatus(), 1},
            {state()->getIsClearTipsInfo(), 1},  {state()->getIsCanSkipGuideIndex(), 1},
            {state()->getCanSkipGuidIndex(), 1}, {state()->getIsBeginGuider(), 0},
        };
        for (const auto& [value, expected] : values) EXPECT_EQ(value, expected);
        EXPECT_EQ(state()->getWorldPoint(), Point(-250, -80));
        EXPECT_TRUE(state()->recentScenes.empty());
        EXPECT_TRUE(state()->getMainSceneList().empty());
    };
    expectDefaults();
    state()->setCurId(5);
    state()->insertNewId();
    state()->setWindowsID(104);
    state()->setIsBeginGuider(true);
    state()->setWorldPoint({1, 2});
    state()->getMainSceneList().push_back({"news"});
    CPublicData::freeInstance();
    expectDefaults();
}

TEST_F(CPublicDataTest, RemembersThePreviousSceneAndWindow) {
    // Setting the same id again must not touch the previous one: 3, 5, 5 leaves 5 and 3, not 5 and
    // 5. Windows follow the same rule.
    for (int id : {3, 5, 5}) state()->setCurId(id);
    EXPECT_EQ(state()->getCurId(), 5);
    EXPECT_EQ(state()->getPreId(), 3);
    for (int id : {104, 100, 100}) state()->setWindowsID(id);
    EXPECT_EQ(state()->getPreWindowsID(), 104);
}

TEST_F(CPublicDataTest, ListsTheLastSevenScenes) {
    // Visits the scenes in turn and returns the list, newest first. The list carries over from one
    // call to the next.
    const auto visit = [](std::initializer_list<int> ids) {
        for (int id : ids) {
            state()->setCurId(id);
            state()->insertNewId();
        }
        return state()->recentScenes;
    };
    // The second visit to 10 moves it to the front instead of listing it twice, and -8 is not
    // listed at all.
    EXPECT_EQ(visit({10, 11, 10, -8}), (std::vector{10, 11}));
    // Seven new scenes push out 10 and 11.
    EXPECT_EQ(visit({1, 2, 3, 4, 5, 6, 7}), (std::vector{7, 6, 5, 4, 3, 2, 1}));
    // Drops the newest scene, 7, and makes the next one, 6, the current scene.
    state()->deleteOtherId();
    EXPECT_EQ(state()->getCurId(), 6);
    EXPECT_EQ(state()->recentScenes.front(), 6);
}

TEST_F(CPublicDataTest, FollowsTheGuide) {
    // -1 is no index but means one step further, so three calls give 3; 7 is taken as it is.
    for (int i = 0; i < 3; ++i) state()->setGuideStepIndex(-1);
    EXPECT_EQ(state()->getGuideStepIndex(), 3);
    state()->setGuideStepIndex(7);
    EXPECT_EQ(state()->getGuideStepIndex(), 7);

    state()->setWorldPoint({-10, -20});
    EXPECT_EQ(state()->getWorldPoint(), Point(-10, -20));
    // With guide 4 running, the default point is returned in place of the stored one.
    CMainSceneInfo::instance()->guideIndex = 4;
    EXPECT_EQ(state()->getWorldPoint(), Point(-250, -80));
}

TEST_F(CPublicDataTest, ReadsItsThreePropertyListsOnce) {
    const TempFolder temp;
    const std::string& folder = temp.path;
    // Declared after the temporary folder, so it is destroyed first, while the folder still
    // exists.
    const AssetFolders assets{folder};
    for (const char* name : {"SkillCfg.plist", "WeaponRotation.plist", "other.plist"})
        std::ofstream(folder + name) << "<plist><dict><key>name</key><string>" << name
                                     << "</string></dict></plist>";

    const PropertyList* skills = state()->readLocalPlist("SkillCfg.plist");
    ASSERT_TRUE(skills);
    // With the file gone, the second call can only succeed from memory, and it has to return the
    // same pointer.
    std::filesystem::remove(folder + "SkillCfg.plist");
    EXPECT_EQ(state()->readLocalPlist("SkillCfg.plist"), skills);
    EXPECT_EQ(state()->readLocalPlist("WeaponRotation.plist")->text("name"), "WeaponRotation.plist");
    // The first file was not written, the second differs in case from the one that was,
    // other.plist exists but is not among the lists served, and a null name is answered with null.
    for (const char* name : {"playerActionCfg.plist", "skillcfg.plist", "other.plist", (const char*)nullptr})
        EXPECT_FALSE(state()->readLocalPlist(name));
}
