#pragma once

#include "GameUIs/areas/DisplayPiece.h"
#include "GameUIs/areas/ModelLayer.h"

/** The areas that have a number of their own. All others are rows of the scene table (9005), among them the
 *  player's own city. */
namespace SceneId {
constexpr int None = -100;
constexpr int Password = -9;
constexpr int WorldBoss = -8;
constexpr int Gold = -7;
constexpr int Escort = -6;
constexpr int Arena = -5;
constexpr int Battle = -3;
constexpr int WorldMap = -1;
constexpr int Residents = 3; // of the map that the player is on
constexpr int Guild = 4;
constexpr int HomeLand = 6;
constexpr int GuildBoss = 7;
} // namespace SceneId

/** A place that the player can stand in: what to build for a scene id, or for a type of the scene table. */
struct Area {
    /** Of an area that isn't in the scene table, and yet may show the marks of the beginners' guide. */
    static constexpr int GuidedType = -2;

    int id = SceneId::None;
    int sceneType = -1;
    std::function<ModelLayer*()> create;
    /** Header, world panel, money, ways out, statuses, side menu, loudspeaker, chat, (-), handbook.
     *  Without any flags there is no display, and nobody asks for the player's figures. */
    std::optional<DisplayFlags> display;
    /** The world panel's second row would hide something, such as a street's tenth name, and moves aside. */
    bool panelMakesRoom = false;
    /** The display is made first, and so hears the server's answers after the area. */
    bool displayFirst = false;
    /** Off for a place that the player only looks into: the way back leads to the one before. */
    bool becomesCurrent = true;
    /** The last window won't open again there. No area of the scene table opens it, but for the own city. */
    bool forgetsWindow = false;
};

/** Each feature adds its areas before launch. An id or a scene type that is taken throws.
 *
 *      addAreas({
 *          {.id = SceneId::HomeLand, .create = make<FamilyScene>, .display = DisplayFlags{0, 0, 1}},
 *          {.sceneType = SceneType::HeroCity, .create = make<HeroCityScene>},
 *      });
 *
 *  `MainSceneController` then takes the player there. */
void addAreas(const std::vector<Area>& areas);
/** For a test that puts its own in their place. */
void clearAreas();

/** What stands for a scene; null when there is no such place. */
const Area* findArea(int sceneId);
