/*
 * Replaces the global `new` and `delete` to count calls per thread and usable bytes over all
 * threads, which an Allocations object compares with its own beginning.
 */
#include "tests/support/Allocations.h"

#include <malloc.h>

#include <atomic>
#include <cstdlib>
#include <new>

namespace {

thread_local std::size_t allocations = 0;
std::atomic<std::size_t> bytes = 0;

}

void* operator new(std::size_t size, const std::nothrow_t&) noexcept {
    ++allocations;
    void* block = std::malloc(size);
    // When `malloc` fails, the usable size of null is 0 and nothing is added.
    bytes.fetch_add(malloc_usable_size(block), std::memory_order_relaxed);
    return block;
}

void* operator new(std::size_t size) {
    if (void* block = operator new(size, std::nothrow)) return block;
    throw std::bad_alloc();
}

void operator delete(void* block) noexcept {
    bytes.fetch_sub(malloc_usable_size(block), std::memory_order_relaxed);
    std::free(block);
}

void operator delete(void* block, std::size_t) noexcept { operator delete(block); }

Allocations::Allocations() : before(allocations) {}
std::size_t Allocations::count() const { return allocations - before; }
std::size_t Allocations::bytesInUse() { return bytes; }
