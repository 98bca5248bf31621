#pragma once

#include "SkeletonFramework/UIWrapper/ColorLineInfo.h"

#include <array>

/** A line of a tooltip. Without pieces it is a separator. */
struct _ColorLine {
    std::vector<_ColorLineInfo> segments; // from left to right
    bool wrap = false;                    // the first piece alone, over as many rows as it takes
};

/** What a tooltip shows, and where. `tooltipTexts.h` fills it, `EquipShowInfo` draws it. */
struct _TipsInfo {
    enum Kind { None = -1, Goods = 1, Skill = 2, Shop = 11 };
    /** A corner of the parent, or its centre for the panel's lower left. Any other value moves nothing. */
    enum Place { BottomLeft, TopLeft, TopRight, BottomRight, FromCentre };

    Node* parent = nullptr;    // null: the running scene
    float autoHideSeconds = 0; // above 0: it fades for so long, and is gone
    std::string htmlText;      // rich text, from the top left
    std::vector<_ColorLine> lines;
    int32_t pictureId = 0; // before the title
    _ColorLineInfo title;
    int32_t positionMode = BottomLeft;
    std::array<std::string, 4> buttonTitles; // two a row, from the bottom; an empty one is no button
    Point position;                          // in place of the mode, if both coordinates are above 0
    int32_t kind = None;
    std::vector<int32_t> extraPictures; // four a row, under the lines
};
