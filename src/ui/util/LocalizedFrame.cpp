/*
 * Looks up the localized file for a name and makes its sprite.
 */
#include "ui/util/LocalizedFrame.h"

#include "framework/presentation/language/QNLocalizedFile.h"
#include "ui/words/Words.h"

Sprite* localizedFrame(const std::string& name) {
    return frame(quarn2d::QNLocalizedFile::sharedInstance()->getLocalizedFile(name, false));
}
