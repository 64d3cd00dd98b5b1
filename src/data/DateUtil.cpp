/*
 * Turns seconds since 1970 into calendar days and back. dateAt() leads from a moment to its
 * calendar fields, and midnightOf() from a year, month and day to the moment the day begins. The
 * parsers and midnightAfter() share the latter and differ in the conversion they hand it: timegm
 * for UTC, mktime for the device's time zone.
 */
#include "data/DateUtil.h"

#include "framework/core/QNString.h"
#include "framework/core/time/QNDateOnline.h"

#include <ctime>
#include <limits>

using namespace quarn2d;

namespace {

constexpr int kFirstCalendarYear = 1900;

using Conversion = std::time_t (*)(std::tm*);

// A new QNDate stands at the present, so its own seconds are taken off before the wanted ones are
// added.
QNDate dateAt(double seconds) {
    QNDate date;
    date.addSeconds(-date.getSecondsSince1970());
    date.addSeconds(seconds);
    return date;
}

bool midnightOf(int year, int month, int day, Conversion convert, double& seconds) {
    constexpr int kLowest = std::numeric_limits<int>::min();
    // The subtractions below would overflow for numbers this low. Otherwise 2024-12-25 becomes
    // year 124, month 11, day 25.
    if (year < kLowest + kFirstCalendarYear || month == kLowest) return false;
    // The date may lie in the other half of the year, so the conversion works out whether it has summer time. Where
    // that begins at midnight, some phones find no such moment: standard time then leads to the first one of the day.
    for (const int summerTime : {-1, 0}) {
        // Filled anew for each try, because the conversion rewrites the fields it is given.
        std::tm fields{};
        fields.tm_year = year - kFirstCalendarYear;
        fields.tm_mon = month - 1;
        fields.tm_mday = day;
        fields.tm_isdst = summerTime;
        const std::time_t result = convert(&fields);
        if (result == -1) continue;
        seconds = static_cast<double>(result);
        return true;
    }
    return false;
}

bool parseDate(const std::string& text, Conversion convert, double& seconds) {
    const std::vector<std::string> parts = QNString::componentsSeparatedByStringV(text, "-", false);
    if (parts.size() < 3) return false;
    return midnightOf(QNString::intValue(parts[0]), QNString::intValue(parts[1]), QNString::intValue(parts[2]), convert,
                      seconds);
}

}

double DateUtil::now() { return QNDate().getSecondsSince1970(); }

std::optional<double> DateUtil::serverTime() {
    if (!QNDateOnline::isUpdated()) return std::nullopt;
    return QNDateOnline::serverDate()->getSecondsSince1970();
}

double DateUtil::secondsUntil(double date) { return std::max(date - now(), 0.0); }

int DateUtil::yearOf(double date) { return dateAt(date).getYear(); }

bool DateUtil::isSameDay(double first, double second) {
    const QNDate a = dateAt(first);
    const QNDate b = dateAt(second);
    return a.getDay() == b.getDay() && a.getMonth() == b.getMonth() && a.getYear() == b.getYear();
}

int DateUtil::secondsToMidnight(double date) {
    const QNDate time = dateAt(date);
    // At 23:00:00 this is 86400 - 82800 = 3600. At midnight itself it is the whole 86400, not 0.
    return kDailySecondsPerDay -
           (time.getHour() * kSecondsPerHour + time.getMinute() * kSecondsPerMinute + time.getSecond());
}

double DateUtil::midnightAfter(double date, int days) {
    const QNDate day = dateAt(date);
    // Remains the answer if the conversion fails. A day past the end of the month is fine: 30
    // January and 3 days make 33 January, which mktime reads as 2 February.
    double midnight = date;
    parseLocalDate(day.getYear(), day.getMonth(), day.getDay() + days, midnight);
    return midnight;
}

bool DateUtil::parseUTCDate(const std::string& text, double& seconds) { return parseDate(text, timegm, seconds); }

bool DateUtil::parseLocalDate(const std::string& text, double& seconds) { return parseDate(text, mktime, seconds); }

bool DateUtil::parseLocalDate(int year, int month, int day, double& seconds) {
    return midnightOf(year, month, day, mktime, seconds);
}
