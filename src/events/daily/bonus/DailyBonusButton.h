#pragma once

#include "events/daily/FaceButton.h"

// Under the calendar: it waits for the server's time or asks for it again, claims the bonus, or counts to the next one.
class DailyBonusButton : public FaceButton {
public:
    static DailyBonusButton* create(ButtonAction claim, ButtonAction retry) {
        return make<DailyBonusButton>(std::move(claim), std::move(retry));
    }
    using FaceButton::init;
    bool init(ButtonAction claim, ButtonAction retry);

    void showLoading();
    void showCanClaim();
    void showRetry();
    void showRemain(const std::string& time);

private:
    ButtonAction claimAction;
    ButtonAction retryAction;
    // Each is made on first use.
    Node* loadingFace = nullptr;
    Node* claimFace = nullptr;
    Node* retryFace = nullptr;
    Node* countdownFace = nullptr;
    Digits* countdown = nullptr;
};
