#pragma once

#include <cstddef>

// Counts the calls of `new` on this thread since it was made.
class Allocations {
public:
    Allocations();
    std::size_t count() const;

private:
    std::size_t before;
};
