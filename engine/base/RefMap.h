#pragma once

#include "engine/base/RefPtr.h"

#include <algorithm>
#include <cstddef>
#include <cstdint>
#include <functional>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

// Lets text-keyed tables be searched without making a string.
struct TextHash {
    using is_transparent = void;
    std::size_t operator()(std::string_view text) const { return std::hash<std::string_view>()(text); }
};

template <class Key> using KeyHash = std::conditional_t<std::is_same_v<Key, std::string>, TextHash, std::hash<Key>>;

// A hash table that owns a reference for each of its values. Null is never stored.
//
// The entries stand side by side in one block, in the order in which they came; taking one out moves the last into its
// place. A few are searched one by one, since nearly all tables of a game are small; more than that get an index.
template <class Key, class T> class RefMap {
public:
    using Entry = std::pair<Key, RefPtr<T>>;
    using KeyView = std::conditional_t<std::is_same_v<Key, std::string>, std::string_view, const Key&>;
    using const_iterator = typename std::vector<Entry>::const_iterator;

    void set(KeyView key, RefPtr<T> object) {
        if (!object) return;
        if (Place place = find(key); place != kNowhere) {
            entries[place].second = std::move(object);
            return;
        }
        if (entries.empty()) entries.reserve(kSearched);
        entries.emplace_back(Key(key), std::move(object));
        if (size() > std::max(kSearched, heads.size())) {
            index(2 * size());
        } else if (isIndexed()) {
            nexts.push_back(kNowhere);
            link(size() - 1);
        }
    }
    T* get(KeyView key) const {
        Place place = find(key);
        return place == kNowhere ? nullptr : entries[place].second.get();
    }
    bool contains(KeyView key) const { return find(key) != kNowhere; }
    bool erase(KeyView key) {
        Place place = find(key);
        if (place == kNowhere) return false;
        Place last = size() - 1;
        if (isIndexed()) {
            unlink(place);
            if (place != last) unlink(last);
            nexts.pop_back();
        }
        std::swap(entries[place], entries[last]);
        // Released at the end, so that a destructor finds the table as it will be.
        RefPtr<T> removed = std::move(entries[last].second);
        entries.pop_back();
        if (isIndexed() && place != last) link(place);
        return true;
    }
    void clear() {
        std::vector<Entry> removed;
        removed.swap(entries);
        heads.clear();
        nexts.clear();
    }
    void reserve(std::size_t count) {
        entries.reserve(count);
        if (count > std::max(kSearched, heads.size())) index(count);
    }

    std::size_t size() const { return entries.size(); }
    bool empty() const { return entries.empty(); }

    const_iterator begin() const { return entries.begin(); }
    const_iterator end() const { return entries.end(); }

private:
    using Place = std::uint32_t;

    static constexpr Place kNowhere = static_cast<Place>(-1);
    static constexpr std::size_t kSearched = 8;

    bool isIndexed() const { return !heads.empty(); }

    Place find(KeyView key) const {
        if (isIndexed()) {
            Place place = heads[chainOf(key)];
            while (place != kNowhere && !(entries[place].first == key)) place = nexts[place];
            return place;
        }
        for (Place place = 0; place < size(); ++place) {
            if (entries[place].first == key) return place;
        }
        return kNowhere;
    }

    // Entries with the same remainder of their hash form a chain: its head, and behind each entry the next.
    std::size_t chainOf(KeyView key) const { return KeyHash<Key>()(key) % heads.size(); }
    void index(std::size_t chains) {
        // An odd number spreads keys that share a factor of two.
        heads.assign(chains | 1, kNowhere);
        nexts.assign(size(), kNowhere);
        for (Place place = 0; place < size(); ++place) link(place);
    }
    void link(Place place) { nexts[place] = std::exchange(heads[chainOf(entries[place].first)], place); }
    void unlink(Place place) {
        Place* link = &heads[chainOf(entries[place].first)];
        while (*link != place) link = &nexts[*link];
        *link = nexts[place];
    }

    std::vector<Entry> entries;
    std::vector<Place> heads;
    std::vector<Place> nexts;
};
