#pragma once

#include "engine/base/RefPtr.h"
#include "framework/core/json/QNJsonWriter.h"

#include <string>

namespace quarn2d {

// The ways into and out of JSON text. What is missing or does not parse gives null.
class QNJson : private QNJsonWriter {
public:
    // Passes over a leading byte-order mark.
    static QNJsonObject* parseFile(const std::string& path);
    // `skipMark` does the same for a text.
    static QNJsonObject* parseJson(std::string text, bool skipMark);
    static QNJsonObject* parseJson(const QNData* data);
    static RefPtr<QNString> newJsonStringFromFile(const std::string& path);

    using QNJsonWriter::writeData;
    using QNJsonWriter::writeJson;
    static bool writeFile(const QNDictionary* dictionary, const std::string& path);
    static bool writeFile(const QNArray* array, const std::string& path);
    static bool writeFile(const QNJsonObject* object, const std::string& path);
};

}
