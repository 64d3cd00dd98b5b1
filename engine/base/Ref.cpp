#include "engine/base/Ref.h"

#include "engine/base/AutoreleasePool.h"

Ref::~Ref() = default;

void Ref::release() const {
    // Whoever holds the only reference has nobody to agree with, which is quicker.
    bool isLast =
        references.load(std::memory_order_acquire) == 1 || references.fetch_sub(1, std::memory_order_acq_rel) == 1;
    if (!isLast) return;
    // What a destructor calls may hold the object for a while and let it go again.
    references.store(kDestruction, std::memory_order_relaxed);
    delete this;
}

Ref* Ref::autorelease() {
    AutoreleasePool::add(this);
    return this;
}
