#pragma once

#include <string>
#include <vector>

/** What the player typed behind the program's name. */
struct Options {
    std::string server;
    std::vector<std::string> assets;
    std::string data;
    std::string account, device;
    int width = 960, height = 640;
    bool headless = false;
    std::string script;
    bool help = false;
};

extern const char* const Usage;

/** Throws std::invalid_argument, which says what is wrong. */
Options readOptions(int argc, char** argv);
