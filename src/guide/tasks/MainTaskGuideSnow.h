#pragma once

#include "guide/tasks/GuideTask.h"
#include "rooms/model/DialogScene.h"

class MainSnowLayer;
class SnowRoomGuideLayer;

// The story of a snow room, the tutorial of its first slots, and the way to the garden once that can open.
class MainTaskGuideSnow : public GuideTask {
public:
    // What it may show beside the way to the garden.
    enum class GuideContent { All, BeginDialog, EndDialog, RoomBuild };

    // Opens the snow rooms on the way.
    static bool checkTaskEnable(HomeScreen* layer);
    static bool isGuideStoryDialogEnable(MainSnowLayer* layer);
    static bool isGuideRoomBuild(MainSnowLayer* layer);
    static bool isGuideEnterGardenEnable(MainSnowLayer* layer);

    MainTaskGuideSnow(HomeScreen* layer, Callback completed);

    void setGuideContent(GuideContent content) { guideContent = content; }
    void run() override;

    // What the home layer tells the tutorial.
    void onMainLayerBuildItemPressed();
    void onMainLayerBuildCompleted();

private:
    bool mayShow(GuideContent content) const { return guideContent == GuideContent::All || guideContent == content; }
    bool checkGuideBeginDialog();
    bool checkGuideEndDialog();
    bool checkGuideRoomBuild();
    bool checkGuideEnterGarden();

    bool showDialog(DialogScene scene, void (MainTaskGuideSnow::*completed)());
    void beginDialogCompleted();
    void endDialogCompleted();
    void goOnAfterDialog();

    RoomGuideLayer* createGuideLayer(RoomGuideData* guide) override;
    SnowRoomGuideLayer* snowGuide() const;
    bool leadsToLevel(GuideScene scene) const override { return scene == GuideScene::BuildSnowRoom; }
    void tellPlayPressed() override;
    void onGuideStepChange(RoomGuideStepCfg* step) override;
    void onGuideStepComplete(RoomGuideStepCfg* step, Node* lent) override;

    // Null on another kind of home screen.
    MainSnowLayer* home;
    GuideContent guideContent = GuideContent::All;
};
