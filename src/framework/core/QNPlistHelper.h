#pragma once

#include "engine/base/RefPtr.h"
#include "engine/base/Value.h"

#include <optional>
#include <string>

namespace quarn2d {

class QNArray;
class QNDictionary;
class QNNumber;

// Property-list files as the framework's values, and back. Values that a property list cannot hold are left out.
class QNPlistHelper {
public:
    // Null when there is no such file, empty when it holds no such property list.
    static QNArray* createArrayWithPlist(const std::string& path) { return autoreleased(newArrayWithPlist(path)); }
    static QNDictionary* createDictionaryWithPlist(const std::string& path) {
        return autoreleased(newDictionaryWithPlist(path));
    }
    static RefPtr<QNArray> newArrayWithPlist(const std::string& path);
    static RefPtr<QNDictionary> newDictionaryWithPlist(const std::string& path);

    static bool writeArrayToFile(const QNArray* array, const std::string& path);
    static bool writeDictionaryToFile(const QNDictionary* dictionary, const std::string& path);

    // Null for a value of kind None.
    static RefPtr<Ref> newRefFromValue(const Value& value);
    // Nothing for null.
    static std::optional<Value> newValueFromQNNumber(const QNNumber* number);
    static std::optional<ValueList> newValueVectorFromQNArray(const QNArray* array);
    static std::optional<ValueMap> newValueMapFromQNDictionary(const QNDictionary* dictionary);
};

}
