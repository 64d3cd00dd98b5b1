#pragma once

// How often an ad network leaves the application not responding on this player's device. The Java layer has more
// classes than these, which are stored and handed back to it.
enum class AdUserANRRate { Unknown = 0, TooHigh = 4 };
