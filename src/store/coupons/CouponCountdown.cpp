/*
 * Shows a coupon's percentage beside the time left, which has three displays at nearly the same
 * spot: hours with a unit, a clock, and a finished label. init creates all three and then calls
 * updateTime, which leaves one of them visible and asks for further ticks while time is left. The
 * bubble with the explanation is built at the first checkDisplayDetail and is shown and hidden
 * after that.
 */
#include "store/coupons/CouponCountdown.h"

#include "data/DataManager.h"
#include "data/DateUtil.h"
#include "data/offers/StoreCouponData.h"
#include "data/player/UserData.h"
#include "framework/core/time/QNTimerUtil.h"
#include "rewards/nodes/DetailBubble.h"
#include "store/coupons/CouponTag.h"
#include "ui/time/ClockText.h"
#include "ui/util/StringUtil.h"
#include "ui/words/Words.h"

namespace {

constexpr float kPercentX = -146;
constexpr TextStyle kTime{.size = 60, .color = {197, 74, 0}, .shadow = {{252, 255, 66}, {0, -2}}};
constexpr Fit kUnitSize(60, (Cjk | Vi)(55), Th(65));
constexpr Fit kUnitY(0, (Zh | Ko | Th)(2), (Zht | Ja)(-2));
constexpr Fit kFinishedSize(44, Ru(26), (Pt | Es)(35), It(38), Vi(33), Tr(32), Th(36));

struct Explanation {
    const char* key;
    Fit width;
    // Where the text wraps. It stays 60 to 80 units narrower than the bubble in each language, so
    // a change of one width calls for the other.
    Fit lineWidth;
};
constexpr Explanation kOfCoins{"Coupon.Hint.Coin", Fit(800, Fr(870), (De | It)(860)), Fit(720, (Fr | De | It)(800))};
constexpr Explanation kOfMoney{"Coupon.Hint.Money", Fit(800, Fr(870), De(910), It(890)),
                               Fit(720, Fr(800), De(850), It(830))};
// Languages whose explanation is set with a tighter line spacing and moved up by 4.
constexpr Languages kWordy = Ru | Es | Fr | Tr | Id;
constexpr TextStyle kExplanation{.size = Fit(50, Vi(48), Th(52))};

StoreCouponData* coupons() { return DataManager::currentUser()->getCouponData(); }

}

bool CouponCountdown::init(DisplayType coupon) {
    type = coupon;
    Sprite* background = frame("CouponCountdown/BG.png");
    setContentSize(background->getContentSize());
    setOpacityCascading(true);
    put(this, background);
    put(this, frame("CouponCountdown/Clock.png"), {43.5f, 1});
    put(this, digits(couponPercentText(percent()), {"CouponCountdown/PercentNum/", -3}), {kPercentX, 1});

    hours = put(this, group(), {165, 3});
    // Both start without a number. updateTime fills in the hours and places the unit after them.
    hoursNumber = put(hours, literal("", kTime.inFont(kNumberFont)));
    hoursUnit = put(hours, literal(quarn2d::QNTimerUtil::localizedUnitHoursShort(0, 0), kTime.sized(kUnitSize)));
    timeLabel = put(this, digits("", {"CouponCountdown/TimeNum/", -2}), {165, 1});
    finishedLabel = put(this, text("Common.Finished", kTime.sized(kFinishedSize)), {166, Fit(4, (Zht | Ja)(2))});
    updateTime();
    return true;
}

int CouponCountdown::percent() const {
    return type == DisplayType::Coin ? coupons()->getCoinCouponPercent() : coupons()->getMoneyCouponPercent();
}

// Picks the display from the seconds left: 7300 shows 2 hours, exactly 3600 still shows 1 hour,
// 3599.9 goes to the clock as 3599, and 0 or less shows the finished label. Fractions are cut off,
// so the hours are rounded down.
void CouponCountdown::updateTime(float) {
    const double end = type == DisplayType::Coin ? coupons()->getCoinEndTime() : coupons()->getMoneyEndTime();
    const double left = end - DateUtil::now();
    const bool runs = left > 0;
    const bool isLong = left >= kSecondsPerHour;
    finishedLabel->setVisible(!runs);
    timeLabel->setVisible(runs && !isLong);
    hours->setVisible(isLong);
    if (isLong) {
        hoursNumber->setString(std::to_string(static_cast<int>(left) / kSecondsPerHour));
        // Comes after setString, because the place of the unit depends on the width of the new
        // number.
        lineUp(hours, {{hoursNumber}, {hoursUnit, kUnitY}}, {.gap = 5, .maxWidth = 168});
    } else if (runs) {
        timeLabel->setString(clockText(static_cast<int>(left)));
    }
    // Passes on whether time is left, so ticks are asked for just as long as the coupon runs.
    tickWhile(this, runs, &CouponCountdown::updateTime);
}

void CouponCountdown::addDetailBubble() {
    const Explanation& explanation = type == DisplayType::Coin ? kOfCoins : kOfMoney;
    detailBubble = put(this, detailBubblePicture({explanation.width.get(), 240}), {kPercentX, -2},
                       {.from = At::Bottom, .anchor = At::Top});
    // Starts hidden, so that the check in checkDisplayDetail, which follows at once, takes the
    // first tap as a wish to show it.
    detailBubble->setVisible(false);
    LabelExt* label = put(detailBubble, literal("", kExplanation.wrapped(explanation.lineWidth, Fit(0, kWordy(-7)))),
                          {0, Fit(0, kWordy(4))});
    // The label was made empty and gets its text here, with the percentage filled in and set off
    // by a second colour. The number is not updated later.
    StringUtil::setHighlightStringForLabel(label, uiText(explanation.key, percent()), {195, 99, 37}, {58, 175, 0});
    put(detailBubble, picture("ValentineOffer/DetailArrow.webp"), {0, -5.5f}, {.from = At::Top});
}

void CouponCountdown::checkDisplayDetail() {
    if (!detailBubble) addDetailBubble();
    isDetailBubbleShowed() ? hideDetailBubble() : showDetailBubble();
}

void CouponCountdown::showDetailBubble() {
    // Does nothing until checkDisplayDetail has built the bubble.
    if (detailBubble) popIn(detailBubble, {.fadeInTime = 0.1f});
}

void CouponCountdown::hideDetailBubble() { popOut(detailBubble); }
