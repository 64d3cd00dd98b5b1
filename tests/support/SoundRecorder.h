#pragma once

// Takes the place of the sound device and ends the players with it. The sound's own time passes only while it is being
// listened to.
class SoundRecorder {
public:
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
