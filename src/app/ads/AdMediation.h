#pragma once

// The network that hands out the ads.
enum class AdMediation { None = 0, AdMob = 1, IronSource = 2 };

// What becomes of a player whose device stalls too often under the ads of that network.
enum class AdMediationANR {
    // The other network serves them for a while.
    CoolDown = 0,
    Ignore = 1,
    UseIronSource = 2,
    NoAds = 3,
};

enum class AdMediationFill { Off = 0, On = 1 };
