#pragma once

#include "engine/base/RefVector.h"
#include "framework/core/QNTypedLookup.h"

namespace quarn2d {

class QNDictionary;

// A list that keeps its objects alive. Null is never stored, and an index outside the list changes nothing and reads
// as null. Objects are told apart by identity, not by what they hold.
class QNArray : public Ref, public QNTypedLookup<QNArray, std::int64_t, QNDictionary> {
public:
    // Takes what the constructors take.
    template <class... Args> static QNArray* create(Args&&... args) {
        return makeValue<QNArray>(std::forward<Args>(args)...);
    }

    QNArray() = default;
    explicit QNArray(std::int64_t capacity);
    // Holds the objects up to the first null.
    template <std::convertible_to<Ref*>... Rest> explicit QNArray(Ref* first, const Rest&... rest)
        : QNArray(std::initializer_list<Ref*>{first, rest...}) {}
    explicit QNArray(std::initializer_list<Ref*> list);
    // Copies share the objects. Null gives an empty array.
    explicit QNArray(const RefVector<Ref>& objects) : objects(objects) {}
    explicit QNArray(const QNArray* other) { addObjectsFromArray(other); }

    std::int64_t count() const { return static_cast<std::int64_t>(objects.size()); }
    std::int64_t size() const { return count(); }
    bool empty() const { return objects.empty(); }

    void add(RefPtr<Ref> object) { objects.append(std::move(object)); }
    void add(const RefVector<Ref>& others) { objects.append(others); }
    void addObjectsFromArray(const QNArray* other);
    // An index equal to the count appends.
    void insert(std::int64_t index, Ref* object);
    void replace(std::int64_t index, Ref* object) { objects.replace(index, object); }
    // Takes out the first place that holds the object.
    void remove(const Ref* object) { objects.remove(object); }
    void removeAtIndex(std::int64_t index) { objects.removeAt(index); }
    void removeLast() { objects.removeLast(); }
    void clear() { objects.clear(); }
    void swap(std::int64_t first, std::int64_t second);
    void reverse() { objects.reverse(); }
    // Shuffles the list.
    void randomSwapObjects();

    Ref* objectAtIndex(std::int64_t index) const { return objects.at(index); }
    Ref* at(std::int64_t index) const { return objects.at(index); }
    Ref* operator[](std::int64_t index) const { return objects.at(index); }
    // −1 when the object is not there.
    std::int64_t getIndex(const Ref* object) const { return static_cast<std::int64_t>(objects.indexOf(object)); }
    bool contains(const Ref* object) const { return objects.contains(object); }
    // Null when empty.
    Ref* getRandomObject() const;

    auto begin() const { return objects.begin(); }
    auto end() const { return objects.end(); }

private:
    RefVector<Ref> objects;
};

}
