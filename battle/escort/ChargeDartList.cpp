/*
 * Lists the carts under way at one station, page by page, and lets the player rob them. Starting
 * the page looks up the station and reloads the list, which fetches its pages through the function
 * given to it in init. The answers reach showCarts, which has fillRow build the rows. A row's
 * button sends the robbery, and robbed shows what came of it.
 */
#include "battle/escort/ChargeDartList.h"

#include "GameUIs/Page.h"
#include "GameUIs/areas/startBattle.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "battle/escort/carts.h"
#include "core/requests/BattleRequests.h"
#include "core/tables/WorldTables.h"

// On the page.
constexpr PagedList::Layout Rows{.firstRow = {200, 200}, .pager = {152.5f, -2, 120, 20}};
constexpr Point DescriptionPlace{200, 235};
constexpr Color DescriptionColor{128, 254, 254};
// On a row.
constexpr Point IconPlace{22, 23}, RobPlace{370, 23};
constexpr Point NamePlace{45, 23}, LevelPlace{175, 23}, GradePlace{245, 23};
constexpr Point FriendPlace{45, 8}, LootPlace{175, 8};
constexpr float NameRoom = 125;

constexpr int IconPicture = 60202;
constexpr float TipTime = 1.5f;

bool ChargeDartList::init() {
    ModelView::init();
    setContentSize(PageSize);
    // The station is read through this at each request, not fixed when the list is made, so a
    // reload follows a changed station.
    const auto ask = [this](int size, int page) {
        return GameAction::Action8801(size, page, station).then(this, &ChargeDartList::showCarts);
    };
    list = put(this, make<PagedList>(ask, Rows), {});
    description = put(this, CCLabelExt::create("", "Arial", 12), DescriptionPlace);
    description->setColor(DescriptionColor);
    return true;
}

void ChargeDartList::startGameAction() {
    ModelView::startGameAction();
    getDartData();
}

void ChargeDartList::getDartData() {
    const auto* row =
        findBy(ChargeDartMapInfo::instance()->stations, &ChargeDartMapDetail::mapStationId, station);
    description->setText(row ? row->mapText : "");
    shrinkToWidth(description.get(), Rows.rowSize.width);
    // A station without a row in the table gets an empty description and an empty list, and the
    // server isn't asked.
    if (!row) return showCarts({});
    list->reload();
}

void ChargeDartList::showCarts(const ChargeDartData& page) {
    showSupTipLabel(int(page.carts.size()), CCLocalizedString("T_A_MYYBIAO"));
    list->show(page.pageCount, page.carts,
               [this](const ChargeDartDetail& cart, TableCellLayer* row) { fillRow(cart, row); });
}

void ChargeDartList::fillRow(const ChargeDartDetail& cart, Node* row) {
    put(row, getCCSpriteByID(IconPicture), IconPlace);
    put(row, shrinkToWidth(captioned("W_Y_BIAOSHI", cart.name, TextColor::Gold), NameRoom), NamePlace);
    put(row, captioned("W_Y_DJ", std::to_string(cart.level), TextColor::Green), LevelPlace);
    // A grade missing from the table leaves this column out; the rest of the row is still drawn.
    if (const CartGrade* grade = findGrade(cart.grade))
        put(row, captioned("W_Y_BWDJ", CCLocalizedString(grade->name), grade->color), GradePlace);
    put(row, shrinkToWidth(captioned("W_Y_HSHYOU", cart.friendName, TextColor::Green), NameRoom),
        FriendPlace);
    put(row, captioned("W_Y_JBHQJER", std::to_string(cart.loot), TextColor::Green), LootPlace);

    // The owner's id is copied because the button can be pressed long after the reference to the
    // cart has ended.
    const auto rob = [this, owner = cart.userId] {
        GameAction::Action8806(owner).then(this, &ChargeDartList::robbed);
    };
    put(row, textButton("W_Y_LJIE", on(this, rob)), RobPlace);
}

void ChargeDartList::robbed(const Robbery& result) {
    // Tip and battle are independent: an answer may bring either, both or neither, and an empty
    // text skips its part.
    if (!result.tip.empty()) TipsWarnLayer::instance()->topShowDelay(nullptr, TipTime, result.tip);
    if (!result.battleId.empty()) startBattle({result.battleId});
}
