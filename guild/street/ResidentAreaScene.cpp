/*
 * Shows one page of a street's houses and lets the player leaf, search by name, jump to a page,
 * move house and open an owner's card. Requests for a street go through ask, and the answer lands
 * in initRisdentSprite, which clears the places, builds the houses anew and marks the player's
 * own. A search for that house sets seeksOwnHouse and the next street to arrive clears it, so a
 * second look can tell whether to repeat the search or ask for the page on show.
 */
#include "guild/street/ResidentAreaScene.h"

#include "GameUIs/messages/Exchange.h"
#include "GameUIs/messages/QuantityBox.h"
#include "SkeletonFramework/UIWrapper/CCPageIndicator.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "core/data/CLookUserInfo.h"
#include "core/data/CPublicData.h"
#include "core/net/SecondLook.h"
#include "core/requests/WorldRequests.h"
#include "guild/street/CResidentialData.h"
#include "guild/street/PlayerCard.h"

constexpr int MarkerPicture = 60006, MarkerZ = 7000;
constexpr float MarkerHeight = 22; // over the roof, and the name on it
constexpr Point Bounce{0, 5};
constexpr float BounceTime = 0.4f;

constexpr Size PageButtonSize{80, 20}; // between the pager's arrows
constexpr int PageButtonZ = 1000;
constexpr int LongestName = 32; // in bytes

bool ResidentAreaScene::init() {
    StreetLayer::init();
    pager->setTouchDispatch(true); // a page is typed into a box
    auto* pageButton = CCButton::buttonWithFiles(on(this, &ResidentAreaScene::jump), 0);
    pageButton->setContentSize(PageButtonSize);
    putFixed(pageButton, pager->box().center(), PageButtonZ);
    addSearch(Left, "请输入对方昵称", LongestName, [this](const std::string& name) { Action5002(name); });
    addButton(Right, "TPS_QX", [this] { moveHouse(); });
    findOwnHouse();
    onSecondLook(this, [this] { seeksOwnHouse ? findOwnHouse() : askForPage(getPage()); });
    return true;
}

void ResidentAreaScene::unInit() {
    StreetLayer::unInit();
    PopResidentLayer::freeInstance();
    CLookUserInfo::freeInstance();
}

// --- what the server answers

void ResidentAreaScene::ask(int page, const std::string& name) {
    GameAction::Action5002(CPublicData::instance()->getCurId(), PlaceCount, page, -1, name)
        .then(this, &ResidentAreaScene::initRisdentSprite);
}

void ResidentAreaScene::initRisdentSprite(const CResidentialData& street) {
    seeksOwnHouse = false;
    clearPlaces(street.pageCount, street.pageIndex);
    if (selfMarker) selfMarker->removeFromParent();
    for (const CResidentDetail& resident : street.residents) {
        // Slots count from 1 and places from 0, so slot 1 stands on place 0. A slot below 1 has no
        // place and is skipped.
        if (resident.slot < 1) continue;
        const Node* house = addHouse(resident.slot - 1, resident.userId, resident.name);
        if (house && resident.userId == CMainSceneInfo::instance()->userId) mark(*house);
    }
    initAddSprites();
}

void ResidentAreaScene::mark(const Node& house) {
    // With a house 60 high the marker stands 30 + 22 = 52 above the house's position.
    const Point place = house.position() + Point{0, house.contentSize().height / 2 + MarkerHeight};
    selfMarker = put(background.get(), getCCSpriteByID(MarkerPicture), place, MarkerZ);
    Action* up = moveBy(BounceTime, Bounce);
    selfMarker->run(repeatForever(sequence({up, up->reversed()})));
}

// --- what the player does

void ResidentAreaScene::Action1008(int userId) {
    GameAction::Action1008(userId).then(this, [](ByteArray& packet) {
        // The profile is filled in first, because opening the card draws what CLookUserInfo holds.
        CLookUserInfo::fillFrom(packet);
        PopResidentLayer::instance();
    });
}

void ResidentAreaScene::findOwnHouse() {
    seeksOwnHouse = true;
    Action5002(CMainSceneInfo::instance()->roleName);
}

void ResidentAreaScene::jump() {
    // Typed pages count from 1 and turnTo from 0, so a typed 3 becomes 2.
    askQuantity(this,
                {.title = "TPS_TZ",
                 .placeholder = "请输入页数",
                 .start = 0,
                 .most = pager->getMaxPage(),
                 .allowsZero = true,
                 .allowsMore = true},
                [this](int number) { turnTo(number - 1); });
}

void ResidentAreaScene::moveHouse() {
    const auto request = [this, map = CPublicData::instance()->getCurId()](int phase) {
        return GameAction::Action5010(phase, map).orElse(this, [this, phase](Sent::Failure why) {
            // If the answer to phase 1 is lost, it isn't known whether the move took place. The
            // flag makes the next second look search by name instead of asking for the old page.
            if (phase == 1 && why == Sent::Failure::Lost) seeksOwnHouse = true; // it may have moved
        });
    };
    exchange(this, request, &ResidentAreaScene::findOwnHouse);
}
