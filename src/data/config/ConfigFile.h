#pragma once

#include "engine/base/RefVector.h"

#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace quarn2d {
class QNArray;
class QNDictionary;
}

// The enciphered files of the configuration, by their name in the package. What is missing, damaged or of another kind
// reads as null.
class ConfigFile {
public:
    static quarn2d::QNDictionary* readDictionary(const std::string& name);
    static quarn2d::QNArray* readArray(const std::string& name);
    // The pack that holds the record at a place, both counted from 1.
    static int packNumber(int place, int recordsPerPack);
};

// The walks through configured values. Each takes null for an empty container and passes over other kinds.

std::vector<quarn2d::QNDictionary*> dictionariesIn(const quarn2d::QNArray* array);
std::vector<quarn2d::QNDictionary*> dictionariesIn(const quarn2d::QNDictionary* owner, std::string_view key);
// The entries of a pack, with their keys read as numbers.
std::vector<std::pair<int, quarn2d::QNDictionary*>> dictionariesByID(const quarn2d::QNDictionary* pack);
// Empty when the key holds no text.
std::string textIn(const quarn2d::QNDictionary* owner, std::string_view key);

// One T for each dictionary of an array: `recordsIn<PropCfg>(array)`, `recordsIn<SlotCfg>(room, "Slots")`.
template <class T, class... Where> RefVector<T> recordsIn(const Where&... where) {
    RefVector<T> records;
    for (quarn2d::QNDictionary* dictionary : dictionariesIn(where...)) records.append(makeRef<T>(dictionary));
    return records;
}
