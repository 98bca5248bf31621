/*
 * Checks what cityArrival makes of the player's record and the client state when a player enters
 * the city. Both tests are tables: a row describes a state, the loop builds a new CPublicData from
 * it, and the answer is compared with the one expected. The first table covers the guide, its step
 * and the reopened window, the second the welcome that opens. Neither needs a scene or a server,
 * since the state is passed in as an argument.
 */
#include "world/scenes/CityArrival.h"

#include <gtest/gtest.h>

#include <functional>

using Welcome = CityArrival::Welcome;
using Guide = CityArrival::Guide;

/** What lies behind a player who comes into the city, and what follows. */
TEST(CityArrival, GoesByWhatTheClientStateSays) {
    using State = CPublicData;
    // The feature decides whether the guide takes a step. With more to fight after an adventure,
    // feature 5 gives guideStep 1 and a reopened window, while feature 2 gives the window alone.
    constexpr int BattleFeature = 5, OtherFeature = 2, Defeat = 1;
    const auto walk = [](State& s) { s.setLastIsBattle(false); };
    const auto adventure = [](State& s) { s.setAdentMapLookface(16001); };
    const auto challenge = [](State& s) { s.setIsChallengeOthers(true); };
    const auto report = [](State& s) { s.setLookZhanKuang(true); };
    const auto defeat = [](State& s) { s.setIsGuideWin(Defeat); };
    const auto guided = [](int feature) {
        return [=](State& s) { s.setIsBeginGuider(true), s.setGuideIndex(feature); };
    };
    const auto followed = [](State& s) { s.setGuideZhuiZong(true), s.setGuideIndex(OtherFeature); };
    const auto more = [](State& s) { s.setGuideBattleNeedContinue(true); };
    const auto noStatus = [](State& s) { s.setGuideStatus(0); };
    const auto story = [](State& s) { s.setGuideStoryType(2); };
    const auto newRole = [](State& s) { s.setIsCreatRole(true); };
    const auto needsGuide = [](State& s) { s.setCreateRoleNeedBeginGuide(true); };

    // Whole records are compared, so a field that a row leaves out must have its default. An
    // expected {} therefore means that nothing at all follows, and an extra effect fails the row
    // too.
    const struct {
        const char* name;
        std::vector<std::function<void(State&)>> state;
        CityArrival expected;
    } cases[] = {
        {"from nowhere", {}, {}},
        {"from an adventure", {adventure}, {.reopensWindow = true}},
        {"from a walk, after a look at an adventure", {walk, adventure}, {}},
        {"from a challenge", {challenge}, {.reopensWindow = true}},
        {"from a report", {report}, {.reopensWindow = true}},
        {"a lost adventure", {adventure, defeat}, {.guide = Guide::ends}},
        {"a lost challenge", {challenge, defeat}, {.guide = Guide::unmarks, .reopensWindow = true}},
        {"a report of a defeat", {report, defeat}, {.guide = Guide::unmarks, .reopensWindow = true}},

        {"guided, the battle over", {guided(BattleFeature), adventure}, {.guide = Guide::endsAtTask}},
        {"guided, more to fight",
         {guided(BattleFeature), more, adventure},
         {.guideStep = 1, .reopensWindow = true}},
        {"guided elsewhere, more to fight", {guided(OtherFeature), more, adventure}, {.reopensWindow = true}},
        {"guided without a status", {guided(OtherFeature), noStatus}, {.guideStep = 1}},
        {"followed, in a story", {followed, more, story}, {.guideStep = 0}},
        {"followed, the battle over", {followed}, {.guide = Guide::endsAtTask}},
        {"guided and beaten",
         {guided(BattleFeature), adventure, defeat},
         {.guide = Guide::unmarks, .guideStep = 1, .reopensWindow = true}},
        {"guided elsewhere and beaten", {guided(OtherFeature), challenge, defeat}, {.guide = Guide::ends}},

        {"a new role", {newRole}, {}},
        {"a new role to be guided", {newRole, needsGuide, adventure}, {}},
    };
    for (const auto& [name, parts, expected] : cases) {
        State state;
        // The battle is set before the parts so that walk can take it back. Then the look at an
        // adventure that is left in the state no longer reopens a window.
        state.setLastIsBattle(true);
        for (const auto& part : parts) part(state);
        EXPECT_EQ(cityArrival({}, state), expected) << name;
    }
}

TEST(CityArrival, OpensTheWindowThatTheServerWants) {
    const struct {
        int help, guideIndex;
        bool isNew, isGuided;
        Welcome expected;
    } cases[] = {
        {0, 0, true, true, Welcome::none},      {1, 0, false, false, Welcome::help},
        {2, 0, false, false, Welcome::rewards}, {3, 0, false, false, Welcome::home},
        {3, 5, false, false, Welcome::none},    {4, 0, false, false, Welcome::none},
        {1, 0, true, true, Welcome::guide},     {3, 0, true, false, Welcome::handbook},
    };
    // The new role changes what the same number means: help 1 gives the help window to an old role
    // but the guide to a new one, and help 3 gives home or the handbook. A guide index of 5
    // suppresses home.
    for (const auto& [help, guideIndex, isNew, isGuided, expected] : cases) {
        CPublicData state;
        state.setIsCreatRole(isNew);
        state.setCreateRoleNeedBeginGuide(isGuided);
        const CMainSceneInfo player{.guideIndex = guideIndex, .commerceHelp = help};
        // The row has no name, so its four inputs are printed one after another to identify it.
        EXPECT_EQ(int(cityArrival(player, state).welcome), int(expected))
            << help << guideIndex << isNew << isGuided;
    }
}
