#pragma once

#include <rapidjson/fwd.h>

namespace quarn2d {

class QNArray;
class QNData;
class QNDictionary;
class QNJsonObject;
class QNString;

// Writes the framework's values as compact JSON. Kinds that JSON lacks are left out, with a line in the log; a number
// that is infinite or none makes the whole write fail. Null gives null or false.
class QNJsonWriter {
public:
    static QNString* writeJson(const QNDictionary* dictionary);
    static QNString* writeJson(const QNArray* array);
    static QNString* writeJson(const QNJsonObject* object);
    static QNData* writeData(const QNDictionary* dictionary);
    static QNData* writeData(const QNArray* array);
    static QNData* writeData(const QNJsonObject* object);
    // Leave the data as they are when they fail.
    static bool writeData(const QNDictionary* dictionary, QNData& data);
    static bool writeData(const QNArray* array, QNData& data);
    static bool writeData(const QNJsonObject* object, QNData& data);

    static bool writeToBuffer(const QNDictionary* dictionary, rapidjson::StringBuffer& buffer);
    static bool writeToBuffer(const QNArray* array, rapidjson::StringBuffer& buffer);
};

}
