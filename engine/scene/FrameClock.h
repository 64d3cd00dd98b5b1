#pragma once

// Tells how long a frame lasts for the game: the real time since the one before, of which its work up to its drawing
// counts for at most one interval. So a call that builds for seconds swallows no animation.
class FrameClock {
public:
    // False when the frame comes too soon and is left out; its time then goes to the next.
    bool begin(double now, double interval);
    void workDone(double now) { workEnd = now; }
    // The next frame has length 0.
    void restart() { running = false; }
    // The length of the frame that has begun.
    double getLength() const { return length; }

private:
    bool running = false;
    double start = 0;
    double workEnd = 0;
    double length = 0;
};
