/*
 * Fetches the arena's answer and passes it to the page that derives from this one.
 * startGameAction() asks through gameAction(), and the answer first redraws the standing and then
 * goes to the page's own show(). A derived page can call gameAction() again after a change to be
 * filled afresh.
 */
#include "battle/ranking/RankingPage.h"

#include "battle/arenaParts.h"
#include "core/requests/BattleRequests.h"

constexpr int StandingZ = 1;

bool RankingPage::init() {
    ModelView::init();
    setContentSize(PageSize);
    standing = put(this, Node::create(), {}, StandingZ);
    return true;
}

// Rank gets no rectangle here, so its width is 0 and showStanding() skips it.
RankingPage::StandingLayout RankingPage::standingLayout() const {
    return {.streak = {35, 240, 66, 15},
            .points = {106, 240, 80, 15},
            .title = {192, 240, 104, 15},
            .tries = {302, 240, 110, 15}};
}

void RankingPage::startGameAction() {
    ModelView::startGameAction();
    gameAction();
}

void RankingPage::gameAction() {
    GameAction::Action8400().then(this, [this](const CThreeSortSysData& arena) {
        showStanding(arena);
        show(arena);
    });
}

void RankingPage::showStanding(const CThreeSortSysData& arena) {
    // The page is filled again with each answer, so the lines of the last one have to go first.
    standing->removeAllChildren();
    const auto add = [this](const char* key, const std::string& value, const Rect& room) {
        if (room.width > 0) put(standing.get(), statLine(key, value, room.width), room.origin());
    };
    const StandingLayout layout = standingLayout();
    add("当前排名:", std::to_string(arena.rank), layout.rank);
    add("W_S_LS", std::to_string(arena.streak), layout.streak);
    add("W_S_JF", std::to_string(arena.points), layout.points);
    add("W_S_CH", arena.title, layout.title);
    add("W_S_SYTZCS", std::to_string(arena.tries), layout.tries);
}
