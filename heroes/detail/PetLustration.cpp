/*
 * Shows a handbook of creatures, five to a page, with the values and figure of the chosen one.
 * turnTo() asks for a page, showCreatures() titles the buttons and picks the first entry, show()
 * moves the highlight, and describe() rebuilds the right side. The five buttons are made once in
 * init(); later only their titles and states change. `shownPage` moves only when a reply has come,
 * so it names the page whose creatures are held.
 */
#include "heroes/detail/PetLustration.h"

#include "SkeletonFramework/UIWrapper/CCMPlayer.h"
#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/requests/HeroRequests.h"

using Creature = CPetMapSysDetail;

constexpr size_t PerPage = 5;
constexpr Point FirstEntry{62, 215}, DividerPlace{128, 130};
constexpr float EntryStep = -35;
constexpr Rect IndicatorFrame{2, 20, 120, 20};
constexpr Point NamePlace{205, 232}, KindPlace{350, 232}, FigurePlace{205, 58}, HeadingPlace{350, 196},
    FirstValue{305, 162}, HintPlace{277, 20};
constexpr float ValueStep = -20, PlateWidth = 90, Tick = 0.15f;
constexpr Size HintSize{250, 30}, DividerSize{2, 200};
constexpr int EntryPicture = 60257, ChosenPicture = 60190, Rule = 60163, Plate = 60162, Divider = 60188,
              Arrow = 60155;
constexpr Color EntryColor{254, 254, 1};

constexpr std::pair<const char*, int32_t Creature::*> Values[] = {
    {"M_C_WLGJLI", &Creature::physAttack},  {"M_C_MFGJLI", &Creature::magAttack},
    {"M_C_WLFYLI", &Creature::physDefence}, {"M_C_MFFYLI", &Creature::magDefence},
    {"M_C_SMZHI", &Creature::life},         {"M_C_SHUDU", &Creature::speed},
};

bool PetLustration::init() {
    ModelView::init();
    setContentSize(PageSize);
    for (size_t i = 0; i < PerPage; ++i) {
        const auto choose = [this, i] {
            // A short page leaves buttons without a creature: with three creatures, entries 3 and
            // 4 have no title and a click on them does nothing. The chosen entry isn't built again
            // either, which would restart its figure.
            if (i != chosen && i < creatures.size()) show(i);
        };
        // Entries run downwards: the last one, i = 4, stands at 215 - 4 * 35 = 75.
        const Point place = FirstEntry + Point{0, i * EntryStep};
        auto* button = put(this, CCButton::buttonWithFiles(choose, EntryPicture, ChosenPicture), place);
        button->setIsToggle(true);
        for (int state : {CCButton::Normal, CCButton::Selected})
            button->setTitleColorForState(EntryColor, state);
        buttons.push_back(button);
        put(this, getCCSpriteByID(Rule), place + Point{0, -15});
    }
    indicator = CCPageIndicator::CCPageIndicatorWithConfigure(IndicatorFrame, true, 1, 1, Arrow);
    indicator->onTurn(on(this, &PetLustration::turnTo));
    addChild(indicator);

    put(this, DecoratedBox::decoratedBoxWithFile(Divider, DividerSize.width, DividerSize.height),
        DividerPlace);
    for (Point place : {NamePlace, KindPlace}) put(this, getCCSpriteByID(Plate), place);
    put(this, CCLabelExt::create(CCLocalizedString("M_C_CWYSSXING"), "Arial", 13), HeadingPlace)
        ->setColor(TextColor::Gold);
    put(this, CCLabelExt::create(CCLocalizedString("M_C_TJTSHI"), HintSize, Align::center), HintPlace)
        ->setColor(TextColor::Green);
    description = put(this, Node::create(), {}, 1);
    // Puts up the captions without values, so the right side isn't blank before the first reply.
    describe(nullptr);
    return true;
}

void PetLustration::startGameAction() {
    ModelView::startGameAction();
    turnTo(indicator->getCurPage()); // unless it is shown already: the creatures don't change
}

void PetLustration::turnTo(int page) {
    // Pages count from 1 and `shownPage` starts at 0, so the first request always goes out.
    if (page == shownPage) return;
    // The request counts pages from 0, so page 1 here is asked for as 0.
    GameAction::Action8008(PerPage, page - 1)
        .then(this,
              [this, page](const CPetMapSysData& reply) {
                  shownPage = page;
                  showCreatures(reply);
              })
        .orElse(this, [this] { indicator->setCurPage(std::max(1, shownPage), false); });
}

void PetLustration::showCreatures(const CPetMapSysData& reply) {
    creatures = reply.creatures;
    // A handbook without pages still counts as one, as the indicator was set up with.
    indicator->setMaxPage(std::max(1, reply.pageCount));
    for (size_t i = 0; i < PerPage; ++i)
        buttons[i]->setTitleForState(i < creatures.size() ? creatures[i].name : "", CCButton::Normal);
    // Selects the first entry of the new page; on an empty page show() finds no creature and
    // clears the right side.
    show(0);
}

void PetLustration::show(size_t index) {
    const Creature* creature = index < creatures.size() ? &creatures[index] : nullptr;
    // The old entry must be released before `chosen` is overwritten, or two buttons would stay
    // highlighted. `chosen` stays a valid button index because callers pass 0 or the index of a
    // button.
    buttons[chosen]->setState(CCButton::Normal);
    chosen = index;
    if (creature) buttons[chosen]->setState(CCButton::Selected);
    describe(creature);
}

// Whatever is neither Normal nor Elite is named as a boss, so a new kind would need its own case
// here.
static const char* kindKey(const Creature& creature) {
    if (creature.kind == Creature::Normal) return "W_A_PTGUAI";
    return creature.kind == Creature::Elite ? "W_A_JYGUAI" : "W_A_BOSS";
}

void PetLustration::describe(const Creature* creature) {
    description->removeAllChildren();
    Point place = FirstValue;
    for (const auto& [key, value] : Values) {
        // Captions are put up even without a creature; only the value after them is then empty.
        put(description, captioned(key, creature ? std::to_string(creature->*value) : "", TextColor::Green),
            place);
        put(description, getCCSpriteByID(Rule), place + Point{45, -2});
        place.y += ValueStep;
    }
    if (!creature) return;

    // The name has to fit on its plate, so a long one is shrunk to 90.
    put(description, shrinkToWidth(CCLabelExt::create(creature->name), PlateWidth), NamePlace)
        ->setColor(TextColor::Gold);
    put(description, CCLabelExt::create(CCLocalizedString(kindKey(*creature))), KindPlace)
        ->setColor(TextColor::Gold);
    // 0 means the creature has no figure. A number for which none can be made also leaves the
    // place empty, and the values stay.
    if (creature->animation == 0) return;
    if (CCMPlayer* figure = CCMPlayer::figure(std::to_string(creature->animation)))
        put(description, figure, FigurePlace)->play(0, true, Tick);
}
