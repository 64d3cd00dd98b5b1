#pragma once

#include "data/offers/holiday/HolidayOffer.h"
#include "data/offers/holiday/HolidaySaleType.h"
#include "data/player/rewards/Reward.h"

#include <span>

// The days in which a holiday's sale can open.
struct HolidayWindow {
    HolidaySaleType holiday;
    int daysBefore;
    int days;
};

// A sale that serves several holidays, each once a year and in the order of the calendar. What its products hold
// depends on the holiday.
class RotatingSale : public HolidayOffer {
public:
    // The running holiday, or else the last.
    HolidaySaleType getType() const { return type; }
    // Whether that holiday, or a later one, has had its sale in the year of the last.
    bool isHolidayTypeExpiredThisYear(HolidaySaleType holiday);

    // Of the window in which a holiday's sale can open. The start is 0 for a holiday that this sale does not serve.
    double getOpenStartDate(HolidaySaleType holiday, int year) const;
    double getOpenDuration(HolidaySaleType holiday) const;
    static double getOfferDuration(HolidaySaleType) { return kOfferDuration; }

    // Empty for other products, and for what is not configured.
    RefVector<Reward> getProductRewards(IAPProductID id) const;
    int getRewardCoins(IAPProductID id) const { return getRewardNum(id, RewardID::Coin); }
    int getRewardMoney(IAPProductID id) const { return getRewardNum(id, RewardID::Money); }
    bool containsRewardCoins(IAPProductID id) const { return containsReward(id, RewardID::Coin); }
    bool containsRewardMoney(IAPProductID id) const { return containsReward(id, RewardID::Money); }
    bool containsRewardMergeItem(IAPProductID id) const { return containsReward(id, RewardID::MergeItem); }
    bool containsRewardLives(IAPProductID id) const {
        return containsReward(id, RewardID::Lives) || containsReward(id, RewardID::UnlimitedLives);
    }

protected:
    // The windows are in the order in which they are tried.
    RotatingSale(quarn2d::QNCodingMark* mark, std::span<const HolidayWindow> windows, IAPProductRange products)
        : HolidayOffer(mark), windows(windows), products(products) {}

    bool enterHoliday(double now) override;
    // Saves of earlier versions have no year, only the date.
    void checkHolidayYear();
    int getRewardNum(IAPProductID id, RewardID reward) const;

    HolidaySaleType type = HolidaySaleType::None;
    // For New Year, that of its December.
    int activeHolidayYear = 0;

private:
    const HolidayWindow* getWindow(HolidaySaleType holiday) const;
    bool containsReward(IAPProductID id, RewardID reward) const;

    std::span<const HolidayWindow> windows;
    IAPProductRange products;
};
