#include "engine/base/AutoreleasePool.h"

#include "engine/base/Ref.h"

#include <vector>

namespace {

struct ThreadPool {
    std::vector<Ref*> objects;
    int depth = 0;
    bool isMain = false;

    ~ThreadPool() { drain(); }

    // A destructor may autorelease in turn, so this goes on until nothing is left.
    void drain() {
        std::vector<Ref*> batch;
        while (!objects.empty()) {
            batch.clear();
            batch.swap(objects);
            for (Ref* object : batch) object->release();
        }
        // The larger buffer is kept, so that a steady frame allocates nothing.
        if (batch.capacity() > objects.capacity()) {
            batch.clear();
            objects.swap(batch);
        }
    }
};

ThreadPool& pool() {
    thread_local ThreadPool pool;
    return pool;
}

}

void AutoreleasePool::add(Ref* object) { pool().objects.push_back(object); }

void AutoreleasePool::drain() { pool().drain(); }

void AutoreleasePool::setMainThread() { pool().isMain = true; }

AutoreleasePool::Scope::Scope() { pool().depth++; }

AutoreleasePool::Scope::~Scope() {
    ThreadPool& own = pool();
    if (--own.depth == 0 && !own.isMain) own.drain();
}
