#pragma once

#include "core/data/CFriendListData.h"

namespace sample {

struct Player;

/** Players of the sample world whom nobody plays. One can befriend them, look at them and write to them. */
extern const std::vector<CFriendDetailData> people;
/** The kind of hero with which somebody began. The rest of what they own: `findPlayer`. */
int firstHeroOf(const CFriendDetailData& person);
/** The picture of the head, of one of them or of any role. */
int portraitOf(const Player& player);
/** One of them, or a role of any account; null when there is none. */
Player* playerNamed(const std::string& name);

} // namespace sample
