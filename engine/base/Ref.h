#pragma once

#include <atomic>
#include <new>
#include <utility>

// The base of everything that is shared by counting references. An object starts with one reference; `autorelease`
// hands that one to the running thread's pool, which gives it back when the frame, or the outermost call from a foreign
// thread, has ended.
//
// Counted objects also live on the stack and as members: a copy starts with a count of its own, assignment keeps both
// counts.
class Ref {
public:
    Ref() = default;
    Ref(const Ref&) {}
    Ref& operator=(const Ref&) { return *this; }
    virtual ~Ref();

    void retain() const { references.fetch_add(1, std::memory_order_relaxed); }
    void release() const;
    Ref* autorelease();

    unsigned getReferenceCount() const { return references.load(std::memory_order_relaxed); }
    // Whether the destructor runs. Holding the object no longer keeps it alive then.
    bool isBeingDestroyed() const { return getReferenceCount() >= kDestruction; }

private:
    // Objects being destroyed count from here, far above what any living one reaches.
    static constexpr unsigned kDestruction = 1u << 31;

    mutable std::atomic<unsigned> references{1};
};

// Allocates a T and calls its `init`: an autoreleased object, or null when memory is short or `init` answers false.
template <class T, class... Args> T* make(Args&&... args) {
    T* object = new (std::nothrow) T();
    if (!object) return nullptr;
    if (!object->init(std::forward<Args>(args)...)) {
        object->release();
        return nullptr;
    }
    object->autorelease();
    return object;
}

// The same through an initialiser of another name: `makeWith<Sprite>(&Sprite::initWithFile, file)`.
template <class T, class Initialiser, class... Args> T* makeWith(Initialiser initialiser, Args&&... args) {
    T* object = new (std::nothrow) T();
    if (!object) return nullptr;
    if (!(object->*initialiser)(std::forward<Args>(args)...)) {
        object->release();
        return nullptr;
    }
    object->autorelease();
    return object;
}

// The same for values, which are complete once constructed.
template <class T, class... Args> T* makeValue(Args&&... args) {
    T* object = new (std::nothrow) T(std::forward<Args>(args)...);
    if (object) object->autorelease();
    return object;
}
