#pragma once

#include "ui/dialogs/Dialog.h"

class Reward;
class RewardNode;
class UISpineAnimation;

// Shows what the merge map has paid out, and at a tap flies it to the home screen's counters and buttons. The goods are
// granted before that, with their counters held until they land.
class MergeRewardAlertBase : public Dialog {
public:
    static MergeRewardAlertBase* create() { return make<MergeRewardAlertBase>(); }
    MergeRewardAlertBase();
    ~MergeRewardAlertBase() override;
    bool init() override;

    // When all has landed, a second before the dialog is gone.
    std::function<void(MergeRewardAlertBase*)> claimAllRewardsCallback;

    void close() override;
    bool onTouchBegan(Touch*, Event*) override { return !isDismissing(); }
    void onTouchEnded(Touch*, Event*) override { close(); }

protected:
    virtual std::string getTitleString() const;
    virtual float getTitleFontSize() const;
    virtual void initRewards() {}
    // For `initRewards`.
    void addRewardRow(const RefVector<Reward>& rewards);
    // How the home screen's buttons come back.
    virtual void showButtonBar();

private:
    float getTitlePosY();
    void checkMergeBubble();
    void playEntrance() override;
    void playExit() override;
    void clearStage();

    // Both answer how long they take.
    float flyRewards();
    float flyMoney(RewardNode* heap);

    Node* titleLabel = nullptr;
    Node* tapHint = nullptr;
    // Either may be missing.
    UISpineAnimation* light = nullptr;
    UISpineAnimation* character = nullptr;
    RefVector<RewardNode> rewardNodes;
};
