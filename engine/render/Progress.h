#pragma once

// A second base of what shows a percentage, from 0 to 100: loading bars and progress timers.
class Progress {
public:
    virtual ~Progress() = default;
    virtual float getPercent() const = 0;
    virtual void setPercent(float percent) = 0;
};
