/*
 * Turns dictionaries and arrays of the framework into compact JSON by walking them recursively.
 * The public functions for text and for data run through small templates that call
 * `writeToBuffer`, which makes a new writer and starts the walk at the outer container. From there
 * `jsonValue` picks a function by the kind of the value, and containers call it again for what
 * they hold. The first false from any depth ends the walk and goes straight up, so a failed write
 * leaves a partial text in the buffer, which the templates drop. JSON objects skip this path and
 * write themselves.
 */
#include "framework/core/json/QNJsonWriter.h"

#include "engine/app/Log.h"
#include "engine/base/RefPtr.h"
#include "framework/core/QNArray.h"
#include "framework/core/QNData.h"
#include "framework/core/QNDictionary.h"
#include "framework/core/QNNumber.h"
#include "framework/core/QNString.h"
#include "framework/core/QNValueKind.h"
#include "framework/core/json/QNJsonObject.h"
#include "framework/core/json/RapidJson.h"

namespace quarn2d {

namespace {

using Writer = BoundedWriter;

// These write one value each, and are false when it holds a number that JSON lacks or nests too deep.
bool jsonValue(const Ref* value, QNValueKind kind, Writer& writer);

bool stringJsonValue(const QNString& string, Writer& writer) { return writer.String(string.getCString()); }

// The stored type picks the call, so a Bool comes out as true or false and not as 1 or 0.
// RapidJSON writes a whole double such as 3 as 3.0, which `BoundedDocument::RawNumber` reads back
// as a double, since its integer attempts stop at the point. `Double` is false for infinity and
// NaN.
bool numberJsonValue(const QNNumber& number, Writer& writer) {
    switch (number.valueType()) {
    case QNNumberType::UInt:
        return writer.Uint(number.uintValue());
    case QNNumberType::Bool:
        return writer.Bool(number.boolValue());
    case QNNumberType::Float:
    case QNNumberType::Double:
        return writer.Double(number.doubleValue());
    case QNNumberType::Int64:
        return writer.Int64(number.int64Value());
    case QNNumberType::UInt64:
        return writer.Uint64(number.uint64Value());
    default:
        return writer.Int(number.intValue());
    }
}

bool arrayJsonValue(const QNArray& array, Writer& writer) {
    // With 200 containers open, the next one is refused here before its bracket is written.
    if (!writer.StartArray()) return false;
    for (const Ref* value : array) {
        QNValueKind kind = kindOf(value);
        // A left-out element leaves no gap, so those after it move up: of "a", an unsupported
        // value and "b", the text is ["a","b"], with "b" at index 1.
        if (kind == QNValueKind::Other)
            logLine("Warning: unsupport type to json string in array! ignored!");
        else if (!jsonValue(value, kind, writer))
            return false;
    }
    return writer.EndArray();
}

bool dictionaryJsonValue(const QNDictionary& dictionary, Writer& writer) {
    if (!writer.StartObject()) return false;
    for (const auto& [key, value] : dictionary) {
        QNValueKind kind = kindOf(value);
        // The kind must be known before the key is written, because a key without a value would
        // break the object.
        if (kind == QNValueKind::Other)
            logLine("Warning: unsupport type to json string in dictionary! ignored!");
        else if (!writer.Key(key.c_str()) || !jsonValue(value, kind, writer))
            return false;
    }
    return writer.EndObject();
}

// The casts rely on `kind` being what `kindOf` gave for this same value. Both containers sort out
// `Other` beforehand, and the default branch does not touch the pointer.
bool jsonValue(const Ref* value, QNValueKind kind, Writer& writer) {
    switch (kind) {
    case QNValueKind::String:
        return stringJsonValue(static_cast<const QNString&>(*value), writer);
    case QNValueKind::Number:
        return numberJsonValue(static_cast<const QNNumber&>(*value), writer);
    case QNValueKind::Array:
        return arrayJsonValue(static_cast<const QNArray&>(*value), writer);
    case QNValueKind::Dictionary:
        return dictionaryJsonValue(static_cast<const QNDictionary&>(*value), writer);
    default:
        return writer.Null();
    }
}

template <class Container> bool fillData(const Container* container, QNData& data) {
    if (!container) return false;
    rapidjson::StringBuffer buffer;
    if (!QNJsonWriter::writeToBuffer(container, buffer)) {
        logLine("Error: writer to json data failed!");
        return false;
    }
    // Reached only with a complete text, so a failure leaves the old bytes in place. The size does
    // not count the closing zero byte.
    data.setBytes(buffer.GetString(), buffer.GetSize());
    return true;
}

template <class Container> QNData* makeData(const Container* container) {
    auto data = makeRef<QNData>();
    return fillData(container, *data) ? autoreleased(data) : nullptr;
}

template <class Container> QNString* makeText(const Container* container) {
    // A missing container gives null without a line in the log, unlike a write that fails.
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
    // A new writer has no open levels, so the depth limit counts from this container, wherever
    // else it may be nested.
    Writer writer(buffer);
    return dictionary && dictionaryJsonValue(*dictionary, writer);
}

bool QNJsonWriter::writeToBuffer(const QNArray* array, rapidjson::StringBuffer& buffer) {
    Writer writer(buffer);
    return array && arrayJsonValue(*array, writer);
}

}
