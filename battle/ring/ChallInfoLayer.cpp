/*
 * Shows a ring's rewards in a grid and lets the player claim them. init() settles on a ring from
 * the reward table, a showing with known rings adds the chooser, and reload() asks the server what
 * can be claimed. showRaidData() joins that list with the rewards of ringId; it runs without a new
 * request when another ring is chosen, as the list is kept in claimable.
 */
#include "battle/ring/ChallInfoLayer.h"

#include "GameUIs/goods/CItemSprite.h"
#include "GameUIs/goods/EquipShowInfo.h"
#include "core/requests/BattleRequests.h"
#include "core/tables/HeroTables.h"

constexpr Point TitlePlace{212.5f, 247}, ExplainPlace{66, 246}, ChooserPlace{268, 240};
constexpr GridLayout Cells{.first = {92.5f, 180}, .step = {120, 104}, .pager = {152.5f, 2, 120, 20}};
constexpr float TitleFont = 19, IconSize = 48;
constexpr Color TitleColor{254, 254, 1};
constexpr int ChooserZ = 10001;

static void explain() {
    auto* alert = CCAlertLayer::alert();
    alert->setAlertLayer(CCLocalizedString("S_JIANGLSM"), CCLocalizedString("S_LETSM"), Align::left);
    alert->initSureBtn();
}

bool ChallInfoLayer::init() {
    ModelView::init();
    setContentSize(PageSize);
    put(this, CCLabelExt::create(CCLocalizedString("M_P_JQSJIAN"), "Arial", TitleFont), TitlePlace)
        ->setColor(TitleColor);
    put(this, textButton("M_P_JLSMING", explain), ExplainPlace);
    grid = put(this, make<PagedGrid>(Cells), {});
    // This choice stands until there is a chooser. With an empty table ringId stays 0.
    if (const auto& table = CRaidCfgInfo::instance()->rewards; !table.empty())
        ringId = table.front().raidValue2;
    return true;
}

void ChallInfoLayer::startGameAction() {
    ModelView::startGameAction();
    // Made once. If no rings were known, the next showing tries again.
    if (!selectMenu) addRingChooser();
    reload();
}

void ChallInfoLayer::addRingChooser() {
    // A copy, since the ring's own page refills and frees the shared record, while the chooser's
    // indexes have to go on matching this list.
    rings = CClallengeSysData::instance()->rings;
    if (rings.empty()) return;
    std::vector<std::string> titles;
    for (const CClallengeDetail& ring : rings) titles.push_back(titleOf(ring));
    selectMenu = put(this, CSelectMenu::initCSelectMenu(titles), ChooserPlace, ChooserZ);
    selectMenu->setDelegate(this);
    // Replaces the ring that init() took from the table, to agree with the chooser's first entry.
    ringId = rings.front().ringId;
}

// --- what the server answers

void ChallInfoLayer::reload() {
    GameAction::Action8503().then(this, [this](const CClallGetData& answer) {
        claimable = answer.claimable;
        showRaidData();
    });
}

void ChallInfoLayer::showRaidData() {
    grid->showAll(rewardsOfRing(ringId, claimable),
                  [this](const RingReward& reward, ItemBoxLayer* cell) { fillCell(reward, cell); });
}

void ChallInfoLayer::fillCell(const RingReward& reward, ItemBoxLayer* cell) {
    // Captures the id by value, as the button outlasts the reward passed in. After a claim,
    // reload() brings the new list of what is left to claim.
    const auto claim = [this, id = reward.id] { claimRingReward(this, id, [this] { reload(); }); };
    cell->reloadData({.extraLine = {.text = reward.hours, .color = TextColor::Gold},
                      .buttons = {{CCLocalizedString("M_P_LQU"), reward.isClaimable, claim}}});
    CItemSprite* icon = rewardIcon(reward, IconSize);
    icon->setHandler([goodsId = reward.goodsId] { showShopTooltip(goodsId); });
    cell->setIcon(icon);
}

// --- what the player does

void ChallInfoLayer::btnSelected(CSelectMenu*, int index) {
    EquipShowInfo::freeInstance();
    ringId = rings.at(index).ringId;
    grid->restart();
    showRaidData();
}
