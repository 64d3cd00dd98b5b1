#pragma once

#include "data/config/TextParts.h"
#include "framework/core/QNDictionary.h"

#include <vector>

// One dictionary of a configuration, as its readers like it: without a dictionary every key is missing, and what is
// missing or of another kind reads as the fallback, the empty text or the empty list.
class ConfigRecord {
public:
    ConfigRecord(const quarn2d::QNDictionary* dictionary) : dictionary(dictionary) {}

    explicit operator bool() const { return dictionary; }
    const quarn2d::QNDictionary* getDictionary() const { return dictionary; }

    int integer(std::string_view key, int fallback = 0) const;
    float number(std::string_view key, float fallback = 0) const;
    bool flag(std::string_view key, bool fallback = false) const;
    template <class Enum> Enum kind(std::string_view key, Enum fallback = {}) const {
        return static_cast<Enum>(integer(key, static_cast<int>(fallback)));
    }

    bool hasText(std::string_view key) const;
    std::string text(std::string_view key) const;
    TextParts parts(std::string_view key, std::string_view separator = ",") const { return {text(key), separator}; }

    quarn2d::QNDictionary* record(std::string_view key) const;
    quarn2d::QNArray* array(std::string_view key) const;
    // All its arrays, with their keys read as numbers.
    std::vector<std::pair<int, quarn2d::QNArray*>> numberedArrays() const;
    // The dictionaries of an array.
    std::vector<quarn2d::QNDictionary*> records(std::string_view key) const { return recordsOf(array(key)); }
    static std::vector<quarn2d::QNDictionary*> recordsOf(const quarn2d::QNArray* array);
    // One for each element of an array, null for those that are no dictionary.
    std::vector<quarn2d::QNDictionary*> elements(std::string_view key) const { return elementsOf(array(key)); }
    static std::vector<quarn2d::QNDictionary*> elementsOf(const quarn2d::QNArray* array);
    // The numbers of an array, without texts that look like one.
    std::vector<int> integers(std::string_view key) const { return integersOf(array(key)); }
    static std::vector<int> integersOf(const quarn2d::QNArray* array);
    std::vector<std::string> texts(std::string_view key) const { return textsOf(array(key)); }
    static std::vector<std::string> textsOf(const quarn2d::QNArray* array);

    // One T for each record, under its `getID`; a later one replaces an earlier one with the same id.
    template <class T> static RefMap<int, T> byID(const std::vector<quarn2d::QNDictionary*>& records) {
        return byKey<T>(records, &T::getID);
    }
    // The same under what another getter says. Each T is constructed from the arguments and then its record.
    template <class T, class Key, class Base, class... Args> static RefMap<Key, T>
    byKey(const std::vector<quarn2d::QNDictionary*>& records, Key (Base::*key)() const, const Args&... args) {
        RefMap<Key, T> table;
        for (quarn2d::QNDictionary* record : records) {
            auto entry = makeRef<T>(args..., record);
            table.set((*entry.*key)(), entry);
        }
        return table;
    }

private:
    const quarn2d::QNDictionary* dictionary;
};
