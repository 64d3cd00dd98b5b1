#pragma once

#include "framework/core/QNTable.h"

namespace quarn2d {

// Values by number, for tables that live only while the game runs: JSON and archives leave them out.
class QNDictionaryInt : public QNTable<QNDictionaryInt, int> {
public:
    using QNTable::QNTable;
};

}
