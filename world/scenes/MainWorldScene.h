#pragma once

#include "GameUIs/areas/AreaLayer.h"

struct CSmallSceneDetail;

/** The map of the world. The player drags it about and taps a place to go there; towers and adventure areas
 *  open as windows on the map. The colour of a name tells whether the place suits the player's level.
 *
 *  The map stays where the player has left it. After a battle in the tower, or on the way to a task, the
 *  window opens by itself. */
class MainWorldScene : public AreaLayer {
public:
    bool init() override;
    void unInit() override;
    void cmdHandle(ByteArray* packet) override;

    /** Whether the player's level is in the place's range. */
    static bool getIsCanInto(int placeId);
    /** Asks for the maps of an adventure area. */
    void Action5003(int transmitId);
    /** Leaves for the place that was tapped. */
    void Action5001();
    /** Opens the window again that the player has left for a battle or a task. */
    void setLimitTouch(float = 0);

protected:
    void onTap(const _ModelLayerSprite& place) override;

private:
    void pointGuide(float);
    void addPlaces();
    void setLevelLimit(float = 0);

    bool isWaitGuideReply = false; // the answer takes the player to the tapped place
    bool isFirstRoleData = true;
};
