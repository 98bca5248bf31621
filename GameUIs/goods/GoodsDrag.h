#pragma once

#include "GameUIs/goods/GoodsIcon.h"

#include <array>

/** Lets the player tap the icons of a page, or drag one. It only reports: a dropped icon is back at its place,
 *  and the page draws itself anew when the server has agreed.
 *
 *  It stands at the page's origin, over the icons, as their parents do below it. */
class GoodsDrag : public Node {
public:
    using Icons = std::vector<Ref<GoodsIcon>>;
    struct Listener {
        /** Those that can be touched now, on the page's two sides. */
        std::function<std::array<Icons, 2>()> icons;
        /** What the frame of a touched icon goes round. */
        std::function<Rect(const GoodsIcon&)> cellOf;
        std::function<void(GoodsIcon&)> tapped;
        /** Where the finger was lifted, on the page. */
        std::function<void(GoodsIcon&, Point)> dropped;
    };
    bool init(Listener listener);

    /** Puts the frame round an icon; null takes it away. */
    void mark(const GoodsIcon* icon);

    bool touchBegan(const Touch& touch) override;
    void touchMoved(const Touch& touch) override;
    void touchEnded(const Touch& touch) override;
    void touchCancelled(const Touch&) override { letGo(); }

private:
    GoodsIcon* iconAt(Point place) const;
    /** Gives the icon that was held, unless the page has taken it away meanwhile. */
    GoodsIcon* letGo();

    Listener listener;
    Ref<Sprite> frame;

    struct Grip {
        Ref<GoodsIcon> icon;
        Ref<Node> holder; // its parent
        Point origin;
        int z = 0, holderZ = 0;
        bool isDragged = false;
    };
    std::optional<Grip> grip;
};
