#pragma once

#include <jni.h>

// The Java virtual machine of this process, with the classes that stand in for the phone's. A process can have only
// one, so it is started once and stays.
class JavaMachine {
public:
    // Throws std::runtime_error.
    static JavaVM* start();
};
