#pragma once

#include "GameUIs/Page.h"
#include "GameUIs/lists/Paging.h"
#include "core/data/CAdventMaskData.h"
#include "core/data/CAdventureSceneData.h"

/** The page of the adventure popup: six stages at a time, and two buttons that step through the areas. */
class AdentModel : public ModelView {
public:
    bool init() override;
    void startGameAction() override;
    void lookAgain() override { scenes.empty() ? startGameAction() : goTo(current); }
    PROPERTY(int, NpcId, -1)
    void cmdHandle(ByteArray* packet) override;

private:
    struct SceneButton {
        int step;
        Weak<CCButton> button;
        Weak<Node> arrow;
    };
    SceneButton addSceneButton(int step);
    void listScenes(const CAdventureSceneData& answer);
    void goTo(int index);
    void showPage(int page);
    void addCell(size_t index, bool isOpen);
    void selectGoods() override;

    std::vector<CAdventureDetail> scenes;
    int current = -1; // among the scenes
    CAdventMaskData area;
    int shownAreaId = 0;

    std::array<SceneButton, 2> sceneButtons;
    Weak<Label> sceneName;
    Weak<CCPageIndicator> pager;
    Weak<Node> cells;
};
