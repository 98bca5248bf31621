#pragma once

#include "GameUIs/areas/DisplayPiece.h"
#include "SkeletonFramework/UIWrapper/CCMPlayer.h"
#include "core/net/CmdHandleDelegate.h"

/** The display over an area: who the player is and what they own, and the ways into all windows. It lives as
 *  long as the area and asks the server for the player's figures, at once and then every 30 seconds.
 *
 *  Whoever changes what the display shows tells it, also when there is none:
 *
 *      UIViewControll::updataAllData();    // after a purchase: asks the server
 *      UIViewControll::updateMoney(-300);  // or, when the price is known
 */
class UIViewControll : public Object, public CmdHandleDelegate, public CCMPlayerDelegate {
public:
    /** Makes it if there is none. It listens to the server from then on. */
    static UIViewControll* instance();
    /** Takes the display away. */
    static void freeInstance();
    /** The same at a log-out: the next player hears all loudspeakers. */
    static void endSession();

    /** Asks for the player's figures, but not during a battle. */
    static void updataAllData();
    static void updateMoney(int difference);
    /** The currency bought with money. */
    static void updateEMoney(int difference);

    /** Lays the display over an area, and shows these parts of it. */
    void showView(Node* host, const DisplayFlags& shown);

    /** A part of the display; null if there is none. */
    static DisplayPiece* find(DisplayPart part);
    static DisplayPiece* getRoleHeader() { return find(Header); }
    static DisplayPiece* getCommonWorld() { return find(CommonWorld); }
    static DisplayPiece* getMainScene() { return find(MainScene); }
    static DisplayPiece* getTaskGuid() { return find(TaskGuide); }

    /** Asks for the loudspeakers' news. */
    void Action9100();

    /** Shows the player's figures, which were `before`. */
    void updateData(const CMainSceneInfo& before);
    /** Shows that the player has reached a new level. */
    void roleLvUp();
    /** Lets the loudspeaker and the chat show the latest shouts. */
    void updataData2();

    void cmdHandle(ByteArray* packet) override;
    void notifyCCMPlayerEndAnimation(CCMPlayer* player, int animation) override;

private:
    void pollAfter(float seconds);
    void readPlayer(ByteArray& packet);
    void readSpeakers(ByteArray& packet);

    std::array<Weak<DisplayPiece>, DisplayPartCount> pieces;
    Weak<CCMPlayer> levelUp;
};
