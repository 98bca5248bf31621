#include "android/JavaClass.h"
#include "app/Game.h"
#include "core/Platform.h"

#include <utility>

/** How Android starts the game: it loads the library, and later there is a first surface to draw on. From then
 *  on it tells when the player leaves and comes back. */

static bool started = false;

static void keepPassword(const std::string& account, const std::string& password) {
    javaCall("keepPassword", "(Ljava/lang/String;Ljava/lang/String;)V", {account, password});
}
static std::string findPassword(const std::string& account) {
    return javaCall("findPassword", "(Ljava/lang/String;)Ljava/lang/String;", {account}).value_or("");
}
static void forgetPassword(const std::string& account) {
    javaCall("forgetPassword", "(Ljava/lang/String;)V", {account});
}

extern "C" JNIEXPORT jint JNICALL JNI_OnLoad(JavaVM* vm, void*) {
    javaCall = JavaClass(vm, "org/gameclient/PlatformCommit");
    passwordStore = {keepPassword, findPassword, forgetPassword};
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
