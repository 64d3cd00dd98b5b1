/*
 * Stands in for the engine's clock and its HTTP client from constructor to destructor. One steady
 * time drives all clocks, and each adds an offset of its own, so setting one leaves the others
 * alone. The server's JSON answer is built from the same time, in milliseconds.
 */
#include "desktop/PhoneClock.h"

#include "engine/net/HttpClient.h"

#include <cmath>
#include <ctime>
#include <string>

namespace {

constexpr double kBootSecondsAtStart = 1000;
constexpr const char* kDateForms[] = {"%Y-%m-%d", "%Y-%m-%d %H:%M", "%Y-%m-%d %H:%M:%S"};

}

PhoneClock::PhoneClock(Pace pace, double secondsSince1970) : pace(pace), startDate(secondsSince1970) {
    rewind();
    Clock::setStandIn(this);
    HttpClient::setStandIn([this](const HttpRequest&) { return answer(); });
}

PhoneClock::~PhoneClock() {
    Clock::setStandIn(nullptr);
    HttpClient::setStandIn(nullptr);
}

std::optional<double> PhoneClock::parse(std::string_view date) {
    const std::string text(date);
    for (const char* form : kDateForms) {
        std::tm fields = {};
        const char* rest = strptime(text.c_str(), form, &fields);
        // A form must use up the whole text: for "2025-03-12 18:30" the first stops before the
        // time, and the second matches.
        if (!rest || *rest) continue;
        // Lets mktime work out whether daylight saving time holds on that date.
        fields.tm_isdst = -1;
        return static_cast<double>(std::mktime(&fields));
    }
    return std::nullopt;
}

// In whole microseconds, so that sixty frames make exactly a second.
double PhoneClock::getSteadySeconds() const {
    // The qualified call reads the base class's clock; an unqualified one would call this method
    // without end.
    const double running = pace == Pace::Frames ? stepped : Clock::getSteadySeconds() - realStart;
    return std::round((running + skipped) * 1e6) / 1e6;
}

void PhoneClock::rewind() {
    realStart = Clock::getSteadySeconds();
    stepped = skipped = 0;
    wallOffset = serverOffset = startDate;
    bootOffset = kBootSecondsAtStart;
    offline = false;
}

void PhoneClock::frameStepped(double seconds) { stepped += seconds; }

HttpResponse PhoneClock::answer() const {
    if (offline) return {};
    const std::string milliseconds = std::to_string(std::llround(getServerSeconds() * 1000));
    return {.succeeded = true, .status = 200, .body = R"({"servertimestamp": )" + milliseconds + "}"};
}
