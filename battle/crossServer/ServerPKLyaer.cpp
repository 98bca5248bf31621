/*
 * Shows the contest's rules beside a portrait, with one of two buttons below. The server's entry
 * decides which button is seen: starting the page asks for it, and reloadUI applies the answer. A
 * press sends its kind and names reload as the follow-up.
 */
#include "battle/crossServer/ServerPKLyaer.h"

#include "GameUIs/Page.h"
#include "GameUIs/goods/popups.h"
#include "GameUIs/messages/Exchange.h"
#include "battle/crossServer/contestPopups.h"
#include "battle/crossServer/records.h"
#include "core/requests/BattleRequests.h"

constexpr Point HeroinePlace{85, 135}, ButtonPlace{385, 15};
constexpr Rect RulesFrame{170, 40, 250, 200};
constexpr int RulesText = 5;
constexpr int SignUpTag = 1101, HandInTag = 1102;

bool ServerPKLyaer::init() {
    ModelView::init();
    setContentSize(PageSize);
    put(this, getCCSprite(FIT_STR("pay_ui", "png")), HeroinePlace);

    auto* rules = CScrollTextLabel::CScrollTextLabelWithFrame(RulesFrame);
    rules->setContetColor(RulesColor);
    rules->setHtmlDelegate(this);
    rules->setHtmlContent(contestRules(RulesText));
    addChild(rules, 1);

    signUp = put(this, textButton("M_P_GLEI", [this] { enterAs(SignUp); }), ButtonPlace, 1, SignUpTag);
    handIn = put(this, textButton("M_P_TB", [this] { enterAs(HandIn); }), ButtonPlace, 1, HandInTag);
    // An empty entry has signedUp 0, so until the first answer the sign-up button shows and the
    // other, at the same place, is hidden.
    reloadUI({});
    return true;
}

void ServerPKLyaer::startGameAction() {
    ModelView::startGameAction();
    reload();
}

// --- what the server answers

void ServerPKLyaer::reload() { GameAction::Action1801().then(this, &ServerPKLyaer::reloadUI); }

void ServerPKLyaer::reloadUI(const ContestEntry& entry) {
    rewardId = entry.rewardId;
    signUp->setVisible(entry.signedUp == 0);
    handIn->setVisible(entry.signedUp != 0);
}

// --- what the player does

void ServerPKLyaer::enterAs(Kind kind) {
    exchange(this, [kind](int phase) { return GameAction::Action1802(kind, phase); }, &ServerPKLyaer::reload,
             {.anyStatus = true});
}

void ServerPKLyaer::ccLabelExtHTMLTouchedEnded(CCLabelExtHTML*, const _CSringHTML& cell) {
    // Touched text with tag 0 opens nothing. The reward is that of the latest entry, or 0 before
    // one has come.
    if (cell.tag != 0) showGoodsPopup(rewardId, {.page = this, .left = true});
}
