#include "battle/fair/FairPetsLayer.h"

#include "GameUIs/Page.h"
#include "GameUIs/heroes/heroDetails.h"
#include "GameUIs/heroes/isGone.h"
#include "GameUIs/lists/Picker.h"
#include "GameUIs/messages/Exchange.h"
#include "SkeletonFramework/UIWrapper/CommonNumbers.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "battle/fair/fairHeroSheet.h"
#include "core/requests/BattleRequests.h"
#include "core/requests/HeroRequests.h"
#include "core/tables/rows.h"
#include "engine/NineSlice.h"

// On the page.
constexpr Rect List{0, 45, 150, 210}, Panel{155, 0, 270, 256};
constexpr Point RerollPlace{75, 30}, DetailsPlace{235, 124};
constexpr int PanelPicture = 60158;
// On a row.
constexpr Size RowSize{150, 50}, SlotSize{44, 44}, PortraitSize{39, 39};
constexpr Point PortraitPlace{30, 25}, NamePlace{100, 38}, LockButtonPlace{100, 17}, PadlockPlace{11, 40};
constexpr float NameWidth = 85, LockButtonScale = 0.9f;
constexpr int RowPicture = 60271, ChosenPicture = 60199, PadlockPicture = 60153;

constexpr int Borrowed = 1; // PetType

static Node* pane(int picture, Size size) {
    return NineSlice::create(getCCSpriteByID(picture)->frame(), size);
}

bool FairPetsLayer::init() {
    ModelView::init();
    setContentSize(PageSize);
    put(this, pane(PanelPicture, Panel.size()), Panel.center());
    sheet = put(this, fairHeroSheet(data), {});
    table = put(this, make<RowTable>(List.size(), RowSize.height), List.origin());
    put(this, textButton("S_CXSJCW", on(this, &FairPetsLayer::reroll)), RerollPlace);
    put(this, textButton("C_DETAIL_INFO", on(this, &FairPetsLayer::moreAttribue)), DetailsPlace);
    return true;
}

void FairPetsLayer::startGameAction() {
    ModelView::startGameAction();
    petSelect(0);
}

// --- what the server answers

void FairPetsLayer::show(int askedId, const CPetData& answer) {
    if (isGone(askedId, answer.heroes, &CPetType::heroId)) return petSelect(0);
    data = answer;
    chosenId = askedId == 0 && !data.heroes.empty() ? data.heroes.front().heroId : askedId;
    sheet->removeFromParent();
    sheet = put(this, fairHeroSheet(data), {});
    table->show(data.heroes.size(),
                [this](size_t index, Node* row) { fillRow(data.heroes.rbegin()[index], row); });
    if (askedId == 0) table->scrollToFirstIndex(); // the chosen one lies at the bottom
}

void FairPetsLayer::fillRow(const CPetType& hero, Node* row) {
    const CPetResInfoDetail* kind = heroRow(hero.kindId);
    if (!kind) return;
    const int id = hero.heroId;
    const Point middle = Rect({}, RowSize).center();
    put(row, pane(RowPicture, RowSize), middle);
    put(row, make<TapArea>(RowSize, on(this, [this, id] { petSelect(id); })), middle);
    put(row, getCCSpriteByID(PictureId::Slot, SlotSize), PortraitPlace);
    put(row, fitInto(getCCSpriteByID(kind->heroValue2), PortraitSize), PortraitPlace);
    put(row, shrinkToWidth(CCLabelExt::create(kind->heroName), NameWidth), NamePlace);
    put(row, textButton(hero.isLocked ? "M_Q_JIES" : "M_Q_SUOD", [this, id] { toggleLock(id); }),
        LockButtonPlace)
        ->setScale(LockButtonScale);
    if (id == chosenId) put(row, pane(ChosenPicture, RowSize), middle);
    if (hero.isLocked) put(row, getCCSpriteByID(PadlockPicture), PadlockPlace);
}

// --- what the player does

void FairPetsLayer::petSelect(int heroId) {
    GameAction::Action8001(heroId, 0, Borrowed, getFATypeID())
        .then(this, [this, heroId](const CPetData& answer) { show(heroId, answer); });
}

void FairPetsLayer::toggleLock(int heroId) {
    GameAction::Action1818(heroId).then(this, [this](const StatusMessage& result) {
        if (result.status == 1)
            petSelect(chosenId);
        else
            notify(resultText(false, result.message));
    });
}

void FairPetsLayer::reroll() {
    const auto request = [arena = getFATypeID()](int phase) { return GameAction::Action1819(arena, phase); };
    exchange(this, request, [this] { petSelect(0); }, {.anyStatus = true});
}

void FairPetsLayer::moreAttribue() {
    if (!data.heroes.empty()) showHeroDetails(data);
}
