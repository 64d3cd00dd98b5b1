#pragma once

#include <mutex>
#include <string>

// The sound device that music and effects share. It is open while one of them holds an object of this class, unless the
// machine has none.
class SoundDevice {
public:
    SoundDevice();
    ~SoundDevice();
    SoundDevice(const SoundDevice&) = delete;
    SoundDevice& operator=(const SoundDevice&) = delete;

    bool isOpen() const { return open; }

    // Held during every call into the mixing library and while objects of this class come and go.
    static std::mutex& lock();
    // The whole file; empty unless its content is that of an mp3, an ogg or a wav.
    static std::string read(const std::string& file);
    // From 0 to 1 in the library's own steps.
    static int stepsOf(float volume);

private:
    bool open = false;
};
