#pragma once

#include "engine/app/Platform.h"
#include "framework/presentation/language/QNLanguageType.h"

#include <atomic>
#include <mutex>
#include <string>
#include <vector>

class SharedSlot;

namespace quarn2d {

// Decides in which language the game speaks: the player's choice, or else the device's language where the game supports
// it, or else English. Nothing is announced when it changes: whoever changes it tells the screens.
class QNLanguageManager {
public:
    static QNLanguageManager* sharedInstance();

    // The language of the game, never None.
    static QNLanguageType currentGameLanguage() { return sharedInstance()->getCurrentGameLanguage(); }
    QNLanguageType getCurrentGameLanguage();
    // A language that is not supported changes nothing.
    void setCurrentGameLanguage(QNLanguageType language);

    // The device's language as it was when first asked for, supported or not.
    static QNLanguageType systemLanguage() { return sharedInstance()->getSystemLanguage(); }
    QNLanguageType getSystemLanguage();

    // In the order in which the player chooses from them. The application sets them at its start.
    const std::vector<QNLanguageType>& getAllSupportLanguage() const { return supportLanguages; }
    void setSupportLanguage(const std::vector<QNLanguageType>& languages);
    void addSupportLanguage(QNLanguageType language);
    bool isSupportLanguage(QNLanguageType language) const;

    // The mark in the names of its files, such as "Fr"; empty for None.
    static std::string getLanguageCode(QNLanguageType language);
    static std::string getLanguageName(QNLanguageType language);
    static QNLanguageType getLanguageFromPlatformLanguage(SystemLanguage language);
    // For the languages that the platform only tells by their two letters.
    static QNLanguageType getLanguageFromMissedCode(const std::string& code);

private:
    friend class ::SharedSlot;

    QNLanguageManager() = default;

    QNLanguageType deviceLanguage = QNLanguageType::None;
    // Threads of the Java layer that look up texts ask for the game's language too. The lock is held while it, or the
    // list that it is chosen from, changes.
    std::mutex lock;
    std::atomic<QNLanguageType> gameLanguage = QNLanguageType::None;
    std::vector<QNLanguageType> supportLanguages = {QNLanguageType::English, QNLanguageType::SimplifiedChinese,
                                                    QNLanguageType::TraditionalChinese};
};

}
