#pragma once

#include <cstddef>
#include <iterator>

// The keys of a rectangle of tiles, column by column from the left and each from below. A range that takes no memory.
class MergeTileKeys {
public:
    // How far apart the keys of two rows are.
    static constexpr int kRowStep = 200;

    class const_iterator {
    public:
        using iterator_category = std::input_iterator_tag;
        using value_type = int;
        using difference_type = int;
        using pointer = void;
        using reference = int;

        const_iterator(int corner, int height, int index) : corner(corner), height(height), index(index) {}

        int operator*() const { return corner + index / height + index % height * kRowStep; }
        const_iterator& operator++() {
            ++index;
            return *this;
        }
        bool operator==(const const_iterator&) const = default;

    private:
        int corner;
        int height;
        int index;
    };
    using value_type = int;

    MergeTileKeys() = default;
    // From the key of the left bottom tile.
    MergeTileKeys(int corner, int width, int height)
        : corner(corner), height(height), count(width > 0 && height > 0 ? width * height : 0) {}

    std::size_t size() const { return count; }
    bool empty() const { return count == 0; }
    const_iterator begin() const { return {corner, height, 0}; }
    const_iterator end() const { return {corner, height, count}; }

private:
    int corner = 0;
    int height = 0;
    int count = 0;
};
