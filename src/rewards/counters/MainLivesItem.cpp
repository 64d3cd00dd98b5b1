/*
 * Shows the number of lives on the heart and, beside it, the time left or a word for full.
 * updateLives() is the centre: it reads LivesData, picks one of three labels and decides whether
 * to go on ticking. The labels are made when first needed and then only shown or hidden. Change
 * and language events lead back to updateLives(), while a received life only plays the hit.
 */
#include "rewards/counters/MainLivesItem.h"

#include "app/ads/AdManager.h"
#include "data/DataManager.h"
#include "data/DateUtil.h"
#include "data/player/UserData.h"
#include "data/player/ads/VideoData.h"
#include "data/player/rewards/LivesData.h"
#include "engine/base/Truncate.h"
#include "framework/core/events/QNEventCenter.h"
#include "ui/places/Places.h"
#include "ui/time/ClockText.h"
#include "ui/time/LocalizedTime.h"
#include "ui/util/LanguageEvent.h"
#include "ui/words/Words.h"

using quarn2d::QNEventCenter;

namespace {

constexpr Spot kLivesAt{81, 96};
constexpr Vec2 kLivesAnchor(0.5f, 0.8f);
// By the number of characters.
constexpr float kLivesScales[] = {1, 0.9f, 0.78f};
// From this many hours on, whole days are shown instead of a clock.
constexpr int kHoursAsClock = 100;
constexpr float kClockMargin = 20;
constexpr float kDaysWidth = 275;
constexpr TextStyle kFull{.size = 63, .color = {170, 76, 62}};
constexpr Spot kFullAt{259, Fit(64, Zh(67), Zht(60), Ja(63), Ko(65), Vi(62))};

LivesData* lives() { return DataManager::currentUser()->getLivesData(); }

}

void MainLivesItem::notifyLivesChanged() { QNEventCenter::sharedInstance()->postEvent(kEventLivesChanged); }
void MainLivesItem::notifyLivesReceived() { QNEventCenter::sharedInstance()->postEvent(kEventLivesReceived); }

bool MainLivesItem::init(const Callback& callback) {
    if (!initPill({Type::Lives, Place::Lives, "MainTopInfo/CoinBG.png", "MainTopInfo/Lives.png", {40, 7}, 1}, callback))
        return false;
    addPlusMark({53, 15}, 1);
    livesLabel = put(icon, digits("", {"MainTopInfo/LivesNum/", unfitted(-1)}), kLivesAt,
                     {.from = At::BottomLeft, .anchor = kLivesAnchor});
    updateLives();
    listen(this, kEventLivesChanged, [this] { updateLives(); });
    listen(this, kEventLivesReceived, [this] { runHitAction(); });
    listen(this, kEventLanguageChanged, [this] { languageChanged(); });
    remindOfVideos();
    return true;
}

void MainLivesItem::updateLives() {
    // Brings the data up to the present moment before any of it is read below.
    lives()->updateLives();
    const bool isUnlimited = lives()->isDisplayInUnlimited();
    const std::string number = isUnlimited ? "U" : std::to_string(lives()->getDispalyNum());
    livesLabel->setString(number);
    // One character keeps full size, two such as 10 get 0.9, and three or more get 0.78. The
    // number is never empty, so the index does not fall below 0.
    livesLabel->setScale(kLivesScales[std::min(number.size(), std::size(kLivesScales)) - 1]);

    // Unlimited lives count down to their end, and missing lives to the next one. Only a full,
    // limited stock has nothing to count.
    const bool countsDown = isUnlimited || !lives()->isDisplayFull();
    if (countsDown) {
        const double left =
            (isUnlimited ? lives()->getDisplayUnlimitedTime() : lives()->getDisplayNextLivesTime()).first;
        // A time that has just run out can be negative, and is shown as zero.
        showTime(std::max(truncated<int>(left), 0));
    } else {
        showFull();
    }
    // Comes after the label is chosen, and ends the ticking as soon as the lives are full.
    tickWhile(this, countsDown, &MainLivesItem::updateCoolTime);
    updateReminder(false);
}

void MainLivesItem::showTime(int seconds) {
    const int hours = seconds / kSecondsPerHour;
    // At 99 hours the clock still shows. At 100 hours it gives way to 4 days, as the rest of a
    // started day is dropped.
    if (hours >= kHoursAsClock) return showDays(seconds / kDailySecondsPerDay);
    if (!timeLabel)
        timeLabel = put(background, digits("", {kDigits}), {getFreeMiddle(0, kClockMargin), 0}, {.from = At::Left});
    // Hours are written in front only if there are some: 26 hours and 184 seconds give "26s" and
    // then the clock text of 184 seconds.
    timeLabel->setString((hours > 0 ? std::to_string(hours) + "s" : "") + clockText(seconds % kSecondsPerHour));
    showOnly(timeLabel);
}

void MainLivesItem::showDays(int days) {
    if (!dayDisplay) {
        dayDisplay = put(background, LocalizedTime::createWithDays("", kDigits, false), {getFreeMiddle(0, 0), 0},
                         {.from = At::Left});
        dayDisplay->setOpacityCascading(true);
    }
    dayDisplay->updateWithDays(std::to_string(days));
    // Repeated after each new text, since a longer number or another language can change the
    // width.
    shrinkTo(dayDisplay, kDaysWidth);
    showOnly(dayDisplay);
}

void MainLivesItem::showFull() {
    if (!fullLabel) fullLabel = put(background, text("Common.Full", kFull), kFullAt, {.from = At::BottomLeft});
    showOnly(fullLabel);
}

void MainLivesItem::showOnly(const Node* shown) {
    // Labels that have not been needed yet are null and are skipped.
    for (Node* node : std::initializer_list<Node*>{timeLabel, dayDisplay, fullLabel}) {
        if (node) node->setVisible(node == shown);
    }
}

void MainLivesItem::languageChanged() {
    // The pointer is cleared as the label goes, so that showFull() and showDays() build a new one
    // in the new language. The clock has only digits and is kept.
    if (fullLabel) std::exchange(fullLabel, nullptr)->removeFromParent();
    if (dayDisplay) std::exchange(dayDisplay, nullptr)->removeFromParent();
    updateLives();
}

// Asks for the real state, not the displayed one: if the lives are already full, no badge appears
// even while the pill still shows fewer.
bool MainLivesItem::needDisplayReminder() {
    return !lives()->isInUnlimitedReal() && !lives()->isFullReal() &&
           DataManager::currentUser()->getVideoData()->shouldRemindLivesVideo() && AdManager::isAdVideoCached();
}

Vec2 MainLivesItem::getReminderPosition() { return fitted(170, 117); }
