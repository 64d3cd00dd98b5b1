/*
 * Carries out the words of `describe` on one dictionary: it stores values as strings, numbers,
 * arrays or encoded parts, and checks their kind when reading them back. The templates of the
 * header choose the member's type and end in the helpers here, which keeps the dictionary classes
 * out of the header.
 */
#include "data/saves/SavedFields.h"

#include "data/saves/SavedData.h"
#include "framework/core/QNArray.h"
#include "framework/core/QNNumber.h"
#include "framework/core/QNString.h"
#include "framework/core/coding/QNCoder.h"

#include <stdexcept>

using namespace quarn2d;

#ifndef NDEBUG
// The set belongs to this SavedFields, so it covers one pass of one record. Parts have their own
// and may use the same keys again.
void SavedFields::claim(std::string_view key) {
    if (!claimed.emplace(key).second)
        throw std::logic_error("a record saves two things as \"" + std::string(key) + '"');
}
#endif

// When reading, a missing key gives null, on which `readInto` leaves the part alone.
void SavedFields::object(std::string_view key, QNCoding* part, bool written) {
    claim(key);
    if (isReading()) {
        readInto(part, find(key));
    } else if (written) {
        set(key, encoded(part));
    }
}

// The default is only asked for when writing, as finding it out may encode the whole part once
// more.
void SavedFields::record(std::string_view key, SavedData* part) {
    object(key, part, !isReading() && !part->isDefaultValue());
}

std::vector<Ref*> SavedFields::elementsOf(std::string_view key) const {
    const QNArray* array = QNDictionary::tryToGetArrayValue(dictionary, key);
    return array ? std::vector<Ref*>(array->begin(), array->end()) : std::vector<Ref*>();
}

void SavedFields::write(std::string_view key, const std::string& text) {
    dictionary->set(makeRef<QNString>(text), key);
}

// An empty optional leaves no key, even through `always`, and so reads back as the fallback.
void SavedFields::write(std::string_view key, const std::optional<std::string>& text) {
    if (text) write(key, *text);
}

template <class T> void SavedFields::writeNumber(std::string_view key, T number) {
    dictionary->set(makeRef<QNNumber>(number), key);
}

// The header calls these templates without seeing their bodies, so each number type that members
// use needs its line in both lists. Enums pass as int.
template void SavedFields::writeNumber(std::string_view, bool);
template void SavedFields::writeNumber(std::string_view, int);
template void SavedFields::writeNumber(std::string_view, std::int64_t);
template void SavedFields::writeNumber(std::string_view, float);
template void SavedFields::writeNumber(std::string_view, double);

void SavedFields::read(std::string_view key, std::string& text) const {
    if (const QNString* stored = QNDictionary::tryToGetStringValue(dictionary, key)) text = stored->getString();
}

void SavedFields::read(std::string_view key, std::optional<std::string>& text) const {
    if (const QNString* stored = QNDictionary::tryToGetStringValue(dictionary, key)) text = stored->getString();
}

// Text "12" in an int field with fallback 0 reads as 12 from a plain dictionary, but as 0 from a
// coder.
template <class T> T SavedFields::readNumber(std::string_view key, T fallback) const {
    if (mode == Mode::ReadDictionary) return quarn2d::readNumber(find(key), fallback);
    auto* number = dynamic_cast<const QNNumber*>(find(key));
    return number ? number->as<T>() : fallback;
}

template bool SavedFields::readNumber(std::string_view, bool) const;
template int SavedFields::readNumber(std::string_view, int) const;
template std::int64_t SavedFields::readNumber(std::string_view, std::int64_t) const;
template float SavedFields::readNumber(std::string_view, float) const;
template double SavedFields::readNumber(std::string_view, double) const;

// No array gives nullopt, and the caller keeps its fallback; an empty array empties the vector.
// Elements that are not numbers drop out and the rest move up: 4, a text, 9 reads as 4, 9.
std::optional<std::vector<int>> SavedFields::readNumbers(std::string_view key) const {
    const QNArray* array = QNDictionary::tryToGetArrayValue(dictionary, key);
    if (!array) return std::nullopt;
    std::vector<int> numbers;
    for (const Ref* element : *array) {
        if (auto* number = dynamic_cast<const QNNumber*>(element)) numbers.push_back(number->intValue());
    }
    return numbers;
}

// The result lets `readNew` discard a part that it has just made when the stored kind does not
// fit.
bool SavedFields::readInto(QNCoding* part, Ref* stored) {
    auto* coder = dynamic_cast<QNCoder*>(stored);
    if (coder) part->initWithCoder(coder);
    return coder != nullptr;
}

bool SavedFields::readInto(QNDicCoding* part, Ref* stored) {
    auto* entries = dynamic_cast<QNDictionary*>(stored);
    if (entries) part->initWithDictionary(entries);
    return entries != nullptr;
}

Ref* SavedFields::encoded(QNCoding* part) { return QNCoder::getEncodeObjectDictionary(part); }

Ref* SavedFields::encoded(QNDicCoding* part) { return part->encodeWithDictionary(); }

Ref* SavedFields::find(std::string_view key) const { return dictionary ? dictionary->at(key) : nullptr; }

void SavedFields::set(std::string_view key, Ref* value) { dictionary->set(value, key); }

// The dictionary's hold on the array is what keeps the returned pointer valid after the local
// reference ends.
QNArray* SavedFields::newArray(std::string_view key) {
    RefPtr<QNArray> array = makeRef<QNArray>();
    dictionary->set(array, key);
    return array;
}

void SavedFields::append(QNArray* array, Ref* value) { array->add(value); }

void SavedFields::append(QNArray* array, int number) { array->add(makeRef<QNNumber>(number)); }
