/*
 * Lays out two columns of ranks from a local table and sends the player's exchanges and reward
 * claims to the server. The columns share addColumn and differ just in their row of `Columns`:
 * which track they filter by, which question they ask and where they stand. A press on a row goes
 * through a question before buy sends anything, while collect sends its request at once.
 */
#include "guild/ranks/PopOfficalLayer.h"

#include "GameUIs/Page.h"
#include "GameUIs/lists/Grid.h"
#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/requests/GuildRequests.h"
#include "core/tables/GoodsTables.h"
#include "guild/ranks/COfficialInfoData.h"
#include "guild/ranks/PopOfficalPoint.h"

// Public in the class, because the table below is built outside it.
struct PopOfficalLayer::Column {
    int track;
    const char *title, *question;
    float titleX, rowX, pagerX;
};
constexpr PopOfficalLayer::Column Columns[] = {
    {RankTrack::Government, "F_GFZW", "A_GZDHTS", 115, 20, 50},
    {RankTrack::Jianghu, "F_JHZW", "A_JHDHTS", 320, 240, 270},
};
constexpr float TitleY = 225, FirstRowY = 175, RowHeight = 30, PagerY = 5;
constexpr int RowCount = 5;
constexpr Size PagerSize{100, 20};
constexpr Point PointsPlace{30, 240}, RewardPlace{30, 210}, DividerPlace{212.5f, 130};
constexpr Size DividerSize{2, 200};
constexpr int DividerPicture = 60188, RulePicture = 60163;

// On a row, from the left end of its name.
constexpr Point ButtonPlace{130, 0}, RulePlace{80, -15};
// The line is centred 80 from the start of the name and is 180 wide, so it runs from -10 to 170.
// On the page that is 10 to 190 in the first column and 230 to 410 in the second, clear of the
// divider at 212.5.
constexpr Size RuleSize{180, 2};
constexpr float NameWidth = 95;

bool PopOfficalLayer::init() {
    ModelView::init();
    setContentSize(PageSize);
    put(this, textButton("F_CKJF", [] { make<PopOfficalPoint>(); }), PointsPlace);
    put(this, textButton("F_LQJL", on(this, &PopOfficalLayer::collect)), RewardPlace);
    put(this, DecoratedBox::decoratedBoxWithFile(DividerPicture, DividerSize.width, DividerSize.height),
        DividerPlace);
    for (const Column& column : Columns) addColumn(column);
    return true;
}

void PopOfficalLayer::addColumn(const Column& column) {
    put(this, CCLabelExt::create(CCLocalizedString(column.title), "Arial", 18), {column.titleX, TitleY})
        ->setColor(TextColor::Gold);
    const GridLayout rows{.first = {column.rowX, FirstRowY},
                          .step = {0, RowHeight},
                          .columns = 1,
                          .rows = RowCount,
                          .pager = {{column.pagerX, PagerY}, PagerSize},
                          .picture = 0};
    // Both tracks lie in the same table; a rank of the other track is passed over and takes no
    // row.
    const auto isOnTrack = [&](const COfficialInfoDetail& rank) { return rank.rankShort2 == column.track; };
    // The question is copied into the filler, and each button copies its rank, so a later press
    // does not depend on this call's variables.
    const auto fill = [this, question = column.question](const COfficialInfoDetail& rank, Node* row) {
        // Anchored at its left end, so names of different length begin in line; the width limit of
        // 95 keeps them from running under the button at 130.
        put(row, shrinkToWidth(CCLabelExt::create(rank.rankName, "Arial", 15), NameWidth), {})
            ->setAnchor(0, 0.5f);
        put(row, textButton("F_DH", [this, rank, question] { buy(rank, question); }), ButtonPlace);
        put(row, getCCSpriteByID(RulePicture, RuleSize), RulePlace);
    };
    put(this, make<SlotGrid>(rows), {})->showAll(COffcialInfoData::instance()->ranks, isOnTrack, fill);
}

void PopOfficalLayer::buy(const COfficialInfoDetail& rank, const char* questionKey) {
    // The id is copied, as the player answers the question after buy has returned.
    const auto send = [this, id = rank.rankId] {
        GameAction::Action8201(id).then(this, [](const StatusMessage& result) {
            notify(resultText(result.status == 1, result.message));
        });
    };
    // The text takes the rank's value first and its name second, so translations must keep that
    // order. The question closes together with this window.
    ask(strFormat(CCLocalizedString(questionKey), rank.rankValue1, rank.rankName), on(this, send))
        ->closeWith(this);
}

void PopOfficalLayer::collect() {
    GameAction::Action8202().then(this, [](const StatusMessage& result) {
        notify(resultText(result.status == 1, result.message));
        // The player's data is fetched anew after a status of 1; a refusal just shows its message.
        if (result.status == 1) UIViewControll::updataAllData();
    });
}
