#pragma once

#include "engine/base/RefVector.h"
#include "framework/core/QNRandom.h"

// One of a list, each as likely as the others; null from an empty list.
template <class T> T* pickAtRandom(const RefVector<T>& list) {
    return list.empty() ? nullptr : list[quarn2d::QNRandom::randomInt(static_cast<int>(list.size()) - 1)];
}

// The same, and it leaves the list.
template <class T> RefPtr<T> takeAtRandom(RefVector<T>& list) {
    if (list.empty()) return nullptr;
    const int index = quarn2d::QNRandom::randomInt(static_cast<int>(list.size()) - 1);
    RefPtr<T> taken = list[index];
    list.removeAt(index);
    return taken;
}
