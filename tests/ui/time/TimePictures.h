#pragma once

#include "framework/presentation/language/QNLocalizedString.h"
#include "tests/support/GameLanguage.h"
#include "tests/support/Sandbox.h"
#include "tests/support/Stage.h"

#include <string>

// A stage on which times can be shown: with the words, the font, and digits of 20 × 30, the colon being 10 wide.
class TimePictures : public Stage {
protected:
    explicit TimePictures(quarn2d::QNLanguageType language = quarn2d::QNLanguageType::English);
    ~TimePictures() override;

    // The digits of a folder, and its unit pictures in English, 40 × 50.
    static void addDigits(const std::string& folder);

    Sandbox sandbox;
    GameLanguage language;
};

// Every text that can be read there, in the order of drawing.
std::string readAll(const Node* node);
