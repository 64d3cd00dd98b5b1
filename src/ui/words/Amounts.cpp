/*
 * Words a discount or a duration for the current language.
 */
#include "ui/words/Amounts.h"

#include "data/DateUtil.h"
#include "framework/core/time/QNTimerUtil.h"
#include "ui/words/Fit.h"

using quarn2d::QNTimerUtil;

std::string discountText(int percent) {
    return speaks(Chinese) ? std::to_string((100 - percent) / 10) : std::to_string(percent) + "%";
}

TimedAmount timedAmount(int minutes) {
    if (minutes < kMinutesPerHour) {
        return {QNTimerUtil::localizedMinutesNumber(minutes, 0), QNTimerUtil::localizedUnitMinutesShort(minutes, 0)};
    }
    // Hours are passed as 0 and the whole length as minutes: 90 goes in as (0, 90), not (1, 30).
    return {QNTimerUtil::localizedHoursNumber(0, minutes), QNTimerUtil::localizedUnitHoursShort(0, minutes)};
}
