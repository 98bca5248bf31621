/*
 * Puts a hero's figure and its slot pictures straight onto a page, and supplies the soul icons,
 * popup and caption that go with them. The page holds the nodes, and the figure keeps only weak
 * references to the slots, in the order they were added.
 */
#include "heroes/souls/SoulFigure.h"

#include "GameUIs/goods/goodsWords.h"
#include "GameUIs/goods/popups.h"
#include "SkeletonFramework/UIWrapper/CCLabelExt.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "core/data/CGoodsDetailInfo.h"
#include "core/requests/ItemRequests.h"
#include "core/text/strFormat.h"

constexpr int FigurePicture = 60047, SlotPicture = 60045, UnknownSoulPicture = 60046;
constexpr int FigureZ = 99, SlotZ = 100;
constexpr Size IconSize{30, 30};
constexpr Color CaptionColor{255, 127, 0};

/** In pixels of the figure, from its upper left. */
constexpr Point pPoint[] = {{85, 350},  {195, 300}, {304, 350}, {104, 217}, {195, 217},
                            {285, 217}, {84, 80},   {195, 120}, {305, 80}};

// The figure's picture is placed in either case. Other slots replace those of `pPoint` and are not
// added to them.
SoulFigure::SoulFigure(Node* page, Point centre, std::span<const Point> otherSlots) {
    const Rect figure = put(page, getCCSpriteByID(FigurePicture), centre, FigureZ)->box();
    const auto addSlot = [&](Point place) {
        slots.emplace_back(put(page, getCCSpriteByID(SlotPicture), place, SlotZ));
    };
    for (const Point place : otherSlots) addSlot(place);
    if (!otherSlots.empty()) return;
    // Halves the picture's pixels and measures y down from its top: {85, 350} lies 42.5 right of
    // the left edge and 175 below the top.
    for (const Point pixel : pPoint) addSlot({figure.x + pixel.x / 2, figure.top() - pixel.y / 2});
}

Node* SoulFigure::slotAt(int slot) const {
    // Slot 0, as of a soul that isn't worn, gives null too.
    return slot >= 1 && slot <= int(slots.size()) ? slots[slot - 1].get() : nullptr;
}

Sprite* soulIcon(int pictureId) {
    const int picture = pictureId ? pictureId : UnknownSoulPicture;
    return hasPicture(picture) ? getCCSpriteByID(picture, IconSize) : nullptr;
}

void inspectSoul(Node* page, int soulId, int ownerId) {
    GameAction::Action2011(soulId, ownerId, 0, 0, 0).then(page, [](const CGoodsDetailInfo& soul) {
        showGoodsPopup(soul,
                       {.left = true, .nameColor = getColor(soul.quality), .as = PopupOptions::As::soul});
    });
}

Label* heroCaption() {
    Label* label = CCLabelExt::create(" ", "linxin.TTF", 12);
    label->setColor(CaptionColor);
    label->setOutline({0, 0, 0});
    return label;
}

std::string heroCaptionText(const std::string& name, int level) { return strFormat("%s lv:%d", name, level); }
