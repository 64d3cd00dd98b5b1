#pragma once

#include <string>

// Takes the place of the sound device and ends the players with it. The sound's own time passes only while it is being
// listened to.
class SoundRecorder {
public:
    // A wav whose every sample has the same value, so that the sum of what is heard tells what plays.
    static std::string constantWave(int level, int samples = 4410);

    SoundRecorder();
    ~SoundRecorder();
    SoundRecorder(const SoundRecorder&) = delete;
    SoundRecorder& operator=(const SoundRecorder&) = delete;

    // The sample heard some 0.1 s after all that has been asked so far.
    int listen();

private:
    int source = -1;
    int sink = -1;
};
