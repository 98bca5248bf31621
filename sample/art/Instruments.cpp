/*
 * Makes sounds by calculation and packs them as a WAV file. Each instrument gives add a function
 * for one sample, and add mixes the results into the shared tape, so notes may overlap and exceed
 * 1 for the time being. Those functions keep phases and filters between calls and rely on being
 * asked for samples in order. Folding the tape with loop comes after the notes and before file,
 * which scales the sum to fit.
 */
#include "sample/art/Instruments.h"

#include <algorithm>
#include <cmath>

double pitchOf(const std::string& note) {
    static const int steps[] = {9, 11, 0, 2, 4, 5, 7}; // A to G, counted from C
    bool sharp = note.size() > 2 && note[1] == '#';
    // A4 is 9 + 48 = 57, hence 440; C#5 is 0 + 1 + 60 = 61, four half tones higher, about 554. The
    // note needs a capital from A to G and a single digit at the end.
    int key = steps[note[0] - 'A'] + sharp + 12 * (note.back() - '0');
    return 440 * std::pow(2, (key - 57) / 12.0);
}

// What would sound past the end of the tape is dropped. The start must not be negative.
void Tape::add(double start, size_t count, const std::function<double(size_t)>& wave) {
    size_t from = size_t(start * rate);
    for (size_t i = 0; i < count && from + i < samples.size(); i++) samples[from + i] += float(wave(i));
}

void Tape::pluck(double start, double pitch, double loudness, double seconds) {
    // A string is a loop of noise that loses its sharp edges with every round. Its length is rarely a whole
    // number of samples: a filter that passes everything, only later, makes up for the rest.
    double length = rate / pitch + 0.5;
    // Averaging with the next sample shortens a round by half a sample, which the 0.5 above
    // repays. At 440 the length is 50.61: 50 whole samples and a rest of 0.61. The 0.2 keeps the
    // rest between 0.2 and 1.2, where the tuning filter is stable.
    size_t whole = size_t(length - 0.2);
    double rest = length - double(whole), tuning = (1 - rest) / (1 + rest);
    std::vector<double> string(whole);
    Random random(uint64_t(pitch * 100));
    double last = 0;
    double mean = 0;
    for (double& at : string) at = last = 0.45 * last + 0.55 * random.between(-1, 1), mean += at;
    // A constant offset would hardly fade in the loop, so it is removed first.
    for (double& at : string) at -= mean / double(whole);
    // Higher strings make more rounds a second and so lose less in each: the factor is 0.4986 up
    // to a pitch of 300 and 0.4989 at 600.
    double damping = 0.4992 - 0.0006 * std::min(1.0, 300 / pitch), lastIn = 0, lastOut = 0;
    size_t at = 0;
    add(start, size_t(seconds * rate), [&](size_t i) {
        size_t next = (at + 1) % string.size();
        double now = string[at], in = damping * (string[at] + string[next]);
        lastOut = tuning * in + lastIn - tuning * lastOut;
        lastIn = in;
        string[at] = lastOut;
        at = next;
        // The last quarter fades to nothing, so that the cut makes no click.
        double end = 1 - double(i) / (seconds * rate);
        return now * loudness * std::min(1.0, end * 4);
    });
}

void Tape::flute(double start, double pitch, double loudness, double seconds) {
    Random random(uint64_t(pitch * 100));
    double phase = 0, air = 0;
    add(start, size_t(seconds * rate), [&](size_t i) {
        double t = double(i) / rate, swell = std::min(1.0, t / 0.14) * std::min(1.0, (seconds - t) / 0.3);
        // The phase is summed step by step because the pitch wavers; the wavering grows during the
        // first second.
        phase += 2 * M_PI * pitch * (1 + 0.0045 * std::min(1.0, t) * std::sin(2 * M_PI * 5.1 * t)) / rate;
        air = 0.9 * air + 0.1 * random.between(-1, 1);
        return loudness * swell *
               (std::sin(phase) + 0.25 * std::sin(2 * phase) + 0.08 * std::sin(3 * phase) + 0.35 * air) * 0.6;
    });
}

void Tape::bell(double start, double pitch, double loudness, double seconds) {
    // Multiple of the pitch, share of the loudness, speed of fading: the high ones die first.
    static const double partials[][3] = {
        {1, 1, 1}, {2.01, 0.6, 1.6}, {2.97, 0.35, 2.4}, {4.2, 0.22, 3.6}, {5.43, 0.12, 5}};
    add(start, size_t(seconds * rate), [&](size_t i) {
        double t = double(i) / rate, sum = 0;
        for (auto& [of, share, fading] : partials)
            sum += share * std::sin(2 * M_PI * pitch * of * t) * std::exp(-t * fading * 3.2 / seconds);
        return loudness * sum * 0.5 * std::min(1.0, (seconds - t) * 10);
    });
}

void Tape::drum(double start, double pitch, double loudness) {
    Random random(7);
    double phase = 0;
    add(start, rate, [&](size_t i) {
        double t = double(i) / rate;
        // The pitch starts 1.8 times too high and drops at once, like a struck skin.
        phase += 2 * M_PI * pitch * (1 + 0.8 * std::exp(-t * 30)) / rate;
        return loudness *
               (std::sin(phase) * std::exp(-t * 6.5) + random.between(-0.4, 0.4) * std::exp(-t * 60));
    });
}

void Tape::wood(double start, double pitch, double loudness) {
    add(start, rate / 5, [&](size_t i) {
        double t = double(i) / rate;
        return loudness * (std::sin(2 * M_PI * pitch * t) + 0.5 * std::sin(2 * M_PI * pitch * 2.7 * t)) *
               std::exp(-t * 55);
    });
}

void Tape::rush(double start, double pitch, double loudness, double seconds) {
    Random random{uint64_t(pitch)};
    double low = 0, band = 0;
    add(start, size_t(seconds * rate), [&](size_t i) {
        // t runs from 0 to 1 over the whole sound, and the filter's pitch climbs from 0.6 to 1.4
        // of the given one.
        double t = double(i) / rate / seconds, bow = std::sin(t * M_PI),
               tune = 2 * std::sin(M_PI * pitch * (0.6 + 0.8 * t) / rate);
        low += tune * band;
        band += tune * (random.between(-1, 1) - low - 0.5 * band);
        return loudness * band * bow * bow;
    });
}

void Tape::loop(double seconds) {
    size_t length = size_t(seconds * rate);
    // With ten seconds of tape and a loop of eight, the last two are added to the first two.
    for (size_t i = length; i < samples.size(); i++) samples[i - length] += samples[i];
    samples.resize(std::min(length, samples.size()));
}

std::string Tape::file(double loudness) const {
    // Not zero, so that a silent tape is not divided by zero.
    float most = 1e-6f;
    for (float sample : samples) most = std::max(most, std::abs(sample));
    std::string file;
    auto number = [&](uint32_t value, int bytes) {
        // Lowest byte first, as WAV wants it; a negative sample keeps its sign in its two low
        // bytes.
        for (int i = 0; i < bytes; i++) file += char(value >> 8 * i & 255);
    };
    uint32_t size = uint32_t(samples.size() * 2);
    file += "RIFF", number(36 + size, 4), file += "WAVEfmt ", number(16, 4);
    number(1, 2), number(1, 2), number(rate, 4), number(rate * 2, 4), number(2, 2), number(16, 2);
    file += "data", number(size, 4);
    for (float sample : samples) number(uint32_t(int(sample / most * loudness * 32000)), 2);
    return file;
}
