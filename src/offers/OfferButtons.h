#pragma once

#include "offers/LiveOffer.h"

class HomeScreen;

// What the offers do on the home screen at a press of their buttons.

void showPiggyBank(HomeScreen* home);
// The day's coins while they are due, and else the offer.
void showGoldPass(HomeScreen* home);
// Whoever wants to use one is led into its store.
void showCoinCoupon(HomeScreen* home);
void showMoneyCoupon(HomeScreen* home);
void showSpecialOffer(HomeScreen* home);
void showHolidayOffer(HomeScreen* home, LiveOffer offer);
template <LiveOffer offer> void showHolidayOffer(HomeScreen* home) { showHolidayOffer(home, offer); }
