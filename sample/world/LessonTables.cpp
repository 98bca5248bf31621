/*
 * Turns one ordered list of lessons into two tables: `guides` gets a row for each lesson,
 * `guideMessages` a row for each tip that isn't empty. Both add FirstGuideId to the lesson's
 * index, and that sum ties a tip to its lesson. The small functions above the list fill in the
 * goals and tips that many lessons have in common. All of it is built once, at program start, in
 * the order of the definitions, so the tips that a lesson copies must stand above the list.
 */
#include "sample/world/tables.h"

/** The lessons of the hero handbook, in the order in which a new player takes them. Each one's reward brings the
 * level, the money and the goods that the next ones need; tests/plays/first-hour.play goes through them all. */
namespace sample::tables {

namespace {

// The numbers go into guideTaskType as they are: Guided is 2, Errand is 3, and 4 is left out. A
// name put in between would shift those that count on from it.
enum TaskType { Battle = 1, Guided, Errand, Upgrade = 5 };
// NoStory has to stay 0, because `tracked` asks whether the story is anything but 0.
enum Story : uint8_t { NoStory, Normal, Elite, Tower = 4 };

/** Where a lesson leads, if its index alone doesn't tell. */
struct Goal {
    // A lesson that gives `{}` for its goal keeps these defaults: Guided, no target, no value and
    // NoStory.
    TaskType type = Guided;
    int target = 0, value = 0; // an area and its stage, or a building and its level
    Story story = NoStory;
};

// The area is the stage's number without its last two digits: 600101 / 100 = 6001. `floor` does
// the same, so 400401 gives 4004.
Goal stage(int id, Story story = Normal) { return {Battle, id / 100, id, story}; }
Goal floor(int id) { return {Guided, id / 100, id, Tower}; }
Goal building(int id, int level) { return {Guided, id, level}; }

/** The handbook only opens its window, and leaves the player free. */
Goal tracked(Goal goal) {
    // `stage(610101, Elite)` has a story and becomes an Errand; `building(5002, 3)` has none and
    // becomes an Upgrade. The type set before is overwritten either way.
    goal.type = goal.story ? Errand : Upgrade;
    return goal;
}

/** By step, from 1. */
using Tips = std::vector<std::string>;
constexpr const char *Close = "完成了，点击关闭", *Reward = "奖励在英雄手册里，点击领取";

Tips stageTips(const char* challenge = "点击挑战，继续前进") { return {"点击探幽塔", challenge, Reward}; }
Tips buildingTips(const char* first) { return {first, "点击升级", Close, Reward}; }
const Tips TrackedStageTips = {"点击挑战，会一会精英", Reward};
const Tips TrackedBuildingTips = {"点击升级，直到达成目标", Close, Reward};
// Lessons 25 and 29 share these four steps, so a change here reaches both.
const Tips StrengtheningTips = {"点击百炼坊", "选择一件装备", "点击强化，再回英雄手册领奖",
                                "选择背包里的装备"};

struct Lesson {
    // This isn't the place in the list: the fourth lesson has index 46. An index used twice would
    // give two rows of `guides` the same id and mix their tips.
    int index;
    const char* name;
    int level; // opens it
    Goal goal;
    // The parts of a reward are separated by 、, which `inLines` turns into line feeds for the
    // table; `bundleNamed` reads either form.
    const char *text, *reward;
    // A tip's place is its step, so an empty string keeps a step free: lesson 12 has four of them,
    // and the tip after them stays step 6.
    Tips tips;
};

// For each level from 1 to 29, one lesson gives 经验, and just as much as `roleExperienceNeeded`
// asks at that level: 100 * 3 * 3 = 900 at level 3. Whoever changes a level or a sum here has to
// keep the two in step. The levels never fall from one row to the next.
const Lesson lessons[] = {
    {1, "初入画卷", 1, stage(600101), "从探幽塔出发，击退青萝岭的小妖。", "金币 x500",
     stageTips("选择第一个关卡，点击挑战")},
    {2,
     "一点灵犀",
     1,
     {},
     "英雄每升一级都会得到属性点，把它们分配下去。",
     "经验 x100、金创药 x5",
     {"打开英雄窗口", "把属性点分配给英雄", Close, Reward, "选一个自动方案，或者手动加点"}},
    {3, "藤下小径", 2, stage(600102), "小妖逃进了藤蔓深处，追上去。", "经验 x400、金币 x2000",
     stageTips("乘胜追击，点击挑战")},
    // The bag and the lineup both set the steps 6 to 8.
    {46,
     "以诚相邀",
     3,
     {},
     "去英雄殿召唤一位英雄，请出卡中人，再让新同伴上阵。",
     "经验 x900、培元丹 x3",
     {"独行不如结伴，点击召唤", "点击进入，英雄们在里面等你", "献上祭品，召唤一位英雄",
      "英雄卡到手了，点击关闭", "打开背包，看看新的英雄卡", "新同伴在这里！\n英雄卡要点开，英雄要拖上空位",
      "点击这里，与新同伴同行", "做得好，点击这里继续", "打开布阵，让新同伴上阵"}},
    {5, "偷墨小妖", 4, stage(600103), "偷墨的小妖现身了，和新同伴一起拿下它。", "踏青靴 x1",
     stageTips("别让它跑了，点击挑战")},
    {8,
     "日日是好日",
     4,
     {},
     "在帮助里签到，领取今天的礼物。",
     "经验 x1600、醒神茶 x1",
     {"打开帮助", "点击签到，天天都有礼物", Close, Reward}},
    {6,
     "因材施教",
     5,
     {},
     "培养一位英雄，看看天资如何。",
     "经验 x2500、金币 x1000",
     {"打开背包窗口", "点击培养，看看英雄的天资", "点击保存，留下新的属性", Close, Reward}},
    {4,
     "百炼成钢",
     6,
     {},
     "去百炼坊强化一件装备。",
     "铁矿石 x5",
     {"点击百炼坊", "选择英雄身上的装备", "点击强化，连敲两锤", Close, "选择背包里的装备", Reward}},
    {7, "苔痕石阶", 6, stage(600104), "石阶上留着墨迹，顺着它往上走。", "经验 x3600、贺长缨卡 x1",
     stageTips("试试强化过的装备，点击挑战")},
    {12,
     "卡中故人",
     7,
     {},
     "使用背包里的英雄卡，请出一位新的同伴。",
     "培元丹 x2",
     {"打开背包窗口", "", "", "", "", "点击英雄卡", "点击使用，请英雄出来", "新同伴到了，点击这里继续"}},
    {14,
     "排兵布阵",
     7,
     {},
     "阵中还有空位，让新同伴也上阵。",
     "经验 x4900、兵书残页 x1",
     {"打开布阵窗口", "把英雄拖到发光的空位上", "英雄已经就位，点击关闭", Reward}},
    {11, "墨锭的去向", 8, stage(600105), "失窃的墨锭就藏在洞里。", "金币 x2000",
     stageTips("三人同心，点击挑战")},
    {9,
     "九色之灵",
     8,
     {},
     "去祈灵殿，祈求一位颜料之灵。",
     "经验 x6400、金币 x1000",
     {"点击祈灵殿", "点击开始祈灵，看看谁会回应你", "元神到手了，点击关闭", Reward}},
    {10,
     "神与意合",
     9,
     {},
     "为英雄佩戴元神。",
     "金币 x1000",
     {"打开背包窗口", "选择一个元神", "点击装备，为英雄佩戴元神", Close, Reward, "还没有元神，先去祈灵吧",
      "点击开始祈灵，求得一个元神"}},
    {15, "蝉声如雨", 9, stage(600106), "听蝉坡上的蝉声里，混着别的动静。", "经验 x8100、金币 x2000",
     stageTips()},
    {16,
     "脱胎换骨",
     10,
     {},
     "去百炼坊，把旧装备锻造成新的。",
     "铁矿石 x10",
     {"点击百炼坊", "选择要锻造的装备", "材料齐了，点击锻造", "新装备出炉了，点击关闭", Reward}},
    {13,
     "阵法初成",
     10,
     {},
     "把阵法升一级，多开一个位置。",
     "经验 x10000、金币 x2000",
     {"打开布阵窗口", "点击加号，看看阵法的下一级", "点击升级，多开一个位置", Close, Reward}},
    {17, "老藤拦路", 11, stage(600107), "过了老藤桥，离山寨就不远了。", "晶币 x50", stageTips()},
    {20,
     "行囊渐宽",
     11,
     {},
     "东西越来越多了，给背包添几个格子吧。",
     "经验 x12100、盘缠袋 x1",
     {"打开背包窗口", "点击扩充，多添几个格子", "点击确定", "背包变大了，点击关闭", Reward}},
    {22,
     "开炉炼丹",
     12,
     {},
     "用家园里的门派材料，炼六颗凝墨丹。",
     "凝墨丹 x6",
     {"打开背包窗口", "开炉生火，先炼凝墨丹", "炼六颗就够了，点击确定", Close, Reward}},
    {23,
     "研墨起笔",
     12,
     {},
     "让一位英雄服下丹药，突破第一重修为。",
     "经验 x14400、金币 x2000",
     {"打开背包窗口", "选择第一重修为", "点击突破", "点击服丹，积满修为", "点击确定", "修为已满，点击突破",
      "点击确定", Close, Reward}},
    {24, "云根崖上", 13, stage(600108), "山寨的哨卡设在云根崖，先拔掉它。", "金币 x2000", stageTips()},
    {31, "更上一层", 13, tracked(building(5002, 3)), "把探幽塔升到三级。", "经验 x16900、金币 x2000",
     TrackedBuildingTips},
    {27, "青萝大王", 14, stage(600109), "攻进青萝寨，向青萝大王讨回墨锭。", "战魂碎片 x8",
     stageTips("首领就在眼前，点击挑战")},
    {42,
     "聚沙成塔",
     14,
     {},
     "把战魂碎片合成一颗战魂。",
     "经验 x19600、战魂碎片 x5",
     {"打开合成窗口", "把战魂碎片拖到“物品1”上", "点击合成", "点击确定", "合成好了，点击确定",
      "翻一页，找找战魂碎片", Close, Reward}},
    {18,
     "战魂初醒",
     15,
     {},
     "去百炼坊，为装备注入战魂碎片。",
     "战魂 x1",
     {"点击百炼坊", "选择一件装备", "点击这里，注入战魂碎片", "先注入三片，点击确定", Close, Reward}},
    {43, "开门迎客", 15, building(5005, 2), "把集珍楼升到二级。", "经验 x22500、金币 x3000",
     buildingTips("点击集珍楼")},
    {35, "柳岸问渡", 16, stage(600201), "莲影湖上漂满了纸船，去渡口问个究竟。", "金币 x3000",
     stageTips("新的地方到了，点击挑战")},
    {25, "精益求精", 16, {}, "再去百炼坊强化一次装备。", "经验 x25600、金币 x3000", StrengtheningTips},
    {28,
     "叠彩楼",
     17,
     floor(400401),
     "登上叠彩楼的第一层。",
     "经验 x28900、尘封宝箱 x1、铜钥匙 x1",
     {"点击叠彩楼，看看楼里有谁", "点击挑战，再回英雄手册领奖"}},
    {36, "纸船藏字", 18, stage(600202), "纸船是用账页折的，捞一只来看看。", "金币 x3000", stageTips()},
    {32, "炉火纯青", 18, tracked(building(5003, 2)), "把百炼坊升到二级。", "经验 x32400、战魂 x2",
     TrackedBuildingTips},
    {19,
     "以武会友",
     19,
     {},
     "去演武场看看对手的底细，再向他挑战。",
     "金币 x3000",
     {"点击演武场", "知己知彼，先看看这位对手", "点击挑战，赢了就能取而代之", Reward}},
    {21,
     "论功行赏",
     19,
     {},
     "去演武场领取今天的排名奖励。",
     "经验 x36100、醒神茶 x1",
     {"点击演武场", "点击领取，排名越高奖励越多", Close, Reward}},
    {37, "采莲溪畔", 20, stage(600203), "采莲的姑娘们被水怪吓得不敢下溪了。", "经验 x40000、兵书残页 x1",
     stageTips()},
    {34, "演武扬威", 21, building(5001, 2), "把演武场升到二级。", "经验 x44100、金币 x4000",
     buildingTips("点击演武场")},
    {26,
     "一夫当关",
     22,
     {},
     "去演武场登上擂台，会一会擂主。",
     "经验 x48400、培元丹 x2",
     {"点击演武场", "点击参战，登上擂台", "已与擂主交过手，点击关闭", "擂台无人把守，归你了！点击关闭",
      Reward}},
    {38, "浮萍无根", 23, stage(600204), "浮萍洲一夜之间挪了地方，上去探一探。", "经验 x52900、兵书残页 x1",
     stageTips()},
    {33, "香火渐盛", 24, building(5004, 2), "把祈灵殿升到二级。", "经验 x57600、胭脂灵 x1",
     buildingTips("点击祈灵殿")},
    {29, "千锤百炼", 25, {}, "强敌当前，把装备再强化一次。", "经验 x62500、金币 x5000", StrengtheningTips},
    {39, "留得残荷", 26, stage(600205), "残荷底下，有东西在学雨声。", "经验 x67600、兵书残页 x1",
     stageTips()},
    {47,
     "炉火正旺",
     27,
     building(5003, 3),
     "把百炼坊升到三级，再强化、锻造一件装备。",
     "经验 x72900、精铜 x3",
     {"先点击升级，把炉火烧旺", "点击进入百炼坊", "选择一件装备", "点击强化", "再来锻造一件装备",
      "材料齐了，点击锻造", Close, Reward}},
    {40, "烟波深处", 28, stage(600206), "湖灵的手下在烟波亭设了埋伏。", "经验 x78400、金币 x5000",
     stageTips()},
    {41, "直捣藤巢", 29, tracked(stage(610101, Elite)), "藤妖又在老巢聚集了。精英关卡更难，掉落也更丰厚。",
     "经验 x84100、金币 x8000", TrackedStageTips},
    {30,
     "阵法精进",
     30,
     {},
     "再把阵法升一级，五位英雄便能同时上阵。",
     "晶币 x100",
     {"打开布阵窗口", "阵法又可以升级了，点击加号", "点击升级", Close, Reward}},
};

/** The handbook's box for it is narrow. */
std::string inLines(std::string reward) {
    constexpr std::string_view Comma = "、";
    // Each turn replaces one comma with a line feed, so the loop runs out of commas and ends. The
    // comma takes several bytes in UTF-8, hence Comma.size() and not 1.
    for (size_t at; (at = reward.find(Comma)) != std::string::npos;) reward.replace(at, Comma.size(), "\n");
    return reward;
}

} // namespace

// The lambda is called on the spot, so the vector can be filled in a loop and still be const.
const std::vector<CBeginGuidInfo> guides = [] {
    std::vector<CBeginGuidInfo> rows;
    for (const Lesson& lesson : lessons)
        rows.push_back({.guideId = lesson.index + FirstGuideId,
                        .guideName = lesson.name,
                        .guideExtra1 = lesson.level,
                        .guideText = lesson.text,
                        .guideTaskType = lesson.goal.type,
                        .guideBattleAreaId = lesson.goal.target,
                        .guideAdventValue = lesson.goal.value,
                        .guideText2 = inLines(lesson.reward),
                        .guideExtra4 = 1, // it may be skipped
                        .guideStoryType = lesson.goal.story});
    return rows;
}();

// Ids count the rows written, not the steps, and so have no gaps: lesson 1 has 1 to 3, lesson 2
// has 4 to 8, and lesson 12 gets four ids for its steps 1, 6, 7 and 8. A tip added or removed
// shifts the ids of all that follow.
const std::vector<CBeginGuidMessInfo> guideMessages = [] {
    std::vector<CBeginGuidMessInfo> rows;
    for (const Lesson& lesson : lessons)
        for (int step = 1; step <= std::ssize(lesson.tips); ++step)
            if (const std::string& tip = lesson.tips[step - 1]; !tip.empty())
                rows.push_back({int(rows.size()) + 1, lesson.index + FirstGuideId, step, tip});
    return rows;
}();

} // namespace sample::tables
