/*
 * Passes each call on to Java by class, method name and signature, and keeps no state in the C++
 * object, so several objects speak to the same recorded phone. The constructor must come first, as
 * it starts the machine and the test classes.
 */
#include "tests/support/phone/RecordedPhone.h"

#include "engine/java/Java.h"
#include "tests/support/phone/JavaClasses.h"

namespace {

constexpr const char* kClass = "Quarn2D/Utility/RecordedPhone";

}

RecordedPhone::RecordedPhone() { startJavaWithTestClasses(); }

std::vector<std::string> RecordedPhone::takeRequests() const {
    return Java::call<std::vector<std::string>>(kClass, "takeRequests", "()[Ljava/lang/String;");
}

void RecordedPhone::setAnswer(const std::string& method, const std::string& answer) const {
    Java::call(kClass, "setAnswer", "(Ljava/lang/String;Ljava/lang/String;)V", method, answer);
}

void RecordedPhone::setLanguage(const std::string& tag) const {
    Java::call(kClass, "setLanguage", "(Ljava/lang/String;)V", tag);
}

// This clock belongs to another Java class than the rest, and the call goes straight to it.
void RecordedPhone::setSecondsSinceBoot(double seconds) const {
    Java::call("Quarn2D/Date/QNDateBoot", "set", "(D)V", seconds);
}
