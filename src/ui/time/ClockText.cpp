#include "ui/time/ClockText.h"

#include <cstdio>

std::string longClockText(int seconds, char colon) {
    char text[32];
    std::snprintf(text, sizeof text, "%02d%c%02d%c%02d", seconds / 3600, colon, seconds / 60 % 60, colon, seconds % 60);
    return text;
}

std::string clockText(int seconds, char colon) {
    const std::string text = longClockText(seconds, colon);
    return seconds >= 3600 ? text : text.substr(text.find(colon) + 1);
}
