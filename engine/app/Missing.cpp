/*
 * Passes on the names of things not found to one listener shared by all threads, unless the
 * reporting thread is probing.
 */
#include "engine/app/Missing.h"

#include <mutex>

namespace {

struct Hearing {
    std::mutex lock;
    std::function<void(const std::string&)> listener;
};

// Never freed: other threads may still report while the program ends.
Hearing& hearing() {
    static Hearing& hearing = *new Hearing;
    return hearing;
}

// A count, not a flag, so that nested probes work: reports resume when the outermost ends.
thread_local int probes = 0;

}

void reportMissing(const char* kind, const std::string& name) {
    if (probes > 0 || name.empty()) return;
    std::lock_guard guard(hearing().lock);
    // Called under the lock, so the listener must not set a listener or report a name itself.
    if (hearing().listener) hearing().listener(kind + (' ' + name));
}

void setMissingListener(std::function<void(const std::string&)> listener) {
    std::lock_guard guard(hearing().lock);
    hearing().listener = std::move(listener);
}

Probing::Probing() { probes++; }
Probing::~Probing() { probes--; }
