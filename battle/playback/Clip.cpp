/*
 * Finds how long an animation lasts by adding up its steps, and play() uses that length to time
 * the removal.
 */
#include "battle/playback/Clip.h"

#include "SkeletonFramework/UIWrapper/CCMPlayer.h"
#include "battle/playback/timing.h"
#include "core/update/GameResManager.h"

float Clip::length() const {
    const auto data = GameResManager::Instance()->animation(file);
    if (!data || animation < 0 || animation >= std::ssize(data->animations)) return 0;
    const auto [first, last] = data->animations[animation];
    int ticks = 0;
    // Both ends are cut to the steps that exist, so a bad range adds nothing.
    for (int step = std::max<int>(first, 0); step <= last && step < std::ssize(data->steps); ++step) {
        const int delay = data->steps[step].delay;
        // Delays of 0, 0 and 3 make 1 + 1 + 3 = 5 ticks.
        ticks += step == first ? delay + 1 : std::max(delay, 1); // as the player counts them
    }
    return ticks * BattleTime::Tick;
}

CCMPlayer* Clip::play(bool loops) const {
    const float seconds = length();
    if (seconds == 0) return nullptr;
    CCMPlayer* player = CCMPlayer::figure(file);
    player->play(animation, loops, BattleTime::Tick);
    if (!loops) player->run(sequence({delay(seconds), removeSelf()}));
    return player;
}
