/*
 * Runs the summoning page: a tab loads a hall, showHall fills the wheel, the terms and the table
 * of sacrifices, and a press in the table summons a card. The wheel starts before the request goes
 * out; the answer then makes it land on the card or cancels it. shownHall changes only when a
 * hall's data has come, and later requests name that hall. hasSummoned and RECUITCARD keep the
 * lesson for new players in step when the page is loaded again.
 */
#include "heroes/recruiting/RecuitMainLayer.h"

#include "GameUIs/Page.h"
#include "GameUIs/areas/GuideSteps.h"
#include "GameUIs/goods/GoodsIcon.h"
#include "GameUIs/messages/Exchange.h"
#include "GameUIs/windows/PayEvents.h"
#include "SkeletonFramework/UIWrapper/CommonNumbers.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/requests/HeroRequests.h"
#include "heroes/recruiting/RecuitEnterLayer.h"

constexpr int BackPicture = 60483, TabPicture = 60662, ChosenTabPicture = 60663, FramePicture = 60656;
constexpr Point BackPlace{16, 278}, WheelPlace{113, 150};
constexpr Rect TabStrip{35, 220, 150, 35};
constexpr float TabPadding = 5;

// The terms, on a board at the altar's foot.
constexpr int BoardPicture = 30061, RefreshPicture = 60666, CountdownId = 100;
constexpr Rect Board{10, 12, 206, 62};
constexpr Point RefreshCountdownPlace{102, 54}, HintPlace{18, 36}, CostPlace{18, 19}, CoinPlace{99, 26},
    CostStart{109, 19}, RefreshPlace{177, 30}, EventCountdownPlace{128, 36};
constexpr float CostWidth = 30;
constexpr Color CountdownCaption{255, 120, 100};

// The sacrifices.
constexpr Rect SacrificeFrame{221, 10, 206, 228}, Table{224, 14, 200, 220};
constexpr Point HeadingPlace{324, 249};
constexpr int RulePicture = 60163, SpotPicture = 60664, SummonPicture = 60665;
constexpr Point SpotPlace{40, 30}, NamePlace{68, 42}, AmountPlace{68, 20}, SummonPlace{160, 20};
constexpr float RowHeight = 60, IconSize = 35, NameWidth = 120, AmountWidth = 62;
constexpr Size CoinSize{26, 26};
constexpr int SummonTag = 200, MostBought = 50;

static void addBox(Node* page, int picture, const Rect& area) {
    put(page, NineSlice::create(FIT_STR(std::to_string(picture), "png"), area.size()), area.center());
}

// Sends no request of its own. The terms and the table stay empty until a tab's selector calls
// load.
bool RecuitMainLayer::init() {
    HallPage::init();
    put(this, CCButton::buttonWithFiles(on(this, &RecuitMainLayer::goBack), BackPicture), BackPlace);
    wheel = put(this, make<SummonWheel>(), WheelPlace);
    addTabs();
    addBox(this, BoardPicture, Board);
    terms = put(this, Node::create(), {});
    addBox(this, FramePicture, SacrificeFrame);
    put(this, CCLabelExt::create("献祭召唤", "Arial", 14), HeadingPlace)->setColor(Yellow);
    table = put(this, CMTableView::create(this, Table.size()), Table.origin());
    return true;
}

void RecuitMainLayer::addTabs() {
    tabs = CCScrollMenu::CCScrollMenuWithFrame(CCScrollMenu::Horizontal, TabStrip);
    // The tag of a tab is taken as its HallType, so the order of the titles and the values of that
    // type have to agree.
    tabs->setSelector(on(this, [this](CCScrollButton* tab) { load(HallType(tab->tag())); }));
    for (const char* title : {"英雄榜单", "活动榜单"}) {
        auto* tab = CCScrollButton::buttonWithFiles({}, TabPicture, ChosenTabPicture);
        tab->setTitle(title);
        tabs->addMenuItems({tab});
    }
    tabs->setPadding(TabPadding);
    addChild(tabs);
}

// The lesson's moments on this page all come through this table, so a new moment needs a row here
// besides its call. GivenUp is the row that ends the lesson.
void RecuitMainLayer::guide(Moment moment, Node* control) {
    static const GuideStep Steps[] = {
        {{SummoningGuide}, Listed, 3, Guide::Control},
        {{SummoningGuide}, Summoned, Guide::SameStep, Guide::Nothing}, // the wheel turns
        {{SummoningGuide}, Landed, 4, Guide::BrightCloseButton},
        {{SummoningGuide}, Offered, Guide::SameStep, Guide::Nothing},
        {{SummoningGuide}, GivenUp, Guide::SameStep, Guide::Nothing, Guide::End},
        {{SummoningGuide}, Closed, 5, Guide::Control},
    };
    guideAt(this, Steps, moment, control);
}

void RecuitMainLayer::endGameAction() {
    constexpr int BagButton = 0;
    HallPage::endGameAction();
    // Leaving before any summons must not move the lesson on; only with a card won does it point
    // to the bag. Without a main scene the guide gets no control to point at.
    if (!hasSummoned || !isGuiding({SummoningGuide})) return;
    DisplayPiece* menu = UIViewControll::getMainScene();
    guide(Closed, menu ? menu->guideButton(BagButton) : nullptr);
}

// --- what the server answers

void RecuitMainLayer::load(HallType type) {
    GameAction::Action3701(type)
        .then(this, [this, type](const CRecuitMainData& data) { showHall(type, data); })
        .orElse(this, [this] { tabs->setMenuItemSelected(shownHall, false); });
}

void RecuitMainLayer::showHall(HallType type, const CRecuitMainData& data) {
    // Compared before both members are overwritten. The same hall with as many rows as before, as
    // after a summons, keeps its scroll position; another hall or a changed number of rows goes to
    // the last index, which is the top row.
    const bool keepsPlace = type == shownHall && data.sacrifices.size() == sacrifices.size();
    shownHall = type;
    sacrifices = data.sacrifices;
    showPremium(data.premium);
    wheel->showHall(type);
    wheel->setCards(data.cards);
    terms->removeAllChildren();
    type == EventHall ? showEventTerms(data) : showRefreshTerms(data);
    table->reloadData();
    if (!keepsPlace) table->scrollToLasttIndex();
    // Once a card is won, later loads only refresh the page. Without this the load at the end of
    // summoned would set the lesson back to Listed.
    if (hasSummoned) return;
    if (RECUITCARD != 0 && isGuiding({SummoningGuide})) {
        hasSummoned = true; // before the lesson began, or began anew: it goes on with that card
        return guide(Landed);
    }
    // The top row holds the first sacrifice. Its button is found by the tag that tableCellAtIndex
    // gives it, and the guide gets null if the table has no such cell.
    const Node* topRow = table->cellAtIndex(sacrifices.size() - 1);
    guide(Listed, topRow ? topRow->childByTag(SummonTag) : nullptr);
}

// No delegate is set, so the page isn't told when the time is up.
static void addCountdown(Node* terms, const char* caption, int seconds, Point place) {
    auto* countdown = put(terms, CCTimerLabel::initTimerLabel(CountdownId, seconds), place);
    countdown->serDescribeLb(caption, CountdownCaption);
    countdown->startTimer();
}

void RecuitMainLayer::showRefreshTerms(const CRecuitMainData& data) {
    put(terms, CColorLabel::initColorLb("送礼招贤可随机获得", TextColor::White), HintPlace);
    addCountdown(terms, "剩余刷新时间：", data.seconds, RefreshCountdownPlace);
    put(terms, CColorLabel::initColorLb("立即刷新花费", TextColor::White), CostPlace);
    put(terms, getCCSpriteByID(PictureId::Crystal), CoinPlace);
    auto* cost = CColorLabel::initColorLb(std::to_string(data.refreshCost), TextColor::White);
    put(terms, shrinkToWidth(cost, CostWidth), CostStart);
    put(terms, CCButton::buttonWithFiles(on(this, &RecuitMainLayer::refresh), RefreshPicture), RefreshPlace);
}

void RecuitMainLayer::showEventTerms(const CRecuitMainData& data) {
    addCountdown(terms, "活动剩余时间：", data.seconds, EventCountdownPlace);
}

// Currencies get a coin picture and no name. An item without an icon leaves its spot bare, though
// the amount and the button are still added by the caller.
static void addOffering(Node* cell, const CRecuitGoodInfo& sacrifice) {
    if (sacrifice.kind != CRecuitGoodInfo::Item) {
        const int coin = sacrifice.kind == CRecuitGoodInfo::Premium ? PictureId::Crystal : PictureId::Coin;
        put(cell, fitInto(getCCSpriteByID(coin), CoinSize), SpotPlace);
    } else if (auto* icon = GoodsIcon::create(sacrifice.goodsId, {.size = IconSize})) {
        put(cell, icon, SpotPlace);
        put(cell, goodsNameLabel(sacrifice.goodsId, 12, NameWidth), NamePlace)->setAnchor(0, 0.5f);
    }
}

float RecuitMainLayer::cellSizeForTable(CMTableView*, unsigned) { return RowHeight; }

CMTableViewCell* RecuitMainLayer::tableCellAtIndex(CMTableView*, unsigned row) {
    // The order is turned round so that the first sacrifice comes out on top: of four, row 0 shows
    // index 3 and row 3 shows index 0.
    const CRecuitGoodInfo& sacrifice = sacrifices[sacrifices.size() - 1 - row]; // row 0 is the lowest
    auto* cell = CMTableViewCell::create();
    put(cell, getCCSpriteByID(RulePicture, {Table.width, 1}), {Table.width / 2, 0.5f});
    put(cell, getCCSpriteByID(SpotPicture), SpotPlace);
    addOffering(cell, sacrifice);
    Label* amount = put(cell, CCLabelExt::create(strFormat("x%d", sacrifice.amount)), AmountPlace);
    shrinkToWidth(amount, AmountWidth)->setAnchor(0, 0.5f);
    // The button keeps the sacrifice's id and not its row, so it needs no look into a list that
    // may have been replaced.
    const auto press = on(this, [this, id = sacrifice.sacrificeId] { summon(id); });
    put(cell, CCButton::buttonWithFiles(press, SummonPicture), SummonPlace, 0, SummonTag)
        ->setTitleForState("召 唤", CCButton::Normal);
    return cell;
}

void RecuitMainLayer::summoned(const SummonResult& result) {
    if (result.status != SummonResult::Granted) return refused(result);
    RECUITCARD = result.cardId;
    // Both marks are set before the load below, whose showHall tests them.
    hasSummoned = true;
    guide(Summoned);
    const auto landed = [this, id = result.cardId] {
        // The card is shown only when the wheel has come to rest, so the popup doesn't give it
        // away early.
        if (id) showGoodsPopup(id, {.page = this});
        guide(Landed);
    };
    // A granted summons may bring no card. The wheel then has nothing to land on, so it is
    // cancelled and the lesson moves on at once.
    if (result.cardId == 0) {
        wheel->cancel();
        landed();
    } else {
        wheel->land(result.cardId, landed);
    }
    showResult(true, result.message);
    UIViewControll::updataAllData();
    load(shownHall);
}

void RecuitMainLayer::refused(const SummonResult& result) {
    // Frees the wheel that summon started; while it is busy, further presses are ignored.
    wheel->cancel();
    // The missing goods are offered only if the answer names both the goods and what to buy. Any
    // other failure just shows its message. An offer keeps the lesson at its step, while a plain
    // refusal ends it.
    const bool isOffer = result.status == SummonResult::Refused && result.goodsId > 0 && result.buyId > 0;
    if (isOffer)
        showBuyAlert(this, {result.goodsId, result.unitPrice, result.priceType, result.buyId},
                     on(this, &RecuitMainLayer::bought), MostBought, "购买数量");
    else
        notify(resultText(false, result.message));
    guide(isOffer ? Offered : GivenUp);
}

void RecuitMainLayer::bought(const PurchaseResult& result) {
    // A purchase changes what the player can give, so the hall is loaded again. If money has to be
    // added first, the lesson is given up.
    if (showPurchaseResult(result)) load(shownHall);
    if (result.status == PurchaseResult::NeedsRecharge) guide(GivenUp);
}

// --- what the player does

void RecuitMainLayer::summon(int sacrificeId) {
    // One summons at a time: begin comes before the request, so a second press is dropped while
    // the answer is still on its way. Each outcome has to end in land or cancel, or the buttons
    // would stay dead.
    if (wheel->isBusy()) return;
    wheel->begin();
    GameAction::Action3702(shownHall, sacrificeId)
        .then(this, &RecuitMainLayer::summoned)
        .orElse(this, [this] { wheel->cancel(); });
}

void RecuitMainLayer::refresh() {
    // The action is handed over unsent, for exchange to call. The hall is loaded in the callback,
    // because only the server knows the new cards.
    exchange(this, GameAction::Action3703, [this] { load(shownHall); },
             {.dontAskAgain = &CCAlertLayer::mIsShowRecuitShow});
}

void RecuitMainLayer::goBack() {
    // The guide would lead in again, to a second sacrifice.
    if (wheel->isBusy() && isGuiding({SummoningGuide})) return;
    RecuitEnterLayer::create();
    closeWindow();
}
