/*
 * Searches the list from the front, so a repeated id yields its first index.
 */
#include "rooms/model/config/StoryOrder.h"

#include <algorithm>

int StoryOrder::indexOf(int id) const {
    auto found = std::ranges::find(ids, id);
    return found == ids.end() ? -1 : static_cast<int>(found - ids.begin());
}
