/*
 * Turns away a repeated state early, so the look is redrawn only when the chosen flag really
 * changes.
 */
#include "settings/ChoiceButton.h"

void ChoiceButton::setSelected(bool value) {
    if (value == chosen) return;
    chosen = value;
    updateLook();
}

void ChoiceButton::selected() {
    if (!chosen) MainSpriteItem::selected();
}

void ChoiceButton::unselected() {
    if (chosen || !isEnabled()) return;
    MenuItem::unselected();
    spriteNode->stopAllActions();
    spriteNode->setScale(spriteScale);
}
