/*
 * Draws the altar and runs the light over it. setCards puts the newest ids in latestCards, and
 * showCards copies them to shownCards and makes the icons, at once when idle or in cancel when a
 * summon is under way. A summon starts with begin and ends with land or cancel. land finishes
 * through cancel as well, so both endings clear busy, hide the light and catch up with cards that
 * came meanwhile.
 */
#include "heroes/recruiting/SummonWheel.h"

#include "GameUIs/goods/GoodsIcon.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "core/tables/rows.h"

constexpr int BasePicture = 60655, PlatePicture = 60658, RingPicture = 60660, HubPicture = 60657,
              RegularGem = 60659, EventGem = 60661, SpotPicture = 60664, LightPicture = 60669;
constexpr Point BasePlace{0, -20};
constexpr Point Spots[] = {{-45, 45}, {45, 45}, {45, -45}, {-45, -45}};
constexpr float BaseScale = 1.1f, IconSize = 40;
constexpr Size LightSize{50, 50};
constexpr CirclingMarker::Pace Pace{.stepSeconds = 0.1f, .laps = 3};

bool SummonWheel::init() {
    put(this, getCCSpriteByID(BasePicture), BasePlace)->setScale(BaseScale);
    put(this, getCCSpriteByID(PlatePicture), {});
    ring = put(this, getCCSpriteByID(RingPicture), {});
    ring->setVisible(false);
    put(this, getCCSpriteByID(HubPicture), {});
    gem = put(this, getCCSpriteByID(RegularGem), {});
    for (const Point spot : Spots) put(this, getCCSpriteByID(SpotPicture), spot);
    icons = put(this, Node::create(), {});
    light = make<CirclingMarker>(fitInto(getCCSpriteByID(LightPicture), LightSize),
                                 std::vector(std::begin(Spots), std::end(Spots)), Pace);
    light->setVisible(false);
    addChild(light);
    return true;
}

void SummonWheel::showHall(HallType type) {
    ring->setVisible(type == EventHall);
    gem->setFrame(
        getCCSpriteFrame(FIT_STR(std::to_string(type == EventHall ? EventGem : RegularGem), "png")));
}

void SummonWheel::setCards(const std::vector<CRecuitHeroCardInfo>& cards) {
    latestCards.clear();
    for (const CRecuitHeroCardInfo& card : cards)
        if (goodsRow(card.goodsId) && latestCards.size() < std::size(Spots))
            latestCards.push_back(card.goodsId);
    // The old set stays during a summon, because land looks for the granted card in shownCards and
    // a newer set may no longer hold it.
    if (!busy) showCards();
}

void SummonWheel::showCards() {
    shownCards = latestCards;
    icons->removeAllChildren();
    // A missing icon leaves its spot empty instead of moving the rest up, so an index into
    // shownCards is also an index into Spots.
    for (size_t spot = 0; spot < shownCards.size(); ++spot)
        if (auto* icon = GoodsIcon::create(shownCards[spot], {.size = IconSize}))
            put(icons, icon, Spots[spot]);
}

void SummonWheel::begin() {
    busy = true;
    light->setVisible(true);
}

void SummonWheel::land(int goodsId, std::function<void()> landed) {
    // With 7, 9, 4, 2 on the altar, card 4 gives stop 2; an absent card gives -1.
    const auto card = std::ranges::find(shownCards, goodsId);
    const auto finish = [this, landed] {
        // Goes first, so that landed already finds isBusy false.
        cancel();
        landed();
    };
    light->stopAt(card == shownCards.end() ? -1 : int(card - shownCards.begin()), [this, finish] {
        Action* pulse = sequence({scaleTo(0.1f, 1.1f), scaleTo(0.1f, 1)});
        light->run(sequence({repeat(pulse, 2), delay(0.3f), call(finish)}));
    });
}

void SummonWheel::cancel() {
    busy = false;
    light->setVisible(false);
    showCards();
}
