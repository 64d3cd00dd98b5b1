#pragma once

#include "engine/app/Log.h"
#include "engine/base/Ref.h"

#include <utility>

namespace quarn2d {

// The common part of all layout values that are written down for several kinds of device or language. Of all that it is
// given, `Self` keeps the T that fits the running game exactly, and the next best; which is which is decided once, when
// a value is set.
template <class Self, class T> class QNFitValue : public Ref {
public:
    // Takes what the constructors take.
    template <class... Args> static Self* create(Args&&... args) {
        return makeValue<Self>(std::forward<Args>(args)...);
    }

    void clear() { hasExact = hasFallback = false; }

protected:
    void setExact(T value) {
        exactValue = std::move(value);
        hasExact = true;
    }
    void setFallback(T value) {
        fallbackValue = std::move(value);
        hasFallback = true;
    }
    bool isFallbackSet() const { return hasFallback; }

    const T& get() const { return hasFallback && !hasExact ? fallbackValue : exactValue; }
    // Says so in the log when no value was given.
    const T& get(const char* warning) const {
        if (!hasExact && !hasFallback) logLine("%s", warning);
        return get();
    }

private:
    T exactValue{};
    T fallbackValue{};
    bool hasExact = false;
    bool hasFallback = false;
};

}
