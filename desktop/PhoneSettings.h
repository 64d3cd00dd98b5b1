#pragma once

#include <string>

// Steers the Java layer that stands in for the phone's. Its classes say which properties they heed.
class PhoneSettings {
public:
    static void set(const std::string& property, const std::string& value);
    // All that have been set here.
    static void clear();

    // In the place of the user's own. It counts from the next game on.
    static void setSavesFolder(const std::string& folder) { set("game.saves", folder); }
    // Such as "fr" or "zh-TW".
    static void setLanguage(const std::string& tag);
};
