#pragma once

class HomeScreen;

// What the home screen's buttons for the settings and for a new version do.
void showSettings(HomeScreen* home);
void showNewVersion(HomeScreen* home);
