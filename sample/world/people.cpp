/*
 * Holds a fixed list of people and answers which head and which first hero somebody has. Both
 * answers hang on the portrait numbers: the list is built from the same constants that firstHeroOf
 * switches on.
 */
#include "sample/world/people.h"

#include "core/findBy.h"
#include "sample/world/players.h"

namespace sample {

constexpr int Youth = 11130, Maiden = 11230, Scholar = 11330, Archer = 11430, Monk = 20112; // their heads

static CFriendDetailData person(int userId, const char* name, int level, int portrait) {
    return {.portrait = portrait, .level = level, .name = name, .userId = userId};
}

// portraitOf looks people up by their userId, so each number may stand here just once.
const std::vector<CFriendDetailData> people = {
    person(901, "沈砚", 38, Youth),  person(902, "苏小小", 34, Maiden), person(903, "叶知秋", 41, Archer),
    person(904, "一苇", 29, Monk),   person(905, "白鹭", 33, Maiden),   person(906, "顾长风", 47, Scholar),
    person(907, "青梧", 22, Archer), person(908, "煮雪", 36, Maiden),   person(909, "拾光客", 18, Youth),
    person(910, "江枫", 44, Archer), person(911, "了尘", 52, Monk),     person(912, "柳如眉", 31, Maiden),
    person(913, "温酒", 27, Youth),  person(914, "望舒", 39, Maiden),   person(915, "夜行人", 35, Archer),
    person(916, "铁算盘", 12, Monk), person(917, "云中君", 60, Youth),  person(918, "半夏", 25, Maiden),
};

int firstHeroOf(const CFriendDetailData& person) {
    switch (person.portrait) {
    case Maiden:
        return 101;
    case Youth:
        return 102;
    case Archer:
        return 103;
    case Monk:
        return 104;
    // Scholars come here, and so does any head that isn't among the constants.
    default:
        return 105;
    }
}

int portraitOf(const Player& player) {
    const auto* person = findBy(people, &CFriendDetailData::userId, player.main.userId);
    // Whoever isn't in the list has a head 10000 below their lookFace: 21130 gives 11130, a Youth.
    return person ? person->portrait : player.main.lookFace - 10000;
}

} // namespace sample
