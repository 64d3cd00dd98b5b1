#pragma once

#include "engine/base/RefPtr.h"
#include "framework/core/json/QNJsonDocument.h"

#include <cstdint>
#include <string>
#include <string_view>

namespace quarn2d {

class QNArray;
class QNDictionary;
class QNNull;
class QNNumber;

enum class QNJsonType : std::int32_t { Null, Bool, Number, String, Array, Dictionary };

// A view of one value of a parsed JSON text, which it keeps alive. Getters never fail: they convert between numbers and
// text, and give 0, false, null or an empty text for anything else, for missing members and for indices past the end.
//
// A look-up by name walks the members, so whoever reads many of them takes `dictionaryValue` once.
class QNJsonObject : public Ref {
public:
    static QNJsonObject* create() { return makeValue<QNJsonObject>(); }

    // Parses a new document and views its root; an object that fails to parse is empty.
    bool parse(std::string text, bool skipMark);
    bool parse(const QNData* data);

    QNJsonObject* readObjectType();
    QNJsonType getType() const { return type; }
    bool isNull() const { return type == QNJsonType::Null; }
    bool isBool() const { return type == QNJsonType::Bool; }
    bool isNumber() const { return type == QNJsonType::Number; }
    bool isString() const { return type == QNJsonType::String; }
    bool isArray() const { return type == QNJsonType::Array; }
    bool isDictionary() const { return type == QNJsonType::Dictionary; }

    // The value itself.
    bool boolValue() const;
    int intValue() const;
    unsigned uintValue() const;
    std::int64_t int64Value() const;
    std::uint64_t uint64Value() const;
    float floatValue() const;
    double doubleValue() const;
    // Lives as long as the document.
    const char* cstringValue() const;
    RefPtr<QNString> newStringValue() const;
    RefPtr<QNNumber> newNumberValue() const;
    RefPtr<QNNull> newNullValue() const;
    RefPtr<QNArray> newArrayValue() const;
    RefPtr<QNDictionary> newDictionaryValue() const;
    QNString* stringValue() const;
    QNNumber* numberValue() const;
    QNNull* nullValue() const;
    QNArray* arrayValue() const;
    QNDictionary* dictionaryValue() const;

    // Members and elements as objects of their own, or null.
    RefPtr<QNJsonObject> newObjectForKey(std::string_view key) const;
    RefPtr<QNJsonObject> newObjectAtIndex(std::uint32_t index) const;
    QNJsonObject* getObjectForKey(std::string_view key) const { return autoreleased(newObjectForKey(key)); }
    QNJsonObject* getObjectAtIndex(std::uint32_t index) const { return autoreleased(newObjectAtIndex(index)); }
    QNJsonObject* operator[](std::string_view key) const { return getObjectForKey(key); }
    QNJsonObject* operator[](std::uint32_t index) const { return getObjectAtIndex(index); }
    QNJsonObject* getDictionaryForKey(std::string_view key) const;
    QNJsonObject* getDictionaryAtIndex(std::uint32_t index) const;
    QNJsonObject* getArrayForKey(std::string_view key) const;
    QNJsonObject* getArrayAtIndex(std::uint32_t index) const;
    std::uint32_t getArrayCount() const;

    // Members and elements as values.
    bool getBoolForKey(std::string_view key) const { return child(key).boolValue(); }
    bool getBoolAtIndex(std::uint32_t index) const { return child(index).boolValue(); }
    int getIntForKey(std::string_view key) const { return child(key).intValue(); }
    int getIntAtIndex(std::uint32_t index) const { return child(index).intValue(); }
    unsigned getUintForKey(std::string_view key) const { return child(key).uintValue(); }
    unsigned getUintAtIndex(std::uint32_t index) const { return child(index).uintValue(); }
    std::int64_t getInt64ForKey(std::string_view key) const { return child(key).int64Value(); }
    std::int64_t getInt64AtIndex(std::uint32_t index) const { return child(index).int64Value(); }
    std::uint64_t getUint64ForKey(std::string_view key) const { return child(key).uint64Value(); }
    std::uint64_t getUint64AtIndex(std::uint32_t index) const { return child(index).uint64Value(); }
    float getFloatForKey(std::string_view key) const { return child(key).floatValue(); }
    float getFloatAtIndex(std::uint32_t index) const { return child(index).floatValue(); }
    double getDoubleForKey(std::string_view key) const { return child(key).doubleValue(); }
    double getDoubleAtIndex(std::uint32_t index) const { return child(index).doubleValue(); }
    // The text lives until the running frame ends, even when this object goes before.
    const char* getCStringForKey(std::string_view key) const { return child(key).borrowedText(); }
    const char* getCStringAtIndex(std::uint32_t index) const { return child(index).borrowedText(); }
    std::string getStringForKey(std::string_view key) const { return child(key).text(); }
    std::string getStringAtIndex(std::uint32_t index) const { return child(index).text(); }
    QNString* getQNStringForKey(std::string_view key) const { return child(key).stringValue(); }
    QNString* getQNStringAtIndex(std::uint32_t index) const { return child(index).stringValue(); }
    QNArray* getQNArrayForKey(std::string_view key) const { return child(key).arrayValue(); }
    QNArray* getQNArrayAtIndex(std::uint32_t index) const { return child(index).arrayValue(); }
    RefPtr<QNArray> newQNArrayForKey(std::string_view key) const;
    RefPtr<QNArray> newQNArrayAtIndex(std::uint32_t index) const;
    QNDictionary* getQNDictionaryForKey(std::string_view key) const { return child(key).dictionaryValue(); }
    QNDictionary* getQNDictionaryAtIndex(std::uint32_t index) const { return child(index).dictionaryValue(); }
    RefPtr<QNDictionary> newQNDictionaryForKey(std::string_view key) const;
    RefPtr<QNDictionary> newQNDictionaryAtIndex(std::uint32_t index) const;

    // The text of the whole document that the value stands in.
    QNString* writeToJsonString() const;
    QNData* writeToData() const;
    bool writeToData(QNData& data) const;

private:
    // Views without a heap object of their own; empty when there is no such child.
    QNJsonObject child(std::string_view key) const;
    QNJsonObject child(std::uint32_t index) const;
    QNJsonObject view(const rapidjson::Value& part) const;
    static RefPtr<QNJsonObject> newObject(const QNJsonObject& view);

    template <class T> T number() const;
    std::string text() const;
    const char* borrowedText() const;

    const rapidjson::Value* value = nullptr;
    QNJsonType type = QNJsonType::Null;
    RefPtr<QNJsonDocument> document;
};

}
