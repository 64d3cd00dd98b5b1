/*
 * Keeps all timers in one list, which a tick walks in the order of scheduling, and indexes them by
 * target for look-up and removal. A tick runs the posted functions first, then calls the timers
 * that are due, and frees the removed ones last. Removal only marks a timer and takes it out of
 * the index, so a called function may schedule and unschedule while the loop runs. The lock covers
 * the posted functions alone; the timers must stay on the thread that ticks.
 */
#include "engine/schedule/Scheduler.h"

#include "engine/base/RefPtr.h"
#include "engine/scene/Director.h"

#include <algorithm>
#include <cmath>
#include <mutex>
#include <unordered_map>
#include <vector>

namespace {

// A call that is due within this time counts as due.
constexpr double kTolerance = 0.0001;

unsigned currentTick() { return Director::sharedInstance()->getTickCount(); }

struct Timer {
    Ref* target = nullptr;
    Scheduler::Function function = nullptr;
    double interval = 0;
    int callsLeft = Scheduler::kForever;
    // On the timer's own clock, which stands still while it sleeps.
    double now = 0;
    double due = 0;
    double lastCall = 0;
    // The tick in which it was started or woken: it moves from the next one on.
    unsigned startTick = 0;
    bool asleep = false;
    bool permanent = false;
    bool removed = false;

    // Moves on, and tells whether a call is due.
    bool advance(double delta) {
        now += delta;
        return now + kTolerance >= due;
    }

    // The time to tell the function; the next call is due at the first multiple of the interval after now.
    float beginCall() {
        double since = now - lastCall;
        lastCall = now;
        // Missed turns are skipped without losing the phase: with an interval of 0.5, due at 0.5
        // and now at 1.7, floor(2.4) + 1 = 3 intervals are added, which makes it 2.0. The
        // tolerance must be the same as in `advance`: a call slightly early would otherwise leave
        // `due` where it is and come again in the next tick. With no interval, `due` stays in the
        // past and every tick calls.
        if (interval > 0) due += interval * (std::floor((now + kTolerance - due) / interval) + 1);
        // A negative count never falls, which makes kForever endless.
        if (callsLeft > 0) callsLeft--;
        return static_cast<float>(since);
    }
};

}

struct Scheduler::State {
    // In the order of scheduling. Removed timers stay until the tick is over, so that its loop can go on.
    std::vector<std::unique_ptr<Timer>> timers;
    // Points into `timers`, whose elements are allocated singly and so keep their addresses when
    // the list grows.
    std::unordered_map<const Ref*, std::vector<Timer*>> byTarget;
    bool anyRemoved = false;

    std::mutex lock;
    std::vector<std::function<void()>> posted;
    std::vector<std::function<void()>> running;

    Timer* find(Function function, const Ref* target) const {
        auto found = byTarget.find(target);
        if (found == byTarget.end()) return nullptr;
        for (Timer* timer : found->second) {
            if (timer->function == function) return timer;
        }
        return nullptr;
    }

    Timer& add(Function function, Ref* target, bool paused) {
        Timer& timer = *timers.emplace_back(std::make_unique<Timer>());
        timer.target = target;
        timer.function = function;
        timer.startTick = currentTick();
        timer.asleep = paused;
        byTarget[target].push_back(&timer);
        return timer;
    }

    template <class Wanted> void removeIf(const Ref* target, Wanted wanted) {
        auto found = byTarget.find(target);
        if (found == byTarget.end()) return;
        std::erase_if(found->second, [&](Timer* timer) {
            if (!wanted(*timer)) return false;
            // The timer leaves the index at once, so the same function can be scheduled anew
            // before the sweep.
            timer->removed = anyRemoved = true;
            return true;
        });
        if (found->second.empty()) byTarget.erase(found);
    }

    void runPosted() {
        {
            std::lock_guard guard(lock);
            // Swapping under the lock lets the functions run without it: one that posts another
            // does not block itself, and the new one waits for the next tick.
            running.swap(posted);
        }
        for (auto& function : running) function();
        running.clear();
    }

    void sweep() {
        if (!anyRemoved) return;
        std::erase_if(timers, [](const auto& timer) { return timer->removed; });
        anyRemoved = false;
    }
};

Scheduler::Scheduler() : state(std::make_unique<State>()) {}
Scheduler::~Scheduler() = default;

void Scheduler::add(Function function, Ref* target, float interval, bool paused, int calls, float delay) {
    // Comes before the check, so that scheduling with zero calls still ends the old timer.
    remove(function, target);
    if (!target || calls == 0) return;
    Timer& timer = state->add(function, target, paused);
    timer.interval = interval > 0 ? interval : 0;
    timer.callsLeft = calls;
    timer.due = delay > 0 ? delay : timer.interval;
}

void Scheduler::addPermanent(Function function, Ref* target, bool paused) {
    // Interval and due time stay zero, so it is called in each tick that finds it awake, from the
    // next one on.
    state->add(function, target, paused).permanent = true;
}

void Scheduler::remove(Function function, Ref* target) {
    state->removeIf(target, [function](const Timer& timer) { return timer.function == function; });
}

bool Scheduler::contains(Function function, const Ref* target) const { return state->find(function, target); }

void Scheduler::unscheduleAll(Ref* target) {
    state->removeIf(target, [](const Timer& timer) { return !timer.permanent; });
}

void Scheduler::forget(const Ref* target) {
    // Timers hold a plain pointer, so even the permanent ones must go before the target does. The
    // target serves as a key here and is not read.
    state->removeIf(target, [](const Timer&) { return true; });
}

void Scheduler::setAwake(Ref* target, bool awake) {
    auto found = state->byTarget.find(target);
    if (found == state->byTarget.end()) return;
    for (Timer* timer : found->second) {
        // Timers already in the wanted state are left alone: waking one again would renew its
        // start tick and cost it a tick.
        if (timer->asleep != awake) continue;
        timer->asleep = !awake;
        timer->startTick = currentTick();
    }
}

void Scheduler::post(std::function<void()> function) {
    std::lock_guard guard(state->lock);
    state->posted.push_back(std::move(function));
}

void Scheduler::tick(double delta) {
    const unsigned now = currentTick();
    state->runPosted();

    // Those added meanwhile start with the next tick.
    std::size_t count = state->timers.size();
    for (std::size_t i = 0; i < count; i++) {
        Timer& timer = *state->timers[i];
        // `advance` must stay last, since it moves the clock, which has to stand still for
        // sleeping timers and those begun in this tick.
        if (timer.removed || timer.asleep || timer.startTick == now || !timer.advance(delta)) continue;
        // Keeps the target alive until its function returns, even if that drops the last other
        // reference.
        RefPtr<Ref> target = timer.target;
        Function function = timer.function;
        float since = timer.beginCall();
        // Before the last call, not after it, so that the function can schedule itself again
        // without losing the new timer.
        if (timer.callsLeft == 0) remove(function, target);
        (target->*function)(since);
    }
    state->sweep();
}
