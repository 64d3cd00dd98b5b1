#pragma once

#include "ui/buttons/AnimatedItem.h"

// Opens the store of the merge map. Its badge says that a page has something new, or that a coupon waits.
class MainMergeStoreItem : public AnimatedItem {
public:
    static MainMergeStoreItem* create(const Callback& callback) { return make<MainMergeStoreItem>(callback); }
    using AnimatedItem::init;
    bool init(const Callback& callback) override;

    void playUnlockAnimation() { playUnlock(); }

private:
    bool needDisplayReminder() override;
};
