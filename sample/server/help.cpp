/*
 * Serves fixed texts: the titles of help articles by type, one article by its id, and a bulletin
 * of events. A reader first gets a page of ids and titles from `topics` and then asks `article`
 * for one of those ids. The texts are constants in this code, so a request only chooses among them
 * and changes nothing.
 */
#include "commerce/help/records.h"
#include "core/findBy.h"
#include "sample/server/Answer.h"

/** The help's articles, and the bulletin of events. */
namespace sample {

namespace {
// `entries` may be left out of a row, as in the articles about combining; the article then goes
// out with an empty list.
struct Topic {
    int id, type;
    std::string name, text;
    std::vector<CHelpGetDetail> entries;
};
} // namespace

// Compared with the `Type` of the request; a number that no topic has gives an empty list.
constexpr int Topics = 0, Combining = 7;

// Returns a std::string, which is what lets the literals beside it be joined with a plus; two bare
// literals can't be added.
static std::string gold(const std::string& text) { return "<vuk><1>" + text + "<1/><2>254,200,10<2/><vuk/>"; }

// Ids must differ across both types, because `article` searches by id alone. The order of the rows
// is the order of the list, so 52 stands between 5 and 6.
static const std::vector<Topic> helpTopics = {
    {1,
     Topics,
     "初入画卷",
     "九位画师画下了这个世界，如今墨色正在褪去。\n\n不知道该做什么时，翻开" + gold("英雄手册") +
         "，跟着指引走就好。每天记得" + gold("签到") + "，再做几件" + gold("活跃") + "里的事，都有奖励。",
     {{1, "回城休整", {{2014}}}, {2, "第一次探险", {{6001}}}}},
    {2,
     Topics,
     "材料出处",
     "强化和锻造都要用到材料。它们大多藏在各处的" + gold("探险关卡") + "里，也可以去" + gold("集雅街") +
         "向别的少侠购买。\n关卡越深，掉落越好；通关之后可以扫荡，省下不少工夫。\n点击地名，即刻动身。",
     {{1, "铁矿石", {{6001}, {6002}, {4003}}},
      {2, "精铜", {{6003}, {6004}}},
      {3, "战魂碎片", {{6002}, {6003}}},
      {4, "金创药", {{2014}}},
      {5, "培元丹", {{2015}, {6004}}},
      {6, "兵书残页", {{6005}}},
      {7, "尘封宝箱", {{6006}}}}},
    {3, Topics, "英雄与布阵",
     "使用" + gold("英雄卡") + "可以请出新的同伴。培养、修为和进化都能让英雄变得更强。\n\n" + gold("布阵") +
         "时，把生命高的英雄放在前排。阵法升级后，可以上阵的位置会变多。\n\n你自己的" + gold("属性点") +
         "、" + gold("培养") + "和装备着的" + gold("技能") + "，也会让英雄们变强一些。"},
    {4,
     Topics,
     "装备",
     "在" + gold("百炼坊") + "可以强化、锻造和镶嵌装备。百炼坊的等级越高，能做的事越多。",
     {{1, "百炼坊", {{2014}}}}},
    {5,
     Topics,
     "买卖",
     gold("集珍楼") + "里有各家商店，也能用金币和晶币互相兑换。\n\n十五级后可以开一个自己的摊位，它会出现在" +
         gold("集雅街") + "上。",
     {{1, "集珍楼", {{2014}}}, {2, "逛摊位", {{4003}}}}},
    {52,
     Topics,
     "家园",
     "每位少侠在" + gold("听雨巷") + "都有一处家园。\n\n在田里" + gold("种植") + "，收成可以用来" +
         gold("炼丹") +
         "；升级建筑，家园的产出会更多。多余的材料可以在材料行寄售。\n\n当心，别人也可能来掠夺你的收成。",
     {{1, "拜访邻居", {{4001}}}}},
    {6, Topics, "体力用完了", "体力会随时间慢慢恢复。等不及的话，喝一杯" + gold("醒神茶") + "。"},
    {7, Topics, "背包满了", "用不着的东西可以卖掉，也可以存进" + gold("仓库") + "。还不够的话，就扩充背包。"},
    {8, Topics, "打不过怎么办",
     "先" + gold("强化装备") + "，再看看英雄有没有佩戴" + gold("元神") + "。换一个阵法，也许就能看到破绽。"},
    {71, Combining, "物品合成",
     "把材料依次拖到“物品1”“物品2”上，点击" + gold("合成") +
         "。\n\n三块铁矿石炼成精铜，两份精铜加两块铁矿石炼成赤金锭，五片战魂碎片合成一颗战魂，两张兵书残页加一块铁矿石拼成断云斧图谱。"},
    {72, Combining, "物品分解",
     "合成得来的物品可以" + gold("分解") + "，取回当初的材料。分解的费用是合成的一半。"},
    {73, Combining, "英雄卡合成",
     "两张星级相同的" + gold("英雄卡") + "合成一张，得到的卡比主卡高一星。原来的两张卡都会消失。"},
    {74, Combining, "英雄合成",
     "两位等级相同的英雄分别放在" + gold("主位") + "和" + gold("副位") +
         "。副英雄的长处会融入主英雄，副英雄自己则会离开。"},
};

static CHelpInfoData topics(const Request& request) {
    // Filtered before it is cut into pages, so the page count covers only the type asked for: type
    // 7 counts the four articles 71 to 74.
    std::vector<CHelpInfoDetail> ofType;
    for (const Topic& topic : helpTopics)
        if (topic.type == request.number("Type")) ofType.push_back({topic.id, topic.name});
    // Both calls need the same list and request, or the count wouldn't fit the page sent with it.
    return {.pageCount = pageCount(ofType, request), .topics = pageOf(ofType, request)};
}

static CHelpGetData article(const Request& request) {
    const Topic* topic = findBy(helpTopics, &Topic::id, request.number("HelpID"));
    // The id comes from the request and may match nothing; throwing here keeps the null from being
    // read below.
    if (!topic) throw Refusal{"没有这篇帮助"};
    // The title isn't sent again, as it went out with the list.
    return {topic->id, topic->text, topic->entries};
}

// Neither the request nor the clock is looked at, so an event is listed outside its hours too.
static CActivityData bulletin(const Request&) {
    // The texts of an event go by position: title, time, description, rewards, advice, condition.
    // All are literals, so the compiler wouldn't notice two that were swapped.
    return {{
        {"开卷有礼", "开服后的三十天内",
         "画卷初开，百废待兴。每天签到都有礼物，连续签到三天、七天和三十天，另有厚礼相赠。",
         "金币、英雄卡、晶币", "漏签一天，连续的天数便从头算起。", "每份连续签到奖励限领一次。"},
        {"首领讨伐", "每日12点至15点",
         "朱砂魇从朱砂盒里醒来，把天边染得通红。全服少侠一同出手，按造成的伤害排定名次。\n战败之后稍作休整，便可再次上阵。首领倒下，或者时间一到，讨伐即告结束。",
         "每次出战都能领到金币，造成的伤害越高，金币越多。",
         "出战之前，别忘了调整阵法、修好装备。约上战盟里的朋友，首领倒得更快。", "人物达到三十级。"},
        {"擂台争锋", "每日全天", "击败擂主，便是新擂主。守得越久，奖励越多。", "金币、荣誉",
         "被人击败，便要从头再来。", "各座擂台另有等级要求。"},
        {"长风押镖", "每日7点至23点", "从洗砚驿出发，把镖车平安送到霜叶驿。", "金币、声望",
         "山道路近，山贼也近。", "人物达到二十级。"},
        {"叠彩登高", "每日全天", "叠彩楼一层一色，看谁登得最高。", "尘封宝箱",
         "叠彩楼榜上记着每个人的最高层。", "人物达到十二级。"},
        {"群英会", "每周六", "各服高手齐聚一堂，按等级分入天、地、人三榜比试。", "荣誉、称号",
         "报名之后由系统分组。", "人物达到四十级。"},
    }};
}

static const Answer answers[] = {{2601, topics}, {2602, article}, {3401, bulletin}};

} // namespace sample
