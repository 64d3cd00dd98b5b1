#include "framework/core/QNPlistHelper.h"

#include "engine/files/Files.h"
#include "engine/files/PropertyList.h"
#include "framework/core/QNArray.h"
#include "framework/core/QNDictionary.h"
#include "framework/core/QNNumber.h"
#include "framework/core/QNString.h"
#include "framework/core/QNValueKind.h"

namespace quarn2d {

namespace {

RefPtr<QNArray> newArray(const ValueList& list) {
    auto array = makeRef<QNArray>(static_cast<std::int64_t>(list.size()));
    for (const Value& value : list) array->add(QNPlistHelper::newRefFromValue(value));
    return array;
}

const std::string& textOf(const std::string& key) { return key; }
std::string textOf(int key) { return std::to_string(key); }

template <class Map> RefPtr<QNDictionary> newDictionary(const Map& map) {
    auto dictionary = makeRef<QNDictionary>(static_cast<std::int64_t>(map.size()));
    for (const auto& [key, value] : map) dictionary->set(QNPlistHelper::newRefFromValue(value), textOf(key));
    return dictionary;
}

// Of kind None for what a property list cannot hold.
Value valueOf(const Ref* object) {
    switch (kindOf(object)) {
    case QNValueKind::Number:
        return *QNPlistHelper::newValueFromQNNumber(static_cast<const QNNumber*>(object));
    case QNValueKind::String:
        return Value(static_cast<const QNString*>(object)->getString());
    case QNValueKind::Array:
        return Value(*QNPlistHelper::newValueVectorFromQNArray(static_cast<const QNArray*>(object)));
    case QNValueKind::Dictionary:
        return Value(*QNPlistHelper::newValueMapFromQNDictionary(static_cast<const QNDictionary*>(object)));
    default:
        return Value();
    }
}

}

RefPtr<QNArray> QNPlistHelper::newArrayWithPlist(const std::string& path) {
    return Files::exists(path) ? newArray(PropertyList::readList(path)) : nullptr;
}

RefPtr<QNDictionary> QNPlistHelper::newDictionaryWithPlist(const std::string& path) {
    return Files::exists(path) ? newDictionary(PropertyList::readMap(path)) : nullptr;
}

bool QNPlistHelper::writeArrayToFile(const QNArray* array, const std::string& path) {
    return array && PropertyList::write(*newValueVectorFromQNArray(array), path);
}

bool QNPlistHelper::writeDictionaryToFile(const QNDictionary* dictionary, const std::string& path) {
    return dictionary && PropertyList::write(*newValueMapFromQNDictionary(dictionary), path);
}

RefPtr<Ref> QNPlistHelper::newRefFromValue(const Value& value) {
    switch (value.getKind()) {
    case Value::Kind::None:
        return nullptr;
    case Value::Kind::Text:
        return makeRef<QNString>(value.asText());
    case Value::Kind::List:
        return newArray(value.asList());
    case Value::Kind::Map:
        return newDictionary(value.asMap());
    case Value::Kind::MapInt:
        return newDictionary(value.asMapInt());
    default:
        return makeRef<QNNumber>(&value);
    }
}

std::optional<Value> QNPlistHelper::newValueFromQNNumber(const QNNumber* number) {
    if (!number) return std::nullopt;
    switch (number->valueType()) {
    case QNNumberType::UInt:
    case QNNumberType::UInt64:
        return Value(number->uintValue());
    case QNNumberType::Bool:
        return Value(number->boolValue());
    case QNNumberType::Float:
        return Value(number->floatValue());
    case QNNumberType::Double:
        return Value(number->doubleValue());
    default:
        return Value(number->intValue());
    }
}

std::optional<ValueList> QNPlistHelper::newValueVectorFromQNArray(const QNArray* array) {
    if (!array) return std::nullopt;
    ValueList list;
    for (const Ref* object : *array) {
        if (Value value = valueOf(object); !value.isNone()) list.push_back(std::move(value));
    }
    return list;
}

std::optional<ValueMap> QNPlistHelper::newValueMapFromQNDictionary(const QNDictionary* dictionary) {
    if (!dictionary) return std::nullopt;
    ValueMap map;
    for (const auto& [key, object] : *dictionary) {
        if (Value value = valueOf(object); !value.isNone()) map.emplace(key, std::move(value));
    }
    return map;
}

}
