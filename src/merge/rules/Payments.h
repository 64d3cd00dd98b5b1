#pragma once

#include "app/analytics/events/TAEventCoins.h"
#include "app/analytics/events/TAEventMoney.h"

// What is bought on the merge map for coins or money: the price is taken, shown on its counter and reported. False,
// with nothing taken, when the player has too little. Saving is left to the caller.
bool payCoins(int price, TACoinConsume purpose);
bool payMoney(int price, TAMoneyConsume purpose);

// Saves what the map has received before what was given for it: a game that is killed between two files then costs the
// player nothing.
void savePurchase();
