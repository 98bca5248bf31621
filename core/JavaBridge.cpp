/*
 * Passes the game's wishes to the platform by method name. Each wrapper goes through call, which
 * takes the Java part if javaCall is set and else the host's answers. An empty optional means
 * failure, and the wrappers turn it into "", -1 or nothing at all.
 */
#include "core/JavaBridge.h"

#include "core/Platform.h"
#include "core/Screens.h"
#include "core/data/CMainSceneInfo.h"
#include "core/data/HistoryData.h"
#include "core/net/PasswordCipher.h"
#include "core/text/strFormat.h"

#include <openssl/rand.h>

// Knows three methods; any other gives nothing, so openPasswordUrl and the web pages return -1 on
// a host.
static std::optional<std::string> askHost(std::string_view method) {
    if (method == "getMNumber") return platformAnswers.account;
    if (method == "getAndroidId") return platformAnswers.deviceId;
    if (method == "finishgame" && platformAnswers.finishGame) platformAnswers.finishGame();
    return std::nullopt;
}

static std::optional<std::string> call(const char* method, const char* signature,
                                       const std::vector<JavaValue>& arguments = {}) {
    return javaCall ? javaCall(method, signature, arguments) : askHost(method);
}

void finishGame() { call("finishgame", "()V"); }
std::string getMDeviceID() { return call("getAndroidId", "()Ljava/lang/String;").value_or(""); }
std::string getMNumber() { return call("getMNumber", "()Ljava/lang/String;").value_or(""); }
// Tests whether the call succeeded, not its text: a void method that ran gives an empty string and
// so 1.
int openPasswordUrl() { return call("openPasswordView", "()V") ? 1 : -1; }
void enterPlatform() { call("enterPlatform", "()V"); }
void klEnterAppBBS() { call("klEnterAppBBS", "()V"); }
void BackAddvent() { call("userFeedback", "()I"); }
void initSDK() { call("initSDK", "()V"); }

void pay(const char*, const char* area, const char* currency, float price, float price2, int amount,
         const char*) {
    // The signature has to match the list in order and type: three strings, two floats, one int.
    // The unnamed first and last parameters aren't passed on.
    call("pay", "(Ljava/lang/String;Ljava/lang/String;Ljava/lang/String;FFI)V",
         {GetOrderId(), area, currency, price, price2, amount});
}

int openGoldUrl(const char* url, const char* url2, const char* url3) {
    return call("openGoldWebView", "(Ljava/lang/String;Ljava/lang/String;Ljava/lang/String;)V",
                {getUsefulUrl(url), getUsefulUrl(url2), getUsefulUrl(url3)})
               ? 1
               : -1;
}

int openBRPayURL(std::string url) { return call("openUrl", "(Ljava/lang/String;)V", {url}) ? 1 : -1; }

void setChannelID() {
    const auto channel = call("getChannelID", "()Ljava/lang/String;");
    if (!channel) return;
    std::string& retailId = HistoryData::instance()->retailId;
    // With a retail id of "0000", channel "12" makes "000012". An empty channel sets "0000", and a
    // failed call changes nothing.
    retailId = channel->empty() ? "0000" : retailId + *channel;
}

void loginOK() {
    if (screens.start) Director::instance().replaceScene(screens.start());
}

std::string GetOrderId() {
    uint8_t bytes[16];
    RAND_bytes(bytes, sizeof bytes);
    std::string id;
    // Two digits for each byte, so 10 becomes "0a" and the id has 32 characters.
    for (const uint8_t byte : bytes) id += strFormat("%02x", byte);
    return id;
}

std::string getUsefulUrl(const char* base) {
    const std::string query =
        strFormat("gametype=11&mobiletype=4&passportid=%s&scale=0.500000&quhaoid=%d",
                  CMainSceneInfo::instance()->passportId, HistoryData::instance()->MQuHao);
    // The signature covers the query alone, exactly as sent. Nothing is put between base and
    // query, so the base has to end where parameters can follow.
    return base + query + "&sign=" + DES_String(query);
}
