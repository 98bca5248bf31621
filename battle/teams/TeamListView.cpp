/*
 * Lists the teams of one storey page by page and lets the player join one. Polling and the list's
 * own requests both go through askFor, and reloadUI hands the answer to the list, which has
 * fillRow fill the rows. A press on a row leads through joinEvent to joined, which updates
 * everything or, after a refusal, reloads the list. The storey is taken from CPublicData in init,
 * so it must be set before the page is made.
 */
#include "battle/teams/TeamListView.h"

#include "SkeletonFramework/UIWrapper/CCLabelExtHTML.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "battle/teams/CTeamGernalData.h"
#include "battle/teams/CTeamInfoData.h"
#include "battle/teams/CreateTeamLayer.h"
#include "core/requests/BattleRequests.h"

constexpr PagedList::Layout Rows{.firstRow = {212.5f, 235}, .rowSize = {405, 45}, .pager = {150, 3, 120, 20}};
constexpr Point CreatePlace{35.5f, 13};

// On a row.
constexpr int SealPicture = 60215;
constexpr float SealScale = 0.65f;
constexpr Point SealPlace{15, 22}, JoinPlace{379.5f, 22};
// The heights are 0 because write uses only the origin and the width.
constexpr Rect NameBox{35, 23, 120, 0}, CountBox{160, 23, 100, 0};
constexpr Rect LineA{35, 5, 120, 0}, LineB{160, 5, 190, 0}, LineC{250, 23, 100, 0};
constexpr Color NameColor{10, 254, 254}, FullColor{254, 1, 1}, LineCColor{254, 200, 12};

constexpr float FirstPoll = 15, LaterPoll = 20; // seconds; the latter once the player has done something

bool TeamListView::init() {
    TeamPage::init();
    setContentSize(PageSize);
    storeyId = CPublicData::instance()->getStroeyId();
    // Takes the value out, so a page made later without a storey of its own gets 0 and not this
    // one.
    CPublicData::instance()->setStroeyId(0);
    list = put(this, make<PagedList>([this](int, int page) { return askFor(page, false); }, Rows), {});
    list->onTurn([this] { polling.every(LaterPoll); });
    put(this, textButton("D_J_CHUANGJIANG", [] { CreateTeamLayer::create(); }), CreatePlace);
    return true;
}

void TeamListView::startGameAction() {
    TeamPage::startGameAction();
    // This runs again when the player has founded a team, which sets the interval back from 20 to
    // 15 seconds.
    polling.every(FirstPoll);
    polling.ask();
}

Sent TeamListView::askFor(int page, bool quietly) {
    return Polling::send(quietly, GameAction::Action8703, Rows.pageSize, page, storeyId)
        .then(this, &TeamListView::reloadUI);
}

// --- what the server answers

void TeamListView::reloadUI(const CTeamInfoData& page) {
    showSupTipLabel(int(page.teams.size()), CCLocalizedString("S_ZWDW"));
    list->show(page.pageCount, page.teams,
               [this](const CTeamInfoDetail& team, TableCellLayer* row) { fillRow(team, row); });
}

static void write(Node* row, const std::string& markup, Color color, const Rect& box) {
    auto* label = CCLabelExtHTML::create(markup, "Arial", 12, color);
    label->setAnchor(0, 0);
    // The origin is the label's lower left corner. A long name shrinks to 120 points and so ends
    // at 35 + 120 = 155, short of the count at 160.
    put(row, shrinkToWidth(label, box.width), box.origin());
}

void TeamListView::fillRow(const CTeamInfoDetail& team, TableCellLayer* row) {
    const int count = int(team.members.size());
    const bool isFull = count >= TeamPoint::Rows;
    put(row, getCCSpriteByID(SealPicture), SealPlace)->setScale(SealScale);
    write(row, CCLocalizedString("S_DWU") + team.name, NameColor, NameBox);
    write(row, strFormat("%s%d/%d", CCLocalizedString("S_DQRS"), count, TeamPoint::Rows),
          isFull ? FullColor : TextColor::Green, CountBox);
    write(row, team.lineA, TextColor::White, LineA);
    write(row, team.lineB, TextColor::White, LineB);
    write(row, team.lineC, LineCColor, LineC);
    // The id is copied, as the button can be pressed long after the answer that `team` refers to.
    auto* join = textButton(isFull ? "F_MY" : "F_JR", [this, id = team.teamId] { joinEvent(id); });
    put(row, join, JoinPlace)->setDisable(isFull);
}

void TeamListView::joined(const StatusMessage& result) {
    notify(resultText(result.status == 1, result.message));
    if (result.status == 1) return UIViewControll::updataAllData(); // the storeys go by the player's team
    // A refusal may mean that the list is out of date, so it is fetched again at once.
    polling.every(LaterPoll);
    polling.ask();
}

// --- what the player does

void TeamListView::joinEvent(int teamId) {
    if (teamId != 0) GameAction::Action8704(teamId).then(this, &TeamListView::joined);
}
