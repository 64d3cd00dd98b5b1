#pragma once

#include <jni.h>

#include <string>
#include <type_traits>
#include <vector>

// Calls static methods of the application's Java layer and takes calls from it. Where the class or the method is
// missing, or throws, the exception is cleared and the answer is false, 0 or empty. Texts travel through UTF-16, so
// that every character arrives.
//
//     int level = Java::call<int>("Quarn2D/Utility/QNHapticFeedback", "levelOf", "(Ljava/lang/String;)I", name);
class Java {
public:
    static void setMachine(JavaVM* machine);
    // Finds classes by the loader of this one from now on. Threads that Java has not started know none but the system's
    // own, so the library keeps the application's while it is being loaded.
    static void findClassesBeside(jclass applicationClass);
    // The environment of the calling thread, which is attached when it has to be; null without a machine.
    static JNIEnv* getEnvironment();

    // Result: void, bool, int, long long, float, double, std::string, std::vector<int> or std::vector<std::string>.
    // Arguments: bool, int, long long, float, double, text and std::vector<std::string>, as the signature says.
    template <class Result = void, class... Args>
    static Result call(const char* className, const char* method, const char* signature, const Args&... args) {
        Frame frame;
        const jvalue values[] = {frame.value(args)..., jvalue{}};
        return frame.call<Result>(className, method, signature, values);
    }

    // For what may only be begun when the Java layer can go on with it.
    static bool hasMethod(const char* className, const char* method, const char* signature);

    static std::string toText(JNIEnv* environment, jstring text);
    static std::vector<std::string> toTexts(JNIEnv* environment, jobjectArray texts);
    // Local references; null when the text is no valid UTF-8 or memory is short.
    static jstring toJava(JNIEnv* environment, const std::string& text);
    static jobjectArray toJava(JNIEnv* environment, const std::vector<std::string>& texts);

private:
    // One call: at its end the local references are freed and an exception is cleared.
    class Frame {
    public:
        Frame();
        ~Frame();

        jvalue value(bool value) const;
        jvalue value(int value) const;
        jvalue value(long long value) const;
        jvalue value(float value) const;
        jvalue value(double value) const;
        jvalue value(const char* value) const;
        jvalue value(const std::string& value) const;
        jvalue value(const std::vector<std::string>& value) const;

        template <class Result>
        Result call(const char* className, const char* method, const char* signature, const jvalue* values) const;

    private:
        JNIEnv* environment = nullptr;
    };
};
