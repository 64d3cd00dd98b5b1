#pragma once

#include <string>

// Notices when the game holds the player for good: a task of the home screen, a locked page of a level or a dialog with
// its buttons off has not changed for a long time, and there is nothing else to tap.
class Watchdog {
public:
    // In the game's seconds.
    static constexpr double kPatience = 30;

    // What holds the player at this moment, such as "the task MainTaskNewRoom"; empty when nothing does.
    static std::string whatHolds();

    // After every frame. Answers with what has held the player for too long, once.
    std::string pass(double seconds);
    // The game has shown that it goes on.
    void reset() { *this = {}; }

private:
    std::string holder;
    double heldFor = 0;
    double sinceLook = 0;
};
