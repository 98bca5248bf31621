/*
 * Lets the player pick one of up to three heroes, name the role and create it. Request 1010 brings
 * the heroes, which become cards in numbered slots; a choice turns all of them until the chosen
 * one is in the centre. Request 1004 serves both for proposing a name and for creating the role,
 * and the answer is told apart by its request. After the creation `beginGuide` sets the guide's
 * state and asks for 1005, whose answer opens the main scene.
 */
#include "login/roles/CreatRoleView.h"

#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "core/data/HistoryData.h"
#include "core/findBy.h"
#include "core/requests/GameAction.h"
#include "core/tables/HeroTables.h"
#include "core/tables/InterfaceTables.h"
#include "core/text/CCLocalizedString.h"
#include "core/text/strFormat.h"
#include "login/Backdrop.h"
#include "login/loading/enterMainScene.h"
#include "login/roles/RoleCreation.h"

constexpr int DicePicture = 60600, StartPicture = 60241, MarkPicture = 30042, FieldPicture = 60148;
constexpr Rect Field{175, 267, 130, 25};
constexpr int LongestName = 15; // bytes: five Chinese characters
constexpr Point StartPlace{240, 35}, RainPlace{240, 320};

constexpr Point SlotPlaces[] = {{100, 160}, {240, 160}, {380, 160}};
constexpr float NameHeight = 58;
constexpr Color ChosenName{186, 85, 211}, ChosenRim{255, 250, 235};
constexpr Color OtherName{255, 255, 224}, OtherRim{40, 20, 30};
constexpr float ChosenScale = 1, OtherScale = 0.8f, TurnTime = 0.1f;
constexpr int ChosenZ = 100, OtherZ = 10;

constexpr int CreateRole = 0, ProposeName = 1; // what request 1004 wants
constexpr float Patience = 30;

Scene* CreatRoleView::scene() {
    Scene* scene = Scene::create();
    scene->addChild(create(), 0, SceneTag::Area);
    return scene;
}

bool CreatRoleView::init() {
    ModelLayer::init();
    IntoDealNetCommand();
    GameAction::Action1010();
    addBackdrop(this, Backdrop::dawn);
    contentLayer = Layer::create();
    addChild(contentLayer.get(), 1);
    initBground();
    // Has to follow `initBground`, as it reads the name field. The first proposal is thus
    // requested without a touch.
    randBtnEvent();
    return true;
}

void CreatRoleView::initBground() {
    auto* sparks = Particles::create(ParticleStyle::rain("fire.png"));
    sparks->setPosition(RainPlace);
    addChild(sparks, 200);

    nameField = CCTextFieldExt::CCTextFieldExtWithConfigure(
        Field, "Arial", 15, CCLocalizedString("D_J_SHURUMINGCHENG"), Align::center);
    auto* box = DecoratedBox::decoratedBoxWithFile(FieldPicture, Field.width, Field.height);
    box->setOpacity(200);
    nameField->setBackgroundNode(box);
    nameField->setTextNumLimited(LongestName);
    contentLayer->addChild(nameField.get(), 1, 102);

    auto* dice = CCButton::buttonWithFiles(on(this, &CreatRoleView::randBtnEvent), DicePicture);
    // The dice lies inside the right end of the field: the field ends at 305, so a picture 30 wide
    // is centred at 290.
    dice->setPosition(Field.right() - dice->contentSize().width / 2, Field.center().y);
    contentLayer->addChild(dice, 1);

    // The labels belong to the slots and not to the cards. Their colours stay, and `showNames`
    // changes the texts when the cards turn.
    for (int slot = Left; slot < SlotCount; ++slot) {
        names[slot] = CCLabelExt::create("", "linxin.TTF", 14);
        names[slot]->setColor(slot == Centre ? ChosenName : OtherName);
        names[slot]->setOutline(slot == Centre ? ChosenRim : OtherRim);
        names[slot]->setPosition(SlotPlaces[slot].x, NameHeight);
        contentLayer->addChild(names[slot].get(), 10);
    }

    auto* start = CCButton::buttonWithFiles(on(this, &CreatRoleView::startGameEvetn), StartPicture);
    start->setTitleForState(CCLocalizedString("M_STARTGAME"), CCButton::Normal);
    start->setPosition(StartPlace);
    contentLayer->addChild(start, 1);
}

// --- The heroes

void CreatRoleView::reloadUI(const CRoleCreateData& offers) {
    // The offers may be asked for again from the start button, so whatever an earlier answer has
    // built goes first.
    for (const Card& old : cards) old.card->removeFromParent();
    cards.clear();
    for (const auto& name : names) name->setText("");
    std::vector<const CPetResInfoDetail*> heroes;
    // An offer whose id isn't in the local hero table is passed over, so there may be fewer cards
    // than offers.
    for (const CRoleCreateInfo& offer : offers.templates)
        if (const auto* hero =
                findBy(CPetResInfoData::instance()->heroRes, &CPetResInfoDetail::heroResId, offer.templateId))
            heroes.push_back(hero);
    if (heroes.empty()) return;
    if (heroes.size() > SlotCount) heroes.resize(SlotCount);
    // One hero stands in the centre, two stand left and centre. The centre is therefore taken in
    // every case, and the search below can't come back empty.
    const int first = heroes.size() == 1 ? Centre : Left;
    for (size_t i = 0; i < heroes.size(); ++i) addCard(*heroes[i], first + int(i));
    showNames();
    choose(*findBy(cards, &Card::slot, int(Centre)));
}

// The class picks the ending of the text's key: 32 gives "C_CRADROLE2". A class that isn't listed
// gives an empty name.
static std::string classOf(const CPetResInfoDetail& hero) {
    constexpr std::pair<int, int> classes[] = {{84, 1}, {32, 2}, {6, 3}};
    const auto* found = findBy(classes, &std::pair<int, int>::first, int(hero.heroClass));
    return found ? CCLocalizedString(strFormat("C_CRADROLE%d", found->second)) : "";
}

void CreatRoleView::addCard(const CPetResInfoDetail& hero, int slot) {
    auto* card = CItemCard::itemCardWithFile(FIT_STR(std::to_string(hero.heroCardPicture), "jpg"),
                                             hero.cardLevel(), hero.heroName);
    card->setPetId(hero.heroResId);
    card->setQualityLv(hero.heroInts2[0], 1);
    card->setPosition(SlotPlaces[slot]);
    card->setScale(slot == Centre ? ChosenScale : OtherScale);
    contentLayer->addChild(card, OtherZ);

    Sprite* mark = getCCSpriteByID(MarkPicture);
    mark->setPosition(Rect({}, card->contentSize()).center());
    card->addChild(mark, 100);
    cards.push_back({card, mark, classOf(hero), slot});
}

// The touch is converted into the layer's own coordinates, in which the cards' boxes lie. Where
// two cards overlap, the one added first is taken. The pointer holds until `cards` changes.
CreatRoleView::Card* CreatRoleView::getSelectRole(Point point) {
    const Point place = contentLayer->ownPoint(point);
    const auto card =
        std::ranges::find_if(cards, [&](const Card& c) { return c.card->box().contains(place); });
    return card == cards.end() ? nullptr : &*card;
}

void CreatRoleView::clickEndAction(Point point) {
    if (Card* card = getSelectRole(point)) choose(*card);
}

// Takes an element of `cards` itself, not a copy, because the chosen card is recognised by its
// address. The hero's id goes into `templateId`, which the 1004 requests send. The slots are
// changed before the moves start, since each move reads its target from the new slot.
void CreatRoleView::choose(Card& chosen) {
    templateId = chosen.card->getPetId();
    for (Card& card : cards) {
        const bool isChosen = &card == &chosen;
        card.mark->setVisible(isChosen);
        card.card->setZ(isChosen ? ChosenZ : OtherZ);
    }
    // Fewer cards have no place to turn to.
    if (cards.size() == SlotCount) resetRolePos(SlotCount + Centre - chosen.slot);
    for (Card& card : cards)
        card.card->run(sequence({moveTo(TurnTime, SlotPlaces[card.slot]),
                                 scaleTo(TurnTime, &card == &chosen ? ChosenScale : OtherScale)}));
    showNames();
}

void CreatRoleView::resetRolePos(int steps) {
    for (Card& card : cards) card.slot = (card.slot + steps) % SlotCount;
}

void CreatRoleView::showNames() {
    // Labels of slots without a card aren't touched; `reloadUI` has emptied them.
    for (const Card& card : cards) names[card.slot]->setText(card.name);
}

// --- Name and role

void CreatRoleView::randBtnEvent() {
    // The field's present text goes along, and `cmdHandle` later compares it to see whether the
    // player has typed meanwhile.
    GameAction::Action1004(nameField->getTextFieldString(), ProposeName, templateId).asQuestion();
}

void CreatRoleView::startGameEvetn() {
    // The role exists from the first accepted answer on, so another tap must not create a second
    // one and only asks for the main scene again.
    if (created) return void(GameAction::Action1005().keepWaiting()); // the first answer is lost
    // No heroes have arrived yet, so the tap asks for them once more.
    if (cards.empty()) return void(GameAction::Action1010());
    if (creating) return;
    const std::string name = nameField->getTextFieldString();
    if (name.empty()) {
        notify("昵称不能为空");
        return;
    }
    // Blocks further taps until the answer, a failure or the end of the 30 seconds, whichever
    // comes first; all three end in `creationAnswered`.
    creating = true;
    scheduleOnce(&CreatRoleView::creationAnswered, Patience);
    GameAction::Action1004(name, CreateRole, templateId).orElse(this, [this] { creationAnswered(); });
}

void CreatRoleView::creationAnswered(float) {
    creating = false;
    // Otherwise the timer of this attempt could release the button in the middle of the next one.
    unschedule(&CreatRoleView::creationAnswered);
}

static bool asksForRole(const Pairs& request) {
    return valueOf(request, "ActionId") == "1004" && valueOf(request, "DoType") == std::to_string(CreateRole);
}

void CreatRoleView::cmdHandle(ByteArray* packet) {
    if (packet->tag == 1010) {
        reloadUI(readReply<CRoleCreateData>(*packet));
    } else if (packet->tag == 1004) {
        const auto answer = readReply<NameOrRole>(*packet);
        const bool isRole = asksForRole(packet->request);
        // Released before the result is looked at, so that after a refusal the player can change
        // the name and try again.
        if (isRole) creationAnswered();
        if (answer.result == 0) notify(answer.message);
        // Result 0 has shown its message by now; any other result but 1 ends here without one.
        if (answer.result != 1) return;
        // A proposed name is filled in only if the field still holds the text that was sent with
        // the request. What the player has typed since then stays.
        if (isRole)
            beginGuide(answer.guideId);
        else if (nameField->getTextFieldString() == valueOf(packet->request, "Name"))
            nameField->setTextFieldString(answer.message);
    } else if (packet->tag == 1005) {
        readMainScene(*packet);
        LeaveNetCommand();
        enterMainScene();
    }
}

/** The role exists; it starts with this guide. */
void CreatRoleView::beginGuide(int guideId) {
    // From now on the start button only repeats the request for 1005.
    created = true;
    // While this is true, the loading screen leads to role creation instead of the main scene.
    HistoryData::instance()->needCreateRole = false;
    HistoryData::instance()->setIsQuickLogin(false);

    const auto* guide = findBy(CBeginGuidData::instance()->guides, &CBeginGuidInfo::guideId, guideId);
    CPublicData& state = *CPublicData::instance();
    state.setIsBeginGuider(false);
    state.setIsCreatRole(true);
    // The index counts from the first guide, so `FirstGuideId` itself gives 0.
    state.setGuideIndex(guideId - FirstGuideId);
    // A guide that isn't in the table is not started, and its details below are left unset.
    state.setCreateRoleNeedBeginGuide(guide != nullptr);
    if (guide) {
        state.setGuideTaskType(guide->guideTaskType);
        state.setGuideBattleAreasID(guide->guideBattleAreaId);
        state.setGuidAdentData(guide->guideAdventValue);
        state.setGuideStoryType(guide->guideStoryType);
        state.setIsCanSkipGuideIndex(guide->guideExtra4 != 0);
    }
    // Sent last, when the guide's state is complete, because the answer opens the main scene.
    GameAction::Action1005().keepWaiting();
}
