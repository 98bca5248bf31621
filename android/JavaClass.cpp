/*
 * Calls static Java methods by name and signature and hands their result back as text. The
 * constructor looks the class up once; each call then gets the environment of its thread, finds
 * the method, converts the arguments and chooses the JNI function by the return type. Exceptions
 * are cleared after the lookups and after the call, since JNI allows hardly any function while one
 * is pending.
 */
#include "android/JavaClass.h"

#include "core/text/CUnicodeConverter.h"

#include <cstring>

/** Logs and clears what the last call into Java has thrown. */
static bool hasThrown(JNIEnv* java) {
    if (!java->ExceptionCheck()) return false;
    java->ExceptionDescribe();
    java->ExceptionClear();
    return true;
}

JavaClass::JavaClass(JavaVM* vm, const char* name) : vm(vm) {
    JNIEnv* java = environment();
    if (!java) return;
    const jclass found = java->FindClass(name);
    if (hasThrown(java)) return;
    // `FindClass` gives a local reference, which is valid only on this thread and until the native
    // method returns. The global one serves later calls, on other threads too.
    type = static_cast<jclass>(java->NewGlobalRef(found));
    java->DeleteLocalRef(found);
}

// Asked for at each use, because a `JNIEnv` belongs to a single thread. Null on a thread that
// isn't attached to the VM.
JNIEnv* JavaClass::environment() const {
    void* java = nullptr;
    return vm->GetEnv(&java, JNI_VERSION_1_4) == JNI_OK ? static_cast<JNIEnv*>(java) : nullptr;
}

// The type of the value alone decides which member is set, so the caller's signature has to agree:
// `I` for an int, `F` for a float, a string class for a text.
static jvalue toJava(JNIEnv* java, const JavaValue& value) {
    jvalue converted{};
    if (const int* number = std::get_if<int>(&value)) converted.i = *number;
    if (const float* number = std::get_if<float>(&value)) converted.f = *number;
    if (const auto* text = std::get_if<std::string>(&value)) converted.l = CStr2Jstring(java, text->c_str());
    return converted;
}

std::optional<std::string> JavaClass::operator()(const char* method, const char* signature,
                                                 const std::vector<JavaValue>& arguments) const {
    JNIEnv* java = environment();
    if (!java || !type) return std::nullopt;
    const jmethodID id = java->GetStaticMethodID(type, method, signature);
    if (hasThrown(java)) return std::nullopt;

    // The game's loop never returns to Java, which would free the texts.
    java->PushLocalFrame(int(arguments.size()) + 1);
    std::vector<jvalue> values;
    for (const JavaValue& argument : arguments) values.push_back(toJava(java, argument));
    std::string result;
    // The letter after the bracket is the return type: "(I)V" gives `V`. The signature must
    // therefore have its bracket. A method with `V` or `I` leaves the text empty; whatever else is
    // called as one that returns a string.
    switch (std::strchr(signature, ')')[1]) {
    case 'V':
        java->CallStaticVoidMethodA(type, id, values.data());
        break;
    case 'I':
        java->CallStaticIntMethodA(type, id, values.data());
        break;
    default:
        const jobject text = java->CallStaticObjectMethodA(type, id, values.data());
        // After an exception the returned reference means nothing and must not be read.
        if (!java->ExceptionCheck()) result = jstring2str(java, static_cast<jstring>(text));
    }
    const bool failed = hasThrown(java);
    // Frees the argument strings and the returned one together; `result` already holds its own
    // copy.
    java->PopLocalFrame(nullptr);
    return failed ? std::nullopt : std::optional(result);
}

// JNI's own functions for UTF-8 write characters beyond 16 bits in another way than everybody else.

jstring CStr2Jstring(JNIEnv* java, const char* text) {
    const std::u16string units = CUnicodeConverter::UTF8Str_To_UTF16Str(text);
    return java->NewString(reinterpret_cast<const jchar*>(units.data()), jsize(units.size()));
}

std::string jstring2str(JNIEnv* java, jstring text) {
    if (!text) return "";
    // The length counts UTF-16 units, not characters: an emoji beyond 16 bits takes two.
    std::u16string units(java->GetStringLength(text), 0);
    java->GetStringRegion(text, 0, jsize(units.size()), reinterpret_cast<jchar*>(units.data()));
    return CUnicodeConverter::UTF16Str_To_UTF8Str(units);
}
