#pragma once

#include "framework/presentation/services/QNDeviceHelper_Android.h"

namespace quarn2d {

using QNDeviceHelper = QNDeviceHelper_Android;

}
