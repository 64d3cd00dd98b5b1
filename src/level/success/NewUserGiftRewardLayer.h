#pragma once

#include "framework/presentation/dialogs/QNLayerBase.h"
#include "rewards/flights/RewardFan.h"

#include <functional>

class NewUserGiftItemCfg;
class UISpineAnimation;

// Opens a new player's gift: the box flies to the middle, the rewards burst from it, and a tap sends them to their
// counters. They have been granted already. The layer stays until its parent goes.
class NewUserGiftRewardLayer : public quarn2d::QNLayerBase {
public:
    // The box starts there in the world.
    static NewUserGiftRewardLayer* create(NewUserGiftItemCfg* gift, const Vec2& from) {
        return make<NewUserGiftRewardLayer>(gift, from);
    }
    NewUserGiftRewardLayer();
    ~NewUserGiftRewardLayer() override;
    using QNLayerBase::init;
    bool init(NewUserGiftItemCfg* gift, const Vec2& from);

    // A second after all has landed.
    std::function<void()> finishCallback;

    void show();
    // Ignored until the gift is open.
    void dismiss();

    bool onTouchBegan(Touch*, Event*) override { return true; }
    void onTouchEnded(Touch*, Event*) override { dismiss(); }
    bool onKeyBackAction() override;

private:
    enum class Phase { Closed, Opening, Open, Collecting };

    void showBox();
    // Each answers how long it takes.
    float collectRewards();
    float collectCoins(RewardNode* node);

    UISpineAnimation* box = nullptr;
    RewardFan fan;
    Phase phase = Phase::Closed;
};
