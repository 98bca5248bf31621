#pragma once

#include "SkeletonFramework/UIWrapper/CScrollTextLabel.h"
#include "battle/PopupList.h"
#include "battle/crossServer/records.h"

class CCAlertLayer;
class CSelectMenu;

/** What opens over the pages of the contest between servers. */

/** Gives a chooser a plate with an arrow, whose middle is at this place. */
void putOnPlate(CSelectMenu* chooser, Point place);

constexpr Color RulesColor{200, 254, 254};
/** All texts of table 9019 that have this id, a paragraph each. */
std::string contestRules(int textId);
/** Nothing opens for an area without rules. */
void showAreaRules(int area);

/** A player's rating, server and heroes. */
void showContestant(const Contestant& player);
/** A picture in a slot, around its position. */
Node* framedPortrait(int picture, float scale);

/** The numbers of votes that the player may choose from. */
std::vector<int> voteChoices(int most);
/** Where no vote is allowed, it is only a title that goes by itself. */
CCAlertLayer* askForVotes(const BetTerms& terms, std::function<void(int votes)> onSure);

/** A heading is one text, with blanks between the titles of the columns. They may be wide ones. */
std::vector<std::string> columnTitles(std::string heading);

/** The player's bets, the latest on top, or the standings of an area. */
class MyPollLayer : public PopupList {
public:
    bool init(const CServerMyPollData& own);
    bool init(const CServerSocialStatusData& standings, int area);

    /** On whom, with how many votes, and what has come of it. */
    static std::string describe(const CServerMyPollDetail& bet);
};
