/*
 * Runs the desktop program from its command line to its exit code. Options are read first; then
 * the folders are set, missing things reported, the device's answers filled in and a stage opened,
 * in memory or in a window. Only then does the game start, and its frames are driven either by a
 * script or by a loop that lasts until the stage says it has ended. What the run put into shared
 * state, such as the password store, is cleared at its end.
 */
#include "host/Host.h"

#include "core/Platform.h"
#include "core/Settings.h"
#include "engine/Audio.h"
#include "engine/Director.h"
#include "engine/Files.h"
#include "host/Device.h"
#include "host/Keyring.h"
#include "host/MemoryStage.h"
#include "host/Script.h"
#include "window/WindowStage.h"

#include <SDL.h>
#include <fstream>
#include <iostream>

using namespace engine;

/** Where the game's own assets lie, "GAME_ASSETS" being set by the build. */
static std::vector<std::string> ownAssets() { return {GAME_ASSETS}; }

static std::string userFolder() {
    char* path = SDL_GetPrefPath("", "game");
    // SDL gives null when it can't provide the folder; a relative one then serves instead.
    const std::string folder = path ? path : "game-data";
    SDL_free(path);
    return folder;
}

static void findFiles(const Options& options) {
    std::vector<std::string> folders;
    std::error_code ignored; // whatIsMissing tells
    for (const std::string& name : options.assets) {
        const std::string folder = std::filesystem::absolute(name, ignored);
        folders.push_back(folder + "/iphone"); // as they lie in the app
        folders.push_back(folder);
    }
    // These come behind the player's folders, which are to be looked in first.
    for (const std::string& folder : ownAssets()) folders.push_back(folder);
    Files::instance().setSearchPath(folders);
    Files::instance().setWritableFolder(options.data.empty() ? userFolder() : options.data);
}

/** One sentence about what keeps the game from starting, or nothing. */
static std::string whatIsMissing(const Options& options) {
    std::error_code error;
    for (const std::string& folder : options.assets)
        if (!std::filesystem::is_directory(folder, error))
            return "--assets: There is no folder " + folder + '.';
    return whatSettingsLack();
}

static std::unique_ptr<Stage> openStage(const Options& options, const HostedGame& game) {
    if (options.headless) return std::make_unique<MemoryStage>(options.width, options.height, game);
    // A bare console is no place for a window.
    SDL_SetHint(SDL_HINT_VIDEODRIVER, std::getenv("WAYLAND_DISPLAY") ? "x11,wayland" : "x11");
    SDL_SetHint(SDL_HINT_IME_SHOW_UI, "1");
    SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
    return std::make_unique<WindowStage>(options.width, options.height, !options.script.empty());
}

static bool playScriptFile(const std::string& path, Stage& stage, const HostedGame& game) {
    if (path == "-") return playScript(std::cin, stage, game);
    std::ifstream file(path);
    if (!file) log("Can't read the script " + path);
    // The script's own folder goes along, so that its includes are found from there and not from
    // the working directory.
    return file && playScript(file, stage, game, std::filesystem::path(path).parent_path());
}

static int play(const Options& options, const HostedGame& game) {
    findFiles(options);
    // Tested before the stage is opened, so no window flashes up only to close again.
    if (const std::string missing = whatIsMissing(options); !missing.empty()) {
        log(missing);
        return 2;
    }
    answerAsDevice(options);
    const auto stage = openStage(options, game);
    // Holds the local stage by reference, so it must not outlive this method; hence the reset to
    // null below.
    platformAnswers.finishGame = [&] { stage->end(); };
    if (!options.headless) {
        Audio::instance().open();
        passwordStore = desktopKeyring();
    }

    game.start(options);
    stage->frame(); // the first scene enters
    const bool scripted = !options.script.empty();
    const bool passed = !scripted || playScriptFile(options.script, *stage, game);
    // Entered only without a script. A script, passed or failed, leads straight to the closing
    // steps.
    for (bool open = !scripted; open;) open = stage->frame();

    // The stage still exists here; it is destroyed only when this method returns.
    Director::instance().end();
    Audio::instance().close();
    platformAnswers.finishGame = nullptr;
    passwordStore = {};
    return passed ? 0 : 1;
}

int runHost(int argc, char** argv, const HostedGame& game) {
    Options options;
    try {
        options = readOptions(argc, argv);
    } catch (const std::invalid_argument& mistake) {
        std::cerr << mistake.what() << '\n' << Usage;
        return 2;
    }
    if (options.help) {
        std::cout << Usage;
        return 0;
    }
    // A std::runtime_error that leaves play comes out as 3, while missing assets or settings were
    // already returned as 2.
    try {
        return play(options, game);
    } catch (const std::runtime_error& noWindow) {
        std::cerr << noWindow.what() << '\n';
        return 3;
    }
}
