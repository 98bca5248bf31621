#include "tests/Package.h"

#include <SDL_rwops.h>
#include <dlfcn.h>

static std::string package;

Package::Package(const std::string& folder) { package = folder; }
Package::~Package() { package.clear(); }

/** Takes the place of SDL's own function in the whole program. */
extern "C" SDL_RWops* SDL_RWFromFile(const char* name, const char* mode) {
    static const auto open = reinterpret_cast<decltype(&SDL_RWFromFile)>(dlsym(RTLD_NEXT, "SDL_RWFromFile"));
    return open((name[0] == '/' ? name : package + name).c_str(), mode);
}
