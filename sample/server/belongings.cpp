/*
 * Turns stored stacks and heroes into the replies that the client's screens expect. A handler
 * first chooses whose goods to read: `playerOf` gives the one who asks, `lookedAt` the player the
 * request is about. It then copies the wanted values into rows. Bag and warehouse share
 * `pageOfPlaces`, which counts places, whereas `goodsToPick` and `heroList` page the rows they
 * have gathered.
 */
#include "sample/world/belongings.h"
#include "sample/server/fairTeams.h"

#include "core/data/CLookUserInfo.h"
#include "core/data/CPackEmailData.h"
#include "core/data/CPackInfoData.h"
#include "core/data/CPetManListData.h"
#include "core/data/CPetVectoData.h"
#include "core/findBy.h"
#include "items/bag/CWareHouseInfoData.h"
#include "sample/world/people.h"
#include "sample/world/recipes.h"

/** What a player owns, as many screens ask for it. None of these changes anything. */
namespace sample {

// --- Goods

static CGoodsDetailInfo goodsDetail(const Request& request) {
    const Stack* stack = stacksOf(lookedAt(request)).find(request.number("ItemID"));
    if (!stack) throw Refusal{"这件物品已经不在了"};
    // Without the flag the piece is described as it is. With it, the reply describes what forging
    // would make of it.
    if (!request.number("IsNextEquip")) return stack->detail();

    // PageType picks between two ways of forging: 0 is one, any other number the other. A piece
    // without a recipe for that way has no next form to show.
    const Recipe* recipe = recipeForPiece(stack->goodsId, Recipe::Way(request.number("PageType") != 0));
    if (!recipe) throw Refusal{"这件装备不能再锻造了"};
    // The recipe is applied only for the description; the player's own stack stays as it was.
    return recipe->appliedTo(*stack).detail();
}

static CPackEmailData goodsToPick(const Request& request) {
    constexpr int InlaySplinter = 36; // the guide that combines them ends when the bag has none
    // 0 in either number stands for no restriction, so a request with both at 0 lists the whole
    // bag.
    const int kind = request.number("Type1"), subType = request.number("Type2");
    std::vector<CPackInfoDetail> found;
    bool hasSplinters = false;
    for (const Stack* stack : stacksOf(playerOf(request)).in(Container::Bag)) {
        const CShopGoodsDetail& row = stack->row();
        // Must stay above the filters: the flag speaks for the whole bag, even when the request
        // asks for another kind and the splinters themselves are left out of the list.
        hasSplinters |= row.kind == GoodsKind::Item && row.subType == InlaySplinter && !row.subKind;
        if ((kind && row.kind != kind) || (subType && row.subType != subType)) continue;
        // Only a Trade of 1 drops what can't be traded; otherwise such goods are listed too.
        if (request.number("Trade") == 1 && !stack->canBeTraded()) continue;
        found.push_back({.itemId = stack->id,
                         .kind = row.kind,
                         .subType = row.subType,
                         .subKind = row.subKind,
                         .quality = row.quality,
                         .bindState = stack->isBound,
                         .name = row.goodsName,
                         .pictureId = row.goodsIcon,
                         .count = int16_t(stack->count),
                         .level = row.level,
                         .goodsTypeId = row.goodsId});
    }
    // Pages are cut from the filtered list, so the count matches what the player can leaf through.
    return {.listHead1 = !hasSplinters,
            .pageCount = pageCount(found, request),
            .records = pageOf(found, request)};
}

// --- Bag and warehouse

static CPackInfoGoods inBag(const Stack& stack) {
    // The subtype doubles as the part a piece is worn on, but only for equipment; other goods
    // report part 0.
    const CShopGoodsDetail& row = stack.row();
    return {.itemId = stack.id,
            .goodsTypeId = row.goodsId,
            .name = row.goodsName,
            .pictureId = row.goodsIcon,
            .position = int16_t(stack.place),
            .part = row.kind == GoodsKind::Equipment ? row.subType : 0,
            .kind = row.kind,
            .subType = int16_t(row.subType),
            .count = int16_t(stack.count)};
}

static CPackHeros besideBag(Player& player, const Hero& hero) {
    // Worn pieces are not among the bag's stacks, so they are told per hero. Their `place` is sent
    // as the part, not as a position in the bag.
    CPackHeros told = {.heroId = hero.id, .heroKind = hero.kindId, .card = cardOf(player, hero)};
    for (const Stack* piece : stacksOf(player).wornBy(hero.id))
        told.equipment.push_back({.itemId = piece->id,
                                  .name = piece->row().goodsName,
                                  .pictureId = piece->row().goodsIcon,
                                  .part = piece->place,
                                  .goodsTypeId = piece->goodsId});
    return told;
}

static CWareGoodData inWarehouse(const Stack& stack) {
    return {stack.id, stack.row().goodsName, stack.row().goodsIcon, int16_t(stack.place),
            int16_t(stack.count)};
}

/** A container is paged by its places, taken or not. A page beyond them is the last one. */
template <class Page, class Row>
static Page pageOfPlaces(const Request& request, Container container, Row (*rowOf)(const Stack&)) {
    // The caller's row function turns a stack into the row type of its page, and the page type
    // needs the same field names in both replies.
    Stacks& owned = stacksOf(playerOf(request));
    const std::vector<Stack*> stacks = owned.in(container);
    const int capacity = owned.capacity[container];
    // The capacity normally decides, but a stack lying beyond it still has to be reachable, and 1
    // keeps a first page for an empty container. The last stack is taken to have the highest
    // place, so this relies on `in` returning them ordered by place.
    const int places = std::max({1, capacity, stacks.empty() ? 0 : stacks.back()->place + 1});
    // Rounds up. With 41 places and a size of 18, (41 - 1) / 18 + 1 gives 3 pages, and the last
    // one opens 41 - 36 = 5 cells.
    const int size = request.pageSize(), pages = (places - 1) / size + 1;
    // Page indices start at 0, so the last one is `pages - 1`.
    const int page = std::min(request.pageIndex(), pages - 1);

    Page told = {.capacity = int16_t(capacity),
                 .usedCount = int16_t(stacks.size()),
                 .pageCount = pages,
                 .pageIndex = page,
                 .openCells = int16_t(std::min(size, places - page * size))};
    // A stack's page follows from its place, not from its position in the list, so gaps stay
    // visible: at size 18, place 20 is on page 1 even if it is the only stack.
    for (const Stack* stack : stacks)
        if (stack->place / size == page) told.goods.push_back(rowOf(*stack));
    return told;
}

static CPackInfoData bagPage(const Request& request) {
    Player& player = playerOf(request);
    auto bag = pageOfPlaces<CPackInfoData>(request, Container::Bag, inBag);
    // The heroes come with every page of the bag, whichever one is asked for.
    for (const Hero& hero : heroesOf(player)) bag.heroes.push_back(besideBag(player, hero));
    // Has to precede `front()`, which needs at least one hero. Without heroes both keys keep their
    // defaults.
    if (heroesOf(player).empty()) return bag;
    const Cultivation& reached = heroesOf(player).front().cultivationReached();
    bag.xiuWeiKey1 = reached.level;
    bag.xiuWeiKey2 = reached.stage;
    return bag;
}

static CWareHouseInfoData warehousePage(const Request& request) {
    return pageOfPlaces<CWareHouseInfoData>(request, Container::Warehouse, inWarehouse);
}

// --- Heroes

static CPetManListData heroList(const Request& request) {
    std::vector<CPetManListDetail> rows;
    for (const Hero& hero : heroesOf(lookedAt(request)))
        rows.push_back({hero.id, hero.kindId, hero.name, uint16_t(hero.level), hero.experience,
                        hero.experienceNeeded()});
    return {.pageCount = pageCount(rows, request), .rows = pageOf(rows, request)};
}

static CPetVectoData heroNames(const Request& request) {
    CPetVectoData list;
    // Unlike `heroList`, this covers only the asking player and returns all heroes at once.
    for (const Hero& hero : heroesOf(playerOf(request)))
        list.pets.push_back({hero.id, hero.kindId, hero.name});
    return list;
}

static CPetLookInfo heroLook(const Request& request) {
    // The hero may belong to somebody other than the player looked at. From here on everything is
    // taken from `owner`, because values and resonances are worked out from the owner together
    // with the hero.
    Player& owner = keeperOf(lookedAt(request), request.number("EudID"));
    const Hero& hero = heroOf(owner, request.number("EudID"));
    const HeroValues values = valuesOf(owner, hero);
    CPetLookInfo look = {.name = hero.name,
                         .lookFaceId = hero.row().heroValue2,
                         .qualityBadge = hero.qualityBadge(),
                         .level = int16_t(hero.level),
                         .rating = values.rating(),
                         .talents = hero.talents,
                         .potential = hero.potential,
                         .cardLevel = hero.row().heroByte1,
                         .evolutionLevel = int16_t(hero.evolution),
                         .starText = hero.starText(),
                         .hp = values.life};
    for (int id : hero.skills) look.skills.push_back({id});
    for (int id : resonancesOf(owner, hero)) look.resonances.push_back({id});
    return look;
}

// --- Somebody met in the world

static CLookUserInfo profile(const Request& request) {
    // This request names the player under its own key, so the key is passed along.
    const Player& player = lookedAt(request, "UserID");
    const CMainSceneInfo& role = player.main;
    return {.userId = role.userId,
            .name = role.roleName,
            .portrait = portraitOf(player),
            .level = int16_t(role.level),
            .hasHome = 1};
}

static const Answer answers[] = {{2011, goodsDetail},   {2010, goodsToPick}, {2001, bagPage},
                                 {2008, warehousePage}, {2402, heroList},    {8030, heroNames},
                                 {8025, heroLook},      {1008, profile}};

} // namespace sample
