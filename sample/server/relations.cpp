/*
 * Shows and changes a player's two lists of people. The handlers get their list from listOf as a
 * reference, so an insertion or removal lands directly in the player's Relations. Someone can be
 * added by name, from `people`, or by id, which also reaches roles that aren't among them. A
 * refusal answers 0 with its reason and leaves the list as it was.
 */
#include "sample/server/relations.h"

#include "core/data/StatusMessage.h"
#include "core/findBy.h"
#include "sample/world/people.h"

/** Friends and blacklist. */
namespace sample {

void Relations::begin(Player& player) {
    if (!player.isVeteran) return;
    // `people` needs at least 13 entries for this, and 15 if nobody is to be both a friend and on
    // the blacklist.
    friends.assign(people.begin(), people.begin() + 13);
    // Set on the list's own copies, not in `people`: level 20 gives 140.
    for (CFriendDetailData& person : friends) person.friendliness = 7 * person.level;
    blacklist.assign(people.end() - 2, people.end());
}

static std::vector<CFriendDetailData>& listOf(const Request& request) {
    Relations& known = playerOf(request).part<Relations>();
    // Any number but 1 means the friends.
    return request.number("Relation") == 1 ? known.blacklist : known.friends;
}

static CFriendListData show(const Request& request) {
    const auto& list = listOf(request);
    return {.pageCount = pageCount(list, request),
            .pageIndex = request.pageIndex(),
            .friends = pageOf(list, request)};
}

/** Somebody met in the chat, who may be another account's role. */
static StatusMessage addById(const Request& request) {
    const CMainSceneInfo& role = lookedAt(request, "Othersideid").main;
    auto& list = listOf(request);
    // Compares addresses, so it is the very same role that is refused, not one that merely has
    // equal values.
    if (&role == &playerOf(request).main) return {0, "不能添加自己"};
    if (findBy(list, &CFriendDetailData::userId, role.userId))
        return {0, "“" + role.roleName + "”已经在名单里了"};
    // Null for a role that isn't one of the people; it is then listed with portrait 0.
    const auto* person = findBy(people, &CFriendDetailData::userId, role.userId);
    list.insert(list.begin(), {.portrait = person ? person->portrait : 0,
                               .level = role.level,
                               .name = role.roleName,
                               .userId = role.userId});
    return {1, "已添加“" + role.roleName + "”"};
}

static StatusMessage add(const Request& request) {
    // An id goes before a name: when both are sent, the name isn't read.
    if (request.number("Othersideid") != 0) return addById(request);
    const std::string name = request.text("FriendName");
    const auto* person = findBy(people, &CFriendDetailData::name, name);
    auto& list = listOf(request);
    if (!person) return {0, "画中没有叫“" + name + "”的人"};
    if (findBy(list, &CFriendDetailData::name, name)) return {0, "“" + name + "”已经在名单里了"};
    list.insert(list.begin(), *person);
    return {1, ""};
}

static StatusMessage remove(const Request& request) {
    auto& list = listOf(request);
    const auto* person = findBy(list, &CFriendDetailData::userId, request.number("Friendid"));
    if (!person) return {0, "名单里没有这个人"};
    // Copied before the erasure, because `person` points into the list and its element is gone or
    // overwritten afterwards.
    const std::string name = person->name;
    list.erase(list.begin() + (person - list.data()));
    return {1, "已删除“" + name + "”"};
}

static const Answer answers[] = {{4001, show}, {4002, add}, {4003, remove}};

} // namespace sample
