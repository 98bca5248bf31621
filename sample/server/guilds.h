#pragma once

#include "guild/hall/PeopleReplies.h"
#include "sample/world/players.h"

#include <list>

/** The guilds of the sample world. What members do together is a part of their guild:
 *
 *      Guild& guild = guildOf(playerOf(request));
 *      guild.part<Skills>().experience += 10;          // its `begin`, if it has one, takes the guild
 *      guild.note(GuildLog::Donations, player.main.roleName + "捐献了" + gift.text());
 *
 *  A member's contribution is a currency like any other (sample/world/belongings.h). */
namespace sample {

struct HeroValues;

/** The goods that members donate, and that activities bring. */
constexpr int GuildTimber = 40120;

/** The rows of table 9014, from the highest down. */
namespace Post {
enum Id { None = -1, Leader = 1, Deputy, Elder, Elite, Common };
}

struct Guild {
    struct Member {
        int userId = 0;
        int post = Post::Common;
    };
    struct Entry {
        GuildLog::Kind kind;
        std::string text;
        int64_t time = 0;
    };

    int id = 0;
    std::string name, notice;
    int emblem = 0;
    int level = 1, experience = 0;
    std::vector<Member> members; // one of them leads
    std::vector<int> applicants;
    std::vector<Entry> log; // the newest first
    Parts parts;

    template <class Part>
    Part& part() {
        return parts.get<Part>(*this);
    }
    int memberLimit() const { return 10 + 5 * level; }
    /** `Post::None` for a stranger. */
    int postOf(const Player& player) const;
    Player& leader() const;

    /** Adds a line to the log. */
    void note(GuildLog::Kind kind, const std::string& text);
    /** These keep the player's `gangId` in step. */
    void admit(Player& player, int post = Post::Common);
    void release(Player& player);
};

/** `worldPart<Guilds>()`: seven at first. The roles of account "three" are in the first, led by its first. */
struct Guilds {
    std::list<Guild> all;
    void begin();
};

/** Null for one who is in none. */
Guild* findGuild(const Player& player);
/** Refuses one who is in none. */
Guild& guildOf(const Player& player);

/** What the guild's skills do for its members: for the values of their heroes, and for gold from battles. */
void raiseByGuild(const Player& player, HeroValues& values);
int64_t raisedByGuild(const Player& player, int64_t gold);

/** Whoever has applied is let in a little later: at the first look at the player after that time. */
void answerApplication(Player& player);

} // namespace sample
