/*
 * Asks the server for the state of the hall as soon as the page is set up, and shows nothing of it
 * until showHall gets the answer. The answer is kept in hall, from which the strip draws its rows
 * and enterHall chooses the page to open.
 */
#include "heroes/recruiting/RecuitEnterLayer.h"

#include "GameUIs/Page.h"
#include "GameUIs/areas/GuideSteps.h"
#include "GameUIs/goods/GoodsIcon.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/requests/HeroRequests.h"
#include "heroes/recruiting/RecuitMainLayer.h"

constexpr int HallPicture = 60650, StatuePicture = 60651, BandPicture = 60652, EnterPicture = 60653,
              CardPicture = 60654;
constexpr Size HallSize{415, 240}, BandSize{419, 126}, StripSize{315, 100}, CellSize{75, 100};
constexpr Point HallPlace{217.5f, 142}, StatuePlace{217.5f, 178}, BandPlace{217.5f, 72};
constexpr Point StripPlace{15, 11}, StatePlace{20, 120}, EnterPlace{376, 65};
constexpr Point IconPlace{37.5f, 59}, NamePlace{37.5f, 12.5f}; // in a cell
constexpr float StatueScale = 0.75f, IconSize = 45, NameWidth = 64, EnterWidth = 88, StateWidth = 395;
constexpr int RefreshTimer = 200;

bool RecuitEnterLayer::init() {
    HallPage::init();
    put(this, getCCSpriteByID(HallPicture, HallSize), HallPlace);
    put(this, getCCSpriteByID(StatuePicture), StatuePlace)->setScale(StatueScale);
    put(this, getCCSpriteByID(BandPicture, BandSize), BandPlace);
    stateLabel = put(this, CCLabelExt::create("", "Arial", 13), StatePlace);
    stateLabel->setAnchor(0, 0.5f);
    stateLabel->setColor(Yellow);
    strip = put(this, ListView::create(StripSize, this, ListView::Direction::horizontal), StripPlace);
    strip->setPressedColor({});
    strip->setSeparator({});
    enterButton = put(this, CCButton::buttonWithFiles(on(this, &RecuitEnterLayer::enterHall), EnterPicture),
                      EnterPlace);
    shrinkToWidth(enterButton.get(), EnterWidth);
    GameAction::Action3700().then(this, &RecuitEnterLayer::showHall);
    return true;
}

// --- what the server answers

void RecuitEnterLayer::showHall(const CRecuitEnterData& data) {
    // Stored before the strip reloads, because rowCount and rowNode read from hall.
    hall = data;
    showPremium(hall.premium);
    strip->reload();
    const bool hasEvent = hall.state == EventHall;
    stateLabel->setText(hasEvent ? hall.eventText : "当前可召唤的英雄");
    // Fitted again after each change of text, since the label was empty when init made it.
    shrinkToWidth(stateLabel.get(), StateWidth);
    // During an event the label carries the event's own text and no countdown is added. Otherwise
    // one appears only if there is time left to wait.
    if (!hasEvent && hall.refreshSeconds > 0) showCountdown();

    static const GuideStep Steps[] = {{{SummoningGuide}, 0, 2, Guide::Control}};
    guideAt(this, Steps, 0, enterButton);
}

// When the time is up, timerEnd hides the countdown; the cards on the strip stay as they are.
void RecuitEnterLayer::showCountdown() {
    constexpr Point Place{222, 113};
    auto* countdown = put(this, CCTimerLabel::initTimerLabel(RefreshTimer, hall.refreshSeconds), Place);
    countdown->serDescribeLb("  下次刷新时间", Yellow);
    countdown->setDelegate(this);
    countdown->startTimer();
}

// Goods without an icon give an empty cell and not null, so the strip keeps as many cells as
// rowCount says.
Node* RecuitEnterLayer::rowNode(ListView*, int row) {
    Node* cell = Node::create();
    cell->setContentSize(CellSize);
    const int goodsId = hall.cards[row].goodsId;
    if (auto* icon = GoodsIcon::create(goodsId, {.size = IconSize})) {
        put(cell, getCCSpriteByID(CardPicture), Rect({}, CellSize).center());
        put(cell, icon, IconPlace);
        put(cell, goodsNameLabel(goodsId, 10, NameWidth), NamePlace);
    }
    return cell;
}

// --- what the player does

void RecuitEnterLayer::enterHall() {
    // Any state other than an event leads to the regular hall. The next page is created before
    // this one closes.
    RecuitMainLayer::create()->setMenuItemSelectedIndex(hall.state == EventHall ? EventHall : RegularHall);
    closeWindow();
}
