#pragma once

#include "GameUIs/goods/CItemSprite.h"
#include "GameUIs/goods/popups.h"

struct CPackInfoDetail;

struct GoodsLook {
    float size = 40;    // of the square, with its frame
    int count = 0;      // shown above 1
    bool named = false; // the name stands below the square
};

/** Goods as the table draws them, in the frame of their quality. A tap opens their popup beside them.
 *
 *      if (auto* icon = GoodsIcon::create(stack.goodsTypeId, {.size = 36, .count = stack.count})) {
 *          put(this, icon, place);      // its centre
 *          icon->setItem(stack.itemId); // a piece that somebody owns: a tap asks for it
 *          icon->popup.buttons = {{"M_A_CSHOU", [this, id] { sell(id); }}};
 *      }
 *
 *  With a handler (`setHandler`) the tap goes there instead. */
class GoodsIcon : public CItemSprite {
public:
    /** Null for goods that the table lacks or gives no picture. */
    static GoodsIcon* create(int goodsTypeId, const GoodsLook& look = {});
    /** A stack that the server lists: with its own picture, and its name in the colour of its quality. */
    static GoodsIcon* create(const CPackInfoDetail& stack, const GoodsLook& look = {});

    /** In place of the count: "3/5". */
    void setCountText(const std::string& text, Color color);
    /** Owner 0 is the player. */
    void setItem(int id, int ownerId = 0);
    void showPopup() override;

    /** Buttons, form and lines for its popup. */
    PopupOptions popup;

private:
    void build(int picture, const GoodsLook& look, Color nameColor);
    void dress(float size);
    void addName(Color color);

    int lookUserId = 0;
    Weak<Label> countLabel;
};
