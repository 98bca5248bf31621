#pragma once

#include "sample/art/Noise.h"

#include <functional>
#include <string>
#include <vector>

/** Sound as numbers between -1 and 1. */
class Tape {
public:
    static constexpr int rate = 22050;

    explicit Tape(double seconds) : samples(size_t(seconds * rate)) {}

    /** The instruments sound from `start` on; `pitch` is in vibrations a second. */
    void pluck(double start, double pitch, double loudness, double seconds = 1.6); // a silk string
    void flute(double start, double pitch, double loudness, double seconds);
    void bell(double start, double pitch, double loudness, double seconds = 2);
    void drum(double start, double pitch, double loudness);
    void wood(double start, double pitch, double loudness);
    void rush(double start, double pitch, double loudness, double seconds); // air, a blade, cloth

    /** The end runs into the beginning: what rings on there is heard here. */
    void loop(double seconds);
    /** As a WAV file, as loud as it can be without clipping. */
    std::string file(double loudness) const;

private:
    void add(double start, size_t count, const std::function<double(size_t)>& wave);

    std::vector<float> samples;
};

/** "A4", "C#5": vibrations a second. */
double pitchOf(const std::string& note);
