#pragma once

#include <cstddef>

// Counts the calls of `new` on this thread since it was made.
class Allocations {
public:
    Allocations();
    std::size_t count() const;
    // What `new` has given to all threads, and `delete` has not taken back yet.
    static std::size_t bytesInUse();

private:
    std::size_t before;
};
