/*
 * Builds the panel over a home land and keeps it in step with the manor data. init creates the
 * controls once, and refreshUI later repaints them from ManorSysData. Purchases run through
 * exchange and, once done, reload the land, so the panel does not compute new values itself. The
 * land also decides what is shown: showControls and showManorPicture ask it whether the home is
 * the player's own.
 */
#include "guild/home/HomeLandView.h"

#include "GameUIs/Page.h"
#include "GameUIs/areas/MainSceneController.h"
#include "GameUIs/messages/Exchange.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/requests/GuildRequests.h"
#include "core/tables/SceneType.h"
#include "core/tables/WorldTables.h"
#include "guild/home/FamilyScene.h"
#include "guild/home/HomeBar.h"
#include "guild/home/LandReplies.h"
#include "guild/home/ManorSysData.h"
#include "guild/home/ManorWindow.h"

// The manor, at the upper left.
constexpr int FramePicture = 60440, FillPicture = 60287, BuyPicture = 60358, ManorPictureOffset = 30;
constexpr Point ManorPlace{27, 289}, FramePlace{0, 286}, FillPlace{54, 281}, BuyPlace{145, 285};
constexpr Point NamePlace{60, 283.5f};
constexpr float NameSize = 10, NameWidth = 70, LeastFill = 0.01f;
constexpr Color OthersManor{170, 170, 170};

// Left of the bar, clear of the chat. Home and city are never shown together.
constexpr int WorldPicture = 60299, HomePicture = 60438, CityPicture = 60352, UpgradePicture = 60437;
constexpr Point WorldPlace{394, 300}, WayOutPlace{388, 25};
constexpr float CityReach = 1.3f;
constexpr struct {
    Point place;
    Color tint;
} Upgrades[] = {{{340, 70}, {254, 200, 200}}, {{388, 70}, {200, 200, 200}}};

constexpr int16_t ManorWait = 0;        // what request 2912 ends
constexpr int Spirit = 0, MoreRoom = 1; // what request 2923 buys

// Weak, so this pointer does not keep the panel alive; when it is empty, instance builds a new
// one.
static Weak<HomeLandView> current;

// The area counts only when a panel is built. To show another land, call freeInstance first, or
// the old panel with the old land comes back.
HomeLandView* HomeLandView::instance(FamilyScene* area) {
    if (!current) current = make<HomeLandView>(area);
    return current.get();
}

void HomeLandView::freeInstance() {
    // The pointer is emptied before the removal, so a call to instance in the meantime cannot
    // return the panel that is leaving.
    if (const Weak<HomeLandView> old = std::exchange(current, nullptr)) old->removeFromParent();
}

bool HomeLandView::init(FamilyScene* area) {
    Layer::init();
    land = area;
    addChild(make<HomeBar>());
    addSpiritBar();
    // The picture is 0 here because the real one depends on the server's data; showManorPicture
    // sets it.
    manorButton = addButton(0, ManorPlace, on(this, &HomeLandView::askForManor));
    buyButton = addButton(BuyPicture, BuyPlace, on(this, &HomeLandView::addLinQi));
    addButton(WorldPicture, WorldPlace, on(this, &HomeLandView::callBack));
    homeButton = addButton(HomePicture, WayOutPlace, on(this, &HomeLandView::callMyHome));
    cityButton = addButton(CityPicture, WayOutPlace, on(this, &HomeLandView::merCallback));
    cityButton->setContentSize(cityButton->contentSize() * CityReach);
    for (int i = 0; i < std::ssize(Upgrades); ++i) {
        // The upgrade types in request 2925 begin at 1, while upgradeButtons and canUpgradeFields
        // count from 0: the button at index 0 sends type 1.
        CCButton* button =
            addButton(UpgradePicture, Upgrades[i].place, on(this, [this, i] { fieldUp(i + 1); }));
        button->imageForState(CCButton::Normal)->setColor(Upgrades[i].tint);
        button->setVisible(false);
        upgradeButtons[i] = button;
    }
    // Comes last, because it touches the buy, home, city and upgrade buttons, which must exist by
    // then.
    showControls();
    return true;
}

CCButton* HomeLandView::addButton(int picture, Point place, Handler<CCButton> handler) {
    return put(this, CCButton::buttonWithFiles(std::move(handler), picture), place, 1);
}

void HomeLandView::addSpiritBar() {
    put(this, getCCSpriteByID(FramePicture), FramePlace)->setAnchor(0, 0.5f);
    spiritFill = put(this, getCCSpriteByID(FillPicture), FillPlace);
    // Anchored at its left end, so that the scaling in showSpirit shortens the bar from the right.
    spiritFill->setAnchor(0, 0.5f);
    spiritFill->setVisible(false);
    name = put(this, CCLabelExt::create("", "Arial", NameSize), NamePlace, 2);
    name->setAnchor(0, 0);
    name->setOutline(Black);
}

// --- what the server answers

void HomeLandView::refreshUI() {
    const ManorSysData& manor = *ManorSysData::instance();
    for (size_t i = 0; i < upgradeButtons.size(); ++i)
        if (manor.canUpgradeFields[i]) upgradeButtons[i]->setVisible(true); // only a visit hides it again
    // Must follow the loop: on another's land it hides the upgrade buttons that the loop may just
    // have shown.
    showControls();
    showManorPicture(manor.pictureBase + ManorPictureOffset);
    name->setText(strFormat(CCLocalizedString("S_DJY"), manor.name));
    shrinkToWidth(name.get(), NameWidth);
    showSpirit(manor.spirit, manor.spiritLimit);
}

void HomeLandView::showControls() {
    const bool isOwn = land->isOwnHome();
    buyButton->setVisible(isOwn);
    cityButton->setVisible(isOwn);
    homeButton->setVisible(!isOwn);
    // On the own land the upgrade buttons stay as they are, since refreshUI decides about them by
    // the flags of the manor.
    if (isOwn) return;
    for (const Weak<CCButton>& button : upgradeButtons) button->setVisible(false);
}

void HomeLandView::showManorPicture(int picture) {
    // The two states need a sprite each, because the tint of the disabled one would otherwise dim
    // the normal one too.
    Sprite* dimmed = getCCSpriteByID(picture);
    dimmed->setColor(OthersManor);
    manorButton->setImageForState(dimmed, CCButton::Disabled);
    manorButton->setImageForState(getCCSpriteByID(picture), CCButton::Normal);
    manorButton->setDisable(!land->isOwnHome());
}

void HomeLandView::showSpirit(int spirit, int limit) {
    // A spirit of 50 with a limit of 200 gives 0.25. More spirit than the limit is cut to a full
    // bar, and a limit of 0 gives an empty one without dividing.
    const float share = limit > 0 ? std::min(1.f, float(spirit) / float(limit)) : 0;
    // A share below a hundredth is hidden rather than drawn as a sliver: 1 of 200 is 0.005 and
    // shows nothing.
    spiritFill->setVisible(share >= LeastFill);
    spiritFill->setScale(share, 1);
}

// --- the manor

void HomeLandView::askForManor() {
    // Asks the server again instead of reading the store, so that the window opens with current
    // spirit and upgrade time.
    land->Action2917(CMainSceneInfo::instance()->userId).then(this, &HomeLandView::showManor);
}

void HomeLandView::showManor(const ManorSysData& manor) {
    // A second reply replaces the window that is still open, so two do not lie on top of each
    // other.
    if (manorWindow) manorWindow->close();
    manorWindow = make<ManorWindow>(manor, ManorWindow::Actions{
                                               .buySpirit = on(this, &HomeLandView::addLinQi),
                                               .speedUp = on(this, &HomeLandView::addSpeed),
                                               .upgraded = on(land.get(), &FamilyScene::reload),
                                           });
    // The actions call into this panel and its land, so the window is tied to the panel.
    manorWindow->closeWith(this);
}

void HomeLandView::addSpeed() {
    const auto request = [](int phase) { return GameAction::Action2912(ManorWait, phase, 0); };
    const auto done = [this] {
        // The player may have closed the window during the exchange. If it is still there it shows
        // the old waiting time, so it goes before the land reloads.
        if (manorWindow) manorWindow->close();
        land->reload();
    };
    exchange(this, request, done, {.title = "A_TSHI"});
}

// --- what the owner buys

static void tellOfSpirit(const StatusMessage& result) {
    // An empty message opens no box.
    if (result.message.empty()) return;
    CCAlertLayer::alert()->setAlertLayer(CCLocalizedString("J_Y_BUTLQI"), result.message);
}

void HomeLandView::addLinQi() { buySpirit(Spirit); }

// Buys spirit or more room for it, by type. The exchange's own result and refusal boxes are
// switched off, because tellOfSpirit reports both outcomes under the title of this purchase.
void HomeLandView::buySpirit(int type) {
    const auto request = [type](int phase) { return GameAction::Action2923(type, phase); };
    const auto done = [this](const StatusMessage& result) {
        tellOfSpirit(result);
        land->reload();
    };
    const auto offerRoom = [this, type](CCAlertLayer* offer) {
        // The middle button is offered in the question about spirit alone, and only if the manor's
        // limit can be raised. The question about more room therefore does not offer itself again.
        if (type != Spirit || ManorSysData::instance()->canRaiseLimit != 1) return;
        offer->initMidBtn("J_Y_TSSXIAN");
        offer->setDelegate(this);
    };
    exchange(this, request, done,
             {.title = "J_Y_BUTLQI",
              .result = Exchange::NotAtAll,
              .refusal = Exchange::NotAtAll,
              .onQuestion = offerRoom,
              .onRefusal = tellOfSpirit});
}

void HomeLandView::pressMid(CCAlertLayer* offer) {
    offer->close();
    // The first exchange lasts as long as its box, which is to the end of this frame.
    schedule("room", 0.1f, [this](float) { buySpirit(MoreRoom); }, 1);
}

void HomeLandView::fieldUp(int type) {
    const auto request = [type](int phase) { return GameAction::Action2925(type, phase); };
    // A refusal stands as the exchange judged it. Otherwise the phase in the reply decides: 0
    // means that the server is asking, another number that the upgrade is done.
    const auto judge = [](const FieldUpgradeResult& reply, Exchange::Verdict usual) {
        return usual == Exchange::Refused ? usual : reply.phase ? Exchange::Done : Exchange::Question;
    };
    exchange<FieldUpgradeResult>(this, request, [this] { land->reload(); },
                                 {.title = "A_TSHI", .judge = judge});
}

// --- the ways out

void HomeLandView::callMyHome() { land->Action2917(CMainSceneInfo::instance()->userId); }

void HomeLandView::merCallback() {
    // The city's scene id is looked up by type in the scene list; if the list has no city, the tap
    // does nothing.
    if (const auto* city =
            findBy(CSmallSceneData::instance()->scenes, &CSmallSceneDetail::sceneType, SceneType::City))
        land->cutToOtherScreen(city->sceneId);
}

void HomeLandView::callBack() { MainSceneController::instance()->replaceMainScene(SceneId::WorldMap, false); }
