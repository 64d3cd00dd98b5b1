/*
 * Interpolates between two ints and writes the result with its suffix into a label.
 */
#include "ui/actions/NumLabelAction.h"

#include "engine/base/Truncate.h"
#include "engine/scene/Node.h"
#include "engine/text/TextProtocol.h"

bool NumLabelAction::initWithDuration(float duration, int newFrom, int newTo, const std::string& newSuffix) {
    from = newFrom;
    to = newTo;
    suffix = newSuffix;
    return IntervalAction::initWithDuration(duration);
}

void NumLabelAction::update(float progress) {
    auto* label = dynamic_cast<TextProtocol*>(target);
    if (!label) return;
    // Working in double keeps the difference from overflowing. From 100 to 50, a progress of 0.25
    // gives 87.5, shown as 87.
    const double number = from + (static_cast<double>(to) - from) * progress;
    label->setString(std::to_string(progress == 1 ? to : truncated<int>(number)) + suffix);
}

// The copy keeps the tag, whereas reverse makes a new action with the ends swapped.
NumLabelAction* NumLabelAction::clone() const {
    return copyTag(create(static_cast<float>(getDuration()), from, to, suffix));
}

NumLabelAction* NumLabelAction::reverse() const { return create(static_cast<float>(getDuration()), to, from, suffix); }
