/*
 * Asks for achievements by page and type with Action8900 and shows one answer at a time. The same
 * answer brings the types, the rows and the totals, so refreshData renews all three. The list
 * drives the paging through ask, while typeId says which type is meant. A touch finds its record
 * by the row's place, so shown and the rows have to come from the same answer.
 */
#include "commerce/rewards/AchievementModal.h"

#include "GameUIs/goods/popups.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/requests/CommerceRequests.h"

// On the page.
constexpr Point DonePlace{145, 235}, TotalPointsPlace{310, 235}, CardPlace{80, 60};
constexpr PagedList::Layout Rows{
    .firstRow = {274, 205}, .rowSize = {270, 48}, .pageSize = 4, .pager = {214, 10, 120, 20}};
// On a row. Texts begin at their places; those at the right end there.
constexpr Point IconPlace{24, 26}, NamePlace{48, 35}, ConditionPlace{48, 17}, StatePlace{178, 35};
constexpr Point PointsPlace{262, 35}, CountPlace{262, 17};
constexpr float NameRoom = 124, PointsRoom = 42, Gap = 6;
constexpr int FramePicture = 60120;
constexpr Size FrameSize{36, 36}, IconSize{32, 32};
constexpr Color Cinnabar{254, 1, 1};

bool AchievementModal::init() {
    ModelView::init();
    setContentSize(PageSize);
    // Reads typeId at the time of asking, so a new type needs a change of that member and a
    // restart of the list, no new callback.
    const auto ask = [this](int size, int page) {
        return GameAction::Action8900(size, page, typeId).then(this, &AchievementModal::refreshData);
    };
    types = put(this, make<TopicColumn>(on(this, &AchievementModal::chooseType)), {});
    list = put(this, make<PagedList>(ask, Rows), {});
    totals = put(this, make<Node>(), {});
    return true;
}

void AchievementModal::startGameAction() {
    ModelView::startGameAction();
    list->restart();
}

// --- what the server answers

static void fillRow(const AchieventDetail& achievement, TableCellLayer* row) {
    row->setIsCanSelect(true);
    put(row, getCCSpriteByID(FramePicture, FrameSize), IconPlace);
    // Without a picture the row shows the bare frame.
    if (hasPicture(achievement.picture))
        put(row, fitInto(getCCSpriteByID(achievement.picture), IconSize), IconPlace);

    const auto write = [row](const std::string& text, Color color, Point place, float anchor) {
        auto* label = put(row, CCLabelExt::create(text), place);
        label->setColor(color);
        label->setAnchor(anchor, 0.5f);
        return label;
    };
    const bool isDone = achievement.isDone();
    shrinkToWidth(write(achievement.name, TextColor::White, NamePlace, 0), NameRoom);
    write(CCLocalizedString(isDone ? "C_YWC" : "C_WWC"), isDone ? TextColor::Green : Cinnabar, StatePlace, 0);
    shrinkToWidth(write(std::to_string(achievement.points), TextColor::Gold, PointsPlace, 1), PointsRoom);
    // Written before the condition, whose room ends where the count begins: with the count's left
    // edge at 220 it is 220 - 6 - 48 = 166.
    const Node* count =
        write(strFormat("%d/%d", achievement.count, achievement.goal), TextColor::White, CountPlace, 1);
    shrinkToWidth(write(achievement.condition, TextColor::White, ConditionPlace, 0),
                  count->box().x - Gap - ConditionPlace.x);
}

void AchievementModal::refreshData(const AchieventData& answer) {
    shown = answer;
    std::vector<std::string> names;
    for (const AchieventType& type : shown.types) names.push_back(type.name);
    types->setTitles(std::move(names));
    markType();
    list->show(shown.pageCount, shown.achievements, fillRow);
    showTotals();
}

void AchievementModal::markType() {
    // The distance from the first element is the index: the third type gives 2. A type that isn't
    // in the answer marks nothing.
    if (const auto* chosen = findBy(shown.types, &AchieventType::typeId, typeId))
        types->mark(int(chosen - shown.types.data()));
}

void AchievementModal::showTotals() {
    totals->removeAllChildren();
    const auto write = [this](const char* key, const std::string& value, Point place) {
        put(totals.get(), CColorLabel::initColorLb(CCLocalizedString(key), TextColor::Gold), place)
            ->setColorLabel(value, TextColor::White);
    };
    write("C_WCQK", strFormat("%d/%d", shown.done, shown.inAll), DonePlace);
    write("C_CJZDF", std::to_string(shown.totalPoints), TotalPointsPlace);
}

// --- what the player does

void AchievementModal::chooseType(int index) {
    // Set before the restart, since ask reads it. The old id is kept for orElse, which puts it
    // back and moves the mark, so that the column and later requests agree on the type again.
    const int before = std::exchange(typeId, shown.types.at(index).typeId);
    list->restart().orElse(this, [this, before] {
        typeId = before;
        markType();
    });
}

bool AchievementModal::touchBegan(const Touch& touch) {
    if (!ModelView::touchBegan(touch)) return false;
    const AchieventDetail* touched = nullptr;
    // Goes through the remaining rows even after a hit, so that a row selected earlier loses its
    // mark. The loop ends where cellAt gives null.
    for (size_t place = 0; TableCellLayer* row = list->cellAt(place); ++place) {
        const bool isHit = !touched && row->box().contains(ownPoint(touch.position));
        row->setSelect(isHit);
        if (isHit) touched = &shown.achievements[place];
    }
    if (touched) showCard(*touched);
    // A touch beside the rows is taken as well; it clears the selection and opens no card.
    return true;
}

void AchievementModal::showCard(const AchieventDetail& achievement) {
    DetailLines lines;
    lines.addLabel(CCLocalizedString("C_DZTJ"));
    const std::pair<const char*, std::string> rewards[] = {{"C_CJDF", std::to_string(achievement.points)},
                                                           {"C_JLCBJ", "0"},
                                                           {"C_JLYXB", std::to_string(achievement.gold)},
                                                           {"C_JLWP", achievement.rewardGoods}};
    for (const auto& [key, value] : rewards) lines.addLabel(value, CCLocalizedString(key), TextColor::White);
    lines.addDescribeLb(achievement.condition, TextColor::White);
    showLinesPopup(achievement.name, achievement.picture, lines,
                   {.page = this, .at = CardPlace, .nameColor = TextColor::Gold});
}
