#pragma once

#include "rewards/counters/MainCounterItem.h"

class LocalizedTime;

// The player's lives, and the time until the next one or until the end of unlimited ones. It is its second hand that
// lets the lives refill.
class MainLivesItem : public MainCounterItem {
public:
    static constexpr const char* kEventLivesChanged = "kEventLivesChanged";
    static constexpr const char* kEventLivesReceived = "kEventLivesReceived";
    static void notifyLivesChanged();
    static void notifyLivesReceived();

    static MainLivesItem* create(const Callback& callback) { return make<MainLivesItem>(callback); }

    using MainCounterItem::init;
    bool init(const Callback& callback) override;
    void updateLives();

private:
    void updateCoolTime(float) { updateLives(); }
    void showTime(int seconds);
    void showDays(int days);
    void showFull();
    void showOnly(const Node* shown);
    void languageChanged();
    bool needDisplayReminder() override;
    Vec2 getReminderPosition() override;

    Digits* livesLabel = nullptr;
    // Each is made on first use.
    Digits* timeLabel = nullptr;
    LocalizedTime* dayDisplay = nullptr;
    Node* fullLabel = nullptr;
};
