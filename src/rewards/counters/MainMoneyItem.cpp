/*
 * Sets up the money counter as a pill with a rolling number, and ties it to two events. A change
 * of money starts the roll towards the value in MoneyData, while a received event just plays the
 * hit action and leaves the number alone.
 */
#include "rewards/counters/MainMoneyItem.h"

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/rewards/MoneyData.h"
#include "framework/core/events/QNEventCenter.h"
#include "ui/places/Places.h"
#include "ui/words/Words.h"

using quarn2d::QNEventCenter;

void MainMoneyItem::notifyMoneyChanged() { QNEventCenter::sharedInstance()->postEvent(kEventMoneyChanged); }
void MainMoneyItem::notifyMoneyReceived() { QNEventCenter::sharedInstance()->postEvent(kEventMoneyReceived); }

bool MainMoneyItem::init(const Callback& callback, bool displayOnly) {
    if (!initPill({Type::Money, Place::Money, "MainTopInfo/MoneyBG.png", "MainTopInfo/Money.png", {20, 2}, 0},
                  callback))
        return false;
    addAmountLabel(10, 260, 0);
    // A counter that is for display only gets no plus mark.
    if (!displayOnly) addPlusMark({67, 18}, 1);
    listen(this, kEventMoneyChanged, [this] { updateMoney(); });
    listen(this, kEventMoneyReceived, [this] { runHitAction(); });
    return true;
}

int MainMoneyItem::getDisplayValue() const { return DataManager::currentUser()->getMoneyData()->getDisplayValue(); }
