#pragma once

#include "guide/model/GuideScene.h"
#include "guide/model/GuideType.h"
#include "ui/home/PopupTask.h"

class DialogLayer;
class RoomGuideData;
class RoomGuideLayer;
class RoomGuideStepCfg;
class StoryDialog;

// A task that plays the tutorials and story dialogues of one kind of home screen. Its `run` asks what is due and shows
// the first of it; whenever a piece has ended it runs again, until nothing is left.
class GuideTask : public PopupTask {
public:
    GuideTask(MainTaskType type, HomeScreen* layer, Callback completed);
    ~GuideTask() override;

    // Only the button that the tutorial points at.
    bool allowToPressMainButton(MainMenuItemType type) override;
    // With the dialog that Play has opened. The task goes on when that is closed without a level.
    virtual void onMainLayerLevelBeginPressed(Alert* alert);

protected:
    // After a dialogue a tutorial waits so long for the bar to come back.
    static constexpr float kBarReturnTime = 0.55f;

    // Null for a tutorial that is not configured.
    static RoomGuideData* guideOf(GuideScene scene);
    static bool isDue(GuideScene scene);
    static bool hasRoomsFirst();
    static bool isBeforeFirstLevel();
    // None while the overlay sleeps, comes or goes.
    GuideType getStepOnScreen() const;

    // Both are false when there is no overlay for it.
    bool prepareGuide(RoomGuideData* guide);
    bool showGuide(RoomGuideData* guide, float wait = 0);
    // The screen takes no touches in the meantime.
    void showPreparedGuide(float wait, std::function<void()> before = {});
    void dropGuide();
    // Leads a player who has not played yet to Play, once.
    bool checkGuideLevelBegin();
    // The task goes with the scene.
    void startFirstLevel();
    // Opens the garden if it can be, and leads to its button.
    bool showGardenGuide();
    // Null without a dialogue. The caller shows it.
    DialogLayer* prepareDialog(StoryDialog* dialog, std::function<void(DialogLayer*)> completed);
    void dropDialog();
    // Wakes a tutorial that waits for a slot to be built.
    void tellBuildComplete(float wait);

    virtual RoomGuideLayer* createGuideLayer(RoomGuideData* guide);
    // Whether a press on Play is part of that tutorial.
    virtual bool leadsToLevel(GuideScene scene) const = 0;
    virtual void tellPlayPressed();
    // These lend the overlay the bar's Play, garden and castle buttons, and take them back.
    virtual void onGuideStepChange(RoomGuideStepCfg* step);
    virtual void onGuideStepComplete(RoomGuideStepCfg* step, Node* lent);

    virtual void onGuideDidDismiss();
    void clear() override;

    RefPtr<RoomGuideLayer> guideLayer;

private:
    void dropLevelBeginAlert();

    RefPtr<DialogLayer> dialogLayer;
    Alert* levelBeginAlert = nullptr;
    bool didStartLevel = false;
    bool didShowLevelBeginGuide = false;
};
