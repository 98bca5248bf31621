/*
 * Compares what another player's heroes wear with the viewer's own. Request 1601 brings both
 * players at once, and initLookEuipInfo() hands the heroes to the two ObservedOutfit halves and
 * keeps the other player for the buttons. Until that reply showDetails() and write() do nothing,
 * while befriend() needs only the user id. Each half reports taps to inspect(), which asks the
 * server about the piece before it opens a popup.
 */
#include "heroes/observing/ObservedPlayer.h"

#include "GameUIs/goods/popups.h"
#include "GameUIs/windows/MenuWindow.h"
#include "GameUIs/windows/ModelUI.h"
#include "GameUIs/windows/WayBack.h"
#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/data/CGoodsDetailInfo.h"
#include "core/requests/HeroRequests.h"
#include "core/requests/ItemRequests.h"
#include "core/requests/SocialRequests.h"
#include "core/tables/GoodsTables.h"
#include "core/tables/cultivation.h"

constexpr Size SlotStep{168, 43};
// The right side is the left one moved by 230 points, so a change to one has to be made to the
// other to keep the halves alike.
constexpr ObservedOutfit::Layout OtherSide{{{15, 230}, SlotStep}, {46, 75}, {49, 35}},
    OwnSide{{{245, 230}, SlotStep}, {276, 75}, {279, 35}};
constexpr Point DetailsPlace{40, 20}, FriendPlace{100, 20}, LetterPlace{160, 20}, DividerPlace{214, 130};
constexpr Size DividerSize{2, 200};
constexpr int DividerPicture = 60188;

// In the window of details.
constexpr Size DetailsSize{160, 220};
constexpr Point FirstLine{14, 150};
constexpr float LineStep = 28;

constexpr int AsFriend = 0;

bool ObservedPlayer::init() {
    ModelView::init();
    setContentSize(PageSize);
    other = put(this, make<ObservedOutfit>(OtherSide, [this](int itemId) { inspect(itemId, false); }), {});
    own = put(this, make<ObservedOutfit>(OwnSide, [this](int itemId) { inspect(itemId, true); }), {});
    put(this, DecoratedBox::decoratedBoxWithFile(DividerPicture, DividerSize.width, DividerSize.height),
        DividerPlace);
    put(this, textButton("M_J_CKXQ", on(this, &ObservedPlayer::showDetails)), DetailsPlace);
    put(this, textButton("M_J_JIAY", on(this, &ObservedPlayer::befriend)), FriendPlace);
    put(this, textButton("M_J_YOUJIAN", on(this, &ObservedPlayer::write)), LetterPlace);
    return true;
}

void ObservedPlayer::startGameAction() {
    ModelView::startGameAction();
    // Once the reply has come, starting the page again keeps it and sends nothing.
    if (!player) GameAction::Action1601(getLookUserID()).then(this, &ObservedPlayer::initLookEuipInfo);
}

void ObservedPlayer::endGameAction() {
    ModelView::endGameAction();
    // The details are a window of their own and wouldn't go with the page. The weak reference is
    // null when none is open.
    if (details) details->dimiss();
}

// --- what the server answers

void ObservedPlayer::initLookEuipInfo(const CLookEquipInfo& reply) {
    player = reply.other;
    other->setHeroes(reply.other.heroes);
    own->setHeroes(reply.own.heroes);
}

// --- what the player does

/** The popup covers the other half, so that the piece stays in sight. */
void ObservedPlayer::inspect(int itemId, bool isOwn) {
    // User id 0 asks for one of the viewer's own pieces.
    GameAction::Action2011(itemId, isOwn ? 0 : getLookUserID(), 0, 0, 0)
        .then(this, [this, isOwn](const CGoodsDetailInfo& piece) {
            showGoodsPopup(piece, {.page = this,
                                   .left = isOwn,
                                   .nameColor = TextColor::Gold,
                                   .as = PopupOptions::As::equipment});
        });
}

void ObservedPlayer::showDetails() {
    if (!player) return;
    // Cultivation belongs to the hero on show, while name, level and rank belong to the player.
    // Without a hero the stage reads 0 and the cultivation has the word for nothing.
    const CLookOthPet* hero = other->hero();
    const int stage = hero ? hero->cultivationStage : 0;
    const auto* cultivation =
        hero ? cultivationRow(hero->cultivationLevel, stage, CultivationRows::Offered) : nullptr;
    const auto* rank =
        findBy(COffcialInfoData::instance()->ranks, &COfficialInfoDetail::rankId, player->rankId);
    const std::string none = CCLocalizedString("A_NOTHING");
    const std::pair<const char*, std::string> lines[] = {
        {"R_M_MZ", player->name},
        {"R_M_JB", strFormat("Lv%d", player->level)},
        {"R_M_GZ", rank ? rank->rankName : none},
        {"R_M_XWHD", cultivation ? cultivation->xiuWeiName : none},
        {"R_M_XWDJ", std::to_string(stage)},
    };

    closeDetailPopup();
    details = frame(DetailsSize, "M_J_CKXQ");
    // Five lines go down from y 150 in steps of 28, so the last stands at 38. Each may be 160 - 2
    // * 14 = 132 wide, which leaves the same margin on both sides.
    for (Point place = FirstLine; const auto& [key, value] : lines) {
        shrinkToWidth(put(details.get(), captioned(key, value, TextColor::White), place),
                      DetailsSize.width - 2 * FirstLine.x);
        place.y -= LineStep;
    }
    details->show();
}

void ObservedPlayer::befriend() {
    // The server's message is shown whatever the status, so a refusal is told in the same way as a
    // success.
    GameAction::Action4002(getLookUserID(), "", AsFriend).then(this, [](const StatusMessage& result) {
        notify(result.message);
    });
}

void ObservedPlayer::write() {
    if (!player) return;
    // The id replaces that of the window which led here, so ObPlayerUIModel finds neither friends
    // nor ranking to reopen when it closes.
    CPublicData::instance()->setWindowsID(WindowId::Observing);
    // The name is stored before the letter window is made, so it is there from that window's
    // start.
    strExtern = player->name;
    make<ModelUI>(2, MenuWindow::Letter);
    closeWindow();
}
