#pragma once

#include "framework/core/QNTable.h"

#include <string>

namespace quarn2d {

// Values by name: the shape of configurations, saves and JSON objects.
class QNDictionary : public QNTable<QNDictionary, std::string> {
public:
    using QNTable::QNTable;
};

}
