#pragma once

#include "ui/dialogs/Dialog.h"

class FiniteAction;
class Reward;
class RewardNode;

// Shows what the player has just received, and flies it to the home screen's counters at a tap. It grants nothing: its
// opener has done that, and has held the counters until their rewards land.
class RewardsAlert : public Dialog {
public:
    static RewardsAlert* create(const RefVector<Reward>& rewards, int quantity, bool thankYouStyle);
    RewardsAlert();
    ~RewardsAlert() override;

    using Dialog::init;
    bool init(const RefVector<Reward>& rewards, int quantity, bool thankYouStyle);
    // The rewards set out for their counters.
    std::function<void(RewardsAlert*)> collectCallback;
    // Runs when all has landed, a second before the dialog is gone.
    void setOnCollectAction(FiniteAction* action);

    void close() override { dismiss(); }
    bool onTouchBegan(Touch*, Event*) override { return !isDismissing(); }
    void onTouchEnded(Touch*, Event*) override { dismiss(); }

private:
    void addTitle(bool thankYouStyle);
    void addRewards(const RefVector<Reward>& rewards, int quantity);
    void playEntrance() override;
    void playExit() override;

    Node* titleLabel = nullptr;
    Node* lightArmature = nullptr;
    Node* hintLabel = nullptr;
    RefVector<RewardNode> rewardNodes;
    RefPtr<FiniteAction> onCollectAction;
};
