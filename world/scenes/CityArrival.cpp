/*
 * Works out from the player's data and the client state what is to happen on entering the city,
 * and changes neither. The welcome is chosen on its own; then it is settled whether the guide
 * stays, loses its mark or ends. Only a guide that has not ended leaves room for a step to resume
 * at and for a window to open again.
 */
#include "world/scenes/CityArrival.h"

#include <algorithm>

using Welcome = CityArrival::Welcome;
using Guide = CityArrival::Guide;

/** The features whose guide leads through battles, and goes on behind them. */
constexpr int BattleFeatures[] = {1, 3, 5, 7, 11, 15, 17, 19, 24, 27, 28, 31};

static Welcome welcomeOf(const CMainSceneInfo& player, const CPublicData& state) {
    // A guideIndex other than 0 rules out every welcome, even for a newly created role.
    if (player.commerceHelp == 0 || player.guideIndex != 0) return Welcome::none;
    if (state.getIsCreatRole())
        return state.getCreateRoleNeedBeginGuide() ? Welcome::guide : Welcome::handbook;
    switch (player.commerceHelp) {
    case 1:
        return Welcome::help;
    case 2:
        return Welcome::rewards;
    case 3:
        return Welcome::home;
    default:
        return Welcome::none;
    }
}

static bool guideGoesOn(const CPublicData& state) {
    // One of the three is enough: index 3 goes on whatever the rest says, while index 2 with
    // status 1 and story type 0 does not.
    return std::ranges::find(BattleFeatures, state.getGuideIndex()) != std::end(BattleFeatures) ||
           state.getGuideStatus() == 0 || state.getGuideStoryType() > 0;
}

CityArrival cityArrival(const CMainSceneInfo& player, const CPublicData& state) {
    CityArrival arrival{.welcome = welcomeOf(player, state)};
    if (state.getCreateRoleNeedBeginGuide()) return arrival; // there is nothing yet to come back to

    const bool isGuided = state.getIsBeginGuider() || state.getGuideZHuiZong();
    const bool goesOn = (isGuided && guideGoesOn(state)) || state.getIsLookZhanKuang();
    if (state.getIsGuideWin() != 0) { // the server's own result, where 0 is victory
        // Only outside the guide does a lost challenge spare the guide from ending.
        const bool wasChallenge = !isGuided && state.getIsChallengeOthers();
        arrival.guide = goesOn || wasChallenge ? Guide::unmarks : Guide::ends;
    } else if (isGuided && !state.getGuideBattleNeedContinue() && state.getGuideStatus() != 0) {
        arrival.guide = Guide::endsAtTask;
    }
    if (arrival.guide == Guide::ends || arrival.guide == Guide::endsAtTask) return arrival;

    if (isGuided && goesOn) arrival.guideStep = state.getIsBeginGuider() ? 1 : 0;
    arrival.reopensWindow =
        state.getLastIsBattle() &&
        (state.getAdentMapLookface() != 0 || state.getIsChallengeOthers() || state.getIsLookZhanKuang());
    return arrival;
}
