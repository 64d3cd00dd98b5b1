/*
 * Adds buttons to an alert, hands it to the helper to be shown and looks its buttons up by index.
 */
#include "framework/presentation/services/QNSystemAlert.h"

#include "framework/presentation/services/QNSystemAlertHelper_Android.h"

namespace quarn2d {

void QNSystemAlert::addButton(const std::string& title, const QNSystemAlertButton::Action& action) {
    addButton(QNSystemAlertButton::create(title, action));
}

void QNSystemAlert::show() { QNSystemAlertHelper_Android::showAlert(this); }

QNSystemAlertButton* QNSystemAlert::getButton(int index) const {
    // Caught before the cast, which would turn -1 into a huge unsigned index.
    return index < 0 ? nullptr : buttons.at(static_cast<std::size_t>(index));
}

}
