/*
 * Sets houses on twelve fixed places and leafs through pages of them with a pager at the foot. A
 * wish to turn goes to `turnTo`, which only sends a request; `page` changes when the answer
 * reaches `clearPlaces`. That empties the street, and the subclass then adds the houses and hangs
 * them up.
 */
#include "GameUIs/areas/StreetLayer.h"

#include "GameUIs/windows/ViewControl.h"
#include "SkeletonFramework/UIWrapper/CCPageIndicator.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/Window.h"
#include "core/data/CPublicData.h"
#include "core/tables/WorldTables.h"
#include "core/tables/rows.h"
#include "core/text/CCLocalizedString.h"

/** In the units of the tables, from the upper left. */
constexpr struct {
    int x, y;
} Places[StreetLayer::PlaceCount] = {
    {164, 487}, {322, 540}, {481, 595}, {265, 396}, {424, 443}, {582, 492},
    {363, 301}, {525, 351}, {682, 396}, {466, 215}, {623, 257}, {780, 297},
};
constexpr int PlaceLift = 80;
constexpr int HousePicture = 31, HouseOrder = 7;

constexpr Rect Pager{155, 10, 120, 20};
constexpr int ArrowPicture = 60155, PagerPlate = 60298, PagerZ = 100, ButtonZ = 1000;
constexpr float ButtonGap = 5;

bool StreetLayer::init() {
    AreaLayer::init();
    ViewControl::instance()->setModelLayer(this);
    loadGround();
    putFixed(getCCSpriteByID(PagerPlate, Pager.size()), Pager.center());
    pager = putFixed(CCPageIndicator::CCPageIndicatorWithConfigure(Pager, true, 1, 1, ArrowPicture),
                     Pager.origin(), PagerZ);
    // The pager counts from 1, `turnTo` and `page` from 0.
    pager->onTurn(on(this, [this](int number) { turnTo(number - 1); }));
    return true;
}

void StreetLayer::loadGround() {
    const auto* scene = sceneRow(CPublicData::instance()->getCurId());
    // A missing row and a picture number of 0 both lead to the empty ground below.
    if (scene && scene->sceneValue2) return loadMotherSprite(std::to_string(scene->sceneValue2), "jpg");
    background = Sprite::create(); // the houses need something to stand on
    background->setContentSize(contentSize());
    addChild(background.get());
    setMiddlePos(false);
}

// --- pages

void StreetLayer::turnTo(int wanted) {
    wanted = std::clamp(wanted, 0, pager->getMaxPage() - 1);
    pager->setCurPage(page + 1, false); // until the answer is there, which may get lost
    // The page on show is asked for again only if a search has replaced it or no answer has come
    // yet.
    if (wanted != page || isNarrowed || isBlank) askForPage(wanted);
}

void StreetLayer::clearPlaces(int pageCount, int pageIndex) {
    removeAllSprite();
    isBlank = false;
    pager->setMaxPage(pageCount);
    page = std::clamp(pageIndex, 0, pager->getMaxPage() - 1);
    pager->setCurPage(page + 1, false);
    // With 3 pages and an answer for index 5, `page` becomes 2 and is asked for. If that answer is
    // out of range too, the flag is already set, so it turns false and no further request goes
    // out.
    isFallingBack = pageIndex > page && !isFallingBack; // once, whatever the server answers
    if (isFallingBack) askForPage(page);
}

Node* StreetLayer::addHouse(int place, int ownerId, const std::string& name, int platePicture) {
    if (place < 0 || place >= PlaceCount) return nullptr;
    Sprite* house = getCCSpriteByID(HousePicture);
    // The tables count y downwards, so the subtraction raises the house: place 0 goes from 487 to
    // 407.
    house->setPosition(mapPosition(Places[place].x, Places[place].y - PlaceLift, contentSize().height));
    // One layer order for all houses leaves their sorting to their height on the screen.
    addNamed({.sprite = house,
              .namePlate = hasPicture(platePicture) ? getCCSpriteByID(platePicture) : nullptr,
              .id = ownerId,
              .layerOrder = HouseOrder},
             name, Above);
    return house;
}

_ModelLayerSprite StreetLayer::clickSpriteForLayer(Point point) {
    if (Pager.contains(point)) return {.unlocked = false}; // the lowest house reaches under it
    for (auto house = sprites.rbegin(); house != sprites.rend(); ++house)
        if (house->namePlate->isTouchedAt(point)) return *house;
    return AreaLayer::clickSpriteForLayer(point);
}

// --- buttons

void StreetLayer::addButton(LabelSide side, const char* titleKey, std::function<void()> pressed) {
    CCButton* button = textButton(titleKey, on(this, std::move(pressed)));
    // A button 60 wide stands (120 + 60) / 2 + 5 = 95 from the pager's centre, which leaves a gap
    // of 5.
    const float aside = (Pager.width + button->contentSize().width) / 2 + ButtonGap;
    putFixed(button, Pager.center() + Point{side == Left ? -aside : aside, 0}, ButtonZ);
}

void StreetLayer::addSearch(LabelSide side, const char* placeholderKey, int limit,
                            std::function<void(const std::string&)> search) {
    // The press comes after this call has returned, so everything is captured by value. Of the key
    // that copies only the pointer: its text must outlive the button, as a literal does.
    addButton(side, "TPS_SS", [=, this] {
        askForText(CCLocalizedString("TPS_SS"), CCLocalizedString(placeholderKey), limit, on(this, search))
            ->closeWith(this);
    });
}
