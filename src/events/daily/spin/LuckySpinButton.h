#pragma once

#include "events/daily/FaceButton.h"

// Under the wheel. It can be pressed while it offers a video or a free spin.
class LuckySpinButton : public FaceButton {
public:
    static LuckySpinButton* create(ButtonAction pressed) { return make<LuckySpinButton>(std::move(pressed)); }
    using FaceButton::init;
    bool init(ButtonAction pressed);

    void showLoading();
    void showCanWatch();
    void showFree();
    // The offer of a video, greyed.
    void showSpining();
    void showRemain(const std::string& time);

private:
    ButtonAction watchAction;
    // Each is made on first use.
    Node* loadingFace = nullptr;
    Node* watchFace = nullptr;
    Node* freeFace = nullptr;
    Node* spinningFace = nullptr;
    Node* remainFace = nullptr;
    Node* clock = nullptr;
    Digits* timeLabel = nullptr;
};
