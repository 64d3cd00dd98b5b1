#pragma once

#include "ui/words/Placing.h"

class UISpineAnimation;

// The padlock on the button of what an earlier purchase has to unlock. Without its skeleton it is not there, and does
// nothing.
class OfferLock {
public:
    void putOn(Node* face, const Spot& at, const Placing& placing = {});
    bool isLocked() const { return skeleton != nullptr; }
    // Zero when it is not there.
    Vec2 getWorldPosition() const;

    void shake();
    // It springs open, and is gone.
    void open();

private:
    UISpineAnimation* skeleton = nullptr;
};
