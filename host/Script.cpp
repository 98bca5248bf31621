/*
 * Plays a script line by line against a running game, turning words into touches, keys, checks and
 * pictures. Each line is split, its first word looked up in the steps table, the count of the rest
 * tested, and a Player method run. Game time passes only when a step asks the stage for frames, so
 * waits are measured in frames and not by the clock. A step that can't be done throws Failure;
 * each play that it passes through puts its own line in front, and playScript logs the whole with
 * the texts then on the screen.
 */
#include "host/Script.h"

#include "core/game.h"
#include "engine/TextInput.h"
#include "host/Screen.h"
#include "window/Keys.h"

#include <charconv>
#include <fstream>
#include <map>
#include <stdexcept>

namespace {

using Path = std::filesystem::path;

constexpr int Finger = 1;
constexpr float Patience = 5, SettlePatience = 20, BattlePatience = 180; // seconds of game time

struct Word {
    std::string text;
    bool quoted = false;
};
using Words = std::vector<Word>;

/** Why a step failed. */
struct Failure : std::runtime_error {
    using runtime_error::runtime_error;
};

// A # ends the line only where a word would begin, so a#b stays one word. Quotes likewise open
// only at the start of a word. For example, tap "Start" 2 # go gives three words, of which only
// the second is quoted.
Words split(const std::string& line) {
    Words words;
    for (size_t i = 0;;) {
        i = line.find_first_not_of(" \t\r", i);
        if (i == std::string::npos || line[i] == '#') return words;
        Word word{"", line[i] == '"'};
        if (!word.quoted) {
            const size_t end = std::min(line.find_first_of(" \t\r", i), line.size());
            word.text = line.substr(i, end - i);
            i = end;
        } else {
            for (++i; i < line.size() && line[i] != '"'; ++i) {
                const bool escaped = line[i] == '\\' && i + 1 < line.size();
                if (escaped) ++i;
                word.text += escaped && line[i] == 'n' ? '\n' : line[i];
            }
            if (i++ >= line.size()) throw Failure("The closing quote is missing.");
        }
        words.push_back(std::move(word));
    }
}

template <class Number>
bool read(const Word& word, Number& value) {
    const char *begin = word.text.data(), *end = begin + word.text.size();
    const auto read = std::from_chars(begin, end, value);
    // The whole word must be used up: 12px stops at the p and is refused. Quoted digits are text,
    // not a number.
    return !word.quoted && read.ec == std::errc() && read.ptr == end;
}

float number(const Word& word) {
    float value = 0;
    // from_chars also reads inf and nan, which are no use as a place or a time.
    if (!read(word, value) || !std::isfinite(value)) throw Failure("No number: " + word.text);
    return value;
}

int wholeNumber(const Word& word) {
    int value = 0;
    if (!read(word, value)) throw Failure("No whole number: " + word.text);
    return value;
}

class Player {
public:
    Player(Stage& stage, const HostedGame& game, const Path& folder)
        : stage(stage), game(game), folder(folder) {}

    /** A failure gets its line put in front, so that one in an included file tells the whole way there. */
    void play(std::istream& script) {
        // Worked out before playing, since a failure in an included file leaves that file on the
        // list when this play adds its own line.
        const std::string where = included.empty() ? "Line " : included.back().string() + ", line ";
        std::string line;
        for (int row = 1; std::getline(script, line); ++row) {
            try {
                play(line);
            } catch (const Failure& failure) {
                throw Failure(where + std::to_string(row) + ": " + line + "\n" + failure.what());
            }
        }
    }

private:
    void play(const std::string& line) {
        Words words = split(line);
        if (words.empty()) return;
        const auto step = steps.find(words.front().text);
        if (step == steps.end()) throw Failure("There is no such step.");
        words.erase(words.begin());
        const auto& [usage, least, most, run] = step->second;
        if (words.size() < least || words.size() > most) throw Failure(std::string("Write: ") + usage);
        (this->*run)(words);
    }

    struct Step {
        const char* usage;
        size_t least, most; // words behind the step's name
        void (Player::*run)(const Words&);
    };
    static const std::map<std::string, Step> steps;

    void frame() {
        // All the game time of a script passes through here, so a game that ends in the midst of a
        // step makes that step fail.
        if (!stage.frame()) throw Failure("The game has ended.");
    }
    void pass(float seconds) {
        for (long i = std::lround(seconds / Director::FrameInterval); i > 0; --i) frame();
    }
    /** Lets time pass until `done`; false when that takes longer than `seconds`. */
    template <class Done>
    bool await(float seconds, Done done) {
        // The condition is asked before the first frame, so what already holds costs no time.
        for (float waited = 0; !done(); waited += Director::FrameInterval) {
            if (waited > seconds) return false;
            frame();
        }
        return true;
    }

    /** Waits for something to show. A slow machine answers late, so the time under a request costs no patience. */
    template <class Done>
    bool lookFor(Done done) {
        bool found = false;
        float idle = 0;
        // Idle time grows only while the game isn't busy, and past 5 seconds the search is given
        // up. The outer limit of 25 seconds holds even if the game stays busy throughout.
        await(SettlePatience + Patience, [&] {
            if (!game.busy()) idle += Director::FrameInterval;
            found = done();
            return found || idle > Patience;
        });
        // The result of await won't do here, as it is also true when the patience ran out.
        return found;
    }

    void settle(const Words&) {
        // What one answer or scene starts next begins within a few frames.
        constexpr int Calm = 5;
        int calm = 0;
        const bool settled = await(SettlePatience, [&] {
            // One busy look sets the count back to 0. Six calm looks in a row are needed, so even
            // a quiet game lets five frames pass.
            calm = game.busy() || Director::instance().isChangingScene() ? 0 : calm + 1;
            return calm > Calm;
        });
        if (!settled) throw Failure("The game is still busy.");
    }

    // Quotes choose the meaning: tap 100 200 touches a place, tap "100" 2 the second text that
    // reads 100, and tap picture 100 2 the second sprite with that picture. A lone unquoted word
    // is taken as text.
    void tap(const Words& words) {
        const Word& first = words[0];
        if (!first.quoted && first.text == "picture" && words.size() > 1)
            return tapOneOf("picture", showsPicture(wholeNumber(words[1])), {words.begin() + 2, words.end()});
        if (words.size() > 2) throw Failure(std::string("Write: ") + steps.at("tap").usage);
        if (!first.quoted && words.size() == 2) return touch({number(first), number(words[1])}, {}, 0);
        tapOneOf("text", showsText(first.text), {words.begin() + 1, words.end()});
    }
    /** The topmost, unless there is a word that says which. */
    void tapOneOf(const std::string& kind, const Wanted& wanted, const Words& which) {
        std::optional<Point> place;
        if (which.empty()) {
            if (!lookFor([&] { return bool(place = reachTopmost(wanted)); }))
                throw Failure("There is no such " + kind + ".");
        } else {
            const int nth = wholeNumber(which[0]);
            if (nth < 1) throw Failure("The first one is 1.");
            std::vector<Point> places;
            // Numbers count in reading order, not from the topmost node as a tap without a number
            // does. The last look stays in places, so the message can tell how many there were.
            if (!lookFor([&] { return std::ssize(places = inReadingOrder(wanted)) >= nth; }))
                throw Failure("Of this " + kind + " there are " + std::to_string(places.size()) + ".");
            place = places[nth - 1];
        }
        touch(*place, {}, 0);
    }
    void press(const Words& words) { touch({number(words[0]), number(words[1])}, {}, number(words[2])); }
    void drag(const Words& words) {
        const Point from{number(words[0]), number(words[1])}, to{number(words[2]), number(words[3])};
        touch(from, to - from, number(words[4]));
    }
    void touch(Point from, Point way, float seconds) {
        TouchDispatcher& touches = Director::instance().touches();
        // Even a tap of 0 seconds lasts two frames, so the game runs between its start and its
        // end.
        const long frames = std::max(2l, std::lround(seconds / Director::FrameInterval));
        await(Patience, [] { return !Director::instance().isChangingScene(); }); // it would go nowhere
        touches.began(Finger, from);
        for (long i = 1; i <= frames; ++i) {
            frame();
            // With 4 frames and a way of 100 the finger goes to 25, 50, 75 and 100, so the last
            // move is already where the touch ends.
            if (way != Point()) touches.moved(Finger, from + way * (float(i) / float(frames)));
        }
        touches.ended(Finger, from + way);
        frame();
    }

    // Does what the guide marks, one mark after another, until the wanted text can be read. Before
    // each look half a second passes and the game settles, so the mark is taken from a screen at
    // rest.
    void follow(const Words& words) {
        constexpr int MostMarks = 20;
        constexpr float Glance = 0.5f, DragTime = 0.5f;
        for (int count = 1; count <= MostMarks; ++count) {
            std::optional<GuideMark> mark;
            for (float waited = 0; !mark; waited += Glance) {
                // Only the glances are counted, not the time that settle takes: 180 seconds are
                // some 360 looks.
                if (waited > BattlePatience) throw Failure("The guide marks nothing.");
                pass(Glance);
                settle({});
                if (canRead(words[0].text)) return;
                mark = guideMark();
            }
            // Taken before the touch, so the picture still shows the mark and its tip.
            if (words.size() > 1) shot({{words[1].text + "-" + std::to_string(count) + ".png"}});
            if (!mark->tip) throw Failure("The mark has no tip.");
            if (mark->tip->overlaps(mark->control)) throw Failure("The tip covers what is marked.");
            const Point from = mark->control.center();
            // With a drop place the finger drags from middle to middle; without one it taps.
            mark->dropPlace ? touch(from, mark->dropPlace->center() - from, DragTime) : touch(from, {}, 0);
        }
        throw Failure("The marks lead nowhere.");
    }

    void type(const Words& words) {
        if (!Keyboard::instance().field()) throw Failure("No field has the keyboard.");
        std::string text;
        // Unquoted words are joined by a single blank, however many lay between them. Quotes keep
        // them all.
        for (const Word& word : words) text += (text.empty() ? "" : " ") + word.text;
        Keyboard::instance().insert(text);
        frame();
    }
    void key(const Words& words) {
        if (!pressKey(words[0].text)) throw Failure("There is no such key.");
        frame();
    }
    void open(const Words& words) {
        if (!game.open(words[0].text, words.size() > 1 ? wholeNumber(words[1]) : 0))
            throw Failure("There is no such window.");
        frame();
    }
    void include(const Words& words) {
        // A nested include starts from the folder of the file that holds it, the outermost from
        // the folder given to the Player.
        const Path path = (included.empty() ? folder : included.back().parent_path()) / words[0].text;
        std::error_code unreadable;
        const Path file = std::filesystem::canonical(path, unreadable);
        std::ifstream script(file);
        if (!script || !std::filesystem::is_regular_file(file, unreadable))
            throw Failure("Can't read " + path.string());
        // The list holds just the included files still being played, so one may come twice in a
        // row but not within itself. Canonical paths make two spellings of a file equal.
        if (std::ranges::count(included, file)) throw Failure("It includes itself.");
        included.push_back(file);
        play(script);
        included.pop_back();
    }
    void wait(const Words& words) { pass(number(words[0])); }

    static bool canRead(const std::string& wanted) {
        return std::ranges::any_of(textsOnScreen(),
                                   [&](auto& shown) { return shown.text.find(wanted) != std::string::npos; });
    }
    void expect(const Words& words) {
        if (!lookFor([&] { return canRead(words[0].text); })) throw Failure("There is no such text.");
    }
    // Looks once, without patience, unlike expect. Where a text has yet to vanish, the script must
    // let time pass first.
    void refuse(const Words& words) {
        if (canRead(words[0].text)) throw Failure("It can be read.");
    }
    void sent(const Words& words) {
        Pairs pairs;
        for (const auto& [text, quoted] : words) {
            // Splits at the first equals sign, so a value may hold more of them: a=b=c gives the
            // key a and the value b=c.
            const size_t equals = text.find('=');
            if (equals == std::string::npos) throw Failure("No key=value: " + text);
            pairs.emplace_back(text.substr(0, equals), text.substr(equals + 1));
        }
        if (!lookFor([&] { return game.sent(pairs); })) throw Failure("The server has had no such request.");
    }

    static void makeFolderOf(const std::string& path) {
        std::error_code ignored; // writing the file tells
        std::filesystem::create_directories(std::filesystem::path(path).parent_path(), ignored);
    }
    void shot(const Words& words) {
        makeFolderOf(words[0].text);
        if (!stage.save(words[0].text)) throw Failure("The picture can't be written.");
    }
    void tree(const Words& words) {
        makeFolderOf(words[0].text);
        if (!(std::ofstream(words[0].text) << treeOnScreen())) throw Failure("The file can't be written.");
    }

    Stage& stage;
    const HostedGame& game;
    const Path folder;
    std::vector<Path> included; // those being played, the innermost last
};

constexpr size_t Any = 1000;

// A new step needs a method of Player and a row here. The counts leave out the step's own name,
// though the usage text begins with it.
const std::map<std::string, Player::Step> Player::steps = {
    {"settle", {"settle", 0, 0, &Player::settle}},
    {"tap", {"tap \"TEXT\" [WHICH], tap picture NUMBER [WHICH], or tap X Y", 1, 3, &Player::tap}},
    {"press", {"press X Y SECONDS", 3, 3, &Player::press}},
    {"drag", {"drag X1 Y1 X2 Y2 SECONDS", 5, 5, &Player::drag}},
    {"follow", {"follow \"TEXT\" [NAME]", 1, 2, &Player::follow}},
    {"type", {"type TEXT", 1, Any, &Player::type}},
    {"key", {"key back|menu|enter|delete|shake", 1, 1, &Player::key}},
    {"open", {"open NAME [NUMBER]", 1, 2, &Player::open}},
    {"include", {"include FILE", 1, 1, &Player::include}},
    {"wait", {"wait SECONDS", 1, 1, &Player::wait}},
    {"expect", {"expect \"TEXT\"", 1, 1, &Player::expect}},
    {"refuse", {"refuse \"TEXT\"", 1, 1, &Player::refuse}},
    {"sent", {"sent KEY=VALUE ...", 1, Any, &Player::sent}},
    {"shot", {"shot FILE.png", 1, 1, &Player::shot}},
    {"tree", {"tree FILE.txt", 1, 1, &Player::tree}},
};

} // namespace

bool playScript(std::istream& script, Stage& stage, const HostedGame& game, const Path& folder) {
    try {
        Player(stage, game, folder).play(script);
        return true;
    } catch (const Failure& failure) {
        std::string report = failure.what();
        // Read after the failure, while the scene is still as the step left it.
        const auto texts = textsOnScreen();
        report += texts.empty() ? "\nNo text is on the screen." : "\nOn the screen:";
        for (const auto& [text, center] : texts)
            report += "\n  \"" + text + "\" at " + std::to_string(std::lround(center.x)) + ' ' +
                      std::to_string(std::lround(center.y));
        log(report);
        return false;
    }
}
