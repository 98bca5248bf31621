/*
 * Finds single rows in the loaded tables and hands out pointers to them, not copies. Lookups by
 * one id go through findBy, while those with two keys or a fallback run their own loops.
 */
#include "core/tables/rows.h"

#include "core/findBy.h"
#include "core/tables/WorldTables.h"

const CShopGoodsDetail* goodsRow(int goodsTypeId) {
    return findBy(CShopGoodsCfgInfo::instance()->goods, &CShopGoodsDetail::goodsId, goodsTypeId);
}

const CPetResInfoDetail* heroRow(int kindId) {
    return findBy(CPetResInfoData::instance()->heroRes, &CPetResInfoDetail::heroResId, kindId);
}

const CPetResInfoDetail* heroRowByFace(int lookFaceId, int cardLevel) {
    const CPetResInfoDetail* first = nullptr;
    for (const CPetResInfoDetail& row : CPetResInfoData::instance()->heroRes) {
        if (row.heroValue2 != lookFaceId) continue;
        if (row.cardLevel() == cardLevel) return &row;
        // Kept only as the fallback: with rows of levels 0 and 2 for a face, asking for 1 gives
        // whichever stands first.
        if (!first) first = &row;
    }
    return first;
}

const CSkillCfgDetail* skillRow(int skillId) {
    return findBy(CSkillCfgData::instance()->skills, &CSkillCfgDetail::skillId, skillId);
}

const CSkillLevelDetail* nextSkillLevelRow(int skillId, int level) {
    const CSkillLevelDetail* last = nullptr; // of several that fit
    // Level 4 finds the row of level 5. The sum is 64 bits wide because adding 1 to the largest
    // int would overflow. There is no early return, so a later duplicate wins.
    for (const CSkillLevelDetail& row : CSkillLevelInfo::instance()->levels)
        if (row.levelSkillId == skillId && row.skillLevel == int64_t(level) + 1) last = &row;
    return last;
}

const CSoulExpDetail* soulExpRow(int level, int quality) {
    for (const CSoulExpDetail& row : CSoulExpInfoData::instance()->souls)
        if (row.soulValue1 == level && row.soulValue2 == quality) return &row;
    return nullptr;
}

const CResonateInfo* resonanceRow(int resonanceId) {
    return findBy(CResonateData::instance()->resonances, &CResonateInfo::resonateA, resonanceId);
}

const CSmallSceneDetail* sceneRow(int sceneId) {
    return findBy(CSmallSceneData::instance()->scenes, &CSmallSceneDetail::sceneId, sceneId);
}
