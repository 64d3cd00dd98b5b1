#pragma once

#include "engine/base/RefVector.h"
#include "ui/dialogs/AlertBase.h"

class MainCoinItem;
class PriceTag;
class Reward;
class RewardsAlert;
class VideoFlow;

// Opened by the home screen's counter, or by a level that could not be begun.
enum class LivesStoreSource { None = 0, Home = 1, LevelBegin = 2 };

// Shows the lives and the time to the next one, and offers more: all five for coins, one for a video, and a time
// without a limit for money. A player who needs none is offered to play.
class LivesStoreAlert : public AlertBase {
public:
    using Source = LivesStoreSource;

    static LivesStoreAlert* create(Source source) { return make<LivesStoreAlert>(source); }

    using AlertBase::init;
    bool init(Source from);

    // Takes the place of the next level's dialog when the player chooses to play now.
    std::function<void()> playCallback;

    Source getSource() const { return source; }

    // For the rewards dialog that it has opened. The store comes back unless the lives are full.
    void backFromRewardAlert(RewardsAlert* rewards);

    void close() override { leave(Bar::ShownAfter); }
    void loadResources() override;

private:
    void addUnlimitedCard();
    void addHeart();
    void addCoinCounter();
    void addRefillButton(const Button& button);
    void addVideoButton();
    void playEntrance() override;
    void playExit() override;

    void updateLives();
    void updateTexts(const char* key, const Fit& size, const std::string& time);
    void updateVideoStatus();
    void updateCoolTime(float);
    void updateTimer();
    void showStatuePlayNow();
    void showStatueRefill();
    void showStatueRefillVideo();
    void updateVideoButton(bool cached);
    void placeHeartAndTexts(bool raised);

    void refillAction();
    void unlimitedAction();
    void watchVideoAction();
    void playAction();
    void rewardWithAdVideoCompleted();
    void showRewardAlert(const RefVector<Reward>& rewards, int quantity);
    Node* markHeart();

    Source source = Source::None;
    VideoFlow* video = nullptr;

    Sprite* largeLifeSprite = nullptr;
    Digits* livesNumberLabel = nullptr;
    LabelExt* infoLabel = nullptr;
    LabelExt* timerLabel = nullptr;
    // The room that the timer keeps beside the text, so that neither moves while it counts.
    float timerReservedWidth = 0;
    PriceTag* price = nullptr;
    MainCoinItem* coinItem = nullptr;

    MainSpriteItem* playNowButton = nullptr;
    MainSpriteItem* refillButton = nullptr;
    MainSpriteItem* videoButton = nullptr;
    Node* videoLoadingNode = nullptr;
    Node* videoCoolTimeNode = nullptr;
    Node* coolTimeIcon = nullptr;
    Digits* coolTimeDigits = nullptr;
    Node* videoReminder = nullptr;

    bool livesTimerOn = false;
    bool videoTimerOn = false;
    bool videoPrepareRequested = false;
};
