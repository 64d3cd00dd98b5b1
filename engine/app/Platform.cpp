/*
 * Answers the engine's questions about the device. The address and the language are passed on to
 * the Java class on each call, and nothing of them is kept here. The surface size goes the other
 * way: it is stored when the platform reports it and only read back.
 */
#include "engine/app/Platform.h"

#include "engine/java/Java.h"

#include <unordered_map>

namespace {

const std::unordered_map<std::string, SystemLanguage> kLanguages = {
    {"en", SystemLanguage::English},   {"zh", SystemLanguage::Chinese},    {"fr", SystemLanguage::French},
    {"it", SystemLanguage::Italian},   {"de", SystemLanguage::German},     {"es", SystemLanguage::Spanish},
    {"nl", SystemLanguage::Dutch},     {"ru", SystemLanguage::Russian},    {"ko", SystemLanguage::Korean},
    {"ja", SystemLanguage::Japanese},  {"hu", SystemLanguage::Hungarian},  {"pt", SystemLanguage::Portuguese},
    {"ar", SystemLanguage::Arabic},    {"nb", SystemLanguage::Norwegian},  {"pl", SystemLanguage::Polish},
    {"tr", SystemLanguage::Turkish},   {"uk", SystemLanguage::Ukrainian},  {"ro", SystemLanguage::Romanian},
    {"bg", SystemLanguage::Bulgarian}, {"be", SystemLanguage::Belarusian},
};

// Set before the application launches, so the launch can already read it.
Size surfaceSize;

}

bool Platform::openUrl(const std::string& url) {
    return Java::call<bool>("Engine/Device", "openUrl", "(Ljava/lang/String;)Z", url);
}

std::string Platform::getLanguageCode() {
    std::string code = Java::call<std::string>("Engine/Device", "getLanguage", "()Ljava/lang/String;");
    // An empty answer from Java becomes "en", so callers always get a code.
    return code.empty() ? "en" : code;
}

SystemLanguage Platform::getLanguage() { return languageOf(getLanguageCode()); }

SystemLanguage Platform::languageOf(const std::string& code) {
    auto found = kLanguages.find(code);
    // A code outside the table, such as "sv", gives English.
    return found == kLanguages.end() ? SystemLanguage::English : found->second;
}

Size Platform::getSurfaceSize() { return surfaceSize; }

void Platform::setSurfaceSize(const Size& pixels) { surfaceSize = pixels; }
