/*
 * Builds an altar page with two slots whose heroes go to the server as one request. Action8006
 * fills the list, and offer() sends the two ids through Action8007 while a looping glow plays over
 * the merge place. The answer, a failed merge and the end of the page all remove that glow through
 * stopGlowing(), the only place that clears `glow`. An answer of either status reloads the page.
 */
#include "heroes/altars/PetIdentify.h"

#include "GameUIs/Page.h"
#include "GameUIs/windows/playEffect.h"
#include "SkeletonFramework/UIWrapper/CCMPlayer.h"
#include "core/requests/HeroRequests.h"
#include "heroes/altars/records.h"

constexpr int RingPicture = 60192, SlotPicture = 60116, NoPicture = 60202;
constexpr Point SlotPlaces[] = {{32.5f, 190}, {132.5f, 190}}, MergePlace{80, 125};
constexpr Point HeadingPlace{82, 232}, ButtonPlace{82, 62}, HintPlace{90, 26};
constexpr Size HintBox{170, 0};
constexpr float IconSize = 25, HintFontSize = 11, RestingScale = 0.6f;
constexpr int GlowAnimation = 1;
constexpr float WarningSeconds = 1;

bool PetIdentify::init() {
    if (!ModelView::init()) return false;
    for (const Point place : SlotPlaces) {
        put(this, getCCSpriteByID(RingPicture), place);
        put(this, getCCSpriteByID(SlotPicture), place);
    }
    if (CCMPlayer* resting = CCMPlayer::figure(Effect)) {
        put(this, resting, MergePlace)->setAnimation(0);
        resting->setScale(RestingScale);
    }
    put(this, CCLabelExt::create(CCLocalizedString("M_C_JHSMING")), HeadingPlace)->setColor(TextColor::Gold);
    auto* hint =
        CCLabelExt::create(CCLocalizedString("T_A_CWSFZTSHI"), HintBox, Align::left, "Arial", HintFontSize);
    put(this, hint, HintPlace)->setColor(TextColor::Green);
    put(this, textButton("M_C_JHUAN", on(this, &PetIdentify::identify)), ButtonPlace);
    // The slots take the same places as the ring and slot pictures above, so a change to
    // SlotPlaces moves both together.
    initAltar({{SlotPlaces[0], SlotPlaces[1]}, MergePlace, IconSize, IconSize});
    return true;
}

void PetIdentify::endGameAction() {
    AltarPage::endGameAction();
    stopGlowing();
}

// --- what the server answers

Sent PetIdentify::askForList(int pageSize, int page) {
    return GameAction::Action8006(pageSize, page).then(this, [this](const CPetIndefineData& list) {
        std::vector<Hero> heroes;
        // `pictureId` counts only when `hasPicture` is not 0; otherwise NoPicture stands in the
        // list.
        for (const CPetIndefineDetail& hero : list.heroes)
            heroes.push_back(
                {.id = hero.petId,
                 .picture = hero.hasPicture ? hero.pictureId : NoPicture,
                 .name = {.text = hero.name, .color = TextColor::Gold},
                 .values = {{.text = std::to_string(hero.potential), .color = TextColor::Green}}});
        showList(list.pageCount, std::move(heroes));
    });
}

Sent PetIdentify::offer(int firstId, int secondId) {
    // The glow is only decoration: if no figure can be made, `glow` stays as it was and the
    // request still goes out.
    if (CCMPlayer* figure = CCMPlayer::figure(Effect)) {
        glow = put(this, figure, MergePlace, OverTheHeroes);
        figure->play(GlowAnimation, true, SecondsATick);
    }
    return GameAction::Action8007(firstId, secondId).then(this, &PetIdentify::identified);
}

void PetIdentify::identified(const IdentifyResult& result) {
    showResult(result.status != 0, result.message);
    stopGlowing();
    playEffect(this, {.name = Effect, .secondsATick = SecondsATick, .at = MergePlace, .holdsPage = false});
    reload();
}

void PetIdentify::mergeFailed() {
    // Only the glow is this page's own business; the rest of a failure is left to AltarPage.
    stopGlowing();
    AltarPage::mergeFailed();
}

void PetIdentify::stopGlowing() {
    // std::exchange empties `glow` before the figure is removed, so a second call finds null and
    // does nothing.
    if (const auto figure = std::exchange(glow, nullptr)) figure->removeFromParent();
}

// --- what the player does

void PetIdentify::identify() {
    // Until isFilled() holds, nothing is sent and the player only gets a tip.
    if (isFilled()) return merge();
    TipsWarnLayer::instance()->topShowDelay(nullptr, WarningSeconds, CCLocalizedString("T_A_CWDJXT"));
}

/** Nobody is pushed out of a slot here. */
bool PetIdentify::inEquipGoods() { return selectedSprite()->kind == _ViewSprite::Equipped && reEquipGoods(); }
