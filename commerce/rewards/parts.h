#pragma once

#include "GameUIs/goods/rewardNode.h"
#include "commerce/rewards/records.h"
#include "core/tables/GoodsTables.h"

/** What the pages of rewards are made of. */

/** Empty where table 9035 lacks the group. */
std::vector<SignRewardNumDetail> rewardsOf(RewardGroup::Id group);
/** Null for a reward that shows nothing. */
Node* rewardNode(const SignRewardNumDetail& reward, RewardFor purpose);

/** A thin frame with a faint ground. Its position is its centre, as that of the next two. */
Node* thinPanel(Size size);
/** A heading on its plate. */
Node* headingPlate(const std::string& key);
/** The nodes in a line, which shrinks where it needs more room than `width`. */
Node* sideBySide(const std::vector<Node*>& nodes, float width);
