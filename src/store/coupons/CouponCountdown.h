#pragma once

#include "ui/words/Texts.h"

// The badge that a store shows while a coupon runs: how much more a purchase gives, and for how long. Its store makes a
// button of it, and hides its bubble at any other tap.
class CouponCountdown : public Node {
public:
    enum class DisplayType { Coin = 0, Money = 1 };

    static CouponCountdown* create(DisplayType type) { return make<CouponCountdown>(type); }

    using Node::init;
    bool init(DisplayType coupon);

    // The bubble that explains the coupon. The first shows or hides it.
    void checkDisplayDetail();
    void showDetailBubble();
    void hideDetailBubble();
    // Also while it fades.
    bool isDetailBubbleShowed() const { return detailBubble && detailBubble->isVisible(); }

private:
    int percent() const;
    void updateTime(float = 0);
    void addDetailBubble();

    DisplayType type = DisplayType::Coin;
    Node* hours = nullptr;
    LabelExt* hoursNumber = nullptr;
    LabelExt* hoursUnit = nullptr;
    Digits* timeLabel = nullptr;
    LabelExt* finishedLabel = nullptr;
    Node* detailBubble = nullptr;
};
