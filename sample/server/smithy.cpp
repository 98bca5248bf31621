/*
 * Turns equipment into better equipment, strengthens it star by star, and raises the battle soul
 * inlaid in it. Requests name a piece by its stack id, and findPiece or pieceOf resolves it to a
 * Stack that is then changed in place. Each change follows the same order: check, pay, then alter
 * the piece, so a refusal leaves it untouched. The ways of feeding a battle soul all meet in feed,
 * which turns experience into levels. That experience is kept per player in Inlays, while the
 * level itself is the piece's inlayCount.
 */
#include "core/data/StatusMessage.h"
#include "items/smithy/SmithyReplies.h"
#include "sample/server/buildings.h"
#include "sample/server/rewards.h"
#include "sample/world/rarityOf.h"
#include "sample/world/recipes.h"

/** Forging, upgrade and strengthening, inlays and suit stones. */
namespace sample {

constexpr int TopStrengthening = 10;
constexpr int Splinter = 40034, BattleSoul = 40063, StoneCategory = 35;
// Five splinters make a level, and a whole level costs 100 / 5 = 20 in the premium currency.
constexpr int ExpOfASplinter = 20, ExpOfALevel = 100, ExpForAPremium = 5, VipForCrystals = 5;

const StatusMessage NoPiece = {0, "请先放入一件装备"};

// Gives null for an unknown id, for goods that aren't equipment, and for a piece lying in another
// container, such as on a stall's shelf. Such a piece can't be altered until it is back in the bag
// or worn.
static Stack* findPiece(Player& player, int id) {
    Stack* stack = stacksOf(player).find(id);
    const bool isAtHand =
        stack && (stack->container == Container::Bag || stack->container == Container::Worn);
    return isAtHand && stack->row().kind == GoodsKind::Equipment ? stack : nullptr;
}

/** For the answers that have no status. */
static Stack& pieceOf(Player& player, int id) {
    Stack* piece = findPiece(player, id);
    if (!piece) throw Refusal{"这件装备已经不在了"};
    return *piece;
}

static std::vector<Stack*> piecesInBag(Player& player) {
    std::vector<Stack*> pieces = stacksOf(player).in(Container::Bag);
    std::erase_if(pieces, [](const Stack* stack) { return stack->row().kind != GoodsKind::Equipment; });
    return pieces;
}

// --- Forging and upgrade

static const Recipe* recipeFor(const Stack& piece, const Request& request) {
    // PageType 0 means forging, anything else upgrade. The result is null when the piece has no
    // such recipe, and callers must check for that.
    return recipeForPiece(piece.goodsId, request.number("PageType") ? Recipe::Upgrade : Recipe::Forging);
}

// Leaves out the first of the parts, since forge overwrites the piece itself instead of paying it
// as goods. A recipe therefore needs at least one part, or begin() + 1 would run past the end.
static Bundle priceOf(const Recipe& recipe) {
    return {.gold = recipe.gold, .goods = {recipe.parts.begin() + 1, recipe.parts.end()}};
}

static CPlayerPackDetail toForge(Player& player, const Stack& piece, const Recipe& recipe) {
    CPlayerPackDetail told = {piece.id, piece.goodsId, recipe.result, recipe.gold};
    // Sets what is needed beside what lies in the bag, so the player sees which parts are short.
    for (const auto& [goodsId, count] : priceOf(recipe).goods)
        told.needs.push_back({goodsId, count, stacksOf(player).countOf(goodsId, Container::Bag)});
    return told;
}

static CPlayerForgeData forgeList(const Request& request) {
    Player& player = playerOf(request);
    CPlayerForgeData list;
    // Pieces without a recipe are left out of the list. Heroes are listed further down even when
    // nothing they wear can be forged.
    for (const Stack* piece : piecesInBag(player))
        if (const Recipe* recipe = recipeFor(*piece, request))
            list.pack.push_back(toForge(player, *piece, *recipe));
    for (const Hero& hero : heroesOf(player)) {
        list.heroes.push_back({.heroId = hero.kindId,
                               .xiuWeiA = hero.cultivationReached().level,
                               .xiuWeiB = hero.cultivationReached().stage,
                               .card = cardOf(player, hero)});
        for (const Stack* piece : stacksOf(player).wornBy(hero.id))
            if (const Recipe* recipe = recipeFor(*piece, request))
                list.heroes.back().equips.push_back({toForge(player, *piece, *recipe), piece->place});
    }
    return list;
}

static StatusMessage forge(const Request& request) {
    Player& player = playerOf(request);
    Stack* piece = findPiece(player, request.number("ItemeID"));
    if (!piece) return NoPiece;
    const Recipe* recipe = recipeFor(*piece, request);
    if (!recipe) return {0, "这件装备不能再锻造了"};
    // The piece was looked up before this, and paying takes parts out of the same stacks. The code
    // relies on the pointer staying good while other stacks shrink or vanish.
    if (auto lack = pay(player, priceOf(*recipe))) return {0, lack.message};
    *piece = recipe->appliedTo(*piece);
    // The piece has already been replaced, so this names the result and not what went into the
    // fire.
    return {1, "炉火一闪，得到了" + piece->row().goodsName};
}

// --- Strengthening

static int costOfNext(Player& player, const Stack& piece) {
    // Grows with rarity and with the star being bought: rarity 3 at 4 stars costs 100 * 3 * 5 =
    // 1500 gold before the smithy lowers it.
    return int(loweredBy(player, Building::Smithy, 100 * rarityOf(piece.row()) * (piece.strengthening + 1)));
}
// Three levels for each star: going from 4 to 5 needs level 15. The cap matters for preview, which
// also asks about a piece at the top and gets 30 instead of 33.
static int levelForNext(const Stack& piece) {
    return 3 * std::min(piece.strengthening + 1, TopStrengthening);
}

static CEquipStrenthData strengthLists(const Request& request) {
    Player& player = playerOf(request);
    const auto told = [&player](const Stack* piece) {
        const CShopGoodsDetail& row = piece->row();
        return CEStrenthPack{piece->id,     row.goodsId, row.goodsIcon,
                             row.goodsName, "",          costOfNext(player, *piece)};
    };
    CEquipStrenthData lists;
    for (const Stack* piece : piecesInBag(player)) lists.pack.push_back(told(piece));
    // An unknown hero is no error here: the answer then holds the bag's pieces alone.
    if (const Hero* hero = findHero(player, request.number("PetID"))) {
        for (const Stack* piece : stacksOf(player).wornBy(hero->id)) lists.equips.push_back(told(piece));
        lists.xiuWeiA = hero->cultivationReached().level;
        lists.xiuWeiB = hero->cultivationReached().stage;
        lists.card = cardOf(player, *hero);
    }
    return lists;
}

// Reads the numbers afresh from the piece, so preview can call it before and after adding a star.
static StrengthLevel levelOf(const Stack& piece) {
    const GoodsNumbers n = piece.numbers();
    return {n.quality, piece.strengthening, n.physAttack, n.physDefence, n.magAttack, n.magDefence, n.life,
            n.speed,   n.physDodge,         n.magDodge,   n.physHit,     n.magHit};
}

static EquipStenLook preview(const Request& request) {
    Player& player = playerOf(request);
    // A copy on purpose. The star added below must not reach the player's own piece.
    Stack piece = pieceOf(player, request.number("ItemID"));
    EquipStenLook look = {.name = piece.row().goodsName,
                          .lookId = piece.row().goodsIcon,
                          .current = levelOf(piece),
                          .hasNext = piece.strengthening < TopStrengthening,
                          .cost = costOfNext(player, piece),
                          .maxText = "已强化到顶",
                          .needLevel = int16_t(levelForNext(piece))};
    // Comes after cost and needLevel are filled in, because both are reckoned from the present
    // star. A piece at the top is counted past it too, but hasNext is already false by then.
    ++piece.strengthening;
    look.next = levelOf(piece);
    return look;
}

// Takes one step, or says what stands in the way. An empty Lack means that the star was added.
static Lack strengthenOnce(Player& player, Stack& piece) {
    if (piece.strengthening >= TopStrengthening) return {"已经强化到顶了"};
    if (player.main.level < levelForNext(piece)) return {"等级不足，还不能继续强化"};
    // The price depends on the present star, so it has to be paid before the count goes up.
    if (auto lack = pay(player, {.gold = costOfNext(player, piece)})) return lack;
    countActivity(player, Activity::Strengthening);
    ++piece.strengthening;
    return {};
}

/** Ten times goes as far as it can. */
static StatusMessage strengthen(const Request& request) {
    Player& player = playerOf(request);
    Stack* piece = findPiece(player, request.number("ItemeID"));
    if (!piece) return NoPiece;
    // The first step decides between refusal and success. Whatever stops a later one just ends the
    // loop, as at least one star has been gained by then.
    if (auto lack = strengthenOnce(player, *piece)) return {0, lack.message};
    // With NumType set, a piece at 7 stars goes to 8 here above and to 9 and 10 in the loop; the
    // next try is refused and ends it, level and gold permitting.
    for (int more = request.number("NumType") ? 9 : 0; more > 0; --more)
        if (strengthenOnce(player, *piece)) break;
    return {1, "强化到" + std::to_string(piece->strengthening) + "星"};
}

// --- Inlays

namespace {
// One for each player. A piece that has no entry yet counts as having no experience, since the
// lookups create it with 0.
struct Inlays {
    std::map<int, int> exp; // by piece, within the level that its `inlayCount` is
};
} // namespace

static bool isFull(const Stack& piece) { return piece.inlayCount >= Stack::MostInlays; }

// Between 1 and 100 for a piece that isn't full, because feed leaves less than a level's worth
// behind. A full piece misses nothing, whatever experience is left over in its entry.
static int expMissing(Player& player, const Stack& piece) {
    return isFull(piece) ? 0 : ExpOfALevel - player.part<Inlays>().exp[piece.id];
}

static std::string inlayLevel(int count) { return count ? std::to_string(count) + "级" : "无"; }

static StatusMessage feed(Player& player, Stack& piece, int gained) {
    int& exp = player.part<Inlays>().exp[piece.id];
    const int before = piece.inlayCount;
    // Changes the stored experience through the reference. With 80 stored and 60 gained, 140 gives
    // one level and 40 stay. The loop stops at the top level, and any excess remains in the entry.
    for (exp += gained; exp >= ExpOfALevel && !isFull(piece); exp -= ExpOfALevel) ++piece.inlayCount;
    if (piece.inlayCount == before) return {1, "战魂经验+" + std::to_string(gained)};
    // The first level brings a default soul, but a stone that setStone has just put in is kept.
    if (!piece.inlayGoodsId) piece.inlayGoodsId = BattleSoul;
    return {1, piece.row().goodsName + "唤醒了" + inlayLevel(piece.inlayCount) + "战魂"};
}

/** Why this piece takes no more. */
static Lack lackOfSocket(const Stack* piece) {
    // Null is covered here, so callers may use the piece as soon as this lets them through.
    if (!piece) return {NoPiece.message};
    return {isFull(*piece) ? "这件装备的战魂已经满级" : ""};
}

/** Asks, if there is a question, or pays for so much experience. */
static StatusMessage buyExp(Player& player, Stack& piece, const Bundle& price, int exp,
                            const std::string& question = "") {
    const bool isAsking = !question.empty();
    // While asking, lackOf merely checks the price and takes nothing. A player who can't afford it
    // is refused before seeing the question.
    if (auto lack = isAsking ? lackOf(player, price) : pay(player, price)) return {0, lack.message};
    return isAsking ? StatusMessage{1, question + "，使战魂提升一级？"} : feed(player, piece, exp);
}

static CFightGhostData inlayLists(const Request& request) {
    // Borrows the lists of the strengthening page, so this request must name its hero by PetID as
    // well. Just the ids and the card are passed on.
    const CEquipStrenthData pieces = strengthLists(request);
    CFightGhostData lists = {.card = pieces.card};
    for (const CEStrenthPack& piece : pieces.pack) lists.pack.push_back({piece.itemId, piece.typeId});
    for (const CEStrenthEquip& piece : pieces.equips) lists.equips.push_back({{piece.itemId, piece.typeId}});
    return lists;
}

static CFightGhostInfoData inlayOf(const Request& request) {
    Player& player = playerOf(request);
    // Despite its name, ItemTypeID carries the id of the piece's stack, and ghostTypeId below
    // returns the same id.
    const Stack& piece = pieceOf(player, request.number("ItemTypeID"));
    // Stored experience of 40 gives 60 missing, so exp shows 100 - 60 = 40 and nextValue 60. A
    // full piece shows exp 100 with expMax 0.
    const int missing = expMissing(player, piece);
    return {.ghostTypeId = piece.id,
            .title = inlayLevel(piece.inlayCount),
            .text = inlayLevel(isFull(piece) ? 0 : piece.inlayCount + 1),
            .exp = ExpOfALevel - missing,
            .expMax = isFull(piece) ? 0 : ExpOfALevel,
            .ownCount = int16_t(stacksOf(player).countOf(Splinter, Container::Bag)),
            .nextValue = missing,
            .links = {{BattleSoul}, {Splinter}}};
}

/** It takes no more splinters than reach the top. */
static StatusMessage addSplinters(const Request& request) {
    Player& player = playerOf(request);
    Stack* piece = findPiece(player, request.number("ItemTypeID"));
    if (auto lack = lackOfSocket(piece)) return {0, lack.message};
    // What this level still lacks, plus a whole level for each one above it. Two levels below the
    // top with 40 stored, that is 60 + 100 = 160, so at most 160 / 20 = 8 splinters are taken.
    const int toTop = expMissing(player, *piece) + (Stack::MostInlays - piece->inlayCount - 1) * ExpOfALevel;
    const int count = std::min(request.number("Num"), toTop / ExpOfASplinter);
    if (count < 1) return {0, "数量不对"};
    return buyExp(player, *piece, {.goods = {{Splinter, count}}}, count * ExpOfASplinter);
}

static StatusMessage refine(const Request& request) {
    Player& player = playerOf(request);
    Stack* piece = findPiece(player, request.number("ItemTypeID"));
    if (auto lack = lackOfSocket(piece)) return {0, lack.message};
    const Bundle price = {.goods = {{BattleSoul}}};
    const std::string question = "消耗" + price.text() + "洗练" + piece->row().goodsName;
    // Always a full level's worth, so a piece that isn't full gains exactly one level and keeps
    // the experience it had: 40 stored becomes 140 and then 40 again.
    return buyExp(player, *piece, price, ExpOfALevel, request.number("OptionType") ? "" : question);
}

static StatusMessage addCrystals(const Request& request) {
    Player& player = playerOf(request);
    Stack* piece = findPiece(player, request.number("ItemID"));
    if (player.main.vipLevel < VipForCrystals) return {0, "贵宾5级才能注入晶币"};
    if (auto lack = lackOfSocket(piece)) return {0, lack.message};
    const int exp = expMissing(player, *piece);
    // Buys exactly what the present level lacks. All the sources of experience here give multiples
    // of 20, so the division leaves no remainder: 60 missing cost 12. A source with other amounts
    // would make this round down, to nothing at all below 5.
    const Bundle price = {.premium = exp / ExpForAPremium};
    const std::string question = "为" + piece->row().goodsName + "注入" + price.text();
    return buyExp(player, *piece, price, exp, request.number("DoType") ? "" : question);
}

// --- Suit stones

static bool isItemOf(const Stack& stack, int kind, int category) {
    return stack.container == Container::Bag && stack.row().kind == kind && stack.row().subType == category;
}

// The request chooses both kind and category, so this serves any goods in the bag and not just
// stones.
static CSpecificGoodsData goodsOfCategory(const Request& request) {
    CSpecificGoodsData list;
    for (const Stack* stack : stacksOf(playerOf(request)).in(Container::Bag))
        if (isItemOf(*stack, request.number("Type1"), request.number("Type2")))
            list.goods.push_back({stack->id, stack->goodsId});
    return list;
}

static StoneResult setStone(const Request& request) {
    Player& player = playerOf(request);
    Stack* piece = findPiece(player, request.number("ItemID"));
    Stack* stone = stacksOf(player).find(request.number("FSID"));
    // Type 0 only asks; the answer carries the flag back so that the two cases can be told apart.
    const int16_t isFinal = request.number("Type") != 0;
    if (auto lack = lackOfSocket(piece)) return {isFinal, 0, lack.message};
    if (!stone || !isItemOf(*stone, GoodsKind::Item, StoneCategory))
        return {isFinal, 0, "背包里没有这颗战魂"};
    if (!isFinal) return {0, 1, "把" + stone->row().goodsName + "镶嵌到" + piece->row().goodsName + "上？"};
    // Must come before feed, which fills an empty inlay with the default soul, and before take,
    // after which the stone's stack may be gone.
    piece->inlayGoodsId = stone->goodsId;
    stacksOf(player).take(*stone, 1);
    // The piece isn't full and holds less than a level's experience, so this adds exactly one
    // level.
    return {1, 1, feed(player, *piece, ExpOfALevel).message};
}

static const Answer answers[] = {{1107, forgeList},   {1105, forge},           {1103, strengthLists},
                                 {1106, preview},     {1102, strengthen},      {5600, inlayLists},
                                 {5601, inlayOf},     {5602, addSplinters},    {5603, refine},
                                 {5604, addCrystals}, {2012, goodsOfCategory}, {5300, setStone}};

} // namespace sample
