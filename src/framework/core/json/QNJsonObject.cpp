#include "framework/core/json/QNJsonObject.h"

#include "framework/core/QNArray.h"
#include "framework/core/QNData.h"
#include "framework/core/QNDictionary.h"
#include "framework/core/QNNull.h"
#include "framework/core/QNNumber.h"
#include "framework/core/QNString.h"
#include "framework/core/json/RapidJson.h"

namespace quarn2d {

namespace {

// The first kind that holds the number; a boolean is one too.
QNNumber numberOf(const rapidjson::Value& json) {
    if (json.IsInt()) return QNNumber(json.GetInt());
    if (json.IsBool()) return QNNumber(json.GetBool());
    if (json.IsDouble()) return QNNumber(json.GetDouble());
    if (json.IsUint()) return QNNumber(json.GetUint());
    if (json.IsInt64()) return QNNumber(json.GetInt64());
    return QNNumber(json.GetUint64());
}

RefPtr<Ref> newValue(const rapidjson::Value& json);

RefPtr<QNArray> newArray(const rapidjson::Value& json) {
    auto array = makeRef<QNArray>(static_cast<std::int64_t>(json.Size()));
    for (const rapidjson::Value& element : json.GetArray()) array->add(newValue(element));
    return array;
}

RefPtr<QNDictionary> newDictionary(const rapidjson::Value& json) {
    auto dictionary = makeRef<QNDictionary>(static_cast<std::int64_t>(json.MemberCount()));
    for (const auto& [name, member] : json.GetObject()) dictionary->set(newValue(member), name.GetString());
    return dictionary;
}

RefPtr<Ref> newValue(const rapidjson::Value& json) {
    switch (json.GetType()) {
    case rapidjson::kNullType:
        return makeRef<QNNull>();
    case rapidjson::kStringType:
        return makeRef<QNString>(json.GetString());
    case rapidjson::kArrayType:
        return newArray(json);
    case rapidjson::kObjectType:
        return newDictionary(json);
    default:
        return makeRef<QNNumber>(numberOf(json));
    }
}

}

bool QNJsonObject::parse(std::string text, bool skipMark) {
    document = makeRef<QNJsonDocument>();
    if (!document->parse(std::move(text), skipMark)) document = nullptr;
    value = document ? document->getJsonRoot() : nullptr;
    return readObjectType()->value != nullptr;
}

bool QNJsonObject::parse(const QNData* data) { return data && parse(data->asString(), false); }

QNJsonObject* QNJsonObject::readObjectType() {
    // In the order of rapidjson::Type.
    constexpr QNJsonType kTypes[] = {QNJsonType::Null,  QNJsonType::Bool,   QNJsonType::Bool,  QNJsonType::Dictionary,
                                     QNJsonType::Array, QNJsonType::String, QNJsonType::Number};
    type = value ? kTypes[value->GetType()] : QNJsonType::Null;
    return this;
}

template <class T> T QNJsonObject::number() const {
    if (isNumber()) return numberOf(*value).as<T>();
    if (isString()) return QNString(value->GetString()).as<T>();
    return 0;
}

int QNJsonObject::intValue() const { return number<int>(); }
unsigned QNJsonObject::uintValue() const { return number<unsigned>(); }
std::int64_t QNJsonObject::int64Value() const { return number<std::int64_t>(); }
std::uint64_t QNJsonObject::uint64Value() const { return number<std::uint64_t>(); }
float QNJsonObject::floatValue() const { return number<float>(); }
double QNJsonObject::doubleValue() const { return number<double>(); }

bool QNJsonObject::boolValue() const {
    if (isString()) return QNString::lowercaseString(text()) == "true" || intValue() == 1;
    return (isBool() || isNumber()) && numberOf(*value).boolValue();
}

const char* QNJsonObject::cstringValue() const { return isString() ? value->GetString() : nullptr; }

RefPtr<QNString> QNJsonObject::newStringValue() const {
    return isString() ? makeRef<QNString>(value->GetString()) : nullptr;
}
RefPtr<QNNumber> QNJsonObject::newNumberValue() const {
    return isBool() || isNumber() ? makeRef<QNNumber>(numberOf(*value)) : nullptr;
}
RefPtr<QNNull> QNJsonObject::newNullValue() const { return value && isNull() ? makeRef<QNNull>() : nullptr; }
RefPtr<QNArray> QNJsonObject::newArrayValue() const { return isArray() ? newArray(*value) : nullptr; }
RefPtr<QNDictionary> QNJsonObject::newDictionaryValue() const {
    return isDictionary() ? newDictionary(*value) : nullptr;
}

QNString* QNJsonObject::stringValue() const { return autoreleased(newStringValue()); }
QNNumber* QNJsonObject::numberValue() const { return autoreleased(newNumberValue()); }
QNNull* QNJsonObject::nullValue() const { return autoreleased(newNullValue()); }
QNArray* QNJsonObject::arrayValue() const { return autoreleased(newArrayValue()); }
QNDictionary* QNJsonObject::dictionaryValue() const { return autoreleased(newDictionaryValue()); }

RefPtr<QNJsonObject> QNJsonObject::newObjectForKey(std::string_view key) const { return newObject(child(key)); }
RefPtr<QNJsonObject> QNJsonObject::newObjectAtIndex(std::uint32_t index) const { return newObject(child(index)); }

QNJsonObject* QNJsonObject::getDictionaryForKey(std::string_view key) const {
    return child(key).isDictionary() ? getObjectForKey(key) : nullptr;
}
QNJsonObject* QNJsonObject::getDictionaryAtIndex(std::uint32_t index) const {
    return child(index).isDictionary() ? getObjectAtIndex(index) : nullptr;
}
QNJsonObject* QNJsonObject::getArrayForKey(std::string_view key) const {
    return child(key).isArray() ? getObjectForKey(key) : nullptr;
}
QNJsonObject* QNJsonObject::getArrayAtIndex(std::uint32_t index) const {
    return child(index).isArray() ? getObjectAtIndex(index) : nullptr;
}

std::uint32_t QNJsonObject::getArrayCount() const { return isArray() ? value->Size() : 0; }

RefPtr<QNArray> QNJsonObject::newQNArrayForKey(std::string_view key) const { return child(key).newArrayValue(); }
RefPtr<QNArray> QNJsonObject::newQNArrayAtIndex(std::uint32_t index) const { return child(index).newArrayValue(); }
RefPtr<QNDictionary> QNJsonObject::newQNDictionaryForKey(std::string_view key) const {
    return child(key).newDictionaryValue();
}
RefPtr<QNDictionary> QNJsonObject::newQNDictionaryAtIndex(std::uint32_t index) const {
    return child(index).newDictionaryValue();
}

QNString* QNJsonObject::writeToJsonString() const { return document ? document->writeJson() : nullptr; }
QNData* QNJsonObject::writeToData() const { return document ? document->writeData() : nullptr; }
bool QNJsonObject::writeToData(QNData& data) const { return document && document->writeToData(data); }

RefPtr<QNJsonObject> QNJsonObject::newObject(const QNJsonObject& view) {
    return view.value ? makeRef<QNJsonObject>(view) : nullptr;
}

QNJsonObject QNJsonObject::child(std::string_view key) const {
    if (isDictionary()) {
        for (const auto& [name, member] : value->GetObject()) {
            if (std::string_view(name.GetString(), name.GetStringLength()) == key) return view(member);
        }
    }
    return {};
}

QNJsonObject QNJsonObject::child(std::uint32_t index) const {
    return index < getArrayCount() ? view((*value)[index]) : QNJsonObject();
}

QNJsonObject QNJsonObject::view(const rapidjson::Value& part) const {
    QNJsonObject view;
    view.value = &part;
    view.document = document;
    view.readObjectType();
    return view;
}

std::string QNJsonObject::text() const { return isString() ? value->GetString() : ""; }

const char* QNJsonObject::borrowedText() const {
    autoreleased(document);
    return cstringValue();
}

}
