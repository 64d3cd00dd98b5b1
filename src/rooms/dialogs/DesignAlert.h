#pragma once

#include "rooms/dialogs/DesignDialog.h"

class UISpineAnimation;

// Shows how a room will look: a brush sweeps its picture onto the screen, and at a tap away again.
class DesignAlert : public DesignDialog {
public:
    static DesignAlert* create(RoomData* room) { return make<DesignAlert>(room); }
    using DesignDialog::init;
    bool init(RoomData* room);

    void close() override { dismiss(); }

private:
    void playEntrance() override;
    void playExit() override;
    // 1 is to the right.
    void sweep(float direction);

    UISpineAnimation* brush = nullptr;
    // Hides the picture to the right of the brush.
    Node* stencil = nullptr;
};
