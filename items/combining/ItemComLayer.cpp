/*
 * Sends the ids of up to four slotted goods to the server for combining or taking apart, in two
 * phases: phase 0 brings an offer that the player answers with a count, phase 1 carries it out.
 * `work` wires the phases together, `animate` plays between the yes and the result, and `done`
 * empties the slots and shows the message. The beginners' guide is moved on from nearly every
 * step. `finished` stops `listed` from steering the guide back once the combining is through.
 */
#include "items/combining/ItemComLayer.h"

#include "GameUIs/Page.h"
#include "GameUIs/areas/GuideSteps.h"
#include "GameUIs/goods/GoodsIcon.h"
#include "GameUIs/messages/Exchange.h"
#include "GameUIs/windows/playEffect.h"
#include "core/requests/ItemRequests.h"
#include "items/CountQuestion.h"

namespace {

constexpr int AltarPicture = 60800, SlotPicture = 60045;
constexpr Point AltarPlace{90, 150}, CombinePlace{50, 45}, TakeApartPlace{130, 45};
constexpr Point SlotPlaces[] = {{32, 111.5f}, {138, 111.5f}, {25, 41}, {144, 41}}; // on the altar
constexpr int MergingSound = 12;

enum Moment { Found, NotOnThisPage, NoneLeft, Dropped, Asked, Agreed, Refused, Done, Read, Closed };
// The nodes given to `guideAt` match the kind of the step. `Found` passes two, the splinter's icon
// and the first slot, while `NotOnThisPage`, `Dropped` and `Asked` pass one. A changed kind here
// needs its call changed too.
const GuideStep Steps[] = {
    {{42}, Found, 2, Guide::TwoControls},
    {{42}, NotOnThisPage, 6, Guide::Control},
    {{42}, NoneLeft, Guide::SameStep, Guide::Nothing, Guide::End},
    {{42}, Dropped, 3, Guide::Control},
    {{42}, Asked, 4, Guide::Control},
    {{42}, Agreed, Guide::SameStep, Guide::Nothing},
    {{42}, Refused, Guide::SameStep, Guide::Nothing, Guide::End},
    {{42}, Done, 5, Guide::Control, Guide::Report},
    {{42}, Read, 7, Guide::CloseButton},
    {{42}, Closed, 8, Guide::Handbook, Guide::End},
};

/** What the guide has the player combine. */
bool isSplinter(const CPackInfoDetail& goods) {
    constexpr int Splinters = 36;
    return goods.kind == GoodsKind::Item && goods.subType == Splinters && !goods.subKind && !goods.quality;
}

} // namespace

bool ItemComLayer::init() {
    if (!SlotPage::init()) return false;
    addList(UsualCells);
    // The slot places count from the altar's lower left corner, so moving `AltarPlace` takes the
    // slots along.
    const Point corner = put(this, getCCSpriteByID(AltarPicture), AltarPlace)->box().origin();
    for (const Point& place : SlotPlaces) {
        // The number is taken before `addSlot` adds to `slots`, so the captions run from 1 to 4.
        Node* slot = addSlot(corner + place, SlotPicture,
                             strFormat(CCLocalizedString("S_WPING"), int(slots.size()) + 1));
        slot->setOpacity(0); // the altar shows its places itself
        if (!firstSlot) firstSlot = slot;
    }
    combineButton = put(this, textButton("S_HCHENG", [this] { work(Combine); }), CombinePlace);
    put(this, textButton("S_FJIE", [this] { work(TakeApart); }), TakeApartPlace);

    // An empty node over the list's pager, with the pager's size, to give the guide something to
    // point at.
    pagerArea = put(this, Node::create(), UsualCells.pager.center());
    pagerArea->setAnchor(0.5f, 0.5f);
    pagerArea->setContentSize(UsualCells.pager.size());
    return true;
}

void ItemComLayer::startGameAction() {
    SlotPage::startGameAction();
    reload();
}

void ItemComLayer::endGameAction() {
    SlotPage::endGameAction();
    // Closing the page counts for the guide only after something was combined or taken apart, or
    // was found to be.
    if (finished) guideAt(this, Steps, Closed);
}

void ItemComLayer::listed(const CPackEmailData& page) {
    if (finished) return;
    // Taking the value out of `unheard` makes this check happen once, with the first list after a
    // lost answer.
    if (const CPackInfoDetail sent = std::exchange(unheard, {}); sent.itemId) {
        const auto* left = findBy(page.records, &CPackInfoDetail::itemId, sent.itemId);
        // Fewer splinters than were sent mean that the request went through: with 12 sent, a page
        // that shows 9 of them, or none, sets `finished`, while 12 leaves the player to try again.
        finished = !left || left->count < sent.count;
        if (finished && guideAt(this, Steps, Done)) guideAt(this, Steps, Read); // there is no result to read
        if (finished) return;
    }
    // A splinter already on the altar outranks the list, whose cell for it is empty, so there
    // would be no icon to point at.
    if (std::ranges::any_of(slots, isSplinter))
        return void(guideAt(this, Steps, Dropped, combineButton.get()));

    const auto splinter = std::ranges::find_if(page.records, isSplinter);
    if (splinter != page.records.end())
        guideAt(this, Steps, Found, iconOf(splinter->itemId), firstSlot.get());
    else if (page.listHead1 != 1 && !isAtLastPage(page))
        guideAt(this, Steps, NotOnThisPage, pagerArea.get());
    else if (guideAt(this, Steps, NoneLeft))
        notify(CCLocalizedString("您当前背包中没有魔法石，可以到铁匠铺神秘商人购买魔法石礼包"));
}

void ItemComLayer::putIn(int slot, const CPackInfoDetail& goods) {
    SlotPage::putIn(slot, goods);
    // Comes after the base method, which draws the icons anew. Any goods dropped move the guide
    // on, not just splinters.
    guideAt(this, Steps, Dropped, combineButton.get());
}

void ItemComLayer::work(Operation operation) {
    if (std::ranges::none_of(slots, &CPackInfoDetail::itemId)) return;
    // Shared, because the chooser writes the count and the request reads it, both after `work` has
    // returned.
    const auto count = std::make_shared<int>();
    // `items` is a copy, so phase 1 sends the same four ids that the offer in phase 0 was made
    // for. An empty slot sends 0.
    const auto request = [this, operation, count, items = slots](int phase) {
        const Sent sent = GameAction::Action1901(operation, items[0].itemId, items[1].itemId, items[2].itemId,
                                                 items[3].itemId, phase, *count)
                              .orElse(this, [this, items, phase](Sent::Failure why) {
                                  const auto splinter = std::ranges::find_if(items, isSplinter);
                                  // A loss in phase 1 leaves open whether the server has acted.
                                  // The splinters are noted with their count, for `listed` to
                                  // compare.
                                  if (phase == 1 && why == Sent::Failure::Lost && splinter != items.end())
                                      unheard = *splinter;
                                  // Brings back the icons that `gatherAt` has shrunk and hidden.
                                  showGoods();
                              });
        return phase == 0 ? sent.asQuestion() : sent; // or its loss would empty the slots
    };
    const auto judge = [](const CountOffer& offer, Exchange::Verdict usual) {
        // An offer for less than one piece leaves nothing to choose, so it takes the way of a
        // refusal and no question is put.
        return usual == Exchange::Question && offer.maxCount < 1 ? Exchange::Refused : usual;
    };
    const auto addChooser = [this, operation, count](const CountOffer& offer, CCAlertLayer* box) {
        addCountChooser(box, operation == Combine ? "合成数量:" : "分解数量", offer,
                        [count](int chosen) { *count = chosen; });
        guideAt(this, Steps, Asked, box->getSureBtn());
    };
    const auto refused = [this] {
        showGoods();
        guideAt(this, Steps, Refused);
    };
    exchange(this, request, &ItemComLayer::done,
             {.result = Exchange::NotAtAll,
              .judge = judge,
              .onQuestion = addChooser,
              .onRefusal = refused,
              .afterYes = on(this, &ItemComLayer::animate)});
}

void ItemComLayer::animate(std::function<void()> then) {
    guideAt(this, Steps, Agreed);
    SoundController::Instance()->playEfSound(MergingSound);
    // The icons run to the altar's middle while the effect plays above them, as `OverTheIcons` is
    // 10002 and icons lie at 10000.
    gatherAt(AltarPlace);
    playEffect(this, {.name = "9000002", .secondsATick = 0.15f, .at = AltarPlace, .z = OverTheIcons},
               std::move(then));
}

void ItemComLayer::done(const CountOffer& result) {
    // Must be set before `reload`, whose answer reaches `listed` and would otherwise set the guide
    // looking for splinters again.
    finished = true;
    emptySlots();
    reload();
    CCAlertLayer* box = notify(resultText(true, result.message));
    box->initSureBtn();
    box->setHandler(on(this, [this] { guideAt(this, Steps, Read); }));
    guideAt(this, Steps, Done, box->getSureBtn());
}
