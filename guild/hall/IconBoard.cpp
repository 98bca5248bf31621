/*
 * Draws the two panels and fills the left one with tappable icons, one of which has a frame. Each
 * cell gets its own frame, hidden or not, and `choose` switches them by id. A tap is just reported
 * to the owner, who has to call `choose` for the frame to move.
 */
#include "guild/hall/IconBoard.h"

#include "SkeletonFramework/UIWrapper/CCButton.h"
#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/put.h"

constexpr int PanelPicture = 60271, FramePicture = 60199;
constexpr const char* CellPicture = "60198";
constexpr Rect Panels[] = {{0, 10, 160, 240}, {155, 10, 270, 240}};
constexpr GridLayout Cells{
    .first = {44, 200}, .step = {70, 70}, .columns = 2, .rows = 3, .pager = {30, -8, 100, 20}};
// In a cell.
constexpr float IconHeight = 40, CaptionSize = 9;
constexpr Point IconRise{0, 5};

Sprite* emblemOf(int picture, float height) {
    // A photo named after the number is preferred; without that file the number is looked up as a
    // picture id.
    const std::string photo = FIT_STR(std::to_string(picture), "jpg");
    Sprite* emblem = Files::instance().exists(photo) ? getCCSprite(photo) : getCCSpriteByID(picture);
    // Width follows height: a picture 80 high is halved for a height of 40.
    emblem->setScale(height / emblem->contentSize().height);
    return emblem;
}

bool IconBoard::init(Pages pages, std::function<void(int)> onTap) {
    tapped = std::move(onTap);
    // One page holds 2 x 3 = 6 icons, and `showIcons` drops what is beyond; with many pages
    // nothing is cut.
    mostIcons = pages == OnePage ? Cells.cellCount() : SIZE_MAX;
    for (const Rect& panel : Panels)
        put(this, DecoratedBox::decoratedBoxWithFile(PanelPicture, panel.width, panel.height),
            panel.center());
    Grid::init(Cells);
    // The indicator is among the children only after `Grid::init`.
    for (Node* child : children())
        if (dynamic_cast<CCPageIndicator*>(child)) child->setVisible(pages == ManyPages);
    return true;
}

CellBoxLayer* IconBoard::newCell() const { return CellBoxLayer::CellBoxWithFile(CellPicture); }

void IconBoard::showIcons(std::vector<Icon> icons) {
    if (icons.size() > mostIcons) icons.resize(mostIcons);
    // The old entries belong to cells that are being replaced; `fill` enters the new ones.
    frames.clear();
    showAll(std::move(icons), [this](const Icon& icon, CellBoxLayer* cell) { fill(icon, cell); });
}

void IconBoard::fill(const Icon& icon, CellBoxLayer* cell) {
    cell->reloadData({.name = {.text = icon.caption, .color = icon.color, .fontSize = CaptionSize}});
    const Point middle = Rect({}, cell->contentSize()).center();
    put(cell, emblemOf(icon.picture, IconHeight), middle + IconRise);
    auto* button = CCButton::buttonWithFiles(on(this, [this, id = icon.id] { tapped(id); }), 0);
    button->setContentSize(cell->contentSize());
    put(cell, button, middle);
    Node* frame = put(cell, getCCSpriteByID(FramePicture), middle);
    // The choice may be older than this cell, so a cell built later still gets its frame.
    frame->setVisible(icon.id == chosen);
    frames[icon.id] = frame;
}

void IconBoard::choose(int id) {
    chosen = id;
    for (const auto& [each, frame] : frames)
        if (frame) frame->setVisible(each == id);
}
