#pragma once

#include "GameUIs/goods/DetailLines.h"

struct CAdventMaskDetail;
struct CGoodsDetailInfo;
struct CPetLookInfo;
struct CShopGoodsDetail;
struct CSkillCfgDetail;

/** What the detail popup says of each kind of thing. They read only their arguments and the tables. */

/** A list tells some things in another order than a card, and divides them otherwise. */
enum class Form { card, list };

/** Of a piece that somebody owns, compared with its row. */
DetailLines equipLines(const CGoodsDetailInfo& piece, Form form);
/** As shops show it. */
DetailLines equipLines(const CShopGoodsDetail& row, Form form, bool hidePrice);
DetailLines itemLines(const CGoodsDetailInfo& item, Form form);
DetailLines itemLines(const CShopGoodsDetail& row, Form form, bool hidePrice);

DetailLines soulLines(const CGoodsDetailInfo& soul);
DetailLines heroLines(const CPetLookInfo& hero, Form form);

DetailLines skillLines(const CSkillCfgDetail& skill, int level, Form form);
DetailLines stageLines(const CAdventMaskDetail& stage, int stamina, Form form);
