/*
 * Lists homes page by page and takes the player to the one whose button is pressed. The list keeps
 * the request handed to it in init; the answer comes to showTargets, which gives the list its page
 * count and a way to fill each row. The request reads the filter when it is sent, so a flip of the
 * switch needs no more than a reload.
 */
#include "guild/home/PlunderModel.h"

#include "GameUIs/Page.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/requests/GuildRequests.h"
#include "guild/home/FamilyScene.h"

constexpr PagedList::Layout Rows{.firstRow = {192, 207}, .pager = {150, 10, 100, 10}};
constexpr Point FilterPlace{320, 233};

namespace {
struct Column {
    const char* title;
    float x; // of its middle, on the page
    Color color;
};
} // namespace
constexpr Column Name{"J_Y_PLAYER", 95, Yellow}, Sect{"J_Y_MPAI", 187, {0, 255, 0}},
    Level{"J_Y_LEVEL", 270, Yellow};
constexpr float TitleY = 242, ColumnWidth = 110;

// On a row.
constexpr Point ButtonPlace{363, 24};
constexpr int PlunderPicture = 60436;
constexpr float ButtonScale = 0.7f;

constexpr const char* Sects[] = {"D_J_SHUSHAN", "D_J_KUNLUN", "D_J_EMEI", "D_J_SHAOLIN"};

bool PlunderModel::init() {
    ModelView::init();
    setContentSize(PageSize);
    filter = put(this, CSwitchButton::initSwitchButton(CCLocalizedString("J_Y_PGFRIEND")), FilterPlace);
    filter->setIsSelect(false);
    filter->setDelegate(this);
    for (const Column& column : {Name, Sect, Level})
        put(this, CCLabelExt::create(CCLocalizedString(column.title)), {column.x, TitleY});
    // The number sent is the reverse of the switch: on sends 0, off sends 1. The switch starts
    // off, so the first request carries 1.
    const auto ask = [this](int size, int page) {
        return GameAction::Action2910(size, page, filter->getIsSelect() ? 0 : 1)
            .then(this, &PlunderModel::showTargets);
    };
    list = put(this, make<PagedList>(ask, Rows), {});
    return true;
}

void PlunderModel::startGameAction() {
    ModelView::startGameAction();
    list->reload();
}

// --- what the server answers

void PlunderModel::showTargets(const CPlunderFamily& homes) {
    showSupTipLabel(int(homes.targets.size()));
    list->show(homes.pageCount, homes.targets,
               [this](const PlunderTarget& target, Node* row) { fillRow(target, row); });
}

void PlunderModel::fillRow(const PlunderTarget& target, Node* row) {
    // A column's x counts from the page, but the text hangs on the row, so the row's own x is
    // taken off. On a row that begins at 40, Name at 95 is written at 55.
    const auto write = [row](const Column& column, const std::string& text) {
        put(row, shrinkToWidth(CCLabelExt::create(text), ColumnWidth),
            {column.x - row->box().x, ButtonPlace.y})
            ->setColor(column.color);
    };
    write(Name, target.name);
    // Sects count from 1, so 1 reads the first entry and 4 the last. For other numbers the column
    // stays blank, and nothing is read outside the array.
    if (target.sect >= 1 && target.sect <= std::ssize(Sects))
        write(Sect, CCLocalizedString(Sects[target.sect - 1]));
    write(Level, strFormat("Lv.%d", target.level));
    // The button keeps a copy of the id, as it may be pressed long after this reply has been dealt
    // with.
    put(row, CCButton::buttonWithFiles([this, id = target.userId] { goTo(id); }, PlunderPicture), ButtonPlace,
        1)
        ->setScale(ButtonScale);
}

// --- what the player does

void PlunderModel::stateSwitch(Object*) {
    // The switch has already flipped when this runs. If the reload fails it is flipped back, so
    // that it agrees with the rows still on show.
    list->reload().orElse(this, [this] { filter->setIsSelect(!filter->getIsSelect()); });
}

// Without a home land on the screen nothing is sent and the window stays open.
void PlunderModel::goTo(int ownerId) {
    FamilyScene* land = FamilyScene::onScreen();
    if (!land) return;
    land->Action2917(ownerId, FamilyScene::Plunder);
    closeWindow();
}
