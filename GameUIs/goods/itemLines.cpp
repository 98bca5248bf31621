#include "GameUIs/goods/sharedLines.h"

namespace {

/** The categories with a rule of their own. */
enum : int {
    Healing = 2,
    RoleReset = 9,
    HeroReset = 10,
    Loudspeaker = 11,
    HeroCard = GoodsNumbers::heroCardCategory,
    Growth = 16,
    Stamina = 17,
    SectMaterial = 27,
    Potential = 38
};
constexpr Color GainColor{254, 0, 153};
constexpr int NumberApart = 2; // the mode in which a number has its line's colour
/** What a reset gives back, by `subKind` from 1; the number after them is for all points. */
constexpr const char* ResetAttributes[]{"M_A_LL", "M_A_TZ", "M_A_ZL", "M_A_MJ"};
constexpr int AllPoints = 5;

std::string resetTitle(int subKind) {
    if (subKind == AllPoints) return CCLocalizedString("M_A_CZQBDS");
    if (subKind < 1 || subKind > AllPoints) return "";
    return strFormat(CCLocalizedString("M_A_CZJD"), CCLocalizedString(ResetAttributes[subKind - 1]));
}

/** An item as somebody owns it, or without `owned` as the table has it. */
struct Item {
    const GoodsNumbers& numbers;
    int effect;
    const CGoodsDetailInfo* owned;
};

/** How much it gives. False where its category tells no amount. */
bool addAmount(DetailLines& to, const Item& item, const ItemCategory& category) {
    const int number = item.numbers.subType;
    if (number == RoleReset || number == HeroReset) {
        const std::string title = resetTitle(item.numbers.subKind);
        if (number == RoleReset || !title.empty()) to.addLabel(item.effect, title, TextColor::White);
        return true;
    }
    if (!category.amount) return false;
    const std::string& title = CCLocalizedString(category.amount);
    if (number == Growth || number == Stamina || number == Potential)
        to.addLabel(item.effect, title, GainColor, NumberApart);
    else if (number == Healing && !item.owned)
        to.addLabel(item.effect, title, BonusColor, NumberApart);
    else
        to.addLabel(item.effect, title, TextColor::White);
    return true;
}

void addCategory(DetailLines& to, const Item& item, Form form) {
    const int number = item.numbers.subType, subKind = item.numbers.subKind;
    // In other kinds of goods the number is no category.
    const ItemCategory* category = item.numbers.kind == GoodsKind::Item ? itemCategory(number) : nullptr;
    if (!category) return;
    const bool list = form == Form::list;

    if (addAmount(to, item, *category) && list && number != Potential) to.addSpline();
    if (number == HeroCard) to.nameColor = getColor(subKind);
    if (number == HeroCard && list && item.owned) {
        to.addLabel(item.owned->progress, CCLocalizedString("M_C_SYSYCS"), TextColor::White);
        to.addSpline();
    }
    to.addLabel(CCLocalizedString(number == Loudspeaker && !item.owned ? "M_A_CHWP" : category->name));
    if (number == SectMaterial && subKind != 0)
        to.addLabel(sectWord(subKind), CCLocalizedString("M_A_MP"), TextColor::White);
    if (list) to.addSpline();
}

} // namespace

DetailLines itemLines(const CGoodsDetailInfo& item, Form form) {
    DetailLines lines;
    addBound(lines, item);
    addTimeLeft(lines, item);
    addCategory(lines, {item, item.effectValue, &item}, form);
    addRestrictions(lines, item);
    if (form == Form::list || !item.isHeroCard()) addPrice(lines, item.sellPrice());
    if (form == Form::card) lines.addSpline();
    addGoodsText(lines, item.description);
    return lines;
}

DetailLines itemLines(const CShopGoodsDetail& row, Form form, bool hidePrice) {
    DetailLines lines;
    addCategory(lines, {row, row.goodsEffect, nullptr}, form);
    if (!hidePrice) addPrice(lines, row.price);
    if (form == Form::card) lines.addSpline();
    addGoodsText(lines, row.goodsText);
    return lines;
}
