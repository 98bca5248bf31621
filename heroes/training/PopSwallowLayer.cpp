/*
 * Lets the player tick cards and keeps two things in step: the ids in chosen and the experience in
 * total. A tap goes to toggle, which changes both and redraws the progress. The window sends
 * nothing itself; confirm hands the ids to the callback that init was given.
 */
#include "heroes/training/PopSwallowLayer.h"

#include "GameUIs/Page.h"
#include "GameUIs/goods/GoodsIcon.h"
#include "GameUIs/lists/Grid.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "heroes/training/parts.h"

constexpr Size WindowSize{380, 280}, SlotSize{63, 63}, CardSize{40, 40};
constexpr Point PortraitPlace{58, 238}, NamePlace{86, 240}, LevelPlace{86, 220};
constexpr Point TotalPlace{210, 240}, BarPlace{260, 226}, SurePlace{70, 28}, CancelPlace{310, 28};
constexpr float BarWidth = 96;
constexpr GridLayout Slots{.first = {70, 172}, .step = {80, 80}, .columns = 4, .pager = {130, 18, 120, 20}};
constexpr Point CardPlace{0, 6}, CardNamePlace{0, -22}; // within a slot
constexpr int VeilPicture = 60195, TickPicture = 60209;

bool PopSwallowLayer::init(const CPetEatCardData& offer, Chosen function) {
    onChosen = std::move(function);
    // Starts from the experience the hero has already, so the bar shows where the ticked cards
    // would bring it.
    total = offer.experience;
    needed = offer.experienceNeeded;

    put(this, portraitOf(offer.kindId), PortraitPlace)->setScale(0.6f);
    put(this, CColorLabel::initColorLb(offer.name, TextColor::Gold), NamePlace);
    put(this, captioned("M_C_JHDJ", std::to_string(offer.level), TextColor::Green), LevelPlace);
    // Must exist before showTotal, which empties and refills it.
    progress = put(this, Node::create(), {});
    showTotal();

    put(this, make<SlotGrid>(Slots), {})->showAll(offer.cards, [this](const auto& card, Node* slot) {
        fill(card, slot);
    });
    put(this, textButton("A_QUEDING", on(this, &PopSwallowLayer::confirm)), SurePlace);
    put(this, textButton("A_QXIAO", on(this, &PopSwallowLayer::close)), CancelPlace);
    open(WindowSize, "");
    return true;
}

void PopSwallowLayer::fill(const CPetEatCardDetail& card, Node* slot) {
    // The icon can be missing, and then the card has just its name. Its own touch is turned off so
    // that taps are left to the TapArea.
    if (auto* icon = GoodsIcon::create(card.goodsTypeId, {.size = CardSize.width}))
        put(slot, icon, CardPlace)->setIsCantouch(false);
    shrinkToWidth(put(slot, CCLabelExt::create(card.name, "Arial", 10), CardNamePlace), SlotSize.width);

    // Veil and tick share one node, so a single setVisible shows or hides both.
    Node* mark = put(slot, Node::create(), CardPlace);
    put(mark, getCCSpriteByID(VeilPicture, CardSize), {})->setOpacity(200);
    mark->addChild(getCCSpriteByID(TickPicture));
    // Reads the state from chosen, so a slot that is filled again still shows its tick.
    mark->setVisible(std::ranges::count(chosen, card.itemId));
    slot->addChild(make<TapArea>(SlotSize, [this, card, mark] { mark->setVisible(toggle(card)); }));
}

void PopSwallowLayer::showTotal() {
    progress->removeAllChildren();
    put(progress,
        captioned("M_C_JHJYAN", std::to_string(total) + "/" + std::to_string(needed), TextColor::Green),
        TotalPlace);
    put(progress, filledBar(BarWidth, shareOf(total, needed)), BarPlace);
}

bool PopSwallowLayer::toggle(const CPetEatCardDetail& card) {
    // Erasing nothing means that the card wasn't chosen, so it is now. With 100 in total, a card
    // of 30 gives 130 at the first tap and 100 again at the second. A card ticked anew goes to the
    // end of the list.
    const bool isChosen = std::erase(chosen, card.itemId) == 0;
    if (isChosen) chosen.push_back(card.itemId);
    // The cast comes before the minus, so the negation is done in 64 bits, as the total is.
    total += isChosen ? card.experience : -int64_t(card.experience);
    showTotal();
    return isChosen;
}

void PopSwallowLayer::confirm() {
    // Without a card the window stays open, which keeps the promise that the callback gets at
    // least one.
    if (chosen.empty()) return void(notify(CCLocalizedString("M_C_NMYXZKP")));
    // Called before close, while the window and its list are certainly still there.
    onChosen(chosen);
    close();
}
