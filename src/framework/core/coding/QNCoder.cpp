/*
 * Converts between live objects and a tree of dictionaries, arrays, numbers and strings that can
 * be saved. Encoding walks a container through encoded(), which turns each savable object into a
 * marked dictionary by letting it write its fields into a fresh coder. Decoding walks back through
 * decoded(), which replaces each marked dictionary by a coder over its fields. The two helpers and
 * the static container methods call each other, so nesting is followed to its end. Both helpers
 * return the same pointer for a value that needs no change, and their callers compare pointers to
 * see this.
 */
#include "framework/core/coding/QNCoder.h"

#include "engine/app/Log.h"
#include "framework/core/QNArray.h"
#include "framework/core/QNNumber.h"
#include "framework/core/QNString.h"
#include "framework/core/QNValueKind.h"
#include "framework/core/coding/QNCoding.h"

namespace quarn2d {

namespace {

// A savable object is stored as a dictionary of these two entries: the mark and the object's fields.
constexpr const char* kMarkKey = "QNCK";
// These strings are part of the stored form: with other ones, objects saved earlier would be read
// as plain dictionaries.
constexpr const char* kMark = "QNC";
constexpr const char* kFieldsKey = "QNVK";

// Null without the mark.
QNDictionary* fieldsOfMarked(const QNDictionary* dictionary) {
    // The static form accepts a null dictionary and then gives no mark, so the member call in the
    // next line is not reached with null.
    const QNString* mark = QNDictionary::tryToGetStringValue(dictionary, kMarkKey);
    return mark && mark->getString() == kMark ? dictionary->tryToGetDictionaryValue(kFieldsKey) : nullptr;
}

// Null for what cannot be saved.
Ref* encoded(Ref* value) {
    // Numbers and strings are shared with the encoded copy, while containers and savable objects
    // give new dictionaries or arrays.
    switch (kindOf(value)) {
    case QNValueKind::Number:
    case QNValueKind::String:
        return value;
    case QNValueKind::Array:
        return QNCoder::getEncodeArray(static_cast<QNArray*>(value));
    case QNValueKind::Dictionary:
        return QNCoder::getEncodeDictionary(static_cast<QNDictionary*>(value));
    default:
        // Null and anything that is not a QNCoding fail the cast, and the null that comes back
        // tells the caller that the value cannot be saved.
        return QNCoder::getEncodeObjectDictionary(dynamic_cast<QNCoding*>(value));
    }
}

Ref* decoded(Ref* value) {
    switch (kindOf(value)) {
    case QNValueKind::Array:
        return QNCoder::getDecodeArray(static_cast<QNArray*>(value));
    case QNValueKind::Dictionary: {
        auto* dictionary = static_cast<QNDictionary*>(value);
        // The mark must be looked for first, because a marked dictionary would also pass as a
        // plain one. The cast to Ref in the next line gives both branches a common type.
        QNCoder* object = QNCoder::decodeDictionaryToObject(dictionary);
        return object ? static_cast<Ref*>(object) : QNCoder::getDecodeDictionary(dictionary);
    }
    default:
        return value;
    }
}

}

// The pointer is set here in either case, so the encode and decode methods use it without a test.
QNCoder::QNCoder(QNDictionary* dictionary) : dictionary(dictionary ? RefPtr(dictionary) : makeRef<QNDictionary>()) {}

void QNCoder::encodeIntForKey(int value, std::string_view key) { dictionary->set(makeRef<QNNumber>(value), key); }

void QNCoder::encodeInt64ForKey(std::int64_t value, std::string_view key) {
    dictionary->set(makeRef<QNNumber>(value), key);
}

void QNCoder::encodeFloatForKey(float value, std::string_view key) { dictionary->set(makeRef<QNNumber>(value), key); }

void QNCoder::encodeDoubleForKey(double value, std::string_view key) { dictionary->set(makeRef<QNNumber>(value), key); }

void QNCoder::encodeBoolForKey(bool value, std::string_view key) { dictionary->set(makeRef<QNNumber>(value), key); }

void QNCoder::encodeStringForKey(const std::string& value, std::string_view key) {
    dictionary->set(makeRef<QNString>(value), key);
}

// Stores the caller's string object itself, while encodeStringForKey wraps a copy of the text. A
// null value leaves an entry already under the key as it is.
void QNCoder::encodeQNStringForKey(QNString* value, std::string_view key) { dictionary->set(value, key); }

void QNCoder::encodeDictionaryForKey(QNDictionary* value, std::string_view key) {
    dictionary->set(getEncodeDictionary(value), key);
}

void QNCoder::encodeArrayForKey(QNArray* value, std::string_view key) { dictionary->set(getEncodeArray(value), key); }

void QNCoder::encodeObjectForKey(QNCoding* value, std::string_view key) {
    dictionary->set(getEncodeObjectDictionary(value), key);
}

// Parsing is switched off, so a stored text "12" with fallback 3 gives 3, where the dictionary's
// own tryToGetIntValue would give 12.
template <class T> T QNCoder::decodeNumber(std::string_view key, T fallback) const {
    const QNNumber* number = dictionary->tryToGetNumberValue(key, false);
    return number ? number->as<T>() : fallback;
}

int QNCoder::decodeIntForKey(std::string_view key, int fallback) const { return decodeNumber(key, fallback); }

std::int64_t QNCoder::decodeInt64ForKey(std::string_view key, std::int64_t fallback) const {
    return decodeNumber(key, fallback);
}

float QNCoder::decodeFloatForKey(std::string_view key, float fallback) const { return decodeNumber(key, fallback); }

double QNCoder::decodeDoubleForKey(std::string_view key, double fallback) const { return decodeNumber(key, fallback); }

bool QNCoder::decodeBoolForKey(std::string_view key, bool fallback) const { return decodeNumber(key, fallback); }

QNString* QNCoder::decodeStringForKey(std::string_view key, QNString* fallback) const {
    return dictionary->tryToGetStringValue(key, fallback);
}

QNDictionary* QNCoder::decodeDictionaryForKey(std::string_view key, QNDictionary* fallback) const {
    return dictionary->tryToGetDictionaryValue(key, fallback);
}

QNArray* QNCoder::decodeArrayForKey(std::string_view key, QNArray* fallback) const {
    return dictionary->tryToGetArrayValue(key, fallback);
}

// Finds a coder only where decoding has put one. A coder made directly over an encoded dictionary
// still holds the marked dictionary under this key, and the cast gives null; getDecodeObject and
// decodeDictionaryToObject prepare the entries first.
QNCoder* QNCoder::decodeObjectForKey(std::string_view key) const { return dynamic_cast<QNCoder*>(dictionary->at(key)); }

void QNCoder::encodeDictionaryForKey(QNDictionary* value, std::string_view key, QNDictionary* target) {
    if (target) target->set(getEncodeDictionary(value), key);
}

void QNCoder::encodeArrayForKey(QNArray* value, std::string_view key, QNDictionary* target) {
    if (target) target->set(getEncodeArray(value), key);
}

void QNCoder::encodeDictionaryToArray(QNDictionary* value, QNArray* target) {
    if (target) target->add(getEncodeDictionary(value));
}

void QNCoder::encodeArrayToArray(QNArray* value, QNArray* target) {
    if (target) target->add(getEncodeArray(value));
}

QNDictionary* QNCoder::getEncodeObjectDictionary(QNCoding* object) {
    if (!object) return nullptr;
    // This coder ends with the call, so encodeWithCoder must not keep the pointer. Its dictionary
    // lives on, because the marked one takes a reference to it.
    QNCoder coder;
    object->encodeWithCoder(&coder);
    QNDictionary* marked = QNDictionary::create();
    marked->set(makeRef<QNString>(kMark), kMarkKey);
    // No further pass over the fields is needed, as the encode methods have already encoded nested
    // containers and objects on their way in.
    marked->set(coder.dictionary, kFieldsKey);
    return marked;
}

QNDictionary* QNCoder::getEncodeDictionary(QNDictionary* dictionary) {
    if (!dictionary) return nullptr;
    // The copy starts with all values shared, and only entries that differ are touched. The loop
    // runs over the original, so removing from the copy disturbs neither the iteration nor the key
    // in use.
    QNDictionary* copy = QNDictionary::create(dictionary);
    for (const auto& [key, value] : *dictionary) {
        Ref* entry = encoded(value);
        if (!entry) {
            logLine("QNCoder unsupport object found in dictionary!");
            // The entry came along with the copy and has to be taken out again: a number under "a"
            // and a QNVec2 under "b" leave just "a".
            copy->remove(key);
        } else if (entry != value) {
            copy->set(entry, key);
        }
    }
    return copy;
}

// The result is a new array even when no element changes, and it is filled in the order of the
// original.
QNArray* QNCoder::getEncodeArray(QNArray* array) {
    if (!array) return nullptr;
    QNArray* copy = QNArray::create(array->count());
    for (Ref* value : *array) {
        Ref* element = encoded(value);
        if (!element) logLine("QNCoder unsupport object found in array!");
        copy->add(element);
    }
    return copy;
}

// A null, unmarked or incomplete dictionary has no fields to offer, and getDecodeObject passes
// that null on.
QNCoder* QNCoder::decodeDictionaryToObject(QNDictionary* dictionary) {
    return getDecodeObject(fieldsOfMarked(dictionary));
}

// Copies on the first change only. A dictionary of plain numbers comes back as the same pointer,
// so writing to the result may write to the argument.
QNDictionary* QNCoder::getDecodeDictionary(QNDictionary* dictionary) {
    if (!dictionary) return nullptr;
    QNDictionary* result = dictionary;
    for (const auto& [key, value] : *dictionary) {
        Ref* entry = decoded(value);
        if (entry == value) continue;
        // From here on changes go into the copy, while the loop keeps reading the original, whose
        // iterators stay valid.
        if (result == dictionary) result = QNDictionary::create(dictionary);
        result->set(entry, key);
    }
    return result;
}

QNArray* QNCoder::getDecodeArray(QNArray* array) {
    if (!array) return nullptr;
    QNArray* result = array;
    for (std::int64_t i = 0; i < array->count(); ++i) {
        Ref* element = decoded(array->at(i));
        if (element == array->at(i)) continue;
        if (result == array) result = QNArray::create(array);
        // Replacing in place keeps each element at its index, so i means the same position in the
        // original and in the copy.
        result->replace(i, element);
    }
    return result;
}

// When nothing inside had to be decoded, the new coder works on the very dictionary passed in, and
// encoding into it changes that dictionary.
QNCoder* QNCoder::getDecodeObject(QNDictionary* dictionary) {
    return dictionary ? create(getDecodeDictionary(dictionary)) : nullptr;
}

}
