#pragma once

#include "ui/buttons/MainSpriteItem.h"

// One of several buttons of which one is chosen. That one does not answer the finger, and the others do not bounce.
class ChoiceButton : public MainSpriteItem {
public:
    bool isStatusSelected() const { return chosen; }
    void setSelected(bool value);

    void selected() override;
    void unselected() override;

protected:
    // As chosen or as one of the others.
    virtual void updateLook() = 0;

private:
    bool chosen = false;
};
