/*
 * Checks the badge that counts down to an end date, driven by a test clock. The expected texts
 * follow from the difference between the end date and the clock's wall time. The tests separate
 * three things: the text for a given time, the timer that renews it, and the layout around it. The
 * last one makes sure that frames between two ticks allocate no memory.
 */
#include "ui/time/TreasureCountdown.h"

#include "engine/text/Label.h"
#include "tests/support/Allocations.h"
#include "tests/support/TestClock.h"
#include "tests/support/pictures/Screen.h"
#include "tests/support/pictures/SkeletonFiles.h"
#include "tests/ui/time/TimePictures.h"
#include "ui/animation/SharedSkeletons.h"
#include "ui/animation/UISpineLoader.h"
#include "ui/animation/UISpineRes.h"
#include "ui/util/Fitted.h"

using quarn2d::QNLanguageType;

namespace {

constexpr UISpineFileID kClock = SharedSkeletons::TreasureCountdownAni;

class Countdown : public TimePictures {
protected:
    explicit Countdown(QNLanguageType language = QNLanguageType::English) : TimePictures(language) {
        // Badges take their digits from either folder, so both are filled.
        for (const char* folder : {"TreasureCountdown/TimeNum/", "TreasureCountdown/TimeNum5/"}) addDigits(folder);
    }
    // The skeleton is kept by a shared loader and would outlive the fixture.
    ~Countdown() override { UISpineLoader::sharedInstance()->unload(kClock); }

    double in(double seconds) const { return clock.getWallSeconds() + seconds; }
    TreasureCountdown* addBadge(double end, CountdownType type = CountdownType::Event) {
        return add(TreasureCountdown::create(end, type));
    }

    TestClock clock;
};

}

TEST_F(Countdown, TellsWhatIsLeft) {
    struct Case {
        double left;
        const char* text;
    };
    const Case cases[] = {{59, "00s59"},      {86399, "23s59s59"}, {86400, "1 day"},  {2 * 86400, "2 days"},
                          {90000, "1 d 1 h"}, {-1, "Finished"},    {3600, "01s00s00"}};
    TreasureCountdown* badge = addBadge(in(10));
    for (const Case& each : cases) {
        badge->setEndDateAndUpdate(in(each.left));
        EXPECT_EQ(readAll(badge), each.text);
    }
}

TEST_F(Countdown, StopsItsTimerAtTheEnd) {
    TreasureCountdown* badge = addBadge(in(-1));
    EXPECT_EQ(readAll(badge), "Finished");
    // Setting the date alone leaves the text as it is; the timer has to pick it up. After 1.1
    // seconds a day and almost half an hour remain, and as no full hour is left, only the day is
    // shown.
    badge->setEndDate(in(86400 + 1800));
    EXPECT_EQ(readAll(badge), "Finished") << "until the next second";
    seconds(1.1);
    EXPECT_EQ(readAll(badge), "1 day");
    EXPECT_TRUE(badge->isScheduled(&TreasureCountdown::updateTime));
    badge->setEndDateAndUpdate(in(-1));
    EXPECT_FALSE(badge->isScheduled(&TreasureCountdown::updateTime));
}

TEST_F(Countdown, RunsAgainWhenItIsShownAgain) {
    // The reference keeps the badge alive while it has no parent.
    RefPtr<TreasureCountdown> badge = addBadge(in(60));
    badge->startUpdateTime();
    badge->removeFromParent();
    scene->addChild(badge);
    // The tick comes after about one second, when between 30 and 31 seconds are left.
    badge->setEndDate(in(31.5));
    seconds(1.1);
    EXPECT_EQ(readAll(badge), "00s30");
}

TEST_F(Countdown, ShrinksLongTimesToItsWidth) {
    // 1e8 seconds are 1157 days and 9 hours, too wide for the badge. The text must be scaled to
    // the limit exactly, not merely below it.
    TreasureCountdown* badge = addBadge(in(1e8));
    const Node* time = badge->getChildren().back();
    EXPECT_LT(time->getScale(), 1);
    EXPECT_NEAR(time->getBoundingBox().size.width, fitted(280), 0.01);
}

TEST_F(Countdown, AStillClockMakesRoomForLongWords) {
    for (auto [speaking, shift] : {std::pair{QNLanguageType::English, 0}, {QNLanguageType::Russian, -8}}) {
        const GameLanguage one(speaking);
        TreasureCountdown* badge = addBadge(in(10), CountdownType::BlackFridayCard);
        const Node* picture = badge->getChildren().front();
        const float x = picture->getPositionX();
        // A second update must leave the picture where the first one put it, instead of adding the
        // shift again.
        for (int time = 0; time < 2; time++) {
            badge->setEndDateAndUpdate(in(-1));
            EXPECT_FLOAT_EQ(picture->getPositionX(), x + fitted(shift));
        }
    }
}

TEST_F(Countdown, CostsNothingBetweenTwoSeconds) {
    // The arm makes a full turn in a second, so the skeleton is moving while allocations are
    // counted.
    addSkeleton(sandbox, UISpineRes::getFilePrefix(kClock),
                SkeletonFiles::jsonWith(R"({"Countdown": {"bones": {"arm": {"rotation": [[0, 0], [1, 360]]}}}})"));
    const Screen screen({320, 180});
    for (int i = 0; i < 100; i++) {
        // Even badges have more than a day left and odd ones less than two hours, so both forms of
        // the text are covered.
        const double left = i % 2 ? 5000 : 90000;
        TreasureCountdown* badge = addBadge(in(left + i));
        badge->setPosition(static_cast<float>(i % 10) * 30, static_cast<float>(i / 10) * 15);
        badge->startUpdateTime();
    }
    // The first tick and the frames after it may still allocate. Counting starts only once they
    // are over.
    passUnseen(1.2);
    frames(3);
    const Allocations allocations;
    frames(20);
    EXPECT_EQ(allocations.count(), 0u);
}
