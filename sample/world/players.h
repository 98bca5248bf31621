#pragma once

#include "core/data/CMainSceneInfo.h"
#include "sample/server/Answer.h"

#include <any>
#include <typeindex>
#include <vector>

/** The players of the sample world, and all that is theirs. It is plain data: an answer changes it, and so
 * does a test between two requests.
 *
 *      ++playerOf(request).main.unreadMail;      // in an answer
 *      enter("one").main.level = 40;             // in a test, whose requests then carry a session
 *
 *  Money, goods and heroes are one model for all features: sample/world/belongings.h.
 *  A feature keeps what its players own or do in a part of its own, in its own file
 * (sample/server/relations.h):
 *
 *      struct Relations {
 *          std::vector<CFriendDetailData> friends;
 *          void begin(Player& player);               // if it doesn't begin empty
 *      };
 *      playerOf(request).part<Relations>().friends
 *      worldPart<ChatLog>()                          // what all players share; its `begin` takes nothing
 *
 *  All begins anew with every server. */
namespace sample {

/** One value of each type, made on first use. */
class Parts {
public:
    template <class Part, class... Owner>
    Part& get(Owner&... owner) {
        const auto [place, isNew] = parts.try_emplace(typeid(Part), std::in_place_type<Part>);
        Part& part = std::any_cast<Part&>(place->second);
        if constexpr (requires { &Part::begin; })
            if (isNew) part.begin(owner...);
        return part;
    }

private:
    std::map<std::type_index, std::any> parts;
};

inline Parts worldParts;
template <class Part>
Part& worldPart() {
    return worldParts.get<Part>();
}

/** A role. One without a name is still to be created. */
struct Player {
    CMainSceneInfo main;    // money, stamina, level and all else that reply 1005 tells
    bool isVeteran = false; // has played for a while, and so begins with something of everything
    Parts parts;

    template <class Part>
    Part& part() {
        return parts.get<Part>(*this);
    }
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
/** A role of any account, or one of the `people`; null when there is none. */
Player* findPlayer(int userId);
/** Whom the request names under this key; 0 is the one who asks. */
Player& lookedAt(const Request& request, const std::string& key = "LookUserID");

/** Opens a session for the account's first role, which the client's next requests carry. */
Player& enter(const std::string& account);

/** A number that nothing else in the world has. */
int newId();

void forgetPlayers();

} // namespace sample
