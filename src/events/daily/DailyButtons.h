#pragma once

class MainLayerBase;

// What the daily features' buttons on the home bar do.
void showDailyBonusAlert(MainLayerBase* home);
void showSpinAlert(MainLayerBase* home);
void showDailyMissionsAlert(MainLayerBase* home);
