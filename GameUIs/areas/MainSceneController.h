#pragma once

#include "GameUIs/areas/AreaRegistry.h"

/** Takes the player from one area of the world to another:
 *
 *      MainSceneController::instance()->replaceMainScene(SceneId::WorldMap, false);
 *
 *  From login to log-out one scene runs, and the area with its display is a part of it. Which areas there are
 *  stands in GameUIs/areas/AreaRegistry.h. */
class MainSceneController : public Object {
public:
    static MainSceneController* instance();
    /** At a log-out: drops all that is kept of the player. */
    static void purgeInstance();

    /** Builds the area and leaves the old one. One that the player is in already stays, unless `force`
     *  wants it anew; where none can be built, the player stays. A battle begins after a transition. */
    void replaceMainScene(int sceneId, bool force);

    /** The area on screen, or null. */
    ModelLayer* getArea() const { return area.get(); }
    /** Its id, also while it is built. `CPublicData` keeps another: a battle, or a street that the player only
     *  looks into, leaves that one as it is. */
    int getAreaId() const { return areaId; }
    /** The one that a transition leads to, or none. */
    int getCurSceneId() const { return pending; }

    void showProcessScene();
    /** The transition is over. */
    void popProcessScene();

    /** Covers the screen while the server is asked about the replace id of `CPublicData`. */
    void showLoadProcess();
    /** The loading is over: on to that scene, or else the current one is built anew. */
    void popLoadProcess(bool goesOn);

    /** Keeps the place of the world map that leads to this scene. */
    void setCurSmallScene(int sceneId);
    /** Lets the beginners' guide put its marks on an area, if its type takes part. */
    void setGuideIndex(int sceneType, Node* host);

private:
    void leaveArea();
    bool replaceNextScene(int sceneId);

    Weak<ModelLayer> area;
    Weak<Node> transition, loading;
    int areaId = SceneId::None, pending = SceneId::None;
};
