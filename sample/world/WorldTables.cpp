#include "sample/world/tables.h"

/** The world lies in a painted scroll: nine masters have drawn it, and its ink begins to fade. */
namespace sample::tables {

// --- Places

static CSmallSceneDetail scene(int id, const char* name, int type, int background, int icon, int minLevel,
                               int maxLevel = 1000) {
    return {.sceneId = id,
            .sceneName = name,
            .sceneValue2 = background,
            .sceneType = int16_t(type),
            .sceneIcon = icon,
            .sceneMinLevel = int16_t(minLevel),
            .sceneMaxLevel = int16_t(maxLevel)};
}

// Scene, name, type, background, icon on the map, levels. The first of type 2 is the players' own city.
const std::vector<CSmallSceneDetail> scenes = {
    // The map itself, for the stations to offer
    scene(-1, "地图", 4, 0, 14014, 1),
    // Cities. Where a sign leads, no level keeps anybody away.
    scene(2014, "洗砚城", 2, 2001001, 14001, 1),
    scene(2015, "霜叶城", 2, 2001012, 14001, 1),
    scene(1001, "点睛台", 0, 2001002, 14002, 1),
    // Adventure areas
    scene(6001, "青萝岭", 1, 2001010, 14008, 1, 30),
    scene(6002, "莲影湖", 1, 2001006, 14010, 10, 60),
    scene(6003, "听竹林", 1, 2001005, 14013, 20, 60),
    scene(6004, "落霞关", 1, 2001007, 14003, 28, 70),
    scene(6005, "赭石海", 1, 2001008, 14012, 45, 90),
    scene(6006, "飞白原", 1, 2001009, 14011, 60),
    // Homes, convoys, stalls, and the tower of trials
    scene(4001, "听雨巷", 3, 2001003, 14004, 1),
    scene(4002, "长风驿", 5, 1000001, 14007, 1),
    scene(4003, "集雅街", 6, 2001004, 14006, 1),
    scene(4004, "叠彩楼", 7, 0, 14005, 12),
    // Not on the map: a sign leads there
    scene(4, "战盟驻地", 4, 2007800, 0, 1),
};

// Place, x, y, scene. The first lies outside the picture.
const std::vector<CWorldMapCfgDetail> worldMap = {
    {14, -1000, -1000, -1}, {1, 940, 440, 2014},   {2, 1240, 470, 1001}, {3, 1400, 620, 2015},
    {4, 1200, 730, 6001},   {5, 1552, 490, 6002},  {6, 1650, 650, 6003}, {7, 1720, 430, 6004},
    {8, 330, 430, 6005},    {9, 860, 140, 6006},   {10, 720, 500, 4001}, {11, 1060, 580, 4002},
    {12, 860, 700, 4003},   {13, 1400, 320, 4004},
};

// From a scene to another one.
const std::vector<CCutScreenDetail> exits = {
    {2014, 0, 2015}, {2014, 0, 1001}, {2014, 0, 4003}, {2015, 0, 2014}, {2015, 0, 4003}, {2015, 0, 4001},
    {4001, 0, 2014}, {4001, 0, 4003}, {4001, 0, 4},    {4003, 0, 2014}, {4003, 0, 4001}, {4003, 0, 4002},
};

// Scene, and its buildings: id, name, x, y, picture, kind, sub-kind. What a building offers is the window of
// type 1 with its id.
const std::vector<CCommerciadInfo> cities = {
    {2014,
     {
         {5001, "演武场", 660, 346, 13001, 1, 1},
         {5002, "探幽塔", 450, 300, 13002, 1, 2},
         {5003, "百炼坊", 890, 290, 13003, 1, 3},
         {5004, "祈灵殿", 340, 506, 13004, 1, 4},
         {5005, "集珍楼", 644, 510, 13005, 1, 5},
         {5006, "飞鸢驿", 912, 514, 13006, 2, 1},
     }},
    {2015,
     {
         {5101, "醉枫轩", 400, 370, 13007, 1, 6},
         {5102, "百草堂", 880, 330, 13008, 1, 7},
         {5103, "飞鸢驿", 640, 344, 13006, 2, 1},
     }},
};

// Scene, and its buildings: id, picture, x, y.
const std::vector<CHeroCityMapInfo> heroCities = {
    {1001, {{1, 13201, 130, 180}, {2, 13202, 130, 460}, {3, 13203, 830, 200}}}};

// --- People

// NPC, name, picture in an area and in a talk, x, y, what its button offers.
const std::vector<CNpcCfgDetail> npcs = {
    {1, "铁匠老周", 0, 12001, 12101, 300, 400, 5},      {2, "朱掌柜", 0, 12002, 12102, 520, 360, 1},
    {3, "采药的阿蘅", 0, 12004, 12104, 740, 420, 34},   {4, "柳先生", 0, 12003, 12103, 420, 300, 6},
    {5, "收魂的白婆婆", 0, 12007, 12107, 640, 300, 35}, {6, "守城的赵校尉", 0, 12005, 12105, 860, 380, 33},
    {7, "温酒的燕伯", 0, 12008, 12108, 180, 360, 1},
};

const std::vector<CNPCTalkDetail> npcTalks = {
    {1, "%s，炉火正旺，要打点什么？老周的手艺，画里画外都认。"},
    {2, "哟，%s！今日新到了一批好货，看中了给您算便宜些。"},
    {3, "%s，小声些，这株药草快要开花了。"},
    {4, "%s，招式好学，火候难得。想学哪一门？"},
    {5, "%s，用不着的旧物里都睡着一点魂。拿来，婆婆同你换。"},
    {6, "站住——哦，是%s。官府有礼相赠，只要报得出礼包码，便可当场领取。"},
    {7, "%s，外头风大，进来坐。酒温好了，菜也快了。"},
};

namespace {
struct Line {
    enum Kind : uint8_t { Player, Npc, Battle = 3, Guide };
    const char* text;
    Kind kind = Npc;
    int value = 0; // the stage of the battle before it, or the guide's index
    int offeredQuest = 0;
};
} // namespace

/** Lines that follow one another, numbered from the first. */
static void addLines(std::vector<CDramaTalkDetail>& lines, int id, int npcId, const std::vector<Line>& talk) {
    const CNpcCfgDetail& npc = npcs.at(npcId - 1);
    for (const Line& line : talk) {
        const bool isNpc = line.kind != Line::Player;
        lines.push_back({.dramaId = id++,
                         .nextDramaId = &line == &talk.back() ? 0 : id,
                         .npcSpeaks = line.kind,
                         .speakerPicture = isNpc ? npc.npcValue3 : 0,
                         .speakerName = isNpc ? npc.npcName : "",
                         .dramaText = line.text,
                         .dramaValue1 = line.value,
                         .dramaBackground = 2001001,
                         .dramaTaskState = line.offeredQuest});
    }
}

/** A talk about a quest: the NPC tells of it, the player answers, and the NPC asks for help and gives thanks.
 * Its lines have the quest's number, and 1 to 4. */
static void addTalk(std::vector<CDramaTalkDetail>& lines, int questId, int npcId,
                    const std::array<const char*, 4>& texts) {
    addLines(lines, questId * 10 + 1, npcId,
             {{texts[0]}, {texts[1], Line::Player}, {.text = texts[2], .offeredQuest = questId}, {texts[3]}});
}

/** What an NPC says while a quest runs, and when it is done: the NPC's number, and 1 and 2. */
static void addAfterwords(std::vector<CDramaTalkDetail>& lines, int npcId, const char* reminder,
                          const char* thanks) {
    addLines(lines, npcId * 10 + 1, npcId, {{reminder}});
    addLines(lines, npcId * 10 + 2, npcId, {{thanks}});
}

const std::vector<CDramaTalkDetail> dialogues = [] {
    std::vector<CDramaTalkDetail> lines;
    addTalk(lines, 101, 1,
            {"%s，出怪事了！昨夜铺子里的墨锭少了整整一匣。", "墨锭又不能吃，谁会偷它？",
             "青萝岭的小妖最爱啃墨。你身手好，替我讨回来可好？", "那就拜托了！剑我先替你磨着。"});
    addTalk(lines, 102, 2,
            {"哎呀，%s，我的账本掉进莲影湖了！", "掌柜的，您是去收账，还是去赏莲？",
             "都怪那荷花开得太好……能帮我把账页捞回来吗？", "捞回一页，我请您喝一壶好茶。"});
    addTalk(lines, 103, 3,
            {"%s，你听，竹林今天没有声音。", "真的……连风都停了。",
             "一定是墨魇来了。陪我去听竹林看看，好不好？", "太好了！我带上药篓，你带上剑。"});
    addTalk(lines, 104, 4,
            {"%s，老夫的半部剑谱，叫山风吹上了听蝉坡。", "先生的剑谱，不是都在心里么？",
             "心里的那半部还在。另外半部，劳你走一趟？", "好。找回来，老夫便多教你一招。"});
    addTalk(lines, 105, 5,
            {"%s，沉月潭夜夜有人哭，吵得婆婆睡不着。", "潭底哪来的人？",
             "是个迷了路的魂。你去把它劝上岸来，可使得？", "好孩子。带盏灯去，它怕黑。"});
    addTalk(lines, 106, 1,
            {"%s，炉子要熄了，运矿的车还堵在老藤桥。", "又是那些藤妖？", "可不是！替我把桥清出来，行不行？",
             "痛快！头一炉好铁给你留着。"});
    addTalk(lines, 107, 2,
            {"%s，我的货船在鱼龙滩翻了，三箱新茶呀！", "掌柜的，您同这湖真是有缘。",
             "莫取笑了。趁茶还没泡开，帮我捞一捞？", "快去快去，晚了便是一湖茶汤了。"});
    addTalk(lines, 108, 3,
            {"%s，雾隐台的墨兰十年才开一回，就在今夜。", "那里的雾，进去了可不好出来。",
             "所以才来找你呀。替我采两朵，好不好？", "记着，只采开了的，花苞留给下一个十年。"});

    addAfterwords(lines, 1, "%s，事情办得怎样了？老周等着呢。", "好样的！这点心意你收着，别嫌沉。");
    addAfterwords(lines, 2, "%s，湖水可不等人哪。", "一样不少！%s，这笔账我记在心里了。");
    addAfterwords(lines, 3, "%s，药篓备好了，我们几时动身？", "多亏有你。这些给你，都是我亲手挑的。");
    addAfterwords(lines, 4, "%s，不急，火候到了自然成。", "不错，不错。老夫没有看错人。");
    addAfterwords(lines, 5, "%s，那孩子还在哭呢。", "今夜总算能睡个好觉了。拿着吧。");

    // Two quests have more to say while they run: their number, and from 5 on. The two lines behind a battle
    // are heard only when it doesn't take place.
    addLines(lines, 1015, 1,
             {{"%s，小心身后！偷墨的小妖又摸回来了！"},
              {"别让它们跑了！", Line::Battle},
              {"咦，一眨眼就不见了。", Line::Player, 600103},
              {"准是闻到你的剑气，溜回山里去了。"},
              {"小妖真不让人省心。青萝岭那边，还得劳你。"}});
    addLines(lines, 1045, 4,
             {{"%s，知己方能知彼。动身之前，先看看自己的斤两。"}, {"去吧。", Line::Guide, 6}});
    return lines;
}();

// --- Tasks. A step's last number is the stage that it takes: the third one of adventure area 6001 is 600103.
// Its text ends with the number of victories there. The rewards are given as they read (bundleNamed.h).

const std::vector<CQuestCfgDetail> quests = {
    {101,
     "失窃的墨锭",
     "百炼坊的墨锭不见了。",
     "青萝岭的小妖偷走了老周的墨锭，去把它们讨回来。",
     "金币 x300、经验 x100、青锋剑 x1",
     {{1, 0, "击退偷墨的小妖（%d/5）", 0, 0, 600103}, {2, 0, "找回墨锭（%d/1）", 0, 0, 600105}}},
    {102,
     "湖上的账本",
     "朱掌柜的账本掉进了莲影湖。",
     "在湖灵把账页折成纸船之前，把它们捞回来。",
     "金币 x2000、经验 x1500",
     {{1, 0, "捞起湿透的账页（%d/3）", 0, 0, 600202}}},
    {103,
     "无声的竹林",
     "听竹林里没有了风声。",
     "陪阿蘅走进竹林，找出吞掉声音的墨魇。",
     "金币 x3000、经验 x4000、官府积分 x20、朱砂灵 x1",
     {{1, 0, "击败墨魇（%d/1）", 0, 0, 600303}}},
    {104,
     "半部剑谱",
     "柳先生的剑谱被山风吹走了。",
     "小妖们正拿它糊窗户。去听蝉坡，一页一页揭下来。",
     "经验 x400、兵书残页 x1",
     {{1, 0, "揭下剑谱（%d/2）", 0, 0, 600106}}},
    {105,
     "潭底的哭声",
     "沉月潭里有个迷路的魂。",
     "赶走缠着它的湖灵，把它领到白婆婆那里。",
     "经验 x2500、战魂碎片 x3",
     {{1, 0, "赶走湖灵（%d/1）", 0, 0, 600208}}},
    {106,
     "炉火将熄",
     "运矿的车堵在了老藤桥。",
     "藤妖把桥缠得严严实实，老周的炉子等不了多久。",
     "金币 x800、铁矿石 x5",
     {{1, 0, "斩断拦路的老藤（%d/3）", 0, 0, 600107}}},
    {107,
     "一湖新茶",
     "朱掌柜的货船在鱼龙滩翻了。",
     "趁湖水还没把茶泡开，把三只茶箱捞上来。",
     "金币 x2500、醒神茶 x2",
     {{1, 0, "捞起茶箱（%d/3）", 0, 0, 600207}}},
    {108,
     "十年墨兰",
     "雾隐台的墨兰今夜开花。",
     "雾里的妖道也在等这一夜。赶在他们前面，替阿蘅采下两朵。",
     "经验 x5000、培元丹 x2",
     {{1, 0, "采下墨兰（%d/2）", 0, 0, 600306}}},
};

// --- Bosses: id, name, (-), picture, (-), x, y, description.

const std::vector<CWBossCfgDetail> worldBosses = {
    {1, "朱砂魇", 0, 15001, 0, 270, 226, "朱砂盒里生出的噩梦。每日正午，它会把天边染红。"},
    {2, "焚卷鸾", 0, 15002, 0, 530, 180, "火中诞生的鸾鸟，最恨纸。画卷之外它是灰，画卷之内它是火。"},
};

const std::vector<CWBossCfgDetail> guildBosses = {
    {1, "石青魇", 0, 15003, 0, 270, 226, "沉在深海里的一抹石青，只有齐心的战盟才能将它捞起。"},
    {2, "玄墨君", 0, 15004, 0, 530, 180, "没有人见过他的脸，因为见过的人都成了墨迹。"},
};

// --- Convoys

// Station, name, picture, x, y, description.
const std::vector<ChargeDartMapDetail> convoyStations = {
    {1, "洗砚驿", 14007, 360, 510, "镖车从这里出发，驿卒会在车辕上画一道平安符。"},
    {2, "青萝关", 14003, 690, 380, "山道狭窄，藤蔓里常有眼睛。"},
    {3, "渔家渡", 14004, 800, 630, "渡口的老人只收鱼，不收钱。"},
    {4, "霜叶驿", 14006, 1010, 520, "到了这里，就能交镖领赏了。"},
};

// Route, (-), its stations (id, (-), the next one), name, description.
const std::vector<ChartDartLineInfo> convoyRoutes = {
    {1, 0, {{1, 0, 2}, {2, 0, 4}, {4, 0, 0}}, "山道", "路近，山贼也近。"},
    {2, 0, {{1, 0, 3}, {3, 0, 4}, {4, 0, 0}}, "水路", "绕一些远，但一路有渔歌。"},
};

const std::vector<ChargeDartGoodsDetail> convoyGoods = {{{1, 40031, 100}}, {{2, 40063, 300}}};

} // namespace sample::tables
