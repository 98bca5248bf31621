/*
 * Moves the guide's flags out of the shared CPublicData into a HeldGuide value and back again;
 * giveBack() needs the value that an earlier take() returned.
 */
#include "battle/adventures/HeldGuide.h"

#include "GameUIs/guide/BeginnersGuide.h"
#include "core/data/CPublicData.h"

HeldGuide HeldGuide::take(bool takesBeginners, std::initializer_list<Story> stories) {
    CPublicData& state = *CPublicData::instance();
    HeldGuide held = {.runs = takesBeginners && state.getIsBeginGuider(), .tracks = state.getGuideZHuiZong()};
    for (const Story story : stories)
        if (story == state.getGuideStoryType()) held.story = story;
    // With takesBeginners false, a running beginners' guide is neither noted nor cleared, so it
    // stays in the state.
    if (held.runs) state.setIsBeginGuider(false);
    state.setGuideZhuiZong(false);
    state.setGuideStoryType(NoStory);
    if (held.leads() || held.tracks) BeginnersGuide::removeFlagAndArrow();
    return held;
}

void HeldGuide::giveBack() const {
    CPublicData& state = *CPublicData::instance();
    if (runs) state.setIsBeginGuider(true);
    state.setGuideZhuiZong(tracks);
    state.setGuideStoryType(story);
    BeginnersGuide::removeFlagAndArrow();
}
