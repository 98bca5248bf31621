#pragma once

#include "GameUIs/areas/AreaLayer.h"
#include "SkeletonFramework/UIWrapper/CCTimerLabel.h"

struct ManorSysDetail;

/** A home land with its nine plots. At home the player plants a free one and speeds up one that grows; in
 *  another's home a tap helps or plunders, according to why the player has come.
 *
 *  Whose it is stands in `CPublicData` (`CurUserId`, `VisitType`). It is drawn anew from every reply 2917,
 *  whoever has asked. */
class FamilyScene : public AreaLayer, private CCTimerLabelDelegate {
public:
    enum VisitType { Visit = 0, Plunder = 1 };

    /** Null in any other area. */
    static FamilyScene* onScreen();

    bool init() override;
    void unInit() override;
    void cmdHandle(ByteArray* packet) override;

    /** Goes to this player's home. Until the answer has come, all stays as it is. */
    void Action2917(int ownerId, int visitType = Visit);
    /** Asks for the home on show. */
    void reload();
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

    int homeUserId = 0, visitType = Visit;
    Weak<Node> fields, signs; // below and above what is tapped
};
