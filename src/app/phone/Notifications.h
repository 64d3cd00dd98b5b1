#pragma once

#include <string>

namespace quarn2d {
class QNDate;
}

// Reminders that the device would show while the game is closed. The Android application shows none, so nothing here
// has an effect.

enum class NotificationType : int;

// Decides which reminders the player's state calls for.
class NotificationData {
public:
    static void scheduleNotifications() {}
};

// The device's side.
class NotificationManager {
public:
    static void init() {}
    static void requestPermission(bool) {}
    static bool hasPermission(bool) { return false; }
    static void scheduleNotification(double /*secondsFromNow*/, NotificationType, const std::string& /*text*/, bool) {}
    static void scheduleNotification(quarn2d::QNDate*, NotificationType, const std::string& /*text*/, bool) {}
    static void cancelAllNotifications() {}
    static void clearBadgeNumber() {}
};

// What the device would report.
class NotificationCallback {
public:
    static void didRequestPermission(bool /*granted*/) {}
    static void didRequestPermissionFailed() {}
    static void didLaunchAppWithNotification(NotificationType) {}
};
