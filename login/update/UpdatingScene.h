#pragma once

#include "GameUIs/areas/ModelLayer.h"

struct ResourceList;

/** Asks the server for new resources, lets the player say whether they are to be downloaded in the background,
 *  and goes on to the welcome screen. */
class UpdatingScene : public ModelLayer {
public:
    static Scene* scene();
    bool init() override;
    /** The check starts here, so that its wait layer lies over this scene. */
    void enter() override;
    /** Adds the emblem. */
    void loadUI();

private:
    void listArrived(ByteArray& packet);
    void checkFailed();
    void offerDownload(int64_t bytes);

    void clickEndAction(Point) override;
    void goOn();

    Weak<Label> note;
    bool hasFailed = false; // then a touch goes on
};
