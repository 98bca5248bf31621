#pragma once

#include "GameUIs/areas/DisplayPiece.h"

/** What the player is under the influence of: up to five small pictures below the header, the newest first. A
 *  tap tells more. */
class RoleStateView : public DisplayPiece {
public:
    bool init() override;
    void updateData(const CMainSceneInfo&) override { showStatus(); }
    void leave() override;

private:
    void showStatus();
};
