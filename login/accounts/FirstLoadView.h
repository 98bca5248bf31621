#pragma once

#include "GameUIs/areas/ModelLayer.h"

struct CServerInfo;

/** The welcome screen: it names the last server, or picks one, and leads to the quick login, to the account
 *  form and to partition selection. */
class FirstLoadView : public ModelLayer {
public:
    static Scene* scene();
    static FirstLoadView* create() { return make<FirstLoadView>(); }
    bool init() override;

    /** To partition selection. */
    void changeNet();
    /** The quick start. */
    void startDetail();
    void quickLogin();
    /** To the account form, and to registration. Without a server both lead to partition selection. */
    void startGame();
    void registerAcount();
    /** Opens the app's own page for a new password. */
    void organGame();

private:
    void initLayerUI();
    void initUICache();
    void showServer(const std::string& name);

    void askForAreas();
    void takeAreas(ByteArray& packet);
    void takeServers(ByteArray& packet);
    void saveDefaultServer(const CServerInfo& server);
    void leaveFor(ModelLayer* (*next)(), int entryTarget);

    Weak<CCLabelExt> serverName;
};
