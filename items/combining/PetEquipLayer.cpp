/*
 * Shows the equipment of one pet at a time in three slots and has the server put pieces on or take
 * them off. Drops and tooltip buttons end in `change`, which alters nothing here but sends the
 * request and then asks for the pets and the bag list anew. `showPet` fills the inherited `slots`
 * from the pet that the page indicator stands at, so the slots mirror the last answer.
 */
#include "items/combining/PetEquipLayer.h"

#include "GameUIs/Page.h"
#include "GameUIs/goods/EquipShowInfo.h"
#include "GameUIs/goods/goodsWords.h"
#include "SkeletonFramework/UIWrapper/CCMPlayer.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/data/CGoodsDetailInfo.h"
#include "core/requests/ItemRequests.h"

constexpr GridLayout BagCells{
    .first = {230, 206}, .step = {70, 68}, .columns = 3, .rows = 3, .pager = {255, 5, 90, 20}};
// The order is the slot number that the server uses: `showPet` takes `item.slot` as an index into
// the slots made from this table.
constexpr std::pair<Point, const char*> Slots[] = {
    {{85, 223}, "M_A_WQI"}, {{137, 54}, "M_A_YFU"}, {{33, 54}, "M_A_XLIAN"}};
constexpr int SlotPicture = 60192, PlatePicture = 60161, ArrowPicture = 60155, CollarPicture = 500402;
constexpr Rect PetPager{40, 5, 90, 20};
constexpr Point NamePlace{85, 88}, FigurePlace{85, 102};
constexpr float NameWidth = 90, FigureHeight = 100, SecondsATick = 0.15f, TipSeconds = 10;
constexpr Color NameColor{254, 254, 1};

bool PetEquipLayer::init() {
    if (!SlotPage::init()) return false;
    // Goods without a picture of their own are drawn with this one instead of the base class's.
    standInPicture = CollarPicture;
    addList(BagCells);
    for (const auto& [place, caption] : Slots) addSlot(place, SlotPicture, CCLocalizedString(caption));

    put(this, getCCSpriteByID(PlatePicture), NamePlace);
    petName = put(this, CCLabelExt::create(""), NamePlace, 1);
    petName->setColor(NameColor);
    petIndicator = CCPageIndicator::CCPageIndicatorWithConfigure(PetPager, true, 1, 1, ArrowPicture);
    petIndicator->onTurn([this](int) {
        // An open tooltip has a button for the pet shown until now, so it goes before the next one
        // appears.
        EquipShowInfo::freeInstance();
        showPet();
    });
    addChild(petIndicator.get());
    return true;
}

void PetEquipLayer::startGameAction() {
    SlotPage::startGameAction();
    petIndicator->setCurPage(1, false);
    // Shows what the last visit left in `pets` until the answer is there; on the first visit that
    // is an empty page.
    showPet();
    askForPets(&PetEquipLayer::restart);
}

// --- What the server answers

void PetEquipLayer::askForPets(void (SlotPage::*thenList)()) {
    // The pets come first and the bag list after them, so that the slots are filled when the list
    // is drawn and goods lying in them can be left out.
    GameAction::Action8016().then(this, [this, thenList](const CPetEquipListData& list) {
        pets = list.pets;
        petIndicator->setMaxPage(int(pets.size()));
        // The maximum has to be set first. Someone at pet 3 when the answer holds two pets lands
        // on pet 2.
        petIndicator->setCurPage(std::min(petIndicator->getCurPage(), petIndicator->getMaxPage()), false);
        showPet();
        (this->*thenList)();
    });
}

const CPetEquipListDetail* PetEquipLayer::shownPet() const {
    // Pages count from 1. A page of 0 gives -1, which becomes a huge `size_t` and fails the test
    // below, so it yields null like a page past the end.
    const size_t index = petIndicator->getCurPage() - 1;
    return index < pets.size() ? &pets[index] : nullptr;
}

void PetEquipLayer::showPet() {
    // Without a pet an empty record stands in, which clears the name, the figure and the slots by
    // the same path.
    const CPetEquipListDetail pet = shownPet() ? *shownPet() : CPetEquipListDetail{};
    petName->setText(pet.name);
    shrinkToWidth(petName.get(), NameWidth);
    showFigure(pet.figureId);

    std::ranges::fill(slots, CPackInfoDetail{});
    // Items without a picture or with a slot number outside the table are skipped; a negative
    // number turns into a huge one and is skipped as well.
    for (const CPetEquipItem& item : pet.items)
        if (item.pictureId && size_t(item.slot) < slots.size())
            slots[item.slot] = {
                .itemId = item.itemId, .pictureId = item.pictureId, .goodsTypeId = item.typeId};
    showGoods();
}

void PetEquipLayer::showFigure(int figureId) {
    if (figure) figure->removeFromParent();
    CCMPlayer* player = figureId ? CCMPlayer::figure(std::to_string(figureId)) : nullptr;
    // Also set when there is no new figure, so the member doesn't keep pointing at the removed
    // one.
    figure = player;
    if (!player) return;
    put(this, player, FigurePlace)->play(0, true, SecondsATick);
    // Only shrinks: a figure 125 high is scaled by 100 / 125 = 0.8, one 80 high keeps its size.
    if (player->getFrameHeight() > FigureHeight) player->setScale(FigureHeight / player->getFrameHeight());
}

_CellBox PetEquipLayer::describe(const CPackInfoDetail& goods) const {
    return {.name = {.text = goods.name, .color = getColor(goods.quality)},
            .description = {goods.level ? strFormat(CCLocalizedString("W_A_DJI"), goods.level) : ""}};
}

// --- What the player does

void PetEquipLayer::change(int itemId, Change how) {
    EquipShowInfo::freeInstance(); // its button no longer fits
    // Pet 0 is sent when none is shown.
    const int petId = shownPet() ? shownPet()->petId : 0;
    GameAction::Action8017(itemId, petId, how).then(this, [this](const StatusMessage& result) {
        if (result.status == 0)
            TipsWarnLayer::instance()->topShowDelay(nullptr, TipSeconds, resultText(false, result.message));
        // Done after a failure too. Neither a drop nor a button has changed `slots`, so the new
        // answer is what makes the change visible.
        askForPets(&PetEquipLayer::reload);
    });
}

void PetEquipLayer::selectGoods() {
    constexpr int Shoulders = 2;
    // `addIcon` has written the item's id into `idText` in decimal. Id and action are read now, as
    // another icon may be selected by the time the answer comes.
    const int id = std::stoi(selectedSprite()->idText);
    const Change next = selectedSprite()->kind == _ViewSprite::Equipped ? TakeOff : PutOn;
    GameAction::Action2011(id, 0, 0, 0, 0).then(this, [this, id, next](const CGoodsDetailInfo& goods) {
        const char* action = next == TakeOff ? "M_K_ZXXIA" : "M_A_ZBEI";
        // Equipment of two parts gets a button to put it on or take it off; for other goods the
        // action text stays empty.
        const bool hasAction = goods.kind == GoodsKind::Equipment &&
                               (goods.subType == Shoulders || goods.subType == GoodsNumbers::weaponPart);
        showGoodsTooltip(goods, _TipsInfo::BottomLeft, hasAction ? action : "",
                         on(this, [this, id, next] { change(id, next); }));
    });
}
