#pragma once

#include <functional>
#include <type_traits>

// Calls back, if there is anything to call. The function is a copy, since its owner may replace it, or be gone, in that
// very call.
template <class... Args> void tell(std::function<void(Args...)> callback, std::type_identity_t<Args>... args) {
    if (callback) callback(args...);
}
