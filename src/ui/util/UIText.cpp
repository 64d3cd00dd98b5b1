#include "ui/util/UIText.h"

#include "framework/presentation/language/QNLocalizedString.h"
#include "ui/util/LocalizeUtil.h"

std::string uiText(const std::string& key) {
    return quarn2d::QNLocalizedString::sharedInstance()->getLocalizedString(key, kUIGameText)->getString();
}

Label* uiLabel(const std::string& text, float fontSize) {
    Label* label = Label::createWithTTF(text, LocalizeUtil::getLocalizedUIFont(), fontSize);
    return label ? label : Label::create();
}
