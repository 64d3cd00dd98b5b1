#pragma once

#include "data/saves/SaveRoot.h"

// A live event that runs in windows of the device's clock. It stays open beyond its window until it is closed.
class TimedEvent : public SaveRoot {
public:
    virtual bool isOpen() const = 0;
    int getJoinNum() const { return joinNum; }

    // Also when the clock was set back to before the window.
    bool isExpired() const;
    // Both are 0 while closed, and before the window.
    double getEndDate() const;
    double getLeftTime() const;

protected:
    void startWindow(double duration);
    bool hasEndedWithin(double seconds) const;
    // Of two kinds that take turns, the first has the odd rounds, and is shown before the first round.
    bool isTurnOfFirstKind() const { return joinNum == 0 || joinNum % 2 != 0; }
    // A length from the remote configuration, where anything below 1 stands for the built-in one.
    static int secondsOr(int count, int unit, int builtIn);

    int joinNum = 0;
    double beginDate = 0;
    double endDate = 0;

private:
    bool hasBegun() const;
};
