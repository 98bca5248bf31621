/*
 * Shows the guild's applicants as a list with two buttons on each row. Starting the page requests
 * the list; the reply is stored and the list view then asks for its rows. An answer to an
 * applicant goes out through `exchange`, with `reload` passed along to fetch the list anew.
 */
#include "guild/hall/ApplyIntoGangView.h"

#include "GameUIs/messages/Exchange.h"
#include "core/data/CMainSceneInfo.h"
#include "core/requests/GuildRequests.h"
#include "guild/hall/rows.h"

constexpr Rect ListArea{7.5f, 10, 410, 240};
// On a row.
constexpr Size RowSize{ListArea.width, 46};
// Facts stand in two columns and two lines, at heights 23 and 7; the buttons share the upper
// height.
constexpr Point NamePlace{50, 23}, RatingPlace{50, 7}, LevelPlace{165, 23}, RankingPlace{165, 7},
    AcceptPlace{317, 23}, RefusePlace{375, 23};
constexpr float FactRoom = 110;

bool ApplyIntoGangView::init() {
    ModelView::init();
    setContentSize(PageSize);
    gangId = CMainSceneInfo::instance()->gangId;
    rows = put(this, engine::ListView::create({ListArea.width, ListArea.height}, this), ListArea.origin());
    return true;
}

void ApplyIntoGangView::startGameAction() {
    ModelView::startGameAction();
    reload();
}

void ApplyIntoGangView::reload() {
    GameAction::Action2806(gangId).then(this, &ApplyIntoGangView::showApplicants);
}

void ApplyIntoGangView::showApplicants(const CGangAplicaData& list) {
    // Stored before the rows are reloaded, because `rowCount` and `rowNode` read from it.
    applicants = list.applicants;
    showSupTipLabel(int(applicants.size()), CCLocalizedString("B_P_ZSMYSQ"));
    rows->reload();
}

Node* ApplyIntoGangView::rowNode(engine::ListView*, int index) {
    const CGangAplicaDetail& applicant = applicants[index];
    Node* row = portraitRow(RowSize, applicant.portrait);
    putFact(row, "", applicant.name, TextColor::Green, NamePlace, FactRoom);
    putFact(row, "R_M_PF", std::to_string(applicant.rating), TextColor::Gold, RatingPlace, FactRoom);
    putFact(row, "W_Y_DJ", std::to_string(applicant.level), TextColor::Gold, LevelPlace, FactRoom);
    putFact(row, "B_P_SJPM", std::to_string(applicant.ranking), TextColor::Gold, RankingPlace, FactRoom);
    // Copied for the buttons: `applicant` refers into a vector that the next reply replaces.
    const int id = applicant.userId;
    put(row, textButton("A_JSHOW", [this, id] { answer(id, GuildDeed::Accept); }), AcceptPlace);
    put(row, textButton("A_JJUE", [this, id] { answer(id, GuildDeed::Refuse); }), RefusePlace);
    return row;
}

void ApplyIntoGangView::answer(int userId, GuildDeed::Type deed) {
    // Holds copies of all it needs and leaves only the phase for `exchange` to fill in.
    const auto request = [deed, id = gangId, userId](int phase) {
        return GameAction::Action2803(deed, phase, id, userId, 0, "");
    };
    exchange(this, request, &ApplyIntoGangView::reload, {.title = "A_TSHI"});
}
