#pragma once

#include "ui/dialogs/Dialog.h"

#include <optional>

class RewardNode;
class UISpineAnimation;
class ValentineOfferBoxConfig;

// The Valentine gift box: one tap opens it, the next flies what it held to the counters. That is granted already.
class ValentineOpenAlert : public Dialog {
public:
    // Null without a box. The avatar is shown to a player who did not have it.
    static ValentineOpenAlert* create(ValentineOfferBoxConfig* box, bool showAvatar) {
        return make<ValentineOpenAlert>(box, showAvatar);
    }
    ValentineOpenAlert();
    ~ValentineOpenAlert() override;
    using Dialog::init;
    bool init(ValentineOfferBoxConfig* box, bool showAvatar);

    // When all has landed.
    std::function<void(ValentineOpenAlert*)> claimAllRewardsCallback;

    void close() override;
    void onTouchEnded(Touch*, Event*) override { close(); }
    using Dialog::dismiss;
    void dismiss(Animation style) override;

private:
    enum class Box { Closed, Breaking, Open };

    void addRewards(const ValentineOfferBoxConfig* box, bool showAvatar);
    void playEntrance() override;
    void dropBox();
    void breakValentineBox();
    void playExit() override;

    Box state = Box::Closed;
    UISpineAnimation* lightAnimation = nullptr;
    UISpineAnimation* boxAnimation = nullptr;
    Node* titleLabel = nullptr;
    LabelExt* tapLabel = nullptr;
    Node* rewardsNode = nullptr;
    RefVector<RewardNode> rewardNodes;
};
