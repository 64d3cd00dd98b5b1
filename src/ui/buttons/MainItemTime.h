#pragma once

#include "engine/render/Sprite.h"
#include "ui/words/Texts.h"

#include <functional>

class UnitTimeRow;

// How a countdown on a home button looks. As it stands, it is that of most.
struct ItemTimeLook {
    static constexpr Color4 kInk{172, 76, 59};
    static constexpr Fit kUnitSize{43, Zh(37), (Zht | Ja | Ko | Vi)(38)};

    // A frame, or none.
    const char* plate = "MainButtonLayer/ButtonNameBG.png";
    // The folder of hand-drawn digits. Without one the numbers are texts of that style.
    const char* digits = "MainButtonLayer/Time/";
    TextStyle number = {};
    Spot clockAt = {0, 1};
    float clockScale = 1;

    // From a day on.
    Spot daysAt = {};
    float countY = 0.5f;
    TextStyle unit = {.size = kUnitSize, .color = kInk, .shadow = {Color4::White, {2, -2}}};
    Fit unitY = Fit(2.5f, (Zh | Ko)(2), (Zht | Ja)(-1), Th(0));
    Fit hoursGap = Fit(13, (Chinese | Ja)(2));
    float daysWidth = 170;

    TextStyle finished = {.size = Fit(43, Ru(30), (Pt | Es | It)(40), (Vi | Tr)(35), Th(41)), .color = kInk};
    Spot finishedAt = {0, Fit(1.5f, Zh(2), (Zht | Ja)(-1), Vi(-2.5f))};
};

// The plate under the button of an event or offer that tells how long it still runs, by the device's clock. Dates are
// seconds since 1970.
class MainItemTime : public Sprite {
public:
    static constexpr ItemTimeLook kOnPlate{};
    static constexpr ItemTimeLook kBare{.plate = nullptr};

    // Null when the plate's picture is missing. The look is a constant.
    static MainItemTime* create(double endDate, const ItemTimeLook& look = kOnPlate) {
        return make<MainItemTime>(endDate, look);
    }
    static MainItemTime* createNoBG(double endDate) { return create(endDate, kBare); }
    using Sprite::init;
    bool init(double date, const ItemTimeLook& value);

    void setEndDateAndUpdate(double date);
    // Shown at the next tick.
    void setEndDate(double date);
    // Counts down to a date that is asked for anew at every update, and first in this call. Once it has passed, `onEnd`
    // runs.
    void follow(std::function<double()> date, std::function<void()> onEnd = nullptr);
    // The ticking starts by itself while there is time left, and stops at the end.
    void startUpdateTime();
    void stopUpdateTime();
    void updateTime(float delta = 0);

    const ItemTimeLook& getLook() const { return *look; }

private:
    void showClock(int seconds);
    void showDays(int seconds);
    void showFinished();
    void languageChanged();

    const ItemTimeLook* look = nullptr;
    double endDate = 0;
    std::function<double()> followedDate;
    std::function<void()> endCallback;
    // Each is made on first use.
    Node* timeLabel = nullptr;
    Label* finishedLabel = nullptr;
    UnitTimeRow* dayRow = nullptr;
};
