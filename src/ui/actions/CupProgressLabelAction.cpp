/*
 * Extends the counting of CupLabelAction with a fixed total: the base class supplies the current
 * number through valueAt, and update adds separator and total.
 */
#include "ui/actions/CupProgressLabelAction.h"

#include "framework/presentation/QNLabelSpriteFrame.h"

bool CupProgressLabelAction::init(int newFrom, int newTo, int newTotal, float duration) {
    total = newTotal;
    return CupLabelAction::init(newFrom, newTo, duration);
}

void CupProgressLabelAction::update(float progress) {
    auto* label = dynamic_cast<TextProtocol*>(target);
    if (!label) return;
    // Among hand-drawn digits the letter s is the picture of the slash.
    const char* separator = dynamic_cast<quarn2d::QNLabelSpriteFrame*>(target) ? " s " : " / ";
    // From 3 to 7 with a total of 10, half way reads "5 / 10" on an ordinary label.
    label->setString(std::to_string(valueAt(progress)) + separator + std::to_string(total));
}

CupProgressLabelAction* CupProgressLabelAction::clone() const {
    return create(from, to, total, static_cast<float>(getDuration()));
}
