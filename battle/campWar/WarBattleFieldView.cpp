/*
 * Lists the battles of one camp's war in a window of its own. Opening it sends the first request
 * and the refresh button repeats it; each reply replaces the rows of the table. A row with a
 * battle id also gets a button that starts the replay.
 */
#include "battle/campWar/WarBattleFieldView.h"

#include "GameUIs/Page.h"
#include "GameUIs/areas/startBattle.h"
#include "SkeletonFramework/UIWrapper/Floating.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "battle/RowTable.h"
#include "battle/campWar/records.h"
#include "core/requests/BattleRequests.h"

constexpr Size WindowSize{435, 292};
constexpr Point TitlePlace{217.5f, 277}, RefreshPlace{370, 32};
constexpr Rect TableFrame{32.5f, 50, 370, 200};
// The text ends at 8 + 295 = 303 at most, which keeps it clear of the button centred on 337.5.
constexpr float RowHeight = 30, TextX = 8, TextWidth = 295, WatchX = 337.5f;
constexpr int RulePicture = 60163;

static void fillRow(const CampBattleDetail& battle, Node* row) {
    const float y = RowHeight / 2;
    put(row, getCCSpriteByID(RulePicture, {TableFrame.width, 1}), {TableFrame.width / 2, 1});
    put(row, shrinkToWidth(CCLabelExt::create(battle.description), TextWidth), {TextX, y})
        ->setAnchor(0, 0.5f);
    if (battle.battleId.empty()) return;
    // The button keeps its own copy of the id, as it may be pressed long after this call has
    // ended.
    put(row, textButton("ZYZ_CK", [id = battle.battleId] { startBattle({id}); }), {WatchX, y});
}

bool WarBattleFieldView::init(const std::string& camp) {
    CCModalLayer::init(WindowSize);
    campId = camp;
    initBgImageAndCloseButton();
    put(this, BitmapLabel::create(CCLocalizedString("ZYZ_ZB"), FIT_STR("content", "fnt")), TitlePlace, 1);
    table = put(this, make<RowTable>(TableFrame.size(), RowHeight), TableFrame.origin(), 1);
    put(this, textButton("ZYZ_SX", on(this, &WarBattleFieldView::gameAction)), RefreshPlace, 1);
    show();
    closeAt(PageEnds | SceneSwitches | LogOut, this, [this] { dimiss(); });
    // Comes after the table is made, since the reply is shown in it.
    gameAction();
    return true;
}

void WarBattleFieldView::gameAction() {
    GameAction::Action3102OfCamp(campId).then(this, &WarBattleFieldView::showBattles);
}

void WarBattleFieldView::showBattles(const CampBattleField& field) {
    // Without a list, the server's message becomes the only row. Its battle id stays empty, so
    // fillRow() gives it no button.
    const auto rows = field.hasList == 1 ? field.battles : std::vector{CampBattleDetail{field.message}};
    // The function owns a copy of the rows and so doesn't depend on the reply or on this call's
    // local list.
    table->show(rows.size(), [rows](size_t index, Node* row) { fillRow(rows[index], row); });
    table->scrollToLasttIndex(); // to the top, where new battles appear
}
