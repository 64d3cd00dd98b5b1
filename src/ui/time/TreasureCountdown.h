#pragma once

#include "framework/presentation/QNLabelSpriteFrame.h"
#include "ui/time/CountdownType.h"

#include <functional>

class Label;
class Sprite;
class UISpineAnimation;
class UnitTimeRow;
struct CountdownStyle;

// The badge that tells how long an event or offer still runs: a clock with hours, minutes and seconds, from a day on
// days and hours, and at the end that it is over.
//
// It shows the time of its creation until its timer is started or its owner updates it. Dates are seconds since 1970.
class TreasureCountdown : public Node {
public:
    static TreasureCountdown* create(double endDate, CountdownType type) {
        return make<TreasureCountdown>(endDate, type);
    }
    using Node::init;
    virtual bool init(double newEndDate, CountdownType newType);

    // Counts by the server's time, once that is known.
    void setIsServerTime(bool enabled) { isServerTime = enabled; }

    // Updates the badge every second and moves its clock. The timer stops by itself at the end.
    void startUpdateTime();
    void stopUpdateTime();
    // Starts the timer too.
    void setEndDate(double date);
    // Counts down to a date that is asked for anew every second, and first in this call. Once the date has passed the
    // clock stands still and `onEnd` runs.
    void follow(std::function<double()> date, std::function<void()> onEnd = nullptr);
    // For owners with a timer of their own, which also play and stop the clock.
    void setEndDateAndUpdate(double date);
    void updateTime(float delta = 0);
    void playCountdownSpine();
    void stopCountdownSpine();

    // Takes the font of the new language.
    void onLanguageChanged();
    // Whether it belongs on a light background.
    bool isLightColorType() const;

private:
    const CountdownStyle& getStyle() const;
    double getSecondsLeft() const;
    void followDate(float delta = 0);

    void initContentAndBG();
    void initCountdown();
    // Each makes its node on first use.
    void displayTimeLabel(int seconds);
    void displayUnitTime(int seconds);
    void displayFinishLabel();

    bool isServerTime = false;
    double endDate = 0;
    CountdownType type = CountdownType::Event;
    bool isPlaying = false;
    std::function<double()> followedDate;
    std::function<void()> followedEnd;

    // The clock is one of these two, or missing.
    UISpineAnimation* clock = nullptr;
    Sprite* clockPicture = nullptr;

    quarn2d::QNLabelSpriteFrame* timeLabel = nullptr;
    UnitTimeRow* unitTime = nullptr;
    Label* finishLabel = nullptr;
};
