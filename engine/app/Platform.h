#pragma once

#include "engine/base/Geometry.h"

#include <string>

// The languages that a device can tell apart; any other counts as English.
enum class SystemLanguage {
    English,
    Chinese,
    French,
    Italian,
    German,
    Spanish,
    Dutch,
    Russian,
    Korean,
    Japanese,
    Hungarian,
    Portuguese,
    Arabic,
    Norwegian,
    Polish,
    Turkish,
    Ukrainian,
    Romanian,
    Bulgarian,
    Belarusian,
};

// What the engine asks of the device.
class Platform {
public:
    // Opens an address in the system's browser.
    static bool openUrl(const std::string& url);
    // The two letters of the locale's language.
    static std::string getLanguageCode();
    static SystemLanguage getLanguage();
    static SystemLanguage languageOf(const std::string& code);

    // The surface in pixels, known from the launch on.
    static Size getSurfaceSize();
    static void setSurfaceSize(const Size& pixels);
};
