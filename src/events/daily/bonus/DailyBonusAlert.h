#pragma once

#include "ui/dialogs/AlertTouchBase.h"

#include <vector>

class DailyBonusButton;
class DailyBonusCard;
class Reward;

// The calendar of the daily bonus, over the whole window. Once the server's time is known today's reward can be
// claimed; it flies home and the dialog closes by itself.
class DailyBonusAlert : public AlertTouchBase {
public:
    static DailyBonusAlert* create() { return make<DailyBonusAlert>(); }
    bool init() override;

    // Claims what is due, so that nobody walks past it. Only the close button leaves without.
    void close() override;
    // The dialog stays until both its exit and its reward's flight are over.
    void didDismiss() override;

    void loadResources() override;
    Vec2 alertOffset() override;
    void onEnter() override;
    void onExit() override;

private:
    void addTitle();
    void addCards();
    void addGirl();
    void addButtons();
    // In the lengths of the layout, from the middle of the window.
    void block(const Vec2& middle, const Size& size);
    // Null for no such day.
    DailyBonusCard* getCard(int day) const;
    void playEntrance() override;
    void playExit() override;

    void updateBonusStatus(float delta = 0);
    void awaitServerTime();
    void reloadBonusCards();
    void reportDisplayEvent();
    void showTomorrowAni();

    void closeAlert();
    void retryAction();
    void cardAction(const DailyBonusCard* card);
    void claimTodayBonus();
    void grant(Reward* reward);
    void playRewardAnim(Reward* reward);
    void flyCoins(Reward* reward, const Vec2& from, float time);
    void flyPicture(Reward* reward, const Vec2& from, float time, bool fromBigCard);
    void finishCollect();

    Node* titlePlate = nullptr;
    std::vector<Node*> ornaments;
    std::vector<DailyBonusCard*> cards;
    Node* girl = nullptr;
    LabelExt* messageLabel = nullptr;
    Node* closeItem = nullptr;
    DailyBonusButton* claimButton = nullptr;

    // The dialog asks by itself only once.
    bool timeRequested = false;
    bool displayReported = false;
    bool claimed = false;
    bool collectFinished = true;
    bool exitFinished = false;
};
