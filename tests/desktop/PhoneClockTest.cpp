/*
 * Moves a TestClock and compares the clocks the game reads: wall, server, boot and timer. They
 * must advance together, yet each can be set alone, and the server's time is taken over only by a
 * fetch, which fails while the clock is offline.
 */
#include "framework/core/time/QNDateBoot.h"
#include "framework/core/time/QNDateOnline.h"
#include "framework/core/time/QNDateTimer.h"
#include "tests/support/Stage.h"
#include "tests/support/TestClock.h"

using namespace quarn2d;

namespace {

class PhoneClockTest : public Stage {
protected:
    static std::string wall() { return QNDate().getString(QNDate::StringFormat::DateTime); }
    static std::string server() { return QNDateOnline::serverDate()->getString(QNDate::StringFormat::DateTime); }

    TestClock clock{"2025-12-24 18:00"};
};

}

TEST_F(PhoneClockTest, AllClocksFollowTheFramesEvenWhileTheGameIsHeld) {
    ASSERT_TRUE(clock.fetchServerTime());
    const QNDateBoot boot;
    const QNDateTimer timer;
    seconds(50);
    director.stop();
    seconds(10);
    clock.pass(hours(7));
    // 18:00:00 and 50 s, 10 s and 7 h make 01:01:00 on the next day. The 10 seconds count although
    // the director has been stopped.
    EXPECT_EQ(wall(), "2025-12-25 01:01:00");
    EXPECT_EQ(server(), wall());
    EXPECT_EQ(QNDateBoot().getSeconds() - boot.getSeconds(), hours(7) + 60);
    EXPECT_EQ(QNDateTimer() - timer, hours(7) + 60);
}

TEST_F(PhoneClockTest, EachClockCanBeSetByItself) {
    clock.setWallSeconds(TestClock::secondsOf("2030-01-01"));
    clock.fetchServerTime();
    EXPECT_EQ(wall(), "2030-01-01 00:00:00");
    // Setting the wall clock leaves the server's time as it was.
    EXPECT_EQ(server(), "2025-12-24 18:00:00");

    clock.setServerSeconds(TestClock::secondsOf("2026-06-01 08:30:15"));
    clock.setBootSeconds(5);
    clock.fetchServerTime();
    EXPECT_EQ(server(), "2026-06-01 08:30:15");
    EXPECT_EQ(QNDateBoot().getSeconds(), 5);
}

TEST_F(PhoneClockTest, NoServerAnswersWhileItIsOffline) {
    clock.setOffline(true);
    QNDateOnline::updateServerTime(20);
    frames(4);
    // The failed request must also end the update, so that the one below can begin.
    EXPECT_FALSE(QNDateOnline::isUpdating());
    EXPECT_FALSE(QNDateOnline::isUpdated());

    clock.setOffline(false);
    QNDateOnline::updateServerTime(20);
    frames(1);
    EXPECT_TRUE(QNDateOnline::isUpdated());
}
