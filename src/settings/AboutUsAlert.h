#pragma once

#include "ui/dialogs/AlertBase.h"

// Tells about the game and leads to its terms and its privacy page. For players who must be able to change their
// consent to ads it is taller, and has a link for that.
class AboutUsAlert : public AlertBase {
public:
    static AboutUsAlert* create() { return make<AboutUsAlert>(); }
    bool init() override;

    void close() override { leave(Bar::ShownBefore); }

private:
    void addPageButton(const Button& button, const char* address);
    void addConsentLink();
    void personalizedAction();
};
