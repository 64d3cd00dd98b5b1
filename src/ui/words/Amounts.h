#pragma once

#include <string>

// What a tag shows for so many per cent off: "30%", but in Chinese the tenths that are left to pay, "7". The word
// "Common.OFF" goes with either.
std::string discountText(int percent);

// How long a timed reward lasts: "45" and "m", or from an hour on "1.5" and "h".
struct TimedAmount {
    std::string number;
    std::string unit;
};
TimedAmount timedAmount(int minutes);
