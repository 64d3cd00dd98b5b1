#pragma once

// Turns the times at which the display asks for a picture into frames, and frames into ticks. It tells how long a frame
// lasts for the game: the real time since the one before, of which its work up to its drawing counts for at most one
// interval. So a call that builds for seconds swallows no animation.
//
// On average there is one tick in each interval, whatever the display: a faster one has some of its frames left out,
// and after a slower one some frames have two ticks.
class FrameClock {
public:
    // False when the frame comes too soon and is left out; its time then goes to the next.
    bool begin(double now, double interval);
    void workDone(double now) { workEnd = now; }
    // The next frame has length 0.
    void restart() { running = false; }
    // Of the frame that has begun.
    double getLength() const { return length; }
    int getTicks() const { return ticks; }

private:
    void watchDisplay(double now, double interval);

    bool running = false;
    double start = 0;
    double workEnd = 0;
    double length = 0;
    int ticks = 1;
    // In intervals: what the ticks so far have left over.
    double rest = 0;
    // When the display has last asked, and how many intervals lie between two such times on average.
    double lastCall = 0;
    double displayPeriod = 1;
};
