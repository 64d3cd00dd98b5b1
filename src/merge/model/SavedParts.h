#pragma once

#include "data/saves/SavedFields.h"
#include "engine/base/Geometry.h"
#include "engine/base/RefMap.h"
#include "engine/base/RefVector.h"

#include <string_view>

// Most parts of the merge map's files keep change marks of their own, so their owner asks them all before it saves, and
// tells them all afterwards. A part is a pointer that may be null, a list or a table.

template <class T, class Test> bool anyPart(const RefPtr<T>& part, Test test) { return part && test(*part); }

template <class T, class Test> bool anyPart(const RefVector<T>& parts, Test test) {
    return std::ranges::any_of(parts, [&](T* part) { return test(*part); });
}

template <class Key, class T, class Test> bool anyPart(const RefMap<Key, T>& parts, Test test) {
    return std::ranges::any_of(parts, [&](const auto& entry) { return test(*entry.second); });
}

template <class... Parts> bool haveChanges(const Parts&... parts) {
    return (anyPart(parts, [](const auto& part) { return part.isCoderNeed(); }) || ...);
}

template <class... Parts> void markSaved(const Parts&... parts) {
    const auto tell = [](auto& part) {
        part.coderCompleted();
        return false;
    };
    (anyPart(parts, tell), ...);
}

// Those of a list or a table that are worth saving.
template <class T, class Test> RefVector<T> partsWhere(const RefVector<T>& parts, Test test) {
    RefVector<T> kept;
    for (T* part : parts) {
        if (test(*part)) kept.append(part);
    }
    return kept;
}

template <class Key, class T> RefVector<T> partsOf(const RefMap<Key, T>& table) {
    RefVector<T> parts;
    parts.reserve(table.size());
    for (const auto& [key, part] : table) parts.append(part);
    return parts;
}

// A list of which only some parts are written. Its key is there even when none of them is.
template <class T, class Test, class... Args>
void describeListWhere(SavedFields& fields, std::string_view key, RefVector<T>& parts, Test test, const Args&... args) {
    if (fields.isReading()) return fields.list(key, parts, args...);
    if (parts.empty()) return;
    RefVector<T> written = partsWhere(parts, test);
    fields.alwaysList(key, written, args...);
}

// A point on the map is saved as two whole numbers, in hundredths.
void describePosition(SavedFields& fields, std::string_view keyX, std::string_view keyY, Vec2& position);
