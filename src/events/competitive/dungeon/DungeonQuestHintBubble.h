#pragma once

#include "engine/render/Sprite.h"

class LabelExt;

// Explains a step of the dungeon's board. It is the arrow; the body stands on it and can be moved aside.
class DungeonQuestHintBubble : public Sprite {
public:
    // Of the player's own step, of one ahead, and of the last platform.
    enum class HintType { Player, Step, Prize };
    static constexpr const char* kBodyPicture = "PiggyBank/PiggyBankAlert/Bubble.webp";

    // Null without the board's sheet.
    static DungeonQuestHintBubble* create(HintType type) { return make<DungeonQuestHintBubble>(type); }
    using Sprite::init;
    bool init(HintType type);

    void setHintType(HintType type);
    // In design units.
    void setBubbleOffsetX(float x);
    float getLeftEdgeWorldPosX() const { return toWorld({body->getBoundingBox().minX(), 0}).x; }
    float getRightEdgeWorldPosX() const { return toWorld({body->getBoundingBox().maxX(), 0}).x; }

private:
    Node* body = nullptr;
    LabelExt* label = nullptr;
};
