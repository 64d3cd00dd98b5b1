#pragma once

#include "engine/base/RefVector.h"
#include "framework/core/QNRandom.h"

#include <iterator>
#include <vector>

// Draws from a list, every entry with the same chance. The list must not be empty.

template <class List> auto randomPlaceIn(List& list) {
    return std::next(std::begin(list), quarn2d::QNRandom::randomInt(static_cast<int>(std::size(list)) - 1));
}

template <class List> auto randomOf(const List& list) { return *randomPlaceIn(list); }

// These two take the entry out of the list.
template <class Entry> Entry takeRandom(std::vector<Entry>& list) {
    auto place = randomPlaceIn(list);
    Entry entry = *place;
    list.erase(place);
    return entry;
}

template <class T> RefPtr<T> takeRandom(RefVector<T>& list) {
    auto place = randomPlaceIn(list);
    RefPtr<T> entry = *place;
    list.removeAt(static_cast<std::size_t>(place - list.begin()));
    return entry;
}
