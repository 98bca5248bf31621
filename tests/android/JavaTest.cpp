/*
 * Tests the native side of the Android app against a Java machine inside the test process.
 * JavaTest starts the machine once, calls the native functions and compares what the Java class
 * StandIn has recorded. AppTest builds on it and runs the whole app: StandIn opens and closes the
 * activity, runMain enters SDL_main, fingers and keys are pushed as SDL events, and the requests
 * at the sample server show how far the game has come.
 */
#include "android/JavaClass.h"
#include "android/Keystore.h"
#include "core/data/CMainSceneInfo.h"
#include "core/data/HistoryData.h"
#include "core/net/PasswordCipher.h"
#include "sample/server/Server.h"
#include "tests/Package.h"
#include "tests/TempFolder.h"

#include <SDL.h>
#include <dlfcn.h>

// The Java machine uses memory faults for its own ends, and never gives back all it has taken.
extern "C" const char* __asan_default_options() { return "handle_segv=0:detect_leaks=0"; }

/** What SDL's activity does in native code. */
static void runMain(JNIEnv* java, jclass, jstring library) {
    // RTLD_NOLOAD gives a handle only if the library is already in the process. Otherwise the
    // result is null and the assertion below reports it.
    void* game = dlopen(jstring2str(java, library).c_str(), RTLD_NOW | RTLD_NOLOAD);
    const auto play = reinterpret_cast<decltype(&SDL_main)>(game ? dlsym(game, "SDL_main") : nullptr);
    ASSERT_TRUE(play) << dlerror();
    // This returns only when the game's main function does, so the calling Java thread stays here
    // for the whole run.
    EXPECT_EQ(play(0, nullptr), 0);
}
static void sendQuit(JNIEnv*, jclass) {
    // Waiting events are dropped first, so the game does not have to work through them before it
    // reads the quit.
    SDL_FlushEvents(SDL_FIRSTEVENT, SDL_LASTEVENT);
    SDL_Event quit{.type = SDL_QUIT};
    SDL_PushEvent(&quit);
}

/** The app's real Java classes in a real Java machine, with stand-ins for SDL's activity and for Android. */
class JavaTest : public testing::Test {
protected:
    // GoogleTest calls this for JavaTest and again for AppTest. The second call finds vm set and
    // keeps the machine, the classes and the registered methods.
    static void SetUpTestSuite() {
        if (vm) return; // a process has only one
        JavaVMOption options[] = {{const_cast<char*>("-Djava.class.path=" JAVA_CLASSES), nullptr},
                                  {const_cast<char*>("-Djava.library.path=" LIBRARIES), nullptr}};
        JavaVMInitArgs arguments{JNI_VERSION_1_4, 2, options, JNI_FALSE};
        void* environment = nullptr;
        ASSERT_EQ(JNI_CreateJavaVM(&vm, &environment, &arguments), JNI_OK);
        java = static_cast<JNIEnv*>(environment);

        gameCall = JavaClass(vm, "org/gameclient/PlatformCommit");
        standIn = std::make_unique<JavaClass>(vm, "StandIn");
        JNINativeMethod methods[] = {{const_cast<char*>("runMain"),
                                      const_cast<char*>("(Ljava/lang/String;)V"),
                                      reinterpret_cast<void*>(runMain)},
                                     {const_cast<char*>("nativeSendQuit"), const_cast<char*>("()V"),
                                      reinterpret_cast<void*>(sendQuit)}};
        // Registration by name and signature leads the activity's native methods to the two
        // functions above.
        java->RegisterNatives(java->FindClass("org/libsdl/app/SDLActivity"), methods, 2);
    }
    // Puts back the working javaCall, which a test may have exchanged, and empties the record so
    // that a test sees only its own calls.
    void SetUp() override {
        (*standIn)("install", "()V", {});
        javaCall = gameCall;
        takeCalls();
    }

    // Reading also empties the record: a second look in the same test expects only what came after
    // the first.
    static std::string takeCalls() { return *(*standIn)("takeCalls", "()Ljava/lang/String;", {}); }

    static inline JavaVM* vm = nullptr;
    // A JNIEnv is valid only on its own thread, here the one that created the machine and runs the
    // tests.
    static inline JNIEnv* java = nullptr;
    static inline std::unique_ptr<JavaClass> standIn;
    static inline decltype(javaCall) gameCall;
};

TEST_F(JavaTest, EveryCallArrivesWithItsArguments) {
    EXPECT_EQ(getMDeviceID(), "device-1");
    // The emoji lies outside the basic plane. Java holds it as two chars, and JNI's modified UTF-8
    // would give six bytes where UTF-8 has four, so equality shows that the text is really
    // converted.
    EXPECT_EQ(getMNumber(), "张三😀");
    finishGame();
    enterPlatform();
    klEnterAppBBS();
    BackAddvent();
    initSDK();
    EXPECT_EQ(openPasswordUrl(), 1);
    EXPECT_EQ(openBRPayURL("张三😀"), 1);
    EXPECT_EQ(
        takeCalls(),
        "getAndroidId\nfinishgame\nenterPlatform\nklEnterAppBBS\nuserFeedback\ninitSDK\nopenPasswordView\n"
        "openUrl as typed\n");

    setenv("GAME_PASSWORDKEY", "12345678", 1);
    HistoryData::instance()->MQuHao = 12;
    CMainSceneInfo::instance()->passportId = "P1";
    // The signature covers the query exactly as written here, so the order and spelling of the
    // parameters matter. All three addresses get the same tail.
    const std::string query = "gametype=11&mobiletype=4&passportid=P1&scale=0.500000&quhaoid=12";
    const std::string rest = query + "&sign=" + DES_String(query);
    EXPECT_EQ(openGoldUrl("a?", "b?", "c?"), 1);
    EXPECT_EQ(takeCalls(), "openGoldWebView a?" + rest + " b?" + rest + " c?" + rest + "\n");

    HistoryData::instance()->retailId = "0001";
    // The channel is appended to the retail id and does not replace it: 0001 becomes 000177.
    setChannelID();
    EXPECT_EQ(HistoryData::instance()->retailId, "000177");
}

TEST_F(JavaTest, EveryPaymentHasAnOrderIdOfItsOwn) {
    std::string orderIds[2];
    for (std::string& id : orderIds) {
        pay("", "十二区", "元宝", 0.5f, 2, 60, "");
        const std::string call = takeCalls();
        // The id follows the four characters of "pay " and has 32 hexadecimal digits. It differs
        // from call to call, so it is cut out and put into the expected text.
        id = call.substr(4, 32);
        EXPECT_EQ(id.find_first_not_of("0123456789abcdef"), std::string::npos);
        EXPECT_EQ(call, "pay " + id + " 十二区 元宝 0.5 2.0 60\n");
    }
    EXPECT_NE(orderIds[0], orderIds[1]);
}

TEST_F(JavaTest, PasswordsGoToTheAppsKeystore) {
    const PasswordStore keystore = appKeystore();
    keystore.keep("张三", "密码😀");
    EXPECT_EQ(keystore.find("张三"), "密码😀");
    keystore.forget("张三");
    EXPECT_EQ(keystore.find("张三"), "");
}

TEST_F(JavaTest, FailedCallsGiveTheirResultAndHarmNoOther) {
    EXPECT_EQ(openBRPayURL(""), -1); // the activity throws
    // A Java exception left pending would disturb the next JNI call, so a good call follows the
    // failed one.
    EXPECT_EQ(openBRPayURL("a"), 1);

    HistoryData::instance()->retailId = "0001";
    // The first class does not exist; the second does, but lacks the methods. This covers both a
    // failed class lookup and a failed method lookup.
    for (const char* name : {"org/gameclient/Missing", "java/lang/Object"}) {
        javaCall = JavaClass(vm, name);
        EXPECT_EQ(getMDeviceID() + getMNumber(), "");
        EXPECT_EQ(openPasswordUrl(), -1);
        EXPECT_EQ(openGoldUrl("a", "b", "c"), -1);
        EXPECT_EQ(openBRPayURL("a"), -1);
        pay("", "", "", 0, 0, 0, "");
        setChannelID();
        EXPECT_EQ(HistoryData::instance()->retailId, "0001");
        javaCall = gameCall;
        EXPECT_EQ(getMDeviceID(), "device-1");
    }
}

class AppTest : public JavaTest {
protected:
    // The links put art and assets into the package under the names iphone and gameclient. The
    // environment has to be set before open, since the game reads it as it starts.
    AppTest() {
        const std::string assets = std::filesystem::absolute("assets");
        std::filesystem::create_directory_symlink(ART "/iphone", folder.path + "iphone");
        std::filesystem::create_directory_symlink(assets, folder.path + "gameclient");
        engine::Files::instance().setSearchPath({assets}); // the sample server's
        setenv("XDG_DATA_HOME", folder.path.c_str(), 1);
        setenv("GAME_LANURL", server.address().c_str(), 1);
        // SDL's dummy drivers need neither a display nor a sound device.
        for (const char* driver : {"SDL_VIDEODRIVER", "SDL_AUDIODRIVER"}) setenv(driver, "dummy", 1);
    }

    static void push(SDL_Event event) { SDL_PushEvent(&event); }
    static void press(float x, float y) {
        for (const Uint32 type : {SDL_FINGERDOWN, SDL_FINGERUP}) {
            SDL_Event event{.type = type};
            event.tfinger.x = x;
            event.tfinger.y = y;
            push(event);
        }
    }
    static void pressBack() {
        SDL_Event event{.type = SDL_KEYDOWN};
        event.key.keysym.sym = SDLK_AC_BACK;
        push(event);
    }
    static void open() { EXPECT_TRUE((*standIn)("open", "(Ljava/lang/String;)V", {"one"})); }
    static void close() {
        EXPECT_TRUE((*standIn)("close", "()V", {}));
        // Asked with 0, SDL_WasInit gives the mask of all running subsystems, so zero means that
        // SDL has shut down entirely.
        EXPECT_FALSE(SDL_WasInit(0)) << "what is left of its events would reach the next start";
        EXPECT_FALSE(hasEnded()) << "the app's other activities need the process";
    }
    static bool hasEnded() { return *(*standIn)("hasEnded", "()Ljava/lang/String;", {}) == "yes"; }

    /** Does something again and again until it has had its effect, for some minutes at most: the machine may be busy. */
    static bool repeat(const std::function<void()>& deed, const std::function<bool()>& isDone) {
        // It looks before it acts, so a goal already reached causes no deed. 1800 pauses of 100
        // milliseconds make three minutes, plus the time of the calls.
        for (int i = 0; i < 1800; ++i) {
            if (isDone()) return true;
            deed();
            std::this_thread::sleep_for(std::chrono::milliseconds(100));
        }
        return false;
    }

    // The order of these members matters: package takes the path of folder, and the constructor's
    // body needs the address of server.
    const TempFolder folder;
    const Package package{folder.path};
    sample::Server server;
};

TEST_F(AppTest, AFingerEntersTheGameHoweverOftenItBegins) {
    const auto enter = [this] {
        const auto hasAsked = [this](const char* action) {
            return [this, action] { return server.sent({{"ActionId", action}}); };
        };
        // SDL gives finger positions as fractions of the window: 405 / 480 is 0.84375 of the
        // width, and 0.5 is half the height.
        EXPECT_TRUE(repeat([] { press(405 / 480.f, 0.5f); }, hasAsked("20004"))) << "the first server";
        EXPECT_TRUE(repeat([] {}, hasAsked("5700"))) << "the city's buildings";
    };

    open();
    enter();
    push({.type = SDL_RENDER_DEVICE_RESET}); // the phone has taken back all pictures
    enter();
    close();
    EXPECT_TRUE(std::filesystem::exists(folder.path + "game/QuHao.bin")) << "the last server";

    // The second start happens in the same process, with whatever static state the first has left.
    open();
    enter();
    // Back is pressed again and again because one press need not be enough to leave the game.
    EXPECT_TRUE(repeat(pressBack, hasEnded));
}

TEST_F(AppTest, WhoeverLeavesBetweenTwoWindowsIsHeard) {
    open();
    ASSERT_TRUE(repeat([] {}, [] { return SDL_WasInit(SDL_INIT_VIDEO) != 0; }));
    // The loop below waits until the game has taken the reset from the queue. Only then does close
    // send its quit, which thus arrives while the game is dealing with the lost pictures.
    push({.type = SDL_RENDER_DEVICE_RESET});
    while (SDL_HasEvent(SDL_RENDER_DEVICE_RESET)) std::this_thread::yield();
    close();
}
