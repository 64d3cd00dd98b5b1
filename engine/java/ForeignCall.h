#pragma once

#include "engine/base/AutoreleasePool.h"

#include <mutex>
#include <shared_mutex>

// Opened first by whatever Java calls from threads of its own: the game does not end before the call is over.
class ForeignCall {
public:
    ForeignCall() : stay(door()) {}

    // Waits for the calls under way, and keeps new ones waiting for as long as the answer lives.
    [[nodiscard]] static std::unique_lock<std::shared_mutex> keepOut() { return std::unique_lock(door()); }

private:
    static std::shared_mutex& door();

    std::shared_lock<std::shared_mutex> stay;
    // Goes first, with what the call has autoreleased.
    AutoreleasePool::Scope scope;
};
