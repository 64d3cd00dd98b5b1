/*
 * Builds a `URLClassLoader` over the installation's `tests.jar`, loads one class through it and
 * hands that class to the engine, which finds the others beside it.
 */
#include "tests/support/JavaClasses.h"

#include "desktop/Installation.h"
#include "desktop/JavaMachine.h"
#include "engine/java/Java.h"

#include <string>
#include <utility>

namespace {

jobject newObject(JNIEnv* environment, const char* className, const char* constructor, jobject argument) {
    jclass type = environment->FindClass(className);
    return environment->NewObject(type, environment->GetMethodID(type, "<init>", constructor), argument);
}

}

void startJavaWithTestClasses() {
    static bool started = false;
    // Reads and sets the flag in one step, so later calls return at once; a process can hold only
    // one Java machine.
    if (std::exchange(started, true)) return;
    Java::setMachine(JavaMachine::start());
    JNIEnv* environment = Java::getEnvironment();

    jstring folder = Java::toJava(environment, "file:" + Installation::folder() + "tests.jar");
    jobject url = newObject(environment, "java/net/URL", "(Ljava/lang/String;)V", folder);
    jobjectArray urls = environment->NewObjectArray(1, environment->GetObjectClass(url), url);
    jobject loader = newObject(environment, "java/net/URLClassLoader", "([Ljava/net/URL;)V", urls);

    // `FindClass` would not see the jar, as it asks the system's loader when no Java method is
    // calling. So the new loader is asked by its own `loadClass`.
    jclass type = environment->GetObjectClass(loader);
    jmethodID load = environment->GetMethodID(type, "loadClass", "(Ljava/lang/String;)Ljava/lang/Class;");
    jobject probe = environment->CallObjectMethod(loader, load, Java::toJava(environment, "Probe"));
    Java::findClassesBeside(static_cast<jclass>(probe));
}
