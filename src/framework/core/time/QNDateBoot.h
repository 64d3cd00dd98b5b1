#pragma once

#include "engine/base/Ref.h"

namespace quarn2d {

// A reading of the time since the device was started, which the player cannot change.
class QNDateBoot : public Ref {
public:
    static QNDateBoot* now() { return makeValue<QNDateBoot>(); }
    QNDateBoot();

    // Negative when the device has no such clock.
    double getSeconds() const { return seconds; }

private:
    double seconds;
};

}
