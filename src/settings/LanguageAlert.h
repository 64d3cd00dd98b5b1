#pragma once

#include "framework/presentation/language/QNLanguageType.h"
#include "ui/dialogs/AlertBase.h"
#include "ui/util/LanguageEvent.h"

class LanguageButton;

// Lets the player choose the game's language. A choice counts at once, and the dialog stays open.
class LanguageAlert : public AlertBase {
public:
    static constexpr const char* kEventLanguageChanged = ::kEventLanguageChanged;

    static LanguageAlert* create() { return make<LanguageAlert>(); }

    bool init() override;
    void close() override { leave(); }

private:
    void addGrid();
    void selectAction(quarn2d::QNLanguageType language);
    // Only on the screen.
    void selectLanguage(quarn2d::QNLanguageType language);
    void reloadTitleLabel();

    std::vector<LanguageButton*> languageButtons;
    Sprite* markSprite = nullptr;
};
