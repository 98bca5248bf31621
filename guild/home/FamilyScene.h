#pragma once

#include "GameUIs/areas/AreaLayer.h"
#include "SkeletonFramework/UIWrapper/CCTimerLabel.h"
#include "core/net/Sent.h"

struct ManorSysDetail;

/** A home land with its nine plots. At home the player plants a free one and speeds up one that grows; in
 *  another's home a tap helps or plunders, according to why the player has come.
 *
 *  Whose it is stands in `CPublicData` (`CurUserId`, `VisitType`), and `ManorSysData` has what the server
 *  tells of it. */
class FamilyScene : public AreaLayer, private CCTimerLabelDelegate {
public:
    enum VisitType { Visit = 0, Plunder = 1 };

    /** Null in any other area. */
    static FamilyScene* onScreen();

    bool init() override;
    void unInit() override;

    /** Goes to this player's home. Until the answer has come, all stays as it is. */
    Sent Action2917(int ownerId, int visitType = Visit);
    /** Asks for the home on show, or for the one that the player is on the way to. */
    void reload() { Action2917(askedOwner, askedType); }
    bool isOwnHome() const;

    /** Lets the player choose what to plant. */
    void showGains(int place);

private:
    void initFamilySprite();
    Sprite* addField(int picture, int place);
    void addPlot(const ManorSysDetail& plot, int row);
    void addCountdown(int seconds, Point place);
    void timerEnd(CCTimerLabel* countdown) override;

    void onTap(const _ModelLayerSprite& plot) override;
    void speedUp(int place);
    void help(int place);
    void plunder(int place);

    int askedOwner = 0, askedType = Visit; // the last time
    Weak<Node> fields, signs;              // below and above what is tapped
};
