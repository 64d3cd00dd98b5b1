#pragma once

#include <jni.h>

#include <string>
#include <vector>

// The Java virtual machine of this process, with the classes that stand in for the phone's. A process can have only
// one, so it is started once and stays.
class JavaMachine {
public:
    // Properties have the form "name=value" and count for the first start alone. Throws std::runtime_error.
    static JavaVM* start(const std::vector<std::string>& properties = {});
};
