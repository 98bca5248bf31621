#pragma once

#include "GameUIs/areas/ModelLayer.h"
#include "SkeletonFramework/UIWrapper/CSwitchButton.h"
#include "login/servers/ServerLists.h"

/** The first screen, and where every log-out leads: the player chooses a line into the network, finds a
 * server among the recommended ones or behind the tab of a partition, and enters it. */
class PartitionSelectView : public ModelLayer, public ListViewDelegate, public CSwitchButtonDelegate {
public:
    static Scene* scene();
    static PartitionSelectView* create() { return make<PartitionSelectView>(); }
    bool init() override;

    /** The two line switches and the tabs. */
    void stateSwitch(Object* sender) override;
    /** Changes to line 0 or 1, also for the next starts, and asks for its areas. */
    void dianxin();
    void liantong();
    /** Sends the next requests to the central server of a line. */
    void selectLine(int line);
    /** The hidden button that changes between the local and the open network. */
    void setNetState();
    /** From now on the enter buttons lead to the server screen of the partition at this place of the list. */
    void selectPartition(int place);
    /** Enters a server. */
    void resgist(const CServerInfo& server);
    /** Opens the user centre of the platform that distributes the game. */
    void back();

    void cmdHandle(ByteArray* packet) override;

    int rowCount(ListView*) override { return int(servers.size()); }
    Node* rowNode(ListView*, int row) override;

private:
    enum { Recommended }; // the first tab; the partitions follow
    static constexpr int NoPartition = -1;
    enum Tag { Line0 = 1000, Line1 = 1001, Waiting = 130, NetworkToggle = 10000 };

    void addFrames();
    void addTexts();
    void addButtons();
    void addNetworkToggle();
    void changeLine(int line);
    void chooseLine(int line);
    void chooseTab(int tab);
    /** Of all lists under way only the one for the latest choice counts. */
    bool isWanted(const ByteArray& answer) const;
    void askServer();
    /** Says this until the first list is there. */
    void inPlaceOfList(const std::string& key);
    void show(const std::vector<CServerInfo>& list);
    void reloadUI();
    void showMarks();

    Weak<Node> contentLayer;
    Weak<ListView> listView;
    Weak<ScrollView> tabBar; // there may be more partitions than fit
    std::vector<Weak<CSwitchButton>> tabs;
    std::vector<CServerInfo> servers; // on the list
    int selectedTab = Recommended, wantedTab = Recommended;
    int chosenPartitionId = NoPartition;
    int areasLine = -1; // whose areas `CServerAreaList` has
};
