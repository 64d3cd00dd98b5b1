#pragma once

#include "ui/dialogs/AlertBase.h"

// Explains the system's question whether the game may send notifications.
class NotificationsAlert : public AlertBase {
public:
    static NotificationsAlert* create() { return make<NotificationsAlert>(); }
    bool init() override;

    void close() override;
};
