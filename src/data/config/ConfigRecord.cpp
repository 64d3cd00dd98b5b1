/*
 * Reads typed values out of one dictionary, and typed lists out of arrays, without failing on
 * absent or unfitting data. The members look a key up in the wrapped dictionary, and the static
 * functions turn an array into a vector. Dictionaries and arrays are handed out as borrowed
 * pointers.
 */
#include "data/config/ConfigRecord.h"

#include "framework/core/QNArray.h"
#include "framework/core/QNNumber.h"
#include "framework/core/QNString.h"

using namespace quarn2d;

int ConfigRecord::integer(std::string_view key, int fallback) const {
    return QNDictionary::tryToGetIntValue(dictionary, key, fallback);
}

float ConfigRecord::number(std::string_view key, float fallback) const {
    return QNDictionary::tryToGetFloatValue(dictionary, key, fallback);
}

bool ConfigRecord::flag(std::string_view key, bool fallback) const {
    return QNDictionary::tryToGetBoolValue(dictionary, key, fallback);
}

// Tells whether a text is there at all, so an empty one counts too. From the result of text alone,
// missing and empty look the same.
bool ConfigRecord::hasText(std::string_view key) const { return QNDictionary::tryToGetStringValue(dictionary, key); }

std::string ConfigRecord::text(std::string_view key) const {
    QNString* value = QNDictionary::tryToGetStringValue(dictionary, key);
    return value ? value->getString() : std::string();
}

QNDictionary* ConfigRecord::record(std::string_view key) const {
    return QNDictionary::tryToGetDictionaryValue(dictionary, key);
}

QNArray* ConfigRecord::array(std::string_view key) const { return QNDictionary::tryToGetArrayValue(dictionary, key); }

// Values that are no arrays are left out, and the order is that of the dictionary, not of the
// numbers.
std::vector<std::pair<int, QNArray*>> ConfigRecord::numberedArrays() const {
    std::vector<std::pair<int, QNArray*>> arrays;
    if (!dictionary) return arrays;
    for (const auto& [key, value] : *dictionary) {
        if (QNArray* list = array(key)) arrays.emplace_back(QNString::intValue(key), list);
    }
    return arrays;
}

// Dropping the nulls shifts the indices. For a dictionary, a number and a dictionary this gives
// two entries, while elementsOf gives three with null in the middle.
std::vector<QNDictionary*> ConfigRecord::recordsOf(const QNArray* array) {
    std::vector<QNDictionary*> records = elementsOf(array);
    std::erase(records, nullptr);
    return records;
}

std::vector<QNDictionary*> ConfigRecord::elementsOf(const QNArray* array) {
    std::vector<QNDictionary*> elements;
    // The test for null stands in the loop condition, so a null array gives an empty list.
    for (int i = 0; array && i < array->count(); ++i) elements.push_back(array->tryToGetDictionaryValue(i));
    return elements;
}

// An array of 3, the text "4" and 5 gives 3 and 5, so positions in the result may differ from
// those in the array.
std::vector<int> ConfigRecord::integersOf(const QNArray* array) {
    std::vector<int> numbers;
    for (int i = 0; array && i < array->count(); ++i) {
        if (QNNumber* number = array->tryToGetNumberValue(i, false)) numbers.push_back(number->intValue());
    }
    return numbers;
}

std::vector<std::string> ConfigRecord::textsOf(const QNArray* array) {
    std::vector<std::string> texts;
    for (int i = 0; array && i < array->count(); ++i) {
        if (QNString* text = array->tryToGetStringValue(i)) texts.push_back(text->getString());
    }
    return texts;
}
