#pragma once

#include <functional>

/** Takes the player to the scene of this id. One that is on screen already stays, unless `force` wants it
 *  built anew. The scene switcher itself fills this in. */
inline std::function<void(int sceneId, bool force)> replaceMainScene = [](int, bool) {};
