/*
 * Holds fixed rows for goods, stall search, guilds, ranks, home harvests, VIP levels and daily
 * rewards. Every goods row goes through `goodsOf`, which fills the common fields; the helpers then
 * add or overwrite what their own kind needs, so the order of steps inside a helper matters. Other
 * tables name goods by number, and nothing here checks that such a number exists in `goods`. The
 * stall search repeats the names as well, so renaming goods means changing both places.
 */
#include "sample/world/tables.h"

namespace sample::tables {

// --- Goods. Their icons have the same numbers, but books share theirs.

using namespace GoodsKind;

/** The name of equipment or of a card has the colour of its grade. These look like the five frames. */
constexpr int Grades[] = {0, 3, 4, 9, 6};

// Starts a row with what all kinds share. Callers give `subType` and `subKind` their own sense:
// category and sub-kind for an item, worn part and kind of weapon for equipment, 0 and the god for
// a soul.
static CShopGoodsDetail goodsOf(int kind, int id, const char* name, int subType, int subKind, int quality,
                                int price, const char* text) {
    CShopGoodsDetail row;
    // The braced value replaces the whole group, and members not named here fall back to their
    // defaults. The helpers therefore set their own fields only after this function has returned.
    row.numbers() = {
        .kind = kind, .subType = subType, .subKind = subKind, .quality = quality, .price = price};
    // The number doubles as the icon, so a helper that wants another picture has to set
    // `goodsIcon` afterwards.
    row.goodsId = row.goodsIcon = id;
    row.goodsName = name;
    row.goodsText = text;
    // Quality 0 shares the frame of quality 1, which is 60105 + 1 = 60106; quality 5 gets 60110.
    row.goodsIconFrame = 60105 + std::max(1, quality);
    return row;
}

// What `effect` holds depends on the goods: a skill for a book, a hero for a card, and for the
// blueprint 40047 the number 40005 of the axe it describes. `subKind` stands last here but goes
// before quality in `goodsOf`; all of these are plain ints, so a swapped pair still compiles.
static CShopGoodsDetail item(int id, const char* name, int category, int quality, int price, const char* text,
                             int effect = 0, int subKind = 0) {
    CShopGoodsDetail row = goodsOf(Item, id, name, category, subKind, quality, price, text);
    row.goodsEffect = effect;
    return row;
}

// The card level must be from 1 to 5, since it picks an entry of `Grades`. Name, hero kind and
// level repeat what the table of heroes says and have to be kept equal to it.
static CShopGoodsDetail card(int id, const std::string& hero, int kindId, int cardLevel) {
    // The price grows with the square of the level: level 2 costs 500 * 2 * 2 = 2000 and level 4
    // costs 8000. The level is stored as quality and the colour as sub-kind, so level 3 gives
    // `Grades[2]`, which is 4.
    return item(id, (hero + "卡").c_str(), GoodsNumbers::heroCardCategory, cardLevel,
                500 * cardLevel * cardLevel, ("使用后，" + hero + "将与你同行。").c_str(), kindId,
                Grades[cardLevel - 1]);
}

static CShopGoodsDetail book(int id, const std::string& skill, int skillId, int quality) {
    // The price is quadratic here too: quality 3 costs 200 * 3 * 3 = 1800 and quality 5 costs
    // 5000. Quality 2 gives 800, the same as the book 40046 that is written out by hand below.
    CShopGoodsDetail row = item(id, (skill + "秘卷").c_str(), 1, quality, 200 * quality * quality,
                                ("英雄读过，便能学会" + skill + "。").c_str(), skillId);
    // This has to follow `item`, which has already set the icon to the book's own number.
    row.goodsIcon = 40046;
    return row;
}

/** What a soul gives, it gives in hundredths of a percent. */
static CShopGoodsDetail soul(int id, const char* name, int god, int quality, const char* text) {
    // Unlike cards and books, the price is linear in quality: quality 5 costs 2500.
    CShopGoodsDetail row = goodsOf(Soul, id, name, 0, god, quality, 500 * quality, text);
    row.level = 1;
    // The place in this list is the god's number less one, so reordering it changes what existing
    // souls give. God 9 gives physical attack again, as god 1 does. With quality 5 that is 200 * 5
    // = 1000, or 10 percent. A god outside 1 to 9 would index past the list.
    int32_t* const given[] = {&row.physAttack,  &row.magAttack,  &row.life,
                              &row.physDefence, &row.magDefence, &row.speed,
                              &row.physDodge,   &row.physHit,    &row.physAttack};
    *given[god - 1] = 200 * quality;
    return row;
}

/** Where equipment is worn decides what it is good for; level and quality decide how good it is. */
static CShopGoodsDetail equipment(int id, const char* name, int part, int weapon, int quality, int level,
                                  const char* text) {
    // All other numbers of the piece come from this one. The sword 40001 has level 1 and quality
    // 1, so (1 + 4) * (1 + 1) = 10, a price of 200 and an attack of 20.
    const int value = (level + 4) * (quality + 1);
    CShopGoodsDetail row = goodsOf(Equipment, id, name, part, weapon, quality, 20 * value, text);
    // From here on quality holds a colour, not a rank: rank 4 becomes 9. It must come after
    // `goodsOf`, which needs the plain rank for the frame, and the rank must be from 1 to 5.
    row.quality = Grades[quality - 1];
    row.level = level;
    row.durability = row.maxDurability = 100;
    // The order has to match the part numbers used in the table, where 4 is a weapon and 9 a ring.
    enum Part { Head = 1, Shoulders, Chest, Weapon, Legs, Wrists, Feet, Neck, Finger };
    // Armour and jewellery pass 0 as their kind of weapon, so they count as physical and ask for
    // strength.
    const bool isMagic = weapon == 2; // a staff
    // The conditional yields the field itself, so exactly one of the two attacks is written.
    if (part == Weapon) (isMagic ? row.magAttack : row.physAttack) = 2 * value;
    // The chest is listed here and again for life, so it gets both: armour 40013 has value 14 * 3
    // = 42, hence 42 defence and 420 life.
    if (part == Head || part == Chest || part == Legs) row.physDefence = value;
    if (part == Shoulders || part == Wrists) row.magDefence = value;
    if (part == Chest || part == Neck) row.life = 10 * value;
    // Whole-number division drops a half, so an odd value of 15 would give 7.
    if (part == Feet) row.speed = value / 2;
    if (part == Finger) row.physHit = row.magHit = 10 * value;
    (isMagic ? row.intReq : row.strReq) = level;
    return row;
}

// Filled by running the helpers when the program starts. Cards 40051 and 40052 and the book 40046
// are written out as items, so a change to `card` or `book` does not reach them; 40052 costs
// 20000, where `card` would give 12500.
const std::vector<CShopGoodsDetail> goods = {
    // Goods, name, part, kind of weapon, quality, level, description.
    equipment(40001, "青锋剑", 4, 7, 1, 1, "新手最可靠的伙伴，剑身上还留着老周的指印。"),
    equipment(40008, "夜雨匕", 4, 1, 2, 10, "雨夜里看不见它，只听得见雨声断了一瞬。"),
    equipment(40007, "松烟杖", 4, 2, 2, 10, "杖头绕着一缕松烟，闻久了会想写诗。"),
    equipment(40067, "开山锤", 4, 3, 3, 20, "砸过九十九座山，第一百座求了饶。"),
    equipment(40005, "断云斧", 4, 4, 3, 20, "砍柴用太重，砍云刚刚好。"),
    equipment(40006, "垂柳弓", 4, 5, 4, 30, "柳条为弦，松手时春天就到了。"),
    equipment(40004, "惊鸿戟", 4, 6, 5, 45, "画师只画了它一笔，便再也不敢画第二笔。"),
    equipment(40011, "虎纹盔", 1, 0, 1, 1, "戴上它，说话声音会变粗。"),
    equipment(40016, "流霞云肩", 2, 0, 3, 20, "黄昏时自己会发光。"),
    equipment(40013, "玄铁甲", 3, 0, 2, 10, "沉，但是安心。"),
    equipment(40023, "犀革长裤", 5, 0, 1, 1, "裤带系紧些，肚子就不饿了。"),
    equipment(40030, "明珠护腕", 6, 0, 4, 30, "九颗明珠，颗颗替主人挡过一刀。"),
    equipment(40017, "踏青靴", 7, 0, 1, 1, "走过的地方会长出小草。"),
    equipment(40019, "听泉坠", 8, 0, 2, 10, "贴在耳边，能听见山泉的声音。"),
    equipment(40021, "蓝田戒", 9, 0, 3, 20, "日暖时，戒面上升起一缕轻烟。"),
    // Made in the smithy.
    equipment(40002, "寒月刀", 4, 0, 3, 36, "出鞘时，井里的月亮会打一个寒战。"),
    equipment(40009, "鹤羽扇", 4, 2, 3, 36, "扇一下起风，扇两下那只鹤会来讨羽毛。"),
    equipment(40003, "龙胆枪", 4, 6, 4, 40, "枪尖开过一朵蓝色的花。"),
    equipment(40012, "鎏金盔", 1, 0, 2, 36, "太亮了，不适合埋伏。"),
    equipment(40014, "夔纹铜甲", 3, 0, 3, 36, "敲一敲，有远处的雷声。"),
    equipment(40018, "追风靴", 7, 0, 3, 36, "脱下来要拴好，不然它自己会跑。"),
    equipment(40020, "丹心坠", 8, 0, 4, 36, "贴着胸口，冬天也是暖的。"),
    equipment(40022, "赤霞戒", 9, 0, 4, 36, "里面收着一小片晚霞。"),

    // Goods, name, god, quality, description. The altar shows its gods in this order.
    soul(40071, "朱砂灵", 1, 5, "九色之首，性如烈火。"),
    soul(40072, "石青灵", 2, 4, "来自深海的一抹蓝。"),
    soul(40073, "石绿灵", 3, 3, "走到哪里，哪里就是春天。"),
    soul(40074, "藤黄灵", 4, 3, "甜的，但是有毒。"),
    soul(40075, "赭石灵", 5, 2, "老实巴交的一块石头。"),
    soul(40076, "花青灵", 6, 2, "总在下雨天出现。"),
    soul(40077, "胭脂灵", 7, 4, "爱脸红。"),
    soul(40078, "蛤白灵", 8, 1, "安静得像一场雪。"),
    soul(40079, "玄墨灵", 9, 5, "其余八色都怕它。"),

    goodsOf(PetEquipment, 40038, "凤翎刺", 1, 0, 3, 900, "绑在爪子上，挠人之前先让人打个喷嚏。"),
    goodsOf(PetEquipment, 40015, "青缎小袄", 2, 0, 2, 600, "留了一个洞，好让尾巴伸出来。"),
    goodsOf(PetEquipment, 40066, "银铃项圈", 3, 0, 2, 600, "走路时叮当作响，灵兽们很喜欢。"),

    // Goods, name, category, quality, price, description, what it gives, sub-kind.
    item(40046, "朱砂掌秘卷", 1, 2, 800, "写着朱砂掌的心法，字迹还是热的。", 1101),
    item(40039, "金创药", 17, 1, 30, "恢复体力。苦，但是管用。", 2),
    item(40031, "铁矿石", 3, 1, 50, "百炼坊收这个，成色好的还能多换一碗面。"),
    item(40032, "精铜", 3, 2, 200, "三块铁矿石里炼得出一块，老周也说不清为什么。"),
    item(40033, "赤金锭", 3, 4, 700, "锻造神兵要用。别咬，是真的。"),
    item(40048, "兵书残页", 3, 3, 1200, "升级阵法要用。缺的那一页据说被人拿去垫了桌脚。"),
    item(40069, "画卷一角", 5, 4, 0, "不知从哪幅画上撕下来的，上面的小人还在走动。"),
    item(40047, "断云斧图谱", 8, 3, 900, "按图索骥，可得断云斧一柄。", 40005),
    item(40053, "铜钥匙", 3, 3, 500, "尘封宝箱只认这一把钥匙。"),
    item(40049, "认主符", 20, 2, 300, "贴在物品上，它便只认你一个主人。"),
    item(40057, "千里传音螺", 11, 2, 200, "对着它说话，全城都听得见。"),
    item(40051, "不语和尚卡", 12, 1, 500, "使用后，不语和尚将与你同行。", 104, Grades[0]),
    item(40052, "明昭卡", 12, 5, 20000, "使用后，明昭将与你同行。", 109, Grades[4]),
    item(40055, "启程礼包", 15, 2, 0, "打开看看，里面有上路用得着的东西。"),
    item(40056, "盘缠袋", 15, 2, 600, "掂一掂，够走到下一座城。"),
    item(40058, "灯会礼盒", 19, 3, 1000, "上元夜猜中灯谜的彩头，拆开才知道是什么。"),
    item(40041, "醒神茶", 17, 2, 300, "恢复体力。一杯提神，两杯睡不着。", 20),
    item(40044, "枫叶酿", 17, 2, 750, "恢复体力。霜叶落进坛里，三年才得一壶。", 50),
    item(40037, "寿桃宴", 17, 2, 1500, "恢复体力。说是吃桃，端上来整整一桌。", 100),
    item(40054, "尘封宝箱", 19, 4, 1500, "摇一摇，里面有东西在叹气。"),
    item(40042, "培元丹", 26, 2, 400, "增加英雄的经验。", 1000),
    item(40050, "更名帖", 28, 3, 2000, "换一个昵称，重新写一段故事。"),
    item(40034, "战魂碎片", 36, 0, 100, "可以注入装备，五片也能合成一颗战魂。"),
    item(40063, "战魂", 35, 4, 800, "镶嵌在装备上，能唤醒沉睡的力量。", 0, 1),
    item(40043, "凝墨丹", 3, 3, 300, "服下可增进修为，积满便能突破。"),
    item(40060, "洗心镜", 3, 3, 600, "洗练技能要用。照一照，旧招式便忘了。"),
    item(40080, "建盟令", 3, 4, 5000, "持此令者，可以创建战盟。"),
    item(40120, "金丝楠木", 3, 2, 200, "修屋架梁的好料，捐给战盟可得贡献。"),
    item(40036, "雪莲", 3, 3, 500, "召唤英雄的祭品，开在画卷最高的那座山上。"),
    // Made in the home land, to be sold.
    item(40131, "清心丹", 30, 1, 450, "读书人最爱买，据说吃了不打瞌睡。"),
    item(40132, "碧髓丹", 30, 2, 1350, "绿得像一滴春水，药铺一向照单全收。"),
    item(40133, "沧浪丹", 30, 3, 2400, "贴在耳边有潮声，舍不得吃的人比吃的人多。"),
    item(40134, "月华丹", 30, 4, 4200, "只在夜里成丹，开炉时满屋都是月光。"),
    item(40135, "九转金丹", 30, 5, 7500, "炼了九回，炸了八回炉。价值连城。"),

    // Goods, hero, its kind, card level.
    card(44101, "苏绛袖", 101, 2),
    card(44102, "陆砚青", 102, 2),
    card(44103, "穆逐星", 103, 2),
    card(44105, "藏山翁", 105, 3),
    card(44106, "司夜", 106, 3),
    card(44107, "贺长缨", 107, 4),
    card(44108, "兀木角", 108, 4),

    // Goods, skill, its id, quality.
    book(45102, "凝霜刺", 1102, 2),
    book(45201, "惊雷诀", 1201, 3),
    book(45202, "回风舞", 1202, 3),
    book(45203, "润物无声", 1212, 3),
    book(45302, "铁画银钩", 1302, 3),
    book(45303, "气韵生动", 1303, 4),
    book(45401, "采药", 1401, 1),
    book(45402, "鉴宝", 1402, 1),
    book(45501, "金石为开", 1513, 4),
    book(45502, "千锋落", 1502, 4),
    book(45503, "石绿瘴", 1503, 4),
    book(45504, "朱砂焚天", 1504, 4),
    book(45505, "寒江雪", 1505, 4),
    book(45801, "泼墨山河", 1801, 5),
    book(45802, "万壑惊雷", 1802, 5),
};

/** Three levels: what it is, its kind, and the goods. */
const std::vector<CBussinessSearchBig> stallSearch = {
    {1,
     "装备",
     {{11,
       "兵器",
       {{40001, "青锋剑"}, {40008, "夜雨匕"}, {40007, "松烟杖"}, {40006, "垂柳弓"}, {40004, "惊鸿戟"}}},
      {12, "护甲", {{40011, "虎纹盔"}, {40013, "玄铁甲"}, {40017, "踏青靴"}}},
      {13, "首饰", {{40019, "听泉坠"}, {40021, "蓝田戒"}}}}},
    {2,
     "道具",
     {{21, "药品", {{40039, "金创药"}, {40041, "醒神茶"}, {40042, "培元丹"}}},
      {22, "材料", {{40031, "铁矿石"}, {40048, "兵书残页"}, {40063, "战魂"}}},
      {23, "英雄卡", {{40051, "不语和尚卡"}, {40052, "明昭卡"}}}}},
};

// The values are told apart by position alone, and the zeros hold the places: counted from zero,
// 500 stands at 9 and 60 at 11.
const CCartInfoData cardCombining = {.cardValues = {0, 0, 0, 0, 0, 0, 0, 0, 0, 500, 0, 60}};

// --- Guilds, ranks and homes

// Post, name, rights (2: may expel members, -1: none), rank, description.
const std::vector<CGangPostDetail> guildPosts = {
    {1, "盟主", 7, 1, "统领战盟"},        {2, "副盟主", 3, 2, "辅佐盟主，可开除成员"},
    {3, "长老", 1, 3, "审核入盟申请"},    {4, "精英", 0, 4, "战盟的中坚"},
    {5, "成员", -1, 5, "为战盟添砖加瓦"},
};

// Position, name, (-), track, price in points.
const std::vector<COfficialInfoDetail> officialRanks = {
    {1, "驿丞", 0, 1, 100},   {2, "县尉", 0, 1, 500},   {3, "县令", 0, 1, 1500},   {4, "通判", 0, 1, 4000},
    {5, "太守", 0, 1, 10000}, {6, "尚书", 0, 1, 30000}, {11, "无名客", 0, 2, 100}, {12, "少侠", 0, 2, 500},
    {13, "游侠", 0, 2, 1500}, {14, "大侠", 0, 2, 4000}, {15, "宗师", 0, 2, 10000}, {16, "传说", 0, 2, 30000},
};

// Level of the home, harvests, and two numbers for the description: price and minutes.
const std::vector<CFamilyAutoDetial> harvests = {
    {1, 1, 100, 60},  {1, 3, 280, 180}, {2, 1, 100, 55},   {2, 5, 450, 275}, {3, 1, 90, 50},
    {3, 5, 420, 250}, {4, 1, 90, 45},   {4, 10, 800, 450}, {5, 1, 80, 40},   {5, 10, 700, 400},
};

// --- VIP levels and rewards

// Level, privileges, what has to be paid for it, (-), gifts: goods and number.
const std::vector<CVIPMsgDetail> vipLevels = {
    {0, "累计充值100晶币，即可成为贵宾。", 0, 0, {{40039, 5}}},
    {1, "每日可多购买一次体力", 100, 0, {{40039, 10}, {40041, 2}}},
    {2, "每日可多购买两次体力\n可跳过已通关的战斗", 500, 0, {{40042, 5}, {40041, 3}}},
    {3, "派遣英雄时可选择次数", 1000, 0, {{40042, 10}, {40031, 20}}},
    {4, "可购买英雄派遣次数", 2000, 0, {{40063, 2}, {40031, 30}}},
    {5, "开放注入晶币", 5000, 0, {{40063, 5}, {40048, 2}}},
    {6, "开放“水底寻珠”派遣", 10000, 0, {{40054, 2}, {40048, 3}}},
    {7, "开放“夜探古墓”派遣", 20000, 0, {{40054, 5}, {40057, 10}}},
    {8, "开放“云上访仙”派遣", 50000, 0, {{40054, 8}, {40063, 10}}},
    {9, "每日签到奖励翻倍", 100000, 0, {{40050, 1}, {40063, 20}}},
    {10, "专属称号“画中仙”", 200000, 0, {{40052, 1}, {40004, 1}}},
};

// These texts repeat the first privileges of levels 1 and 2 in `vipLevels`, so change them
// together.
const std::vector<CVIPCfgInfo> vipSettings = {{1, {{1, 0, 0, "每日可多购买一次体力"}}},
                                              {2, {{1, 0, 0, "每日可多购买两次体力"}}}};

// In these rows only kind 5 names goods; kinds 1 and 9 leave that number 0. So {5, 2, 40063, 10}
// is two of goods 40063 under condition 10. The last threshold of 100 points is tied to
// `activities`, whose points add up to 120: leaving out one worth 20 still reaches it.
const SignRewardTypeInfo signRewards = {
    // Kind, amount, goods, condition.
    .rewardDays =
        {
            {12, {{1, 1000, 0, 0}, {5, 1, 40039, 0}}},
            {13, {{5, 5, 40042, 5}, {5, 2, 40063, 10}, {5, 1, 40054, 20}, {9, 100, 0, 28}}},
            {15, {{1, 2000, 0, 1}, {5, 3, 40041, 2}, {5, 2, 40042, 3}, {5, 1, 40054, 4}}},
            {29, {{1, 5000, 0, 3}, {5, 1, 40051, 7}, {9, 200, 0, 30}}},
        },
    // Threshold, points.
    .activityRewards = {{1, 20}, {2, 50}, {3, 80}, {4, 100}},
};

// Activity, name, times a day, points, row of the page. All but one of them are enough for the last reward.
const std::vector<SignAcviteDetail> activities = {
    {1, "强化装备", 3, 15, 500301}, {2, "外出探险", 5, 20, 500201}, {3, "挑战擂台", 3, 20, 500104},
    {4, "祈灵", 5, 15, 500401},     {5, "寄一封信", 1, 10, 1301},   {6, "培养英雄", 2, 20, 204},
    {7, "登叠彩楼", 1, 20, 4004},
};

} // namespace sample::tables
