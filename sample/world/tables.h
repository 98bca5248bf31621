#pragma once

#include "core/tables/GoodsTables.h"
#include "core/tables/HeroTables.h"
#include "core/tables/InterfaceTables.h"
#include "core/tables/TableVersions.h"
#include "core/tables/WorldTables.h"
#include "sample/server/Answer.h"

/** The sample world as its configuration tables tell it. All other answers take their heroes, goods and
 * prices from here: `findBy(tables::goods, &CShopGoodsDetail::goodsId, 40001)`.
 *
 *  To add a row, write it into its table in the .cpp file of the same group; every client gets it at its next
 * login. Pictures are rows of "sample/art/world.tsv". */
namespace sample::tables {

/** Gives the client all tables, for tests that begin behind the login. */
void load();

/** Reply 9000. */
CVersiongCfgData versions(const Request&);

// InterfaceTables.cpp; the guides and their messages are in LessonTables.cpp
extern const std::vector<CPageInfo> pages;
extern const std::vector<CButtonCfgDetail> buttons;
extern const std::vector<CBeginGuidInfo> guides;
extern const std::vector<CBeginGuidMessInfo> guideMessages;
extern const std::vector<CLoadingInfo> loadingTips;
extern const std::vector<CHelpTipsDetail> helpTips;
extern const std::vector<CAllUIInfoDetail> uiTexts;
extern const std::vector<CStatusDataDetail> statuses;
extern const CEmailCfgData settings;
extern const std::vector<CColorInfoDetail> colours;
extern const std::vector<CChatCfgDetail> chatChannels;
extern const std::vector<CSpeakSenstiveInfo> sensitiveWords;

// WorldTables.cpp
extern const std::vector<CNpcCfgDetail> npcs;
extern const std::vector<CNPCTalkDetail> npcTalks;
extern const std::vector<CCutScreenDetail> exits;
extern const std::vector<CWorldMapCfgDetail> worldMap;
extern const std::vector<CSmallSceneDetail> scenes;
extern const std::vector<CDramaTalkDetail> dialogues;
extern const std::vector<CCommerciadInfo> cities;
extern const std::vector<CHeroCityMapInfo> heroCities;
extern const std::vector<CQuestCfgDetail> quests;
extern const std::vector<CWBossCfgDetail> worldBosses;
extern const std::vector<CWBossCfgDetail> guildBosses;
extern const std::vector<ChartDartLineInfo> convoyRoutes;
extern const std::vector<ChargeDartGoodsDetail> convoyGoods;
extern const std::vector<ChargeDartMapDetail> convoyStations;

// HeroTables.cpp
extern const std::vector<CPetResInfoDetail> heroes;
extern const std::vector<CSkillCfgDetail> skills;
extern const std::vector<CSkillLevelDetail> skillLevels;
extern const std::vector<CSkillBattleDetail> battleStatuses;
extern const std::vector<CSoulExpDetail> soulExperience;
extern const std::vector<CSkillEffectDetail> skillEffects;
extern const std::vector<CMatrixInfoDetail> formations;
extern const std::vector<CAddPointDetail> attributeAdvice;
extern const std::vector<CRaidCfgDetail> ringRewards;
extern const std::vector<CPetAdventCfgDetail> heroAdventures;
extern const std::vector<CXiuWeiCfgDetail> cultivation;
extern const std::vector<CPotanilDescribe> potentials;
extern const std::vector<CResonateInfo> resonances;
extern const std::vector<CFairArenaCfgInfo> fairArenas;
extern const std::vector<CPointCfgInfo> heroScores;

// GoodsTables.cpp
extern const std::vector<CShopGoodsDetail> goods;
extern const CCartInfoData cardCombining;
extern const std::vector<CGangPostDetail> guildPosts;
extern const std::vector<COfficialInfoDetail> officialRanks;
extern const std::vector<CFamilyAutoDetial> harvests;
extern const std::vector<CBussinessSearchBig> stallSearch;
extern const std::vector<CVIPCfgInfo> vipSettings;
extern const std::vector<CVIPMsgDetail> vipLevels;
extern const SignRewardTypeInfo signRewards;
extern const std::vector<SignAcviteDetail> activities;

} // namespace sample::tables
