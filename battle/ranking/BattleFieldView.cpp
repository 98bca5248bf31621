/*
 * Lists battle reports page by page, each as a row with a seal, a sentence and a button that
 * replays the battle. RankingPage asks the server and calls show(), which hands the reports to the
 * list with fillRow() as the builder of a row. reportText() picks the sentence from Wordings and
 * puts in the age and the opponent.
 */
#include "battle/ranking/BattleFieldView.h"

#include "GameUIs/areas/startBattle.h"
#include "SkeletonFramework/UIWrapper/fit.h"

using Report = CThreeBattleData;
constexpr struct {
    int kind, result;
    const char* key;
} Wordings[] = {
    {Report::Challenged, Report::Won, "W_S_ZBSLXX"},
    {Report::Challenged, Report::Lost, "W_S_ZBSBXX"},
    {Report::Defended, Report::Won, "W_S_ZBSLXXED"},
    {Report::Defended, Report::Lost, "W_S_ZBSBXXED"},
};

constexpr int Minute = 60, Hour = 60 * Minute, Day = 24 * Hour;
constexpr int LastInMinutes = 24 * Minute;

// On a row.
constexpr int SealPicture = 60215;
constexpr Size SealSize{30, 30};
constexpr Point SealPlace{34, 21}, TextPlace{58, 21}, WatchPlace{362, 21};
constexpr float TextWidth = 272;

// Counts the unit that has begun, so an age of 0 or more gives at least 1: 90 seconds are 90 / 60
// + 1 = 2 minutes, and 30 seconds are 1.
static std::string ageText(int seconds) {
    if (seconds > Day) return strFormat(CCLocalizedString("W_S_T"), seconds / Day + 1);
    if (seconds > LastInMinutes) return strFormat(CCLocalizedString("W_S_XS"), seconds / Hour + 1);
    return strFormat(CCLocalizedString("W_S_F"), seconds / Minute + 1);
}

std::string reportText(const Report& report) {
    for (const auto& [kind, result, key] : Wordings)
        if (kind == report.kind && result == report.result)
            return strFormat(CCLocalizedString(key), ageText(report.age), report.opponent);
    return "";
}

static void fillRow(const Report& report, TableCellLayer* row) {
    put(row, getCCSpriteByID(SealPicture, SealSize), SealPlace);
    put(row, shrinkToWidth(CCLabelExt::create(reportText(report)), TextWidth), TextPlace)->setAnchor(0, 0.5f);
    // The id is copied into the button, which so does not depend on how long the report lives.
    const auto watch = [id = report.battleId] { startBattle({id}, {.skip = true, .report = true}); };
    put(row, textButton("M_P_GKAN", watch), WatchPlace);
}

bool BattleFieldView::init() {
    RankingPage::init();
    list = put(this, make<PagedList>(), {});
    return true;
}

void BattleFieldView::show(const CThreeSortSysData& arena) {
    showSupTipLabel(int(arena.reports.size()), CCLocalizedString("RANKING_NO_REPORTS"));
    list->showAll(arena.reports, fillRow);
}
