#pragma once

#include "framework/presentation/services/QNAppHelper_Android.h"

namespace quarn2d {

using QNAppHelper = QNAppHelper_Android;

}
