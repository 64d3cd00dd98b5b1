#pragma once

#include "ui/buttons/AnimatedItem.h"

// Opens the item book, and receives every item that the player discovers.
class MainMergeBookItem : public AnimatedItem {
public:
    static constexpr const char* kEventMergeItemReceived = "kEventMergeItemReceived";

    static MainMergeBookItem* create(const Callback& callback) { return make<MainMergeBookItem>(callback); }
    using AnimatedItem::init;
    bool init(const Callback& callback) override;

    static void notifyMergeItemReceived();
    void playUnlockAnimation() { playUnlock(); }
    void playHitAnimation();

private:
    bool needDisplayReminder() override;
};
