#pragma once

#include "ui/dialogs/AlertTouchBase.h"

#include <array>

class LuckyRewardLayer;
class LuckySpinButton;
class LuckySpinGift;
class LuckySpinHelp;
class LuckySpinWheel;
class PersonalizedAdsAlert;
class Reward;
class UISpineAnimation;
class VideoFlow;

// The lucky wheel, over the whole window. A video turns it, a few times a day and with a rest in between, and every
// fifth spin opens a gift. It grants and saves all that is won.
class LuckySpinAlert : public AlertTouchBase {
public:
    enum class GirlTalkType { Free, CoolTime, Watch, Tomorrow };

    static LuckySpinAlert* create() { return make<LuckySpinAlert>(); }
    LuckySpinAlert();
    ~LuckySpinAlert() override;
    bool init() override;

    // Refused while the wheel turns or a reward comes in, and until a full gift has been opened.
    void close() override;
    bool onKeyBackAction() override;
    void onTouchEnded(Touch* touch, Event* event) override;
    void didShow() override;
    void loadResources() override;

private:
    void addTitle();
    void addCurtains();
    void addGirl();
    void addWheelAndGift();
    void addButtons();
    void listenToAds();
    void playEntrance() override;
    void playExit() override;

    // Chooses the button's face and the girl's words. With `prepare` it asks for a video when none is there.
    void updateSpinStatus(bool prepare);
    void updateTime(float) { updateSpinStatus(false); }
    void reloadGrilTalk(GirlTalkType type);

    void helpAction();
    void watchAction();
    void showPersonalizedAdsAlert();
    void clearPersonalizedAdsAlert();

    void spinTheWheel();
    void onSpinFinish(Reward* reward);
    void onGainGift();
    void loadRewardLayer();
    void showRewardStreak();

    bool lacksVideo() const;
    void checkDisplayUMPConsent();
    void consentUMPDidObtain();

    Node* titleBG = nullptr;
    // Left and right; null without their skeleton.
    std::array<UISpineAnimation*, 2> curtains{};
    Sprite* girl = nullptr;
    Node* girlBubble = nullptr;
    LabelExt* girlLabel = nullptr;
    Node* helpItem = nullptr;
    Node* closeItem = nullptr;
    LuckySpinWheel* wheel = nullptr;
    LuckySpinGift* gift = nullptr;
    LuckySpinButton* spinButton = nullptr;
    VideoFlow* video = nullptr;
    // These three are made on first use.
    LuckySpinHelp* help = nullptr;
    LuckyRewardLayer* rewardLayer = nullptr;
    Node* consentBubble = nullptr;
    RefPtr<PersonalizedAdsAlert> personalizedAdsAlert;
    // Otherwise the gift's prizes, which no streak follows.
    bool showsSpinReward = false;
};
