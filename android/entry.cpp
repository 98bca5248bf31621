#include "SkeletonFramework/UIWrapper/SoundController.h"
#include "android/JavaClass.h"
#include "android/Keystore.h"
#include "app/Game.h"
#include "core/Platform.h"
#include "core/Screens.h"
#include "window/WindowStage.h"

#include <stdexcept>

/** How Android starts the game: it loads the library, and then SDL's activity calls `SDL_main`, on a thread of its
 *  own. Where Android itself has closed the app, its process may live on: whoever opens it again comes to `SDL_main`
 *  once more, and all that is static is still there. */

extern "C" JNIEXPORT jint JNICALL JNI_OnLoad(JavaVM* vm, void*) {
    javaCall = JavaClass(vm, "org/gameclient/PlatformCommit");
    passwordStore = appKeystore();
    return JNI_VERSION_1_4;
}

/** The folders of the app's package, and last the fonts that phones have. */
static void findFiles() {
    Files::instance().setSearchPath({"iphone", "", "gameclient", "/system/fonts"});
    char* folder = SDL_GetPrefPath("", "game");
    if (folder) Files::instance().setWritableFolder(folder);
    SDL_free(folder);
}

/** False when the player has left, true when the game has to begin again. */
static bool play() {
    WindowStage stage;
    Audio::instance().open();
    gameEvents.start();
    while (stage.frame()) {
    }
    screens.dropSession(); // while its area still stands
    Director::instance().end();
    SoundController::purgeInstance();
    Audio::instance().close();
    return stage.hasLostPictures();
}

extern "C" JNIEXPORT int SDL_main(int, char**) {
    const Subsystem events(SDL_INIT_EVENTS); // or a player who leaves between two windows would not be heard
    findFiles();
    setUpGame();
    try {
        while (play()) {
        }
    } catch (const std::runtime_error& noWindow) {
        log(noWindow.what());
    }
    return 0;
}
