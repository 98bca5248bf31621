#include "sample/world/tables.h"

namespace sample::tables {

const std::vector<CPetResInfoDetail> heroes = {
    {
        .heroResId = 101,
        .heroName = "赵将军",
        .heroByte1 = 3,
        .heroClass = 84,
        .heroValue2 = 20101,
        .heroCardPicture = 20101,
        .heroInts2 = {0, 0, 0, 0, 0, 0, 1},
        .heroText = "一杆长枪守住了整座边城。",
    },
    {
        .heroResId = 102,
        .heroName = "红绫",
        .heroByte1 = 2,
        .heroClass = 32,
        .heroValue2 = 20102,
        .heroCardPicture = 20102,
        .heroInts2 = {0, 0, 0, 0, 0, 0, 1},
        .heroText = "舞袖一展，刀剑皆落。",
    },
};

const std::vector<CSkillCfgDetail> skills = {
    {
        .skillId = 1,
        .skillKind = 1,
        .skillName = "烈焰掌",
        .skillShort2 = 1,
        .skillValues = {0, 0, 41001},
        .skillText = "\"掌风化作烈火，灼伤一名敌人。\"",
    },
    {
        .skillId = 2,
        .skillKind = 1,
        .skillName = "寒冰刺",
        .skillShort2 = 1,
        .skillValues = {0, 0, 41002},
        .skillText = "\"冰刺穿心，使敌人无法动弹。\"",
        .skillShort4 = 1,
    },
    {
        .skillId = 3,
        .skillKind = 2,
        .skillName = "初出茅庐",
        .skillShort2 = 3,
        .skillValues = {0, 0, 41014},
        .skillText = "\"踏入江湖的第一个称号。\"",
    },
};

// Skill, price, sect, value, level.
const std::vector<CSkillLevelDetail> skillLevels = {
    {1, 100, 0, 10, 1}, {1, 300, 0, 15, 2}, {2, 100, 0, 12, 1}};

// Status, name, icon, value.
const std::vector<CSkillBattleDetail> battleStatuses = {{1, "灼烧", 42003, 0}, {2, "冰冻", 42004, -1}};

// Level, quality, experience for the next level, experience given.
const std::vector<CSoulExpDetail> soulExperience = {{1, 1, 100, 20}, {2, 1, 300, 80}};

const std::vector<CSkillEffectDetail> skillEffects = {
    {
        .effectValue1 = 1,
        .effectValue2 = 9100001,
        .effectValue4 = 1,
        .effectText1 = "0",
        .effectText2 = "1",
        .effectText3 = "2",
    },
};

const std::vector<CMatrixInfoDetail> formations = {
    {
        .matrixId = 1,
        .matrixName = "锋矢阵",
        .matrixValue1 = 1,
        .matrixValue4 = 1,
        .matrixValue5 = 3,
        .matrixValue6 = 0b000'111'000,
        .matrixValue7 = 30043,
        .matrixText = "中路突进，物理攻击提高。",
    },
};

const std::vector<CAddPointDetail> attributeAdvice = {{1, 1, "力量"}, {2, 1, "力量二点，体质一点"}};

// Reward, ring, value, goods.
const std::vector<CRaidCfgDetail> ringRewards = {{1, 1, 1, 40001}};

const std::vector<CPetAdventCfgDetail> heroAdventures = {{1, "山中寻宝"}, {2, "深海探秘"}};

// Level, stage, name, effect, two pictures, kind.
const std::vector<CXiuWeiCfgDetail> cultivation = {
    {1, 1, "炼气", "生命 +100", 52237, 0, 1},
    {1, 1, "炼气", "生命 +100", 0, 52237, 2},
};

const std::vector<CPotanilDescribe> potentials = {{100, "资质平平"}, {500, "天赋异禀"}};

const std::vector<CResonateInfo> resonances = {{1, 0, "英雄美人", "赵将军与红绫同时上阵，攻击提高一成"}};

const std::vector<CFairArenaCfgInfo> fairArenas = {{1, "论剑台", "十六人捉对比试，胜者晋级。"}};

// Score, category, name, description, and ways to a higher one: id, name, description, row of the page,
// value, least level.
const std::vector<CPointCfgInfo> heroScores = {
    {1, 1, "装备", "兵器与护甲的评分", {{1, "强化装备", "在铁匠铺强化装备", 3, 0, 1}}},
};

} // namespace sample::tables
