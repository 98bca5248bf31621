/*
 * Joins the item ids with "|" into one field before sending: 5 and 8 become "5|8", none an empty
 * value.
 */
#include "core/requests/HeroRequests.h"

namespace GameAction {

Sent Action8033(int evolveType, const std::vector<int>& itemIds, int doType, int petId) {
    std::string ids;
    for (const int id : itemIds) ids += (ids.empty() ? "" : "|") + std::to_string(id);
    return send("ActionId=8033&EvolveType=%d&ItemIDs=%s&DoType=%d&PetID=%d", evolveType, ids, doType, petId);
}

} // namespace GameAction
