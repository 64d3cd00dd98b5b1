#pragma once

#include "engine/render/Sprite.h"

class Label;
namespace quarn2d {
class QNLabelSpriteFrame;
}

// The plate under the button of an event or offer that tells how long it still runs, by the device's clock. Dates are
// seconds since 1970.
class MainItemTime : public Sprite {
public:
    // Null when the plate's picture is missing.
    static MainItemTime* create(double endDate) { return make<MainItemTime>(endDate); }
    static MainItemTime* createNoBG(double endDate) { return makeWith<MainItemTime>(&MainItemTime::initNoBG, endDate); }
    using Sprite::init;
    virtual bool init(double date);
    virtual bool initNoBG(double date);

    void setEndDateAndUpdate(double date);
    // Shown at the next tick.
    void setEndDate(double date);
    // The ticking starts by itself while there is time left, and stops at the end.
    void startUpdateTime();
    void stopUpdateTime();
    void updateTime(float delta = 0);

private:
    // A number of days or hours and its word.
    struct Count {
        quarn2d::QNLabelSpriteFrame* number = nullptr;
        Label* unit = nullptr;

        void show(int value, const std::string& word);
    };

    void begin(double date);
    void showClock(int seconds);
    void showDays(int dayCount, int hourCount);
    void showFinished();
    void languageChanged();

    double endDate = 0;
    // Each is made on first use.
    quarn2d::QNLabelSpriteFrame* timeLabel = nullptr;
    Label* finishedLabel = nullptr;
    Node* dayGroup = nullptr;
    Count days;
    Count hours;
};
