/*
 * Lists a player's pets with what they wear, and puts pieces on them or takes them off. Pets holds
 * the pets alone; what is worn lives in the player's stacks, and petList joins the two for each
 * answer. Dressing therefore changes a stack and not the pet.
 */
#include "core/data/StatusMessage.h"
#include "core/findBy.h"
#include "items/combining/CPetEquipListData.h"
#include "sample/server/uses.h"

/** Pets. What they wear are stacks that name them as their wearer. */
namespace sample {

namespace {

struct Pets {
    std::vector<CPetEquipListDetail> all; // without their items

    void begin(Player& player) {
        if (!player.isVeteran) return;
        all = {{newId(), "小墨", 22001}, {newId(), "阿朱", 22007}};
        Stacks& stacks = stacksOf(player);
        // Both pieces go into the bag first, as wear needs an existing stack, and both end on the
        // first pet.
        for (const int goodsId : {40038, 40015})
            stacks.wear(stacks.add(newStack(goodsId), Container::Bag), all.front().petId);
    }
};

} // namespace

static CPetEquipListData petList(const Request& request) {
    Player& player = playerOf(request);
    // A copy, so that the items filled in below don't stay in Pets.
    CPetEquipListData list = {player.part<Pets>().all};
    for (CPetEquipListDetail& pet : list.pets)
        for (const Stack* piece : stacksOf(player).wornBy(pet.petId, GoodsKind::PetEquipment))
            pet.items.push_back({piece->id, piece->goodsId, int16_t(piece->place - 1), piece->row().goodsIcon,
                                 piece->row().goodsName});
    return list;
}

static StatusMessage dressPet(const Request& request) {
    Player& player = playerOf(request);
    const auto* pet = findBy(player.part<Pets>().all, &CPetEquipListDetail::petId, request.number("PetID"));
    if (!pet) return {0, "你还没有灵兽"};
    Stack& piece = stackOf(player, request.number("ItemID"));
    const std::string& name = piece.row().goodsName;

    // 0 puts the piece on, and any other number takes it off.
    if (request.number("EquipStatus") == 0) {
        if (piece.row().kind != GoodsKind::PetEquipment) return {0, name + "不是灵兽装备"};
        if (piece.container != Container::Bag) return {0, name + "不在背包里"};
        stacksOf(player).wear(piece, pet->petId);
    } else {
        if (piece.wearer != pet->petId) return {0, pet->name + "没有佩戴" + name};
        // Room is checked before the move, so that a full bag leaves the piece on the pet.
        if (auto lack = lackOfRoom(player, {.goods = {{piece.goodsId}}})) return {0, lack.message};
        stacksOf(player).move(piece, Container::Bag);
    }
    return {1};
}

static const Answer answers[] = {{8016, petList}, {8017, dressPet}};

} // namespace sample
