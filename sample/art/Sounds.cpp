/*
 * Makes sound files from the words in a table's "notes" cell. If the first word is "piece", the
 * others are settings for music composed by chance; otherwise each word is one note of a short
 * effect. Both ways place notes on a tape by their starting time, loop it at the length they
 * worked out and return the file's contents, which are written only when the work is run.
 */
#include "sample/art/Gallery.h"
#include "sample/art/Instruments.h"

#include <stdexcept>

namespace {

/** A slow piece on five notes that begins anew without a seam: a zither over deep strings, now and then a
 * flute. */
std::string piece(const std::vector<std::string>& words) {
    double beat = 0.72, bars = 12;
    std::string root = "D";
    bool drums = false, minor = false;
    uint64_t seed = 1;
    for (const std::string& word : words) {
        if (word.starts_with("beat=")) beat = std::stod(word.substr(5));
        if (word.starts_with("bars=")) bars = std::stod(word.substr(5));
        if (word.starts_with("root=")) root = word.substr(5);
        if (word.starts_with("seed=")) seed = std::stoul(word.substr(5));
        drums |= word == "drums";
        minor |= word == "minor";
    }
    const int major[] = {0, 2, 4, 7, 9}, sad[] = {0, 3, 5, 7, 10};
    auto pitch = [&](int step) {
        // Rounds the octave down for negative steps too, so that the index into the scale stays
        // within 0 to 4. Step -1 gives octave -1 and index 4, in major 9 - 12 = -3 semitones from
        // the root.
        int octave = step >= 0 ? step / 5 : -((4 - step) / 5), key = (minor ? sad : major)[step - octave * 5];
        return pitchOf(root + "4") * std::pow(2, octave + key / 12.0);
    };

    Random random(seed);
    double length = bars * 4 * beat;
    // The tape is longer than the loop so that the last notes have room to ring: by default 12 * 4
    // * 0.72 = 34.56, plus 5.
    Tape tape(length + 5);
    int step = 2;
    // Two phrases and their answers: what comes back is what one remembers.
    std::vector<std::vector<std::pair<double, int>>> phrases(3);
    for (auto& phrase : phrases)
        for (double at = 0; at < 4;) {
            // Moves at most two steps from the note before, even across phrases, which keeps the
            // melody from leaping.
            step = std::clamp(step + random.below(5) - 2, -2, 8);
            phrase.push_back({at, step});
            at += random.chance(0.3) ? 0.5 : random.chance(0.6) ? 1 : 1.5;
        }
    for (int bar = 0; bar < int(bars); bar++) {
        // Every phrase fills one bar, and the first returns in the third bar of each four.
        static const int order[] = {0, 1, 0, 2};
        double from = bar * 4 * beat;
        for (auto [at, note] : phrases[size_t(order[bar % 4])]) {
            if (bar % 4 == 3 && at > 2.4) continue; // room to breathe
            double when = from + at * beat + random.between(0, 0.012);
            tape.pluck(when, pitch(note), random.between(0.5, 0.75), 2.2);
            // Five steps up is the same note an octave higher, as a faint echo.
            if (random.chance(0.16)) tape.pluck(when + 0.08, pitch(note + 5), 0.25, 1.6);
        }
        static const int basses[] = {-5, -2, -5, -3};
        tape.pluck(from, pitch(basses[bar % 4]), 0.6, 3.2);
        tape.pluck(from + 2 * beat, pitch(basses[bar % 4] + 3), 0.35, 2.6);
        if (bar % 4 == 2) {
            // The two flute notes fill the bar's four beats, with a tenth of a beat between them
            // for breath.
            tape.flute(from, pitch(5), 0.16, beat * 2.4);
            tape.flute(from + beat * 2.5, pitch(4), 0.14, beat * 1.5);
        }
        if (bar % 4 == 3) tape.flute(from, pitch(2), 0.15, beat * 3.2);
        if (drums)
            for (double at : {0.0, 1.5, 2.0, 3.0})
                tape.drum(from + at * beat, at > 0 ? 74 : 58, at > 0 ? 0.3 : 0.55);
    }
    tape.loop(length);
    return tape.file(0.7);
}

/** "pluck:A5:0:0.8" is an instrument, its note, when it begins and how loud it is. */
std::string effect(const std::vector<std::string>& words) {
    Tape tape(2.4);
    double end = 0;
    for (const std::string& word : words) {
        std::vector<std::string> part = split(word, ':');
        if (part.size() < 4) throw std::runtime_error("no sound: " + word);
        double pitch = pitchOf(part[1]), start = std::stod(part[2]), loud = std::stod(part[3]);
        // An optional fifth field says how long the note rings. Drum and wood don't take it, but
        // for them too it counts towards the end of the effect.
        double rings = part.size() > 4     ? std::stod(part[4])
                       : part[0] == "wood" ? 0.2
                       : part[0] == "drum" ? 0.8
                                           : 1;
        if (part[0] == "pluck")
            tape.pluck(start, pitch, loud, rings);
        else if (part[0] == "flute")
            tape.flute(start, pitch, loud, rings);
        else if (part[0] == "bell")
            tape.bell(start, pitch, loud, rings);
        else if (part[0] == "drum")
            tape.drum(start, pitch, loud);
        else if (part[0] == "wood")
            tape.wood(start, pitch, loud);
        else if (part[0] == "rush")
            tape.rush(start, pitch, loud, rings);
        else
            throw std::runtime_error("no instrument: " + word);
        end = std::max(end, start + rings);
    }
    // Ends when the last note has rung out, but never beyond the tape: a pluck at 0.5 gives 1.5.
    tape.loop(std::min(end, 2.4));
    return tape.file(0.8);
}

} // namespace

Work soundWork(const Cells& cells) {
    return {cells.at("sound"), cells.at("notes"), 2e5, [cells](const std::filesystem::path& folder) {
                std::vector<std::string> words = split(cells.at("notes"), ' ');
                bool music = words.at(0) == "piece";
                writeFile(folder / cells.at("sound"), music ? piece(words) : effect(words));
            }};
}
