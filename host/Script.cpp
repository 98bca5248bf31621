#include "host/Script.h"

#include "core/game.h"
#include "engine/TextInput.h"
#include "host/Keys.h"
#include "host/Screen.h"

#include <charconv>
#include <filesystem>
#include <fstream>
#include <map>
#include <stdexcept>

namespace {

constexpr int Finger = 1;
constexpr float Patience = 5, SettlePatience = 20; // seconds of game time

struct Word {
    std::string text;
    bool quoted = false;
};
using Words = std::vector<Word>;

/** Why a step failed. */
struct Failure : std::runtime_error {
    using runtime_error::runtime_error;
};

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

float number(const Word& word) {
    float value = 0;
    const char *begin = word.text.data(), *end = begin + word.text.size();
    const auto read = std::from_chars(begin, end, value);
    if (word.quoted || read.ec != std::errc() || read.ptr != end || !std::isfinite(value))
        throw Failure("No number: " + word.text);
    return value;
}

class Player {
public:
    Player(Stage& stage, const HostedGame& game) : stage(stage), game(game) {}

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

private:
    struct Step {
        const char* usage;
        size_t least, most; // words behind the step's name
        void (Player::*run)(const Words&);
    };
    static const std::map<std::string, Step> steps;

    void frame() {
        if (!stage.frame()) throw Failure("The game has ended.");
    }
    void pass(float seconds) {
        for (long i = std::lround(seconds / Director::FrameInterval); i > 0; --i) frame();
    }
    /** Lets time pass until `done`; false when that takes longer than `seconds`. */
    template <class Done>
    bool await(float seconds, Done done) {
        for (float waited = 0; !done(); waited += Director::FrameInterval) {
            if (waited > seconds) return false;
            frame();
        }
        return true;
    }

    void settle(const Words&) {
        // What one answer or scene starts next begins within a few frames.
        constexpr int Calm = 5;
        int calm = 0;
        const bool settled = await(SettlePatience, [&] {
            calm = game.busy() || Director::instance().isChangingScene() ? 0 : calm + 1;
            return calm > Calm;
        });
        if (!settled) throw Failure("The game is still busy.");
    }

    void tap(const Words& words) {
        if (words.size() == 2) return touch({number(words[0]), number(words[1])}, {}, 0);
        Point place;
        const bool found = await(Patience, [&] {
            for (const auto& [text, center] : textsOnScreen())
                if (text == words[0].text) place = center; // the last one is the topmost
            return place != Point();
        });
        if (!found) throw Failure("There is no such text.");
        touch(place, {}, 0);
    }
    void press(const Words& words) { touch({number(words[0]), number(words[1])}, {}, number(words[2])); }
    void drag(const Words& words) {
        const Point from{number(words[0]), number(words[1])}, to{number(words[2]), number(words[3])};
        touch(from, to - from, number(words[4]));
    }
    void touch(Point from, Point way, float seconds) {
        TouchDispatcher& touches = Director::instance().touches();
        const long frames = std::max(2l, std::lround(seconds / Director::FrameInterval));
        touches.began(Finger, from);
        for (long i = 1; i <= frames; ++i) {
            frame();
            if (way != Point()) touches.moved(Finger, from + way * (float(i) / float(frames)));
        }
        touches.ended(Finger, from + way);
        frame();
    }

    void type(const Words& words) {
        if (!Keyboard::instance().field()) throw Failure("No field has the keyboard.");
        std::string text;
        for (const Word& word : words) text += (text.empty() ? "" : " ") + word.text;
        Keyboard::instance().insert(text);
        frame();
    }
    void key(const Words& words) {
        if (!pressKey(words[0].text)) throw Failure("There is no such key.");
        frame();
    }
    void wait(const Words& words) { pass(number(words[0])); }

    static bool canRead(const std::string& wanted) {
        return std::ranges::any_of(textsOnScreen(),
                                   [&](auto& shown) { return shown.text.find(wanted) != std::string::npos; });
    }
    void expect(const Words& words) {
        if (!await(Patience, [&] { return canRead(words[0].text); })) throw Failure("There is no such text.");
    }
    void refuse(const Words& words) {
        if (canRead(words[0].text)) throw Failure("It can be read.");
    }
    void sent(const Words& words) {
        Pairs pairs;
        for (const auto& [text, quoted] : words) {
            const size_t equals = text.find('=');
            if (equals == std::string::npos) throw Failure("No key=value: " + text);
            pairs.emplace_back(text.substr(0, equals), text.substr(equals + 1));
        }
        if (!await(Patience, [&] { return game.sent(pairs); }))
            throw Failure("The server has had no such request.");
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
};

constexpr size_t Any = 1000;

const std::map<std::string, Player::Step> Player::steps = {
    {"settle", {"settle", 0, 0, &Player::settle}},
    {"tap", {"tap \"TEXT\", or tap X Y", 1, 2, &Player::tap}},
    {"press", {"press X Y SECONDS", 3, 3, &Player::press}},
    {"drag", {"drag X1 Y1 X2 Y2 SECONDS", 5, 5, &Player::drag}},
    {"type", {"type TEXT", 1, Any, &Player::type}},
    {"key", {"key back|menu|enter|delete|shake", 1, 1, &Player::key}},
    {"wait", {"wait SECONDS", 1, 1, &Player::wait}},
    {"expect", {"expect \"TEXT\"", 1, 1, &Player::expect}},
    {"refuse", {"refuse \"TEXT\"", 1, 1, &Player::refuse}},
    {"sent", {"sent KEY=VALUE ...", 1, Any, &Player::sent}},
    {"shot", {"shot FILE.png", 1, 1, &Player::shot}},
    {"tree", {"tree FILE.txt", 1, 1, &Player::tree}},
};

} // namespace

bool playScript(std::istream& script, Stage& stage, const HostedGame& game) {
    Player player(stage, game);
    std::string line;
    for (int row = 1; std::getline(script, line); ++row) {
        try {
            player.play(line);
        } catch (const Failure& failure) {
            std::string report = "Line " + std::to_string(row) + ": " + line + "\n" + failure.what();
            const auto texts = textsOnScreen();
            report += texts.empty() ? "\nNo text is on the screen." : "\nOn the screen:";
            for (const auto& [text, center] : texts)
                report += "\n  \"" + text + "\" at " + std::to_string(std::lround(center.x)) + ' ' +
                          std::to_string(std::lround(center.y));
            log(report);
            return false;
        }
    }
    return true;
}
