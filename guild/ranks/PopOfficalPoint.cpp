/*
 * Opens a small framed window and writes the player's ranks and points into it. The frame is on
 * the screen before request 8203 is sent, so it stays empty until the answer reaches showPoints.
 * Ranks arrive as ids and are turned into names with the local table.
 */
#include "guild/ranks/PopOfficalPoint.h"

#include "GameUIs/Page.h"
#include "SkeletonFramework/UIWrapper/Floating.h"
#include "core/requests/GuildRequests.h"
#include "core/tables/GoodsTables.h"
#include "guild/ranks/COfficialInfoData.h"

constexpr Size WindowSize{260, 200};
constexpr Point FirstLine{22, 132}, LineStep{0, -28}, LevelPlace{172, 132};
constexpr float FontSize = 15;

// An id that the table lacks gives the caller's substitute.
static std::string nameOfRank(int id, const std::string& otherwise) {
    const auto* rank = findBy(COffcialInfoData::instance()->ranks, &COfficialInfoDetail::rankId, id);
    return rank ? rank->rankName : otherwise;
}

bool PopOfficalPoint::init() {
    CCModalLayer* window = frame(WindowSize, "F_JFXX");
    window->addChild(this, 1);
    window->show();
    // This node lives inside the frame, so it is the frame that gets closed when the page ends,
    // the scene switches or the player logs out.
    closeAt(PageEnds | SceneSwitches | LogOut, this, on(window, [window] { window->dimiss(); }));
    GameAction::Action8203().then(this, &PopOfficalPoint::showPoints);
    return true;
}

void PopOfficalPoint::showPoints(const COfficialInfoData& held) {
    const auto addLine = [this](const char* captionKey, const std::string& value, Point place) {
        auto* line =
            CColorLabel::initColorLb(CCLocalizedString(captionKey), TextColor::Gold, "Arial", FontSize);
        line->setColorLabel(value, TextColor::White, "Arial", FontSize);
        put(this, line, place);
    };
    const std::pair<const char*, std::string> lines[] = {
        {"F_WJ", held.name},
        {"F_GZ", nameOfRank(held.governmentRank, "")},
        {"F_GFJF", std::to_string(held.governmentPoints)},
        {"F_JH", nameOfRank(held.jianghuRank, CCLocalizedString("A_NOTHING"))},
        {"F_JHJF", std::to_string(held.jianghuPoints)},
    };
    Point place = FirstLine;
    // The exchange hands out the present place and moves on to the next: the five lines stand at y
    // 132, 104, 76, 48 and 20. The level then goes beside the first of them, at x 172.
    for (const auto& [caption, value] : lines)
        addLine(caption, value, std::exchange(place, place + LineStep));
    addLine("F_DJ", std::to_string(held.level), LevelPlace);
}
