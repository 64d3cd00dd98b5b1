#pragma once

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "ui/home/HomeBar.h"
#include "ui/home/HomeScreen.h"

// The store and the book of the merge map open in the same way.

template <class Feature> bool isReadyToUnlock(const Feature* feature) {
    return !feature->isOpen() && DataManager::currentUser()->getUnlockedLevelID() >= Feature::kUnlockLevel;
}

template <class Button, class Feature> void unlockOnMap(HomeScreen* home, Feature* feature, MainMenuItemType type) {
    HomeBar* bar = home->isInGardenScene() ? home->getBar() : nullptr;
    if (!bar || feature->isOpen()) return;
    feature->checkOpen();
    if (!feature->isOpen()) return;
    Button* button = feature->checkDisplay() ? bar->getItemAs<Button>(type) : nullptr;
    button ? button->playUnlockAnimation() : bar->updateBottomItems();
}
