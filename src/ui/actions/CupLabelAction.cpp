/*
 * Writes a number between two ends into the target's text at each update; a target that is not a
 * TextProtocol is left alone.
 */
#include "ui/actions/CupLabelAction.h"

#include "engine/base/Truncate.h"
#include "engine/scene/Node.h"
#include "engine/text/TextProtocol.h"
#include "framework/core/QNNumber.h"

bool CupLabelAction::init(int newFrom, int newTo, float duration) {
    from = newFrom;
    to = newTo;
    return initWithDuration(duration);
}

int CupLabelAction::valueAt(float progress) const {
    if (quarn2d::QNNumber::isFloatEqual(progress, 1)) return to;
    // The difference is taken in 64 bits because two distant ints could overflow. From 10 to 20, a
    // progress of 0.25 gives 12.5, shown as 12.
    const auto delta = static_cast<float>(std::int64_t{to} - from);
    return truncated<int>(progress * delta + static_cast<float>(from));
}

void CupLabelAction::update(float progress) {
    if (auto* label = dynamic_cast<TextProtocol*>(target)) label->setString(std::to_string(valueAt(progress)));
}

CupLabelAction* CupLabelAction::clone() const { return create(from, to, static_cast<float>(getDuration())); }
