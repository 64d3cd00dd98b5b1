#pragma once

#include "engine/base/Geometry.h"

#include <optional>
#include <string>
#include <vector>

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
    // The rest of the window, in design units.
    static Rect getAnroidSafeAreaRect();
    // Frames a second.
    static float getDeviceFPS();

private:
    // In pixels: bottom, left, right, top. Asked once; empty when the device told none.
    static std::optional<std::vector<int>> safeInsets;
};

}
