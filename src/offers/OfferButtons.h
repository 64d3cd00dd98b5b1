#pragma once

#include "offers/LiveOffer.h"

class MainLayerBase;

// What the offers do on the home screen at a press of their buttons.

void showPiggyBank(MainLayerBase* home);
// The day's coins while they are due, and else the offer.
void showGoldPass(MainLayerBase* home);
// Whoever wants to use one is led into its store.
void showCoinCoupon(MainLayerBase* home);
void showMoneyCoupon(MainLayerBase* home);
void showSpecialOffer(MainLayerBase* home);
void showHolidayOffer(MainLayerBase* home, LiveOffer offer);
template <LiveOffer offer> void showHolidayOffer(MainLayerBase* home) { showHolidayOffer(home, offer); }
