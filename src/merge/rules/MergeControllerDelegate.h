#pragma once

#include "guide/model/GuideScene.h"

#include <string>

class MergeAirshipNode;
class MergeArea;
class MergeBalloonNode;
class MergeItemNode;
class MergeLandTilePage;

// What the rules of the merge map leave to the screen around it: messages, dialogs and tutorials.
class MergeControllerDelegate {
public:
    virtual void onControllerDisplayMessage(const std::string& text) = 0;
    // A chest that has a price.
    virtual void onControllerTapToOpenBox(MergeItemNode* node) = 0;
    virtual void onControllerTapToShowFreeBalloon(MergeBalloonNode* node) = 0;
    virtual void onControllerTapToShowAirship(MergeAirshipNode* node) = 0;
    // The map is locked from the first of these on, and the delegate unlocks it after the second.
    virtual void onControllerWillUnlockArea(MergeArea* area) = 0;
    virtual void onControllerDidUnlockArea(MergeArea* area) = 0;
    // The clouds of a land that is for sale, and of one that has been bought.
    virtual void onControllerShowPayLandAlert(MergeLandTilePage* page) = 0;
    virtual void onControllerUnlockPayLand(MergeLandTilePage* page) = 0;
    // That tutorial may have become due.
    virtual void onControllerCheckGuide(GuideScene scene) = 0;
    virtual void onControllerUpdateMergeTask() = 0;

protected:
    ~MergeControllerDelegate() = default;
};
