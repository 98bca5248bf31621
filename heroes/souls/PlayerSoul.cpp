/*
 * Runs the full soul page around one selected soul, whose id, side and details are held here.
 * SoulBoard loads the lists and calls soulsShown, which keeps or replaces the selection; select
 * then asks for the details, and showDetail hands them to the sheet and to the refining window if
 * it is open. Changes to a soul are sent to the server and followed by a fresh load, so the page
 * never edits its own copy. Alongside this, a few flags drive the guide's steps.
 */
#include "heroes/souls/PlayerSoul.h"

#include "GameUIs/Page.h"
#include "GameUIs/areas/GuideSteps.h"
#include "GameUIs/messages/Exchange.h"
#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "core/data/CPetManListData.h"
#include "core/requests/HeroRequests.h"
#include "heroes/souls/RefineWindow.h"
#include "heroes/souls/SoulSheet.h"

constexpr int BoxPicture = 60271, FramePicture = 60199;
constexpr Point BoxPlace{308, 121}, HeroNamePlace{97.5f, 45};
constexpr Size BoxSize{264, 274};
constexpr Point WearPlace{230, 5}, MergePlace{305, 5}, RefinePlace{380, 5};
constexpr float FrameScale = 0.6f;
constexpr int NameZ = 100, FrameZ = 9999;

namespace {
// What the guide reacts to. soulsShown reports the first four, wearAnswered reports Free or
// Refused, showDetail reports Described and endGameAction reports Closed.
enum Moment { NoSoulYet, BagEmptied, SoulInBag, Free, Described, Refused, Closed };
}
const GuideStep Steps[] = {
    {{10}, NoSoulYet, 6, Guide::Control},
    {{10}, BagEmptied, 4, Guide::CloseButton, Guide::Report},
    {{10}, SoulInBag, 2, Guide::Control},
    {{10}, Free, Guide::SameStep, Guide::Nothing},
    {{10}, Described, 3, Guide::Control},
    {{10}, Refused, Guide::SameStep, Guide::Nothing, Guide::Unmark},
    {{10}, Closed, 5, Guide::Handbook, Guide::Report | Guide::End},
};

bool PlayerSoul::init() {
    put(this, DecoratedBox::decoratedBoxWithFile(BoxPicture, BoxSize.width, BoxSize.height), BoxPlace);
    if (!initPackSoul({.figure = {87.5f, 140},
                       .heroPager = {45, 0, 90, 20},
                       .columns = 5,
                       .rows = 2,
                       .firstCell = {210, 224},
                       .cellStep = {50, 52},
                       .cellScale = 0.7f,
                       .bagPager = {230, 128, 120, 20},
                       .hint = {92, 255},
                       .huntButton = {390, 135},
                       .takesStraySouls = true}))
        return false;

    heroName = put(this, heroCaption(), HeroNamePlace, NameZ);
    selectionFrame = put(this, getCCSpriteByID(FramePicture), {}, FrameZ);
    selectionFrame->setScale(FrameScale);
    selectionFrame->setVisible(false);
    sheet = put(
        this,
        make<SoulSheet>(SoulSheet::Deeds{on(this, &PlayerSoul::toggleLock), on(this, &PlayerSoul::activate),
                                         on(this, [this] { inspectSoul(this, selectedId); })}),
        {});
    addButtons();

    // The selected soul may be worn by the hero who is being turned away, so the selection is
    // dropped before the new lists come.
    heroPager->onTurn([this] { select(0); });
    // Only a soul in the bag leaves the view with the bag's page; a worn one stays selected while
    // the player leafs through the bag.
    bagPager->onTurn([this] {
        if (isInBag(selectedId)) select(0);
    });
    return true;
}

void PlayerSoul::addButtons() {
    wearButton =
        put(this, textButton("装 备", on(this, [this] { wearOrTakeOff(selectedId); })), WearPlace, 1);
    put(this, textButton("一键吞噬 ", on(this, &PlayerSoul::askToMergeAll)), MergePlace, 1);
    put(this, textButton("元神洗练", on(this, &PlayerSoul::showXLianLayer)), RefinePlace, 1);
}

void PlayerSoul::endGameAction() {
    SoulBoard::endGameAction();
    // The refining window acts through this page's handlers, so it is closed along with the page.
    if (refineWindow) refineWindow->dimiss();
    if (hasEquipped) guideAt(this, Steps, Closed);
}

// --- what the server answers

void PlayerSoul::showHero(const CPetManListDetail* hero) {
    heroName->setText(hero ? heroCaptionText(hero->name, hero->level) : "");
}

std::string PlayerSoul::cellText(const CSoulGoodsDetail& soul) const {
    return strFormat("Lv.%d", soul.level);
}

// Settles the selection after each new pair of lists, then tells the guide which state the bag is
// in.
void PlayerSoul::soulsShown() {
    const auto& firstList = souls.bag.empty() ? souls.worn : souls.bag;
    // The bag comes first, then the worn souls; with both empty the id is 0, which selects
    // nothing.
    const int firstId = firstList.empty() ? 0 : firstList.front().soulId;
    // The next press would undo what has just been put on or taken off.
    const bool stays = findSoul(selectedId) && isInBag(selectedId) == isSelectedInBag;
    // A soul selected in the bag that now turns up among the worn ones does not stay: the first of
    // the bag is taken instead. One that is still on its side is selected again, which also
    // fetches its details anew.
    select(stays ? selectedId : firstId);

    if (souls.bag.empty()) {
        guideAt(this, Steps, bagHadSouls ? BagEmptied : NoSoulYet, huntButton.get());
    } else {
        // Set once and never cleared, so that an empty bag can later be told from one that had no
        // souls since the page was made.
        bagHadSouls = true;
        guideAt(this, Steps, hasEquipped ? Free : SoulInBag, iconOf(firstId));
    }
}

// SoulBoard calls this before it reloads the lists. With the selection cleared here, soulsShown
// will pick the first soul.
void PlayerSoul::wearAnswered(bool wasToWear, bool isDone) {
    select(0);
    if (!wasToWear) return;
    // One success is enough: a later refusal does not reset the flag.
    hasEquipped |= isDone;
    guideAt(this, Steps, isDone ? Free : Refused);
}

void PlayerSoul::showDetail(const CAttriTipsData& soul) {
    detail = soul;
    sheet->showSoul(soul);
    if (refineWindow) refineWindow->showSoul(soul);
    if (bagHadSouls && !hasEquipped) guideAt(this, Steps, Described, wearButton.get());
}

void PlayerSoul::forgetDetail() {
    detail.reset();
    sheet->clear();
    if (refineWindow) refineWindow->dimiss();
}

// --- what the player does

void PlayerSoul::select(int soulId) {
    // No line of the last soul may be locked or refined in the name of this one.
    if (std::exchange(selectedId, soulId) != soulId) forgetDetail();
    // Null when nothing is selected or the soul has no icon on view; the frame is hidden then.
    const Node* icon = iconOf(soulId);
    selectionFrame->setVisible(icon);
    if (icon) selectionFrame->setPosition(icon->position());
    if (!soulId) return;

    // Remembered for soulsShown, which compares it with the next lists to see whether the soul has
    // changed sides.
    isSelectedInBag = isInBag(soulId);
    wearButton->setTitleForState(isSelectedInBag ? CCLocalizedString("装 备") : CCLocalizedString("卸 下"),
                                 CCButton::Normal);
    GameAction::Action2107(soulId).then(this, [this, soulId](const CAttriTipsData& soul) {
        // Replies may come after the player has moved on. If soul 5 is asked for and soul 8
        // selected meanwhile, the reply for 5 is dropped.
        if (soulId == selectedId) showDetail(soul);
    });
}

void PlayerSoul::askToMergeAll() {
    if (!selectedId) return;
    // The id is copied when the question is asked, so the answer concerns that soul even if the
    // selection changes while the box is open.
    ask(CCLocalizedString("T_A_YJTSTIPS"), on(this, [this, id = selectedId] { merge(id); }))->closeWith(this);
}

void PlayerSoul::toggleLock(const CAttriTipsInfo& line) {
    GameAction::Action2105(selectedId, line.lineId, !line.isLocked)
        .then(this, [this](const StatusMessage& result) {
            if (result.status != 1) return;
            UIViewControll::updataAllData();
            // Selecting the same id again keeps the present details until the reply replaces them,
            // so an open refining window is refilled instead of closed.
            select(selectedId);
        });
}

void PlayerSoul::activate() {
    // The id is fixed at the press, so each phase of the exchange speaks of the same soul.
    const auto request = [id = selectedId](int phase) { return GameAction::Action2108(id, phase); };
    exchange(this, request, [this] { reloadSouls(); });
}

void PlayerSoul::showXLianLayer() {
    // Needs details to fill the window with, and lets only one window be open at a time.
    if (!detail || refineWindow) return;
    refineWindow = make<RefineWindow>(on(this, &PlayerSoul::refine), on(this, &PlayerSoul::toggleLock));
    refineWindow->showSoul(*detail);
}

void PlayerSoul::refine() {
    const auto request = [id = selectedId](int phase) { return GameAction::Action2106(id, uint8_t(phase)); };
    // Sorts a reply by two fields: a status other than 1 is a refusal; status 1 with isDone 1 is
    // finished; status 1 with another isDone means that the player must be asked first.
    const auto judge = [](const RefineResult& reply, Exchange::Verdict) {
        return reply.status != 1   ? Exchange::Refused
               : reply.isDone == 1 ? Exchange::Done
                                   : Exchange::Question;
    };
    exchange(this, request, [this] { reloadSouls(); }, {.result = Exchange::NotAtAll, .judge = judge});
}
