/*
 * Swaps the manager's supported languages and its current one for a single language, and puts both
 * back on destruction.
 */
#pragma once

#include "framework/presentation/language/QNLanguageManager.h"

#include <vector>

// Lets the game speak one language, until the test ends.
class GameLanguage {
public:
    explicit GameLanguage(quarn2d::QNLanguageType language) {
        manager.setSupportLanguage({language});
        manager.setCurrentGameLanguage(language);
    }
    ~GameLanguage() {
        manager.setSupportLanguage(formerLanguages);
        manager.setCurrentGameLanguage(former);
    }
    GameLanguage(const GameLanguage&) = delete;
    GameLanguage& operator=(const GameLanguage&) = delete;

private:
    // The members are initialised in this order and before the constructor's body, so the former
    // values are read before it replaces them.
    quarn2d::QNLanguageManager& manager = *quarn2d::QNLanguageManager::sharedInstance();
    std::vector<quarn2d::QNLanguageType> formerLanguages = manager.getAllSupportLanguage();
    quarn2d::QNLanguageType former = manager.getCurrentGameLanguage();
};
