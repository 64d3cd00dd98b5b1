#pragma once

#include "framework/presentation/actions/QNCallFuncO.h"
#include "ui/buttons/MainMenuItem.h"
#include "ui/words/Resources.h"
#include "ui/words/Texts.h"

#include <array>

class LoadingBar;
class Menu;
class MysteryDetailBubble;
class MysteryRewardNode;
class Sprite;
class TreasureCollectItemCfg;
class TreasureCountdown;
class UISpineAnimation;
enum class CountdownType : int;

// The bar of the treasure collect: what is collected, how much of the stage is done, and the stage's prize. It is here
// that stages are passed and their rewards granted, one after another, as the player watches.
class CollectProgressItem : public MainMenuItem {
public:
    using Stage = TreasureCollectItemCfg;
    static constexpr int kTargetHitActionTag = 1001;

    static CollectProgressItem* create(const Callback& callback) { return make<CollectProgressItem>(callback); }
    CollectProgressItem();
    ~CollectProgressItem() override;
    using MainMenuItem::init;
    bool init(const Callback& callback) override;

    // Each shows rewards, and runs the action when the player has seen them. The third gets all ordinary stages of one
    // update together.
    std::function<void(Stage*, quarn2d::QNCallFuncO*)> boxRewardCallback;
    std::function<void(Stage*, quarn2d::QNCallFuncO*)> grandPrizeCallback;
    std::function<void(const RefVector<Stage>&, quarn2d::QNCallFuncO*)> finalRewardsCallback;
    // An update has nothing more to show.
    std::function<void()> progressCompletedCallback;

    bool isDisplayLocked() const { return displayLocked; }
    bool isUnlocking() const { return unlocking; }
    bool isUpgrading() const { return upgrading; }
    int getDisplayNum() const { return displayNum; }
    int getDisplayStage() const { return displayStage; }
    // Of the prize on screen, or null.
    Stage* getCurrentCollectItemCfg() const;

    void initDisplayNum();
    // Catches up with what has been collected.
    void updateProgress();
    void updateCountdown();
    void runTargetHitAction();
    void playUnlockAnim();

    bool isDetailBubbleDisplay() const;
    void hideDetailBubble();

private:
    Stage* getNextStage() const;
    float calcDisplayPrecent() const;
    void addBar();
    void addLocks();
    void showUnlockLabel();
    void showProgressLabel(const Stage* stage);
    void showPrize(Stage* stage);
    void addCountdown(Node* parent, CountdownType type, const Spot& at, float scale);
    void playUnlockAnimPart2();
    void languageChanged();

    // An update, in the order of its steps.
    void doUpdateProgress();
    void grantRewardsOf(Stage* stage);
    void fillBar(int count, int target, Stage* passed);
    void didUpdateProgress(Stage* passed);
    void showNormalReward();
    void showBoxReward(Stage* stage, const std::function<void(Stage*, quarn2d::QNCallFuncO*)>& show);
    void showBoxRewardCompleted();
    void showRewardCompleted();
    void showAllFinalRewards();
    void endUpdate();
    quarn2d::QNCallFuncO* thenCall(void (CollectProgressItem::*step)());
    void playLightAnim();

    void checkRewardTouchEnable();
    void detailAction();

    Resources resources;
    bool displayLocked = false;
    bool unlocking = false;
    bool upgrading = false;
    bool rewardGranted = false;
    int displayNum = 0;
    int displayStage = 0;
    RefVector<Stage> pendingFinalRewards;

    LoadingBar* progressBar = nullptr;
    Sprite* targetIcon = nullptr;
    // Each is made on first use.
    Node* unlockLabel = nullptr;
    Digits* progressLabel = nullptr;
    Menu* rewardMenu = nullptr;
    MysteryRewardNode* rewardNode = nullptr;
    TreasureCountdown* countdown = nullptr;
    MysteryDetailBubble* detailBubble = nullptr;
    bool detailBubbleHiding = false;
    std::array<UISpineAnimation*, 3> locks = {};
};
