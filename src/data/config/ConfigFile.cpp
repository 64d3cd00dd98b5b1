/*
 * Reads enciphered archives with the key of the build, and finds and unfolds the numbered packs
 * that records are spread over.
 */
#include "data/config/ConfigFile.h"

#include "BuildSettings.h"
#include "engine/base/Truncate.h"
#include "framework/core/QNString.h"
#include "framework/core/coding/QNKeyedArchiver.h"

using namespace quarn2d;

QNDictionary* ConfigFile::readDictionary(const std::string& name) {
    return QNKeyedArchiver::unarchiveDictionaryWithFile(name, kGameEncryptKey);
}

QNArray* ConfigFile::readArray(const std::string& name) {
    return QNKeyedArchiver::unarchiveArrayWithFile(name, kGameEncryptKey);
}

// Rounds up: with 50 records per pack, place 50 gives 1 and place 51 gives 1.02, so 2.
int ConfigFile::packNumber(int place, int recordsPerPack) {
    return truncated<int>(std::ceil(static_cast<float>(place) / static_cast<float>(recordsPerPack)));
}

// The pointers are borrowed from the pack, which has to outlive their use.
std::vector<std::pair<int, QNDictionary*>> dictionariesByID(const QNDictionary* pack) {
    std::vector<std::pair<int, QNDictionary*>> entries;
    if (!pack) return entries;
    for (const auto& [key, value] : *pack) {
        if (auto* dictionary = dynamic_cast<QNDictionary*>(value.get()))
            entries.emplace_back(QNString::intValue(key), dictionary);
    }
    return entries;
}
