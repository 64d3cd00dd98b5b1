#pragma once

#include <array>
#include <cstdint>
#include <vector>

// Up to four numbers that change over time, from key to key. Before the first key and after the last one they stay as
// they are there.
class Channel {
public:
    // How the way from a key to the next one is covered.
    enum class Curve : std::uint8_t { Linear, Step, In, Out, InOut };
    using Values = std::array<float, 4>;

    struct Key {
        float time = 0;
        Values values{};
        Curve curve = Curve::Linear;
    };

    // In the order of their times.
    void add(const Key& key) { keys.push_back(key); }
    // At least one key must have been added.
    Values at(float time) const;

private:
    std::vector<Key> keys;
};
