/*
 * Implements the parts of the array that need more than a single call on the underlying RefVector,
 * chiefly range checks and random order.
 */
#include "framework/core/QNArray.h"

#include "engine/base/Random.h"
#include "framework/core/QNRandom.h"

namespace quarn2d {

// A negative capacity counts as 0, since it would become a huge size if converted to unsigned.
QNArray::QNArray(std::int64_t capacity) { objects.reserve(std::max<std::int64_t>(capacity, 0)); }

QNArray::QNArray(std::initializer_list<Ref*> list) {
    for (Ref* object : list) {
        if (!object) break;
        add(object);
    }
}

void QNArray::addObjectsFromArray(const QNArray* other) {
    if (other) add(other->objects);
}

void QNArray::insert(std::int64_t index, Ref* object) {
    if (index >= 0 && index <= count()) objects.insert(index, object);
}

void QNArray::swap(std::int64_t first, std::int64_t second) {
    // Each lookup gives null outside the list, so both indices are checked before anything moves.
    if (at(first) && at(second)) objects.swap(first, second);
}

void QNArray::randomSwapObjects() {
    RefVector<Ref> unplaced;
    std::swap(unplaced, objects);
    objects.reserve(unplaced.size());
    while (!unplaced.empty()) {
        int index = QNRandom::randomInt(static_cast<int>(unplaced.size()) - 1);
        // Added before it is removed from the other list, so the object is never without an owner.
        add(unplaced[index]);
        unplaced.removeAt(index);
    }
}

Ref* QNArray::getRandomObject() const { return empty() ? nullptr : at(::randomInt(0, static_cast<int>(count()) - 1)); }

}
