#include "framework/core/time/QNDateBoot_Android.h"

#include "engine/java/Java.h"

namespace quarn2d {

double QNDateBoot_Android::getSystemRealUpTime() {
    double seconds = Java::call<double>("Quarn2D/Date/QNDateBoot", "getSystemRealUpTime", "()D");
    // A running device is older than 0 seconds: without the Java class there is no clock.
    return seconds == 0 ? -1 : seconds;
}

}
