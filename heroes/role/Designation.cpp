/*
 * Lists the titles a page at a time and sends the player's choice. The pager asks through
 * Action2503, showTitles rebuilds the rows from the reply, and a press on a row goes to wear. The
 * tick isn't moved locally: a successful change reloads the pager, and the new reply says which
 * title is worn.
 */
#include "heroes/role/Designation.h"

#include "GameUIs/Page.h"
#include "core/net/SecondLook.h"
#include "core/requests/HeroRequests.h"
#include "core/tables/rows.h"

constexpr Size WindowSize{260, 200};
constexpr Rect PagerPlace{70, 15, 120, 20};
constexpr Point FirstRow{130, 130}, RuleBelowRow{0, -13}, TickBesideRow{-80, 0};
constexpr float RowStep = 35;
constexpr int RowPicture = 60257, PressedRowPicture = 60190, RulePicture = 60163, TickPicture = 60209;
constexpr int TitlesPerPage = 2;

void Designation::open(std::function<void()> listed) {
    CCModalLayer* window = frame(WindowSize, "C_H_CAIDAN");
    put(window, make<Designation>(std::move(listed)), {}, 1);
    window->show();
}

bool Designation::init(std::function<void()> onList) {
    listed = std::move(onList);
    rows = put(this, Node::create(), {});
    const auto ask = [this](int size, int page) {
        return GameAction::Action2503(size, page).then(this, &Designation::showTitles);
    };
    pager = put(this, make<BarePager>(TitlesPerPage, PagerPlace, ask), {});
    pager->reload();
    onSecondLook(this, [this] { pager->reload(); });
    return true;
}

void Designation::showTitles(const CTitleInfoData& reply) {
    pager->setPageCount(reply.pageCount);
    rows->removeAllChildren();
    // This row comes first on every page and carries a default title, whose skillId is what a
    // press on it sends.
    addRow(0, CCLocalizedString("M_C_WPHANG"), {});
    for (int i = 0; i < std::min(TitlesPerPage, int(reply.titles.size())); ++i) {
        const CSkillCfgDetail* row = skillRow(reply.titles[i].skillId);
        // A title that the skill table lacks still gets its row, with an empty caption.
        addRow(i + 1, row ? row->skillName : "", reply.titles[i]);
    }
    if (!isLookingAgain()) listed(); // else the role's page looks again by itself
}

void Designation::addRow(int index, const std::string& name, const CTitleInfoDetail& title) {
    // Rows go downwards: index 2 lands at y 130 - 2 * 35 = 60.
    const Point place = FirstRow - Point{0, index * RowStep};
    const auto press = [this, skillId = title.skillId] { wear(skillId); };
    put(rows, CCButton::buttonWithFiles(press, RowPicture, PressedRowPicture), place)
        ->setTitleForState(name, CCButton::Normal);
    put(rows, getCCSpriteByID(RulePicture), place + RuleBelowRow);
    if (title.isWorn == 1) put(rows, getCCSpriteByID(TickPicture), place + TickBesideRow);
}

void Designation::wear(int skillId) {
    GameAction::Action2502(skillId).then(this, [this](const RoleChanged& result) {
        // After a refusal the rows stay as they are, since nothing was changed on screen.
        if (result.status == 1) pager->reload();
    });
}
