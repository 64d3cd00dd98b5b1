/*
 * Picks a random place in a list, and can take the entry out while the others keep their order.
 */
#pragma once

#include "framework/core/QNRandom.h"

#include <vector>

// Of a list that is not empty.
template <class List> auto randomPlaceIn(List& list) {
    return list.begin() + quarn2d::QNRandom::randomInt(static_cast<int>(list.size()) - 1);
}

template <class Entry> Entry takeRandom(std::vector<Entry>& list) {
    auto place = randomPlaceIn(list);
    // Copied first, since erase makes the place invalid.
    Entry entry = *place;
    list.erase(place);
    return entry;
}
