#pragma once

#include "GameUIs/goods/goodsWords.h"
#include "GameUIs/goods/lines.h"
#include "core/data/CGoodsDetailInfo.h"
#include "core/tables/rows.h"
#include "core/text/CCLocalizedString.h"
#include "core/text/strFormat.h"

/** The lines that equipment, items and souls have in common. Each adds nothing where it doesn't apply. */

constexpr Color BonusColor{255, 0, 153};

void addTimeLeft(DetailLines& to, const CGoodsDetailInfo& piece);
void addBound(DetailLines& to, const CGoodsDetailInfo& piece);
void addRestrictions(DetailLines& to, const CGoodsDetailInfo& piece);
void addPrice(DetailLines& to, int gold);
void addGoodsText(DetailLines& to, const std::string& text);
void showSoulExpInfo(DetailLines& to, const CGoodsDetailInfo& soul);
