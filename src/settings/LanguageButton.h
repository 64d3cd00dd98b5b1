#pragma once

#include "framework/presentation/language/QNLanguageType.h"
#include "settings/ChoiceButton.h"

class LabelExt;
class Sprite;

// Shows the name of a language, in a font that has its letters.
class LanguageButton : public ChoiceButton {
public:
    static LanguageButton* create(quarn2d::QNLanguageType language, const Callback& callback) {
        return make<LanguageButton>(language, callback);
    }

    using ChoiceButton::init;
    bool init(quarn2d::QNLanguageType language, const Callback& callback);

    quarn2d::QNLanguageType getLanguage() const { return languageType; }
    // Empty for one that the game does not speak.
    std::string getLanguageName() const;

private:
    void updateLook() override;

    quarn2d::QNLanguageType languageType = quarn2d::QNLanguageType::English;
    Sprite* buttonSprite = nullptr;
    LabelExt* nameLabel = nullptr;
};
