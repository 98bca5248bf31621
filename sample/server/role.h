#pragma once

#include <vector>

namespace sample {

struct Hero;
struct Player;

/** The role's own points and culture. It grows like its first hero, but has the id 0 and never fights. */
Hero& selfOf(Player& player);
/** The total of reply 1401. */
int ratingOf(Player& player);
/** What is said of such a total. */
const char* verdictOn(int rating);

/** `player.part<Titles>()`: rows of the table of skills. */
struct Titles {
    std::vector<int> earned;
    int worn = 0;
    void begin(Player& player);
};

/** The rank that the role holds in the government; 0: none. */
int rankOf(Player& player);

/** 1 to 4. */
int sectOf(const Player& player);

} // namespace sample
