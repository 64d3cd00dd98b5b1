/*
 * Keeps a moment as seconds since 1970 and works out local calendar fields when they are asked
 * for. Getters and `getString` read them through `loadTimestruct`, which caches them. Calendar
 * setters change a copy of these fields and pass it to `setCalendar`, which turns it back into
 * seconds. Once a date is built, its seconds change through `setSeconds`, which also drops the
 * cache, so new code that changes them must go the same way.
 */
#include "framework/core/time/QNDate.h"

#include "engine/app/Clock.h"
#include "framework/core/coding/QNCoder.h"

namespace quarn2d {

namespace {

constexpr const char* kSecondsKey = "s";

}

QNDate* QNDate::createWithSecondsSinceNow(double seconds) {
    QNDate* date = now();
    date->addSeconds(seconds);
    return date;
}

QNDate* QNDate::createWithSecondsSince1970(double seconds) {
    QNDate* date = now();
    date->setSeconds(seconds);
    return date;
}

QNDate* QNDate::createWithSinceDate(const QNDate* date, double seconds) {
    return date ? createWithSecondsSince1970(date->seconds + seconds) : now();
}

QNDate::QNDate() : seconds(Clock::current().getWallSeconds()) {}

QNDate::QNDate(const QNDate* other) : seconds(other ? other->seconds : Clock::current().getWallSeconds()) {}

void QNDate::setSeconds(double value) {
    seconds = value;
    timestruct.reset();
}

QNDate& QNDate::operator+=(double value) {
    addSeconds(value);
    return *this;
}

QNDate QNDate::operator+(double value) const {
    QNDate date(this);
    date.addSeconds(value);
    return date;
}

double QNDate::timeIntervalSinceDate(const QNDate* other) const { return seconds - (other ? other->seconds : 0); }

const std::tm& QNDate::loadTimestruct() const {
    if (!timestruct) {
        // The cast drops the fraction, so 59.9 seconds show as second 59.
        std::time_t wholeSeconds = static_cast<std::time_t>(seconds);
        // By itself the conversion stays in the time zone in which the game was started.
        tzset();
        localtime_r(&wholeSeconds, &timestruct.emplace());
    }
    return *timestruct;
}

// `tm_wday` counts from 0 for Sunday, so 0 becomes 7 while Monday to Saturday keep 1 to 6.
int QNDate::getWeekday() const {
    int sinceSunday = loadTimestruct().tm_wday;
    return sinceSunday == 0 ? 7 : sinceSunday;
}

// Sets the three fields in one conversion, since separate setters could carry in between: on
// 2024-01-31, `setMonth(2)` alone means February 31 and lands on March 2.
void QNDate::setDate(int year, int month, int day) {
    std::tm fields = loadTimestruct();
    fields.tm_year = year - 1900;
    fields.tm_mon = month - 1;
    fields.tm_mday = day;
    setCalendar(fields);
}

void QNDate::setYear(int year) { setCalendarField(&std::tm::tm_year, year - 1900); }
void QNDate::setMonth(int month) { setCalendarField(&std::tm::tm_mon, month - 1); }
void QNDate::setDay(int day) { setCalendarField(&std::tm::tm_mday, day); }
void QNDate::setHour(int hour) { setCalendarField(&std::tm::tm_hour, hour); }
void QNDate::setMinute(int minute) { setCalendarField(&std::tm::tm_min, minute); }
void QNDate::setSecond(int second) { setCalendarField(&std::tm::tm_sec, second); }

// Takes the value as `std::tm` counts it, so callers have already shifted years by 1900 and months
// by 1.
void QNDate::setCalendarField(int std::tm::*field, int value) {
    std::tm fields = loadTimestruct();
    fields.*field = value;
    setCalendar(fields);
}

void QNDate::setCalendar(std::tm fields) {
    // Autumn repeats an hour, and only the old summer-time flag tells which of the two is meant.
    std::tm result = fields;
    // `mktime` rewrites its argument, the flag included, so it gets a copy and `fields` stays as
    // asked for a second try. Take noon in January moved to July, where summer time applies: the
    // old flag makes it 13:00 summer time, the flags differ, and the second call gives noon.
    std::time_t wholeSeconds = std::mktime(&result);
    if (result.tm_isdst != fields.tm_isdst) {
        // Summer time begins or ends between the old date and the new one.
        fields.tm_isdst = -1;
        wholeSeconds = std::mktime(&fields);
    }
    // `mktime` gives -1 for fields it cannot convert, and the date then stays as it was.
    if (wholeSeconds != -1) setSeconds(static_cast<double>(wholeSeconds));
}

std::string QNDate::getString(StringFormat format) const {
    const char* pattern = "%Y-%m-%d %H:%M:%S";
    if (format == StringFormat::Date) pattern = "%Y-%m-%d";
    if (format == StringFormat::Time) pattern = "%H:%M:%S";
    char text[64];
    // `strftime` returns the length without the closing zero, which is just what the string needs.
    return std::string(text, std::strftime(text, sizeof text, pattern, &loadTimestruct()));
}

void QNDate::encodeWithCoder(QNCoder* coder) { coder->encodeDoubleForKey(seconds, kSecondsKey); }

// Goes through `setSeconds` so that calendar fields read before the decoding are dropped.
void QNDate::initWithCoder(QNCoder* coder) { setSeconds(coder->decodeDoubleForKey(kSecondsKey, seconds)); }

}
