/*
 * Loads the tests' Java classes through a new URLClassLoader and points the engine's class lookup
 * at them, then undoes this once a test is over. `hasTestClasses` joins the two halves: a second
 * start changes nothing, and leaving turns the lookup back only if it had been moved.
 */
#include "tests/support/phone/JavaClasses.h"

#include "desktop/Installation.h"
#include "desktop/JavaMachine.h"
#include "desktop/PhoneSettings.h"
#include "engine/java/Java.h"

#include <string>
#include <utility>

namespace {

bool hasTestClasses = false;

jobject addressOf(JNIEnv* environment, const std::string& archive) {
    jclass type = environment->FindClass("java/net/URL");
    jmethodID create = environment->GetMethodID(type, "<init>", "(Ljava/lang/String;)V");
    return environment->NewObject(type, create, Java::toJava(environment, "file:" + Installation::folder() + archive));
}

}

void startJavaWithTestClasses() {
    // The exchange sets the flag and tells whether it was already set, so several helpers in one
    // test may ask for Java and share one loader.
    if (std::exchange(hasTestClasses, true)) return;
    Java::setMachine(JavaMachine::start());
    JNIEnv* environment = Java::getEnvironment();

    jobjectArray archives = environment->NewObjectArray(2, environment->FindClass("java/net/URL"), nullptr);
    environment->SetObjectArrayElement(archives, 0, addressOf(environment, "tests.jar"));
    environment->SetObjectArrayElement(archives, 1, addressOf(environment, "phone.jar"));
    jclass type = environment->FindClass("java/net/URLClassLoader");
    jmethodID create = environment->GetMethodID(type, "<init>", "([Ljava/net/URL;Ljava/lang/ClassLoader;)V");
    // The null parent leaves out the application's class loader, so the classes come from the two
    // archives and not from the class path.
    jobject loader = environment->NewObject(type, create, archives, nullptr);

    jmethodID load = environment->GetMethodID(type, "loadClass", "(Ljava/lang/String;)Ljava/lang/Class;");
    jobject probe = environment->CallObjectMethod(loader, load, Java::toJava(environment, "Probe"));
    Java::findClassesBeside(static_cast<jclass>(probe));
}

void leaveJava() {
    JNIEnv* environment = Java::getEnvironment();
    // Without a machine there is nothing to forget, so a test that never used Java may call this
    // too.
    if (!environment) return;
    if (std::exchange(hasTestClasses, false)) Java::findClassesBeside(environment->FindClass("Engine/GameView"));
    PhoneSettings::clear();
    PhoneSettings::setLanguage("en");
    Java::call("Phone/Memory", "forget", "()V");
    Java::call<std::vector<std::string>>("Phone/Terminal", "take", "()[Ljava/lang/String;");
    // Comes last, because the calls above still need the machine.
    Java::setMachine(nullptr);
}
