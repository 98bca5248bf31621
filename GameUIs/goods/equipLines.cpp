/*
 * Describes equipment and souls, either as an owned piece or as a row of the goods table. Both
 * records go through the same helpers as `GoodsNumbers`, and the order of the calls is the order
 * of the lines. An owned piece is also looked up in the table, and each attribute is handed over
 * together with the row's value; a row by itself gives its plain values. The two forms differ in
 * separators, in the sect line and in a few lines about inlays.
 */
#include "GameUIs/goods/sharedLines.h"
#include "core/data/goodsAttributes.h"

namespace {

constexpr Color UnreachedColor{166, 166, 166};
// Rates are stored in ten-thousandths: 250 becomes 0.025. As a double, it keeps the division from
// dropping the fraction.
constexpr double WholeRate = 10000;
constexpr int Helmet = 1, Armour = 3; // the parts that may belong to a sect
constexpr int Gift = 15, RandomGift = 19;
// Pointers to members, so that one loop serves all four; a further requirement needs only a row
// here.
constexpr std::pair<int32_t GoodsNumbers::*, const char*> Requirements[]{{&GoodsNumbers::strReq, "M_A_LLXZ"},
                                                                         {&GoodsNumbers::conReq, "M_A_TZXZ"},
                                                                         {&GoodsNumbers::intReq, "M_A_ZLXZ"},
                                                                         {&GoodsNumbers::agiReq, "M_A_MJXZ"}};
/** In the table, `restrictMask` is one of these, from 1. */
constexpr const char* BindModes[]{"M_A_WJD", "M_A_BKXF", "M_A_YBMS"};

bool isSoul(const GoodsNumbers& goods) { return goods.kind == GoodsKind::Soul; }

// Gives an empty text for kinds without a word, souls among them.
std::string kindWord(const GoodsNumbers& goods) {
    if (goods.kind == GoodsKind::Equipment)
        return goods.subType == GoodsNumbers::weaponPart ? weaponWord(goods.subKind)
                                                         : slotWord(goods.subType);
    if (goods.kind == GoodsKind::PetEquipment) return CCLocalizedString("M_A_CWWQ");
    if (goods.kind == GoodsKind::Item && goods.subType == Gift) return CCLocalizedString("M_A_LIBAO");
    if (goods.kind == GoodsKind::Item && goods.subType == RandomGift)
        return CCLocalizedString("M_A_RAMLIBAO");
    return "";
}

void addKind(DetailLines& to, const GoodsNumbers& goods, Form form) {
    to.addLabel(kindWord(goods));
    const bool mayHaveSect =
        goods.kind == GoodsKind::Equipment && (goods.subType == Helmet || goods.subType == Armour);
    // The sect is told only in a list, for the two parts that may have one, and only if the number
    // isn't 0. A number that `sectWord` doesn't know gets a substitute word.
    if (form != Form::list || !mayHaveSect || goods.sectReq == 0) return;
    const std::string sect = sectWord(goods.sectReq);
    to.addLabel(CCLocalizedString("M_A_MP") + (sect.empty() ? CCLocalizedString("M_A_W") : sect));
}

void addRequirements(DetailLines& to, const GoodsNumbers& goods) {
    if (isSoul(goods)) return;
    to.addLabel(goods.level, CCLocalizedString("M_A_WPDJ"), TextColor::White, 2);
    for (const auto& [needed, key] : Requirements)
        to.addLabel(goods.*needed, CCLocalizedString(key), TextColor::White);
}

void addSoulQuality(DetailLines& to, const GoodsNumbers& goods) {
    if (isSoul(goods))
        to.addLabel(soulQualityWord(goods.quality), CCLocalizedString("M_A_PZ"), getColor(goods.quality));
}

// Which attributes appear, and in what order, is decided by `popupAttributes`; `addCompared` walks
// the same table, so both kinds of popup stay alike.
void addAttributes(DetailLines& to, const GoodsNumbers& goods) {
    for (const GoodsAttribute& each : popupAttributes) {
        const std::string& title = CCLocalizedString(each.popupKey);
        if (each.isRate)
            to.addRate(goods.*each.value / WholeRate, title, TextColor::White);
        else
            to.addLabel(goods.*each.value, title, TextColor::White);
    }
}

// The owned value goes first and the table's second. Both are read through the same member
// pointer, so they are the same attribute.
void addCompared(DetailLines& to, const GoodsNumbers& piece, const GoodsNumbers& row) {
    for (const GoodsAttribute& each : popupAttributes) {
        const std::string& title = CCLocalizedString(each.popupKey);
        if (each.isRate)
            to.addRateWithdesc(piece.*each.value / WholeRate, row.*each.value / WholeRate, title, BonusColor);
        else
            to.addLabelWithdesc(piece.*each.value, row.*each.value, title, BonusColor);
    }
}

void addInlay(DetailLines& to, const CGoodsDetailInfo& piece) {
    // The name of the inlaid goods is left out if the table has no such row; the count and the
    // levels follow all the same.
    if (const CShopGoodsDetail* inlaid = goodsRow(piece.inlayGoodsId))
        to.addLabel(strFormat(CCLocalizedString("T_Z_YXQ"), inlaid->goodsName));
    to.addLabel(strFormat("%s(%d/%d)", piece.inlayName, piece.inlayCount, piece.inlayMax));
    for (const CFightGhostLv& level : piece.inlayLevels) {
        // With `inlayCount` 2, levels 1 and 2 get `BonusColor` and level 3 is grey. The lines of a
        // level share the colour of its heading.
        const Color color = level.level > piece.inlayCount ? UnreachedColor : BonusColor;
        to.addLabel(strFormat("[%d]", level.level), color);
        for (const CFightGhostDes& line : level.lines) to.addLabel(line.text, color);
    }
}

void addDurability(DetailLines& to, const GoodsNumbers& goods) {
    // `neverWears` is a marker and no amount, so it must not reach the text.
    if (goods.maxDurability != GoodsNumbers::neverWears)
        to.addLabel(strFormat(CCLocalizedString("M_A_NJD"), goods.durability, goods.maxDurability));
}

} // namespace

DetailLines equipLines(const CGoodsDetailInfo& piece, Form form) {
    DetailLines lines;
    // Stays only if the piece has no row in the table; otherwise the colour of the row's frame
    // replaces it below.
    if (form == Form::list) lines.nameColor = getColor(piece.quality);
    addTimeLeft(lines, piece);
    addKind(lines, piece, form);
    addBound(lines, piece);
    addRequirements(lines, piece);
    if (form == Form::list) lines.addSpline();
    addSoulQuality(lines, piece);
    // Without a row there is nothing to compare with: attributes, soul experience and inlay are
    // all left out, while the lines after this block still come.
    if (const CShopGoodsDetail* row = goodsRow(piece.goodsTypeId)) {
        lines.nameColor = getColor(row->goodsIconFrame);
        addCompared(lines, piece, *row);
        // The order of the cases matters: a soul shows its experience even if it has an inlay id,
        // and the last text appears only on a card of a piece without an inlay.
        if (isSoul(piece))
            showSoulExpInfo(lines, piece);
        else if (piece.inlayGoodsId != 0)
            addInlay(lines, piece);
        else if (form == Form::card)
            lines.addLabel(CCLocalizedString("T_Z_WXQ"));
    }
    addRestrictions(lines, piece);
    if (!isSoul(piece)) {
        addDurability(lines, piece);
        addPrice(lines, piece.sellPrice());
    }
    // A list has had its separator after the requirements; a card gets it here, before the
    // description.
    if (form == Form::card) lines.addSpline();
    addGoodsText(lines, piece.description);
    return lines;
}

DetailLines equipLines(const CShopGoodsDetail& row, Form form, bool hidePrice) {
    DetailLines lines;
    lines.nameColor = getColor(row.goodsIconFrame);
    addAttributes(lines, row);
    addSoulQuality(lines, row);
    addKind(lines, row, form);
    addRequirements(lines, row);
    // The numbers count from 1 and the array from 0: 2 picks `BindModes[1]`, while 0 or 4 adds no
    // line. `std::ssize` is signed, which keeps the comparison free of unsigned conversion.
    if (row.restrictMask >= 1 && row.restrictMask <= std::ssize(BindModes))
        lines.addLabel(CCLocalizedString(BindModes[row.restrictMask - 1]));
    addDurability(lines, row);
    if (!hidePrice) addPrice(lines, row.sellPrice());
    lines.addSpline();
    addGoodsText(lines, row.goodsText);
    return lines;
}
