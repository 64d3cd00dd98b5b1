/*
 * Settles the game's language when it is first asked for and keeps it until another is set or it
 * drops out of the supported list. To settle it, the platform's answer is turned into a
 * QNLanguageType through kLanguages, and English is taken where that one is not supported. The
 * settled value is an atomic that is read without the lock, while changes to it or to the list are
 * made under the lock.
 */
#include "framework/presentation/language/QNLanguageManager.h"

#include "engine/app/Log.h"
#include "engine/base/Shared.h"
#include "framework/presentation/language/QNLocalizedString.h"
#include "framework/presentation/services/QNDeviceHelper.h"

#include <algorithm>
#include <iterator>

namespace quarn2d {

namespace {

struct Language {
    QNLanguageType type;
    // The mark in the names of its files.
    const char* code;
    const char* name;
    // How the device tells it. What has no kind of its own counts as English there and is told by its two letters.
    SystemLanguage system;
    // Stays empty where SystemLanguage has a kind of its own; only the last four rows of the table
    // fill it in.
    const char* systemCode = "";
};

// Searches take the first row that fits, so SimplifiedChinese must stand before
// TraditionalChinese: both have SystemLanguage::Chinese.
constexpr Language kLanguages[] = {
    {QNLanguageType::English, "En", "English", SystemLanguage::English},
    {QNLanguageType::SimplifiedChinese, "Zh", "SimpleChinese", SystemLanguage::Chinese},
    {QNLanguageType::TraditionalChinese, "Zht", "TraditionalChinese", SystemLanguage::Chinese},
    {QNLanguageType::French, "Fr", "French", SystemLanguage::French},
    {QNLanguageType::Italian, "It", "Italian", SystemLanguage::Italian},
    {QNLanguageType::German, "De", "German", SystemLanguage::German},
    {QNLanguageType::Spanish, "Es", "Spanish", SystemLanguage::Spanish},
    {QNLanguageType::Dutch, "Nl", "Dutch", SystemLanguage::Dutch},
    {QNLanguageType::Russian, "Ru", "Russian", SystemLanguage::Russian},
    {QNLanguageType::Korean, "Ko", "Korean", SystemLanguage::Korean},
    {QNLanguageType::Japanese, "Ja", "Japanese", SystemLanguage::Japanese},
    {QNLanguageType::Hungarian, "Hu", "Hungarian", SystemLanguage::Hungarian},
    {QNLanguageType::Portuguese, "Pt", "Portuguese", SystemLanguage::Portuguese},
    {QNLanguageType::Arabic, "Ar", "Arabic", SystemLanguage::Arabic},
    {QNLanguageType::Norwegian, "No", "Norwegian", SystemLanguage::Norwegian},
    {QNLanguageType::Polish, "Pl", "Polish", SystemLanguage::Polish},
    {QNLanguageType::Turkish, "Tr", "Turkish", SystemLanguage::Turkish},
    {QNLanguageType::Ukrainian, "Uk", "Ukrainian", SystemLanguage::Ukrainian},
    {QNLanguageType::Romanian, "Ro", "Romanian", SystemLanguage::Romanian},
    {QNLanguageType::Bulgarian, "Bg", "Bulgarian", SystemLanguage::Bulgarian},
    {QNLanguageType::Thai, "Th", "Thai", SystemLanguage::English, "th"},
    {QNLanguageType::Vietnamese, "Vi", "Vietnamese", SystemLanguage::English, "vi"},
    {QNLanguageType::Indonesian, "Id", "Indonesian", SystemLanguage::English, "id"},
    {QNLanguageType::Hindi, "Hi", "Hindi", SystemLanguage::English, "hi"},
};

const Language* find(QNLanguageType type) {
    auto found = std::ranges::find(kLanguages, type, &Language::type);
    return found == std::end(kLanguages) ? nullptr : found;
}

}

QNLanguageManager* QNLanguageManager::sharedInstance() { return shared<QNLanguageManager>(); }

QNLanguageType QNLanguageManager::getCurrentGameLanguage() {
    if (QNLanguageType known = gameLanguage; known != QNLanguageType::None) return known;
    QNLanguageType device = getLanguageFromPlatformLanguage(Platform::getLanguage());
    std::lock_guard guard(lock);
    // Another thread may have settled the language between the first look and the lock, and its
    // choice must not be overwritten.
    if (gameLanguage == QNLanguageType::None) {
        gameLanguage = isSupportLanguage(device) ? device : QNLanguageType::English;
    }
    return gameLanguage;
}

void QNLanguageManager::setCurrentGameLanguage(QNLanguageType language) {
    if (!isSupportLanguage(language)) {
        return logLine("Warning: setCurrentGameLanguage failed! Unsupport language! Add to support list first!!!!");
    }
    {
        std::lock_guard guard(lock);
        // exchange gives back the former value, so setting the same language again leaves the
        // cache alone.
        if (gameLanguage.exchange(language) == language) return;
    }
    // Called after the lock is released: one thread cannot take a std::mutex twice, so nothing run
    // from here may find it still held.
    QNLocalizedString::clearCache();
}

QNLanguageType QNLanguageManager::getSystemLanguage() {
    if (deviceLanguage == QNLanguageType::None) {
        deviceLanguage = getLanguageFromPlatformLanguage(Platform::getLanguage());
    }
    return deviceLanguage;
}

void QNLanguageManager::setSupportLanguage(const std::vector<QNLanguageType>& languages) {
    {
        std::lock_guard guard(lock);
        supportLanguages = languages;
        // A settled language stays while the new list has it, even if the device's own has just
        // been added: English settled for a French device remains English after {English, French}.
        if (gameLanguage == QNLanguageType::None || isSupportLanguage(gameLanguage)) return;
        // The next question settles it afresh: if French is lost to the list {English, German}, a
        // German device then gives German.
        gameLanguage = QNLanguageType::None;
    }
    QNLocalizedString::clearCache();
}

void QNLanguageManager::addSupportLanguage(QNLanguageType language) {
    std::lock_guard guard(lock);
    if (!isSupportLanguage(language)) supportLanguages.push_back(language);
}

// Takes no lock itself, since methods that already hold it call this one.
bool QNLanguageManager::isSupportLanguage(QNLanguageType language) const {
    return std::ranges::find(supportLanguages, language) != supportLanguages.end();
}

std::string QNLanguageManager::getLanguageCode(QNLanguageType language) {
    const Language* found = find(language);
    return found ? found->code : "";
}

std::string QNLanguageManager::getLanguageName(QNLanguageType language) {
    const Language* found = find(language);
    return found ? found->name : "Other";
}

QNLanguageType QNLanguageManager::getLanguageFromPlatformLanguage(SystemLanguage language) {
    // The platform's English may stand for a language that it has no kind for, so the letters
    // decide: Thai arrives as English with "th".
    if (language == SystemLanguage::English) return getLanguageFromMissedCode(Platform::getLanguageCode());
    if (language == SystemLanguage::Chinese && QNDeviceHelper::isChineseTraditionalSystem()) {
        return QNLanguageType::TraditionalChinese;
    }
    auto found = std::ranges::find(kLanguages, language, &Language::system);
    return found == std::end(kLanguages) ? QNLanguageType::English : found->type;
}

QNLanguageType QNLanguageManager::getLanguageFromMissedCode(const std::string& code) {
    // Older devices tell Indonesian by its former code.
    std::string letters = code.starts_with("in") ? "id" : code.substr(0, 2);
    // "vi-VN" has been cut to "vi" and finds Vietnamese; "en" is in no row and gives English.
    auto found = std::ranges::find(kLanguages, letters, &Language::systemCode);
    return found == std::end(kLanguages) || letters.empty() ? QNLanguageType::English : found->type;
}

}
