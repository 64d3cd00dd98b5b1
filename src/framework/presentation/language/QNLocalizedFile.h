#pragma once

#include "engine/base/RefMap.h"
#include "framework/core/QNString.h"
#include "framework/presentation/language/QNLanguageType.h"

#include <mutex>
#include <string>

namespace quarn2d {

// Files that carry words exist once for each language, with its mark before the extension: Complete-Fr.png.
class QNLocalizedFile : public Ref {
public:
    static QNLocalizedFile* sharedInstance();

    // The name of the file for the game's language. With the check, the first that exists of that, the same in a
    // related language or English, and the plain name.
    std::string getLocalizedFile(const std::string& file, bool checkExists);

    // "-" and the language's code, unless it was changed.
    QNString* getSuffix(QNLanguageType language);
    void setSuffixForLanguage(const std::string& suffix, QNLanguageType language);

private:
    // Texts are looked up from other threads too.
    std::recursive_mutex lock;
    RefMap<QNLanguageType, QNString> suffixes;
};

}
