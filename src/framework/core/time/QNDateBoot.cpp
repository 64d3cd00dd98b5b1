/*
 * Prefers the boot time that the clock supplies, even 0, and otherwise asks the Java side.
 */
#include "framework/core/time/QNDateBoot.h"

#include "engine/app/Clock.h"
#include "framework/core/time/QNDateBoot_Android.h"

namespace quarn2d {

QNDateBoot::QNDateBoot() {
    std::optional<double> known = Clock::current().getBootSeconds();
    seconds = known ? *known : QNDateBoot_Android::getSystemRealUpTime();
}

}
