/*
 * Ticks the scheduler without letting game time pass until the condition holds, and gives up after
 * 20 seconds of real time.
 */
#include "tests/support/Await.h"

#include "engine/scene/Director.h"
#include "engine/schedule/Scheduler.h"

#include <chrono>
#include <thread>

using namespace std::chrono_literals;

bool await(const std::function<bool()>& condition) {
    auto end = std::chrono::steady_clock::now() + 20s;
    while (!condition()) {
        if (std::chrono::steady_clock::now() > end) return false;
        Director::sharedInstance()->getScheduler()->tick(0);
        std::this_thread::sleep_for(1ms);
    }
    return true;
}
