/*
 * Opens the offer inside its yearly window and remembers that window's end, so that it cannot open
 * twice in it.
 */
#include "data/offers/holiday/YearlyOffer.h"

#include "data/DateUtil.h"

double YearlyOffer::midnightOf(int year, int month, int day) {
    double midnight = 0;
    DateUtil::parseLocalDate(year, month, day, midnight);
    return midnight;
}

bool YearlyOffer::enterHoliday(double now) {
    const double start = getOpenStartDate(DateUtil::yearOf(now));
    if (now < start || now - start >= openDuration || now <= lastCloseDate) return false;
    // This is the end of the window, not of the offer, which may be over sooner.
    lastCloseDate = start + openDuration;
    displayAvatar = isAvatarLocked(avatarID);
    return true;
}
