#include "framework/core/coding/QNDicCoding.h"

#include "framework/core/QNDictionary.h"
#include "framework/core/QNNumber.h"

namespace quarn2d {

namespace {

template <class T> void setNumber(QNDictionary* dictionary, T value, std::string_view key) {
    if (dictionary) dictionary->set(makeRef<QNNumber>(value), key);
}

}

void QNDicCoding::setEncodeIntValue(QNDictionary* dictionary, int value, std::string_view key) {
    setNumber(dictionary, value, key);
}

void QNDicCoding::setEncodeDoubleValue(QNDictionary* dictionary, double value, std::string_view key) {
    setNumber(dictionary, value, key);
}

void QNDicCoding::setEncodeBoolValue(QNDictionary* dictionary, bool value, std::string_view key) {
    setNumber(dictionary, value, key);
}

}
