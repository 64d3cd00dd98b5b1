#pragma once

#include "engine/scene/Node.h"

#include <functional>

class LabelExt;
class ParticleSystem;
class Reward;
class Sprite;
class UISpineAnimation;

// One day of the daily bonus. Its picture hangs below its middle, about which it swings in and out.
class DailyBonusCard : public Node {
public:
    using Callback = std::function<void(DailyBonusCard*)>;

    static DailyBonusCard* create(int day, int today, Reward* reward, Callback pressed) {
        return make<DailyBonusCard>(day, today, reward, std::move(pressed));
    }
    DailyBonusCard();
    ~DailyBonusCard() override;
    using Node::init;
    bool init(int ownDay, int today, Reward* dayReward, Callback pressed);

    // From 1.
    int getDay() const { return day; }
    Reward* getReward() const { return reward; }
    // The middle of the picture, from the card's own, in the lengths of the layout.
    Vec2 getPictureOffset() const;
    bool isBig() const;

    // Without a reward the card stays as it is.
    void reloadReward(int today, Reward* dayReward);
    // Stars only sparkle between these two.
    void didShowCard(int today);
    void willDismissCard();
    void showClaimAni();
    void showTomorrowAni();

private:
    void reloadBG(int today);
    void reloadTitle(int today);
    void reloadLight(int today);
    void reloadItem();
    void reloadGained(int today);
    std::string getBGTextureName(int today) const;
    std::string getItemTextureName() const;

    // The three ways to tell an amount.
    Node* putCountLabel();
    Node* putLocalizedTime();
    Node* putUnlimited();

    void showLight();
    void showStar();
    void hideStar();
    void showCheck();

    int day = 1;
    RefPtr<Reward> reward;
    bool shown = false;
    bool checkRunning = false;
    // All the others stand on it, and are made on first use.
    Sprite* background = nullptr;
    LabelExt* title = nullptr;
    Sprite* item = nullptr;
    Node* amount = nullptr;
    Node* gained = nullptr;
    UISpineAnimation* light = nullptr;
    ParticleSystem* star = nullptr;
    UISpineAnimation* check = nullptr;
    Node* tomorrowMarks = nullptr;
};
