/*
 * Offers a main and a secondary hero for combining, on top of the list and altar that AltarPage
 * runs. List replies go to showAnswer, which sets the cost and the countdown and hands the heroes
 * to showList. The button checks that two are placed and starts merge, which later calls offer.
 * That reply reaches combined, while packets tagged PlainCombining come through cmdHandle; either
 * way ends in reload, so the list is fetched anew.
 */
#include "heroes/altars/PetComBin.h"

#include "GameUIs/Page.h"
#include "SkeletonFramework/UIWrapper/CCTimerLabel.h"
#include "core/requests/HeroRequests.h"
#include "heroes/altars/records.h"

constexpr int AltarPicture = 60800, LockPicture = 60368, NoPicture = 60046;
constexpr int QualityFrames = 60090, WhiteQuality = 6, OrangeQuality = 10;
constexpr Point AltarPlace{90, 130}, AltarCorner{5, 54};
constexpr std::pair<Point, const char*> Slots[] = {{{32, 111.5f}, "M_C_ZCHONG"},
                                                   {{138, 111.5f}, "M_C_FCHONG"}};
constexpr Point LockPlaces[] = {{25, 41}, {144, 41}}; // these and the slots from the altar's corner
constexpr float LockScale = 0.7f, ListedSize = 40, PlacedSize = 30;

constexpr Point HintPlace{90, 228}, CostPlace{7, 30}, ButtonPlace{148, 38}, RulePlace{7, 8};
constexpr Point CountdownPlace{290, 237};
constexpr Size HintBox{160, 0};
constexpr int RestTimer = 1242;
constexpr int MergingSound = 12, RefusalSound = 17, FailureSound = 18;
constexpr int PlainCombining = 8023;

constexpr std::pair<const char*, int32_t CombinedValues::*> ChangeLines[] = {
    {"M_C_WLGJLI", &CombinedValues::physAttack},
    {"M_C_MFGJLI", &CombinedValues::magAttack},
    {"M_C_WLFYLI", &CombinedValues::physDefence},
    {"M_C_MFFYLI", &CombinedValues::magDefence},
    {"M_C_WLGJLI1", &CombinedValues::physAttackTalent},
    {"M_C_MFGJLI1", &CombinedValues::magAttackTalent},
    {"M_C_WLFYLI1", &CombinedValues::physDefenceTalent},
    {"M_C_MFFYLI1", &CombinedValues::magDefenceTalent},
    {"M_C_JCSMZ", &CombinedValues::life},
    {"M_C_JCSDZ", &CombinedValues::speed},
    {"M_C_SMFYLI1", &CombinedValues::lifeTalent},
    {"E_TISHI306", &CombinedValues::rating},
    {"M_C_PETQN", &CombinedValues::potential},
};

// Walks the values before and after through member pointers and writes a line for each that
// differs: a life of 120 that becomes 135 gives its caption and 120->135. If none differs, a fixed
// text is returned.
std::string changeText(const CPetCombinBufData& result) {
    std::string text;
    for (const auto& [key, value] : ChangeLines)
        if (result.before.*value != result.after.*value)
            text +=
                strFormat("%s%d->%d\n", CCLocalizedString(key), result.before.*value, result.after.*value);
    return text.empty() ? CCLocalizedString("T_A_HYHANGCWU") : text;
}

bool PetComBin::init() {
    if (!ModelView::init()) return false;
    addAltar();
    put(this, CCLabelExt::create(CCLocalizedString("M_A_CWCTSHI"), HintBox, Align::center), HintPlace)
        ->setColor(TextColor::Gold);
    showCost("");
    put(this, textButton("M_A_CWHCHENG", on(this, &PetComBin::combine)), ButtonPlace);
    put(this, captioned("M_A_HCSMING", CCLocalizedString("M_A_CWSMXXI"), TextColor::Green), RulePlace);
    countdown = put(this, CCTimerLabel::initTimerLabel(RestTimer, 0), CountdownPlace);
    countdown->serDescribeLb(CCLocalizedString("A_LQSJIAN"), TextColor::Gold);
    // The slots are turned from places on the altar into places on the page: {5, 54} + {32, 111.5}
    // = {37, 165.5}. The two heroes meet at AltarPlace, where the altar's picture was put.
    initAltar(
        {{AltarCorner + Slots[0].first, AltarCorner + Slots[1].first}, AltarPlace, ListedSize, PlacedSize});
    return true;
}

void PetComBin::addAltar() {
    put(this, getCCSpriteByID(AltarPicture), AltarPlace);
    for (const auto& [place, caption] : Slots)
        put(this, getLabel(CCLocalizedString(caption), FIT_STR("content", "fnt")), AltarCorner + place);
    for (const Point place : LockPlaces)
        put(this, getCCSpriteByID(LockPicture), AltarCorner + place)->setScale(LockScale);
}

void PetComBin::endGameAction() {
    AltarPage::endGameAction();
    // The countdown stops with the page; the next list reply with a rest time sets and starts it
    // again.
    countdown->stopTimer();
}

// --- what the server answers

Sent PetComBin::askForList(int pageSize, int page) {
    return GameAction::Action8022(pageSize, page).then(this, &PetComBin::showAnswer);
}

// A quality from 6 to 10 has its own frame, so 8 gives 60098. A value outside that range, such as
// 3 or 12, gets the white one, 60096.
static int frameOf(int quality) {
    return QualityFrames + (quality >= WhiteQuality && quality <= OrangeQuality ? quality : WhiteQuality);
}

void PetComBin::showAnswer(const CPetCombinData& list) {
    showCost(std::to_string(list.cost));
    if (list.restSeconds > 0) {
        countdown->setTimeStruct(RestTimer, float(list.restSeconds));
        countdown->startTimer();
    }
    // A picture id of 0 is replaced by NoPicture, so that such a hero still has an icon to drag.
    std::vector<Hero> heroes;
    for (const CPetCombinDetail& hero : list.heroes)
        heroes.push_back({.id = hero.petId,
                          .picture = hero.pictureId ? hero.pictureId : NoPicture,
                          .frame = frameOf(hero.quality),
                          .name = {hero.name},
                          .values = {{.text = strFormat("Lv.%d", hero.level), .color = TextColor::Green},
                                     {.text = strFormat("(%d)", hero.potential), .color = TextColor::Gold}}});
    showList(list.pageCount, std::move(heroes));
}

void PetComBin::showCost(const std::string& gold) {
    // This runs again for each list reply, so the old label has to go or the two would lie on top
    // of each other.
    if (cost) cost->removeFromParent();
    auto* label = CColorLabel::initColorLb(CCLocalizedString("E_XHJBI"), TextColor::Gold);
    label->setColorLabel(gold, TextColor::White);
    cost = put(this, label, CostPlace);
}

// The order of the slots counts: slot 0 gives the main hero, slot 1 the secondary one.
Sent PetComBin::offer(int mainId, int secondaryId) {
    return GameAction::Action8024(mainId, secondaryId).then(this, &PetComBin::combined);
}

void PetComBin::combined(const CPetCombinBufData& result) {
    if (result.status != 0) {
        CCAlertLayer* box = CCAlertLayer::alert();
        box->setAlertLayer(CCLocalizedString("T_A_TSHI"), changeText(result));
        box->initSureBtn();
    } else {
        notify(resultText(false, result.message));
        // A message in the reply counts as a refusal, an empty one as a failure, and the two sound
        // different.
        SoundController::Instance()->playEfSound(result.message.empty() ? FailureSound : RefusalSound);
    }
    UIViewControll::updataAllData();
    // Needed after a refusal too: merge has emptied the slots, and its animation has moved and
    // shrunk the icons.
    reload();
}

void PetComBin::cmdHandle(ByteArray* packet) {
    // Packets with another tag are left alone before anything is read from them.
    if (packet->tag != PlainCombining) return;
    const auto result = readReply<StatusMessage>(*packet);
    showResult(result.status != 0, result.message);
    if (result.status == 1) UIViewControll::updataAllData();
    reload();
}

// --- what the player does

void PetComBin::combine() {
    // merge doesn't check the slots itself, so without this an id of 0 could be offered.
    if (!isFilled()) return CCAlertLayer::showTips(CCLocalizedString("T_A_KPDJXT"));
    SoundController::Instance()->playEfSound(MergingSound);
    merge();
}
