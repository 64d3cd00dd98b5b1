/*
 * Keeps pairs of value and weight sorted in one vector and draws from them by chance. Because add
 * inserts each pair at its sorted place, iterating and drawing follow the order of the values, not
 * that of the calls.
 */
#pragma once

#include "framework/core/QNRandom.h"

#include <algorithm>
#include <cstdint>
#include <utility>
#include <vector>

// The chances of the values of an enum, in ascending order of the values. The enum's 0 stands for no draw.
template <class Kind> class Weights {
public:
    using Entry = std::pair<Kind, int>;

    // A value that has a weight keeps it.
    void add(Kind kind, int weight) {
        auto place = std::ranges::lower_bound(entries, kind, {}, &Entry::first);
        if (place == entries.end() || place->first != kind) entries.emplace(place, kind, weight);
    }

    int get(Kind kind) const {
        auto found = std::ranges::find(entries, kind, &Entry::first);
        return found == entries.end() ? 0 : found->second;
    }
    bool contains(Kind kind) const { return std::ranges::find(entries, kind, &Entry::first) != entries.end(); }
    float getShare(Kind kind) const { return total() ? get(kind) / total() : 0; }

    Kind draw() const {
        float sum = total();
        if (sum == 0) return Kind{};
        float drawn = quarn2d::QNRandom::random0_1();
        float reached = 0;
        for (auto [kind, weight] : entries) {
            // Each weight takes its share of the range up to 1: with weights 10, 10 and 10, a
            // drawn 0.5 passes the first bound at 0.33 and stops at the second, 0.67.
            reached += weight / sum;
            if (drawn <= reached) return kind;
        }
        // Rounding can leave the last bound just below 1, and a number drawn above it ends here.
        return Kind{};
    }

    bool empty() const { return entries.empty(); }
    std::size_t size() const { return entries.size(); }
    auto begin() const { return entries.begin(); }
    auto end() const { return entries.end(); }

private:
    float total() const {
        // Summed in 64 bits so that large weights do not overflow an int; the float result keeps
        // the divisions by it from cutting shares to 0.
        std::int64_t sum = 0;
        for (const Entry& entry : entries) sum += entry.second;
        return static_cast<float>(sum);
    }

    std::vector<Entry> entries;
};
