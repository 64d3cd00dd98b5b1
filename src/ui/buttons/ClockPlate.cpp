/*
 * Puts a digit label on a name plate and rewrites it whenever its owner hands over a number of
 * seconds, which also makes the plate visible.
 */
#include "ui/buttons/ClockPlate.h"

#include "ui/buttons/ItemParts.h"
#include "ui/time/ClockText.h"
#include "ui/words/Pictures.h"

#include <algorithm>

bool ClockPlate::init(float raise) {
    if (!Node::init()) return false;
    setOpacityCascading(true);
    clock = put(put(this, frame(kNamePlate)), digits("", {kTimeDigits}), {0, raise});
    return true;
}

void ClockPlate::showSeconds(int seconds) {
    setVisible(true);
    // A countdown past its end may give, say, -3, which is shown as 0.
    clock->setString(clockText(std::max(seconds, 0)));
}
