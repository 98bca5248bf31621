#pragma once

#include <array>
#include <cmath>
#include <numbers>

/** Sine and cosine of whole degrees. `initTables` fills them at launch. */
inline std::array<float, 360> TABLE_SIN, TABLE_COS;

inline void initTables() {
    for (int degrees = 0; degrees < 360; ++degrees) {
        const double angle = float(degrees * std::numbers::pi / 180);
        TABLE_SIN[degrees] = float(std::sin(angle));
        TABLE_COS[degrees] = float(std::cos(angle));
    }
}

inline float table_sin(unsigned degrees) { return TABLE_SIN[degrees % 360]; }
inline float table_cos(unsigned degrees) { return TABLE_COS[degrees % 360]; }
