#pragma once

#include "core/game.h"

/** A picture on a board, or a place where one can be dropped. Its node is the board's child. */
struct _ViewSprite {
    enum Kind { GoodsPlace = 1, Goods = 2, EquipPlace = 4, Equipped = 8 };
    std::string idText; // equal for goods of the same kind
    Weak<Node> sprite;
    int kind = Goods;
    int position = 0; // the board's own number for it: a slot, a row
};

/** A layer with pictures that the player taps, or drags onto each other and into places. It fills the two
 *  lists and overrides what it wants to hear:
 *
 *      dragSprites.push_back({goods.id, icon, _ViewSprite::Goods, slot});
 *      void selectGoods() override { … selectedSprite()->idText … }
 *
 *  A picture that nobody wants goes back to its place. */
class SpriteBoard : public Layer {
public:
    bool init() override;

    bool touchBegan(const Touch& touch) override;
    void touchMoved(const Touch& touch) override;
    void touchEnded(const Touch& touch) override;
    void touchCancelled(const Touch& touch) override;

    /** Takes away the pictures of these kinds; 0 stands for all. */
    void removeAllSprite(int kinds = 0);

    /** Puts a frame around goods, or around what is equipped, when the player taps them. */
    void setIsNodeBright(bool goods, bool equips, bool = true);
    void setNodeBright();
    void resetNodeBright();

protected:
    std::vector<_ViewSprite> dragSprites;
    std::vector<_ViewSprite> dropTargets;
    bool dragEnabled = false;
    bool keepSelection = false; // a touch beside all pictures leaves the last one selected
    Size hitSize;               // counts for a drop in place of each picture's own size

    /** The picture last touched, and the one or the place that it was dropped on. Null when there is none,
     *  and from the moment that the lists are filled anew. */
    const _ViewSprite* selectedSprite() const { return find(selected); }
    const _ViewSprite* targetSprite() const { return find(target); }

    /** A picture was tapped. */
    virtual void selectGoods() {}
    /** A finger was lifted, whatever it did. */
    virtual void clickEnd() {}

    // A picture was dropped, and lies where it would belong now. False sends it back.

    virtual bool addIntoGoods() { return false; } // goods on the same goods
    virtual bool insteadGoods() { return false; } // goods on other goods
    virtual bool intoOthGoods() { return false; } // goods into a place for goods
    virtual bool equipGoods() { return false; }   // goods into a place for equipment
    virtual bool reEquipGoods() { return false; } // equipment into a place for goods
    virtual bool inEquipGoods() { return false; } // goods on equipment, or the other way round

    // What the touches do, at points of the board.

    const _ViewSprite* clickSpriteForLayer(Point place) const;
    void moveNode(Point place);
    void resetPosSprite();
    void retSpriteFromPos();

private:
    using Hook = bool (SpriteBoard::*)();
    static Hook hookFor(const _ViewSprite& dragged, const _ViewSprite& below);
    const _ViewSprite* find(const Weak<Node>& sprite) const;
    bool isBelow(const _ViewSprite& entry) const;
    void drop(const _ViewSprite& dragged);
    void dropOn(const _ViewSprite& below, Hook hook, bool swaps);

    Weak<Node> selected, target;
    Point dragStartPos, targetStartPos;
    bool isMoved = false;

    bool brightGoods = false, brightEquips = false;
    Weak<Node> brightSprite;
};
