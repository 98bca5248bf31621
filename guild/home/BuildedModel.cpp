/*
 * Shows the buildings with their level and a button to upgrade them, and on a tap lists what the
 * next level takes. `reload` asks the server, and the answer goes through `showBuildings` to
 * `fillCell`. The cells are made once in `init` and refilled with every answer, also after an
 * upgrade.
 */
#include "guild/home/BuildedModel.h"

#include "GameUIs/Page.h"
#include "GameUIs/goods/CItemSprite.h"
#include "GameUIs/goods/popups.h"
#include "GameUIs/messages/Exchange.h"
#include "core/requests/GuildRequests.h"

constexpr Point CellPlaces[] = {{80, 185}, {205, 185}, {330, 185}};

// At the top level this is false: the heading for the next level is left out, and the upgrade
// button gets false with its caption.
static bool canRise(const CBuildedDetail& building) { return building.level < CBuildedDetail::TopLevel; }

// Leaves out what is not needed: zero gold, premium or player level gives no line, and neither
// does a needed building without a name. The description always comes last.
static DetailLines requirementsOf(const CBuildedDetail& building) {
    DetailLines lines;
    // `addLabel` wants the value before the title, so this turns them round and the calls below
    // can name the title first.
    const auto add = [&](const std::string& title, const std::string& value) {
        lines.addLabel(value, title, TextColor::White);
    };
    const auto level = [](int number) { return strFormat(CCLocalizedString("J_Y_XSDJI"), number); };
    if (canRise(building)) lines.addLabel(CCLocalizedString("J_Y_NEXTLV"));
    if (building.gold > 0) add(CCLocalizedString("J_Y_NEEDJBI"), std::to_string(building.gold));
    if (building.premium > 0) add(CCLocalizedString("J_Y_NEEDJGB"), std::to_string(building.premium));
    if (building.playerLevel) add(CCLocalizedString("J_Y_NEEDPLV"), level(building.playerLevel));
    for (const CBuildedDetail::Needed& other : building.needed) {
        if (other.name.empty()) continue;
        add(CCLocalizedString("J_Y_NEEDBUILD"), other.name);
        // The second line for the same building, with its name in the title and the level as the
        // value.
        add(strFormat(CCLocalizedString("J_Y_NEEDJZLV"), other.name), level(other.level));
    }
    lines.addDescribeLb(building.description, TextColor::Gold);
    return lines;
}

bool BuildedModel::init() {
    ModelView::init();
    setContentSize(PageSize);
    for (const Point place : CellPlaces) cells.push_back(put(this, ItemBoxLayer::ItemBoxWithFile(), place));
    return true;
}

void BuildedModel::startGameAction() {
    ModelView::startGameAction();
    reload();
}

void BuildedModel::reload() { GameAction::Action2913().then(this, &BuildedModel::showBuildings); }

// --- what the server answers

void BuildedModel::showBuildings(const CBuildedData& list) {
    for (size_t place = 0; place < cells.size(); ++place) {
        // Each cell is emptied first, or one beyond the end of the answer would keep its old
        // building. With two buildings in the answer, the third cell stays bare.
        cells[place]->releaseData();
        if (place < list.buildings.size()) fillCell(list.buildings[place], cells[place].get());
    }
}

void BuildedModel::fillCell(const CBuildedDetail& building, ItemBoxLayer* cell) {
    // The request goes by type, which need not be the cell's place.
    const auto press = [this, type = building.type] { upgrade(type); };
    cell->reloadData({.nameLine = {.text = strFormat("Lv.%d", building.level), .color = TextColor::Gold},
                      .extraLine = {building.name},
                      .buttons = {{CCLocalizedString("J_Y_LVUPBTN"), canRise(building), press}}});
    CItemSprite* icon = CItemSprite::itemSpriteWithID(building.picture);
    icon->setIsCantouch(true);
    // Holds a copy of the building, because `list` is only lent for the answer and the tap comes
    // later.
    icon->setHandler([building](CItemSprite* tapped) {
        showLinesPopup(building.name, building.picture, requirementsOf(building), {.beside = tapped});
    });
    cell->setIcon(icon);
}

// --- what the player does

void BuildedModel::upgrade(int type) {
    const auto request = [type](int phase) { return GameAction::Action2904(type, phase); };
    exchange<BuildingUpgradeResult>(this, request, [this] { reload(); }, {.title = "A_TSHI"});
}
