#pragma once

#include "core/JavaBridge.h"

#include <jni.h>

/** A class of the app's Java part, to call its static methods. */
class JavaClass {
public:
    /** `name` like "org/gameclient/PlatformCommit". To be made in `JNI_OnLoad`: threads that native code has
     *  attached don't find the app's classes. */
    JavaClass(JavaVM* vm, const char* name);

    /** Gives the text that the method returns, or an empty one. Nothing when class or method are missing or
     * the method throws. */
    std::optional<std::string> operator()(const char* method, const char* signature,
                                          const std::vector<JavaValue>& arguments) const;

private:
    JNIEnv* environment() const;

    JavaVM* vm;
    jclass type = nullptr; // a global reference, which lives as long as the library
};

jstring CStr2Jstring(JNIEnv* java, const char* text);
/** Empty for null. */
std::string jstring2str(JNIEnv* java, jstring text);
