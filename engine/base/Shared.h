#pragma once

#include "engine/base/Ref.h"

#include <atomic>
#include <type_traits>

// The place of one shared object. `shared` below is the way to it.
class SharedSlot {
public:
    struct Recipe {
        void* (*make)();
        void (*setUp)(void* object);
        void (*end)(void* object);
    };

    void* get(const Recipe& recipe) {
        void* known = ready.load(std::memory_order_acquire);
        return known ? known : fill(recipe);
    }

    // A class with a private constructor or destructor names SharedSlot as its friend.
    template <class T> static void* make() { return new T(); }
    template <class T> static void end(void* object) {
        if constexpr (std::is_base_of_v<Ref, T>) {
            static_cast<T*>(object)->release();
        } else {
            delete static_cast<T*>(object);
        }
    }

private:
    friend void endSharedObjects();

    void* fill(const Recipe& recipe);

    // Other threads see the object only once it is set up.
    std::atomic<void*> ready = nullptr;
    void* object = nullptr;
    void (*ending)(void* object) = nullptr;
};

template <class T> inline SharedSlot sharedSlotOf;

// The one T of this run of the game, made when it is first asked for, on any thread. Every singleton, and all else that
// changes and belongs to no object, lives here instead of in a static variable, so that the game can be ended and
// started afresh within one process:
//
//     Lantern* Lantern::sharedInstance() { return shared<Lantern>(); }
//
// `setUp` is a member function that runs right after the constructor. Unlike that, it may ask for the object again:
//
//     return shared<Lantern, &Lantern::load>();
template <class T, auto setUp = nullptr> T* shared() {
    static constexpr SharedSlot::Recipe recipe{SharedSlot::make<T>,
                                               []([[maybe_unused]] void* object) {
                                                   if constexpr (!std::is_null_pointer_v<decltype(setUp)>)
                                                       (static_cast<T*>(object)->*setUp)();
                                               },
                                               SharedSlot::end<T>};
    return static_cast<T*>(sharedSlotOf<T>.get(recipe));
}

// Ends them all, the youngest first, as the end of the process would: a destructor saves nothing. No other thread may
// be in the game meanwhile.
void endSharedObjects();
