#pragma once

namespace quarn2d {

// The Java side of the boot clock.
class QNDateBoot_Android {
public:
    static double getSystemRealUpTime();
};

}
