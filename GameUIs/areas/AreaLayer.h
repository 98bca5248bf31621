#pragma once

#include "GameUIs/areas/ModelLayer.h"

/** An area of the world: a ground to drag about, and things on it that the player taps.
 *
 *  An area shows its background, adds each thing of its table, and hears of taps:
 *
 *      loadMotherSprite("2001001", "jpg");
 *      addNamed({.sprite = pictureAt(row.picture, row.x, row.y), .id = row.id}, row.name, Above);
 *      initAddSprites();
 *
 *      void onTap(const _ModelLayerSprite& thing) override { … thing.id … } */
class AreaLayer : public ModelLayer {
public:
    bool init() override;
    void enter() override;
    void leave() override;

    /** A thing can be tapped on its name, too, where no picture lies. */
    _ModelLayerSprite clickSpriteForLayer(Point point) override;
    void clickBeginAction(Point point) override;
    void clickMoveAction(Point point) override;
    void clickEndAction(Point point) override;

protected:
    /** A picture where a table has it; null when its id is 0, which stands for none. */
    Sprite* pictureAt(int picture, int x, int y) const;
    /** Adds a thing with its name on a plate at this side: its own, or else the usual one. */
    void addNamed(_ModelLayerSprite thing, const std::string& name, LabelSide side);
    /** Puts a control at a place of the screen, where it stays while the ground is dragged, and gives it
     * back. It hangs on the area's container among the pieces of the display (`AreaZ`), and goes with the
     * area. */
    template <class Control>
    Control* putFixed(Control* control, Point place, int z = 1) {
        control->setPosition(place);
        control->setZ(z);
        hang(control);
        return control;
    }

    /** A finger has come down on the thing and was lifted from it without a drag. */
    virtual void onTap(const _ModelLayerSprite& thing) = 0;
    /** How a thing looks while the finger is on it; usually it moves a little. */
    virtual void showPressed(Node& sprite, bool on);
    /** Lets go of what the finger came down on, and gives it back. */
    _ModelLayerSprite release();

private:
    void hang(Node* control);

    std::vector<Weak<Node>> fixed;
    _ModelLayerSprite pressed;
    Point pressedAt;
};
