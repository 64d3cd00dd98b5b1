#include "engine/base/Ref.h"

#include "engine/base/AutoreleasePool.h"

Ref::~Ref() = default;

void Ref::release() const {
    if (references.fetch_sub(1, std::memory_order_acq_rel) != 1) return;
    // What a destructor calls may hold the object for a while and let it go again.
    references.store(1, std::memory_order_relaxed);
    delete this;
}

Ref* Ref::autorelease() {
    AutoreleasePool::add(this);
    return this;
}
