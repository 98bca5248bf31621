/*
 * Shows one hero of a user and keeps the carousel, the sheet and `shown` in step. A turn of the
 * cards or a call from a subclass goes through Action8001(); showHero() stores the reply, passes
 * it to cards and sheet, and ends in heroShown() for subclasses. Until a reply with heroes has
 * come hero() is null, so the player's actions check it first.
 */
#include "heroes/detail/HeroDetailView.h"

#include "GameUIs/goods/popups.h"
#include "GameUIs/heroes/heroDetails.h"
#include "GameUIs/heroes/isGone.h"
#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "core/data/CMainSceneInfo.h"
#include "core/requests/HeroRequests.h"
#include "core/tables/HeroTables.h"
#include "heroes/detail/records.h"

constexpr Point CardPlace{23, 77}, DividerPlace{155, 130}, DetailsPlace{230, 13}, PotentialPlace{30, 48};
constexpr Size DividerSize{2, 240};
constexpr int DividerPicture = 60188, PotentialPicture = 60278;
constexpr int PotentialWidth = 160;
constexpr Color UnreachedColor{166, 166, 166};
constexpr int PotentialReply = 8028;

bool HeroDetailView::initWith(bool observed) {
    ModelView::init();
    setContentSize(PageSize);
    setLookUserID(CMainSceneInfo::instance()->userId);
    cards = put(this, HeroCarousel::create(on(this, &HeroDetailView::Action8001)), CardPlace);
    put(this, DecoratedBox::decoratedBoxWithFile(DividerPicture, DividerSize.width, DividerSize.height),
        DividerPlace);
    sheet = put(this, make<HeroSheet>(observed), {});
    put(this, textButton("C_DETAIL_INFO", on(this, &HeroDetailView::showDetails)), DetailsPlace);
    potentialButton =
        put(this, CCButton::buttonWithFiles(on(this, &HeroDetailView::showPotential), PotentialPicture),
            PotentialPlace);
    potentialButton->setVisible(false);
    return true;
}

void HeroDetailView::endGameAction() {
    ModelView::endGameAction();
    // `details` is a weak reference, so a popup that has already gone reads as null here.
    if (details) details->dimiss();
}

void ObPetInfoLayer::startGameAction() {
    HeroDetailView::startGameAction();
    // A restart asks again for the hero last shown; the first time there is none, and 0 asks for
    // the first one.
    Action8001(hero() ? hero()->heroId : 0);
}

void HeroDetailView::Action8001(int heroId) {
    GameAction::Action8001(heroId, getLookUserID(), 0, 0)
        .then(this, [this, heroId](const CPetData& reply) { showHero(reply, heroId); })
        .orElse(this, [this] { cards->turnTo(shown.detail.heroId); });
}

// --- what the server answers

static CardValues cardOf(const CPetData& reply) {
    const CPetDetailData& hero = reply.detail;
    return {.resonances = reply.resonances,
            .evolutionLv = reply.evolutionLevel,
            .starText = hero.growth,
            .hp = hero.cardLife,
            .qualityLv = hero.qualityBadge,
            .proficiency = hero.potential,
            .heroLv = hero.level};
}

void HeroDetailView::showHero(const CPetData& reply, int askedId) {
    // The asked hero may have left the list in the meantime. The reply is then dropped before
    // `shown` changes, and the first hero is asked for instead.
    if (isGone(askedId, reply.heroes, &CPetType::heroId)) return Action8001(0);
    shown = reply;
    cards->setHeroes(reply.heroes, &CPetType::heroId, &CPetType::kindId);
    cards->describe(reply.detail.heroId, cardOf(reply));
    cards->turnTo(reply.detail.heroId);
    if (const int onCard = cards->heroId(); onCard != reply.detail.heroId) {
        // This hero's kind has no card, so the values would stand beside another hero.
        shown = {};
        // Example: 0 was asked, the reply is about hero 7, but the carousel stands on 5, so 5 is
        // asked for. If the reply to that is again about 7, the card equals the asked id and the
        // requests stop, which prevents an endless loop. Meanwhile the sheet is shown empty.
        if (onCard != 0 && onCard != askedId) Action8001(onCard);
    }
    sheet->show(hero());
    potentialButton->setVisible(hero() && hero()->potential > 0);
    heroShown();
}

void HeroDetailView::cmdHandle(ByteArray* packet) {
    if (packet->tag == PotentialReply) showPotential();
}

// --- what the player does

void HeroDetailView::showDetails() {
    if (!hero()) return;
    closeDetailPopup();
    details = showHeroDetails(shown);
}

void HeroDetailView::showPotential() {
    if (!hero()) return;
    DetailLines lines;
    // A threshold counts as reached when it is equalled: a potential of 240 turns the lines for
    // 200 and 240 gold and leaves 300 grey.
    for (const auto& [threshold, text] : CPotanilAddData::instance()->potentials)
        lines.addLabel(text, strFormat(CCLocalizedString("M_C_QNDESC"), threshold),
                       hero()->potential >= threshold ? TextColor::Gold : UnreachedColor);
    showLinesPopup("", 0, lines, {.beside = potentialButton, .width = PotentialWidth});
}
