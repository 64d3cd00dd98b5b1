#include "framework/core/time/QNDateBoot.h"

#include "framework/core/time/QNDateBoot_Android.h"

namespace quarn2d {

QNDateBoot::QNDateBoot() : seconds(QNDateBoot_Android::getSystemRealUpTime()) {}

}
