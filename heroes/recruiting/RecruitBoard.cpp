/*
 * Lays out up to three cards and keeps one of them selected, with its terms in a box above the
 * recruit button. setKinds rebuilds the cards, and cardTapped changes selectedKind; both then call
 * showSelection, which sets the sizes, the order and the text to match. Each card has its own
 * countdown, which goes on running while another card is selected. The owner has to set onRecruit
 * and onFreeTry before the button is pressed or a countdown ends, as they are called without a
 * test.
 */
#include "heroes/recruiting/RecruitBoard.h"

#include "GameUIs/Page.h"
#include "GameUIs/goods/GoodsIcon.h"
#include "SkeletonFramework/UIWrapper/CommonNumbers.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "heroes/animatePictures.h"

// From the ground's upper left. The second card stands on the right.
constexpr Point Slots[] = {{172, -191}, {303, -204}, {237, -211}};
constexpr float SmallCard = 0.8f, BoxDepth = 82, ButtonHeight = 50;
constexpr int FirstGlow = 30065, LastGlow = 30072;
constexpr float GlowScale = 0.84f;
constexpr int CardZ = 1, SelectedZ = 2, GlowZ = 100;

// The terms, from the middle of their box.
constexpr Size BoxSize{180, 116};
constexpr int BoxPicture = 30061, CountdownId = 10, Day = 24 * 60 * 60;
constexpr Point NameStart{-80, 44}, GiftsStart{-80, 15}, FirstGift{-28, 15}, GiftStep{42, 0},
    TriesStart{-80, -13}, CoinPlace{38, -13}, PriceStart{48, -13}, CountdownPlace{-80, -35},
    NotePlace{0, -45};
constexpr float GiftSize = 35, TextWidth = 162, TriesWidth = 108, PriceWidth = 36;
constexpr Color TermsColor{10, 250, 10}, NoteColor{255, 120, 100};

// The start is the left end of the text, at half its height. From x -80 the usual width of 162
// reaches 82, inside the box's edge at 90.
static Label* addText(Node* parent, const std::string& text, Point start, float width = TextWidth) {
    Label* label = put(parent, shrinkToWidth(CCLabelExt::create(text, "Arial", 10), width), start);
    label->setAnchor(0, 0.5f);
    label->setColor(TermsColor);
    return label;
}

bool RecruitBoard::init(Size size) {
    setContentSize(size);
    // The box is a bare node at the middle of its picture, so places in it count from there. The
    // terms have a node of their own and can be cleared without losing the picture or the
    // countdowns.
    box = put(this, Node::create(), {size.width / 2, size.height - BoxDepth});
    put(box, NineSlice::create(FIT_STR(std::to_string(BoxPicture), "png"), BoxSize), {});
    terms = put(box, Node::create(), {});
    box->setVisible(false);
    const auto recruit = on(this, [this] {
        // Before the first list there is no selected card, and the button does nothing.
        if (selected()) onRecruit(selectedKind);
    });
    put(this, textButton("H_ZHBTN", recruit), {size.width / 2, ButtonHeight});
    return true;
}

// The pointer leads into cards and is good only until that list changes.
RecruitBoard::KindCard* RecruitBoard::selected() {
    for (KindCard& card : cards)
        if (card.kind.kindId == selectedKind) return &card;
    return nullptr;
}

// --- the cards

void RecruitBoard::setKinds(const std::vector<CheroCityInfo>& all) {
    if (all.empty()) return;
    // The list is emptied before new cards are added, because addCard takes its slot from the
    // list's length. Sprite and countdown have different parents, so each is removed by itself.
    for (const KindCard& card : std::exchange(cards, {})) {
        card.sprite->removeFromParent();
        card.countdown->removeFromParent();
    }
    // The cut comes before the sorting: of the ids 9, 4, 7, 1 the last is dropped, and the rest
    // stand as 4, 7, 9.
    std::vector kinds(all.begin(), all.begin() + std::min(all.size(), std::size(Slots)));
    std::ranges::stable_sort(kinds, {}, &CheroCityInfo::kindId);
    for (const CheroCityInfo& kind : kinds) addCard(kind);
    // With no earlier choice among the new kinds, the second by id is selected, 7 in that example,
    // or the only one there is.
    if (!selected()) selectedKind = kinds[kinds.size() > 1 ? 1 : 0].kindId;
    showSelection();
}

void RecruitBoard::addCard(const CheroCityInfo& kind) {
    // Slots count downwards from the upper edge, so the height is added: on a ground 300 high the
    // first card stands at y 109.
    const Point place = Slots[cards.size()] + Point{0, contentSize().height};
    CItemSprite* sprite = put(this, CItemSprite::itemSpriteWithID(kind.pictureId), place);
    sprite->setIsCantouch(true);
    sprite->setHandler(on(this, [this, id = kind.kindId] { cardTapped(id); }));

    // The countdown hangs on the box and not on terms, which is cleared at each selection; there
    // it would be lost.
    auto* countdown = put(box, CCTimerLabel::initTimerLabel(CountdownId, kind.freeSeconds), CountdownPlace);
    countdown->setDelegate(this);
    if (kind.freeSeconds > 0) countdown->startTimer();
    const Size time = countdown->contentSize();
    // The caption is a child of the countdown, so the two are shown and hidden together.
    addText(countdown, CCLocalizedString("H_TIMEFREE"), {time.width + 3, time.height / 2});
    cards.push_back({kind, sprite, countdown});
}

void RecruitBoard::cardTapped(int kindId) {
    selectedKind = kindId;
    // This stops the actions of the cards and resets their scale, so the bump has to start after
    // it. A second tap in the middle of a bump thus begins again from full size.
    showSelection();
    if (const KindCard* card = selected())
        card->sprite->run(sequence({scaleTo(0.1f, 1.2f), scaleTo(0.1f, 1)}));
    glow();
}

void RecruitBoard::glow() {
    // The light may have removed itself already; the Ref keeps the object alive, so the pointer
    // can still be used.
    if (light) light->removeFromParent();
    const KindCard* card = selected();
    if (!card) return;
    light = put(this, getCCSpriteByID(FirstGlow), card->sprite->position(), GlowZ);
    light->setScale(GlowScale);
    light->run(sequence({animatePictures(FirstGlow, LastGlow, 0.1f), removeSelf()}));
}

// --- the terms

void RecruitBoard::showSelection() {
    const KindCard* chosen = selected();
    for (const KindCard& card : cards) {
        card.sprite->stopAllActions();
        card.sprite->setScale(&card == chosen ? 1 : SmallCard);
        card.sprite->setZ(&card == chosen ? SelectedZ : CardZ);
        // All countdowns are hidden first; showTries then shows that of the selected card if it is
        // wanted.
        card.countdown->setVisible(false);
    }
    box->setVisible(chosen);
    if (!chosen) return;
    const CheroCityInfo& kind = chosen->kind;
    terms->removeAllChildren();
    addText(terms, CCLocalizedString("H_HEROPZ") + kind.name, NameStart);
    showGifts(kind);
    showTries(*chosen);
    put(terms, getCCSpriteByID(PictureId::Crystal), CoinPlace);
    addText(terms, std::to_string(kind.price), PriceStart, PriceWidth);
    Label* note = addText(terms, kind.note, NotePlace);
    note->setAnchor(0.5f, 0.5f);
    note->setColor(NoteColor);
}

void RecruitBoard::showGifts(const CheroCityInfo& kind) {
    addText(terms, CCLocalizedString("H_ZSONG"), GiftsStart);
    Point place = FirstGift;
    for (const int goodsId : kind.gifts) {
        GoodsIcon* icon = goodsId ? GoodsIcon::create(goodsId, {.size = GiftSize}) : nullptr;
        // A gift with id 0 or without an icon leaves no gap, because the place moves on only after
        // an icon is put down. For gifts 5, 0, 8 the last stands at x 14, next to the first.
        if (!icon) continue;
        put(terms, icon, place);
        place = place + GiftStep;
    }
}

void RecruitBoard::showTries(const KindCard& card) {
    const CheroCityInfo& kind = card.kind;
    // Read from the running countdown, as freeSeconds is the wait at the time the card was made.
    const int seconds = card.countdown->getTime();
    // With tries left, any remaining wait is shown beside their number. With none left, a wait of
    // 90000 seconds shows the countdown alone, and one of 3600 shows only the line that no tries
    // are left.
    card.countdown->setVisible(kind.timesLeft > 0 ? seconds > 0 : seconds >= Day);
    if (kind.timesLeft > 0)
        addText(terms, strFormat(CCLocalizedString("H_LEFTTIME").c_str(), kind.timesLeft, kind.timesTotal),
                TriesStart, TriesWidth);
    else if (seconds < Day)
        addText(terms, CCLocalizedString("H_NOLEFTTIME"), TriesStart, TriesWidth);
}

void RecruitBoard::timerEnd(CCTimerLabel* countdown) {
    countdown->setVisible(false);
    // The countdowns of the other cards end here too, but only that of the selected card is
    // reported.
    if (const KindCard* card = selected(); card && card->countdown == countdown) onFreeTry();
}
