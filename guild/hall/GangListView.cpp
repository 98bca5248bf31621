/*
 * Lists all guilds in pages and lets the player look at one, apply to it or found a new one.
 * Founding runs from `askForName` through `found` to `founded`, which only sets a flag.
 * `followMembership` looks at the player's guild id at intervals and moves on to the guild's
 * window once flag and id are both there.
 */
#include "guild/hall/GangListView.h"

#include "GameUIs/messages/Exchange.h"
#include "GameUIs/windows/PayEvents.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/data/CMainSceneInfo.h"
#include "core/requests/GuildRequests.h"
#include "guild/hall/GangUIModel.h"

// On the page.
constexpr PagedList::Layout Rows{
    .firstRow = {212.5f, 232}, .rowSize = {420, 45}, .pager = {152.5f, 5, 120, 20}};
constexpr Point FoundPlace{390, 15};
// On a row.
constexpr Point EmblemPlace{28, 22.5f}, NamePlace{55, 22}, LeaderPlace{55, 6}, LevelPlace{200, 22},
    MembersPlace{200, 6}, ApplyPlace{327, 22.5f}, ViewPlace{385, 22.5f};
constexpr Size EmblemSize{34, 34};
constexpr float NameRoom = 140, NumberRoom = 98;
constexpr Color NameColor{255, 255, 0}, MembersColor{255, 127, 0};

constexpr int FirstEmblem = 60022; // of every new guild
// In UTF-8, five Chinese characters take 15 bytes, so a sixth no longer fits.
constexpr int LongestName = 16;    // in bytes
constexpr int MostTokens = 50;     // in one purchase
constexpr float CheckTime = 0.5f;

static const CMainSceneInfo& player() { return *CMainSceneInfo::instance(); }

bool GangListView::init() {
    ModelView::init();
    setContentSize(PageSize);
    const auto ask = [this](int size, int page) {
        return GameAction::Action2802(size, page).then(this, &GangListView::showGuilds);
    };
    list = put(this, make<BareList>(ask, Rows), {});
    foundButton = put(this, textButton("B_P_CJBPAI", on(this, &GangListView::askForName)), FoundPlace);
    // Called once by hand, so that the button is right before the first interval is over. It needs
    // `foundButton`, which must be made first.
    followMembership(0);
    schedule(&GangListView::followMembership, CheckTime);
    return true;
}

void GangListView::startGameAction() {
    ModelView::startGameAction();
    list->reload();
}

// --- what the server answers

void GangListView::showGuilds(const CGangListData& page) {
    showSupTipLabel(int(page.guilds.size()));
    list->show(page.pageCount, page.guilds,
               [this](const CGangListDetail& guild, Node* cell) { fillRow(guild, cell); });
}

void GangListView::fillRow(const CGangListDetail& guild, Node* cell) {
    Node* row = put(cell, framedRow(Rows.rowSize), {});
    // A guild may have no emblem picture; its row then keeps the place empty.
    if (hasPicture(guild.emblem)) put(row, fitInto(getCCSpriteByID(guild.emblem), EmblemSize), EmblemPlace);
    putFact(row, "B_P_BPMCHENG", guild.name, NameColor, NamePlace, NameRoom);
    putFact(row, "B_P_BZHU", guild.leaderName, TextColor::Green, LeaderPlace, NameRoom);
    putFact(row, "B_P_BPDJI", std::to_string(guild.level), TextColor::Green, LevelPlace, NumberRoom);
    putFact(row, "B_P_BPCYUAN", strFormat("%d/%d", guild.memberCount, guild.memberLimit), MembersColor,
            MembersPlace, NumberRoom);
    // The buttons copy the id, since `guild` is only a reference into the page being shown.
    put(row, textButton("B_P_SQING", [this, id = guild.gangId] { apply(id); }), ApplyPlace);
    put(row, textButton("B_P_CHAAKN", [this, id = guild.gangId] { view(id); }), ViewPlace);
}

void GangListView::applied(const StatusMessage& result) {
    if (!result.message.empty()) notify(result.message);
    if (result.status == 1) UIViewControll::updataAllData(); // the guild may have admitted the player at once
}

void GangListView::offerMissingItem(const FoundingResult& refusal) {
    // Only a refusal that names goods leads to an offer; without a goods id there is nothing to
    // buy.
    if (refusal.status != 0 || refusal.goodsId == 0) return;
    showBuyAlert(this, {refusal.goodsId, refusal.unitPrice, refusal.currency, refusal.buyId},
                 showPurchaseResult, MostTokens, "购买数量");
}

void GangListView::founded(const FoundingResult& result) {
    // The window can't be changed yet, as the id may still be missing. The message is kept so that
    // `followMembership` can raise it again later.
    hasFounded = true;
    if (!result.message.empty()) congratulation = notify(result.message);
}

/** The guild's id comes with the player's figures, and its window can't ask for anything before. */
void GangListView::followMembership(float) {
    // A player admitted by another guild also becomes a member, but without `hasFounded` only the
    // button disappears and the list stays open.
    const bool isMember = player().gangId > 0;
    foundButton->setVisible(!isMember);
    if (!isMember || !hasFounded) return;
    // Reset before the windows change, so that a further call can't open the guild's window twice.
    hasFounded = false;
    openGuildWindow();
    closeWindow();
    if (congratulation) congratulation->getModalLayer()->show(); // over the new window
}

// --- what the player does

void GangListView::apply(int gangId) {
    // Sent directly with phase 0, not through `exchange`, so the player is not asked to confirm.
    GameAction::Action2803(GuildDeed::Apply, 0, gangId, player().userId, 0, "")
        .then(this, &GangListView::applied);
}

void GangListView::view(int gangId) {
    make<GangUIModel>()->showGangDetail(gangId);
    closeWindow();
}

void GangListView::askForName() {
    askForText(CCLocalizedString("B_P_CJBPAI"), CCLocalizedString("B_P_SRXCJDBPMC"), LongestName,
               on(this, &GangListView::found));
}

void GangListView::found(const std::string& name) {
    // The name is copied, because the request is made again for each phase, after `found` has
    // returned.
    const auto request = [name](int phase) {
        return GameAction::Action2801(GuildCharter::Found, phase, 0, name, FirstEmblem);
    };
    // The exchange shows no result of its own, since `founded` shows the message and holds on to
    // it. A refusal appears as a tip and may bring the offer to buy what is missing.
    exchange(this, request, &GangListView::founded,
             {.title = "A_TSHI",
              .result = Exchange::NotAtAll,
              .refusal = Exchange::AsTip,
              .onRefusal = [this](const FoundingResult& refusal) { offerMissingItem(refusal); },
              .afterYes =
                  [name](const std::function<void()>& proceed) {
                      // With an empty name the exchange stops here, even after a yes.
                      if (!name.empty()) proceed();
                  }});
}
