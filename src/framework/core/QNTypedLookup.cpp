/*
 * Turns a stored object into the number, text or container a caller asks for, by testing its
 * dynamic type and giving the fallback when nothing fits. The templates are defined here and not
 * in the header, so a further type needs its own instantiation below before other sources can link
 * to it.
 */
#include "framework/core/QNTypedLookup.h"

#include "framework/core/QNArray.h"
#include "framework/core/QNDictionary.h"
#include "framework/core/QNDictionaryInt.h"
#include "framework/core/QNNumber.h"
#include "framework/core/QNString.h"

namespace quarn2d {

// A null value fails both casts and gives the fallback. Text counts as found even when it holds no
// number: "abc" read as int with fallback 5 gives 0, not 5.
template <class T> T readNumber(const Ref* value, T fallback) {
    if (auto* number = dynamic_cast<const QNNumber*>(value)) return number->as<T>();
    if (auto* text = dynamic_cast<const QNString*>(value)) return text->as<T>();
    return fallback;
}

template bool readNumber(const Ref*, bool);
template int readNumber(const Ref*, int);
template unsigned readNumber(const Ref*, unsigned);
template float readNumber(const Ref*, float);
template double readNumber(const Ref*, double);
template std::int64_t readNumber(const Ref*, std::int64_t);
template std::uint64_t readNumber(const Ref*, std::uint64_t);

template <class T> T* readObject(Ref* value, T* fallback) {
    auto* object = dynamic_cast<T*>(value);
    return object ? object : fallback;
}

template QNString* readObject(Ref*, QNString*);
template QNArray* readObject(Ref*, QNArray*);
template QNDictionary* readObject(Ref*, QNDictionary*);
template QNDictionaryInt* readObject(Ref*, QNDictionaryInt*);

QNNumber* readNumberObject(Ref* value, QNNumber* fallback, bool parseString) {
    if (auto* number = dynamic_cast<QNNumber*>(value)) return number;
    auto* text = dynamic_cast<QNString*>(value);
    return text && parseString ? QNNumber::create(text->getString()) : fallback;
}

}
