/*
 * Shows the servers of the session's partition and keeps one of them marked. `init` builds the
 * widgets, takes the last entered server as the first choice and asks for the list of the stored
 * line. An accepted answer goes to `reloadUI`, which looks up the choice in the new list before
 * the rows are made. The choice is held as a name and a URL, not as a place, because the list is
 * replaced with each change of line.
 */
#include "login/servers/ServersSelectView.h"

#include "GameUIs/Page.h"
#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/data/HistoryData.h"
#include "core/net/NetService.h"
#include "core/requests/LoginRequests.h"
#include "login/Backdrop.h"
#include "login/LoginEvents.h"
#include "login/StartScreens.h"
#include "login/servers/PartitionSelectView.h"
#include "login/servers/ServerStatus.h"

constexpr Size PanelSize{250, 250};
constexpr Point PanelCenter{240, 160}, PlatePlace{240, 290}, CrestPlace{240, 285};
constexpr Point NamePlace{240, 265}, RulePlace{240, 255}, SurePlace{165, 55}, CancelPlace{315, 55};
constexpr Rect List{120, 70, 240, 175};

constexpr struct {
    const char* key;
    Point place;
} LineButtons[] = {{"D_M_DXXL", {425, 80}}, {"D_M_LTXL", {425, 50}}};

constexpr Size RowSize{List.width, 35};
constexpr float NameLeft = 15, NameWidth = 145, StatusMiddle = 185;
constexpr int MarkPicture = 60239, RowRulePicture = 60163;
constexpr uint8_t MarkOpacity = 130; // a red status can still be read on it
constexpr const char* StatusWords[] = {"无效", "维护", "流畅", "良好", "繁忙"};

static HistoryData& session() { return *HistoryData::instance(); }

Scene* ServersSelectView::scene() { return startScene(make<ServersSelectView>()); }

void ServersSelectView::open(int partitionId) {
    // The partition may be absent from the stored list; then the id is still used and the title
    // falls back to a general text. Both fields must be set before `scene()`, since `init` reads
    // them for the title and the request.
    const auto* partition = findBy(CServerAreaList::instance()->partitions, &CServerAreaFor::id, partitionId);
    session().partitionId = partitionId;
    session().partitionName = partition ? partition->name : CCLocalizedString("TPS_FWQLB");
    Director::instance().replaceScene(scene());
}

bool ServersSelectView::init() {
    ModelLayer::init();
    addBackdrop(this, Backdrop::dawn);
    addPanel();
    addButtons();
    // Set before the request, as `reloadUI` compares the new list with it. Without a stored server
    // its name and URL are empty.
    chosen = lastServer().value_or(LastServer());

    IntoDealNetCommand();
    NetService::Instance()->readConfigure();
    // With no stored line the session's current one is kept, where the partition screen would
    // begin with 0.
    chooseLine(lastLine().value_or(session().line));
    return true;
}

// --- What stands on the screen

void ServersSelectView::addPanel() {
    put(this, getCCSpriteByID(60242), PlatePlace);
    put(this, DecoratedBox::decoratedBoxWithFile(60271, PanelSize.width, PanelSize.height), PanelCenter, 1);
    put(this, getCCSpriteByID(60270), CrestPlace, 1);
    auto* name = CCLabelExt::create(session().partitionName, "Arial", 15);
    put(this, shrinkToWidth(name, List.width), NamePlace, 2);
    put(this, DecoratedBox::decoratedBoxWithFile(60121, 70, 2), RulePlace, 2);

    listView = put(this, ListView::create(List.size(), this), List.origin(), 2);
    waiting = put(this, getLabel(CCLocalizedString("TPS_ZZHQFQLB"), "content"), PanelCenter, 2);
    waiting->setScale(1.3f);
}

void ServersSelectView::addButtons() {
    put(this, textButton("A_QUEDING", on(this, &ServersSelectView::resgist)), SurePlace, 2);
    put(this, textButton("A_QUXIAO", on(this, &ServersSelectView::back)), CancelPlace, 2);
    for (const int line : {0, 1}) {
        const auto choose = line == 0 ? &ServersSelectView::dianxin : &ServersSelectView::liantong;
        CCButton* button = CCButton::buttonWithFiles(on(this, choose), 60229, 60228, 60228);
        button->setIsToggle(true);
        button->setTitleForState(CCLocalizedString(LineButtons[line].key), CCButton::Normal);
        button->setTitleColorForState(White, CCButton::Normal);
        button->setTitleColorForState({1, 1, 1}, CCButton::Selected);
        button->setTitleScale(1.25f);
        lineButtons[line] = put(this, button, LineButtons[line].place, 2);
    }
}

Node* ServersSelectView::rowNode(ListView*, int index) {
    const CServerInfo& server = servers[placeOf(index)];
    Node* row = Node::create();
    row->setContentSize(RowSize);
    const Point middle = Rect({}, RowSize).center();
    // Compared by name, so the mark follows the server when its place in the list changes.
    if (server.name == chosen.name)
        put(row, fitInto(getCCSpriteByID(MarkPicture), RowSize), middle)->setOpacity(MarkOpacity);
    put(row, getCCSpriteByID(RowRulePicture), {middle.x, 1})->setScale(2, 1);

    auto* name = shrinkToWidth(CCLabelExt::create(server.name, "Arial", 15), NameWidth);
    put(row, name, {NameLeft, middle.y})->setAnchor(0, 0.5f);
    const ServerStatus status = serverStatus(server.status);
    // The table has words for 0 to 4. A status of 5 or more takes the text of a new server from
    // `serverStatus`, which supplies the colour in both cases.
    const bool hasWord = server.status < std::size(StatusWords);
    const std::string word = hasWord ? StatusWords[server.status] : CCLocalizedString(status.key);
    put(row, CCLabelExt::create(word, "Arial", 15), {StatusMiddle, middle.y})->setColor(status.color);
    return row;
}

// --- What the server answers

void ServersSelectView::chooseLine(int line) {
    session().line = line;
    lineButtons[line != 0]->setState(CCButton::Selected);
    lineButtons[line == 0]->setState(CCButton::Normal);
    session().selectLine(line);
    GameAction::Action21005(session().partitionId, line).then(this, [this, line](ByteArray& packet) {
        if (line == session().line) reloadUI(CServerInfoList::fillFrom(packet)->servers);
    });
}

void ServersSelectView::reloadUI(const std::vector<CServerInfo>& list) {
    if (waiting) waiting->removeFromParent();
    servers = list;
    // On the other line the same server has another address. Merged ones share theirs, and some lose their name.
    const auto* same = findBy(servers, &CServerInfo::name, chosen.name);
    // The name is tried first, the URL only when the name is gone. With a choice of {A, u1}, a
    // list with {A, u9} turns it into {A, u9}; a list without A but with {B, u1} turns it into {B,
    // u1}. If neither matches, the old choice stays and no row is marked.
    if (!same) same = findBy(servers, &CServerInfo::url, chosen.url);
    if (same) chosen = {same->name, same->url};
    // Comes after the update of `chosen`, because `rowNode` reads it to place the mark.
    listView->reload();
    listView->setOffset(listView->leastOffset()); // the upper end
}

void ServersSelectView::cmdHandle(ByteArray* packet) {
    // The lists need no case here, since `chooseLine` takes them in its own callback.
    if (packet->tag == 1003) enterByOldLogin(*packet);
}

// --- What the player does

void ServersSelectView::selectEvent(int place) {
    // `place` is an index into `servers`; `rowNode` gets its own from a row through `placeOf`.
    session().serverIndex = int16_t(place);
    chosen = {servers[place].name, servers[place].url};
    // Makes the rows anew so that the mark moves. Unlike `reloadUI`, it does not send the list to
    // its upper end.
    listView->reload();
}

void ServersSelectView::back() { replaceScreen(this, PartitionSelectView::create()); }
