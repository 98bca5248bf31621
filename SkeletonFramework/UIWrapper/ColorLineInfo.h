#pragma once

#include "core/game.h"

/** One coloured piece of a line. */
struct _ColorLineInfo {
    std::string text;
    Ref<Node> node; // shown in place of the text
    Color color{254, 254, 254};
    float fontSize = 0; // 0: what is usual there
};
