#pragma once

#include "GameUIs/lists/Grid.h"
#include "SkeletonFramework/UIWrapper/CellBoxLayer.h"

/** The two panels of the guild's skills and activities: on the left six icons, one of them in a frame, and on
 *  the right room to tell about that one. It lies over a page of the usual size, at the same origin. */
class IconBoard : public Grid<CellBoxLayer> {
public:
    struct Icon {
        int id = 0, picture = 0;
        std::string caption;
        Color color;
    };
    enum Pages { OnePage, ManyPages };
    /** The lower left of what the right panel has room for. */
    static constexpr Point DetailOrigin{168, 20};

    bool init(Pages pages, std::function<void(int id)> onTap);

    void showIcons(std::vector<Icon> icons);
    /** Puts the frame around this one, whenever it is on show. */
    void choose(int id);

private:
    CellBoxLayer* newCell() const override;
    void fill(const Icon& icon, CellBoxLayer* cell);

    std::function<void(int)> tapped;
    size_t mostIcons = 0;
    std::optional<int> chosen;
    std::map<int, Weak<Node>> frames; // by id
};

/** The picture of a skill or an activity, scaled to this height. */
Sprite* emblemOf(int picture, float height);
