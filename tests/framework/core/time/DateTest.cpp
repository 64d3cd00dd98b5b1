/*
 * Checks calendar dates, their comparison and saving, and the two clocks that measure intervals.
 * The time zone is an environment variable of the whole process, so the DateTest fixture sets UTC
 * before and after each test, and single tests switch to other zones. Most dates come from at(),
 * which sets the fields one after another and thereby exercises the setters as well. Expected
 * values are given as seconds since 1970 or as formatted text.
 */
#include "framework/core/time/QNDate.h"

#include "framework/core/coding/QNCoder.h"
#include "framework/core/time/QNDateBoot.h"
#include "framework/core/time/QNDateTimer.h"
#include "tests/support/phone/RecordedPhone.h"

#include <gtest/gtest.h>

#include <cstdlib>

using namespace quarn2d;
using Format = QNDate::StringFormat;

namespace {

// This changes the environment and nothing else, so QNDate has to notice a new zone by itself.
void setZone(const char* zone) { setenv("TZ", zone, 1); }

QNDate* at(int year, int month, int day, int hour = 0, int minute = 0, int second = 0) {
    // Starting from a fixed moment leaves no fraction or field of the present time in the result.
    QNDate* date = QNDate::createWithSecondsSince1970(0);
    date->setDate(year, month, day);
    date->setHour(hour);
    date->setMinute(minute);
    date->setSecond(second);
    return date;
}

}

class DateTest : public testing::Test {
protected:
    DateTest() { setZone("UTC0"); }
    ~DateTest() override { setZone("UTC0"); }
};

TEST_F(DateTest, ReadsTheCalendarFromMondayToSunday) {
    const QNDate* leapDay = at(2024, 2, 29, 9, 5, 3);
    EXPECT_EQ(leapDay->getSecondsSince1970(), 1709197503);
    EXPECT_EQ(leapDay->getYear(), 2024);
    EXPECT_EQ(leapDay->getMonth(), 2);
    EXPECT_EQ(leapDay->getDay(), 29);
    EXPECT_EQ(leapDay->getWeekday(), 4);
    EXPECT_EQ(leapDay->getString(Format::Date), "2024-02-29");
    EXPECT_EQ(leapDay->getString(Format::Time), "09:05:03");
    EXPECT_EQ(leapDay->getString(Format::DateTime), "2024-02-29 09:05:03");
    EXPECT_EQ(at(2024, 3, 3)->getWeekday(), 7);
    EXPECT_EQ(at(2024, 3, 4)->getWeekday(), 1);
}

TEST_F(DateTest, FieldsOutOfRangeCarryOver) {
    // 2023 has no 29 February, so the surplus day runs into March. Month 13, day 0 and hour 24
    // carry over in the same way.
    EXPECT_EQ(at(2023, 2, 29)->getString(Format::Date), "2023-03-01");
    EXPECT_EQ(at(2023, 13, 1)->getString(Format::Date), "2024-01-01");
    EXPECT_EQ(at(2024, 3, 0)->getString(Format::Date), "2024-02-29");
    EXPECT_EQ(at(2024, 12, 31, 24)->getString(Format::DateTime), "2025-01-01 00:00:00");

    // 1000.75 seconds are 16 minutes and 40.75 seconds; with the seconds at 0, 16 times 60 remain.
    QNDate* date = QNDate::createWithSecondsSince1970(1000.75);
    date->setSecond(0);
    EXPECT_EQ(date->getSecondsSince1970(), 960) << "the fraction is dropped";
}

TEST_F(DateTest, FollowsThePlayerIntoAnotherTimeZone) {
    EXPECT_EQ(QNDate::createWithSecondsSince1970(0)->getHour(), 0);
    // The sign in TZ is the reverse of the usual one: "JST-9" lies nine hours ahead of UTC.
    setZone("JST-9");
    EXPECT_EQ(QNDate::createWithSecondsSince1970(0)->getHour(), 9);
}

// Daily rewards count from midnight to midnight.
TEST_F(DateTest, AMidnightStaysOneAcrossAChangeOfClocks) {
    setZone("CET-1CEST,M3.5.0,M10.5.0/3");
    QNDate* date = at(2024, 3, 30);
    // Clocks go forward on 31 March 2024. Day 32 is 1 April, and adding 24 hours to the midnight
    // before would give one o'clock.
    for (int day : {31, 32}) {
        date->setDay(day);
        EXPECT_EQ(date->getHour(), 0);
    }
    EXPECT_EQ(date->getString(Format::DateTime), "2024-04-01 00:00:00");
    // Back to winter time: with the summer offset carried along, this would be 23:00 on 31
    // October.
    date->setMonth(11);
    EXPECT_EQ(date->getString(Format::DateTime), "2024-11-01 00:00:00");
}

TEST_F(DateTest, StaysOnItsSideOfTheHourThatAutumnRepeats) {
    setZone("CET-1CEST,M3.5.0,M10.5.0/3");
    // On 25 October 2026 the clock shows 02:39 twice, first in summer time and an hour later in
    // winter time. This is the second, and 3600 seconds earlier is the first.
    constexpr double kSecondTimeRound = 1792892340;
    for (double seconds : {kSecondTimeRound - 3600, kSecondTimeRound}) {
        for (int monthBefore : {1, 7}) {
            // The result is not used. Working out a date in winter or in summer beforehand makes
            // sure that an offset remembered from an earlier conversion does not decide which side
            // is taken.
            at(2026, monthBefore, 1);
            QNDate* date = QNDate::createWithSecondsSince1970(seconds + 30);
            date->setSecond(0);
            EXPECT_EQ(date->getSecondsSince1970(), seconds);
        }
    }
}

TEST_F(DateTest, ComparesWithDatesAndWithNone) {
    QNDate* date = QNDate::createWithSecondsSince1970(1700000000);
    // One microsecond is enough to tell two dates apart; doubles of this size lie about a quarter
    // of that from each other.
    QNDate* later = QNDate::createWithSinceDate(date, 0.000001);
    QNDate* none = nullptr;
    EXPECT_TRUE(*date<*later&& * date <= later&& * later> date && *later >= *date && *date != *later);
    EXPECT_TRUE(*date == date && *date == QNDate(date) && *date <= date && *date >= *date);
    EXPECT_TRUE(*date != none);
    // Every ordering with none is false, so "not less" does not imply "greater or equal".
    EXPECT_FALSE(*date == none || *date < none || *date <= none || *date > none || *date >= none);

    EXPECT_EQ((*date + 90) - date, 90);
    EXPECT_EQ(date->timeIntervalSinceDate(none), 1700000000);
    // None counts as 1970 here: 100 seconds after it lie far before now. If it meant the present,
    // the difference would be about 100.
    EXPECT_LT(*QNDate::createWithSinceDate(none, 100) - QNDate::now(), 50);
}

TEST_F(DateTest, IsSavedWithItsFraction) {
    QNCoder coder;
    at(2024, 2, 29)->encodeWithCoder(&coder);
    QNDate date;
    // Works out the calendar of the present first, so that fields kept from before the decoding
    // would show in the string.
    date.getYear();
    date.initWithCoder(&coder);
    EXPECT_EQ(date.getString(Format::Date), "2024-02-29");

    QNDate::createWithSecondsSince1970(1700000000.123456)->encodeWithCoder(&coder);
    date.initWithCoder(&coder);
    QNCoder empty;
    date.initWithCoder(&empty);
    EXPECT_EQ(date.getSecondsSince1970(), 1700000000.123456) << "nothing saved, nothing changed";
}

TEST(DateTimer, MeasuresBetweenPoints) {
    QNDateTimer start;
    QNDateTimer* end = QNDateTimer::createWithSinceDate(&start, 1.5);
    EXPECT_EQ(end->timeIntervalSinceDate(start), 1.5);
    EXPECT_EQ((*end + 1) - end, 1);
    EXPECT_GE(QNDateTimer() - start, 0);
    // For the timer none means now, not 1970 as for QNDate.
    EXPECT_LE(start - nullptr, 0) << "none stands for now";
}

TEST(DateBoot, AsksTheDevice) {
    RecordedPhone phone;
    phone.setSecondsSinceBoot(1234.5);
    EXPECT_EQ(QNDateBoot::now()->getSeconds(), 1234.5);
    // A negative answer from the device is passed on as it is, so callers can recognise it.
    phone.setSecondsSinceBoot(-1);
    EXPECT_LT(QNDateBoot().getSeconds(), 0);
}
