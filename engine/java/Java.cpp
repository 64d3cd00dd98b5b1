/*
 * Carries calls from C++ to static Java methods and converts texts and arrays both ways. A call
 * opens a Frame, which finds the thread's environment and makes room for local references; the
 * arguments become jvalues, findMethod looks up the method, callMethod picks the JNI function for
 * the result type, and the Frame's end clears exceptions and references. The machine has to be set
 * before anything else works, and the class loader before threads that Java has not started can
 * find the application's classes. Machine, loader and the table of found methods are shared by all
 * threads: the first two are atomic, the table has a lock.
 */
#include "engine/java/Java.h"

#include "engine/base/Utf8.h"

#include <algorithm>
#include <atomic>
#include <mutex>
#include <unordered_map>

namespace {

// Enough for the arguments, the class and the result of any call.
constexpr jint kLocalReferences = 16;

std::atomic<JavaVM*> machine = nullptr;
std::atomic<jobject> classLoader = nullptr;

// Leaves the machine when a thread ends that Java has not started.
struct Attachment {
    // Stays null for a thread that was attached already, so that a thread of Java's own is not
    // detached from under it.
    JavaVM* joined = nullptr;
    ~Attachment() {
        if (joined) joined->DetachCurrentThread();
    }
};

// The id is valid for as long as its class stays loaded, which the global reference in owner
// ensures.
struct Method {
    jclass owner = nullptr;
    jmethodID id = nullptr;
};

// The methods found so far; their classes are kept for good.
struct Methods {
    std::mutex lock;
    std::unordered_map<std::string, Method> known;
};

// Never freed: other threads may still call while the program ends.
Methods& methods() {
    static Methods& methods = *new Methods;
    return methods;
}

// FindClass wants slashes and loadClass wants dots, so Quarn2D/Utility/QNHapticFeedback is asked
// of the loader as Quarn2D.Utility.QNHapticFeedback. ClassLoader itself belongs to the system, so
// FindClass gets it on any thread. A class that is not found leaves an exception pending, for the
// caller to check.
jclass findClass(JNIEnv* environment, std::string name) {
    if (!classLoader) return environment->FindClass(name.c_str());
    std::replace(name.begin(), name.end(), '/', '.');
    jclass loaderClass = environment->FindClass("java/lang/ClassLoader");
    jmethodID load = environment->GetMethodID(loaderClass, "loadClass", "(Ljava/lang/String;)Ljava/lang/Class;");
    return static_cast<jclass>(environment->CallObjectMethod(classLoader, load, Java::toJava(environment, name)));
}

// Leaves an exception behind when there is none. The lock is not held meanwhile, because a class that is seen for the
// first time runs code of its own, which may call back.
Method loadMethod(JNIEnv* environment, const char* className, const char* name, const char* signature) {
    jclass owner = findClass(environment, className);
    if (environment->ExceptionCheck()) return {};
    // The exception checks stand between the steps because JNI forbids most calls while an
    // exception is pending.
    jmethodID id = environment->GetStaticMethodID(owner, name, signature);
    if (environment->ExceptionCheck()) return {};
    return {static_cast<jclass>(environment->NewGlobalRef(owner)), id};
}

// Looks in the table first and loads outside the lock. A failed search is not remembered, so the
// next call tries again, and its exception stays pending until the Frame ends.
Method findMethod(JNIEnv* environment, const char* className, const char* name, const char* signature) {
    // The signature is part of the key, which keeps overloads apart: the key for levelOf ends in
    // levelOf(Ljava/lang/String;)I.
    std::string key = std::string(className) + '.' + name + signature;
    {
        std::lock_guard guard(methods().lock);
        if (auto found = methods().known.find(key); found != methods().known.end()) return found->second;
    }
    Method method = loadMethod(environment, className, name, signature);
    if (!method.id) return {};
    std::lock_guard guard(methods().lock);
    return methods().known[key] = method;
}

std::vector<int> toNumbers(JNIEnv* environment, jintArray numbers) {
    if (!numbers) return {};
    std::vector<int> result(static_cast<std::size_t>(environment->GetArrayLength(numbers)));
    environment->GetIntArrayRegion(numbers, 0, static_cast<jsize>(result.size()), result.data());
    return result;
}

// The result type chooses the JNI function and has to match the return type in the signature,
// which nothing here compares. A new result type needs a branch here and an instantiation at the
// end of the file.
template <class Result> Result callMethod(JNIEnv* environment, Method method, const jvalue* values) {
    auto [owner, id] = method;
    if constexpr (std::is_void_v<Result>) return environment->CallStaticVoidMethodA(owner, id, values);
    if constexpr (std::is_same_v<Result, bool>) return environment->CallStaticBooleanMethodA(owner, id, values);
    if constexpr (std::is_same_v<Result, int>) return environment->CallStaticIntMethodA(owner, id, values);
    if constexpr (std::is_same_v<Result, long long>) return environment->CallStaticLongMethodA(owner, id, values);
    if constexpr (std::is_same_v<Result, float>) return environment->CallStaticFloatMethodA(owner, id, values);
    if constexpr (std::is_same_v<Result, double>) return environment->CallStaticDoubleMethodA(owner, id, values);
    if constexpr (std::is_class_v<Result>) {
        jobject object = environment->CallStaticObjectMethodA(owner, id, values);
        // After an exception the object must not be converted, since that takes further JNI calls.
        if (environment->ExceptionCheck()) return {};
        if constexpr (std::is_same_v<Result, std::string>) {
            return Java::toText(environment, static_cast<jstring>(object));
        } else if constexpr (std::is_same_v<Result, std::vector<int>>) {
            return toNumbers(environment, static_cast<jintArray>(object));
        } else {
            return Java::toTexts(environment, static_cast<jobjectArray>(object));
        }
    }
}

}

void Java::setMachine(JavaVM* newMachine) { machine = newMachine; }

// Needs setMachine first, as the environment is used without a check. The loader is kept as a
// global reference because the local one ends with the frame.
void Java::findClassesBeside(jclass applicationClass) {
    Frame frame;
    JNIEnv* environment = getEnvironment();
    jclass classClass = environment->GetObjectClass(applicationClass);
    jmethodID getLoader = environment->GetMethodID(classClass, "getClassLoader", "()Ljava/lang/ClassLoader;");
    classLoader = environment->NewGlobalRef(environment->CallObjectMethod(applicationClass, getLoader));
    // What the former loader has found may be another class of the same name.
    std::lock_guard guard(methods().lock);
    // The global references to the classes are not freed with the table, so a call that has
    // already taken its Method can still finish.
    methods().known.clear();
}

// Asks the machine first and attaches the thread just when it is detached. As a daemon the thread
// does not hold up the machine's end. The thread-local attachment then detaches it when it ends,
// as JNI demands of threads attached this way. A failed attachment gives null.
JNIEnv* Java::getEnvironment() {
    thread_local Attachment attachment;
    JavaVM* current = machine;
    if (!current) return nullptr;
    void* environment = nullptr;
    if (current->GetEnv(&environment, JNI_VERSION_1_6) == JNI_EDETACHED &&
        current->AttachCurrentThreadAsDaemon(&environment, nullptr) == JNI_OK)
        attachment.joined = current;
    return static_cast<JNIEnv*>(environment);
}

// The frame clears the exception that a failed search leaves. A method that is found stays in the
// table, so the call that follows need not search.
bool Java::hasMethod(const char* className, const char* method, const char* signature) {
    Frame frame;
    JNIEnv* environment = getEnvironment();
    return environment && findMethod(environment, className, method, signature).id;
}

std::string Java::toText(JNIEnv* environment, jstring text) {
    if (!text) return {};
    // Lengths are in UTF-16 units: a character beyond U+FFFF takes two here and four bytes in the
    // result. JNI's own UTF functions would give its modified UTF-8, which writes such a character
    // in six bytes.
    std::u16string units(static_cast<std::size_t>(environment->GetStringLength(text)), u'\0');
    environment->GetStringRegion(text, 0, static_cast<jsize>(units.size()), reinterpret_cast<jchar*>(units.data()));
    std::string result;
    utf16ToUtf8(units, result);
    return result;
}

std::vector<std::string> Java::toTexts(JNIEnv* environment, jobjectArray texts) {
    std::vector<std::string> result;
    jsize count = texts ? environment->GetArrayLength(texts) : 0;
    for (jsize i = 0; i < count; i++) {
        jobject text = environment->GetObjectArrayElement(texts, i);
        result.push_back(toText(environment, static_cast<jstring>(text)));
        // Freed one by one, since an array may hold far more texts than the frame has room for.
        environment->DeleteLocalRef(text);
    }
    return result;
}

jstring Java::toJava(JNIEnv* environment, const std::string& text) {
    std::u16string units;
    if (!utf8ToUtf16(text, units)) return nullptr;
    return environment->NewString(reinterpret_cast<const jchar*>(units.data()), static_cast<jsize>(units.size()));
}

// A text that is no valid UTF-8 becomes a null element, so the others keep their places.
jobjectArray Java::toJava(JNIEnv* environment, const std::vector<std::string>& texts) {
    jclass textClass = environment->FindClass("java/lang/String");
    jobjectArray result = environment->NewObjectArray(static_cast<jsize>(texts.size()), textClass, nullptr);
    for (std::size_t i = 0; result && i < texts.size(); i++) {
        jstring text = toJava(environment, texts[i]);
        environment->SetObjectArrayElement(result, static_cast<jsize>(i), text);
        environment->DeleteLocalRef(text);
    }
    environment->DeleteLocalRef(textClass);
    return result;
}

Java::Frame::Frame() : environment(getEnvironment()) {
    if (environment && environment->PushLocalFrame(kLocalReferences) != JNI_OK) {
        // When the push fails, an exception is pending and there is no frame to pop. The null
        // environment makes the destructor skip the pop and call return an empty result.
        environment->ExceptionClear();
        environment = nullptr;
    }
}

Java::Frame::~Frame() {
    if (!environment) return;
    environment->ExceptionClear();
    // No reference is handed on to the outer frame: results have been copied into C++ values by
    // now.
    environment->PopLocalFrame(nullptr);
}

// JNI reads the member that the signature names, so the C++ type has to fit it: int for I, long
// long for J.
jvalue Java::Frame::value(bool value) const { return {.z = value}; }
jvalue Java::Frame::value(int value) const { return {.i = value}; }
jvalue Java::Frame::value(long long value) const { return {.j = value}; }
jvalue Java::Frame::value(float value) const { return {.f = value}; }
jvalue Java::Frame::value(double value) const { return {.d = value}; }
// Without this overload a literal would turn into a bool, because the conversion from a pointer to
// bool ranks before the one to std::string. The parameter hides the methods of the same name,
// hence the Frame:: in front.
jvalue Java::Frame::value(const char* value) const { return Frame::value(std::string(value)); }
jvalue Java::Frame::value(const std::string& value) const {
    return {.l = environment ? toJava(environment, value) : nullptr};
}
jvalue Java::Frame::value(const std::vector<std::string>& value) const {
    return {.l = environment ? toJava(environment, value) : nullptr};
}

// Falls back to Result(), which is false, 0 or empty, when there is no environment, an argument
// has left an exception or the method is not found.
template <class Result>
Result Java::Frame::call(const char* className, const char* name, const char* signature, const jvalue* values) const {
    // An argument may have failed for want of memory.
    if (!environment || environment->ExceptionCheck()) return Result();
    Method method = findMethod(environment, className, name, signature);
    return method.id ? callMethod<Result>(environment, method, values) : Result();
}

// The header sees only the declaration of this template, so each result type that callers use has
// to be instantiated here, or linking fails.
template void Java::Frame::call(const char*, const char*, const char*, const jvalue*) const;
template bool Java::Frame::call(const char*, const char*, const char*, const jvalue*) const;
template int Java::Frame::call(const char*, const char*, const char*, const jvalue*) const;
template long long Java::Frame::call(const char*, const char*, const char*, const jvalue*) const;
template float Java::Frame::call(const char*, const char*, const char*, const jvalue*) const;
template double Java::Frame::call(const char*, const char*, const char*, const jvalue*) const;
template std::string Java::Frame::call(const char*, const char*, const char*, const jvalue*) const;
template std::vector<int> Java::Frame::call(const char*, const char*, const char*, const jvalue*) const;
template std::vector<std::string> Java::Frame::call(const char*, const char*, const char*, const jvalue*) const;
