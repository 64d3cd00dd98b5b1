#pragma once

#include "engine/app/Clock.h"

#include <optional>
#include <string_view>

struct HttpResponse;

// All the time that the game can learn of, while this object lives: the phone's clocks and the time server, which
// answers every request of the game within the process. They go on together, and each can be set by itself.
class PhoneClock : public Clock {
public:
    enum class Pace {
        // Moves with the director's stepped frames, and stands still between them.
        Frames,
        RealTime,
    };

    PhoneClock(Pace pace, double secondsSince1970);
    ~PhoneClock() override;
    PhoneClock(const PhoneClock&) = delete;
    PhoneClock& operator=(const PhoneClock&) = delete;

    // The seconds since 1970 of "2025-03-12", "2025-03-12 18:30" or "2025-03-12 18:30:15" in local time.
    static std::optional<double> parse(std::string_view date);

    double getWallSeconds() const override { return wallOffset + getSteadySeconds(); }
    double getSteadySeconds() const override;
    std::optional<double> getBootSeconds() const override { return bootOffset + getSteadySeconds(); }
    double getServerSeconds() const { return serverOffset + getSteadySeconds(); }

    // On all clocks at once, without a frame.
    void pass(double seconds) { skipped += seconds; }
    // As a player who cheats does it: the others go on.
    void setWallSeconds(double seconds) { wallOffset = seconds - getSteadySeconds(); }
    void setBootSeconds(double seconds) { bootOffset = seconds - getSteadySeconds(); }
    // The game hears of it when it next asks the server.
    void setServerSeconds(double seconds) { serverOffset = seconds - getSteadySeconds(); }
    // Every request fails.
    void setOffline(bool value) { offline = value; }
    bool isOffline() const { return offline; }

    // All clocks as they were when this object was made, and online.
    void rewind();

    void frameStepped(double seconds) override;

private:
    HttpResponse answer() const;

    Pace pace;
    double startDate;
    double realStart = 0;
    double stepped = 0;
    double skipped = 0;
    double wallOffset = 0;
    double bootOffset = 0;
    double serverOffset = 0;
    bool offline = false;
};
