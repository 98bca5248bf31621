#pragma once

#include "core/net/DataStore.h"

#include <cstdlib>

/** The tables of heroes and battles. */

/** A hero as the game knows it. A player's hero is one of these with a level and points of its own. */
struct CPetResInfoDetail {
    int32_t heroResId = 0;
    std::string heroName;
    uint8_t heroByte1 = 0; // the card level, where the last number is none
    uint8_t heroClass = 0; // 84, 32 and 6 are those that a new role chooses from
    int32_t heroValue1 = 0;
    int16_t heroShort1 = 0;
    int32_t heroValue2 = 0; // the portrait
    int32_t heroCardPicture = 0;
    std::array<int16_t, 12> heroShorts{};
    std::array<int32_t, 12> heroInts{};
    int16_t heroShort2 = 0, heroShort3 = 0;
    std::array<int32_t, 7> heroInts2{}; // first the card's quality badge (0: none), last the card level
    std::string heroText;
    auto wire() {
        return std::tie(heroResId, heroName, heroByte1, heroClass, heroValue1, heroShort1, heroValue2,
                        heroCardPicture, heroShorts, heroInts, heroShort2, heroShort3, heroInts2, heroText);
    }

    /** 1 to 5: the frame of the hero's cards and the colour of their name, the same in and out of battle. */
    int cardLevel() const {
        const int last = heroInts2.back();
        return last >= 1 && last <= 5 ? last : heroByte1;
    }
};

/** Table 9008 */
struct CPetResInfoData : DataStore<CPetResInfoData> {
    std::vector<CPetResInfoDetail> heroRes;
    auto wire() { return std::tie(heroRes); }
};

struct CSkillCfgDetail {
    int32_t skillId = 0;
    int16_t skillKind = 0; // 2, a title, has neither sect nor level
    std::string skillName;
    int16_t skillShort2 = 0; // a second kind, 1 to 3: which digit of the id tells the skill's quality
    int16_t skillShort3 = 0;
    std::array<int32_t, 5> skillValues{}; // the third is the icon
    std::string skillText;                // popups show what stands between its double quotes
    int16_t skillShort4 = 0;              // how long it lasts
    auto wire() {
        return std::tie(skillId, skillKind, skillName, skillShort2, skillShort3, skillValues, skillText,
                        skillShort4);
    }
};

/** Table 9009, in pages: the skills of heroes and players, and the titles that a player can wear. */
struct CSkillCfgData : DataStore<CSkillCfgData> {
    std::vector<CSkillCfgDetail> skills;
    auto wire() { return std::tie(skills); }
};

struct CSkillLevelDetail {
    int32_t levelSkillId = 0;
    int32_t levelValue1 = 0; // the price
    int16_t levelShort = 0;  // the sect: 1 to 4; 0: all
    int32_t levelValue2 = 0;
    int32_t skillLevel = 0;
    auto wire() { return std::tie(levelSkillId, levelValue1, levelShort, levelValue2, skillLevel); }
};

/** Table 9023 */
struct CSkillLevelInfo : DataStore<CSkillLevelInfo> {
    std::vector<CSkillLevelDetail> levels;
    auto wire() { return std::tie(levels); }
};

struct CSkillBattleDetail {
    int32_t battleStatusId = 0;
    std::string battleStatusName;
    int32_t battleStatusValue1 = 0; // the icon
    int32_t battleStatusValue2 = 0; // -1 here or as the icon turns the card grey
    int32_t battleStatusValue3 = 0;
    auto wire() {
        return std::tie(battleStatusId, battleStatusName, battleStatusValue1, battleStatusValue2,
                        battleStatusValue3);
    }
};

/** Table 9024: what can befall a hero in a battle. */
struct CSkillBattleData : DataStore<CSkillBattleData> {
    std::vector<CSkillBattleDetail> statuses;
    auto wire() { return std::tie(statuses); }
};

struct CSoulExpDetail {
    int32_t soulValue1 = 0, soulValue2 = 0; // level and quality of the soul
    int32_t soulValue3 = 0;                 // the experience that takes it to the next level
    int32_t soulValue4 = 0;                 // the experience that it gives to the soul that takes it in
    auto wire() { return std::tie(soulValue1, soulValue2, soulValue3, soulValue4); }
};

/** Table 9025 */
struct CSoulExpInfoData : DataStore<CSoulExpInfoData> {
    std::vector<CSoulExpDetail> souls;
    auto wire() { return std::tie(souls); }
};

struct CSkillEffectDetail {
    int32_t effectValue1 = 0;                                     // the skill
    int32_t effectValue2 = 0;                                     // the animation
    int32_t effectValue3 = 0, effectValue4 = 0, effectValue5 = 0; // how it moves, how often, and where
    int32_t effectValue6 = 0;
    std::string effectText1, effectText2, effectText3; // launch, flight and impact
    int16_t effectShort = 0;
    int32_t effectValue7 = 0; // which way it faces
    auto wire() {
        return std::tie(effectValue1, effectValue2, effectValue3, effectValue4, effectValue5, effectValue6,
                        effectText1, effectText2, effectText3, effectShort, effectValue7);
    }
};

/** Table 9026: how a skill looks in a battle. */
struct CSkillEffectInfo : DataStore<CSkillEffectInfo> {
    std::vector<CSkillEffectDetail> effects;
    auto wire() { return std::tie(effects); }
};

/** A formation at one of its levels. */
struct CMatrixInfoDetail {
    int32_t matrixId = 0;
    std::string matrixName;
    int32_t matrixValue1 = 0; // the level
    int32_t matrixValue2 = 0; // the row of the next level; 0: none
    int32_t matrixValue3 = 0; // what that costs
    int32_t matrixValue4 = 0; // the player's level that it takes
    int32_t matrixValue5 = 0; // so many heroes fight
    int32_t matrixValue6 = 0; // the open places, a bit each: 1 for the first of nine
    int32_t matrixValue7 = 0; // the picture
    std::string matrixText;
    int32_t matrixValue8 = 0, matrixValue9 = 0; // the goods that the next level takes (0: none), how many
    int16_t matrixShort = 0;
    int32_t matrixValue10 = 0;
    auto wire() {
        return std::tie(matrixId, matrixName, matrixValue1, matrixValue2, matrixValue3, matrixValue4,
                        matrixValue5, matrixValue6, matrixValue7, matrixText, matrixValue8, matrixValue9,
                        matrixShort, matrixValue10);
    }
};

/** Table 9012 */
struct CMatrixInfoData : DataStore<CMatrixInfoData> {
    std::vector<CMatrixInfoDetail> formations;
    auto wire() { return std::tie(formations); }
};

struct CAddPointDetail {
    int32_t pointValue1 = 0; // 1 for players, 2 for heroes
    int32_t pointValue2 = 0; // the player's sect, or the hero's plan
    std::string pointText;
    auto wire() { return std::tie(pointValue1, pointValue2, pointText); }
};

/** Table 9027: advice on how to spend attribute points. */
struct CAddPointCfgInfo : DataStore<CAddPointCfgInfo> {
    std::vector<CAddPointDetail> advice;
    auto wire() { return std::tie(advice); }
};

struct CRaidCfgDetail {
    int32_t raidValue1 = 0, raidValue2 = 0; // the reward's id, the ring that gives it
    int32_t raidValue3 = 0;                 // a quarter of the number shown with it
    int32_t raidValue4 = 0;                 // the goods
    auto wire() { return std::tie(raidValue1, raidValue2, raidValue3, raidValue4); }
};

/** Table 9028: the rewards of the challenge rings. */
struct CRaidCfgInfo : DataStore<CRaidCfgInfo> {
    std::vector<CRaidCfgDetail> rewards;
    auto wire() { return std::tie(rewards); }
};

struct CPetAdventCfgDetail {
    int32_t adventId = 0;
    std::string adventName;
    int32_t adventValue1 = 0, adventValue2 = 0;
    auto wire() { return std::tie(adventId, adventName, adventValue1, adventValue2); }
};

/** Table 9029: the adventures on which a hero can be sent. */
struct CPetAdventCfgInfo : DataStore<CPetAdventCfgInfo> {
    std::vector<CPetAdventCfgDetail> adventures;
    auto wire() { return std::tie(adventures); }
};

struct CXiuWeiCfgDetail {
    int32_t xiuWeiA = 0, xiuWeiB = 0; // level and stage
    std::string xiuWeiName, xiuWeiText;
    int32_t xiuWeiValue1 = 0, xiuWeiValue2 = 0; // the picture of a row of kind 1, and of kind 2
    uint8_t xiuWeiByte = 0; // the kind: 1 what somebody has reached, 2 what the cultivation window offers
    auto wire() {
        return std::tie(xiuWeiA, xiuWeiB, xiuWeiName, xiuWeiText, xiuWeiValue1, xiuWeiValue2, xiuWeiByte);
    }

    /** By which others name the row: the digits of level and stage in one number. 3 and 12 give 312. */
    int32_t xiuWeiKey() const {
        return int32_t(
            std::strtoll((std::to_string(xiuWeiA) + std::to_string(xiuWeiB)).c_str(), nullptr, 10));
    }
};

/** Table 9032: cultivation. */
struct CXiuWeiCfgInfo : DataStore<CXiuWeiCfgInfo> {
    std::vector<CXiuWeiCfgDetail> xiuWeiRows;
    auto wire() { return std::tie(xiuWeiRows); }
};

struct CPotanilDescribe {
    int16_t potentialId = 0; // the potential from which on the text holds
    std::string potentialText;
    auto wire() { return std::tie(potentialId, potentialText); }
};

/** Table 9037 */
struct CPotanilAddData : DataStore<CPotanilAddData> {
    std::vector<CPotanilDescribe> potentials;
    auto wire() { return std::tie(potentials); }
};

struct CResonateInfo {
    int32_t resonateA = 0; // its id
    int32_t resonateB = 0;
    std::string resonateName, resonateText;
    auto wire() { return std::tie(resonateA, resonateB, resonateName, resonateText); }
};

/** Table 9043: what heroes gain from fighting side by side. */
struct CResonateData : DataStore<CResonateData> {
    std::vector<CResonateInfo> resonances;
    auto wire() { return std::tie(resonances); }
};

struct CFairArenaCfgInfo {
    int32_t fairId = 0;
    std::string fairName;
    std::string fairText; // the rules
    auto wire() { return std::tie(fairId, fairName, fairText); }
};

/** Table 9051: the fair arenas. */
struct CFairArenaCfgData : DataStore<CFairArenaCfgData> {
    std::vector<CFairArenaCfgInfo> arenas;
    auto wire() { return std::tie(arenas); }
};

/** A way to a higher score: a page of some window. */
struct CPointSubCfgInfo {
    int32_t subId = 0;
    std::string subName, subText;
    int32_t subPageRowId = 0; // in the table of pages
    int16_t subShort = 0;
    int32_t subMinLevel = 0;
    auto wire() { return std::tie(subId, subName, subText, subPageRowId, subShort, subMinLevel); }
};

struct CPointCfgInfo {
    int32_t scoreId = 0;
    int32_t scoreValue = 0; // the category, as replies name it
    std::string scoreName, scoreText;
    std::vector<CPointSubCfgInfo> subItems;
    auto wire() { return std::tie(scoreId, scoreValue, scoreName, scoreText, subItems); }
};

/** Table 9052: what a hero's score is made of. */
struct CPointCfgData : DataStore<CPointCfgData> {
    std::vector<CPointCfgInfo> categories;
    auto wire() { return std::tie(categories); }
};
