/*
 * Shows the heroes that one building offers and sends the player's choice to the server. After
 * init, setBattleType has to be called, as it asks for the list; showList stores the answer in
 * offer, and showHero draws the hero at shownIndex. What depends on the hero lies under values and
 * is rebuilt each time, while the parts from init stay. Making heroes or using a card asks for the
 * list again when the answer's status reports success, so the numbers on the panel come from the
 * server.
 */
#include "heroes/recruiting/HeroComLayer.h"

#include "GameUIs/Page.h"
#include "GameUIs/goods/CItemCard.h"
#include "GameUIs/goods/popups.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/requests/HeroRequests.h"
#include "core/requests/ItemRequests.h"
#include "core/tables/rows.h"
#include "heroes/skills/skillLooks.h"
#include "heroes/talentButton.h"

constexpr Size PanelSize{270, 200};
constexpr int PanelPicture = 30061, ClosePicture = 60160, ArrowPicture = 60366, PressedArrow = 60367,
              PlatePicture = 60708, MakePicture = 30062, UsePicture = 30063;
constexpr Point ClosePlace{256, 186}, BackPlace{75, 170}, OnPlace{175, 170}, NamePlace{125, 170},
    TalentsHeading{135, 140}, CardPlace{8, 59}, SkillPlace{235, 100}, SkillHeading{235, 130},
    CountPlace{10, 13}, MakePlace{135, 20}, UsePlace{210, 20}, RangeShift{14, 0};
constexpr Color HeadingColor{254, 254, 0}, ValueColor{10, 250, 10};
constexpr float CardScale = 0.5f, TalentScale = 0.58f, SkillSize = 36;
constexpr float NameWidth = 66, RangeWidth = 46, CountWidth = 86;

// The question how many, from the middle of its box.
constexpr Point CountCaption{0, -24}, CountMenu{0, -44};
constexpr int MostMade = 100, OverTheBox = 10;

// Two columns 75 apart, with rows going down by 25: talent 3 stands at {155, 90}. The buttons and
// their ranges share these places.
static Point talentPlace(int talent) { return {80.f + 75 * (talent % 2), 115.f - 25 * (talent / 2)}; }

static Label* smallText(const std::string& text, Color color) {
    Label* label = CCLabelExt::create(text, "Arial", 10);
    label->setColor(color);
    return label;
}

bool HeroComLayer::init() {
    ModelView::init();
    setScale(1);
    setContentSize(PanelSize);
    setAnchorsPosition(true);
    setTouch(TouchMode::single, TouchPriority::Control);
    put(this, NineSlice::create(FIT_STR(std::to_string(PanelPicture), "png"), PanelSize),
        Rect({}, PanelSize).center());
    put(this, CCButton::buttonWithFiles(on(this, &HeroComLayer::close), ClosePicture), ClosePlace);
    put(this, getCCSpriteByID(PlatePicture), NamePlace);
    addArrow(-1, BackPlace);
    addArrow(1, OnPlace);
    put(this, smallText(CCLocalizedString("H_TFUW"), HeadingColor), TalentsHeading);
    for (int talent = 0; talent < TalentCount; ++talent)
        put(this, talentButton(talent), talentPlace(talent))->setScale(TalentScale);
    put(this, smallText(CCLocalizedString("H_MSKILL"), HeadingColor), SkillHeading);
    put(this, CCButton::buttonWithFiles(on(this, &HeroComLayer::makePressed), MakePicture), MakePlace);
    put(this, CCButton::buttonWithFiles(on(this, &HeroComLayer::useCard), UsePicture), UsePlace);
    // Added last, so that the hero's details are drawn over the fixed parts. showHero empties this
    // node, so nothing lasting may be put into it.
    values = put(this, Node::create(), {});
    startGameAction();
    return true;
}

// One picture serves both directions and is mirrored for the forward step. That is why the images
// are set as sprites, state by state, and not by number.
void HeroComLayer::addArrow(int step, Point place) {
    auto* arrow = put(this, CCButton::buttonWithFiles(on(this, [this, step] { turn(step); }), 0), place);
    for (const auto& [picture, state] :
         {std::pair{ArrowPicture, CCButton::Normal}, {PressedArrow, CCButton::Selected}}) {
        Sprite* sprite = getCCSpriteByID(picture);
        sprite->setFlipX(step > 0);
        arrow->setImageForState(sprite, state);
    }
}

// A touch outside the panel is declined, so it stays free for other listeners.
bool HeroComLayer::touchBegan(const Touch& touch) {
    return isTouchedAt(touch.position) && ModelView::touchBegan(touch);
}

// --- what the server answers

void HeroComLayer::setBattleType(int type) {
    battleType = type;
    load();
}

void HeroComLayer::load() { GameAction::Action5802(battleType).then(this, &HeroComLayer::showList); }

void HeroComLayer::showList(const CheroAttributeData& list) {
    offer = list;
    isListed = true;
    // Keeps the player's place over a reload as far as the new list allows: index 4 becomes 2 when
    // three heroes are left, and 0 when none are. The cast to int matters, because an unsigned
    // size of 0 less 1 would wrap to a huge number.
    shownIndex = std::max(0, std::min(shownIndex, int(offer.templates.size()) - 1));
    showHero();
}

// The pointer leads into offer, which the next showList replaces. Callers copy the ids they need
// before they wait for an answer.
const CheroAttributeInfo* HeroComLayer::shownHero() const {
    return offer.templates.empty() ? nullptr : &offer.templates[shownIndex];
}

void HeroComLayer::showHero() {
    values->removeAllChildren();
    // Comes before the test for a hero, since the skill belongs to the whole offer and is shown
    // even when no cards are held.
    showSkill();
    const CheroAttributeInfo* hero = shownHero();
    if (!hero) {
        put(values, smallText(CCLocalizedString("H_NOCARD"), TextColor::White), NamePlace);
        return;
    }
    put(values, CItemCard::itemCardWithID(hero->lookId, hero->quality), CardPlace)->setScale(CardScale);
    put(values, shrinkToWidth(smallText(hero->name, TextColor::White), NameWidth), NamePlace);
    for (int talent = 0; const TalentRange& range : hero->talents) {
        Label* label = smallText(strFormat("%d~%d", range.least, range.most), ValueColor);
        put(values, shrinkToWidth(label, RangeWidth), talentPlace(talent++) + RangeShift)->setAnchor(0, 0.5f);
    }
    CColorLabel* held = captioned("H_CARDNUM", strFormat("(%d/3)", hero->cardsHeld), ValueColor);
    put(values, shrinkToWidth(held, CountWidth), CountPlace);
}

void HeroComLayer::showSkill() {
    // Without a row for the skill there is no icon, and so nothing to tap.
    if (!skillRow(offer.skillId)) return;
    CItemSprite* icon = put(values, skillIcon(offer.skillId, SkillSize), SkillPlace);
    icon->setIsCantouch(true);
    icon->setHandler(on(this, [this] { showSkillPopup(offer.skillId, 1, {.page = this, .at = Point{}}); }));
}

// --- what the player does

void HeroComLayer::turn(int step) {
    const int heroes = int(offer.templates.size());
    if (heroes == 0) return;
    // Adding heroes keeps the remainder from going negative: from index 0 of 3, a step of -1 gives
    // 2, the last one.
    shownIndex = (shownIndex + step + heroes) % heroes;
    showHero();
}

void HeroComLayer::missHero() { isListed ? CCAlertLayer::showTips(CCLocalizedString("H_NOCARD")) : load(); }

void HeroComLayer::makePressed() {
    const CheroAttributeInfo* hero = shownHero();
    if (!hero) return missHero();
    // Set anew at each press, because the menu changes count only when a choice is made; otherwise
    // the number from an earlier question would be used again.
    count = 1;
    // At three cards to a hero, 7 cards make 2 heroes, so the player is asked how many. With 3 to
    // 5 cards there is nothing to choose. With fewer the request still goes out for one hero, and
    // the server's message is the reply.
    const int most = std::min(hero->cardsHeld / CheroAttributeInfo::CardsForAHero, MostMade);
    most > 1 ? askCount(hero->templateId, most) : makeHeroes(hero->templateId);
}

// The question keeps the template's id and not its index, so a new list can't turn the answer to
// another hero. The number is read from count only on confirmation, after btnSelected has stored
// the choice.
void HeroComLayer::askCount(int templateId, int most) {
    CCAlertLayer* question =
        ask(CCLocalizedString("H_SCARDNUM"), on(this, [this, templateId] { makeHeroes(templateId); }));
    question->closeWith(this);
    CCModalLayer* box = question->getModalLayer();
    const Point middle = Rect({}, box->contentSize()).center();
    put(box, CCLabelExt::create(CCLocalizedString("H_MAKENUM")), middle + CountCaption, OverTheBox)
        ->setColor(TextColor::Gold);

    std::vector<std::string> choices;
    // The choices start at 1 without gaps; btnSelected relies on that when it takes index + 1 as
    // the number.
    for (int each = 1; each <= most; ++each) choices.push_back(std::to_string(each));
    auto* menu = CSelectMenu::initCSelectMenu(choices);
    // Subtracting buttonPlace puts the menu's button, and not the menu's origin, under the
    // caption.
    put(box, menu, middle + CountMenu - menu->buttonPlace(), OverTheBox)->setDelegate(this);
}

void HeroComLayer::makeHeroes(int templateId) {
    GameAction::Action5803(templateId, count).then(this, [this](const StatusMessage& result) {
        CCAlertLayer::showTips(result.message);
        // Any status but 0 asks for the list again here, whereas useCard does so only for 1. The
        // message is shown in either case.
        if (result.status != 0) load();
    });
}

void HeroComLayer::useCard() {
    const CheroAttributeInfo* hero = shownHero();
    if (!hero) return missHero();
    GameAction::Action2002(hero->cardItemId, 0).then(this, [this](const CityCardResult& result) {
        CCAlertLayer::showTips(result.message);
        if (result.status == 1) load();
    });
}

// Ends what startGameAction began in init, then leaves the removal to the delegate. The panel may
// be gone after that call, so it has to stay the last step.
void HeroComLayer::close() {
    endGameAction();
    if (getDelegate()) getDelegate()->didCloseHeroComLayer(this, 0);
}
