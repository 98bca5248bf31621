#pragma once

#include "core/data/CPetData.h"

/** A hero's attributes, in the order of the page and of request 8004. */
constexpr struct HeroAttribute {
    const char *name, *explanation;
    int16_t BaseAttributes::* value;
} HeroAttributes[] = {
    {"M_C_LLIANG", "M_C_MS1", &BaseAttributes::strength},
    {"M_C_MJIE", "M_C_MS2", &BaseAttributes::agility},
    {"M_C_TILI", "M_C_MS3", &BaseAttributes::physique},
    {"M_C_ZHILI", "M_C_MS4", &BaseAttributes::intelligence},
};
