/*
 * Runs the welcome screen: init shows the saved server or asks for a default one, and the buttons
 * start the quick login or swap this screen for another. A default takes one or two replies: the
 * first area if there is one, else the first server of the first partition. It is saved and not
 * kept in a field, so the buttons find it through lastServer.
 */
#include "login/accounts/FirstLoadView.h"

#include "GameUIs/Page.h"
#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/JavaBridge.h"
#include "core/data/HistoryData.h"
#include "core/requests/LoginRequests.h"
#include "login/Backdrop.h"
#include "login/LoginEvents.h"
#include "login/StartScreens.h"
#include "login/accounts/ResgisterView.h"
#include "login/accounts/StartGameView.h"
#include "login/servers/PartitionSelectView.h"

constexpr Size ServerBox{150, 25};
constexpr Point ServerPlace{75, 307}, ChangePlace{177, 307}, TitlePlace{240, 250}, RainPlace{240, 320};
constexpr Point QuickStartPlace{240, 100}, EnterPlace{240, 40}, VersionEnd{476, 15};
constexpr float LargeTitle = 1.4f;
constexpr int DefaultLine = 0;

static HistoryData& session() { return *HistoryData::instance(); }

Scene* FirstLoadView::scene() { return startScene(create()); }

bool FirstLoadView::init() {
    ModelLayer::init();
    // Comes first, because showServer writes to the label created here.
    initLayerUI();
    initUICache();
    session().setIsQuickLogin(false);
    // A saved server that isn't chosen counts as none, here and in startDetail.
    if (const auto server = lastServer(); server && server->isChosen()) {
        turnTo(*server);
        showServer(server->name);
    } else {
        askForAreas();
    }
    return true;
}

// --- What stands on the screen

static CCButton* largeButton(const char* key, Handler<CCButton> handler) {
    CCButton* button = CCButton::buttonWithFiles(std::move(handler), 60241, 60242);
    button->setTitleForState(CCLocalizedString(key), CCButton::Normal);
    button->setTitleScale(LargeTitle);
    return button;
}

void FirstLoadView::initLayerUI() {
    addBackdrop(this, Backdrop::dawn);
    put(this, getCCSpriteByID(60762), TitlePlace);
    put(this, Particles::create(ParticleStyle::rain("fire.png")), RainPlace, 200);
    // Anchored at its right end, so a longer text grows to the left from 476.
    put(this, versionLabel(), VersionEnd, 2)->setAnchor(1, 0.5f);

    auto* box = DecoratedBox::decoratedBoxWithFile(60197, ServerBox.width, ServerBox.height);
    put(this, box, ServerPlace, 1)->setOpacity(150);
    serverName = put(this, CCLabelExt::create("", "Arial", 15), ServerPlace, 2);
    serverName->setOutline(Black);

    put(this, textButton("D_D_HFU", on(this, &FirstLoadView::changeNet)), ChangePlace, 2);
    put(this, largeButton("S_KSKSYX", on(this, &FirstLoadView::startDetail)), QuickStartPlace, 2);
    put(this, largeButton("D_M_DRYXI", on(this, &FirstLoadView::startGame)), EnterPlace, 2);
    addSoundButtons(this);
}

void FirstLoadView::initUICache() { TextureCache::instance().texture(FIT_STR("content", "png")); }

void FirstLoadView::showServer(const std::string& name) {
    serverName->setText(name);
    // Measured after the new text is set, which may take up 150 - 10 = 140.
    shrinkToWidth(serverName.get(), ServerBox.width - 10);
}

// --- A server for those who have chosen none

void FirstLoadView::askForAreas() {
    IntoDealNetCommand();
    session().selectLine(DefaultLine);
    GameAction::Action21006(DefaultLine).then(this, &FirstLoadView::takeAreas);
}

void FirstLoadView::takeAreas(ByteArray& packet) {
    const CServerAreaList& list = *CServerAreaList::fillFrom(packet);
    if (!list.areas.empty()) return saveDefaultServer(list.areas.front());
    // With neither areas nor partitions nothing is saved, and startDetail asks again at the next
    // press.
    if (list.partitions.empty()) return;
    // Noted now, because takeServers gets only the servers and not the partition they belong to.
    session().partitionName = list.partitions.front().name;
    GameAction::Action21005(list.partitions.front().id, DefaultLine).then(this, &FirstLoadView::takeServers);
}

void FirstLoadView::takeServers(ByteArray& packet) {
    const auto& servers = CServerInfoList::fillFrom(packet)->servers;
    if (!servers.empty()) saveDefaultServer(servers.front());
}

void FirstLoadView::saveDefaultServer(const CServerInfo& offered) {
    const LastServer server{offered.name, offered.url};
    if (!server.isChosen()) return;
    showServer(server.name);
    // The line is saved along with the server, as AccountForm later reads both.
    saveLastLine(DefaultLine);
    saveLastServer(server);
}

// --- What the player does

void FirstLoadView::startDetail() {
    const auto server = lastServer();
    // Without a server this press only fetches one; the quick login takes another press once it is
    // saved.
    if (!server || !server->isChosen()) return askForAreas();
    // A default server has only been saved until now, so the turn to it happens here, before the
    // login.
    turnTo(*server);
    quickLogin();
}

void FirstLoadView::quickLogin() { LoginEvents::instance()->quickLogin(); }
void FirstLoadView::organGame() { openPasswordUrl(); }

// Wraps create in the signature that leaveFor takes: a pointer to a function returning a derived
// class doesn't convert to one returning ModelLayer*.
template <class Screen>
static ModelLayer* screen() {
    return Screen::create();
}

void FirstLoadView::changeNet() { leaveFor(screen<PartitionSelectView>, AccountForm::NoForm); }
void FirstLoadView::startGame() { leaveFor(screen<StartGameView>, AccountForm::LoginForm); }
void FirstLoadView::registerAcount() { leaveFor(screen<ResgisterView>, AccountForm::RegistrationForm); }

void FirstLoadView::leaveFor(ModelLayer* (*next)(), int entryTarget) {
    session().entryScreen = AccountForm::NoForm;
    session().entryTarget = int16_t(entryTarget);
    // Reset before the next screen is created, because a form without a saved server reads this
    // index while it is being built.
    session().serverIndex = 0;
    // next is a function, so its screen is created only if there is a server. Otherwise
    // entryTarget still holds where the player wanted to go.
    replaceScreen(this, lastServer() ? next() : PartitionSelectView::create());
}
