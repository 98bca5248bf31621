/*
 * Adds the lines that several kinds of goods share to a list that the caller owns. The functions
 * keep no state and append at the end, so the order of the calls is the order on the popup.
 */
#include "GameUIs/goods/sharedLines.h"

#include "core/text/clockText.h"

constexpr Color WarningColor{254, 1, 1}, DescriptionColor{254, 204, 0};
/** By the bit that allows it. */
constexpr const char* Restrictions[]{"M_A_JYXZ", "M_A_CCXZ", "M_A_DQXZ", "M_A_DJXZ"};

void addTimeLeft(DetailLines& to, const CGoodsDetailInfo& piece) {
    if (piece.remainSeconds <= 0) return;
    to.addLabel(clockText(piece.remainSeconds), CCLocalizedString("M_A_JBSYSJ"), WarningColor);
}

void addBound(DetailLines& to, const CGoodsDetailInfo& piece) {
    if (piece.bindState != 0) to.addLabel(CCLocalizedString("M_A_YBD"), WarningColor);
}

void addRestrictions(DetailLines& to, const CGoodsDetailInfo& piece) {
    // A mask of 0 means no line at all, not four restrictions.
    if (piece.restrictMask == 0) return;
    // A line stands for a bit that is missing. Mask 5 has bits 0 and 2, so the texts of bits 1 and
    // 3 are added.
    for (int bit = 0; bit < std::ssize(Restrictions); ++bit)
        if (!(piece.restrictMask >> bit & 1)) to.addLabel(CCLocalizedString(Restrictions[bit]));
}

void addPrice(DetailLines& to, int gold) {
    if (gold != 0) to.addLabel(strFormat(CCLocalizedString("M_A_CSJG"), gold));
}

void addGoodsText(DetailLines& to, const std::string& text) { to.addDescribeLb(text, DescriptionColor); }

void showSoulExpInfo(DetailLines& to, const CGoodsDetailInfo& soul) {
    const CSoulExpDetail* row = soulExpRow(soul.level, soul.quality);
    // Without a row for this level and quality there is no goal to show, so both lines are left
    // out.
    if (!row) return;
    to.addLabel(strFormat("%d/%d", soul.progress, row->soulValue3), CCLocalizedString("E_TISHI464"),
                TextColor::White);
    to.addLabel(std::to_string(row->soulValue4), CCLocalizedString("E_TISHI465"), TextColor::White);
}
