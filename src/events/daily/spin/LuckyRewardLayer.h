#pragma once

#include "engine/base/RefVector.h"
#include "framework/presentation/dialogs/QNLayerBase.h"

#include <functional>
#include <vector>

class ColorLayer;
class FiniteAction;
class IntervalAction;
class Reward;
class UISpineAnimation;
enum class UISpineAnimationID : int;

// Grants and shows what the lucky spin has given: a slot of the wheel, the jackpot, or the prizes of a full gift. At a
// tap the rewards fly home. The dialog keeps it for all of them.
class LuckyRewardLayer : public quarn2d::QNLayerBase {
public:
    // The call-back comes with the tap, before anything has landed.
    static LuckyRewardLayer* create(std::function<void()> claimed) {
        return make<LuckyRewardLayer>(std::move(claimed));
    }
    LuckyRewardLayer();
    ~LuckyRewardLayer() override;
    using QNLayerBase::init;
    bool init(std::function<void()> claimed);

    // While a reward is still coming in, these three and the player's taps are ignored.
    void showNormalReward(Reward* reward);
    void showJackpotReward();
    // From a place in the world.
    void showPrizeReward(const Vec2& start);
    bool isShowing() const { return phase == Phase::Entering; }
    // For a dialog that leaves before the rewards have flown home: their counters catch up at once.
    void landAll();

    bool onTouchBegan(Touch*, Event*) override { return true; }
    void onTouchEnded(Touch*, Event*) override { claimAction(); }

private:
    enum class Phase { Hidden, Entering, Waiting, Leaving };

    void begin(const RefVector<Reward>& won, const std::string& skin, float buttonWait);
    void showBGLayer(float buttonWait);
    void play(UISpineAnimationID id, bool loop);
    void putRewardSprite(const Reward* reward, const Vec2& at);

    // The steps in which the stage comes in. From the last on, a tap sends the rewards home.
    IntervalAction* toss();
    IntervalAction* leapFrom(const Vec2& start);
    IntervalAction* openBox();
    FiniteAction* awaitClaim();

    void claimAction();
    // Answers when the last flight is over.
    float playRewardFlyAnim();
    float flyCoins(Reward* reward, const Vec2& from);
    float flyPicture(Reward* reward, const Vec2& from);
    void land(Reward* reward);
    void clearDisplay();
    void didClaimed();

    std::function<void()> claimedCallback;
    // It dims the dialog, and carries what flies.
    ColorLayer* shade = nullptr;
    Node* content = nullptr;
    Node* claimItem = nullptr;
    // The animation, or without one an empty node that moves in its place.
    Node* stage = nullptr;
    UISpineAnimation* animation = nullptr;
    // Of the present display.
    RefVector<Reward> rewards;
    std::vector<Node*> rewardSprites;
    // Granted, of whichever display, and still missing on their counters.
    RefVector<Reward> notLanded;
    Phase phase = Phase::Hidden;
};
