#include "sample/world/tables.h"

namespace sample::tables {

// --- Heroes

static CPetResInfoDetail hero(int id, const char* name, int cardLevel, int heroClass, int picture,
                              const char* text) {
    const int badge = 30007 + 2 * cardLevel;
    return {.heroResId = id,
            .heroName = name,
            .heroByte1 = uint8_t(cardLevel),
            .heroClass = uint8_t(heroClass),
            .heroValue2 = picture,
            .heroCardPicture = picture,
            .heroInts2 = {badge, 0, 0, 0, 0, 0, cardLevel},
            .heroText = text};
}

// Hero, name, card level, class, picture, description. New roles begin with one of the first three.
const std::vector<CPetResInfoDetail> heroes = {
    hero(101, "苏绛袖", 2, 32, 20102, "她的水袖里藏着一场春雨，舞到急处，刀剑皆落。"),
    hero(102, "陆砚青", 2, 84, 20103, "磨墨十年，拔剑一瞬。他说剑锋和笔锋是同一回事。"),
    hero(103, "穆逐星", 2, 6, 20106, "弓弦一响，天上便少一颗星。她总说会还回去的。"),
    hero(104, "不语和尚", 1, 12, 20112, "画师忘了替他题字，于是他一生没有说过一句话。"),
    hero(105, "藏山翁", 3, 20, 20104, "把一座山藏进了袖子里，后来忘了是哪一只。"),
    hero(106, "司夜", 3, 48, 20105, "她掀开斗篷，白昼便熄了。"),
    hero(107, "贺长缨", 4, 60, 20101, "一杆长枪守住整座边城，红缨是敌人见到的最后一抹颜色。"),
    hero(108, "兀木角", 4, 72, 20109, "山里的牛王，脾气像斧头，心肠像草。"),
    hero(109, "明昭", 5, 90, 20108, "九位画师为她画了九年。点睛那天，满城的鸟都落了下来。"),
};

// Resonance, (-), name, effect.
const std::vector<CResonateInfo> resonances = {
    {1, 0, "笔墨相逢", "陆砚青与苏绛袖同在麾下，攻击提高一成"},
    {2, 0, "星夜同行", "穆逐星与司夜同在麾下，速度提高一成"},
    {3, 0, "山中旧友", "藏山翁与兀木角同在麾下，生命提高一成"},
};

const std::vector<CPotanilDescribe> potentials = {
    {0, "平平无奇"},   {100, "初露锋芒"}, {200, "略有灵气"}, {300, "渐入佳境"}, {400, "可造之材"},
    {500, "百里挑一"}, {600, "天赋异禀"}, {700, "惊才绝艳"}, {800, "举世无双"}, {900, "画中谪仙"}};

// Advice for players of a sect (1) and for heroes with a plan (2).
const std::vector<CAddPointDetail> attributeAdvice = {
    {1, 1, "力量三点，敏捷一点"}, {1, 2, "智力三点，体质一点"}, {1, 3, "力量两点，敏捷两点"},
    {1, 4, "体质三点，力量一点"}, {2, 1, "力量两点，体质一点"}, {2, 2, "智力两点，敏捷一点"},
    {2, 3, "体质两点，敏捷一点"},
};

// Score, category, name, description, and ways to a higher one: id, name, description, row of the page,
// (-), least level.
const std::vector<CPointCfgInfo> heroScores = {
    {1,
     1,
     "装备",
     "兵器与护甲的评分",
     {{1, "强化装备", "在百炼坊强化装备", 500301, 0, 1},
      {2, "锻造装备", "集齐图谱与材料，打造更好的装备", 500302, 0, 5}}},
    {2, 2, "元神", "九色颜料里的精魂", {{1, "佩戴元神", "为英雄佩戴元神", 203, 0, 5}}},
    {3, 3, "修为", "从研墨到入画的五重境界", {{1, "提升修为", "服用丹药，突破境界", 206, 0, 10}}},
    {4, 4, "培养", "一次培养，一分长进", {{1, "培养英雄", "提升英雄的属性", 204, 0, 5}}},
    {5, 5, "进化", "让英雄更上一层楼", {{1, "英雄进化", "吞噬英雄卡以获得进化经验", 403, 0, 15}}},
};

// --- Skills and titles. A digit of its id chooses the colours of a skill's name and frame: the hundreds in group
// 1, the units in the others.

static CSkillCfgDetail skill(int id, int kind, const char* name, int secondKind, int icon, const char* origin,
                             const char* effect, int duration = 0) {
    return {.skillId = id,
            .skillKind = int16_t(kind),
            .skillName = name,
            .skillShort2 = int16_t(secondKind),
            .skillValues = {0, 0, icon},
            .skillText = std::string(origin) + "：\"" + effect + "\"", // popups show only what is in quotes
            .skillShort4 = int16_t(duration)};
}

// Skill, kind (1: active, 2: a title, 3: passive), name, group (3: of daily life), icon, where it comes from, what
// it does, how long it lasts.
const std::vector<CSkillCfgDetail> skills = {
    skill(1101, 1, "朱砂掌", 1, 41001, "入门的掌法", "掌风化作朱砂烈火，灼伤一名敌人。", 2),
    skill(1102, 1, "凝霜刺", 1, 41002, "入门的刺法", "霜花落处，敌人无法动弹。", 1),
    skill(1201, 1, "惊雷诀", 1, 41003, "演武场的雷法", "一笔惊雷，落在最强的敌人头上。"),
    skill(1202, 1, "回风舞", 1, 41004, "从落叶里悟出的身法", "旋身成风，击中一列敌人。"),
    skill(1212, 1, "润物无声", 2, 41006, "药庐传下的医术", "细雨落下，治愈受伤最重的同伴。"),
    skill(1513, 1, "金石为开", 2, 41007, "从碑林拓下的护身功", "以金石之气护住全队。", 3),
    skill(1502, 1, "千锋落", 1, 41008, "写秃千支笔才练成的绝技", "千支笔锋自天而降，击中所有敌人。"),
    skill(1503, 1, "石绿瘴", 1, 41009, "研磨颜料时炼出的毒", "石绿研成的毒雾，久久不散。", 3),
    skill(1801, 1, "泼墨山河", 1, 41012, "每代只传一人的绝学", "泼一砚浓墨，吞没整片战场。"),
    skill(1504, 1, "朱砂焚天", 1, 41011, "朱砂掌的上乘境界", "烈火烧红半幅天，久久不熄。", 3),
    skill(1505, 1, "寒江雪", 1, 41005, "凝霜刺的上乘境界", "千山鸟飞绝，敌人冻在江心。", 2),
    skill(1802, 1, "万壑惊雷", 1, 41013, "惊雷诀的上乘境界", "一笔落下，万壑齐鸣。"),
    skill(1302, 3, "铁画银钩", 2, 41014, "书家的内功", "筋骨如铁，落笔更重三分。"),
    skill(1303, 3, "气韵生动", 2, 41016, "画师的内功", "气息绵长，久战不疲。"),
    skill(1401, 3, "采药", 3, 41006, "走惯山路的人才有的本事", "认得山中百草，采药时常有意外之喜。"),
    skill(1402, 3, "鉴宝", 3, 41010, "逛惯集市的人才有的本事", "一眼看出真假，买卖从不吃亏。"),
    skill(2001, 2, "初入画卷", 3, 41014, "赠初来者", "踏进画中世界的第一个称号。"),
    skill(2003, 2, "丹青妙手", 3, 41016, "赠成名者", "连九位画师都点了点头。"),
    skill(2010, 2, "画中仙", 3, 41011, "赠有缘人", "来过，便成了风景。"),
};

/** Every skill can be learned up to level 5, by all sects. */
const std::vector<CSkillLevelDetail> skillLevels = [] {
    std::vector<CSkillLevelDetail> rows;
    for (const CSkillCfgDetail& skill : skills)
        for (int level = 1; skill.skillKind != 2 && level <= 5; ++level)
            rows.push_back({skill.skillId, 500 * level * level, 0, 10 * level, level});
    return rows;
}();

// Skill, animation, how it moves, how often, where, (-), launch, flight and impact (-1: none).
const std::vector<CSkillEffectDetail> skillEffects = {
    {1101, 9100001, 1, 1, 3, 0, "0", "1", "2"}, {1102, 9100002, 1, 1, 3, 0, "0", "1", "2"},
    {1201, 9100003, 2, 2, 3, 0, "0", "1", "2"}, {1202, 9100004, 1, 1, 3, 0, "0", "1", "2"},
    {1212, 9100006, 2, 1, 3, 0, "0", "1", "2"}, {1513, 9100010, 2, 1, 3, 0, "0", "1", "2"},
    {1502, 9100007, 2, 1, 3, 0, "0", "1", "2"}, {1503, 9100009, 1, 1, 3, 0, "0", "1", "2"},
    {1801, 9100008, 4, 1, 3, 0, "0", "1", "2"}, {1504, 9100011, 1, 1, 3, 0, "0", "1", "2"},
    {1505, 9100005, 1, 1, 3, 0, "0", "1", "2"}, {1802, 9100012, 2, 2, 3, 0, "0", "1", "2"},
};

// Status, name, icon, and -1 for those that turn the card grey.
const std::vector<CSkillBattleDetail> battleStatuses = {
    {1, "灼烧", 42003, 0}, {2, "冰冻", 42004, -1},  {3, "眩晕", 42005, -1}, {4, "中毒", 42002, 0},
    {5, "流血", 42001, 0}, {6, "护体", 42006, 0},   {7, "回春", 42007, 0},  {8, "激昂", 42008, 0},
    {9, "疾行", 42009, 0}, {10, "入梦", 42010, -1},
};

// --- Formations

// A row a level: id, name, level; the next level's row, price and player's level; heroes, open places,
// picture, description; goods that the next level takes, and how many.
const std::vector<CMatrixInfoDetail> formations = {
    {11, "锋矢阵", 1, 12, 2000, 10, 3, 0b000'101'010, 41008, "中路突进，物理攻击提高。", 40048, 1},
    {12, "锋矢阵", 2, 13, 8000, 30, 4, 0b010'101'010, 41008, "中路突进，物理攻击大幅提高。", 40048, 3},
    {13, "锋矢阵", 3, 0, 0, 0, 5, 0b010'111'010, 41008, "万军之中，一往无前。"},
    {21, "雁行阵", 1, 22, 3000, 15, 3, 0b100'010'001, 41004, "斜飞如雁，速度提高。"},
    {22, "雁行阵", 2, 23, 9000, 40, 4, 0b100'011'001, 41004, "斜飞如雁，速度大幅提高。", 40048, 3},
    {23, "雁行阵", 3, 0, 0, 0, 5, 0b110'011'001, 41004, "雁过留声，人过留名。"},
    {31, "长蛇阵", 1, 32, 4000, 20, 3, 0b010'010'010, 41009, "一字排开，首尾相顾。", 40048, 1},
    {32, "长蛇阵", 2, 0, 0, 0, 4, 0b011'010'010, 41009, "击首则尾应，击尾则首应。"},
    {41, "铁壁阵", 1, 42, 5000, 25, 3, 0b000'000'111, 41007, "三人并肩，共当锋镝。", 40048, 2},
    {42, "铁壁阵", 2, 0, 0, 0, 5, 0b000'101'111, 41007, "前后两重，固若金汤。"},
    {51, "鹤翼阵", 1, 52, 6000, 30, 3, 0b000'010'101, 41003, "两翼在前，主将居中。", 40048, 2},
    {52, "鹤翼阵", 2, 0, 0, 0, 5, 0b101'010'101, 41003, "双翼齐展，四面合围。"},
    {61, "偃月阵", 1, 62, 8000, 35, 3, 0b010'000'101, 41002, "形如弯月，诱敌深入。", 40048, 3},
    {62, "偃月阵", 2, 0, 0, 0, 5, 0b010'101'101, 41002, "月满则弓满，一发即中。"},
    {71, "玄襄阵", 1, 72, 12000, 45, 3, 0b101'000'010, 41012, "一人当关，虚实难辨。", 40048, 4},
    {72, "玄襄阵", 2, 0, 0, 0, 5, 0b111'010'010, 41012, "旌旗蔽日，深不可测。"},
};

// --- Souls, cultivation, rings and arenas

/** Levels 1 to 10 in each of the seven qualities. */
const std::vector<CSoulExpDetail> soulExperience = [] {
    std::vector<CSoulExpDetail> rows;
    for (int quality = 1; quality <= 7; ++quality)
        for (int level = 1; level <= 10; ++level)
            rows.push_back({level, quality, 50 * level * level * quality, 10 * level * quality});
    return rows;
}();

/** Five levels from grinding ink to living in the picture, with stages 0 to 3, for both kinds of rows. */
const std::vector<CXiuWeiCfgDetail> cultivation = [] {
    std::vector<CXiuWeiCfgDetail> rows;
    const char* const names[] = {"研墨", "起笔", "点染", "泼彩", "入画"};
    for (int level = 1; level <= 5; ++level) {
        for (int stage = 0; stage <= 3; ++stage) {
            const std::string effect = "生命 +" + std::to_string(100 * level + 50 * stage);
            rows.push_back({level, stage, names[level - 1], effect, 52237, 0, 1});
            rows.push_back({level, stage, names[level - 1], effect, 0, 52237, 2});
        }
    }
    return rows;
}();

// Reward, ring, a quarter of the number shown, goods.
const std::vector<CRaidCfgDetail> ringRewards = {
    {1, 1, 1, 40031}, {2, 1, 2, 40042}, {3, 2, 1, 40063},
    {4, 2, 2, 40048}, {5, 3, 1, 40051}, {6, 3, 3, 40054},
};

const std::vector<CPetAdventCfgDetail> heroAdventures = {
    {1, "山中采药"}, {2, "水底寻珠"}, {3, "夜探古墓"}, {4, "云上访仙"}};

// Arena, name, rules.
const std::vector<CFairArenaCfgInfo> fairArenas = {
    {1, "较艺台", "十六人捉对比试。所有英雄同级同阶，胜负只在布阵与招式之间。"},
    {2, "兰亭会", "十六人捉对比试，败者赋诗，胜者饮酒。所有英雄同级同阶，胜负只在布阵与招式之间。"},
};

} // namespace sample::tables
