#include "ui/time/UnitTimeRow.h"

#include "data/DateUtil.h"
#include "framework/core/time/QNTimerUtil.h"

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
      maxWidth(style.maxWidth) {
    setOpacityCascading(true);
    first = makePair(style);
    second = makePair(style);
}

UnitTimeRow::Pair UnitTimeRow::makePair(const Style& style) {
    Node* number = *style.digits.path ? static_cast<Node*>(digits("", style.digits)) : literal("", style.number);
    return {put(this, number), put(this, literal("", style.unit))};
}

void UnitTimeRow::Pair::show(int count, const std::string& word) {
    dynamic_cast<TextProtocol&>(*number).setString(std::to_string(count));
    unit->setString(word);
    number->setVisible(count != 0);
    unit->setVisible(count != 0);
}

void UnitTimeRow::setSeconds(int seconds) {
    const int hours = seconds / kSecondsPerHour;
    const bool inDays = seconds >= kDailySecondsPerDay;
    const int large = inDays ? seconds / kDailySecondsPerDay : hours;
    const int small = inDays ? hours % 24 : seconds / kSecondsPerMinute % 60;
    const auto fullWord = inDays ? QNTimerUtil::localizedUnitDays : QNTimerUtil::localizedUnitHours;
    const auto shortWord = inDays ? QNTimerUtil::localizedUnitDaysShort : QNTimerUtil::localizedUnitHoursShort;
    const auto smallWord = inDays ? QNTimerUtil::localizedUnitHoursShort : QNTimerUtil::localizedUnitMinutesShort;

    first.show(large, (small == 0 ? fullWord : shortWord)(large, 0));
    second.show(small, smallWord(small, 0));
    if (small == 0) return lineUp(this, {{first.number, numberY}, {first.unit, unitY}}, {kFullGap, maxWidth});
    lineUp(this,
           {{first.number, numberY},
            {first.unit, unitY},
            {second.number, numberY, betweenPairs - kShortGap},
            {second.unit, unitY}},
           {kShortGap, maxWidth});
}
