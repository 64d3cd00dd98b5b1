/*
 * A menu button whose number badge shows how many level boxes are held in the merge data. The
 * static methods post one of two events; the handlers set in registerEvent answer the first by
 * refreshing the badge and the second by playing the hit action. The number is not kept here but
 * read from MergeData when asked for.
 */
#include "rewards/counters/MainMergeLevelBoxItem.h"

#include "framework/core/events/QNEventCenter.h"
#include "merge/model/MergeData.h"
#include "merge/model/boxes/MergeLevelBox.h"
#include "ui/buttons/ItemParts.h"
#include "ui/places/Places.h"
#include "ui/words/Words.h"

using quarn2d::QNEventCenter;

bool MainMergeLevelBoxItem::init(const Callback& callback) {
    if (!MainMenuItem::init(Type::MergeLevelBox, frame("MainTopInfo/MergeLevelBox.png"), callback)) return false;
    markPlace(this, Place::MergeLevelBox);
    setStyle(Style::Number);
    // Draws the first badge, since the events report just the changes that come later.
    updateReminder(false);
    return true;
}

void MainMergeLevelBoxItem::notifyBoxChanged() { QNEventCenter::sharedInstance()->postEvent(kEventBoxChanged); }

void MainMergeLevelBoxItem::notifyHitAction() { QNEventCenter::sharedInstance()->postEvent(kEventNameHit); }

void MainMergeLevelBoxItem::registerEvent() {
    QNEventCenter* events = QNEventCenter::sharedInstance();
    events->addListener(kEventBoxChanged, this, [this](quarn2d::QNEvent*) { updateReminder(false); });
    events->addListener(kEventNameHit, this, &MainMenuItem::hitActionEvent);
}

int MainMergeLevelBoxItem::getReminderNum() { return MergeData::current()->getLevelBoxData()->getDisplayValue(); }

Vec2 MainMergeLevelBoxItem::getReminderPosition() { return pointIn(spriteNode, {-26, -50}, {.from = At::TopRight}); }
