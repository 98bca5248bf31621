/*
 * Prepares a run from an offer of carts, a friend and a route, and sends it to the server.
 * Starting the page asks for an offer; showOffer stores it, draws its carts and passes the earlier
 * choice through chooseCart again. Changes of cart, friend or route are kept in fields and end in
 * showChoices, which redraws the lines from those fields. Both the lines and the final request use
 * chosenCart and routeId, so what is shown and what is sent follow the same rules.
 */
#include "battle/escort/ChargeDart.h"

#include "GameUIs/Page.h"
#include "GameUIs/guide/BeginnersGuide.h"
#include "GameUIs/lists/PopEmailFriLayer.h"
#include "GameUIs/messages/Exchange.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "battle/escort/PopDartLayer.h"
#include "battle/escort/carts.h"
#include "core/requests/BattleRequests.h"
#include "core/tables/WorldTables.h"

constexpr int MarkerPicture = 60203, RoutePicture = 60308, RulePicture = 60121;

constexpr Point TitlePlace{212.5f, 240}, RouteButtonPlace{385, 225}, HintPlace{60, 15};
constexpr Point FirstCart{85, 170}, CartStep{60, 0};
constexpr Rect Rule{60, 131, 290, 2};
constexpr Point GradePlace{60, 103}, RewardPlace{235, 103}, FriendPlace{60, 80}, RoutePlace{235, 80};
constexpr Point FriendButtonPlace{85, 55}, RenewPlace{185, 55}, StartPlace{285, 55};
constexpr float ChoiceRoom = 170, TitleSize = 18;
constexpr Color TitleColor{255, 255, 30}, HintColor{150, 254, 254}, RouteColor{128, 254, 254};
constexpr int MarkerZ = 1;

constexpr int FirstRoute = 1, NoRoute = -1;
constexpr float TipTime = 10;
// StartStepOfGuide follows as 6. Both are steps of EscortGuide, checked in pointAt.
enum { CartStepOfGuide = 5, StartStepOfGuide };

static const ChartDartLineInfo* findRoute(int id) {
    return findBy(ChargeDartCfgInfo::instance()->routes, &ChartDartLineInfo::routeId, id);
}

static void tip(const char* key) {
    TipsWarnLayer::instance()->topShowDelay(nullptr, TipTime, CCLocalizedString(key));
}

bool ChargeDart::init() {
    ModelView::init();
    setContentSize(PageSize);
    put(this, CCLabelExt::create(CCLocalizedString("W_Y_DQYBLXING"), "Arial", TitleSize), TitlePlace)
        ->setColor(TitleColor);
    put(this, getCCSpriteByID(RulePicture, Rule.size()), Rule.center());
    put(this, CColorLabel::initColorLb(CCLocalizedString("W_Y_JHHQU"), HintColor), HintPlace);
    marker = put(this, getCCSpriteByID(MarkerPicture), {}, MarkerZ);
    choices = put(this, Node::create(), {});

    const auto showRoutes = [this] {
        // The route is worked out at the press, so the layer opens with the choice of that moment.
        PopDartLayer::create(routeId())->setDelegate(on(this, &ChargeDart::setDartLineDelegate));
    };
    put(this, CCButton::buttonWithFiles(on(this, showRoutes), RoutePicture), RouteButtonPlace);
    put(this, textButton("W_Y_SXBXIANG", on(this, &ChargeDart::renew)), RenewPlace);
    startButton = put(this, textButton("W_Y_KSHSONG", on(this, &ChargeDart::start)), StartPlace);
    // Makes the first friend button and draws the lines. It calls showChoices, so marker and
    // choices have to exist by now.
    setFriendID(0, "");
    return true;
}

void ChargeDart::startGameAction() {
    ModelView::startGameAction();
    askForOffer();
}

/** Where the cart has set out unheard, there is nothing left to choose. */
void ChargeDart::lookAgain() {
    GameAction::Action8802().then(
        this, [this](const ChargeDartTip& run) { run.isRunning ? closeWindow() : askForOffer(); });
}

/** Whom the server has refused sees no marks until the page opens anew. */
void ChargeDart::pointAt(Node* control, int step) {
    if (!hasTried && BeginnersGuide::checkGuideIndex(EscortGuide, step))
        BeginnersGuide::instance()->setRectByNode(control);
}

// --- what is chosen

const OfferedCart* ChargeDart::chosenCart() const {
    // No cart counts as chosen for -1, for an index beyond a shorter new offer, or for a grade
    // without a row in the table. Callers therefore need only test for null.
    if (cartIndex < 0 || cartIndex >= std::ssize(offer.carts)) return nullptr;
    return findGrade(offer.carts[cartIndex].grade) ? &offer.carts[cartIndex] : nullptr;
}

int ChargeDart::routeId() const {
    // The player's choice goes before the offer's route. If the wanted one is not in the table,
    // route 1 is taken: a chosen 7 without a row gives 1, not the offer's route. Without route 1
    // the result is -1, which start refuses.
    const int wanted = chosenRoute.value_or(offer.routeId);
    if (findRoute(wanted)) return wanted;
    return findRoute(FirstRoute) ? FirstRoute : NoRoute;
}

void ChargeDart::showChoices() {
    const OfferedCart* cart = chosenCart();
    marker->setVisible(cart != nullptr);
    // Cart 0 has its mark at x 85, cart 2 at 205. For -1 it would be 25, but the marker is hidden
    // then.
    marker->setPosition(FirstCart + CartStep * float(cartIndex));

    // The lines are made anew on each call, so the old ones must go or they would lie under the
    // new.
    choices->removeAllChildren();
    const auto show = [this](CColorLabel* label, Point place) {
        put(choices.get(), shrinkToWidth(label, ChoiceRoom), place);
    };
    CColorLabel* gradeLine = captioned("W_Y_BXPZHI", "", TextColor::White);
    if (const CartGrade* grade = cart ? findGrade(cart->grade) : nullptr)
        gradeLine->setColorLabel(CCLocalizedString(grade->name), grade->color);
    show(gradeLine, GradePlace);
    show(captioned("W_Y_HSJLI", cart ? std::to_string(cart->reward) : "", TextColor::Green), RewardPlace);
    show(captioned("W_Y_DYOU", friendName, TextColor::Green), FriendPlace);
    CColorLabel* routeLine = CColorLabel::initColorLb(CCLocalizedString("S_XLU"), TextColor::Gold);
    if (const auto* route = findRoute(routeId())) routeLine->setColorLabel(route->routeName, RouteColor);
    show(routeLine, RoutePlace);
}

void ChargeDart::chooseCart(int index) {
    // The index is stored before the test because chosenCart judges the field itself. If it
    // doesn't hold, -1 replaces it, so a stale index can't match a cart of a later offer.
    cartIndex = index;
    if (chosenCart())
        pointAt(startButton.get(), StartStepOfGuide);
    else
        cartIndex = -1;
    showChoices();
}

void ChargeDart::setFriendID(int userId, const std::string& name) {
    friendId = userId;
    friendName = name;
    // There is no button yet on the call from init. Later the old one is replaced, as its text
    // depends on whether a friend is set.
    if (friendButton) friendButton->removeFromParent();
    friendButton = textButton(friendId ? "A_QUXIAO" : "W_Y_YQHYOU", on(this, &ChargeDart::pressFriend));
    put(this, friendButton.get(), FriendButtonPlace);
    showChoices();
}

void ChargeDart::setDartLineDelegate(int id) {
    chosenRoute = id;
    showChoices();
}

void ChargeDart::btnSelected(int index) {
    const auto& routes = ChargeDartCfgInfo::instance()->routes;
    if (index >= 0 && index < std::ssize(routes)) setDartLineDelegate(routes[index].routeId);
}

// --- what the server answers

void ChargeDart::askForOffer() { GameAction::Action8803().then(this, &ChargeDart::showOffer); }

void ChargeDart::showOffer(const ChargeDartExcort& answer) {
    offer = answer;
    removeAllSprite();
    // The index is the place in the offer, not in dragSprites. If the second of three carts has an
    // unknown grade, the others keep positions 0 and 2 and a gap stays between them, so
    // selectGoods still finds the right cart.
    for (int index = 0; index < std::ssize(offer.carts); ++index) {
        const CartGrade* grade = findGrade(offer.carts[index].grade);
        if (!grade) continue;
        Sprite* cart = put(this, getCCSpriteByID(grade->picture), FirstCart + CartStep * float(index));
        dragSprites.push_back({.sprite = cart, .position = index});
    }
    if (!dragSprites.empty()) pointAt(dragSprites.back().sprite.get(), CartStepOfGuide);
    // Keeps the chosen place across a new offer where it is still valid. It comes after the mark
    // on the last cart, so with a cart chosen the guide moves on to the start button.
    chooseCart(cartIndex);
}

void ChargeDart::started(const StatusMessage& result) {
    // Only status 1 closes the page. After a refusal it stays open with its choices, and the
    // player gets a message in both cases.
    const bool isDone = result.status == 1;
    if (isDone) {
        GameAction::Action8802();
        closeWindow();
    }
    notify(resultText(isDone, result.message));
}

// --- what the player does

void ChargeDart::selectGoods() { chooseCart(selectedSprite()->position); }

void ChargeDart::pressFriend() {
    // One button does two things: with a friend set it clears them, otherwise it opens the list,
    // which reports its pick to setFriendID.
    if (friendId) return setFriendID(0, "");
    PopEmailFriLayer::create(on(this, &ChargeDart::setFriendID));
}

void ChargeDart::renew() { exchange(this, GameAction::Action8805, &ChargeDart::askForOffer); }

void ChargeDart::start() {
    const OfferedCart* cart = chosenCart();
    if (!cart) return tip("T_A_QXZXYBDJI");
    if (routeId() == NoRoute) return tip("T_A_QXZXYBLTU");
    // The cart is sent by its grade, not by its place in the offer.
    GameAction::Action8804(cart->grade, friendId, routeId()).then(this, &ChargeDart::started);
    // Set as soon as the request is made, whatever the answer. The returns above leave it unset,
    // so a player without a cart or route keeps the guide's marks.
    hasTried = true;
    BeginnersGuide::removeFlagAndArrow();
}
