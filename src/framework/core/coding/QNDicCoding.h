#pragma once

#include "framework/core/coding/QNCodingBase.h"

#include <string_view>

namespace quarn2d {

class QNDictionary;

// What is saved as a plain dictionary: small records that stand in lists.
class QNDicCoding : public QNCodingBase {
public:
    using QNCodingBase::QNCodingBase;

    virtual QNDictionary* encodeWithDictionary() = 0;
    virtual void initWithDictionary(QNDictionary* dictionary) = 0;

    // A null dictionary is left alone.
    static void setEncodeIntValue(QNDictionary* dictionary, int value, std::string_view key);
    static void setEncodeDoubleValue(QNDictionary* dictionary, double value, std::string_view key);
    static void setEncodeBoolValue(QNDictionary* dictionary, bool value, std::string_view key);
};

}
