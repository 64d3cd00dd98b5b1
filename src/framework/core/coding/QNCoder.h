#pragma once

#include "engine/base/RefPtr.h"
#include "framework/core/QNDictionary.h"

#include <string>
#include <string_view>

namespace quarn2d {

class QNCoding;

// The keyed container through which an object saves its fields and reads them back. Savable objects inside it are
// stored as dictionaries with a mark, and come back as coders of their own, from which their owner builds them again.
class QNCoder : public Ref {
public:
    // Takes what the constructors take.
    template <class... Args> static QNCoder* create(Args&&... args) {
        return makeValue<QNCoder>(std::forward<Args>(args)...);
    }

    QNCoder() : QNCoder(nullptr) {}
    // Works on the dictionary itself; null gives a new one.
    explicit QNCoder(QNDictionary* dictionary);

    QNDictionary* getEncodeDic() const { return dictionary; }

    // Null values are left out. So are kinds that cannot be saved, with a line in the log.
    void encodeIntForKey(int value, std::string_view key);
    void encodeInt64ForKey(std::int64_t value, std::string_view key);
    void encodeFloatForKey(float value, std::string_view key);
    void encodeDoubleForKey(double value, std::string_view key);
    void encodeBoolForKey(bool value, std::string_view key);
    void encodeStringForKey(const std::string& value, std::string_view key);
    void encodeQNStringForKey(QNString* value, std::string_view key);
    void encodeDictionaryForKey(QNDictionary* value, std::string_view key);
    void encodeArrayForKey(QNArray* value, std::string_view key);
    void encodeObjectForKey(QNCoding* value, std::string_view key);

    // A missing value, or one of another kind, gives the fallback. Only numbers read as numbers, text does not.
    int decodeIntForKey(std::string_view key, int fallback = 0) const;
    std::int64_t decodeInt64ForKey(std::string_view key, std::int64_t fallback = 0) const;
    float decodeFloatForKey(std::string_view key, float fallback = 0) const;
    double decodeDoubleForKey(std::string_view key, double fallback = 0) const;
    bool decodeBoolForKey(std::string_view key, bool fallback = false) const;
    QNString* decodeStringForKey(std::string_view key, QNString* fallback = nullptr) const;
    QNDictionary* decodeDictionaryForKey(std::string_view key, QNDictionary* fallback = nullptr) const;
    QNArray* decodeArrayForKey(std::string_view key, QNArray* fallback = nullptr) const;
    QNCoder* decodeObjectForKey(std::string_view key) const;

    // The same encoding into another container. Nothing happens when either is null.
    static void encodeDictionaryForKey(QNDictionary* value, std::string_view key, QNDictionary* target);
    static void encodeArrayForKey(QNArray* value, std::string_view key, QNDictionary* target);
    static void encodeDictionaryToArray(QNDictionary* value, QNArray* target);
    static void encodeArrayToArray(QNArray* value, QNArray* target);

    // Encoded copies, as they are written to an archive. Null gives null, here and below.
    static QNDictionary* getEncodeObjectDictionary(QNCoding* object);
    static QNDictionary* getEncodeDictionary(QNDictionary* dictionary);
    static QNArray* getEncodeArray(QNArray* array);

    // The coder of a savable object's dictionary; null without the marks of one.
    static QNCoder* decodeDictionaryToObject(QNDictionary* dictionary);
    // The same values, in which every marked dictionary has become a coder. What holds none is handed on, not copied.
    static QNDictionary* getDecodeDictionary(QNDictionary* dictionary);
    static QNArray* getDecodeArray(QNArray* array);
    // A coder over the decoded dictionary, whether it is marked or not.
    static QNCoder* getDecodeObject(QNDictionary* dictionary);

private:
    template <class T> T decodeNumber(std::string_view key, T fallback) const;

    RefPtr<QNDictionary> dictionary;
};

}
