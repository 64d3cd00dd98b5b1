#pragma once

#include <functional>
#include <string>

// The game goes on without a picture, frame, skeleton, sound or text that it cannot find. Whoever looks for one in vain
// says so here, for the tests to hear. Asking whether a thing exists is no such case, and neither is an empty name.
void reportMissing(const char* kind, const std::string& name);

// Hears "picture Alert/Close.webp", on any thread. An empty function ends that.
void setMissingListener(std::function<void(const std::string& what)> listener);

// While one lives, this thread only tries whether something is there, and nothing is reported.
class Probing {
public:
    Probing();
    ~Probing();
    Probing(const Probing&) = delete;
    Probing& operator=(const Probing&) = delete;
};
