#include "engine/base/Ref.h"

#include "engine/base/AutoreleasePool.h"

Ref::~Ref() = default;

void Ref::release() const {
    if (references.fetch_sub(1, std::memory_order_acq_rel) == 1) delete this;
}

Ref* Ref::autorelease() {
    AutoreleasePool::add(this);
    return this;
}
