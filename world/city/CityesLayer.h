#pragma once

#include "GameUIs/windows/ModelView.h"

class ItemBoxLayer;
struct CSmallSceneDetail;

/** The places that the station takes the player to. Which of them are open depends on its level. */
class CityesLayer : public ModelView {
public:
    bool init() override;

private:
    void fillCell(const CSmallSceneDetail& place, ItemBoxLayer* cell);
    void travel(int sceneId);
};
