#pragma once

#include "engine/base/Ref.h"

namespace quarn2d {

// What a stored object is to whoever writes it. Objects of derived classes count as their base.
enum class QNValueKind { Null, String, Number, Array, Dictionary, Other };

QNValueKind kindOf(const Ref* value);

}
