/*
 * Splits a duration into two neighbouring units, days and hours or hours and minutes, and lays
 * them out as two pairs of number and word. Both pairs are made once in the constructor;
 * `setSeconds` refills, aligns and rescales them at each call.
 */
#include "ui/time/UnitTimeRow.h"

#include "data/DateUtil.h"
#include "framework/core/time/QNTimerUtil.h"
#include "ui/util/LocalizeUtil.h"

using quarn2d::QNTimerUtil;

namespace {
// Between a number and its unit.
constexpr float kShortGap = 2;
constexpr Fit kFullGap(8, Cjk(2));
}

UnitTimeRow::UnitTimeRow(const Style& style)
    : numberY(style.numberY),
      unitY(style.unitY.get()),
      betweenPairs(style.betweenPairs.get()),
      maxWidth(style.maxWidth),
      restScale(style.scale) {
    setOpacityCascading(true);
    first = makePair(style);
    second = makePair(style);
}

UnitTimeRow::Pair UnitTimeRow::makePair(const Style& style) {
    Node* number = *style.digits.path ? static_cast<Node*>(digits("", style.digits)) : literal("", style.number);
    return {put(this, number), put(this, literal("", style.unit))};
}

void UnitTimeRow::Pair::show(int count, const std::string& word) {
    // The number is either hand-drawn digits or a label, so the cast reaches the interface that
    // both share.
    dynamic_cast<TextProtocol&>(*number).setString(std::to_string(count));
    unit->setString(word);
    number->setVisible(count != 0);
    unit->setVisible(count != 0);
}

void UnitTimeRow::setSeconds(int seconds) {
    const int hours = seconds / kSecondsPerHour;
    // 190800 seconds are 53 hours, shown as 2 days and 53 % 24 = 5 hours. 5400 seconds are 1 hour
    // and 90 % 60 = 30 minutes.
    const bool inDays = seconds >= kDailySecondsPerDay;
    const int large = inDays ? seconds / kDailySecondsPerDay : hours;
    const int small = inDays ? hours % kHoursPerDay : seconds / kSecondsPerMinute % kMinutesPerHour;
    const auto fullWord = inDays ? QNTimerUtil::localizedUnitDays : QNTimerUtil::localizedUnitHours;
    const auto shortWord = inDays ? QNTimerUtil::localizedUnitDaysShort : QNTimerUtil::localizedUnitHoursShort;
    const auto smallWord = inDays ? QNTimerUtil::localizedUnitHoursShort : QNTimerUtil::localizedUnitMinutesShort;

    first.show(large, (small == 0 ? fullWord : shortWord)(large, 0));
    second.show(small, smallWord(small, 0));
    // The second pair is hidden then, and left out so that it takes no room.
    if (small == 0) {
        lineUp(this, {{first.number, numberY}, {first.unit, unitY}}, {kFullGap});
    } else {
        // The third item asks only for what the common gap lacks: 16 between the pairs is 14 + 2.
        lineUp(this,
               {{first.number, numberY},
                {first.unit, unitY},
                {second.number, numberY, betweenPairs - kShortGap},
                {second.unit, unitY}},
               {kShortGap});
    }
    // Starts from `restScale` each time, so that one shrinking does not add to the next.
    setScale(restScale * (maxWidth > 0 ? scaleToFit(this, maxWidth) : 1));
}

void UnitTimeRow::takeLanguageFont() {
    for (Label* unit : {first.unit, second.unit}) {
        TTFConfig config = unit->getTTFConfig();
        config.fontFilePath = LocalizeUtil::getLocalizedUIFont();
        unit->setTTFConfig(config);
    }
}
