#include "engine/base/Shared.h"

#include "engine/base/AutoreleasePool.h"

#include <mutex>
#include <vector>

namespace {

struct Registry {
    std::recursive_mutex lock;
    std::vector<SharedSlot*> filled;
};

// Never freed: other threads may still ask while the program ends.
Registry& registry() {
    static Registry& registry = *new Registry;
    return registry;
}

}

void* SharedSlot::fill(const Recipe& recipe) {
    std::lock_guard guard(registry().lock);
    if (object) return object;
    object = recipe.make();
    ending = recipe.end;
    recipe.setUp(object);
    // After those that it has asked for meanwhile, so that they outlive it.
    registry().filled.push_back(this);
    ready.store(object, std::memory_order_release);
    return object;
}

// A destructor may ask for an object that has ended. That one is made anew, and ends in its turn.
void endSharedObjects() {
    std::lock_guard guard(registry().lock);
    std::vector<SharedSlot*>& filled = registry().filled;
    for (AutoreleasePool::drain(); !filled.empty(); AutoreleasePool::drain()) {
        SharedSlot* slot = filled.back();
        filled.pop_back();
        slot->ending(slot->object);
        slot->ready = slot->object = nullptr;
    }
}
