#include "events/daily/bonus/DailyBonusButton.h"

#include "ui/words/Words.h"

namespace {

constexpr const char* kGreyPlate = "DailyBonusAlert/ButtonDisable.png";
constexpr LoadingFace kLoading{.plate = kGreyPlate,
                               .spinner = "DailyBonusAlert/IconLoading.png",
                               .size = Fit(88, (Es | Tr | Pt)(80), Th(83), Ja(75), (It | Fr)(78)),
                               .captionAt = {4, Fit(9, Zh(11), (Zht | Th | Ja)(5), Vi(7), Ru(13))}};
constexpr Button kClaim{.frame = "DailyBonusAlert/ButtonNormal.png",
                        .key = "Common.Button.Claim",
                        .style = greenCaption(Fit(100, Cjk(88), (Tr | Vi)(93))),
                        .captionAt = {Fit(0, Ja(6)), Fit(8, Tr(4), (Ja | Zht)(2), (Pt | Es)(12), Vi(6), Fr(10))}};
constexpr Button kRetry{.frame = "DailyBonusAlert/ButtonRetry.png",
                        .key = "Common.Button.Retry",
                        .style = edged(Fit(100, Tr(93), Cjk(88), De(86), Vi(91)), {0, 114, 180}, 5, {4, -4}),
                        .captionAt = {0, Fit(13, (Ja | Zht | Vi)(3), (De | Zh | Tr | Th)(9), Ko(11))}};
constexpr DigitStyle kTime{"DailyBonusAlert/TimeNum/"};
constexpr Spot kClockAt{-206, 3};

}

bool DailyBonusButton::init(ButtonAction claim, ButtonAction retry) {
    if (!FaceButton::init()) return false;
    claimAction = std::move(claim);
    retryAction = std::move(retry);
    showLoading();
    return true;
}

void DailyBonusButton::showLoading() {
    if (!loadingFace) loadingFace = addFace(kLoading.create());
    showFace(loadingFace);
}

void DailyBonusButton::showCanClaim() {
    if (!claimFace) claimFace = addFace(buttonFace(kClaim), claimAction);
    showFace(claimFace);
}

void DailyBonusButton::showRetry() {
    if (!retryFace) retryFace = addFace(buttonFace(kRetry), retryAction);
    showFace(retryFace);
}

void DailyBonusButton::showRemain(const std::string& time) {
    if (!countdownFace) {
        countdownFace = addFace(frame(kGreyPlate));
        const Sprite* clock = put(countdownFace, frame("DailyBonusAlert/IconClock.png"), kClockAt);
        countdown = put(countdownFace, digits(time, kTime), {layoutWidth(clock) / 2 + 3, 4});
    }
    countdown->setString(time);
    showFace(countdownFace);
}
