#pragma once

#include "core/tables/GoodsTables.h"
#include "core/tables/HeroTables.h"

struct CSmallSceneDetail;

/** The rows that many screens look up. Each is null where the table has none, and is gone when the table is
 *  loaded anew: keep the id, not the row. */

const CShopGoodsDetail* goodsRow(int goodsTypeId);
const CPetResInfoDetail* heroRow(int kindId);
/** For replies that name a hero's kind by its looks. Where no row with this face has the level, the first. */
const CPetResInfoDetail* heroRowByFace(int lookFaceId, int cardLevel);
const CSkillCfgDetail* skillRow(int skillId);
/** What it takes to raise a skill from this level to the next. */
const CSkillLevelDetail* nextSkillLevelRow(int skillId, int level);
const CSoulExpDetail* soulExpRow(int level, int quality);
const CResonateInfo* resonanceRow(int resonanceId);
const CSmallSceneDetail* sceneRow(int sceneId);
