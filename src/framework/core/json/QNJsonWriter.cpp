#include "framework/core/json/QNJsonWriter.h"

#include "engine/app/Log.h"
#include "engine/base/RefPtr.h"
#include "framework/core/QNArray.h"
#include "framework/core/QNData.h"
#include "framework/core/QNDictionary.h"
#include "framework/core/QNNull.h"
#include "framework/core/QNNumber.h"
#include "framework/core/QNString.h"
#include "framework/core/json/QNJsonObject.h"
#include "framework/core/json/RapidJson.h"

#include <optional>

namespace quarn2d {

namespace {

// Nothing for a kind that JSON lacks.
std::optional<rapidjson::Value> jsonValue(const Ref* value, rapidjson::Document& document) {
    if (dynamic_cast<const QNNull*>(value)) return rapidjson::Value();
    if (auto* string = dynamic_cast<const QNString*>(value)) return QNJsonWriter::stringJsonValue(string, document);
    if (auto* number = dynamic_cast<const QNNumber*>(value)) return QNJsonWriter::numberJsonValue(number);
    if (auto* array = dynamic_cast<const QNArray*>(value)) return QNJsonWriter::arrayJsonValue(array, document);
    if (auto* dictionary = dynamic_cast<const QNDictionary*>(value))
        return QNJsonWriter::dictionaryJsonValue(dictionary, document);
    return std::nullopt;
}

template <class Container> bool fillData(const Container* container, QNData& data) {
    if (!container) return false;
    rapidjson::StringBuffer buffer;
    if (!QNJsonWriter::writeToBuffer(container, buffer)) {
        logLine("Error: writer to json data failed!");
        return false;
    }
    data.setBytes(buffer.GetString(), buffer.GetSize());
    return true;
}

template <class Container> QNData* makeData(const Container* container) {
    auto data = makeRef<QNData>();
    return fillData(container, *data) ? autoreleased(data) : nullptr;
}

template <class Container> QNString* makeText(const Container* container) {
    if (!container) return nullptr;
    rapidjson::StringBuffer buffer;
    if (QNJsonWriter::writeToBuffer(container, buffer)) return QNString::create(buffer.GetString());
    logLine("Error: writer to json string failed!");
    return nullptr;
}

}

QNString* QNJsonWriter::writeJson(const QNDictionary* dictionary) { return makeText(dictionary); }
QNString* QNJsonWriter::writeJson(const QNArray* array) { return makeText(array); }
QNString* QNJsonWriter::writeJson(const QNJsonObject* object) { return object ? object->writeToJsonString() : nullptr; }

QNData* QNJsonWriter::writeData(const QNDictionary* dictionary) { return makeData(dictionary); }
QNData* QNJsonWriter::writeData(const QNArray* array) { return makeData(array); }
QNData* QNJsonWriter::writeData(const QNJsonObject* object) { return object ? object->writeToData() : nullptr; }

bool QNJsonWriter::writeData(const QNDictionary* dictionary, QNData& data) { return fillData(dictionary, data); }
bool QNJsonWriter::writeData(const QNArray* array, QNData& data) { return fillData(array, data); }
bool QNJsonWriter::writeData(const QNJsonObject* object, QNData& data) { return object && object->writeToData(data); }

bool QNJsonWriter::writeToBuffer(const QNDictionary* dictionary, rapidjson::StringBuffer& buffer) {
    rapidjson::Document document;
    return writeCompact(dictionaryJsonValue(dictionary, document), buffer);
}

bool QNJsonWriter::writeToBuffer(const QNArray* array, rapidjson::StringBuffer& buffer) {
    rapidjson::Document document;
    return writeCompact(arrayJsonValue(array, document), buffer);
}

rapidjson::Value QNJsonWriter::dictionaryJsonValue(const QNDictionary* dictionary, rapidjson::Document& document) {
    rapidjson::Value json(rapidjson::kObjectType);
    if (!dictionary) return json;
    auto& memory = document.GetAllocator();
    for (const auto& [key, value] : *dictionary) {
        if (auto member = jsonValue(value, document)) {
            json.AddMember(rapidjson::Value(key.c_str(), memory), *member, memory);
        } else {
            logLine("Warning: unsupport type to json string in dictionary! ignored!");
        }
    }
    return json;
}

rapidjson::Value QNJsonWriter::arrayJsonValue(const QNArray* array, rapidjson::Document& document) {
    rapidjson::Value json(rapidjson::kArrayType);
    if (!array) return json;
    for (Ref* value : *array) {
        if (auto element = jsonValue(value, document)) {
            json.PushBack(*element, document.GetAllocator());
        } else {
            logLine("Warning: unsupport type to json string in array! ignored!");
        }
    }
    return json;
}

rapidjson::Value QNJsonWriter::numberJsonValue(const QNNumber* number) {
    if (!number) return rapidjson::Value(0);
    switch (number->valueType()) {
    case QNNumberType::Int:
        return rapidjson::Value(number->intValue());
    case QNNumberType::UInt:
        return rapidjson::Value(number->uintValue());
    case QNNumberType::Bool:
        return rapidjson::Value(number->boolValue());
    case QNNumberType::Float:
    case QNNumberType::Double:
        return rapidjson::Value(number->doubleValue());
    case QNNumberType::Int64:
        return rapidjson::Value(number->int64Value());
    case QNNumberType::UInt64:
        return rapidjson::Value(number->uint64Value());
    }
    return rapidjson::Value();
}

rapidjson::Value QNJsonWriter::stringJsonValue(const QNString* string, rapidjson::Document& document) {
    return rapidjson::Value(string ? string->getCString() : "", document.GetAllocator());
}

}
