/*
 * Turns the command line into an Options value. A table maps each option that takes a value to a
 * function that stores it, while the two bare switches are handled apart. An unknown name, a
 * missing value or a bad size throws. The rule that ties --headless to --script is tested after
 * the loop, so the two may come in either order.
 */
#include "host/Options.h"

#include <cstdio>
#include <functional>
#include <map>
#include <stdexcept>

const char* const Usage = R"(Usage: game [options]
  --server URL     play on another central server
  --assets DIR     look for assets in DIR first; may be repeated
  --data DIR       the folder for saved files (default: in the user's data folder)
  --account NAME   what a phone would answer as its number
  --device ID      what a phone would answer as its device id
  --size WxH       size of the window in pixels (default: 960x640)
  --headless       no window, no sound: plays a script in memory, as fast as it can
  --script FILE    plays a script ("-" for standard input), then exits
  --help           shows this
)";

static void readSize(const std::string& text, Options& options) {
    constexpr int Most = 8192; // more than any screen has, and less than a picture may take
    int end = 0;
    // %n notes how many characters were used and isn't counted as a field. So 960x640px still
    // reads two numbers, but leaves end at 7 of 9 and is refused. Four characters a number at most
    // keep the values far from overflowing.
    const int read = std::sscanf(text.c_str(), "%4dx%4d%n", &options.width, &options.height, &end);
    if (read != 2 || end != int(text.size()) || options.width < 1 || options.width > Most ||
        options.height < 1 || options.height > Most)
        throw std::invalid_argument("No size like 960x640: " + text);
}

Options readOptions(int argc, char** argv) {
    Options options;
    const std::map<std::string, std::function<void(const std::string&)>> withValue = {
        {"--server", [&](auto& value) { options.server = value; }},
        {"--assets", [&](auto& value) { options.assets.push_back(value); }},
        {"--data", [&](auto& value) { options.data = value; }},
        {"--account", [&](auto& value) { options.account = value; }},
        {"--device", [&](auto& value) { options.device = value; }},
        {"--size", [&](auto& value) { readSize(value, options); }},
        {"--script", [&](auto& value) { options.script = value; }},
    };
    for (int i = 1; i < argc; ++i) {
        const std::string name = argv[i];
        if (name == "--headless") {
            options.headless = true;
        } else if (name == "--help") {
            options.help = true;
        } else if (const auto option = withValue.find(name); option == withValue.end()) {
            throw std::invalid_argument("Unknown option: " + name);
        } else if (++i == argc) {
            throw std::invalid_argument("Value missing: " + name);
        } else {
            // The test above has already moved i on to the value, which is taken as it stands,
            // even if it begins with dashes.
            option->second(argv[i]);
        }
    }
    if (options.headless && options.script.empty())
        throw std::invalid_argument("Without a window only a script can be played: add --script");
    return options;
}
