/*
 * Builds a gate button from its look, and only then shows it open or locked, since both need the
 * look and the skeleton.
 */
#include "ui/buttons/MainGateItem.h"

bool MainGateItem::initGate(Type type, const Look& gateLook, bool isOpen, const Callback& callback) {
    if (!initAnimated(type, gateLook, callback)) return false;
    showOpenOrLocked(isOpen);
    return true;
}
