#pragma once

#include "GameUIs/areas/ModelLayer.h"
#include "login/servers/LastServer.h"
#include "login/servers/ServerLists.h"

/** The servers of one partition, on either line: the player marks one and enters it. */
class ServersSelectView : public ModelLayer, public ListViewDelegate {
public:
    /** For the partition that the session names. */
    static Scene* scene();
    static void open(int partitionId);
    bool init() override;

    void dianxin() { chooseLine(0); }
    void liantong() { chooseLine(1); }
    /** Marks the server at this place of the reply. */
    void selectEvent(int place);
    void resgist() { enterServer(chosen); }
    /** To partition selection. */
    void back();

    void cmdHandle(ByteArray* packet) override;

    int rowCount(ListView*) override { return int(servers.size()); }
    Node* rowNode(ListView*, int row) override;
    void rowTapped(ListView*, int row) override { selectEvent(placeOf(row)); }

private:
    void addPanel();
    void addButtons();
    void chooseLine(int line);
    void reloadUI(const std::vector<CServerInfo>& list);
    /** The newest servers come last, and are shown first. */
    int placeOf(int row) const { return int(servers.size()) - 1 - row; }

    std::vector<CServerInfo> servers;
    LastServer chosen;
    Weak<ListView> listView;
    Weak<Node> waiting;
    Weak<CCButton> lineButtons[2];
};
