/*
 * Links the id of each configuration table to the code that parses its packets into a data store.
 * A row's `read` points to one of two templates: `fill` for a table that comes whole, `fillPage`
 * for one that comes in pieces. Both share one signature, so a caller can work through the list
 * without knowing the store types. The rows end up in the stores' shared instances, and pages have
 * to be read in order, starting with 1.
 */
#include "core/tables/ConfigTable.h"

#include "core/tables/GoodsTables.h"
#include "core/tables/HeroTables.h"
#include "core/tables/InterfaceTables.h"
#include "core/tables/WorldTables.h"

// The page number has no name because it isn't used; it is there so that the function fits
// `ConfigTable::read`. The result is true after a single packet.
template <class Store>
static bool fill(ByteArray& packet, int) {
    Store::fillFrom(packet);
    return true;
}

/** All pages are as long as the first one, but for the last, which may be empty. */
template <class Store, auto rows>
static bool fillPage(ByteArray& packet, int page) {
    const Store added = readReply<Store>(packet);
    const size_t count = (added.*rows).size();
    // Page 1 goes through `forceInstance()`, later ones add to what `instance()` holds. The sum
    // below relies on finding just the earlier pages there.
    auto& all = (page == 1 ? Store::forceInstance() : Store::instance())->*rows;
    all.insert(all.end(), (added.*rows).begin(), (added.*rows).end());
    // Page 1 always asks for another, as its length alone can't show whether it is the last. With
    // 100 rows a page, page 2 makes 200 = 100 * 2 and reading goes on; a page 3 of 40 makes 240,
    // not 40 * 3, and ends it. When the last page is full, an empty one has to follow, which the
    // test for 0 catches.
    return page > 1 && (count == 0 || all.size() != count * page);
}

// Look rows up by id, not by position: 9034 is absent, so 9035 is at index 33. Text keys repeat
// between rows. `isPaged` has to be true exactly where `fillPage` is used.
const std::vector<ConfigTable> configTables = {
    {9001, "D_L_ZRNPCPZXXI", "CNpcCfgInfoData", fill<CNpcCfgInfoData>},
    {9002, "D_L_ZRNPCPZXXI", "CNPCTalkInfoData", fill<CNPCTalkInfoData>},
    {9003, "D_L_ZRQPDXXI", "CCutScreenData", fill<CCutScreenData>},
    {9004, "D_L_ZRSJCJXXI", "CWorldMapCfgData", fill<CWorldMapCfgData>},
    {9005, "D_L_ZRSCJXXI", "CSmallSceneData", fill<CSmallSceneData>},
    {9006, "D_L_ZRZTXXI", "CStatusData", fill<CStatusData>},
    {9007, "D_L_ZRSYQUXXI", "CCartInfoData", fill<CCartInfoData>},
    {9008, "D_L_ZRSJCJXXI", "CPetResInfoData", fill<CPetResInfoData>},
    {9009, "D_L_ZRJNPZXXI", "CSkillCfgData", fillPage<CSkillCfgData, &CSkillCfgData::skills>, true},
    {9010, "D_L_ZRYJPZ", "CEmailCfgData", fill<CEmailCfgData>},
    {9011, "D_L_ZRNPCXXI", "CColorInfoData", fill<CColorInfoData>},
    {9012, "D_L_ZRZFPZXXI", "CMatrixInfoData", fill<CMatrixInfoData>},
    {9013, "D_L_ZRXTSXXI", "CHelpTipsInfoData", fill<CHelpTipsInfoData>},
    {9014, "D_L_ZRBPZWXXI", "CGangPostData", fill<CGangPostData>},
    {9015, "D_Z_ZRNPCDHXX", "CDramaTalkInfo", fill<CDramaTalkInfo>},
    {9016, "D_L_ZRGZPZXXI", "COffcialInfoData", fill<COffcialInfoData>},
    {9017, "D_L_ZRYBPZXXI", "ChargeDartCfgInfo", fill<ChargeDartCfgInfo>},
    {9018, "D_L_ZRYBWPPZXXI", "ChargeDartGoods", fill<ChargeDartGoods>},
    {9019, "D_L_ZRJMGNMSPZ", "CAllUIInfoData", fill<CAllUIInfoData>},
    {9020, "D_L_ZRSYQPZ", "CCommercialData", fill<CCommercialData>},
    {9021, "D_L_ZRSDWPPZ", "CShopGoodsCfgInfo", fillPage<CShopGoodsCfgInfo, &CShopGoodsCfgInfo::goods>, true},
    {9022, "D_L_ZRYBPZXXI", "ChargeDartMapInfo", fill<ChargeDartMapInfo>},
    {9023, "D_L_ZRJNXXPZ", "CSkillLevelInfo", fill<CSkillLevelInfo>},
    {9024, "D_L_ZRJNDJPZ", "CSkillBattleData", fill<CSkillBattleData>},
    {9025, "D_Z_ZRYSDJPZ", "CSoulExpInfoData", fill<CSoulExpInfoData>},
    {9026, "D_Z_ZRJNTXPZ", "CSkillEffectInfo", fill<CSkillEffectInfo>},
    {9027, "D_Z_ZRTJJDPZ", "CAddPointCfgInfo", fill<CAddPointCfgInfo>},
    {9028, "D_Z_ZRLTJLPZ", "CRaidCfgInfo", fill<CRaidCfgInfo>},
    {9029, "D_Z_ZRCWPQPZ", "CPetAdventCfgInfo", fill<CPetAdventCfgInfo>},
    {9030, "D_Z_ZRVIPPZ", "CVIPCfgData", fill<CVIPCfgData>},
    {9031, "D_Z_ZRLTPDPZ", "CChatCfgInfo", fill<CChatCfgInfo>},
    {9032, "D_Z_ZRXWPZ", "CXiuWeiCfgInfo", fill<CXiuWeiCfgInfo>},
    {9033, "D_Z_ZRJYZDSHPZ", "CFamilyAutoInfo", fill<CFamilyAutoInfo>},
    {9035, "D_Z_ZRQDJLPZ", "SignRewardTypeInfo", fill<SignRewardTypeInfo>},
    {9036, "D_Z_ZRQDHDPZ", "SignActiviteInfo", fill<SignAcviteData>},
    {9037, "D_Z_ZRQNMSPZ", "CPotanilAddData", fill<CPotanilAddData>},
    {9038, "D_Z_ZRSJBSPZ", "CWBossCfgData", fill<CWBossCfgData>},
    {9039, "D_Z_ZRSHJSJMPZ", "CBussinessSearchCfgData", fill<CBussinessSearchCfgData>},
    {9040, "D_Z_ZRRWMSPZ", "CQuestCfgData", fill<CQuestCfgData>},
    {9041, "D_Z_ZRJIEMPZ", "CButtonCfgData", fill<CButtonCfgData>},
    {9042, "D_Z_PAGEMPZ", "CPageData", fill<CPageData>},
    {9043, "D_Z_RESONATE", "CResonateData", fill<CResonateData>},
    {9044, "D_Z_VIPCZ", "CVIPMsgData", fill<CVIPMsgData>},
    {9045, "D_Z_GUIDEINFO", "CBeginGuidData", fill<CBeginGuidData>},
    {9046, "D_Z_ZRBPBOSSPZ", "CGBossCfgData", fill<CGBossCfgData>},
    {9047, "D_Z_GUIDEMESS", "CBeginGuidMessData", fill<CBeginGuidMessData>},
    {9048, "D_Z_CHEROCITYMAPINFO", "CHeroCityCfgMapData", fill<CHeroCityCfgMapData>},
    {9049, "D_Z_SENTIVESPEAK", "CSpeakSenstiveData", fill<CSpeakSenstiveData>},
    {9050, "D_Z_LOADINGDATA", "CLoadingData", fill<CLoadingData>},
    {9051, "D_Z_FAIRDATA", "CFairArenaCfgData", fill<CFairArenaCfgData>},
    {9052, "D_Z_FAIRDATA", "CPointCfgData", fill<CPointCfgData>},
};
