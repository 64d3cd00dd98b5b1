#pragma once

class MainLayerBase;

// What the home screen's buttons for the settings and for a new version do.
void showSettings(MainLayerBase* home);
void showNewVersion(MainLayerBase* home);
