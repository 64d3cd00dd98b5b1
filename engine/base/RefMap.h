#pragma once

#include "engine/base/RefPtr.h"

#include <cstddef>
#include <functional>
#include <string>
#include <string_view>
#include <type_traits>
#include <unordered_map>

// Lets text-keyed tables be searched without making a string.
struct TextHash {
    using is_transparent = void;
    std::size_t operator()(std::string_view text) const { return std::hash<std::string_view>()(text); }
};

template <class Key> using KeyHash = std::conditional_t<std::is_same_v<Key, std::string>, TextHash, std::hash<Key>>;

// A hash table that owns a reference for each of its values. Null is never stored.
template <class Key, class T> class RefMap {
public:
    using Table = std::unordered_map<Key, RefPtr<T>, KeyHash<Key>, std::equal_to<>>;
    using KeyView = std::conditional_t<std::is_same_v<Key, std::string>, std::string_view, const Key&>;
    using const_iterator = typename Table::const_iterator;

    void set(KeyView key, T* object) {
        if (!object) return;
        if (auto found = table.find(key); found != table.end()) {
            found->second = object;
        } else {
            table.emplace(Key(key), object);
        }
    }
    T* get(KeyView key) const {
        auto found = table.find(key);
        return found == table.end() ? nullptr : found->second.get();
    }
    bool contains(KeyView key) const { return table.find(key) != table.end(); }
    bool erase(KeyView key) {
        auto found = table.find(key);
        if (found == table.end()) return false;
        RefPtr<T> removed = std::move(found->second);
        table.erase(found);
        return true;
    }
    void clear() {
        Table removed;
        removed.swap(table);
    }
    void reserve(std::size_t count) { table.reserve(count); }

    std::size_t size() const { return table.size(); }
    bool empty() const { return table.empty(); }

    // In the table's own order.
    const_iterator begin() const { return table.begin(); }
    const_iterator end() const { return table.end(); }

private:
    Table table;
};
