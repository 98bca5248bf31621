/*
 * Lets the player put two hero cards into slots and has the server merge them. `start` checks the
 * slots and plays an effect, at whose end `send` makes the request and lets a figure glow until
 * the answer. `combined` then reports the result, empties the slots and reloads, and after a
 * success also takes off the cost and starts a countdown. Without a proper answer the glow ends
 * and the goods are shown again, with the slots still filled.
 */
#include "items/combining/CardComBin.h"

#include "GameUIs/Page.h"
#include "GameUIs/windows/playEffect.h"
#include "SkeletonFramework/UIWrapper/CCMPlayer.h"
#include "core/requests/ItemRequests.h"
#include "core/tables/GoodsTables.h"

constexpr int RingPicture = 60192, SlotPicture = 60116;
constexpr std::pair<Point, const char*> Slots[] = {{{40, 182}, "M_C_ZCHONG"}, {{140, 182}, "M_C_FCHONG"}};
constexpr Point TitlePlace{90, 230}, HintPlace{90, 214}, MergePlace{90, 125}, CostPlace{90, 70};
constexpr Point StartPlace{90, 45}, RulePlace{7, 8}, CountdownPlace{290, 237};
constexpr Color HintColor{255, 255, 0};

constexpr const char* Effect = "9000002";
constexpr float SecondsATick = 0.15f, RestingScale = 0.6f;
constexpr int GlowAnimation = 1;
constexpr int MergingSound = 12, SuccessSound = 17, FailureSound = 18;
constexpr int RestTimer = 1245;
constexpr float TipSeconds = 10, ResultSeconds = 10.5f;

static int cost() { return CCartInfoData::instance()->cardValues[9]; }
static int restSeconds() { return CCartInfoData::instance()->cardValues[11]; }

static void showTip(const char* key) {
    TipsWarnLayer::instance()->topShowDelay(nullptr, TipSeconds, CCLocalizedString(key));
}

bool CardComBin::init() {
    if (!SlotPage::init()) return false;
    addList(UsualCells, GoodsKind::Item, GoodsNumbers::heroCardCategory);
    for (const auto& [place, caption] : Slots) {
        put(this, getCCSpriteByID(RingPicture), place);
        addSlot(place, SlotPicture, CCLocalizedString(caption));
    }
    // Without a figure for the effect the page does without this decoration; the rest is built all
    // the same.
    if (CCMPlayer* resting = CCMPlayer::figure(Effect)) {
        put(this, resting, MergePlace, -1)->setAnimation(0);
        resting->setScale(RestingScale);
    }
    addTexts();
    startButton = put(this, textButton("M_A_KSHCHENG", on(this, &CardComBin::start)), StartPlace);

    countdown = put(this, CCTimerLabel::initTimerLabel(RestTimer, 0), CountdownPlace);
    countdown->serDescribeLb(CCLocalizedString("A_LQSJIAN"), TextColor::Gold);
    countdown->setDelegate(static_cast<CCTimerLabelDelegate*>(this));
    return true;
}

void CardComBin::addTexts() {
    put(this, CCLabelExt::create(CCLocalizedString("M_A_CHCTSHI")), TitlePlace)->setColor(TextColor::Gold);
    put(this, CCLabelExt::create(CCLocalizedString("M_A_SJKPKCQN"), "Arial", 10), HintPlace)
        ->setColor(HintColor);

    auto* price = CColorLabel::initColorLb(CCLocalizedString("M_A_HCFYONG"), TextColor::Green);
    price->setColorLabel(std::to_string(cost()), TextColor::Gold);
    // Centres the label on its place by moving it back half its size: one of 60 by 20 goes to 60,
    // 60. The amount has to be added before, as it widens the label.
    put(this, price, CostPlace - Point{price->contentSize().width / 2, price->contentSize().height / 2});
    put(this, captioned("M_A_HCSMING", CCLocalizedString("M_A_HCSMXXI"), TextColor::Green), RulePlace);
}

void CardComBin::startGameAction() {
    SlotPage::startGameAction();
    // Removes a glow that is still there from before the page was shown again.
    stopGlowing();
    reload();
}

// Other goods are turned away before the base class can fill the slot with them.
void CardComBin::putIn(int slot, const CPackInfoDetail& goods) {
    if (!goods.isHeroCard()) return showTip("T_A_BXSKP");
    SlotPage::putIn(slot, goods);
}

void CardComBin::start() {
    // An `itemId` of 0 stands for an empty slot, so both must hold a card.
    if (!std::ranges::all_of(slots, &CPackInfoDetail::itemId)) return showTip("T_A_KPDJXT");
    SoundController::Instance()->playEfSound(MergingSound);
    gatherAt(MergePlace);
    // The ids are copied now, so the request doesn't depend on what the slots hold when the effect
    // ends. The order matters: the first slot is sent as the main card.
    playEffect(this, {.name = Effect, .secondsATick = SecondsATick, .at = MergePlace, .z = OverTheIcons},
               [this, main = slots[0].itemId, other = slots[1].itemId] { send(main, other); });
}

// A missing figure only means no glow; the request goes out regardless.
void CardComBin::send(int mainId, int otherId) {
    if (CCMPlayer* figure = CCMPlayer::figure(Effect)) {
        glow = put(this, figure, MergePlace, OverTheIcons);
        figure->play(GlowAnimation, true, SecondsATick);
    }
    // `combined` isn't called in the `orElse` case, so the glow must be stopped there as well.
    GameAction::Action8015(mainId, otherId).then(this, &CardComBin::combined).orElse(this, [this] {
        stopGlowing();
        showGoods();
    });
}

// Clears the member before removing the figure, so a repeated call finds null and does nothing.
void CardComBin::stopGlowing() {
    if (const auto figure = std::exchange(glow, nullptr)) figure->removeFromParent();
}

// Any status but 0 is a success. The sounds are played only when the server sends no message of
// its own.
void CardComBin::combined(const StatusMessage& result) {
    const bool isDone = result.status != 0;
    TipsWarnLayer::instance()->topShowDelay(nullptr, ResultSeconds, resultText(isDone, result.message));
    if (result.message.empty())
        SoundController::Instance()->playEfSound(isDone ? SuccessSound : FailureSound);
    if (isDone) {
        // Takes off the same amount that the page shows as the price, and only after a success.
        UIViewControll::updateMoney(-cost());
        startButton->setDisable(true);
        countdown->setTimeStruct(RestTimer, float(restSeconds()));
        countdown->startTimer();
    }
    stopGlowing();
    playEffect(this, {.name = Effect, .secondsATick = SecondsATick, .at = MergePlace, .holdsPage = false});
    // The slots are emptied after a failure too, before the reload brings the current cards.
    emptySlots();
    reload();
}
