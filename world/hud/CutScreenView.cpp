/*
 * Puts up a sign for each exit that leads from the current scene to a scene with a row in the
 * table. The kind of area decides whether the signs form a row or a column. A press hands the
 * target's id to the static callback, which asks the area on screen to change over.
 */
#include "world/hud/CutScreenView.h"

#include "GameUIs/areas/MainSceneController.h"
#include "GameUIs/areas/StreetLayer.h"
#include "SkeletonFramework/UIWrapper/CCButton.h"
#include "core/data/CPublicData.h"
#include "core/tables/WorldTables.h"
#include "core/tables/rows.h"

constexpr int SignPicture = 60228, PressedSignPicture = 60229;
// The signs stand at x 300, 215, 130 and so on, to the left. In a street x stays at 392 and y
// climbs from 50 to 77 and 104.
constexpr Point FirstPlace{300, 20}, Step{-85, 0};
// In a street the pager has their row, and houses stand above that.
constexpr Point FirstStreetPlace{392, 50}, StreetStep{0, 27};
constexpr Point NameShift{0, 2}; // from the sign's middle
constexpr Color NameColor{1, 1, 1};
constexpr float NameSize = 15;
constexpr float Rest = 0.4f; // or a double tap on a sign would press the one here, and lead back

bool CutScreenView::init() {
    const bool isStreet = dynamic_cast<StreetLayer*>(MainSceneController::instance()->getArea());
    Point place = isStreet ? FirstStreetPlace : FirstPlace;
    for (const CCutScreenDetail& way : CCutScreenData::instance()->exits) {
        if (way.exitFromScene != CPublicData::instance()->getCurId()) continue;
        const int target = way.exitToScene;
        const auto* scene = sceneRow(target);
        // Skipped before the place moves on, so an exit to an unknown scene leaves no gap between
        // the signs.
        if (!scene) continue;
        auto* sign =
            CCButton::buttonWithFiles([target] { btnCallback(target); }, SignPicture, PressedSignPicture);
        sign->setPosition(place);
        sign->setVisible(false);
        sign->run(sequence({delay(Rest), show()}));
        addChild(sign);
        auto* name = CCLabelExt::create(scene->sceneName, "Arial", NameSize);
        name->setColor(NameColor);
        name->setPosition(Rect({}, sign->contentSize()).center() + NameShift);
        sign->addChild(name, 2);
        place = place + (isStreet ? StreetStep : Step);
    }
    return true;
}

void CutScreenView::btnCallback(int sceneId) {
    ModelLayer* area = MainSceneController::instance()->getArea();
    // The area is fetched at the press, as it may not be there; ids of 0 or less lead nowhere.
    if (area && sceneId > 0) area->cutToOtherScreen(sceneId);
}
