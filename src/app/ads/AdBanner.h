#pragma once

// The banner at the lower edge of the screen, for those players who get one.
class AdBanner {
public:
    // Decides whether this player does.
    static void init();
    static bool isBannerEnabled();

    static void showBanner();
    static void dismissBanner();
    static bool isBannerDisplaying();

    // In design units; 0 while there is none.
    static float getAdHeight();
    // A banner without a height keeps that of the last one.
    static void setAdHeightInternal(float height);
};
