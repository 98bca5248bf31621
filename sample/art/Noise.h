#pragma once

#include <cstdint>
#include <string_view>

/** The same numbers for the same seed on every machine, so that a picture drawn again is the same picture. */
class Random {
public:
    explicit Random(uint64_t seed) : state(seed * 0x9e3779b97f4a7c15ull + 0x853c49e6748fea9bull) { next(); }
    explicit Random(std::string_view seed) : Random(hash(seed)) {}

    uint32_t next();
    /** From 0 to below 1. */
    double unit() { return next() * (1.0 / 4294967296.0); }
    double between(double low, double high) { return low + (high - low) * unit(); }
    int below(int count) { return int(unit() * count); }
    bool chance(double of) { return unit() < of; }

    static uint64_t hash(std::string_view text);

private:
    uint64_t state;
};

/** Smooth noise between -1 and 1 whose features are about 1 wide. */
double noise(double x, double y, uint32_t seed);
/** Noise of several sizes, each half as wide and half as strong as the one before. */
double clouds(double x, double y, int octaves, uint32_t seed);
/** Sharp crests, 0 to 1: folds of rock, cracks, flames. */
double crests(double x, double y, int octaves, uint32_t seed);
