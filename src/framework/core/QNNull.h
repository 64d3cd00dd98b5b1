#pragma once

#include "engine/base/Ref.h"

namespace quarn2d {

// Stands for a JSON null in dictionaries and arrays. Known by its class: every null is an object of its own.
class QNNull : public Ref {
public:
    static QNNull* create() { return makeValue<QNNull>(); }
};

}
