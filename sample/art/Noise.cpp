/*
 * Makes repeatable random numbers and smooth noise from integer seeds. noise() blends the slopes
 * at the four corners of a grid cell; clouds() and crests() add it up at doubling frequency and
 * halving strength.
 */
#include "sample/art/Noise.h"

#include <cmath>

uint32_t Random::next() {
    state = state * 6364136223846793005ull + 1442695040888963407ull;
    uint32_t mixed = uint32_t(((state >> 18) ^ state) >> 27);
    uint32_t turn = uint32_t(state >> 59);
    // Turns the bits right by 0 to 31. The mask matters for a turn of 0, where a shift by 32 would
    // be undefined.
    return (mixed >> turn) | (mixed << ((32 - turn) & 31));
}

uint64_t Random::hash(std::string_view text) {
    uint64_t h = 1469598103934665603ull;
    for (unsigned char c : text) h = (h ^ c) * 1099511628211ull;
    return h;
}

namespace {

/** The slope at a grid point, as one of sixteen directions. */
double slope(int x, int y, uint32_t seed, double dx, double dy) {
    static const struct Directions {
        double x[16], y[16];
        Directions() {
            for (int i = 0; i < 16; i++) x[i] = std::cos(i * M_PI / 8), y[i] = std::sin(i * M_PI / 8);
        }
    } directions;
    uint32_t h = uint32_t(x) * 0x8da6b343u ^ uint32_t(y) * 0xd8163841u ^ seed * 0xcb1ab31fu;
    h = (h ^ (h >> 15)) * 0x2c1b3c6du;
    h = (h ^ (h >> 12)) * 0x297a2d39u;
    // Folds high bits down, since only the lowest four choose the direction.
    h ^= h >> 15;
    return directions.x[h & 15] * dx + directions.y[h & 15] * dy;
}

double ease(double t) { return t * t * t * (t * (t * 6 - 15) + 10); }

} // namespace

double noise(double x, double y, uint32_t seed) {
    // Rounds down below zero too: -0.25 lies in cell -1 with dx = 0.75.
    double fx = std::floor(x), fy = std::floor(y);
    int ix = int(fx), iy = int(fy);
    double dx = x - fx, dy = y - fy, u = ease(dx), v = ease(dy);
    double top = slope(ix, iy, seed, dx, dy) * (1 - u) + slope(ix + 1, iy, seed, dx - 1, dy) * u;
    double bottom =
        slope(ix, iy + 1, seed, dx, dy - 1) * (1 - u) + slope(ix + 1, iy + 1, seed, dx - 1, dy - 1) * u;
    // Unit slopes reach at most about 0.707 in mid-cell, so 1.4 stretches the result to nearly 1.
    return (top * (1 - v) + bottom * v) * 1.4;
}

double clouds(double x, double y, int octaves, uint32_t seed) {
    double sum = 0, strength = 0.5;
    for (int i = 0; i < octaves; i++, strength /= 2) {
        sum += noise(x, y, seed + i) * strength;
        x = x * 2 + 17.3;
        y = y * 2 - 9.1;
    }
    return sum;
}

double crests(double x, double y, int octaves, uint32_t seed) {
    double sum = 0, strength = 0.5, weight = 1;
    for (int i = 0; i < octaves; i++, strength /= 2) {
        double crest = 1 - std::abs(noise(x, y, seed + i));
        // Fine crests grow only on larger ones: after a crest of 0.25, the next is at most 0.25.
        crest *= crest * weight;
        weight = crest;
        sum += crest * strength;
        x = x * 2 + 5.7;
        y = y * 2 + 3.1;
    }
    return sum;
}
