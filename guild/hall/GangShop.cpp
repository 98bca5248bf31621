/*
 * Shows two shops on one page and lets the player buy in either. Starting the page or turning a
 * tab asks the server for the shop in `mode`; either reply is turned into a list of `Ware`, from
 * which the grid is filled. A purchase or a paid roll goes through `trade`, which has the goods
 * asked for again. `mode` ties this together: it picks the request, and a reply for the shop that
 * is not on show is dropped. The random shop also has a countdown, whose end starts repeated
 * asking until a reply brings a new one.
 */
#include "guild/hall/GangShop.h"

#include "GameUIs/goods/GoodsIcon.h"
#include "GameUIs/messages/QuantityBox.h"
#include "GameUIs/messages/showShopIntro.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/requests/GuildRequests.h"
#include "core/tables/rows.h"

// On the page.
constexpr int TabPicture = 52238;
constexpr struct {
    const char* title;
    Point place;
} Tabs[] = {{"M_S_PTSD", {120, 248}}, {"M_S_SJSD", {305, 248}}};
constexpr Color ChosenTabColor{255, 225, 90}, OtherTabShade{120, 120, 120};
constexpr GridLayout Cells{
    .first = {87.5f, 184}, .step = {125, 105}, .pager = {152.5f, 2, 120, 20}, .showsEmptyCells = false};
constexpr Point ContributionPlace{35, 5}, RollPlace{325, 14}, IntroPlace{383, 14}, CountdownPlace{356, -12};
constexpr float ContributionRoom = 112;
constexpr int CountdownId = 100530;
constexpr int NoNpc = 0; // the introductions of shops go by their keepers
// In a cell.
constexpr int LockPicture = 60153, LockZ = 1000;
constexpr Point SoldOutPlace{87, 34};
constexpr Color SoldOutColor{254, 70, 70};

bool GangShop::init() {
    ModelView::init();
    setContentSize(PageSize);
    for (Mode each : {Normal, Random}) addTab(each);
    grid = put(this, make<PagedGrid>(Cells), {});

    // One parent for the two buttons and the countdown, so that a single switch hides them all.
    // They stay hidden until the random shop's first reply.
    rollControls = put(this, Node::create(), {});
    rollControls->setVisible(false);
    // Request 2821 already takes just the phase, so it goes to `trade` as it is, without a wrapper
    // like the one in `buy`.
    put(rollControls.get(), textButton("S_SX", [this] { trade(GameAction::Action2821); }), RollPlace);
    put(rollControls.get(), textButton("S_RANDSHOP_INTRO", [] { showShopIntro(NoNpc); }), IntroPlace);
    countdown = put(rollControls.get(), CCTimerLabel::initTimerLabel(CountdownId, 0), CountdownPlace);
    countdown->serDescribeLb(CCLocalizedString("B_P_XCHH"), TextColor::White);
    countdown->setDelegate(this);
    return true;
}

void GangShop::addTab(Mode of) {
    auto* tab = CCButton::buttonWithFiles([this, of] { turnTo(of); }, TabPicture, TabPicture);
    tab->setIsToggle(true);
    // Both states have the same picture, so this shade and the title colours are what tells the
    // chosen tab from the other.
    tab->imageForState(CCButton::Normal)->setColor(OtherTabShade);
    for (const auto& [state, color] :
         {std::pair{CCButton::Normal, TextColor::White}, {CCButton::Selected, ChosenTabColor}}) {
        tab->setTitleColorForState(color, state);
        tab->setTitleForState(CCLocalizedString(Tabs[of].title), state);
    }
    tab->setState(of == mode ? CCButton::Selected : CCButton::Normal);
    tabs[of] = put(this, tab, Tabs[of].place);
}

void GangShop::startGameAction() {
    ModelView::startGameAction();
    reload();
}

/** The other shop's goods go at once: their keys would buy the wrong thing here. */
void GangShop::turnTo(Mode next) {
    // Has to come before `reload`, because `ask` reads `mode` to pick the request.
    mode = next;
    for (Mode each : {Normal, Random})
        tabs[each]->setState(each == mode ? CCButton::Selected : CCButton::Normal);
    grid->showAll(std::vector<Ware>(), [](const Ware&, ItemBoxLayer*) {});
    rollControls->setVisible(false);
    // A countdown left running would end in `timerEnd` and start the repeated asking while the
    // normal shop is on show.
    countdown->stopTimer();
    polling.stop();
    reload();
}

// --- what the server answers

Sent GangShop::ask(bool quietly) {
    // The normal shop has no countdown, so nothing here asks for it quietly and the flag is not
    // passed on.
    if (mode == Normal) return GameAction::Action2814().then(this, &GangShop::showNormal);
    return Polling::send(quietly, GameAction::Action2819).then(this, &GangShop::showRandom);
}

/** For the random shop's next goods. The answer tells whether to go on asking. */
void GangShop::timerEnd(CCTimerLabel*) {
    // The pause is set before the first question, so if the server still has no new countdown, the
    // next question follows after `OverduePause`.
    polling.every(OverduePause);
    polling.ask(true);
}

void GangShop::showNormal(const CGangShopData& shop) {
    // The player may have turned the tab while the reply was on its way; these keys would then be
    // sent with the other shop's request.
    if (mode != Normal) return;
    std::vector<Ware> wares;
    // The goods id serves as the key too, whereas the random shop buys by row id.
    for (const CGangShopDetail& row : shop.goods)
        wares.push_back({row.goodsId, row.goodsId, row.price, row.limit, !row.isUnlocked});
    showWares(wares, shop.contribution);
}

void GangShop::showRandom(const CGangRandomShopData& shop) {
    if (mode != Random) return;
    std::vector<Ware> wares;
    // `limit` and `isLocked` keep their defaults, so `fillCell` adds neither a limit line nor a
    // lock for these wares.
    for (const CGangRandomShopDetail& row : shop.goods)
        wares.push_back(
            {.key = row.rowId, .goodsId = row.goodsId, .price = row.price, .isSoldOut = !row.stock});
    showWares(wares, shop.contribution);
    rollControls->setVisible(true);
    // Stopped first, so that a reply with no seconds left does not leave an old countdown running.
    countdown->stopTimer();
    countdown->setTimeStruct(CountdownId, float(shop.secondsToRoll));
    if (shop.secondsToRoll > 0) countdown->startTimer();
    // With 3600 seconds left the pause becomes 0 and the asking ends, as the countdown takes over.
    // With 0 left the next goods are overdue, and the asking goes on.
    polling.every(shop.secondsToRoll > 0 ? 0 : OverduePause);
}

void GangShop::showWares(std::vector<Ware> wares, int points) {
    // An open popup would tell of goods that the grid is about to replace.
    closeDetailPopup();
    grid->showAll(std::move(wares), [this](const Ware& ware, ItemBoxLayer* cell) { fillCell(ware, cell); });
    // Empty before the first reply. Later the old label has to go, or the new figure would be
    // drawn over it.
    if (contribution) contribution->removeFromParent();
    auto* label = captioned("S_GXD", std::to_string(points), TextColor::Gold);
    contribution = put(this, shrinkToWidth(label, ContributionRoom), ContributionPlace);
}

void GangShop::fillCell(const Ware& ware, ItemBoxLayer* cell) {
    const CShopGoodsDetail* row = goodsRow(ware.goodsId);
    // Goods without a row in the table have no name to show, so their cell is hidden and leaves a
    // gap in the grid.
    if (!row) return cell->setVisible(false);
    cell->reloadData(
        {.nameLine = {row->goodsName},
         .buttons = {{CCLocalizedString("M_S_GOUMAI"), true, [this, key = ware.key] { buy(key); }}}});
    cell->setGoldNameAndPrice(CCLocalizedString("B_P_XHGXD"), ware.price);
    if (ware.isSoldOut)
        put(cell, CCLabelExt::create(CCLocalizedString("S_SQIN")), SoldOutPlace, 1)->setColor(SoldOutColor);

    GoodsIcon* icon = GoodsIcon::create(ware.goodsId);
    // Without an icon the cell still has its name, price and button; just the popup's lines and
    // the lock are left out.
    if (!icon) return;
    const auto addLine = [icon](const char* key, int value) {
        icon->popup.before.addLabel(std::to_string(value), CCLocalizedString(key), TextColor::Gold);
    };
    // Tests whether there is a limit, not its value: a limit of 0 still gets its line.
    if (ware.limit) addLine("B_P_XLSGXZ", *ware.limit);
    addLine("B_P_XHGXD", ware.price);
    icon->popup.as = row->kind == GoodsKind::Item ? PopupOptions::As::item : PopupOptions::As::equipment;
    // The lock hangs by its bottom middle, half the icon's height below the icon's origin: at y
    // -30 for an icon 60 high.
    if (ware.isLocked)
        put(icon, getCCSpriteByID(LockPicture), {0, -icon->contentSize().height / 2}, LockZ)
            ->setAnchor(0.5f, 0);
    cell->setIcon(icon);
}

// --- what the player does

void GangShop::buy(int key) {
    closeDetailPopup();
    askQuantity(this, {.title = "M_A_GOUMAI", .placeholder = "M_A_QSRGMSL"},
                [this, key, of = mode](int count) {
                    // `of` keeps the shop in which the box was opened. The key belongs to that
                    // shop, even if `mode` has changed by the time a count is entered.
                    trade([of, key, count = int16_t(count)](int phase) {
                        return of == Normal ? GameAction::Action2805(phase, key, count)
                                            : GameAction::Action2820(phase, key, count);
                    });
                });
}

/** Goods and money are asked for again after the question too, not only after the deed. */
void GangShop::trade(const Exchange::Request& request) {
    // `request` is copied, since the later phase runs after `trade` has returned. Phase 0 answered
    // with status 1 is the question, and that case refreshes here; after the deed the `reload`
    // given to `exchange` does it.
    const auto refreshing = [this, request](int phase) {
        return request(phase).then(this, [this, phase](const StatusMessage& reply) {
            if (phase != 0 || reply.status != 1) return;
            reload();
            UIViewControll::updataAllData();
        });
    };
    exchange(this, refreshing, &GangShop::reload, {.title = "A_TSHI", .emptyQuestion = Exchange::Refused});
}
