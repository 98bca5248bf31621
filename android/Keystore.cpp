/*
 * Fills a `PasswordStore` with three functions, each of which passes its texts to a static Java
 * method through `javaCall`.
 */
#include "android/Keystore.h"

#include "core/JavaBridge.h"

static void keep(const std::string& account, const std::string& password) {
    javaCall("keepPassword", "(Ljava/lang/String;Ljava/lang/String;)V", {account, password});
}

static std::string find(const std::string& account) {
    // A call that gives nothing, as when Java throws, reads as an empty password.
    return javaCall("findPassword", "(Ljava/lang/String;)Ljava/lang/String;", {account}).value_or("");
}

static void forget(const std::string& account) {
    javaCall("forgetPassword", "(Ljava/lang/String;)V", {account});
}

PasswordStore appKeystore() { return {keep, find, forget}; }
