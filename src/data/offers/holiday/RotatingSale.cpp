/*
 * Decides which of several holidays a sale may open for, and what its products then hold.
 * enterHoliday goes through the windows in order, passes over those already used up, and stores
 * the holiday and its year. These two values are the memory that keeps a holiday from opening
 * twice, and the holiday also selects the rewards in the configuration.
 */
#include "data/offers/holiday/RotatingSale.h"

#include "data/Amounts.h"
#include "data/DateUtil.h"
#include "data/Lists.h"
#include "data/config/DataConfig.h"
#include "data/offers/holiday/HolidaySaleCfg.h"
#include "data/offers/holiday/HolidaySaleUtils.h"
#include "framework/core/time/QNDate.h"

namespace {

constexpr int kDefaultOpenDays = 18;
constexpr int kJanuary = 1;

int presentYearOf(HolidaySaleType holiday) {
    const quarn2d::QNDate today;
    // On January 3, 2025 the New Year sale still belongs to 2024, the year in which its window
    // began.
    return holiday == HolidaySaleType::NewYear && today.getMonth() == kJanuary ? today.getYear() - 1 : today.getYear();
}

}

bool RotatingSale::enterHoliday(double now) {
    // A clock that stands at or before the last opening opens nothing.
    if (now <= activeBeginDate) return false;
    for (const HolidayWindow& window : windows) {
        const int year = presentYearOf(window.holiday);
        // What was used up in another year does not count, so the years are compared first.
        if (year == activeHolidayYear && isHolidayTypeExpiredThisYear(window.holiday)) continue;
        const double start = getOpenStartDate(window.holiday, year);
        // A start of 0, for a date that could not be formed, fails the upper bound.
        if (now < start || now > start + getOpenDuration(window.holiday)) continue;
        type = window.holiday;
        activeHolidayYear = year;
        return true;
    }
    return false;
}

void RotatingSale::checkHolidayYear() {
    if (activeHolidayYear == 0 && activeBeginDate != 0) change(activeHolidayYear, DateUtil::yearOf(activeBeginDate));
}

bool RotatingSale::isHolidayTypeExpiredThisYear(HolidaySaleType holiday) {
    if (type == HolidaySaleType::None) return false;
    if (holiday == type) return true;
    checkHolidayYear();
    // After Thanksgiving 2024, which starts on November 20, New Year starts on December 26 and is
    // still to come. The other way round, Thanksgiving counts as expired.
    return getOpenStartDate(holiday, activeHolidayYear) <= getOpenStartDate(type, activeHolidayYear);
}

const HolidayWindow* RotatingSale::getWindow(HolidaySaleType holiday) const {
    const auto found = std::ranges::find(windows, holiday, &HolidayWindow::holiday);
    return found != windows.end() ? &*found : nullptr;
}

double RotatingSale::getOpenStartDate(HolidaySaleType holiday, int year) const {
    const HolidayWindow* window = getWindow(holiday);
    if (!window) return 0;
    // The holiday itself lies in the next year: for 2024, six days before January 1, 2025 gives
    // December 26, 2024.
    if (holiday == HolidaySaleType::NewYear) year = cappedSum(year, 1);
    return HolidaySaleUtils::getDateBefore(holiday, year, window->daysBefore * kDailySecondsPerDay);
}

double RotatingSale::getOpenDuration(HolidaySaleType holiday) const {
    const HolidayWindow* window = getWindow(holiday);
    return (window ? window->days : kDefaultOpenDays) * kDailySecondsPerDay;
}

RefVector<Reward> RotatingSale::getProductRewards(IAPProductID id) const {
    if (!products.contains(id)) return {};
    // Before any holiday has been entered, the contents are those of the first window.
    const HolidaySaleType holiday = type != HolidaySaleType::None ? type : windows.front().holiday;
    const auto* packs = DataConfig::sharedInstance()->getHolidaySaleCfg()->getHolidaySaleRewardsCfg(holiday);
    const IAPProductRewardsCfg* pack = packs ? packs->getProductRewards(id) : nullptr;
    return pack ? pack->getRewards() : RefVector<Reward>();
}

int RotatingSale::getRewardNum(IAPProductID id, RewardID reward) const {
    const RefVector<Reward> rewards = getProductRewards(id);
    const Reward* first = firstWith(rewards, &Reward::getID, reward);
    // Only the first reward with this ID counts; the numbers of several are not added up.
    return first ? first->getNum() : 0;
}

bool RotatingSale::containsReward(IAPProductID id, RewardID reward) const { return getRewardNum(id, reward) > 0; }
