#pragma once

#include "GameUIs/areas/ModelLayer.h"
#include "SkeletonFramework/UIWrapper/CCLabelExtHTML.h"
#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "core/tables/TableSync.h"

/** The loading screen between the login and the game: while the configuration tables come in, the player
 *  watches a flame run along a bar and reads tips. Then the main scene opens, or role creation. When the
 *  server fails, the player is led back to the login. */
class LoginProcessView : public ModelLayer, public TableSyncListener, public CCLabelExtHTMLDelegate {
public:
    static Scene* scene();
    static LoginProcessView* create() { return make<LoginProcessView>(); }
    bool init() override;
    void leave() override;

    void cmdHandle(ByteArray* packet) override;
    int notifyResponseState(ByteArray* packet) override;

    void showStatus(const std::string& text) override;
    void stepDone() override;
    void answerCame() override { awaitAnswer(); }
    void tipsLoaded() override;
    void tablesLoaded() override;
    /** A tip has been typed to its end. */
    void ccLabelExtHTMLIniteEnd(CCLabelExtHTML* label) override;

private:
    void addBar();
    void initBinData(float);
    void setProcessLoad();
    void showLoadingMess();
    void awaitAnswer();
    void stopWaiting();
    void giveUp(float = 0);
    void offerReLogin(const std::string& reason);
    void askAgain(float);
    void saveToLocalBinData();
    void enterToMainScene();

    std::optional<TableSync> sync; // ends with the screen
    Pairs unanswered;              // the request to which something else has come
    Weak<CCLabelExt> status;
    Weak<DecoratedBox> bar;
    Weak<Node> flame;
    int stepCount = 0;
    Weak<CCAlertLayer> reLoginAlert; // goes when the answer comes after all

    size_t tipIndex = 0, tipStartIndex = 0;
    bool typing = false;   // a tip, which the game then waits for
    bool entering = false; // everything is there
};
