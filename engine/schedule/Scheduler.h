#pragma once

#include "engine/base/Ref.h"

#include <functional>
#include <memory>

class Node;

// Calls member functions of counted objects over time. A node's timers sleep with the node; those of any other object
// run until they are unscheduled, and such an object unschedules itself in its destructor. The scheduler keeps no
// reference to a target.
//
// The first call comes after one interval, or after the delay when one is given, and a function is called at most once
// a tick, with the time since its last call. The phase is kept: turns that were missed are dropped.
class Scheduler : public Ref {
public:
    using Function = void (Ref::*)(float);

    static constexpr int kForever = -1;

    Scheduler();
    ~Scheduler() override;

    // Replaces the timer when the function is already scheduled.
    template <class T> void schedule(void (T::*function)(float), T* target, float interval = 0, bool paused = false,
                                     int calls = kForever, float delay = 0) {
        add(static_cast<Function>(function), target, interval, paused, calls, delay);
    }
    template <class T> void unschedule(void (T::*function)(float), Ref* target) {
        remove(static_cast<Function>(function), target);
    }
    template <class T> bool isScheduled(void (T::*function)(float), const Ref* target) const {
        return contains(static_cast<Function>(function), target);
    }
    void unscheduleAll(Ref* target);
    // Time asleep does not count.
    void setAwake(Ref* target, bool awake);

    // Runs a function on the main thread at the start of the next tick, in the order posted. For any thread.
    void post(std::function<void()> function);

    // The director's part of a tick.
    void tick(double delta);

private:
    friend class Node;
    struct State;

    void add(Function function, Ref* target, float interval, bool paused, int calls, float delay);
    // Called every tick, and left alone by `unscheduleAll`.
    void addPermanent(Function function, Ref* target, bool paused);
    void remove(Function function, Ref* target);
    bool contains(Function function, const Ref* target) const;
    // The target is being destroyed.
    void forget(const Ref* target);

    std::unique_ptr<State> state;
};
