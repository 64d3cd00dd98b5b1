/*
 * Keeps counted objects in order, each place being a RefPtr that retains on entry and releases on
 * exit. Additions drop null, so iteration and sorting may use the entries unchecked. Lookups hand
 * out plain pointers without adding a reference: a caller that needs an object beyond its removal
 * must hold it itself.
 */
#pragma once

#include "engine/base/RefPtr.h"

#include <algorithm>
#include <cstddef>
#include <initializer_list>
#include <vector>

// A list that owns a reference for each of its places, so an object may stand in it twice. Null is never stored.
template <class T> class RefVector {
public:
    using const_iterator = typename std::vector<RefPtr<T>>::const_iterator;

    // The largest index there is, so it fails the range check of `removeAt` and `at` like any
    // other index past the end.
    static constexpr std::size_t npos = static_cast<std::size_t>(-1);

    RefVector() = default;
    RefVector(std::initializer_list<T*> list) {
        reserve(list.size());
        for (T* object : list) append(object);
    }

    void append(RefPtr<T> object) {
        if (object) objects.push_back(std::move(object));
    }
    // The other list may be this one.
    void append(const RefVector& other) {
        // The count is read before the first append, or appending a list to itself would never
        // end. Each entry is fetched by index because growth may move the storage.
        for (std::size_t i = 0, count = other.size(); i < count; ++i) append(other[i]);
    }
    void insert(std::size_t index, T* object) {
        // An index past the end appends.
        if (object) objects.emplace(objects.begin() + std::min(index, size()), object);
    }
    void replace(std::size_t index, T* object) {
        if (object && index < size()) objects[index] = object;
    }
    // Neither index is checked: both must be below `size()`.
    void swap(std::size_t first, std::size_t second) { std::swap(objects[first], objects[second]); }
    void reverse() { std::reverse(objects.begin(), objects.end()); }
    void reserve(std::size_t count) { objects.reserve(count); }

    // Entries leave the list before they are released, so that a destructor finds the list as it will be.
    void removeAt(std::size_t index) {
        if (index >= size()) return;
        // Holds the reference past the erase; it is released when the method returns, so the
        // object may die here.
        RefPtr<T> removed = std::move(objects[index]);
        objects.erase(objects.begin() + index);
    }
    bool remove(const T* object) {
        std::size_t index = indexOf(object);
        // Takes out the first match only. Without one the index is `npos`, and `removeAt` does
        // nothing.
        removeAt(index);
        return index != npos;
    }
    void removeLast() {
        if (!empty()) removeAt(size() - 1);
    }
    void clear() {
        // The references move to a local list, which lets them go at the end of the method, when
        // this one is already empty.
        std::vector<RefPtr<T>> removed;
        removed.swap(objects);
    }

    std::size_t size() const { return objects.size(); }
    bool empty() const { return objects.empty(); }
    T* at(std::size_t index) const { return index < size() ? objects[index].get() : nullptr; }
    // Unchecked, unlike `at`.
    T* operator[](std::size_t index) const { return objects[index].get(); }
    T* front() const { return at(0); }
    T* back() const { return empty() ? nullptr : objects.back().get(); }
    std::size_t indexOf(const T* object) const {
        auto found = std::find_if(begin(), end(), [object](const RefPtr<T>& entry) { return entry.get() == object; });
        return found == end() ? npos : static_cast<std::size_t>(found - begin());
    }
    bool contains(const T* object) const { return indexOf(object) != npos; }

    const_iterator begin() const { return objects.begin(); }
    const_iterator end() const { return objects.end(); }

    template <class Less> void stableSort(Less less) {
        // Entries that compare equal keep their order. `less` gets plain pointers and must be a
        // strict ordering.
        std::stable_sort(objects.begin(), objects.end(),
                         [&less](const RefPtr<T>& a, const RefPtr<T>& b) { return less(a.get(), b.get()); });
    }

private:
    std::vector<RefPtr<T>> objects;
};
