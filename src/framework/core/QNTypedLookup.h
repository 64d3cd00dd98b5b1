/*
 * Gives containers typed reads on top of their at(). A look-up goes through find(), which yields
 * the stored object or null, and then through readNumber, readObject or readNumberObject, which
 * test the object's dynamic type and return it, a number taken from it or the fallback. A
 * container derives from QNTypedLookup and names itself as Container, so the base needs no data or
 * virtual methods of its own. The member forms serve a container in hand, the static ones a
 * pointer to it.
 */
#pragma once

#include "engine/base/Ref.h"

#include <concepts>
#include <cstdint>

namespace quarn2d {

// The names are enough here, as only pointers to these classes are passed on; the casts that need
// the full classes are in QNTypedLookup.cpp.
class QNArray;
class QNNumber;
class QNString;

// Holds for raw pointers, nullptr and smart pointers that convert implicitly. As the argument's
// own type is tested, a literal 0 given as a key is an int and rules the static forms out, while a
// plain pointer parameter would accept it as null.
template <class P, class T>
concept PointerTo = std::convertible_to<P, const T*>;

// A stored value as a plain number: numbers convert, text is read, anything else gives the fallback.
template <class T> T readNumber(const Ref* value, T fallback);
// A stored value of the class asked for, or the fallback.
template <class T> T* readObject(Ref* value, T* fallback);
// The stored number itself or, when asked for, a new one read from a stored text.
QNNumber* readNumberObject(Ref* value, QNNumber* fallback, bool parseString);

// The typed look-ups of dictionaries and arrays, which take no memory and never fail: a missing entry and a value of
// another kind give the fallback, while text is always read as a number where one is asked for. The static forms also
// take a null container.
template <class Container, class Key, class Dictionary> class QNTypedLookup {
public:
    // The type of the fallback selects the readNumber instantiation, here and in the other number
    // look-ups, so it has to be one of those listed in QNTypedLookup.cpp.
    int tryToGetIntValue(Key key, int fallback = 0) const { return readNumber(find(key), fallback); }
    unsigned tryToGetUIntValue(Key key, unsigned fallback = 0) const { return readNumber(find(key), fallback); }
    std::int64_t tryToGetInt64Value(Key key, std::int64_t fallback = 0) const {
        return readNumber(find(key), fallback);
    }
    std::uint64_t tryToGetUInt64Value(Key key, std::uint64_t fallback = 0) const {
        return readNumber(find(key), fallback);
    }
    float tryToGetFloatValue(Key key, float fallback = 0) const { return readNumber(find(key), fallback); }
    double tryToGetDoubleValue(Key key, double fallback = 0) const { return readNumber(find(key), fallback); }
    bool tryToGetBoolValue(Key key, bool fallback = false) const { return readNumber(find(key), fallback); }
    // With parseString set, a stored text gives a new number that is not put back into the
    // container, so the next call makes another one.
    QNNumber* tryToGetNumberValue(Key key, bool parseString) const {
        return readNumberObject(find(key), nullptr, parseString);
    }
    QNNumber* tryToGetNumberValue(Key key, QNNumber* fallback, bool parseString) const {
        return readNumberObject(find(key), fallback, parseString);
    }
    // The result is the stored object itself, not a copy, so whoever needs it beyond the life of
    // the entry must hold a reference. A stored number is not turned into text but gives the
    // fallback.
    QNString* tryToGetStringValue(Key key, QNString* fallback = nullptr) const {
        return readObject(find(key), fallback);
    }
    // Finds nested containers of the class named by Dictionary. QNTable passes its own dictionary
    // class for this, so a nested dictionary of an unrelated class gives the fallback.
    Dictionary* tryToGetDictionaryValue(Key key, Dictionary* fallback = nullptr) const {
        return readObject(find(key), fallback);
    }
    QNArray* tryToGetArrayValue(Key key, QNArray* fallback = nullptr) const { return readObject(find(key), fallback); }

    // The container is converted to a plain pointer in the call of find(), where null ends like a
    // missing entry. QNCoder relies on this when it looks for the mark in a dictionary that may be
    // null.
    static int tryToGetIntValue(const PointerTo<Container> auto& container, Key key, int fallback = 0) {
        return readNumber(find(container, key), fallback);
    }
    static unsigned tryToGetUIntValue(const PointerTo<Container> auto& container, Key key, unsigned fallback = 0) {
        return readNumber(find(container, key), fallback);
    }
    static std::int64_t tryToGetInt64Value(const PointerTo<Container> auto& container, Key key,
                                           std::int64_t fallback = 0) {
        return readNumber(find(container, key), fallback);
    }
    static std::uint64_t tryToGetUInt64Value(const PointerTo<Container> auto& container, Key key,
                                             std::uint64_t fallback = 0) {
        return readNumber(find(container, key), fallback);
    }
    static float tryToGetFloatValue(const PointerTo<Container> auto& container, Key key, float fallback = 0) {
        return readNumber(find(container, key), fallback);
    }
    static double tryToGetDoubleValue(const PointerTo<Container> auto& container, Key key, double fallback = 0) {
        return readNumber(find(container, key), fallback);
    }
    static bool tryToGetBoolValue(const PointerTo<Container> auto& container, Key key, bool fallback = false) {
        return readNumber(find(container, key), fallback);
    }
    static QNNumber* tryToGetNumberValue(const PointerTo<Container> auto& container, Key key, bool parseString) {
        return readNumberObject(find(container, key), nullptr, parseString);
    }
    static QNNumber* tryToGetNumberValue(const PointerTo<Container> auto& container, Key key, QNNumber* fallback,
                                         bool parseString) {
        return readNumberObject(find(container, key), fallback, parseString);
    }
    static QNString* tryToGetStringValue(const PointerTo<Container> auto& container, Key key,
                                         QNString* fallback = nullptr) {
        return readObject(find(container, key), fallback);
    }
    static Dictionary* tryToGetDictionaryValue(const PointerTo<Container> auto& container, Key key,
                                               Dictionary* fallback = nullptr) {
        return readObject(find(container, key), fallback);
    }
    static QNArray* tryToGetArrayValue(const PointerTo<Container> auto& container, Key key,
                                       QNArray* fallback = nullptr) {
        return readObject(find(container, key), fallback);
    }

private:
    // The cast is valid only because Container derives from this very instantiation. Its at() must
    // be const and must answer null for a missing entry if the fallback is to be used.
    Ref* find(Key key) const { return static_cast<const Container*>(this)->at(key); }
    static Ref* find(const Container* container, Key key) { return container ? container->at(key) : nullptr; }
};

}
