#pragma once

#include "engine/base/Ref.h"

#include <cstddef>
#include <type_traits>
#include <utility>

// Owns one reference to a counted object, or nothing.
template <class T> class RefPtr {
public:
    RefPtr() = default;
    RefPtr(std::nullptr_t) {}
    RefPtr(T* object) : object(object) { retain(); }
    RefPtr(const RefPtr& other) : RefPtr(other.object) {}
    RefPtr(RefPtr&& other) noexcept : object(std::exchange(other.object, nullptr)) {}
    template <class U>
    requires std::is_convertible_v<U*, T*> RefPtr(const RefPtr<U>& other) : RefPtr(other.get()) {}
    template <class U>
    requires std::is_convertible_v<U*, T*> RefPtr(RefPtr<U>&& other)
    noexcept : object(std::exchange(other.object, nullptr)) {}
    ~RefPtr() { release(); }

    // The new object is held before the old one is let go, so assigning an object that only the old one keeps alive is
    // safe, and so is a destructor that reads this pointer.
    RefPtr& operator=(RefPtr other) noexcept {
        std::swap(object, other.object);
        return *this;
    }

    // Takes over the reference that a `new` has made, without adding one.
    static RefPtr adopt(T* object) {
        RefPtr pointer;
        pointer.object = object;
        return pointer;
    }

    T* get() const { return object; }
    T* operator->() const { return object; }
    T& operator*() const { return *object; }
    operator T*() const { return object; }
    explicit operator bool() const { return object != nullptr; }

private:
    template <class U> friend class RefPtr;

    void retain() const {
        if (object) object->retain();
    }
    void release() const {
        if (object) object->release();
    }

    T* object = nullptr;
};

// `RefPtr(new Thing)` would count twice: this makes a counted object whose only reference is the pointer's.
template <class T, class... Args> RefPtr<T> makeRef(Args&&... args) {
    return RefPtr<T>::adopt(new T(std::forward<Args>(args)...));
}

// Borrows the object until the running frame ends: for results whose maker keeps no reference.
template <class T> T* autoreleased(const RefPtr<T>& object) {
    if (!object) return nullptr;
    object->retain();
    object->autorelease();
    return object.get();
}
