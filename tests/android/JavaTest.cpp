#include "android/JavaClass.h"
#include "android/Keystore.h"
#include "core/data/CMainSceneInfo.h"
#include "core/data/HistoryData.h"
#include "core/net/PasswordCipher.h"

#include <gtest/gtest.h>

// The Java machine uses memory faults for its own ends, and never gives back all it has taken.
extern "C" const char* __asan_default_options() { return "handle_segv=0:detect_leaks=0"; }

/** The app's real Java classes in a real Java machine, with a stand-in for the activity behind them. */
class JavaTest : public testing::Test {
protected:
    static void SetUpTestSuite() {
        JavaVMOption options[] = {{const_cast<char*>("-Djava.class.path=" JAVA_CLASSES), nullptr}};
        JavaVMInitArgs arguments{JNI_VERSION_1_4, 1, options, JNI_FALSE};
        void* environment = nullptr;
        ASSERT_EQ(JNI_CreateJavaVM(&vm, &environment, &arguments), JNI_OK);
        java = static_cast<JNIEnv*>(environment);

        gameCall = JavaClass(vm, "org/gameclient/PlatformCommit");
        standIn = std::make_unique<JavaClass>(vm, "StandIn");
        (*standIn)("install", "()V", {});
    }
    void SetUp() override {
        javaCall = gameCall;
        takeCalls();
    }

    static std::string takeCalls() { return *(*standIn)("takeCalls", "()Ljava/lang/String;", {}); }

    static inline JavaVM* vm = nullptr;
    static inline JNIEnv* java = nullptr;
    static inline std::unique_ptr<JavaClass> standIn;
    static inline decltype(javaCall) gameCall;
};

TEST_F(JavaTest, EveryCallArrivesWithItsArguments) {
    EXPECT_EQ(getMDeviceID(), "device-1");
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
    const std::string query = "gametype=11&mobiletype=4&passportid=P1&scale=0.500000&quhaoid=12";
    const std::string rest = query + "&sign=" + DES_String(query);
    EXPECT_EQ(openGoldUrl("a?", "b?", "c?"), 1);
    EXPECT_EQ(takeCalls(), "openGoldWebView a?" + rest + " b?" + rest + " c?" + rest + "\n");

    HistoryData::instance()->retailId = "0001";
    setChannelID();
    EXPECT_EQ(HistoryData::instance()->retailId, "000177");
}

TEST_F(JavaTest, EveryPaymentHasAnOrderIdOfItsOwn) {
    std::string orderIds[2];
    for (std::string& id : orderIds) {
        pay("", "十二区", "元宝", 0.5f, 2, 60, "");
        const std::string call = takeCalls();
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
    EXPECT_EQ(openBRPayURL("a"), 1);

    HistoryData::instance()->retailId = "0001";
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

TEST_F(JavaTest, TheAppLoadsTheLibraryWhichStartsAtTheFirstFrame) {
    for (const char* setting : {"GAME_SIGNSALT", "GAME_PASSWORDKEY", "GAME_DEVICEPASSWORD"})
        setenv(setting, "12345678", 1);
    const auto callsDuring = [](const char* method) {
        EXPECT_TRUE((*standIn)(method, "()V", {})) << method;
        return takeCalls();
    };
    ASSERT_TRUE((*standIn)("load", "(Ljava/lang/String;)V", {LIBRARY}));
    EXPECT_EQ(callsDuring("leaveAndComeBack"), "");
    EXPECT_EQ(callsDuring("drawFirstFrame"), "getAndroidId\n");
    EXPECT_EQ(callsDuring("drawFirstFrame"), "");
    EXPECT_EQ(callsDuring("leaveAndComeBack"), "");
}
