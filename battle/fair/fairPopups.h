#pragma once

#include "battle/PopupList.h"
#include "battle/fair/records.h"

class CCAlertLayer;

/** What opens over the bracket. Those that list battles close when one is chosen. */

using WatchBattle = std::function<void(const std::string& battleId)>;

/** An entrant's rating, server and heroes. */
void showFairLineup(const FairLineup& lineup);
/** Each picture is followed by "|"; a list without any is a single picture. */
std::vector<std::string> picturesIn(const std::string& list);

/** The score of a match, and its battles. */
CCAlertLayer* showFairMatch(const CFairArenaInfo& match, const WatchBattle& watch);

/** The player's own battles, the latest on top. */
class MyFairBattles : public PopupList {
public:
    bool init(const CMyFairBattleData& own, const WatchBattle& watch);
};
