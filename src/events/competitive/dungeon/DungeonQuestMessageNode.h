#pragma once

#include "engine/render/Sprite.h"

// A counter on the dungeon's message board: the levels passed, or the players left, out of all.
class DungeonQuestMessageNode : public Sprite {
public:
    enum class MessageType { Levels, Players };

    // Null without the board's sheet.
    static DungeonQuestMessageNode* create(MessageType type, int current, int total) {
        return make<DungeonQuestMessageNode>(type, current, total);
    }
    using Sprite::init;
    bool init(MessageType messageType, int current, int total);

    // The number swells, counts and flashes.
    void changeCurrentNumTo(int number);

private:
    MessageType type = MessageType::Levels;
    int currentNum = 0;
    std::string ofTotal;
    Node* numberLabel = nullptr;
};
