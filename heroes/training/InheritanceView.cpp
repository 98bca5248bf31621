/*
 * Lets the player choose a giver, a receiver and one of two types of inheritance, and sends the
 * three to the server. Control runs from left to right: a list of givers leads to chooseGiver,
 * which asks for the receivers that suit this giver and type, and their list leads to
 * chooseReceiver. Turning the switch repeats the second half. An empty list is also the means of
 * clearing a side.
 */
#include "heroes/training/InheritanceView.h"

#include "GameUIs/Page.h"
#include "GameUIs/messages/Exchange.h"
#include "core/requests/HeroRequests.h"
#include "heroes/training/inheritancePanels.h"
#include "heroes/training/parts.h"

constexpr Point GiverPlace{5, 0}, ReceiverPlace{245, 0}, MenuOffset{-24, 214};
constexpr Point ButtonPlace{212, 40}, ArrowPlace{212, 180}, ArrowWay{5, 0}, SwitchPlace{150, 0};
constexpr int ArrowPicture = 60474, DisabledPicture = 60196, TickedPicture = 60471, UntickedPicture = 60472;
constexpr int SwitchText = 1033;

bool InheritanceView::init() {
    ModelView::init();
    // The tables are put beneath the panels and apart from them, so a panel can be emptied without
    // drawing its table again.
    for (const Point place : {GiverPlace, ReceiverPlace}) put(this, emptyInheritanceTable(), place);
    giverPanel = put(this, Node::create(), GiverPlace);
    receiverPanel = put(this, Node::create(), ReceiverPlace);
    put(this, getCCSpriteByID(ArrowPicture), ArrowPlace)
        ->run(repeatForever(sequence({moveBy(1, ArrowWay), moveBy(1, Point{} - ArrowWay)})));

    inheritButton = put(this, textButton("M_C_CCHENG", on(this, &InheritanceView::inherit)), ButtonPlace);
    inheritButton->setImageForState(getCCSpriteByID(DisabledPicture), CCButton::Disabled);
    typeSwitch = put(this, CSwitchButton::initSwitchButton(uiText(SwitchText)), SwitchPlace);
    typeSwitch->setImageSwitchImage(TickedPicture, UntickedPicture);
    typeSwitch->setIsSelect(false);
    typeSwitch->setDelegate(static_cast<CSwitchButtonDelegate*>(this));
    // The switch, the panels and the button must exist by now, since these two calls reach them.
    // No request goes out, as there is no giver yet.
    showGivers({});
    // Needed besides the line above: chooseGiver clears the receivers when the giver's id changes,
    // and here it stays 0.
    showReceivers({});
    return true;
}

void InheritanceView::startGameAction() {
    ModelView::startGameAction();
    askForGivers();
}

// --- what the server answers

void InheritanceView::askForGivers() { GameAction::Action5500().then(this, &InheritanceView::showGivers); }

void InheritanceView::askForReceivers() {
    if (!giverId) return;
    GameAction::Action5503(giverId, inheritType())
        .then(this, &InheritanceView::showReceivers)
        .orElse(this, [this] { showReceivers({}); }); // what stands there is of the other type
}

template <class Hero>
void InheritanceView::offer(Weak<CSelectMenu>& menu, Point place, const std::vector<Hero>& heroes) {
    std::vector<std::string> names;
    for (const Hero& hero : heroes) names.push_back(hero.name);
    // Without heroes the menu still has one entry. Its index 0 stands for no hero, which is why
    // chooseGiver and chooseReceiver compare the index with the size of their list.
    if (names.empty()) names.push_back(CCLocalizedString("A_NOTHING"));
    if (menu) menu->removeFromParent();
    menu = put(this, CSelectMenu::initCSelectMenu(names), place + MenuOffset);
    menu->setTitle("TRAINING_CHOOSE_HERO");
    menu->setDelegate(this);
}

void InheritanceView::showGivers(const InheritancePetList& list) {
    givers = list.givers;
    offer(giverMenu, GiverPlace, givers);
    // Finds the giver by id, since its place can change between replies. If it was at 2 and is now
    // at 0, the index is 0; if it's gone, the first one is taken.
    const auto* kept = findBy(givers, &InheritancePetDetail::heroId, giverId);
    const int index = kept ? int(kept - givers.data()) : 0;
    giverMenu->setTitileByIndex(index);
    chooseGiver(index);
}

void InheritanceView::showReceivers(const InheritanceEnabelList& list) {
    receivers = list.receivers;
    offer(receiverMenu, ReceiverPlace, receivers);
    const auto* kept = findBy(receivers, &InheritanceInfoDetail::heroId, receiverId);
    // chooseReceiver isn't called from here but through btnSelected, so offer must have set the
    // delegate before.
    receiverMenu->setSelectIndex(kept ? int(kept - receivers.data()) : 0);
}

// --- what the player does

void InheritanceView::btnSelected(CSelectMenu* menu, int index) {
    // Both menus report to this one method; what isn't the giver's menu counts as the receiver's.
    menu == giverMenu.get() ? chooseGiver(index) : chooseReceiver(index);
}

void InheritanceView::chooseGiver(size_t index) {
    // Sets the new id and keeps the old one for the comparison below. An index beyond the list
    // gives 0, no giver.
    const int lastId = std::exchange(giverId, index < givers.size() ? givers[index].heroId : 0);
    giverPanel->removeAllChildren();
    if (giverId) drawGiver(giverPanel, givers[index]);
    // Another giver starts with type 1 and without receivers, so those of the last giver can't be
    // chosen while the answer is under way. The same giver keeps both.
    if (giverId != lastId) {
        typeSwitch->setIsSelect(false);
        showReceivers({});
    }
    askForReceivers();
}

void InheritanceView::chooseReceiver(size_t index) {
    const bool any = index < receivers.size();
    if (any) receiverId = receivers[index].heroId;
    receiverPanel->removeAllChildren();
    if (any) drawReceiver(receiverPanel, receivers[index]);
    // With an empty list receiverId still holds an earlier hero, so the button has to be disabled
    // to keep that id from being sent.
    inheritButton->setDisable(!any);
}

void InheritanceView::inherit() {
    // Ids and type are copied, so a request sent after a question still means what the player saw
    // when pressing the button.
    const auto request = [receiver = receiverId, giver = giverId, type = inheritType()](int phase) {
        return GameAction::Action5502(receiver, giver, type, phase);
    };
    const auto inherited = [this] {
        // Sets giverId to 0, so the list asked for next starts with its first giver and not with
        // the one just used.
        showGivers({});
        askForGivers();
    };
    exchange(this, request, inherited, {.title = "A_TSHI"});
}
