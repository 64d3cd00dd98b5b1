#pragma once

#include "ui/dialogs/Dialog.h"

class RoomData;

// What the two dialogs share that fill the window with the picture of a finished room: that picture, and the banner
// which asks for the tap that closes them.
class DesignDialog : public Dialog {
public:
    void onTouchEnded(Touch*, Event*) override { dismiss(); }

protected:
    bool initDesign(RoomData* room, const Frame& shell);
    Sprite* createDesign(float scale) const;
    // It is not seen until `showBanner`.
    void addBanner();
    void showBanner(float wait);

    Node* banner = nullptr;

private:
    std::string designFile;
};
