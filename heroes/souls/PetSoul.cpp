/*
 * Lays out a soul board with eight numbered slots and a three by three bag, and adds plates for
 * the hero's name and level. Loading, paging, dragging and wearing are left to SoulBoard, which
 * calls back showHero and cellText as answers arrive. A touch fetches the soul's details and opens
 * a tooltip, whose button leads back into SoulBoard's wearOrTakeOff.
 */
#include "heroes/souls/PetSoul.h"

#include "GameUIs/Page.h"
#include "GameUIs/goods/EquipShowInfo.h"
#include "GameUIs/windows/ModelUIView.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/data/CGoodsDetailInfo.h"
#include "core/data/CPetManListData.h"
#include "core/requests/ItemRequests.h"

// Used twice, for the figure's slots and for the number pictures over them, so a moved slot takes
// its number along.
constexpr Point points[] = {{30, 195}, {102, 222}, {44, 150}, {137, 187},
                            {45, 80},  {152, 118}, {155, 71}, {92, 30}};
constexpr int FirstNumberPicture = 60139, PlatePicture = 60190;
constexpr Point NamePlace{30, 240}, LevelPlace{30, 225};
constexpr Size PlateSize{60, 14};
constexpr Color NameColor{255, 255, 0};
constexpr int PlateZ = 101;

void PetSoul::open() {
    struct Window : ModelUIView {
        bool init() override { return openWith({{"M_J_YSHEN", make<PetSoul>}}); }
    };
    make<Window>();
}

bool PetSoul::init() {
    if (!initPackSoul({.figure = {97.5f, 130},
                       .slots = points,
                       .heroPager = {30, -8, 120, 20},
                       .columns = 3,
                       .rows = 3,
                       .firstCell = {240, 206},
                       .cellStep = {70, 68},
                       .cellScale = 1,
                       .bagPager = {255, -8, 120, 20},
                       .hint = {310, 250},
                       .huntButton = {396, 2}}))
        return false;
    // Picture ids run on in the order of the points: the first slot gets 60139, the eighth 60146.
    // Reordering the points would renumber the slots.
    int number = FirstNumberPicture;
    for (const Point slot : points) put(this, getCCSpriteByID(number++), slot, PlateZ);
    heroName = addPlate(NamePlace);
    heroName->setColor(NameColor);
    heroLevel = addPlate(LevelPlace);
    return true;
}

Label* PetSoul::addPlate(Point place) {
    put(this, getCCSpriteByID(PlatePicture, PlateSize), place, PlateZ);
    return put(this, CCLabelExt::create("", "Arial", 11), place, PlateZ);
}

void PetSoul::showHero(const CPetManListDetail* hero) {
    // Null means that there is no hero to show, and both plates are left blank.
    heroName->setText(hero ? hero->name : "");
    shrinkToWidth(heroName.get(), PlateSize.width);
    heroLevel->setText(hero ? strFormat("Lv.%d", hero->level) : "");
}

void PetSoul::selectGoods() {
    const int id = touchedId();
    // The id is kept from the touch, so the tooltip and its button stay with that soul whatever is
    // touched later. The side and the button's words are chosen when the reply comes, from the
    // lists as they are then.
    GameAction::Action2011(id, 0, 0, 0, 0).then(this, [this, id](const CGoodsDetailInfo& soul) {
        const bool wears = isInBag(id);
        showGoodsTooltip(soul, wears ? _TipsInfo::BottomLeft : _TipsInfo::BottomRight,
                         wears ? "M_A_ZBEI" : "M_A_BBEI", on(this, [this, id] { wearOrTakeOff(id); }));
    });
}
