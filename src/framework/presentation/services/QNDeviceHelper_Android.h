#pragma once

#include "engine/base/Geometry.h"

#include <string>

namespace quarn2d {

// What the framework and the game ask about the device.
class QNDeviceHelper_Android {
public:
    static int getPlatform() { return 100; }
    static int getMarket() { return 100; }
    static std::string getMarketName() { return "GooglePlay"; }
    static int getDevice() { return 100; }
    static bool isIOSSystemVersionEqualOrNewer(const std::string&) { return false; }

    static bool isChineseTraditionalSystem();
    // Whether the screen has a notch or hole that the game must keep clear of.
    static bool isAndroidCutoutEnabled();
    // The part of the window that is left, in design units. The device is asked for its insets once.
    static Rect getAnroidSafeAreaRect();
    // Frames a second.
    static float getDeviceFPS();
};

}
