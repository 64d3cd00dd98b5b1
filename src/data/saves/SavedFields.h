#pragma once

#include "engine/base/RefVector.h"

#include <cstdint>
#include <optional>
#include <set>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

namespace quarn2d {
class QNArray;
class QNCoding;
class QNDicCoding;
class QNDictionary;
}

class SavedData;

// The words in which a class lists what it saves. The one list serves for writing and for reading, and its order is
// that of the keys in the file:
//
//     void PiggyBankData::describe(SavedFields& fields) {
//         fields.field("0", open);
//         fields.positive("3", collectedNum);
//         fields.field("4", piggyStage, kFirstStage);
//     }
//
// A plain member is a bool, a number, an enum, a text, an optional text, or a vector of whole numbers or enums. It
// reads as its fallback when the key is missing or holds another kind.
class SavedFields {
public:
    // A plain dictionary also reads text as a number, which a coder does not.
    enum class Mode { Write, ReadCoder, ReadDictionary };

    SavedFields(quarn2d::QNDictionary* dictionary, Mode mode) : dictionary(dictionary), mode(mode) {}

    // Written when it differs from the fallback.
    template <class T> void field(std::string_view key, T& member, const std::type_identity_t<T>& fallback = T()) {
        when(member != fallback, key, member, fallback);
    }
    template <class T> void always(std::string_view key, T& member, const std::type_identity_t<T>& fallback = T()) {
        when(true, key, member, fallback);
    }
    // Written when above 0.
    template <class T> void positive(std::string_view key, T& member) { when(member > T(), key, member); }
    // The condition is about writing only: the key is read in any case.
    template <class T>
    void when(bool written, std::string_view key, T& member, const std::type_identity_t<T>& fallback = T()) {
        claim(key);
        if (isReading()) {
            T value = fallback;
            read(key, value);
            member = std::move(value);
        } else if (written) {
            write(key, member);
        }
    }

    // A part that exists as long as its owner does. Without its key it stays as it is.
    void object(std::string_view key, quarn2d::QNCoding* part, bool written = true);
    // The same, left out while it `isDefaultValue`.
    void record(std::string_view key, SavedData* part);
    // A part that may be null, as it is without its key. It is constructed from the arguments and then reads itself.
    template <class T, class... Args> void optional(std::string_view key, RefPtr<T>& part, const Args&... args) {
        claim(key);
        if (isReading()) {
            part = readNew<T>(find(key), args...);
        } else if (part) {
            set(key, encoded(part.get()));
        }
    }
    // An array of coded objects or of dictionaries, as T is; left out when empty. Its elements come about like optional
    // parts.
    template <class T, class... Args> void list(std::string_view key, RefVector<T>& parts, const Args&... args) {
        if (isReading() || !parts.empty()) alwaysList(key, parts, args...);
    }
    template <class T, class... Args> void alwaysList(std::string_view key, RefVector<T>& parts, const Args&... args) {
        claim(key);
        if (isReading()) {
            parts.clear();
            for (Ref* element : elementsOf(key)) parts.append(readNew<T>(element, args...));
        } else {
            quarn2d::QNArray* array = newArray(key);
            for (T* part : parts) append(array, encoded(part));
        }
    }

    // For what these words cannot say. What is put into the dictionary must be encoded already, and its key claimed:
    // with assertions, a record that uses a key twice fails wherever it is read or written.
#ifdef NDEBUG
    void claim(std::string_view) {}
#else
    void claim(std::string_view key);
#endif
    bool isReading() const { return mode != Mode::Write; }
    quarn2d::QNDictionary* getDictionary() const { return dictionary; }
    // Empty unless the key holds an array.
    std::vector<Ref*> elementsOf(std::string_view key) const;

private:
    template <class T> using Stored = std::conditional_t<std::is_enum_v<T>, int, T>;

    template <class T> void write(std::string_view key, const T& value) {
        writeNumber(key, static_cast<Stored<T>>(value));
    }
    template <class T> void write(std::string_view key, const std::vector<T>& values) {
        quarn2d::QNArray* array = newArray(key);
        for (T value : values) append(array, static_cast<int>(value));
    }
    void write(std::string_view key, const std::string& text);
    void write(std::string_view key, const std::optional<std::string>& text);
    template <class T> void writeNumber(std::string_view key, T number);

    template <class T> void read(std::string_view key, T& value) const {
        value = static_cast<T>(readNumber(key, static_cast<Stored<T>>(value)));
    }
    template <class T> void read(std::string_view key, std::vector<T>& values) const {
        const std::optional<std::vector<int>> numbers = readNumbers(key);
        if (!numbers) return;
        values.clear();
        for (int number : *numbers) values.push_back(static_cast<T>(number));
    }
    void read(std::string_view key, std::string& text) const;
    void read(std::string_view key, std::optional<std::string>& text) const;
    template <class T> T readNumber(std::string_view key, T fallback) const;
    std::optional<std::vector<int>> readNumbers(std::string_view key) const;

    template <class T, class... Args> static RefPtr<T> readNew(Ref* stored, const Args&... args) {
        if (!stored) return nullptr;
        RefPtr<T> part = makeRef<T>(args...);
        return readInto(part.get(), stored) ? part : nullptr;
    }
    // False when what is stored is of another kind.
    static bool readInto(quarn2d::QNCoding* part, Ref* stored);
    static bool readInto(quarn2d::QNDicCoding* part, Ref* stored);
    static Ref* encoded(quarn2d::QNCoding* part);
    static Ref* encoded(quarn2d::QNDicCoding* part);

    Ref* find(std::string_view key) const;
    void set(std::string_view key, Ref* value);
    quarn2d::QNArray* newArray(std::string_view key);
    static void append(quarn2d::QNArray* array, Ref* value);
    static void append(quarn2d::QNArray* array, int number);

    quarn2d::QNDictionary* dictionary;
    Mode mode;
#ifndef NDEBUG
    std::set<std::string, std::less<>> claimed;
#endif
};
