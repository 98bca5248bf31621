#pragma once

#include "core/data/CMainSceneInfo.h"
#include "core/game.h"

/** The parts of the display, in the order in which an area says which of them it shows. */
enum DisplayPart {
    Header,      // the player's head, level, name and stamina
    CommonWorld, // buttons to the great features
    GoldValue,   // money
    CutScreen,   // the ways to other areas
    RoleState,   // what the player is under the influence of
    MainScene,   // the side menu
    Loudspeaker,
    Chat,
    ShortCut,  // kept free
    TaskGuide, // the handbook
    DisplayPartCount,
};
using DisplayFlags = std::array<bool, DisplayPartCount>;

/** A part of the display that lies over an area. Its positions are those of the screen.
 *
 *  The display keeps it up to date with what all parts show. One that asks the server for more is a
 *  `CmdHandleDelegate` too. */
class DisplayPiece : public Node {
public:
    /** The player's figures have changed. `before` holds those of the last time. */
    virtual void updateData(const CMainSceneInfo& before) {}
    /** Players have shouted something to everybody: `SpeakerInfoData`. */
    virtual void startSpeaker() {}
    /** A button that guides point at, brought into sight; null when there is no such one. */
    virtual Node* guideButton(int which) { return nullptr; }
    /** The side menu comes back at once, or makes room. */
    virtual void checkShowScrolMenu(bool show) {}
};

/** The buttons of `CommonWorld`, for guides; the last is the gate to the city. */
namespace WorldButton {
enum { WorldBoss, Battles, Tower, Help, FairArena, HeroHall, Commerce };
}

struct DisplayEntry {
    DisplayPart part;
    std::function<DisplayPiece*()> create;
    int z = 0;
};

/** Each feature adds its pieces before launch. A part that is taken throws.
 *
 *      addDisplayPieces({
 *          {GoldValue, make<GoldValueView>, AreaZ::GoldValue},
 *      });
 */
void addDisplayPieces(const std::vector<DisplayEntry>& pieces);

/** An empty piece stands for one that nobody has added. */
DisplayEntry findDisplayPiece(DisplayPart part);
