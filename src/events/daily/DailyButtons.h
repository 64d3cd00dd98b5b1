#pragma once

class HomeScreen;

// What the daily features' buttons on the home bar do.
void showDailyBonusAlert(HomeScreen* home);
void showSpinAlert(HomeScreen* home);
void showDailyMissionsAlert(HomeScreen* home);
