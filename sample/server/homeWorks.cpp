/*
 * Raises the buildings of a home, makes pills from its materials and shows the store that holds
 * them. Building levels are kept in the player's Works and act on the rest: the furnace lowers
 * what formulaOf asks for, the barn adds slots to the home store and the spring raises the home's
 * limit of spirit. The first is worked out at each use, while the other two are added once, at the
 * moment of the upgrade. Each action checks its conditions before it takes payment.
 */
#include "core/data/StatusMessage.h"
#include "core/findBy.h"
#include "core/text/strFormat.h"
#include "guild/home/PageReplies.h"
#include "sample/server/homes.h"
#include "sample/world/belongings.h"

/** The buildings of a home land, the pills that are made there, and the store in which they lie. */
namespace sample {

// --- Buildings

namespace {

// The numbers arrive in requests as Type and are the keys of Works::levels.
enum BuildingType { Furnace = 1, Barn, Spring };
constexpr int PercentSaved = 5, MoreSlots = 3, MoreSpirit = 10; // with each level

struct Works {
    std::map<int, int> levels = {{Furnace, 1}, {Barn, 1}, {Spring, 1}};
};

// What a building costs and needs. The prices are for the step from level 1 to 2 and grow with the
// level.
struct Plan {
    int type;
    const char* name;
    int picture;
    int gold, premium;         // times the level that it has
    std::vector<int> standsOn; // these must be as high
    const char* description;
};
// A building stands only on those listed before it, so no two can wait for each other.
const Plan plans[] = {
    {Furnace, "丹房", 17601, 2000, 0, {}, "炉火越旺，炼丹越省。每升一级，少用半成材料。"},
    {Barn, "谷仓", 17602, 1500, 0, {Furnace}, "炼好的丹药存在这里。每升一级，多三个格子。"},
    {Spring, "灵泉", 17603, 3000, 10, {Furnace, Barn}, "一眼活水，滋养灵田。每升一级，灵气上限提高十点。"},
};

const Plan& planOf(int type) {
    const Plan* plan = findBy(plans, &Plan::type, type);
    if (!plan) throw Refusal{"没有这座建筑"};
    return *plan;
}

// Describes a building together with the terms of its next level. The spring at level 2 asks for
// 6000 gold, 20 premium, a player of level 30, and a furnace and barn of at least level 2.
CBuildedDetail buildingOf(Player& player, const Plan& plan) {
    const auto level = int16_t(player.part<Works>().levels[plan.type]);
    CBuildedDetail building = {.name = plan.name,
                               .level = level,
                               .picture = plan.picture,
                               .description = plan.description,
                               .type = int16_t(plan.type)};
    // At the top there is no next level, so price and conditions are left unset.
    if (level >= CBuildedDetail::TopLevel) return building;
    building.gold = plan.gold * level;
    building.premium = plan.premium * level;
    building.playerLevel = int16_t(20 + 5 * level);
    for (size_t i = 0; i < plan.standsOn.size(); ++i)
        building.needed[i] = {plan.standsOn[i], planOf(plan.standsOn[i]).name, level};
    return building;
}

CBuildedData buildings(const Request& request) {
    CBuildedData reply;
    for (const Plan& plan : plans) reply.buildings.push_back(buildingOf(playerOf(request), plan));
    return reply;
}

BuildingUpgradeResult upgrade(const Request& request) {
    Player& player = playerOf(request);
    auto& levels = player.part<Works>().levels;
    const Plan& plan = planOf(request.number("Type"));
    const CBuildedDetail building = buildingOf(player, plan);
    const Bundle price = {.gold = building.gold, .premium = building.premium};
    if (building.level >= CBuildedDetail::TopLevel) return {.message = building.name + "已经是最高等级"};
    if (player.main.level < building.playerLevel)
        return {.message = strFormat("人物到了%d级才能升级%s", building.playerLevel, building.name)};
    // The others must have reached the present level, not the next, so the furnace can lead by one
    // and the rest follow.
    for (const int other : plan.standsOn)
        if (levels[other] < building.level)
            return {.message = strFormat("请先把%s升到%d级", planOf(other).name, building.level)};
    if (!request.number("SubmitType"))
        return {.status = 1,
                .message =
                    strFormat("花费%s，把%s升到%d级？", price.text(), building.name, building.level + 1)};
    if (auto lack = pay(player, price)) return {.message = lack.message};

    Home& home = homeOf(player);
    // Only the gain of this one level is added, which keeps whatever else has raised the capacity.
    if (plan.type == Barn) stacksOf(player).capacity[Container::HomeStore] += MoreSlots;
    if (plan.type == Spring) home.spiritLimit += MoreSpirit;
    // The level itself rises here, inside the argument, so this line is more than a log entry. The
    // reply then repeats its text.
    home.note(HomeEvent::Building, strFormat("%s升到了%d级", building.name, ++levels[plan.type]));
    return {.status = 1, .message = home.events.front().text};
}

// --- Pills

/** What one pill takes. The materials are those of the maker's sect. */
struct Formula {
    int goodsId, materials, gold, spirit;
};
constexpr Formula formulas[] = {{40043, 10, 0, 0},    {40042, 20, 100, 0}, {40131, 15, 0, 0},
                                {40132, 30, 100, 0},  {40133, 40, 200, 2}, {40134, 60, 300, 5},
                                {40135, 100, 500, 10}};

// Gives a copy of the formula with the furnace's saving taken off; gold and spirit stay as they
// are.
Formula formulaOf(Player& player, int goodsId) {
    const Formula* known = findBy(formulas, &Formula::goodsId, goodsId);
    if (!known) throw Refusal{"没有这种丹药的丹方"};
    Formula formula = *known;
    // Level 1 saves nothing. At level 5 a need of 20 falls by 20 * 5 * 4 / 100 = 4 to 16. The
    // saving is rounded down, so a need of 10 is still 10 at level 2 and 9 at level 3. It would
    // reach zero at level 21, and makePills divides by it.
    formula.materials -= formula.materials * PercentSaved * (player.part<Works>().levels[Furnace] - 1) / 100;
    return formula;
}

// A reference to the store of the home's own sect, the one kind that pills use up. Writing to it
// spends them.
int& materialsOf(Player& player) {
    Home& home = homeOf(player);
    return home.materials[home.sect];
}

MakeDanData pills(const Request& request) {
    Player& player = playerOf(request);
    std::vector<MakeDanDetail> all;
    for (const Formula& formula : formulas) {
        const CShopGoodsDetail& row = rowOfGoods(formula.goodsId);
        // Lists the need after the furnace's saving, the same that makePills will charge.
        all.push_back({row.goodsId, row.goodsName, formulaOf(player, row.goodsId).materials, row.goodsIcon});
    }
    return {.pageCount = pageCount(all, request),
            .pageIndex = request.pageIndex(),
            .materials = materialsOf(player),
            .pills = pageOf(all, request)};
}

PillData recipe(const Request& request) {
    Player& player = playerOf(request);
    const Formula formula = formulaOf(player, request.number("PillID"));
    const CShopGoodsDetail& row = rowOfGoods(formula.goodsId);
    return {.name = row.goodsName,
            .picture = row.goodsIcon,
            .gold = formula.gold,
            .spirit = formula.spirit,
            .materialsInStore = materialsOf(player),
            .materials = formula.materials,
            .yield = 1,
            .description = row.goodsText};
}

StatusMessage makePills(const Request& request) {
    Player& player = playerOf(request);
    Home& home = homeOf(player);
    const Formula formula = formulaOf(player, request.number("PillID"));
    const int count = request.number("Num");
    if (count < 1) return {0, "请输入数量"};
    // Divides instead of multiplying, so a huge count can't overflow. With 300 in store and 16 a
    // pill, 18 is the most. This bounds the count for the products below and so has to come before
    // them.
    if (materialsOf(player) / formula.materials < count) return {0, "门派材料不足"};
    if (home.spirit < formula.spirit * count) return {0, "灵气不足"};
    const Bundle made = {.goods = {{formula.goodsId, count}}};
    // Asked separately to name the barn as the cause; the refusal of buy below passes on its own
    // message.
    if (lackOfRoom(player, made, Container::HomeStore)) return {0, "谷仓已满"};
    if (auto lack = buy(player, {.gold = formula.gold * count}, made, Container::HomeStore))
        return {0, lack.message};
    // Materials and spirit aren't part of the price in buy. They were checked above and are taken
    // once the gold is paid and the pills are stored.
    materialsOf(player) -= formula.materials * count;
    home.spirit -= formula.spirit * count;
    home.note(HomeEvent::Pills, "炼成" + made.text() + "，存入了谷仓");
    return {1, home.events.front().text};
}

// --- The store

HwareHouseData store(const Request& request) {
    Stacks& stacks = stacksOf(playerOf(request));
    std::vector<HwareHouseList> all;
    for (const Stack* stack : stacks.in(Container::HomeStore))
        all.push_back({std::to_string(stack->id), stack->row().goodsName, stack->count, stack->goodsId,
                       int16_t(stack->row().subType)});
    const int slots = stacks.capacity[Container::HomeStore], size = request.pageSize();
    // Pages count slots, not items, so empty slots are shown too. With 20 slots and pages of 8
    // there are 3 pages with 8, 8 and 4 open slots; past the end the clamp gives 0.
    return {.openSlots = int16_t(std::clamp(slots - request.pageIndex() * size, 0, size)),
            .pageCount = (slots + size - 1) / size,
            .pageIndex = request.pageIndex(),
            .items = pageOf(all, request)};
}

const Answer answers[] = {{2913, buildings}, {2904, upgrade},   {2905, pills},
                          {2908, recipe},    {2903, makePills}, {2916, store}};

} // namespace

} // namespace sample
