#pragma once

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "home/scene/MainLayerBase.h"
#include "home/scene/bar/MainButtonLayer.h"

// The store and the book of the merge map open in the same way.

template <class Feature> bool isReadyToUnlock(const Feature* feature) {
    return !feature->isOpen() && DataManager::currentUser()->getUnlockedLevelID() >= Feature::kUnlockLevel;
}

template <class Feature, class Button>
void unlockOnMap(MainLayerBase* home, Feature* feature, Button* (MainButtonLayer::*getButton)() const) {
    MainButtonLayer* bar = home->isInGardenScene() ? home->getButtonLayer() : nullptr;
    if (!bar || feature->isOpen()) return;
    feature->checkOpen();
    if (!feature->isOpen()) return;
    Button* button = feature->checkDisplay() ? (bar->*getButton)() : nullptr;
    button ? button->playUnlockAnimation() : bar->updateBottomItems();
}
