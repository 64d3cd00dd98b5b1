#include "ui/time/ClockText.h"

#include <cstdio>

std::string clockText(int seconds) {
    char text[32];
    const int hours = seconds / 3600;
    const int minutes = seconds / 60 % 60;
    if (hours > 0) {
        std::snprintf(text, sizeof text, "%02ds%02ds%02d", hours, minutes, seconds % 60);
    } else {
        std::snprintf(text, sizeof text, "%02ds%02d", minutes, seconds % 60);
    }
    return text;
}
