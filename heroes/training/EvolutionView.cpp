/*
 * Shows how a hero evolves and feeds it. What stays the same is laid out once in init, while
 * whatever depends on the chosen hero goes into the node sheet, which is emptied and filled again.
 * Starting the page asks the server for the heroes; the reply goes through showHeroes to showHero
 * and showEffects, and its countdown to showCountdown. Feeding sends the chosen hero's id, and
 * success leads back to reload, so the page shows the server's new numbers and doesn't work them
 * out itself.
 */
#include "heroes/training/EvolutionView.h"

#include "GameUIs/Page.h"
#include "GameUIs/messages/Exchange.h"
#include "SkeletonFramework/UIWrapper/CScrollTextLabel.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/requests/HeroRequests.h"
#include "heroes/training/PopSwallowLayer.h"
#include "heroes/training/parts.h"

// The hero, on the left.
constexpr Point ChooserPlace{-14, 240}, PortraitPlace{66, 200}, PotentialPlace{18, 146}, LevelPlace{18, 124};
constexpr Point RuleOffset{48, -2}, BarPlace{66, 102};
constexpr Point ConditionsPlace{8, 80}, ExperiencePlace{8, 62}, NeedsPlace{8, 46}; // their upper left
constexpr float BarWidth = 112, ColumnWidth = 128;

// The effects, by the middle of their boxes.
constexpr Point NowPlace{206, 156}, NextPlace{356, 156}, ArrowPlace{281, 156};
// TextOffset leads to the lower left corner of the text. From there the text reaches up to 74
// above the middle of the box, which leaves the heading at 90 free.
constexpr Point HeadingOffset{0, 90}, TextOffset{-57, -86};
constexpr Size BoxSize{132, 192}, TextSize{115, 160};
constexpr int RulePicture = 60165, HeadingPicture = 52238, BoxPicture = 60371, ArrowPicture = 60474;

// The three kinds of food, each with a text of the server's above its button.
constexpr const char* FoodTitles[] = {"M_C_TSKP", "M_C_JBWY", "M_C_JINGBWY"};
constexpr Point FirstButton{215, 12}, FoodTextOffset{0, 29};
constexpr Size FoodTextSize{80, 35};
constexpr float ButtonStep = 80;
constexpr int FirstFoodText = 2000;

// Anchored at its upper left corner, so a text of several lines grows downwards from its place and
// not into the line above.
static Label* goldLine(Node* parent, const std::string& text, Point upperLeft) {
    auto* line = put(parent, CCLabelExt::create(text, "Arial", 11), upperLeft);
    line->setAnchor(0, 1);
    line->setColor(TextColor::Gold);
    return shrinkToWidth(line, ColumnWidth);
}

bool EvolutionView::init() {
    ModelView::init();
    for (const auto& [key, place] : {std::pair{"M_C_DQXGUO", NowPlace}, {"M_C_XJXGUO", NextPlace}}) {
        put(this, NineSlice::create(FIT_STR(std::to_string(BoxPicture), "png"), BoxSize), place)
            ->setOpacity(70);
        put(this, getCCSpriteByID(HeadingPicture), place + HeadingOffset);
        put(this, CCLabelExt::create(CCLocalizedString(key)), place + HeadingOffset);
    }
    put(this, getCCSpriteByID(ArrowPicture), ArrowPlace, 1)->setScale(0.6f);
    for (const Point place : {PotentialPlace, LevelPlace})
        put(this, getCCSpriteByID(RulePicture), place + RuleOffset);
    put(this, CCLabelExt::create(CCLocalizedString("M_C_JHTJ")), ConditionsPlace)->setAnchor(0, 1);
    // The sheet stands at the page's origin, so the same places serve for its children and for the
    // page's own.
    sheet = put(this, Node::create(), {});

    addFood(Cards, &EvolutionView::chooseCards);
    // This text is kept because showCountdown hides it and puts the timer where it stands.
    goldText = addFood(Gold, &EvolutionView::feedGold);
    addFood(Premium, &EvolutionView::feedPremium);
    return true;
}

/** Gives its text. */
Node* EvolutionView::addFood(Food food, void (EvolutionView::*press)()) {
    // Cards is 1, so the index runs from 0 to 2. It picks the title, the text (2000 to 2002) and
    // the place: the buttons stand at x 215, 295 and 375.
    const int index = food - Cards;
    const Point place = FirstButton + Point{index * ButtonStep, 0};
    put(this, textButton(FoodTitles[index], on(this, press)), place);
    return put(this,
               CCLabelExt::create(uiText(FirstFoodText + index), FoodTextSize, Align::center, "Arial", 10),
               place + FoodTextOffset);
}

void EvolutionView::startGameAction() {
    ModelView::startGameAction();
    reload();
}

// --- what the server answers

void EvolutionView::reload() { GameAction::Action8032().then(this, &EvolutionView::showHeroes); }

void EvolutionView::showHeroes(const CPetEvolutionData& reply) {
    heroes = reply.heroes;
    // Keeps the choice by its place in the list, not by the hero's id. If the place was 5 and
    // three heroes come, it becomes 2. An empty list gives -1, which the outer max lifts to 0, so
    // the order of min and max matters.
    chosen = std::max(0, std::min(chosen, int(heroes.size()) - 1));
    if (selectMenu) selectMenu->removeFromParent();
    // The menu is built anew for each reply, because its entries are the names of the heroes in
    // it.
    selectMenu = put(this, CSelectMenu::initCSelectMenu({}), ChooserPlace);
    for (const CPetEvolutionInfo& hero : heroes) selectMenu->addMenuBtn(hero.name);
    selectMenu->setTitileByIndex(chosen);
    selectMenu->setTitle("TRAINING_CHOOSE_HERO");
    selectMenu->setDelegate(this);
    showHero();
    showCountdown(reply.countdown);
}

void EvolutionView::showHero() {
    // Emptied before the test, so that an empty list leaves nothing of the hero shown before.
    sheet->removeAllChildren();
    if (heroes.empty()) return;
    const CPetEvolutionInfo& hero = heroes[chosen];
    put(sheet, portraitOf(hero.kindId), PortraitPlace);
    put(sheet, captioned("M_C_QNZ", std::to_string(hero.potential), TextColor::Green), PotentialPlace);
    put(sheet, captioned("M_C_JHDJ", std::to_string(hero.level), TextColor::Green), LevelPlace);
    put(sheet, filledBar(BarWidth, shareOf(hero.experience, hero.experienceNeeded)), BarPlace);
    goldLine(sheet, strFormat(CCLocalizedString("M_C_JHJY"), hero.experience, hero.experienceNeeded),
             ExperiencePlace);
    std::string needs = strFormat(CCLocalizedString("M_C_QNZDD"), hero.potentialNeeded);
    // The second condition is added just for a hero that has one. Both go into one label, which
    // grows downwards from NeedsPlace.
    if (hero.storeyNeeded > 0) needs += "\n" + strFormat(CCLocalizedString("M_CTGQCT"), hero.storeyNeeded);
    goldLine(sheet, needs, NeedsPlace);
    showEffects(hero);
}

// Joins the effects into two texts, a line for each one that isn't empty. Those of the next level
// carry markup with their colour: a colorFlag of 1 gives 1,254,1, anything else white.
void EvolutionView::showEffects(const CPetEvolutionInfo& hero) {
    std::string now, next;
    for (const CPetCureffect& line : hero.effects)
        if (!line.text.empty()) now += line.text + "\n";
    for (const CPetNexteffect& line : hero.nextEffects)
        if (!line.text.empty())
            next += strFormat("<vuk><1>%s<1/><2>%s<2/><vuk/>\n", line.text,
                              line.colorFlag == 1 ? "1,254,1" : "255,255,255");
    // Both areas are made even when their text is empty. They belong to the sheet, so the next
    // showHero removes them.
    for (const auto& [text, place] : {std::pair{now, NowPlace}, {next, NextPlace}}) {
        auto* area = CScrollTextLabel::CScrollTextLabelWithFrame({place + TextOffset, TextSize});
        sheet->addChild(area);
        area->setContent(text);
    }
}

// Lets the timer and the gold text take turns at one place. With 90 seconds the text is hidden and
// a timer starts there; when it ends, timerEnd calls this with 0, which removes the timer and
// shows the text again.
void EvolutionView::showCountdown(int seconds) {
    if (countdown) countdown->removeFromParent();
    goldText->setVisible(seconds <= 0);
    if (seconds <= 0) return;
    countdown = put(this, CCTimerLabel::initTimerLabel(0, seconds), goldText->position());
    countdown->setAnchor(0.5f, 0.5f);
    countdown->setDelegate(static_cast<CCTimerLabelDelegate*>(this));
    countdown->startTimer();
}

// --- what the player does

void EvolutionView::btnSelected(CSelectMenu*, int index) {
    chosen = index;
    showHero();
}

// Asks which cards the hero can eat and opens the window with the answer. The hero's id is taken
// from that answer and kept with the callback, so a later change of chosen can't send the cards to
// another hero.
void EvolutionView::chooseCards() {
    if (heroes.empty()) return;
    GameAction::Action8034(heroes[chosen].heroId).then(this, [this](const CPetEatCardData& offer) {
        make<PopSwallowLayer>(offer, on(this, [this, heroId = offer.heroId](const std::vector<int>& cardIds) {
                                  feed(heroId, Cards, cardIds);
                              }));
    });
}

void EvolutionView::feedGold() {
    if (!heroes.empty()) feed(heroes[chosen].heroId, Gold, {});
}

void EvolutionView::feedPremium() {
    if (heroes.empty()) return;
    // The id is copied into the request, because exchange supplies the phase and may call it after
    // the player has answered a question, when chosen could have changed.
    const auto request = [heroId = heroes[chosen].heroId](int phase) {
        return GameAction::Action8033(Premium, {}, phase, heroId);
    };
    exchange(
        this, request, &EvolutionView::reload,
        {.title = "A_TSHI", .dontAskAgain = &CCAlertLayer::mIsShowEvolutionShow, .refusal = Exchange::AsTip});
}

/** Without a question. */
void EvolutionView::feed(int heroId, Food food, const std::vector<int>& cardIds) {
    // Phase 1 is sent at once, where feedPremium leaves the phase to exchange.
    GameAction::Action8033(food, cardIds, 1, heroId).then(this, [this](const StatusMessage& result) {
        if (!result.message.empty())
            result.status == 1 ? void(notify(result.message)) : CCAlertLayer::showTips(result.message);
        // A refusal ends here with its message; nothing was eaten, so the page stays as it is.
        if (result.status != 1) return;
        UIViewControll::updataAllData();
        reload();
    });
}
