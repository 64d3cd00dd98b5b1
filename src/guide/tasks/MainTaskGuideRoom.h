#pragma once

#include "guide/tasks/GuideTask.h"

class MainLayer;

// The first minutes in a main room: the living room's story, the first slot, and the ways to Play and to the garden.
class MainTaskGuideRoom : public GuideTask {
public:
    // Opens the castle on the way.
    static bool checkTaskEnable(HomeScreen* layer);
    static bool isGuideRoomBuildEnable(MainLayer* layer);
    static bool isGuideEnterGardenEnable(MainLayer* layer);

    MainTaskGuideRoom(HomeScreen* layer, Callback completed);

    void run() override;

    // What the home layer tells the tutorial.
    void onMainLayerBuildIconPressed();
    void onMainLayerBuildItemPressed();
    void onMainLayerBuildItemDidShow();
    void onMainLayerSkinSelectorDidShow();
    void onMainLayerSkinPreviewChanged();
    void onMainLayerSkinSelectorDidSelect();
    void onMainLayerBuildCompleted();

private:
    bool checkGuideRoomDialog();
    bool checkGuideRoomBuild();
    bool checkGuideBackGarden();
    bool checkGuideEnterGarden();
    void livingRoomDialogComplete();

    bool leadsToLevel(GuideScene scene) const override;
    void onGuideStepChange(RoomGuideStepCfg* step) override;
    void onGuideStepComplete(RoomGuideStepCfg* step, Node* lent) override;
    void takeBack(RoomGuideStepCfg* step, Node* lent);
    void tellGuide(void (RoomGuideLayer::*news)());

    void showDesign();
    void onMainLayerDesignWillClose();
    void onMainLayerDesignDidClose(Alert* design);

    // Null on another kind of home screen.
    MainLayer* home;
    bool didShowDialog = false;
    bool didShowBuildGuide = false;
};
