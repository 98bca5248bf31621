#include "android/JavaClass.h"
#include "android/Keystore.h"
#include "app/Game.h"

#include <utility>

/** How Android starts the game: it loads the library, and later there is a first surface to draw on. From then
 *  on it tells when the player leaves and comes back. */

static bool started = false;

extern "C" JNIEXPORT jint JNICALL JNI_OnLoad(JavaVM* vm, void*) {
    javaCall = JavaClass(vm, "org/gameclient/PlatformCommit");
    passwordStore = appKeystore();
    setUpGame();
    return JNI_VERSION_1_4;
}

extern "C" JNIEXPORT void JNICALL Java_org_gameclient_GameRenderer_firstFrame(JNIEnv*, jclass, jint width,
                                                                              jint height) {
    if (!std::exchange(started, true) && gameEvents.start) gameEvents.start(width, height);
}

extern "C" JNIEXPORT void JNICALL Java_org_gameclient_GameRenderer_enterBackground(JNIEnv*, jclass) {
    if (started && gameEvents.background) gameEvents.background();
}

extern "C" JNIEXPORT void JNICALL Java_org_gameclient_GameRenderer_enterForeground(JNIEnv*, jclass) {
    if (started && gameEvents.foreground) gameEvents.foreground();
}
