/*
 * Holds one table of quality colours and a lookup by name, so that whatever shows a quality takes
 * its material and glow from the same row.
 */
#pragma once

#include "sample/art/Canvas.h"

#include <stdexcept>
#include <string>

/** The five quality colours of goods, heroes, skills and carts, the same wherever they appear. */
struct Quality {
    const char* name;
    Material material;
    Colour glow;
};

inline const Quality qualities[] = {
    {"white", {0x4d4a48, 0xb9b4ab, 0xffffff, 0.6, 0.5}, 0xf6f1e4},
    {"green", {0x0c3a24, 0x3f9d5b, 0xc8ffc4, 0.6, 0.3}, 0x7df29a},
    {"blue", {0x0b2a52, 0x3583c4, 0xc4ecff, 0.6, 0.3}, 0x66c8ff},
    {"purple", {0x331048, 0x9a4cc0, 0xf5cdff, 0.6, 0.3}, 0xdc86ff},
    {"orange", {0x5e2404, 0xe68a1e, 0xfff0a6, 0.7, 0.5}, 0xffb347},
};

/* The match is exact, capitals included. An unknown name throws, so a returned reference points
   into the table and stays valid while the program runs. */
inline const Quality& quality(std::string_view name) {
    for (const Quality& q : qualities)
        if (name == q.name) return q;
    throw std::runtime_error("there is no quality '" + std::string(name) + "'");
}
