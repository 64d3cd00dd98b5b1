/*
 * Fetches screen texts by key from one table and makes labels for them; a number is filled in only
 * after the lookup, so the translation decides where it stands.
 */
#include "ui/util/UIText.h"

#include "framework/presentation/language/QNLocalizedString.h"
#include "ui/util/LocalizeUtil.h"
#include "ui/util/StringUtil.h"

std::string uiText(const std::string& key) {
    return quarn2d::QNLocalizedString::sharedInstance()->getLocalizedString(key, kUIGameText)->getString();
}

std::string uiText(const std::string& key, int number) {
    return StringUtil::replaceLocalizedStringNum(uiText(key), number);
}

Label* uiLabel(const std::string& text, float fontSize) {
    Label* label = Label::createWithTTF(text, LocalizeUtil::getLocalizedUIFont(), fontSize);
    // A failed creation gives an empty label instead.
    return label ? label : Label::create();
}
