#include "android/JavaClass.h"
#include "app/Game.h"
#include "core/Platform.h"

#include <utility>

/** How Android starts the game: it loads the library, and later there is a first surface to draw on. */

extern "C" JNIEXPORT jint JNICALL JNI_OnLoad(JavaVM* vm, void*) {
    javaCall = JavaClass(vm, "org/gameclient/PlatformCommit");
    setUpGame();
    return JNI_VERSION_1_4;
}

extern "C" JNIEXPORT void JNICALL Java_org_gameclient_GameRenderer_firstFrame(JNIEnv*, jclass, jint width,
                                                                              jint height) {
    static bool started = false;
    if (!std::exchange(started, true) && gameEvents.start) gameEvents.start(width, height);
}
