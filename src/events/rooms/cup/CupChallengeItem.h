#pragma once

#include "ui/buttons/MainMenuItem.h"
#include "ui/words/Resources.h"

class ProgressTimer;
class Sprite;

// The player's cup in the treasure room, in a ring that fills with medals towards the next one.
class CupChallengeItem : public MainMenuItem {
public:
    static constexpr const char* kEventProgressUpdated = "kEventCupChallengeItemUpdated";

    static CupChallengeItem* create(const Callback& callback) { return make<CupChallengeItem>(callback); }
    using MainMenuItem::init;
    bool init(const Callback& callback) override;

    static void notifyProgressUpdated();
    // How much of the ring is drawn: both its ends lie behind the time.
    static float getDisplayPercent(float percent);

    void updateProgress(bool animated);
    void updateCupSprite();
    // A medal has landed.
    void playCupHitAnim();

private:
    bool needDisplayReminder() override;
    Vec2 getReminderPosition() override;

    Resources resources;
    ProgressTimer* progressRing = nullptr;
    Sprite* cupSprite = nullptr;
};
