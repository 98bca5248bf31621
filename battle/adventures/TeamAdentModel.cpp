/*
 * Fills the cells of an AreaPage with the storeys of a team area and the buttons for teams. Being
 * in a team decides whether a cell offers to found one or to fight; each button's way first notes
 * the storey in CPublicData through noteStorey(). Founding ends in a packet that cmdHandle()
 * passes to founded(), which closes this window and opens the team's.
 */
#include "battle/adventures/TeamAdentModel.h"

#include "GameUIs/guide/BeginnersGuide.h"
#include "GameUIs/messages/Exchange.h"
#include "GameUIs/windows/WayBack.h"
#include "battle/adventures/challenges.h"
#include "battle/teams/CreateTeamLayer.h"
#include "battle/teams/startTeamBattle.h"
#include "core/requests/BattleRequests.h"

constexpr Point BuyPlace{383, 162}, TriesPlace{14, 247};
constexpr int ButtonZ = 10, TriesZ = 101;

constexpr int GuideReply = 1205, FoundedReply = 8702;
constexpr int TeamListTab = 0, TeamRoomTab = 1;

bool TeamAdentModel::init() {
    AreaPage::init(Team);
    // The target is taken just once: resetting it to -1 keeps the next page that opens from
    // inheriting it.
    target = CPublicData::instance()->getTeamTargetId();
    CPublicData::instance()->setTeamTargetId(-1);
    put(this, textButton("A_TZCU", on(this, &TeamAdentModel::buyTry)), BuyPlace, ButtonZ);
    tries = put(this, CCLabelExt::create(""), TriesPlace, TriesZ);
    tries->setAnchor(0, 0.5f);
    tries->setColor(TextColor::Green);
    return true;
}

// --- what the server answers

void TeamAdentModel::stagesChanged() {
    tries->setText(strFormat(CCLocalizedString("A_JRKTZFBCS"), area.trailer1));
}

_ItemBox TeamAdentModel::cellOf(size_t index) {
    // The buttons keep the id rather than the index, so they still mean the same storey if the
    // list is filled anew.
    const int id = stages[index].id;
    const bool isInTeam = !CMainSceneInfo::instance()->teamList.empty();
    return {.extraLine = {.text = stages[index].name, .color = TextColor::Gold},
            .buttons = {isInTeam ? cellButton("M_O_TZHAN", true, [this, id] { challenge(id); })
                                 : cellButton("F_CJ", true, [this, id] { createTeamUI(id); }),
                        cellButton("F_JR", !isInTeam, [this, id] { join(id); })}};
}

void TeamAdentModel::cmdHandle(ByteArray* packet) {
    if (packet->tag == FoundedReply) founded(readReply<StatusMessage>(*packet));
    if (packet->tag == GuideReply) BeginnersGuide::setGuideIndex(0);
}

void TeamAdentModel::founded(const StatusMessage& result) {
    // Status 0 with a text is shown as a refusal. Any status but 1 ends here, and the page stays
    // open.
    if (result.status == 0 && !result.message.empty()) notify(result.message);
    if (result.status != 1) return;
    leaveForTeam(TeamRoomTab);
    UIViewControll::updataAllData();
}

// --- what the player does

static void noteStorey(int storeyId) {
    CPublicData::instance()->setStroeyId(storeyId);
    CPublicData::instance()->setWindowsID(WindowId::None);
}

void TeamAdentModel::leaveForTeam(int tab) {
    closeWindow();
    openWindow("team", tab);
}

void TeamAdentModel::join(int storeyId) {
    noteStorey(storeyId);
    leaveForTeam(TeamListTab);
}

void TeamAdentModel::createTeamUI(int storeyId) {
    noteStorey(storeyId);
    // No reply is awaited here; the outcome arrives as packet 8702 in cmdHandle().
    CreateTeamLayer::create()->setcurMask(storeyId);
}

void TeamAdentModel::challenge(int storeyId) {
    noteStorey(storeyId);
    // A team's battle may not be skipped, and the guide isn't told of it, as tellsGuide keeps its
    // default.
    startTeamBattle(this, storeyId, challengeFlags(false));
}

void TeamAdentModel::buyTry() {
    exchange(this, GameAction::Action8712, [this] { Action5004(); }, {.title = "A_TSHI"});
}
