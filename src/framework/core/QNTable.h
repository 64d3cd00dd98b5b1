#pragma once

#include "engine/base/Random.h"
#include "engine/base/RefMap.h"
#include "framework/core/QNTypedLookup.h"

#include <algorithm>
#include <iterator>

namespace quarn2d {

// What both dictionaries are: a hash table that keeps its values alive. Null is never stored, and a range-for meets the
// entries in the table's own order.
template <class Dictionary, class Key>
class QNTable : public Ref, public QNTypedLookup<Dictionary, typename RefMap<Key, Ref>::KeyView, Dictionary> {
public:
    using Entries = RefMap<Key, Ref>;
    using KeyView = typename Entries::KeyView;

    // Takes what the constructors take.
    template <class... Args> static Dictionary* create(Args&&... args) {
        return makeValue<Dictionary>(std::forward<Args>(args)...);
    }

    QNTable() = default;
    explicit QNTable(std::int64_t capacity) { entries.reserve(std::max<std::int64_t>(capacity, 0)); }
    // Copies share the values. Null gives an empty dictionary.
    explicit QNTable(const Entries& entries) : entries(entries) {}
    explicit QNTable(const Dictionary* other) : entries(other ? other->entries : Entries()) {}

    std::uint64_t count() const { return entries.size(); }
    std::uint64_t size() const { return entries.size(); }
    bool empty() const { return entries.empty(); }

    // A null object leaves the entry as it is.
    void setObjectForKey(RefPtr<Ref> object, KeyView key) { entries.set(key, std::move(object)); }
    void set(RefPtr<Ref> object, KeyView key) { entries.set(key, std::move(object)); }
    void insert(RefPtr<Ref> object, KeyView key) { entries.set(key, std::move(object)); }
    void set(const Entries& others) {
        for (const auto& [key, object] : others) entries.set(key, object);
    }
    void set(const Dictionary* other) {
        if (other) set(other->entries);
    }

    Ref* objectForKey(KeyView key) const { return entries.get(key); }
    Ref* at(KeyView key) const { return entries.get(key); }
    Ref* operator[](KeyView key) const { return entries.get(key); }
    bool contains(KeyView key) const { return entries.contains(key); }
    // Null when empty.
    Ref* getRandomObject() const {
        if (empty()) return nullptr;
        return std::next(begin(), ::randomInt(0, static_cast<int>(size()) - 1))->second;
    }

    void removeObjectForKey(KeyView key) { entries.erase(key); }
    void remove(KeyView key) { entries.erase(key); }
    void removeAllObjects() { entries.clear(); }
    void clear() { entries.clear(); }

    auto begin() const { return entries.begin(); }
    auto end() const { return entries.end(); }

private:
    Entries entries;
};

}
