#pragma once

#include "rewards/flights/RewardFan.h"
#include "ui/dialogs/Dialog.h"

class FiniteAction;
class TCBoxData;
class TreasureCollectItemCfg;
class UISpineAnimation;
struct RewardFlight;

// A box flies to the middle of the window and opens. Its rewards fan out and bob until a tap sends them to the home
// screen's counters, which catch up as they land.
class RewardBoxAlertBase : public Dialog {
public:
    RewardBoxAlertBase();
    ~RewardBoxAlertBase() override;
    bool init() override;

    // Runs when all has landed, a second before the dialog is gone.
    void setOnCollectAction(FiniteAction* action);

    void close() override { dismiss(); }
    void onTouchEnded(Touch*, Event*) override { dismiss(); }

protected:
    static constexpr float kStraightBoxTime = 1.47f;

    // Answers when the rewards may come out.
    virtual float showBox() = 0;
    virtual float getRewardAngle() const { return RewardFan::kNarrow; }
    virtual const RewardFlight& getFlight() const;

    // The box of the treasure room, whose contents are granted and saved at once.
    void addTreasureBox(TCBoxData* data);
    void raiseTreasureBox();
    // The box of a stage of the treasure collect, which has been granted before.
    void addStageBox(const TreasureCollectItemCfg* stage);
    // The way leads to `getBoxPlace`.
    void raiseStageBox(FiniteAction* way);
    Vec2 getBoxPlace() const;

    // Null when its files are missing.
    UISpineAnimation* box = nullptr;

private:
    void addBox(UISpineFileID file, const Vec2& world, float scale, const std::string& skin);
    void raiseBox(float height, FiniteAction* way);
    void playEntrance() override;
    void openReward();
    void idleGift();
    void playExit() override;
    void dismissBox();

    Node* tapLabel = nullptr;
    RewardFan fan;
    RefPtr<FiniteAction> onCollectAction;
};
