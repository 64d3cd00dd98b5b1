/*
 * Gives a button its badge, made only when one is first due and from then on shown or hidden.
 * Subclasses answer whether it is due, where it sits and what number it carries, and
 * updateReminder puts those answers on screen.
 */
#include "ui/buttons/MainReminderItem.h"

#include "ui/words/Placing.h"

namespace {

constexpr Spot kFromCorner{-28, -44};

}

void MainReminderItem::setStyle(Style value) {
    style = value;
    if (reminderNode) reminderNode->setStyle(style);
}

void MainReminderItem::updateReminder(bool animated) {
    const bool isDue = needDisplayReminder();
    if (!reminderNode) {
        // A new badge gets its style and number as it is made, so nothing is left to update.
        if (isDue) createReminderNode();
        return;
    }
    reminderNode->setVisible(isDue);
    // The style is checked because setNum would turn a mark, a dot or a word into a number.
    if (isDue && style == Style::Number) reminderNode->setNum(getReminderNum(), animated);
}

void MainReminderItem::createReminderNode() {
    if (!spriteNode) return;
    reminderNode = put(spriteNode, MainItemReminderNode::create(style, getReminderNum()), {}, {.z = 1});
    reminderNode->setPosition(getReminderPosition());
}

Vec2 MainReminderItem::getReminderPosition() { return pointIn(spriteNode, kFromCorner, {.from = At::TopRight}); }
