#pragma once

#include "engine/base/RefVector.h"
#include "ui/home/MainTaskBase.h"

class MergeLandTilePage;

// Takes the clouds off the lands that have been bought, one after the other.
class MainTaskPayLandUnlock : public MainTaskBase {
public:
    static bool checkTaskEnable(HomeScreen* layer);

    MainTaskPayLandUnlock(HomeScreen* layer, Callback completed);
    ~MainTaskPayLandUnlock() override;

    void run() override;
    void onMapLayerUnlockPayLandComplete(bool hadNewItems);

private:
    void checkUnlockPayLand();

    RefVector<MergeLandTilePage> pages;
};
