#pragma once

#include "core/game.h"

/** One reward, as tasks and the table of sign-in rewards name it. */
struct Reward {
    enum Type {
        Gold = 1,
        ReserveGold,
        RoleExp,
        HeroExp,
        Goods,
        SkillOrTitle,
        OfficePoints,
        JianghuPoints,
        Crystals
    };
    int type = 0;
    int amount = 0;
    int id = 0;        // of the goods or the skill
    int pictureId = 0; // a task's goods bring their own
};

/** Each of these reads the types in its own way. */
enum class RewardFor {
    Task,     // lines of text, and goods as a small picture; 6 is a skill, and there is no 9
    SignIn,   // money and goods in a slot with their count, the rest as a caption over a number
    Activity, // all but gold is goods
};

/** What a page shows for a reward; null for one that shows nothing. Its position is its centre, and its
 *  content size the room that it takes. Goods in a slot open their popup.
 *
 *      if (Node* node = rewardNode({row.kind, row.amount, row.goodsId}, RewardFor::SignIn)) put(this, node,
 * place);
 */
Node* rewardNode(const Reward& reward, RewardFor purpose);
