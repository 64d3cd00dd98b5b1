#pragma once

#include "engine/scene/Layer.h"

#include <array>
#include <functional>

class MainSpriteItem;
class Sprite;
class TCBoxData;
class TreasureBoxInfoItem;
class TreasureBoxProgress;

// The inside of the treasure room: the box that is being filled with keys and, behind it, the three that come next.
class TreasureRoomLayer : public Layer {
public:
    static TreasureRoomLayer* create() { return make<TreasureRoomLayer>(); }

    bool init() override;

    // The gauge has caught up with the keys.
    std::function<void()> progressDoneCallback;

    // Floor and ceiling, for as long as the room is seen from afar.
    void displayExtraEnterSprites();
    void removeExtraEnterSprites();

    // A key has landed.
    void playBoxHitAnim();
    void hideBox();
    // Without an animation.
    void updateBoxProgress();
    // After a box has been opened, the middle one of the row takes its place.
    void playRepairBoxAnim(const std::function<void()>& done);
    void hideInfoAndProgressAction();

private:
    Sprite* addBackBox(const TCBoxData* box, float x);
    void bringForward(Sprite* next, const std::function<void()>& done);
    void didPlayRepairBoxAnim();
    void playBoxIdleAnim();
    void boxAction();
    void showBoxInfo();
    void hideBoxInfo();
    void showBoxProgress();
    void didUpdateProgress();

    Node* content = nullptr;
    Sprite* background = nullptr;
    std::vector<Node*> extraPieces;
    Sprite* boxSprite = nullptr;
    Sprite* boxMask = nullptr;
    MainSpriteItem* boxItem = nullptr;
    // From left to right.
    std::array<Sprite*, 3> backBoxes{};
    bool repairing = false;

    // Both are made on first use.
    TreasureBoxInfoItem* infoItem = nullptr;
    TreasureBoxProgress* progress = nullptr;
    bool infoOpen = false;
    bool infoAnimating = false;
};
