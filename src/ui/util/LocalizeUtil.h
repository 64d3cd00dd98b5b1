#pragma once

#include "framework/presentation/language/QNLanguageType.h"

#include <string>

enum class UISpineFileID : int;

// What the game's language chooses: the font of all texts, and the variants of the skeletal animations that hold
// letters.
class LocalizeUtil {
public:
    static std::string getLocalizedUIFont();
    static std::string getUIFontByLanguage(quarn2d::QNLanguageType language);

    // Each answers for any file of its own animation with the one in the game's language. Other files, and languages
    // without one, keep the file as it is.
    static UISpineFileID getLocalizedLevelSuccessTitleSpineFileID(UISpineFileID file);
    static UISpineFileID getLocalizedLevelCompleteHintSpineFileID(UISpineFileID file);
    static UISpineFileID getLocalizedDecoratingCompleteTitleSpineFileID(UISpineFileID file);
};
