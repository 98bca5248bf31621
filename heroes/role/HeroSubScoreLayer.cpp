/*
 * Fills the window of one category without asking the server for anything. open frames it, init
 * takes copies of the category and the scores, and the table makes a row for each sub-item, joined
 * to its score by scoreOf. The button of a row goes to jumpTo, which checks the player's level
 * before it leaves for another page.
 */
#include "heroes/role/HeroSubScoreLayer.h"

#include "GameUIs/Page.h"
#include "GameUIs/windows/WayBack.h"
#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "core/data/CMainSceneInfo.h"
#include "heroes/role/scoreTexts.h"

constexpr Size WindowSize{300, 200}, DividerSize{260, 1};
constexpr Rect TablePlace{0, 3, 300, 160};
constexpr float RowHeight = 80, TextWidth = 250;
constexpr Point NamePlace{30, 62}, ScorePlace{120, 62}, RecordPlace{30, 44}, TextPlace{30, 34};
constexpr Point RaisePlace{250, 55}, DividerPlace{150, 1};
constexpr int DividerPicture = 60121;

CCModalLayer* HeroSubScoreLayer::open(const CPointCfgInfo& category, const CScoreHeroData& scores) {
    CCModalLayer* window = frame(WindowSize, category.scoreName);
    put(window, make<HeroSubScoreLayer>(category, scores), {}, 1);
    window->show();
    return window;
}

bool HeroSubScoreLayer::init(const CPointCfgInfo& shown, const CScoreHeroData& all) {
    // Both copies must be in place before reloadData, as the cells read them. A later reply to the
    // page beneath doesn't change them.
    category = shown;
    scores = all;
    put(this, CMTableView::create(this, TablePlace.size()), TablePlace.origin())->reloadData();
    return true;
}

CScoreHeroInfo HeroSubScoreLayer::scoreOf(int subId) const {
    // Both ids must match, and the first match wins. Without one a default record is given, so the
    // sub-item still has its row.
    for (const CScoreHeroInfo& each : scores.rows)
        if (each.categoryId == category.scoreValue && each.subId == subId) return each;
    return {};
}

static void jumpTo(const CPointSubCfgInfo& item) {
    // The least level itself is enough: with 30 required, level 29 gets the notice and level 30
    // jumps.
    if (CMainSceneInfo::instance()->level < item.subMinLevel)
        notify(strFormat("该功能要达到%d级才能开启哦", item.subMinLevel));
    else
        jumpToPage(item.subPageRowId);
}

float HeroSubScoreLayer::cellSizeForTable(CMTableView*, unsigned) { return RowHeight; }

CMTableViewCell* HeroSubScoreLayer::tableCellAtIndex(CMTableView* table, unsigned row) {
    const CPointSubCfgInfo& item = category.subItems.at(row);
    const CScoreHeroInfo score = scoreOf(item.subId);
    // A record of 120 with the note x reads 120(x); without a note the brackets go too.
    const std::string note = score.recordNote.empty() ? "" : "(" + score.recordNote + ")";
    CMTableViewCell* cell = table->emptyCell();
    if (row > 0)
        put(cell, DecoratedBox::decoratedBoxWithFile(DividerPicture, DividerSize.width, DividerSize.height),
            DividerPlace);
    put(cell, scoreName(item.subName), NamePlace);
    put(cell, scoreLine("当前评分: ", std::to_string(score.score)), ScorePlace);
    put(cell, scoreLine(strFormat("%d段记录: ", score.recordStage), std::to_string(score.record) + note),
        RecordPlace);
    put(cell, scoreDescription(item.subText, TextWidth), TextPlace);
    put(cell, textButton("去提升", [item] { jumpTo(item); }), RaisePlace);
    return cell;
}
