#include "commerce/rewards/SignCalendar.h"

#include "GameUIs/Page.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "commerce/rewards/records.h"

// Below the month stand the days of the week, and below them six weeks. The last two cells, which no month
// reaches, hold the sum.
constexpr int Weekdays = 7, Weeks = 6, SumCells = 2;
constexpr Size Cell{38, 20};
constexpr float Left = 150, Right = Left + Weekdays * Cell.width;
constexpr float Bottom = 70, WeekdaysBottom = Bottom + Weeks * Cell.height;
constexpr float MonthBottom = WeekdaysBottom + Cell.height, Top = MonthBottom + Cell.height + 6;
constexpr Point MonthPlace{Left + 6, (MonthBottom + Top) / 2};
constexpr Point SumPlace{Right - Cell.width, Bottom + Cell.height / 2};
constexpr Point NumberShift{7, 0}, MarkShift{-8, 0}; // from the middle of a cell

constexpr Color LineColor{77, 77, 77};
constexpr int TickPicture = 60209, CrossPicture = 60205;
constexpr Size MarkSize{14, 14};

/** Week -1 is the line of the weekdays. */
static Point middleOf(int week, int weekday) {
    return {Left + Cell.width * (float(weekday) + 0.5f), WeekdaysBottom - Cell.height * (float(week) + 0.5f)};
}

static Node* grid() {
    Lines* lines = Lines::create();
    for (float y = Bottom; y <= MonthBottom; y += Cell.height) lines->add({Left, y}, {Right, y}, LineColor);
    lines->add({Left, Top}, {Right, Top}, LineColor);
    for (int column = 0; column <= Weekdays; ++column) {
        const float x = Left + Cell.width * float(column);
        const bool isEdge = column == 0 || column == Weekdays;
        const bool crossesSum = !isEdge && column > Weekdays - SumCells;
        lines->add({x, crossesSum ? Bottom + Cell.height : Bottom}, {x, isEdge ? Top : MonthBottom},
                   LineColor);
    }
    return lines;
}

bool SignCalendar::init() {
    addChild(grid());
    for (int day = 0; day < Weekdays; ++day)
        put(this, CCLabelExt::create(CCLocalizedString(strFormat("Q_D_WEEK%d", day))), middleOf(-1, day))
            ->setColor(TextColor::Gold);
    sheet = put(this, make<Node>(), {});
    return true;
}

void SignCalendar::show(const RewardSignData& state) {
    sheet->removeAllChildren();
    auto* month = put(sheet.get(), CCLabelExt::create(state.month), MonthPlace);
    month->setColor(TextColor::Gold);
    month->setAnchor(0, 0.5f);

    auto* sum = CColorLabel::initColorLb(CCLocalizedString("Q_D_ZQDTS"), TextColor::Gold);
    sum->setColorLabel(std::to_string(state.daysSigned), TextColor::Green);
    sum->setColorLabel(CCLocalizedString("Q_D_T"), TextColor::Gold);
    put(sheet.get(), shrinkToWidth(sum, SumCells * Cell.width), SumPlace)->setAnchor(0.5f, 0.5f);

    for (int cell = 0; cell < Weeks * Weekdays; ++cell) {
        const int64_t index = int64_t(cell) - state.firstCell;
        if (index < 0 || index >= std::ssize(state.days)) continue;
        const NormalSignInfo& day = state.days[index];
        const Point middle = middleOf(cell / Weekdays, cell % Weekdays);
        put(sheet.get(), CCLabelExt::create(std::to_string(day.day)), middle + NumberShift);
        if (day.state != NormalSignInfo::Signed && day.state != NormalSignInfo::Missed) continue;
        const int mark = day.state == NormalSignInfo::Signed ? TickPicture : CrossPicture;
        put(sheet.get(), getCCSpriteByID(mark, MarkSize), middle + MarkShift);
    }
}
