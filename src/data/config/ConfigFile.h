#pragma once

#include "data/config/ConfigRecord.h"
#include "engine/base/RefVector.h"

#include <string>
#include <utility>
#include <vector>

// The enciphered files of the configuration, by their name in the package. What is missing, damaged or of another kind
// reads as null.
class ConfigFile {
public:
    static quarn2d::QNDictionary* readDictionary(const std::string& name);
    static quarn2d::QNArray* readArray(const std::string& name);
    // The pack that holds the record at a place, both counted from 1.
    static int packNumber(int place, int recordsPerPack);
};

// The dictionaries of a pack, which may be null, with their keys read as numbers.
std::vector<std::pair<int, quarn2d::QNDictionary*>> dictionariesByID(const quarn2d::QNDictionary* pack);

// One T for each dictionary of an array, which may be null.
template <class T> RefVector<T> recordsIn(const quarn2d::QNArray* array) {
    RefVector<T> records;
    for (quarn2d::QNDictionary* dictionary : ConfigRecord::recordsOf(array)) records.append(makeRef<T>(dictionary));
    return records;
}
