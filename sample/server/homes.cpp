/*
 * Keeps a home land up to date and serves what its owner and the neighbours do there. Nothing
 * happens on a timer: homeOf catches up on ripe plots and a finished upgrade whenever a home is
 * asked for, so the code here gets homes through it. Purchases first answer with a question, and
 * pay and take effect once the client submits. Each deed is noted in the home's events, newest
 * first, and many replies repeat the line just noted.
 */
#include "sample/server/homes.h"

#include "core/data/StatusMessage.h"
#include "core/findBy.h"
#include "core/text/strFormat.h"
#include "guild/home/ManorSysData.h"
#include "sample/server/role.h"
#include "sample/world/clock.h"
#include "sample/world/fight.h"

/** The land of a home: what its owner buys for it, and what neighbours do there. */
namespace sample {

constexpr int PictureBase = 17500;
constexpr int SpiritSold = 50, RoomSold = 20, HighestLimit = 200;
constexpr int Loot = 12;

int Plot::yield(SeedType type, int level) const {
    // Each grade of soil adds half the basic yield: material seed of level 0 gives 20, 30 or 40 on
    // soil 0, 1 or 2. Dividing last loses nothing, since both basic amounts are even.
    return (type == MaterialSeed ? 20 : 400) * (level + 1) * (2 + soil) / 2;
}

Plot::Look Plot::look() const {
    if (isFree()) return Bare;
    // Only the picture: a plot looks ripe for the whole second half of its time. Of 40 minutes, 30
    // left still look Growing, while 5 left look Ripe though the harvest is yet to come.
    return 2 * secondsUntil(ripeAt) > growingTime ? Growing : Ripe;
}

void Home::begin(Player& owner) {
    sect = sectOf(owner);
    // The owner's own sect starts with 300, the other three with 60.
    for (int each = 1; each <= 4; ++each) materials[each] = each == sect ? 300 : 60;
    upgradeEnds = now() + Day + 2 * Hour;
    plots = {{}, {.soil = 1}, {.soil = 2}, {}, {.soil = 1}, {}};
    // Two plots are already under way, one harvest each, so that a new home soon has something to
    // show.
    for (const auto& [place, left] : {std::pair{4, 30 * Minute}, {5, 5 * Minute}}) {
        plots[place].harvestsLeft = 1;
        plots[place].growingTime = 40 * Minute;
        plots[place].ripeAt = now() + left;
    }
    note(HomeEvent::System, "家园落成，六块灵田已经开垦");
    note(HomeEvent::Manor, "家园开始扩建");
}

// Inserts at the front. Callers rely on this when they read events.front() right after.
void Home::note(HomeEvent::Type type, const std::string& text) {
    events.insert(events.begin(), {type, text});
}

Plot& Home::plotAt(int row) {
    // Rows come from requests, so a bad one ends in a Refusal before anything is touched.
    if (row < 0 || row >= std::ssize(plots)) throw Refusal{"没有这块田"};
    return plots[row];
}

// --- as time goes by

static void harvest(Player& owner, Home& home, Plot& plot) {
    const int amount = plot.yield(plot.seedType, plot.seedLevel);
    if (plot.seedType == MaterialSeed) {
        home.materials[home.sect] += amount;
        home.note(HomeEvent::Harvest, strFormat("收获了%d份门派材料", amount));
    } else if (Hero* hero = findHero(owner, plot.heroId)) {
        hero->gainExperience(amount);
        home.note(HomeEvent::Harvest, strFormat("%s获得了%d点经验", hero->name, amount));
    }
    // Counts from when it was ripe, not from now, so that an owner's absence doesn't delay the
    // harvests that follow.
    plot.ripeAt += plot.growingTime;
    // After the last one just the soil and the count of plunders stay. Helpers and plunderers are
    // forgotten with the crop, so the same neighbours may come again.
    if (--plot.harvestsLeft == 0) plot = {.soil = plot.soil, .timesPlundered = plot.timesPlundered};
}

Home& homeOf(Player& owner) {
    Home& home = owner.part<Home>();
    for (Plot& plot : home.plots)
        while (!plot.isFree() && plot.ripeAt <= now()) harvest(owner, home, plot);
    // Zero means that no upgrade is running, and setting it back keeps the reward from coming
    // twice.
    if (home.upgradeEnds && home.upgradeEnds <= now()) {
        home.upgradeEnds = 0;
        // Growing the vector may move the plots, so a Plot reference taken earlier mustn't be used
        // after a call to homeOf.
        home.plots.emplace_back();
        home.note(HomeEvent::Manor, strFormat("家园升到了%d级，多了一块灵田", ++home.level));
    }
    return home;
}

static ManorSysData show(const Request& request) {
    Player& owner = lookedAt(request, "HomeID");
    const Home& home = homeOf(owner);
    ManorSysData manor = {.name = owner.main.roleName,
                          .level = home.level,
                          .upgradeSeconds = secondsUntil(home.upgradeEnds),
                          .spiritLimit = home.spiritLimit,
                          .spirit = home.spirit,
                          .materialCost = Home::MaterialCost,
                          .heroCost = Home::HeroCost,
                          .pictureBase = PictureBase,
                          .canRaiseLimit = home.spiritLimit < HighestLimit};
    for (const Plot& plot : home.plots) {
        // The size before the push is the index of the plot, the same number that plotAt takes
        // back as Place.
        manor.plots.push_back({.place = int16_t(manor.plots.size()),
                               .state = plot.isFree() ? ManorSysDetail::Free : ManorSysDetail::Growing,
                               .seconds = secondsUntil(plot.ripeAt),
                               .kind = plot.look(),
                               .seedLevel = int16_t(plot.seedLevel),
                               .harvestsItself = plot.harvestsItself});
        // Marks by present soil which upgrades have a plot to work on: entry 0 for soil 0 to 1,
        // entry 1 for soil 1 to 2.
        if (plot.soil < 2) manor.canUpgradeFields[plot.soil] = 1;
    }
    return manor;
}

// --- what the owner buys

static StatusMessage speedUp(const Request& request) {
    Player& player = playerOf(request);
    Home& home = homeOf(player);
    const bool isManor = request.number("Type") == 0;
    // A reference to whichever moment is waited for, so one path serves both the manor and a plot.
    int64_t& end = isManor ? home.upgradeEnds : home.plotAt(request.number("Place")).ripeAt;
    if (!end) return {0, isManor ? "家园没有在升级" : "这块田还没有种植"};
    // Two premium and two more for each full hour left: five and a half hours cost 12, anything
    // under an hour 2.
    const Bundle price = {.premium = 2 + 2 * (secondsUntil(end) / Hour)};
    if (!request.number("SubmitType"))
        return {1, "花费" + price.text() + (isManor ? "，立即完成家园升级？" : "，让这块田立即成熟？")};
    if (auto lack = pay(player, price)) return {0, lack.message};
    // Only moves the end to now. The homeOf in the reply then does the harvest or the extension,
    // and its note becomes the message.
    end = now();
    return {1, homeOf(player).events.front().text};
}

static StatusMessage buyRoom(Player& player, Home& home, bool asks) {
    const Bundle price = {.premium = 50};
    if (home.spiritLimit >= HighestLimit) return {0, "灵气上限不能再提升了"};
    if (asks) return {1, strFormat("花费%s，把灵气上限提升%d点？", price.text(), RoomSold)};
    if (auto lack = pay(player, price)) return {0, lack.message};
    home.spiritLimit += RoomSold;
    home.note(HomeEvent::Rest, strFormat("灵气上限提升到了%d点", home.spiritLimit));
    return {1, home.events.front().text};
}

static StatusMessage buySpirit(const Request& request) {
    Player& player = playerOf(request);
    Home& home = homeOf(player);
    const bool asks = !request.number("DoType");
    // Type 1 is about the limit and goes to buyRoom; the others refill the spirit up to it.
    if (request.number("Type") == 1) return buyRoom(player, home, asks);
    const Bundle price = {.premium = 10};
    // Also asked at a full store, since the question leads on to more room.
    if (asks) return {1, strFormat("花费%s，恢复至多%d点灵气？", price.text(), SpiritSold)};
    // The price is the same for less: at 80 of 100 the player gains 20, not 50. A full store is
    // refused before the payment.
    const int gained = std::min(SpiritSold, home.spiritLimit - home.spirit);
    if (gained <= 0) return {0, "灵气已满"};
    if (auto lack = pay(player, price)) return {0, lack.message};
    home.spirit += gained;
    home.note(HomeEvent::Rest, strFormat("恢复了%d点灵气", gained));
    return {1, home.events.front().text};
}

static FieldUpgradeResult upgradeField(const Request& request) {
    Player& player = playerOf(request);
    Home& home = homeOf(player);
    const int16_t phase = request.number("SubmitType") != 0;
    const int soil = request.number("UpgradeType") == 2 ? 2 : 1;
    const std::string name = soil == 1 ? "沃土" : "金壤";
    const Bundle price = soil == 1 ? Bundle{.gold = 5000} : Bundle{.premium = 40};
    // Soil rises one grade at a time, so the plot has to be exactly one below. A growing crop
    // profits as well, since the yield is worked out at harvest.
    Plot* plot = findBy(home.plots, &Plot::soil, soil - 1);
    if (!plot) return {phase, 0, "没有可以升级为" + name + "的田"};
    if (!phase) return {phase, 1, "花费" + price.text() + "，把一块田升级为" + name + "？"};
    if (auto lack = pay(player, price)) return {phase, 0, lack.message};
    plot->soil = soil;
    home.note(HomeEvent::Soil, "一块田升级成了" + name);
    return {phase, 1, home.events.front().text};
}

// --- what neighbours do

static StatusMessage help(const Request& request) {
    Player &player = playerOf(request), &owner = lookedAt(request, "HomeID");
    Home& home = homeOf(owner);
    Plot& plot = home.plotAt(request.number("Place"));
    const Bundle thanks = {.gold = 200};
    if (&owner == &player) return {0, "这是你自己的家园"};
    // One visit per neighbour and plot, until the plot's last harvest clears the list.
    if (plot.helpers.contains(player.main.userId)) return {0, "你已经照料过这块田了"};
    if (!request.number("SubmitType")) return {1, "帮" + owner.main.roleName + "照料这块田？"};
    plot.helpers.insert(player.main.userId);
    // The thanks don't come out of the owner's means.
    give(player, thanks);
    home.note(HomeEvent::System, player.main.roleName + "来帮忙照料了灵田");
    return {1, "照料完毕，得到谢礼" + thanks.text()};
}

static PlunderResult plunder(const Request& request) {
    Player &player = playerOf(request), &owner = lookedAt(request, "OwnerUserID");
    // Both homes are brought up to date first, so the loot is measured against a store with its
    // due harvests in.
    Home &own = homeOf(player), &home = homeOf(owner);
    Plot& plot = home.plotAt(request.number("Place"));
    const Bundle price = {.stamina = 2};
    const std::string &robber = player.main.roleName, &victim = owner.main.roleName;
    if (&owner == &player) return {0, "不能掠夺自己的家园"};
    if (plot.plunderers.contains(player.main.userId)) return {0, "你已经掠夺过这块田了"};
    if (!request.number("SubmitType"))
        return {1, "消耗" + price.text() + "，与" + victim + "一战，掠夺这块田？"};
    if (auto lack = pay(player, price)) return {0, lack.message};
    // Noted before the fight, so a lost one uses up the chance too, just like the stamina.
    plot.plunderers.insert(player.main.userId);

    const Outcome outcome = fight(lineupOf(player), lineupOf(owner));
    plot.timesPlundered += outcome.isWon;
    // Taken from the victim's store, not from the crop, and never more than is there: with 7 left
    // the loot is 7, after a defeat 0.
    const int loot = outcome.isWon ? std::min(Loot, home.materials[home.sect]) : 0;
    constexpr int MaterialPicture = 52220;
    showLoot(outcome, "门派材料", MaterialPicture, loot);
    home.materials[home.sect] -= loot;
    // The loot stays material of the victim's sect, also in the robber's store.
    own.materials[home.sect] += loot;
    const std::string end = outcome.isWon ? strFormat("，抢走了%d份材料", loot) : "，无功而返";
    own.note(HomeEvent::Plunder, "你掠夺了" + victim + "的家园" + end);
    home.note(HomeEvent::Plunder, robber + "掠夺了你的家园" + end);
    return {1, "", outcome.battleId};
}

static const Answer answers[] = {{2907, help}, {2909, plunder},   {2912, speedUp},
                                 {2917, show}, {2923, buySpirit}, {2925, upgradeField}};

} // namespace sample
