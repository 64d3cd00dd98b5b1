#pragma once

#include "engine/base/RefMap.h"
#include "framework/core/QNDictionary.h"
#include "framework/core/QNString.h"

#include <mutex>
#include <string>

namespace quarn2d {

// The table that is meant when a look-up names none.
inline constexpr const char* kQNLocalizedDefaultPlist = "Text/QNLocalizedText/QNLocalizedText.plist";

// Every text that the player reads, by key, in the game's language:
//
//     QNLocalizedString::sharedInstance()->getLocalizedString("Play", kUIGameText)->getString()
//
// What is missing reads as an empty text.
class QNLocalizedString : public Ref {
public:
    static QNLocalizedString* sharedInstance();

    // Never null. The text belongs to its table until the language changes.
    QNString* getLocalizedString(const std::string& key, const std::string& file = "");
    // For other threads than the main one.
    std::string getLocalizedStringThreadSafe(const std::string& key, const std::string& file);

    // Forgets the tables, so that they are read again in the language of the moment.
    static void clearCache();
    void clearCacheData();

private:
    QNString* find(const std::string& key, const std::string& file);
    QNDictionary* loadLocalizedStringFile(const std::string& file);

    std::mutex lock;
    // By the name without a language.
    RefMap<std::string, QNDictionary> tables;
};

}
