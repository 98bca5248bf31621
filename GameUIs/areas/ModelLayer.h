#pragma once

#include "GameUIs/messages/CCAlertLayer.h"
#include "core/data/ModelLayerSprite.h"
#include "core/net/CmdHandleDelegate.h"

/** What every full-screen scene is built on: a picture that one finger drags about and that always covers the
 *  screen, with buildings, people and signs on it.
 *
 *  A scene fills it in this order: `loadMotherSprite`, `addSceneSkipSprite` for each thing, then
 *  `initAddSprites`. It hears taps through the three `click` operations, and the server's answers once it has
 *  called `IntoDealNetCommand`. */
class ModelLayer : public Layer, public CmdHandleDelegate, public CCAlertDelegate {
public:
    bool init() override;
    void leave() override;
    /** Comes before the scene is replaced. Scenes close their pop-ups here and save what they need. */
    virtual void unInit() { LeaveNetCommand(); }

    /** Takes the player to another scene. */
    void cutToOtherScreen(int sceneId);
    PROPERTY(int, CutSceneID, -1000)

    // --- the background ------------------------------------------------------

    /** Shows the picture, enlarged if it wouldn't cover the screen. */
    void loadMotherSprite(const std::string& name, const std::string& extension);
    /** The same in place of the old one, with which all that lies on it goes. */
    void reLoadMotherSp(const std::string& name, const std::string& extension);
    /** Shows the middle of the background, or the place where the player has left the world map. */
    void setMiddlePos(bool useSaved);
    /** As far as the background reaches. */
    void moveNode(Point step);

    // --- what lies on it -----------------------------------------------------

    enum LabelSide { Above, Below, Left, Right, Centre };
    /** Puts the names and signs of a thing to this side of its picture, and keeps the record. */
    void addSceneSkipSprite(const _ModelLayerSprite& record, int labelSide);
    /** Shows all records: who stands lower on the screen hides who stands behind. */
    virtual void initAddSprites();
    virtual void removeAllSprite();
    void removeSpriteByIndex(unsigned) {} // records only ever go together

    _ModelLayerSprite* getSpriteByID(int id);
    /** The topmost record at a point of the window; one without a picture when there is none. */
    virtual _ModelLayerSprite clickSpriteForLayer(Point point);
    /** Where a record can be tapped, on the background. */
    virtual Rect touchArea(const _ModelLayerSprite& record) const;

    /** In a city: lets a building glow until the next one is tapped. The guide leads there. */
    virtual void showLightSprite(const _ModelLayerSprite& building) {}
    /** Gives the buildings the levels of `CBuildLevelData`. */
    void reSetSpriteNameAndLevel();
    /** In the player's own city only: while the map is dragged, its names are hidden. */
    void showSpritenNameAndLevel(bool show);

    // --- touches and keys ----------------------------------------------------

    /** One finger has come down; it drags, or for another reason won't tap; it was lifted without a drag. */
    virtual void clickBeginAction(Point point) {}
    virtual void clickMoveAction(Point point) {}
    virtual void clickEndAction(Point point) {}

    void touchesBegan(const Touches& touches) override;
    void touchesMoved(const Touches& touches) override;
    void touchesEnded(const Touches& touches) override;
    void touchesCancelled(const Touches& touches) override;

    /** Hides the rings of light under the finger, and removes what the running scene has under tag 99999. */
    void hiddenParticle();
    void hiddenParticle2(); // only the latter

    /** Quits the game. So does the sure button of an alert that this layer listens to, unless the scene
     *  decides otherwise. */
    void backPressed() override;
    void pressSure(CCAlertLayer* alert) override;

protected:
    Weak<Sprite> background;
    std::vector<_ModelLayerSprite> sprites;
    bool dragEnabled = false;
    bool dragged = false; // by the finger that is down

private:
    std::optional<int> finger; // the only one on the screen
    bool namesShown = false;
};
