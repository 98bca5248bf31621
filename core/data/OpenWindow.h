#pragma once

#include <string>

/** The place in a tabbed window that the player looks at, to open it there again. */
struct _InterFaceValue {
    int type = 0;
    int page = 0;
    int interfaceId = 0;
    int tabIndex = 0;
    bool restore = false; // the next window made from this shows the place instead of its first tab
    std::string name;
};
