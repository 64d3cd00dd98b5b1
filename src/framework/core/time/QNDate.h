#pragma once

#include "framework/core/QNNumber.h"
#include "framework/core/coding/QNCoding.h"

#include <ctime>
#include <optional>
#include <string>

namespace quarn2d {

// A date of the device's clock: seconds since 1970 in UTC, with calendar fields in local time. Every date that the game
// saves or compares is one of these.
class QNDate : public QNCoding {
public:
    enum class StringFormat { Date = 1, Time = 2, DateTime = 3 };

    static QNDate* now() { return makeValue<QNDate>(); }
    static QNDate* create() { return now(); }
    static QNDate* createWithSecondsSinceNow(double seconds);
    static QNDate* createWithSecondsSince1970(double seconds);
    // Without a date it is the present time, and nothing is added.
    static QNDate* createWithSinceDate(const QNDate* date, double seconds);

    QNDate();
    explicit QNDate(const QNDate* other);

    double getSecondsSince1970() const { return seconds; }
    void addSeconds(double value) { setSeconds(seconds + value); }
    QNDate& operator+=(double value);
    QNDate operator+(double value) const;
    // No date counts as 1970.
    double timeIntervalSinceDate(const QNDate* other) const;
    double operator-(const QNDate* other) const { return timeIntervalSinceDate(other); }
    double operator-(const QNDate& other) const { return seconds - other.seconds; }

    // A comparison with no date is false, except that the two differ.
    bool isEqual(const QNDate& other) const { return QNNumber::isDoubleEqual(seconds, other.seconds); }
    bool isEqual(const QNDate* other) const { return other && (other == this || isEqual(*other)); }
    bool operator==(const QNDate& other) const { return isEqual(other); }
    bool operator==(const QNDate* other) const { return isEqual(other); }
    bool operator<(const QNDate& other) const { return seconds < other.seconds; }
    bool operator<(const QNDate* other) const { return other && *this < *other; }
    bool operator>(const QNDate& other) const { return seconds > other.seconds; }
    bool operator>(const QNDate* other) const { return other && *this > *other; }
    bool operator<=(const QNDate& other) const { return *this < other || isEqual(other); }
    bool operator<=(const QNDate* other) const { return other && *this <= *other; }
    bool operator>=(const QNDate& other) const { return *this > other || isEqual(other); }
    bool operator>=(const QNDate* other) const { return other && *this >= *other; }

    // Local time. Months count from 1, and weekdays from 1 for Monday to 7 for Sunday.
    int getYear() const { return loadTimestruct().tm_year + 1900; }
    int getMonth() const { return loadTimestruct().tm_mon + 1; }
    int getDay() const { return loadTimestruct().tm_mday; }
    int getHour() const { return loadTimestruct().tm_hour; }
    int getMinute() const { return loadTimestruct().tm_min; }
    int getSecond() const { return loadTimestruct().tm_sec; }
    int getWeekday() const;

    // Values out of range carry over: month 13 is the next January, day 0 the last of the month before. Fractions of a
    // second are dropped.
    void setDate(int year, int month, int day);
    void setYear(int year);
    void setMonth(int month);
    void setDay(int day);
    void setHour(int hour);
    void setMinute(int minute);
    void setSecond(int second);

    // Such as "2024-02-29 09:05:03", or one half of it.
    std::string getString(StringFormat format) const;

    void encodeWithCoder(QNCoder* coder) override;
    void initWithCoder(QNCoder* coder) override;

private:
    void setSeconds(double value);
    const std::tm& loadTimestruct() const;
    void setCalendar(std::tm fields);
    void setCalendarField(int std::tm::*field, int value);

    double seconds = 0;
    // The calendar fields of `seconds`, once one has been read.
    mutable std::optional<std::tm> timestruct;
};

}
