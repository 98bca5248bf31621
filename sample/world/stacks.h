#pragma once

#include "core/data/CGoodsDetailInfo.h"
#include "core/tables/GoodsTables.h"

#include <list>
#include <map>

/** The goods that a player owns, wherever they lie: `stacksOf(player).find(request.number("ItemID"))`.
 *  They come and go through `give` and `pay` (belongings.h). */
namespace sample {

struct Player;

/** Null where the table has none. */
const CShopGoodsDetail* findGoods(int goodsId);
/** A `Refusal` where it has none. */
const CShopGoodsDetail& rowOfGoods(int goodsId);

/** The first three have the numbers by which requests name them. */
enum class Container { Bag = 1, Warehouse = 2, Gifts = 7, Souls, HomeStore, Stall, Worn };

/** What the lines of a soul raise: values of `SmallAttr`. */
namespace SoulLine {
enum : int16_t { Life = 5, Critical = 19 };
}

/** Items of one kind, or one piece of equipment, one soul, one hero card. */
struct Stack {
    static constexpr int MostCount = 99, MostInlays = 6;

    int id = 0; // no other in the world has it
    int goodsId = 0;
    int count = 1;
    Container container = Container::Bag;
    int place = 0;  // from 0; of what is worn: the part, or a soul's slot
    int wearer = 0; // the hero, while it is worn
    bool isBound = false;

    int wearLevel = 0;     // a hero's, from which it can be worn; the smithy doesn't raise it
    int durability = 0;    // worn-out equipment does nothing for its wearer
    int strengthening = 0; // each level adds a tenth
    int inlayGoodsId = 0, inlayCount = 0;

    int soulLevel = 1, soulExperience = 0;
    std::vector<CGoodsAttriTipsInfo> soulLines;

    const CShopGoodsDetail& row() const { return rowOfGoods(goodsId); }
    /** Those of its row, with all that was done to it. */
    GoodsNumbers numbers() const;
    /** As reply 2011 tells it. */
    CGoodsDetailInfo detail() const;
    bool canBeTraded() const;
};

int mostInAStack(const GoodsNumbers& row);
/** Fresh from the table and nobody's yet. */
Stack newStack(int goodsId, int count = 1);

struct Stacks {
    std::list<Stack> all; // a list, so that a stack stays where it is while others come and go
    std::map<Container, int> capacity = {{Container::Bag, 27},       {Container::Warehouse, 18},
                                         {Container::Gifts, 40},     {Container::Souls, 24},
                                         {Container::HomeStore, 18}, {Container::Stall, 8}};

    Stack* find(int id);
    Stack* at(Container container, int place);
    /** In the order of their places. */
    std::vector<Stack*> in(Container container);
    /** Equipment, or what else of this `GoodsKind`. */
    std::vector<Stack*> wornBy(int heroId, int kind = GoodsKind::Equipment);
    int countOf(int goodsId, Container container);
    /** The first one; beyond the capacity when the container is full. */
    int freePlace(Container container);
    /** How many free places so many more of these goods would take. */
    int64_t placesNeeded(int goodsId, int64_t count, Container container);

    /** Fills up the stacks of these goods, then begins new ones. There must be some; gives the last. */
    Stack& add(int goodsId, int count, Container container);
    /** A stack as it is, such as one that was another player's, onto the first free place. */
    Stack& add(Stack stack, Container container);
    /** Onto the first free place; off its wearer too. */
    void move(Stack& stack, Container container);
    /** What the hero had there goes where this came from. Equipment goes by its part, a soul by `slot`. */
    void wear(Stack& stack, int heroId, int slot = 0);
    /** The stack is gone with its last one. */
    void take(Stack& stack, int count);
};

Stacks& stacksOf(Player& player);

} // namespace sample
