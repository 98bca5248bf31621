/*
 * Builds the server screen and runs one loop on it: a line switch, a tab or the network button
 * changes what is wanted, a request goes out, and the answer fills the list. `wantedTab` holds the
 * latest choice and `selectedTab` the list on the screen, so the two may differ while a request is
 * under way. `areasLine` tells whether the stored recommended areas still belong to the current
 * line; if so, going back to their tab needs no request. An enter button leads either to a login,
 * whose answer comes back through `cmdHandle`, or to the screen of one partition.
 */
#include "login/servers/PartitionSelectView.h"

#include "GameUIs/messages/leaveToPlatform.h"
#include "SkeletonFramework/UIWrapper/CColorLabel.h"
#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/Window.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "core/JavaBridge.h"
#include "core/data/HistoryData.h"
#include "core/net/NetService.h"
#include "core/requests/GameAction.h"
#include "core/text/CCLocalizedString.h"
#include "login/Backdrop.h"
#include "login/LoginEvents.h"
#include "login/StartScreens.h"
#include "login/servers/ServerStatus.h"
#include "login/servers/ServersSelectView.h"

constexpr Color Gold{254, 200, 30};
constexpr Size PanelSize{420, 263}, ListFrameSize{400, 145};
constexpr Point PanelCenter{240, 130};
constexpr Rect List{45, 45, 390, 130};
constexpr Point VersionPlace{10, 305}, HeadingPlace{240, 226}, WaitingPlace{240, 110};
constexpr Point PlatformPlace{427, 237};
constexpr Point LastServerPlace{40, 18}, LinePlaces[] = {{270, 7}, {360, 7}};
constexpr float LastServerWidth = 230;

constexpr Rect Tabs{45, 201, 390, 20};
constexpr float FirstTab = -20; // a switch is empty at its left
constexpr float TabGap = 10, TabOverlap = 59, TabMargin = 30;

constexpr float RowHeight = 30, RowMargin = 15, StatusMargin = 75, EnterMargin = 5;

static HistoryData& session() { return *HistoryData::instance(); }

Scene* PartitionSelectView::scene() { return startScene(create()); }

bool PartitionSelectView::init() {
    ModelLayer::init();
    addBackdrop(this, Backdrop::dawn);
    addGameTitle(this);
    addNetworkToggle();
    contentLayer = Layer::create();
    addChild(contentLayer.get(), 2);
    addFrames();
    addTexts();
    addButtons();

    IntoDealNetCommand();
    chooseLine(lastLine().value_or(0));
    return true;
}

// --- What stands on the screen

void PartitionSelectView::addFrames() {
    const auto addBox = [this](int picture, Size size, Point center) {
        auto* box = DecoratedBox::decoratedBoxWithFile(picture, size.width, size.height);
        box->setPosition(center);
        contentLayer->addChild(box, 1);
    };
    addBox(60271, PanelSize, PanelCenter);
    addBox(60158, ListFrameSize, List.center());
    listView = ListView::create(List.size(), this);
    listView->setPosition(List.origin());
    contentLayer->addChild(listView.get(), 3);
    tabBar = ScrollView::create(Tabs.size());
    tabBar->setDirection(ScrollView::Direction::horizontal);
    tabBar->setPosition(Tabs.origin());
    contentLayer->addChild(tabBar.get(), 3);
}

void PartitionSelectView::addTexts() {
    Label* version = versionLabel();
    version->setAnchor(0, 0.5f);
    version->setPosition(VersionPlace);
    contentLayer->addChild(version, 50000);

    const auto addRimmed = [this](const std::string& text, float size) {
        auto* label = CColorLabel::initColorLb(text, Gold, "Arial", size);
        label->setShowBlackBack(true);
        contentLayer->addChild(label, 1);
        return label;
    };
    auto* heading = addRimmed(CCLocalizedString("TPS_FWQLB"), 15);
    heading->setPosition(HeadingPlace - Point{heading->contentSize().width / 2, 0});
    auto* last = addRimmed(CCLocalizedString("FWQ_LAST"), 12);
    // The stored name goes in before the shrinking below, so that its own width is the one
    // measured. Without a stored server the localized text stays.
    if (const auto server = lastServer()) last->setColorLabel(server->name, Gold);
    shrinkToWidth(last, LastServerWidth)->setAnchor(0, 0.5f);
    last->setPosition(LastServerPlace);

    // Starts empty; `inPlaceOfList` finds it by its tag and fills it, until `reloadUI` removes it.
    auto* waiting = CCLabelExt::create("", "Arial", 15);
    waiting->setPosition(WaitingPlace);
    contentLayer->addChild(waiting, 1, Waiting);
}

void PartitionSelectView::addButtons() {
    auto* platform = CCButton::buttonWithFiles(on(this, &PartitionSelectView::back), 0);
    platform->setImageForState(getCCSprite("Kelologo-72.png"), CCButton::Normal);
    platform->setPosition(PlatformPlace);
    platform->setContentSize(platform->contentSize() * 1.3f);
    contentLayer->addChild(platform, 999);

    addSoundButtons(contentLayer.get());

    for (const auto& [key, tag] : {std::pair("D_M_DXXL", Line0), std::pair("D_M_LTXL", Line1)}) {
        auto* line = CSwitchButton::initSwitchButton(CCLocalizedString(key));
        line->setDelegate(this);
        // The tag also gives the index: 1001 - 1000 = 1 puts the second switch at {360, 7}.
        line->setPosition(LinePlaces[tag - Line0]);
        contentLayer->addChild(line, tag, tag);
    }
}

// --- Lines and networks

void PartitionSelectView::dianxin() { changeLine(0); }
void PartitionSelectView::liantong() { changeLine(1); }

// Only a line that the player picks is written to the file. `init` and `setNetState` call
// `chooseLine` directly and leave the file as it is.
void PartitionSelectView::changeLine(int line) {
    saveLastLine(line);
    chooseLine(line);
}

void PartitionSelectView::chooseLine(int line) {
    session().line = line;
    // The wanted tab and the forgotten areas must be set before `askServer`, which reads the tab
    // to pick its request. `selectedTab` is left alone, so the mark stays with the list still on
    // the screen until the answer is there.
    wantedTab = Recommended;
    areasLine = -1;
    showMarks();
    askServer();
}

// Names the network that a press leads to, not the current one.
static const char* otherNetwork() { return session().lanFlag ? "外网" : "内网"; }

void PartitionSelectView::addNetworkToggle() {
    auto* toggle = CCButton::buttonWithFiles(on(this, &PartitionSelectView::setNetState), 60193, 60191);
    toggle->setTitleForState(otherNetwork(), CCButton::Normal);
    toggle->setPosition(toggle->contentSize().width, 260);
    toggle->setVisible(false);
    addChild(toggle, NetworkToggle, NetworkToggle);
}

void PartitionSelectView::setNetState() {
    session().lanFlag = !session().lanFlag;
    childByTag<CCButton>(NetworkToggle)->setTitleForState(otherNetwork(), CCButton::Normal);
    chooseLine(session().line);
}

// --- Lists of servers

void PartitionSelectView::stateSwitch(Object* sender) {
    auto* switched = dynamic_cast<CSwitchButton*>(sender);
    for (size_t tab = 0; tab < tabs.size(); ++tab)
        if (tabs[tab] == switched) return chooseTab(int(tab));
    switched->tag() == Line0 ? dianxin() : liantong();
}

void PartitionSelectView::chooseTab(int tab) {
    wantedTab = tab;
    // The recommended areas can be shown at once if they were fetched for this line; a partition's
    // servers are asked for at each choice. Only in the first case does `selectedTab` move here,
    // otherwise `cmdHandle` moves it with the answer.
    const bool isThere = tab == Recommended && areasLine == session().line;
    if (isThere) selectedTab = Recommended;
    showMarks(); // the switch has flipped its own
    isThere ? show(CServerAreaList::instance()->areas) : askServer();
}

void PartitionSelectView::selectLine(int line) {
    // While the button is hidden its flag does not count as a choice, and `nullopt` goes out in
    // place of true or false.
    const bool chosen = childByTag(NetworkToggle)->isVisible();
    NetService::Instance()->selectLine(line, chosen ? std::optional(session().lanFlag) : std::nullopt);
}

/** Every list comes from the central server; entering a game server has pointed the transport elsewhere. */
void PartitionSelectView::askServer() {
    const int line = session().line;
    selectLine(line);
    // Tab 0 is the recommended list, so the partitions are shifted by one: tab 3 asks for the
    // partition at place 2.
    if (wantedTab != Recommended)
        return void(
            GameAction::Action21005(CServerAreaList::instance()->partitions.at(wantedTab - 1).id, line));
    inPlaceOfList("TPS_ZZHQFQLB");
    GameAction::Action21006(line).orElse(this, [this] { inPlaceOfList("TPS_MEIYOULB"); });
}

void PartitionSelectView::inPlaceOfList(const std::string& key) {
    // After the first list the label is gone and this does nothing, so later requests leave the
    // shown list uncovered.
    if (auto* text = contentLayer->childByTag<CCLabelExt>(Waiting)) text->setText(CCLocalizedString(key));
}

bool PartitionSelectView::isWanted(const ByteArray& answer) const {
    // An answer is matched by the parameters of its own request. If the player taps tab 1 and then
    // tab 2, the late answer for tab 1 carries another PartitionId and is dropped; after a change
    // of line, Type differs in the same way.
    if (valueOf(answer.request, "Type") != std::to_string(session().line)) return false;
    if (wantedTab == Recommended) return answer.tag == 21006;
    const int partition = CServerAreaList::instance()->partitions.at(wantedTab - 1).id;
    return answer.tag == 21005 && valueOf(answer.request, "PartitionId") == std::to_string(partition);
}

void PartitionSelectView::cmdHandle(ByteArray* packet) {
    // Must stand before the check for wanted lists, which accepts only 21005 and 21006 and would
    // drop the login's answer.
    if (packet->tag == 1003) return enterByOldLogin(*packet);
    if (!isWanted(*packet)) return;
    // The mark moves together with the list, not with the tap.
    selectedTab = wantedTab;
    if (packet->tag == 21005) {
        show(CServerInfoList::fillFrom(*packet)->servers);
        return showMarks();
    }
    CServerAreaList::fillFrom(*packet);
    // `isWanted` has already matched the request's line with the session's, so this is the line
    // that the areas came from.
    areasLine = session().line;
    reloadUI();
}

void PartitionSelectView::reloadUI() {
    contentLayer->removeChildByTag(Waiting);
    // `tabs` holds weak references only; clearing it alone would leave the old switches on the
    // bar.
    for (const auto& tab : tabs) tab->removeFromParent();
    tabs.clear();
    float x = FirstTab;
    const auto addTab = [&](const std::string& name) {
        auto* tab = CSwitchButton::initSwitchButton(name);
        tab->setDelegate(this);
        tab->setPosition(x, 0);
        tabBar->container()->addChild(tab);
        tabs.push_back(tab);
        // The width counts only half of the name.
        const float width = tab->contentSize().width;
        // Up to a width of 69 the gap decides, beyond that the doubled width: a tab 60 wide moves
        // the next one by 70, a tab 80 wide by 2 * 80 - 59 = 101.
        x += std::max(width + TabGap, 2 * width - TabOverlap);
    };
    // The order of these calls gives the tabs their numbers, on which `chooseTab` and `askServer`
    // rely: the recommended list is 0, the partitions follow from 1.
    addTab(CCLocalizedString("TPS_TJLB"));
    for (const CServerAreaFor& partition : CServerAreaList::instance()->partitions) addTab(partition.name);
    tabBar->container()->setContentSize({x + TabMargin, Tabs.height});
    tabBar->setOffset({});
    showMarks();
    show(CServerAreaList::instance()->areas);
}

void PartitionSelectView::show(const std::vector<CServerInfo>& list) {
    servers = list;
    listView->reload();
    listView->setOffset(listView->leastOffset()); // the upper end
}

// Sets the marks from `selectedTab` and the session's line instead of flipping them, so calling it
// again changes nothing.
void PartitionSelectView::showMarks() {
    const auto mark = [](CSwitchButton* button, bool on) {
        button->setIsSelect(on);
        button->setLabelColor(on ? Gold : White);
    };
    for (size_t tab = 0; tab < tabs.size(); ++tab) mark(tabs[tab].get(), int(tab) == selectedTab);
    const bool second = session().line != 0;
    mark(contentLayer->childByTag<CSwitchButton>(Line0), !second);
    mark(contentLayer->childByTag<CSwitchButton>(Line1), second);
}

Node* PartitionSelectView::rowNode(ListView*, int index) {
    // Of 5 servers, row 0 shows place 4 and row 4 shows place 0.
    const int place = int(servers.size()) - 1 - index; // the newest servers stand last
    const CServerInfo& server = servers[place];
    const auto [key, color] = serverStatus(server.status);
    Node* row = Node::create();
    row->setContentSize({List.width, RowHeight});

    const auto addText = [&row, &ink = color](const std::string& text) {
        auto* label = CColorLabel::initColorLb(text, ink, "Arial", 14);
        label->setAnchor(0, 0.5f);
        return put(row, label, {RowMargin, RowHeight / 2});
    };
    auto* status = addText(CCLocalizedString(key));
    // A status 30 wide starts at 390 - 30 - 75 = 285, which leaves the name 285 - 2 * 15 = 255.
    // The status therefore has to be placed before the name is shrunk.
    status->setPosition(List.width - status->contentSize().width - StatusMargin, status->position().y);
    shrinkToWidth(addText(server.name), status->position().x - 2 * RowMargin);

    // The lambda holds a copy of the server, because `show` replaces the elements of `servers`.
    auto* enter = textButton("A_JINR", on(this, [this, server] { resgist(server); }));
    const Size size = enter->contentSize();
    // Uses the size from before the enlargement: a button 60 wide stands at 390 - 30 - 5 = 355.
    enter->setPosition(List.width - size.width / 2 - EnterMargin, RowHeight / 2);
    enter->setContentSize({size.width * 1.5f, size.height * 1.2f});
    row->addChild(enter, 0, place);
    return row;
}

// --- Into the game

void PartitionSelectView::back() { leaveToPlatform(enterPlatform); }

void PartitionSelectView::selectPartition(int place) {
    // `place` counts partitions from 0, unlike the tab numbers. Outside the list `at` throws,
    // before anything is changed.
    const CServerAreaFor& partition = CServerAreaList::instance()->partitions.at(place);
    chosenPartitionId = partition.id;
    session().partitionName = partition.name;
}

void PartitionSelectView::resgist(const CServerInfo& server) {
    if (chosenPartitionId == NoPartition) return enterServer({server.name, server.url});
    // The next screen reads the partition from the session while it is built, so the id must be
    // there before `scene()` is called. The server of the row plays no part on this way.
    session().partitionId = chosenPartitionId;
    Director::instance().replaceScene(ServersSelectView::scene());
}
