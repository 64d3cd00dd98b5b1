#pragma once

#include "engine/controls/TextBox.h"
#include "ui/dialogs/AlertBase.h"

// Lets the player type another name. It is what the keyboard's return key has accepted that counts, and of that only
// letters, digits, underscores and blanks.
class NameAlert : public AlertBase, private TextBoxDelegate {
public:
    static NameAlert* create() { return make<NameAlert>(); }

    bool init() override;
    void close() override { leave(); }

private:
    void addTextBox();
    void editBoxReturn(TextBox* box) override;
    void confirmAction();

    std::string enteredName;
};
