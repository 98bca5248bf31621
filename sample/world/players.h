#pragma once

#include "core/data/CBuildLevelData.h"
#include "core/data/CFriendListData.h"
#include "core/data/CMainSceneInfo.h"
#include "sample/server/Answer.h"

#include <vector>

/** The players of the sample world, and all that is theirs. It is plain data: an answer changes it, and so
 * does a test between two requests. A feature adds members for what its players own or do.
 *
 *      playerOf(request).main.gold -= 300;       // in an answer
 *      enter("one").main.level = 40;             // in a test, whose requests then carry a session
 *
 *  It begins anew with every server. */
namespace sample {

struct OwnedHero {
    int32_t id = 0;
    int32_t heroResId = 0;
    int32_t level = 1;
};

struct OwnedGoods {
    int32_t id = 0;
    int32_t goodsId = 0;
    int32_t count = 1;
};

/** A role. One without a name is still to be created. */
struct Player {
    CMainSceneInfo main; // money, stamina, level and all else that reply 1005 tells
    std::vector<OwnedHero> heroes;
    std::vector<OwnedGoods> goods;
    std::vector<CBuildLevelInfo> buildings; // of all cities
    int staminaPurchases = 0;
    std::map<int, int> guidedTasks; // by guide id: 1 the reward waits, 2 it is taken
    std::vector<CFriendDetailData> friends, blacklist;

    bool exists() const { return !main.roleName.empty(); }
};

/** "one" has one role and "three" has three; every other account has one that is still to be created. */
std::vector<Player>& rolesOf(const std::string& account);
bool isTaken(const std::string& name);
/** Gives the role a name, its first hero, and what else a beginner has. */
void create(Player& player, const std::string& name, int heroResId);

/** Opens a session for a role, and gives its id. */
std::string openSession(Player& player);
/** Whose session the request names. */
Player& playerOf(const Request& request);

/** Opens a session for the account's first role, which the client's next requests carry. */
Player& enter(const std::string& account);

void forgetPlayers();

} // namespace sample
