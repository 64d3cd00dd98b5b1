#pragma once

#include <vector>

// Buildings or rooms in the order of the story. Where there is no such one, the answer is id 0 or index −1.
class StoryOrder {
public:
    explicit StoryOrder(std::vector<int> ids) : ids(std::move(ids)) {}

    const std::vector<int>& all() const { return ids; }
    int count() const { return static_cast<int>(ids.size()); }
    int indexOf(int id) const;
    int at(int index, int fallback = 0) const { return index >= 0 && index < count() ? ids[index] : fallback; }

    bool contains(int id) const { return indexOf(id) >= 0; }
    int first() const { return at(0); }
    int last() const { return at(count() - 1); }
    int after(int id) const { return contains(id) ? at(indexOf(id) + 1) : 0; }
    int before(int id) const { return at(indexOf(id) - 1); }
    // False unless both are in the list.
    bool comesBefore(int id, int other) const { return contains(id) && indexOf(id) < indexOf(other); }

private:
    std::vector<int> ids;
};
