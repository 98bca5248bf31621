/*
 * Builds all stages from a table of areas and works out what each costs, brings and sets against
 * the player. The list is made on first use and never changes; names, levels and numbers come from
 * the area's row, while enemies and rewards are computed from them on each call. `payForChallenge`
 * checks a player's level and `Progress` before it takes the stamina.
 */
#include "sample/world/stages.h"

#include "core/findBy.h"
#include "sample/server/buildings.h"
#include "sample/world/clock.h"
#include "sample/world/monsters.h"
#include "sample/world/tables.h"

#include <sstream>

namespace sample {

namespace {
// One row yields a stage for each word in `stageNames`. The tower has none there, and `namesOf`
// counts its floors instead.
struct Area {
    int id;
    Stage::Mode mode;
    int firstLevel, lastLevel; // of the enemies
    int firstKind;             // it and the next two kinds of monsters live here
    int goodsId;               // what they drop
    const char* bossName;
    int bossPicture;
    const char *speech, *stageNames;
};
} // namespace

constexpr int Floors = 30;
constexpr int Ore = 40031, Salve = 40039, Pill = 40042, Page = 40048, Chest = 40054, BattleSoul = 40063;

const Area areas[] = {
    {6001, Stage::Normal, 1, 9, 0, Ore, "青萝大王", 22004, "小的们，出来护墨！",
     "岭下茶亭 藤下小径 偷墨小妖 苔痕石阶 藏墨洞 听蝉坡 老藤桥 云根崖 青萝寨"},
    {6002, Stage::Normal, 10, 19, 6, Salve, "湖灵", 22009, "账页都折成纸船啦！",
     "柳岸渡口 纸船湾 采莲溪 浮萍洲 残荷浦 烟波亭 鱼龙滩 沉月潭 湖心岛"},
    {6003, Stage::Normal, 20, 27, 3, Pill, "竹影妖道", 22010, "嘘，把声音留下。",
     "新篁径 无风坡 墨魇窟 斑竹园 断笛溪 雾隐台 幽篁里 空山寺 万籁谷"},
    {6004, Stage::Normal, 28, 44, 2, Page, "镇关虎", 22011, "此关是我开！",
     "古道口 饮马泉 烽火台 残阳驿 孤鹜岭 铁索桥 瓮城 点将台 落霞楼"},
    {6005, Stage::Normal, 45, 59, 5, BattleSoul, "赭石巨灵", 22008, "化作沙子吧。",
     "驼铃道 鸣沙山 枯井 月牙泉 胡杨林 海市 流沙河 风蚀城 赭石宫"},
    {6006, Stage::Normal, 60, 80, 8, BattleSoul, "飞白蛟", 22012, "留白之处，皆是我土！",
     "初雪坡 寒江渡 枯笔林 冰河 踏雪径 孤松岭 千山绝 无痕谷 留白之巅"},
    {6101, Stage::Elite, 15, 24, 2, Pill, "藤妖姥姥", 22005, "孩儿们，缠住他们！",
     "绊脚藤 毒花圃 蛇蜕洞 腐叶潭 悬丝廊 蛀木厅 盘根狱 育种房 藤心"},
    {6102, Stage::Elite, 25, 34, 7, Page, "湖底龙君", 22012, "谁搅了本君的清梦？",
     "水帘门 珊瑚廊 蚌珠阁 沉船库 镜花池 鲛人馆 定波殿 锁蛟井 水晶座"},
    {6103, Stage::Elite, 35, 54, 3, BattleSoul, "墨竹真人", 22010, "入我阵来，休想出去！",
     "休门 生门 伤门 杜门 景门 死门 惊门 开门 阵眼"},
    {6104, Stage::Elite, 45, 70, 9, Chest, "断云虎王", 22011, "云到此处，也得低头！",
     "一线天 鹰愁涧 悬空栈 落石坡 虎啸岩 风刀口 断魂梯 摘星台 云外峰"},
    {6201, Stage::Team, 20, 32, 7, Pill, "百鬼之主", 15004, "来都来了，入席吧。",
     "提灯迎客 群魔劝酒 夜宴终席"},
    {6202, Stage::Team, 40, 52, 5, BattleSoul, "沉沙城主", 15001, "黄沙之下，再添新客。",
     "黄沙城门 无人长街 地下王陵"},
    {6203, Stage::Team, 60, 76, 9, Chest, "雪国守门人", 15003, "门后没有春天。",
     "风雪长阶 寒冰回廊 雪国之门"},
    {TowerArea, Stage::Tower, 12, 70, 0, BattleSoul, "守楼人", 22010, "想上楼？先过我这一关。", nullptr},
};

static std::vector<std::string> namesOf(const Area& area) {
    std::vector<std::string> names;
    // The names are split at blanks, so a name can't contain one. The null of the tower must
    // become an empty text before it reaches the stream.
    std::istringstream words(area.stageNames ? area.stageNames : "");
    for (std::string name; words >> name;) names.push_back(name);
    if (area.mode == Stage::Tower)
        for (int floor = 1; floor <= Floors; ++floor) names.push_back("第" + std::to_string(floor) + "层");
    return names;
}

const std::vector<Stage>& allStages() {
    static const std::vector<Stage> all = [] {
        std::vector<Stage> stages;
        for (const Area& area : areas) {
            const std::vector<std::string> names = namesOf(area);
            const int last = int(names.size()) - 1;
            // The first stage of area 6001 gets the id 600101. Levels spread evenly from first to
            // last: floor 15 of the tower has 12 + 58 * 14 / 29 = 40. An area needs at least two
            // stages, since `last` is the divisor, and a row in `tables::pages`.
            for (int i = 0; i <= last; ++i)
                stages.push_back({.id = area.id * 100 + i + 1,
                                  .areaId = area.id,
                                  .mode = area.mode,
                                  .number = i + 1,
                                  .isLast = i == last,
                                  .name = names[i],
                                  .minLevel = findBy(tables::pages, &CPageInfo::pageRowId, area.id)->minLevel,
                                  .level = area.firstLevel + (area.lastLevel - area.firstLevel) * i / last});
        }
        return stages;
    }();
    return all;
}

// Gives copies, in the order of their numbers; an unknown area gives an empty list.
std::vector<Stage> stagesOf(int areaId) {
    std::vector<Stage> stages = allStages();
    std::erase_if(stages, [areaId](const Stage& stage) { return stage.areaId != areaId; });
    return stages;
}

// The reference stays valid, because the list behind it is never changed.
const Stage& stageOf(int stageId) {
    const Stage* stage = findBy(allStages(), &Stage::id, stageId);
    if (!stage) throw Refusal{"画中没有这个关卡"};
    return *stage;
}

// --- What a stage takes and brings

static const Area& areaOf(const Stage& stage) { return *findBy(areas, &Area::id, stage.areaId); }

int Stage::stamina() const { return mode == Normal || mode == Tower ? 5 : 10; }

Bundle Stage::rewards() const {
    const int factor = mode == Normal ? 1 : 2;
    Bundle bundle = {.gold = factor * (80 + 20 * level), .experience = factor * level * (100 + 5 * level)};
    // In normal areas only every third stage drops goods, in the other modes each one does. The
    // ninth stage of area 6001, at level 9, brings 260 gold, 1305 experience and three of `Ore`.
    if (mode != Normal || number % 3 == 0) bundle.goods = {{areaOf(*this).goodsId, isLast ? 3 : 1}};
    return bundle;
}

Bundle Stage::rewardsFor(Player& player) const {
    Bundle raised = rewards();
    // Only the experience grows with the player's building; gold and goods go on to `spoilsFor` as
    // they are.
    raised.experience = raisedBy(player, Building::Tower, raised.experience);
    return spoilsFor(player, raised);
}

/** As many as a player of their level may have heroes. */
Lineup Stage::enemies(bool isLastWave) const {
    // Place 5 is missing because the boss stands there.
    constexpr int Places[] = {2, 1, 3, 4, 6, 8};
    const Area& area = areaOf(*this);
    // In the tower a boss waits on every fifth floor, elsewhere only in the last stage, and in
    // both cases only in the last wave.
    const bool hasBoss = isLastWave && (isLast || (mode == Tower && number % 5 == 0));
    const int cardLevel = mode == Normal || mode == Tower ? 1 : 2;
    // Level 9 gives 1 + 12 / 10 = 2 enemies. A team stage of level 60 would have 8 and is cut to
    // the six places.
    const int count = std::min<int>(1 + (level + 3) / 10 + (mode == Team), std::size(Places));
    // In the tower the kinds shift by one with each floor, and once more for the last wave.
    const int firstKind = mode == Tower ? number + isLastWave : area.firstKind;

    Lineup lineup;
    if (hasBoss) {
        lineup.push_back(boss(area.bossName, area.bossPicture, level, 5, cardLevel + 1));
        lineup.back().speech = area.speech;
    }
    // The boss counts as one of the enemies, but at least one monster always comes along.
    for (int i = 0; i < std::max(1, count - hasBoss); ++i) {
        // Takes turns among three neighbouring kinds: the second stage of an area begins with the
        // second of them. The outer modulo wraps round the end of the list.
        const MonsterKind& kind = monsterKinds()[(firstKind + (number - 1 + i) % 3) % monsterKinds().size()];
        lineup.push_back(monster(kind, level, Places[i], cardLevel));
    }
    // The monster that was added last becomes the boss's helper; the loop above has made sure that
    // there is one.
    if (hasBoss) lineup.back() = helper(lineup.back());
    // They grow with the equipment that players gather.
    for (Fighter& each : lineup)
        for (int* value : {&each.values.life, &each.values.physAttack, &each.values.magAttack})
            *value = *value * (55 + 3 * level) / 100;
    // The factor is 58 percent at level 1, 100 at level 15 and 235 at level 60, and it applies to
    // the boss as well.
    return lineup;
}

std::string Stage::description() const {
    // The boss is put into the lineup first, so where there is one the text names them.
    std::string text = std::to_string(level) + "级的" + enemies().front().name + "守在这里。";
    // Only the goods are copied into this bundle, so that its text leaves out gold and experience.
    if (const Bundle drops = {.goods = rewards().goods}; !drops.goods.empty())
        text += "掉落：<vuk><1>" + drops.text() + "<1/><2>254,200,10<2/><vuk/>";
    return text;
}

// --- How far a player has come

void Progress::begin(Player& player) {
    if (!player.isVeteran) return;
    for (const Stage& stage : allStages()) {
        const int lead = stage.mode == Stage::Normal ? 1 : 14; // levels that the player had over the enemies
        // A veteran of level 35 has passed normal stages up to level 34 and the others up to 21.
        // As levels never fall within an area, no gaps arise.
        if (stage.level + lead <= player.main.level) passed.insert(stage.id);
    }
}

// The tries are renewed when somebody first asks on a new day, so they must be read through here.
// The reference lets the caller count them down.
int& Progress::teamTries() {
    if (triesDay != today()) tries = DailyTeamTries;
    triesDay = today();
    return tries;
}

Lack payForChallenge(Player& player, const Stage& stage) {
    if (player.main.level < stage.minLevel)
        return {"等级达到" + std::to_string(stage.minLevel) + "级才能挑战"};
    // Elite stages are open to anybody of the right level; the other modes must be played in
    // order.
    if (stage.mode != Stage::Elite && !player.part<Progress>().hasReached(stage))
        return {"请先通过前面的关卡"};
    // Paying comes last, so that a player who is turned away above keeps their stamina.
    return pay(player, {.stamina = stage.stamina()});
}

} // namespace sample
