/*
 * Draws the same ten rewards three times, once for each purpose, in blocks of two rows that start
 * at y 290, 190 and 90.
 */
#include "GameUIs/goods/rewardNode.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "tests/gallery/Gallery.h"

constexpr Reward Rewards[] = {{1, 2000000}, {2, 500}, {3, 1200}, {4, 800}, {5, 3, 40041, 40041},
                              {6, 1, 1101}, {7, 20},  {8, 35},   {9, 50},  {5, 1, 40006, 40006}};

static GalleryPage page("奖励", [](Node* page) {
    float y = 290;
    for (const RewardFor purpose : {RewardFor::Task, RewardFor::SignIn, RewardFor::Activity}) {
        int place = 0;
        for (const Reward& reward : Rewards) {
            if (Node* node = rewardNode(reward, purpose))
                put(page, node, {60.f + 90 * (place % 5), y - 44 * (place / 5)});
            // Counts rewards without a node too, so a reward keeps its cell in every block.
            ++place;
        }
        y -= 100;
    }
});
