/*
 * Drops a hero's card from above the upper edge to a spot just over the middle, where it bumps
 * once. After init, setLookfaceAndQuality has to be called to start the card's run, whose last
 * step calls finish. That adds the burst, the words and a close button, and sets isFinished; until
 * then touches are taken but do nothing.
 */
#include "heroes/recruiting/HeroComActionLayer.h"

#include "GameUIs/Page.h"
#include "GameUIs/goods/CItemCard.h"
#include "core/tables/rows.h"
#include "heroes/animatePictures.h"

constexpr int BackdropPicture = 60650, ClosePicture = 60160, FirstBurst = 61301, LastBurst = 61314;
constexpr Color BackdropShade{80, 70, 70};
constexpr float Bump = 15, BurstScale = 2.2f, TextWidth = 300, TextHeight = 50;
constexpr Point CloseInset{24, 24};
constexpr int CardZ = 1;

bool HeroComActionLayer::init() {
    Layer::init();
    setTouch(TouchMode::single, TouchPriority::Control);
    setTouchEnabled(true);
    put(this, getCCSpriteByID(BackdropPicture, contentSize()), Rect({}, contentSize()).center())
        ->setColor(BackdropShade);
    return true;
}

void HeroComActionLayer::setLookfaceAndQuality(int lookId, int quality, const std::string& text) {
    const Point place = Rect({}, contentSize()).center() + Point{0, Bump};
    const CPetResInfoDetail* kind = heroRowByFace(lookId, quality);
    // A look and quality without a row still get a card, with an empty name.
    CItemCard* card = CItemCard::itemCardWithID(lookId, quality, kind ? kind->heroName : "");
    card->setAnchor(0.5f, 0.5f);
    // The card starts with its lower edge on the layer's upper edge: a card 100 high on a layer
    // 320 high begins at y 370.
    put(this, card, {place.x, contentSize().height + card->contentSize().height / 2}, CardZ);
    card->run(sequence({moveTo(0.2f, place), moveBy(0.05f, {0, Bump}), moveBy(0.05f, {0, -Bump}),
                        call([this, text, place] { finish(text, place); })}));
}

void HeroComActionLayer::finish(const std::string& text, Point cardPlace) {
    isFinished = true;
    Sprite* burst = put(this, getCCSpriteByID(FirstBurst), cardPlace);
    burst->setScale(BurstScale);
    burst->run(sequence({animatePictures(FirstBurst, LastBurst, 0.05f), removeSelf()}));

    const std::string words = text + "\n" + CCLocalizedString("H_RYFH");
    put(this, CCLabelExt::create(words, {TextWidth, 0}, Align::center, "Arial", 14),
        {cardPlace.x, TextHeight});
    put(this, CCButton::buttonWithFiles(on(this, &HeroComActionLayer::close), ClosePicture),
        Point{contentSize().width, contentSize().height} - CloseInset);
}

void HeroComActionLayer::touchEnded(const Touch&) {
    if (isFinished) close();
}

void HeroComActionLayer::close() {
    // The delegate hears of it while the layer still has its parent. Removal comes last, since it
    // may free the layer.
    if (getDelegate()) getDelegate()->didCloseHeroComActionLayer(this);
    removeFromParent();
}
