#pragma once

#include "prompts/EnvelopType.h"
#include "ui/dialogs/AlertTouchBase.h"

class EnvelopRewardItem;
class Reward;
class UISpineAnimation;

// The letter that comes with a new version. Before the update it leads to the store; afterwards it holds coins, which
// are granted however it is closed.
class EnvelopAlert : public AlertTouchBase {
public:
    static EnvelopAlert* create(EnvelopType type) { return make<EnvelopAlert>(type); }

    using AlertTouchBase::init;
    bool init(EnvelopType type);
    void close() override { dismiss(); }
    void didDismiss() override;
    void loadResources() override;

private:
    bool holdsCoins() const { return envelopType == EnvelopType::Claim; }

    void addUpdateLetter();
    void addClaimLetter();
    void addEnvelope(const Spot& at, const char* card, const Spot& cardAt);
    void playEntrance() override;
    void playExit() override;
    void updateAction();
    void grantAndFlyCoins();
    void didCollectReward(Reward* coins);
    void finishCollect();

    EnvelopType envelopType = EnvelopType::Update;
    UISpineAnimation* envelopAnimation = nullptr;
    Sprite* cardSprite = nullptr;
    EnvelopRewardItem* rewardItem = nullptr;
    // What is written beside the card, once that is out.
    std::vector<Node*> writing;
    // The dialog stays, unseen, until its coins have landed.
    bool collectFinished = true;
    bool dismissFinished = false;
};
