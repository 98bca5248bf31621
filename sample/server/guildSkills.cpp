/*
 * Keeps the levels of a guild's skills, raises them by what members donate, and applies their
 * percentages to heroes' values and to gold from battles. A donation is checked, paid, counted for
 * the day and then handed to `teach`, which moves the level and rewrites the text that the list
 * shows. The two functions at the end read the same levels. Skills belong to the guild, while the
 * counts of donations belong to the player.
 */
#include "core/data/StatusMessage.h"
#include "core/findBy.h"
#include "guild/hall/DoingsReplies.h"
#include "sample/server/guilds.h"
#include "sample/world/belongings.h"
#include "sample/world/clock.h"

/** A guild's skills, and the donations that raise them. */
namespace sample {
namespace {

constexpr int FirstPicture = 47001, HighestLevel = 10, ExperienceOfALevel = 100;

// A skill's id is its row plus one, and `raisedByGuild` takes the last skill, so the row for gold
// has to stay last.
const struct {
    const char *name, *lore, *raises;
    int percentALevel;
    int HeroValues::* value = nullptr; // without it, gold from battles
} skillRows[] = {
    {"砺锋", "同用一块磨刀石，刀口越磨越亮。", "物理攻击", 2, &HeroValues::physAttack},
    {"凝神", "晨钟一响，众人同坐，心静则法自生。", "魔法攻击", 2, &HeroValues::magAttack},
    {"铁壁", "背靠着背，便没有破绽。", "物理防御", 2, &HeroValues::physDefence},
    {"护心", "一盏长明灯，替远行的人挡住邪风。", "魔法防御", 2, &HeroValues::magDefence},
    {"长春", "后山的药圃四季常青，人人有份。", "生命", 3, &HeroValues::life},
    {"疾行", "各处分舵都备着快马。", "速度", 1, &HeroValues::speed},
    {"生财", "众人拾柴，账房先生的算盘也打得响些。", "战斗的金币收益", 5},
};

/** In the order of `Donation::Type`. */
const struct {
    Bundle price;
    int worth; // in contribution, and in experience of the skill
    int timesADay;
} gifts[] = {{{.gold = 2000}, 20, 5}, {{.goods = {{GuildTimber}}}, 15, 20}, {{.premium = 20}, 50, 999}};

int percentOf(const CGangSkillDetail& skill) {
    // Level 5 of a skill with 2 percent a level gives 10.
    return skill.level * skillRows[skill.skillId - 1].percentALevel;
}

struct GuildSkills {
    std::vector<CGangSkillDetail> all;

    /** An older guild has come further. */
    void begin(Guild& guild) {
        // Each skill starts one level below the one before it, but not below 1: a guild of level 5
        // begins with 5, 4, 3, 2, 1, 1, 1.
        for (int i = 0; const auto& row : skillRows) {
            all.push_back({.skillId = i + 1,
                           .picture = FirstPicture + i,
                           .name = row.name,
                           .level = std::max(1, guild.level - i)});
            // At guild level 5 the first skill gets 200 and the second 100. A guild of level 1
            // gets 0, but the call still fills in the experience needed and the description.
            teach(all.back(), 10 * guild.level * (guild.level - 1) / (i + 1));
            ++i;
        }
    }

    static void teach(CGangSkillDetail& skill, int experience) {
        skill.experience += experience;
        // Experience counts within the current level, and leaving level n costs 100 times n. Level
        // 2 with 450 pays 200, becomes level 3 with 250, and stops there because the next step
        // costs 300.
        while (skill.level < HighestLevel && skill.experience >= ExperienceOfALevel * skill.level)
            skill.experience -= ExperienceOfALevel * skill.level++;
        // Zero tells that there is no further level.
        skill.experienceNeeded = skill.level < HighestLevel ? ExperienceOfALevel * skill.level : 0;
        const auto& row = skillRows[skill.skillId - 1];
        // The text contains the percentage, so it has to be built after the level is settled.
        skill.description = std::string(row.lore) + "全体成员的" + row.raises + "提升<vuk><1>" +
                            std::to_string(percentOf(skill)) + "%<1/><2>1,254,1<2/><vuk/>。";
    }
};

struct Donations {
    int day = 0;
    std::array<int, std::size(gifts)> counts{};
};

auto& donationsToday(Player& player) {
    Donations& donations = player.part<Donations>();
    // No timer clears the counts; the first look on another day does, so they must be reached
    // through this function.
    if (donations.day != today()) donations = {.day = today()};
    return donations.counts;
}

CGangSkillData listSkills(const Request& request) {
    Player& player = playerOf(request);
    const auto count = [&](int kind) {
        return DonationCount{donationsToday(player)[kind], gifts[kind].timesADay};
    };
    return {.gold = int(gifts[0].price.gold),
            .goodsId = GuildTimber,
            .premium = int(gifts[2].price.premium),
            .ofGold = count(0),
            .ofItems = count(1),
            .ofPremium = count(2),
            .itemsHeld = stacksOf(player).countOf(GuildTimber, Container::Bag),
            .skills = guildOf(player).part<GuildSkills>().all};
}

StatusMessage donate(const Request& request) {
    Player& player = playerOf(request);
    Guild& guild = guildOf(player);
    auto* skill =
        findBy(guild.part<GuildSkills>().all, &CGangSkillDetail::skillId, request.number("TechType"));
    // Only timber is given in numbers; gold and premium count as one donation per request.
    const int type = request.number("Type"), times = type == Donation::Item ? request.number("Value") : 1;
    // Has to come before `gifts` is indexed, since the type comes straight from the request.
    if (!skill || type < Donation::Gold || type > Donation::Premium || times < 1)
        return {0, "没有这样的捐献"};
    if (skill->level == HighestLevel) return {0, skill->name + "已经满级了"};

    const auto& gift = gifts[type - Donation::Gold];
    int& count = donationsToday(player)[type - Donation::Gold];
    // Compared with what is left rather than added to the count, so a huge number can't overflow.
    // With 18 of 20 used, 3 are refused.
    if (times > gift.timesADay - count) return {0, "今日的捐献次数不够了，明日再来吧"};
    Bundle price = gift.price;
    // Only the price in timber has goods; the other two prices stay as they are.
    for (GoodsCount& goods : price.goods) goods.count = times;
    if (request.number("DoType") == 0) return {1, "为" + skill->name + "捐献" + price.text() + "吗？"};
    if (auto lack = pay(player, price)) return {0, lack.message};

    // Four pieces of timber bring 60 contribution, and the skill gains the same 60 as experience.
    const Bundle thanks = {.contribution = gift.worth * times};
    count += times;
    give(player, thanks);
    GuildSkills::teach(*skill, gift.worth * times);
    guild.note(GuildLog::Donations, player.main.roleName + "为" + skill->name + "捐献了" + price.text());
    return {1, "捐献成功，获得" + thanks.text()};
}

const Answer answers[] = {{2817, listSkills}, {2818, donate}};

} // namespace

void raiseByGuild(const Player& player, HeroValues& values) {
    Guild* guild = findGuild(player);
    if (!guild) return;
    // The skill for gold has no `value` and is passed over.
    for (const CGangSkillDetail& skill : guild->part<GuildSkills>().all)
        if (const auto value = skillRows[skill.skillId - 1].value)
            values.*value += values.*value * percentOf(skill) / 100;
}

int64_t raisedByGuild(const Player& player, int64_t gold) {
    Guild* guild = findGuild(player);
    // At level 4 the skill gives 20 percent, so 1000 gold becomes 1200; without a guild the gold
    // is unchanged.
    return guild ? gold + gold * percentOf(guild->part<GuildSkills>().all.back()) / 100 : gold;
}

} // namespace sample
