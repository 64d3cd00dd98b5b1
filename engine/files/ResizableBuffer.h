#pragma once

#include <cstddef>

// A second base of what a whole file can be read into.
class ResizableBuffer {
public:
    virtual ~ResizableBuffer() = default;
    virtual void resize(std::size_t size) = 0;
    virtual void* buffer() const = 0;
};
