#pragma once

#include "ui/buttons/AnimatedItem.h"

// Leads to the snow rooms. Its badge says that something waits there, and "new" for a room not yet seen.
class MainSnowRoomItem : public AnimatedItem {
public:
    static MainSnowRoomItem* create(const Callback& callback) { return make<MainSnowRoomItem>(callback); }
    using AnimatedItem::init;
    bool init(const Callback& callback) override;

    void updateReminder(bool animated) override;

private:
    bool needDisplayReminder() override;
};
