#pragma once

#include "engine/base/RefVector.h"
#include "framework/core/QNRandom.h"

#include <functional>
#include <vector>

// The first record that answers the value, or null: `firstWith(boxes, &TCBoxCfg::getBoxID, 3)`.
template <class T, class Getter, class Value> T* firstWith(const RefVector<T>& list, Getter get, const Value& value) {
    for (T* record : list) {
        if (std::invoke(get, record) == value) return record;
    }
    return nullptr;
}

template <class T, class Getter, class Value>
RefVector<T> allWith(const RefVector<T>& list, Getter get, const Value& value) {
    RefVector<T> found;
    for (T* record : list) {
        if (std::invoke(get, record) == value) found.append(record);
    }
    return found;
}

template <class List> std::size_t randomIndexOf(const List& list) {
    return list.empty() ? 0 : quarn2d::QNRandom::randomInt(static_cast<int>(list.size()) - 1);
}

// Null from an empty list.
template <class T> T* pickAtRandom(const RefVector<T>& list) { return list.at(randomIndexOf(list)); }

// What is taken leaves the list, and the others keep their order. Null from an empty list.
template <class T> RefPtr<T> takeAtRandom(RefVector<T>& list) {
    const std::size_t index = randomIndexOf(list);
    RefPtr<T> taken = list.at(index);
    list.removeAt(index);
    return taken;
}

// The same for plain values, of which there must be one.
template <class T> T takeAtRandom(std::vector<T>& list) {
    const auto place = list.begin() + randomIndexOf(list);
    const T taken = *place;
    list.erase(place);
    return taken;
}
