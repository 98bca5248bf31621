#pragma once

#include "GameUIs/goods/TipsInfo.h"

struct CGoodsDetailInfo;

/** What tooltips say. Each of these adds title, picture and lines to `tips`; an id that its table lacks adds
 *  nothing. */

/** A piece or stack that somebody owns. */
void readGoodsInfo(const CGoodsDetailInfo& goods, _TipsInfo& tips);
/** With what the next level takes. Level 0: it isn't learned yet. */
void readSkillData(int skillId, int level, _TipsInfo& tips);
/** A kind of goods, from the table. */
void readShopData(int goodsTypeId, _TipsInfo& tips);

/** One of the three by its `_TipsInfo::Kind`, for the id in `text`; goods are those of
 *  `CGoodsDetailInfo::instance()`. Another kind changes nothing. */
void readEquipInfo(const std::string& text, int kind, _TipsInfo& tips, int skillLevel = 1);
