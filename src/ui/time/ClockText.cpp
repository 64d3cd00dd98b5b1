/*
 * Writes seconds as clock text with at least two digits per field; hours don't wrap into days, so
 * 360000 gives "100s00s00".
 */
#include "ui/time/ClockText.h"

#include "data/DateUtil.h"

#include <cstdio>

std::string longClockText(int seconds, char colon) {
    char text[32];
    std::snprintf(text, sizeof text, "%02d%c%02d%c%02d", seconds / kSecondsPerHour, colon,
                  seconds / kSecondsPerMinute % kMinutesPerHour, colon, seconds % kSecondsPerMinute);
    return text;
}

std::string clockText(int seconds, char colon) {
    const std::string text = longClockText(seconds, colon);
    // Cuts after the first colon: 3599 turns from "00s59s59" into "59s59".
    return seconds >= kSecondsPerHour ? text : text.substr(text.find(colon) + 1);
}
