#pragma once

#include <optional>

// The device's clocks, in seconds. Whatever needs the time reads it here, so that a program that steps the frames by
// itself can put a clock of its own in their place.
class Clock {
public:
    // The system's, unless another stands in. For any thread.
    static Clock& current();
    // Borrowed; null brings the system's back.
    static void setStandIn(Clock* clock);

    virtual ~Clock() = default;

    // Since 1970 in UTC. The player can set it.
    virtual double getWallSeconds() const;
    // Since any moment, and never set back.
    virtual double getSteadySeconds() const;
    // Since the device was started. Nothing leaves the answer to the platform.
    virtual std::optional<double> getBootSeconds() const { return std::nullopt; }

    // The director tells of every frame of a fixed length, also of those that it holds.
    virtual void frameStepped(double /*seconds*/) {}
};
