#pragma once

#include "engine/scene/Node.h"
#include "level/loss/LossWarnings.h"

class Resources;

// The speech bubble that tells a player who wants to give up what that would cost: one warning for each tap.
class CollectBubbleNode : public Node {
public:
    // Null when nothing is at stake.
    static CollectBubbleNode* create(GameData* play) { return make<CollectBubbleNode>(play); }

    // What its dialog must hold for it.
    static void loadResources(Resources& resources, const GameData* play);
    // For a dialog's give-up button. Puts the bubble into the container if it is not there yet, and shows its next
    // warning. False when there is none left, and the player may go.
    static bool warn(CollectBubbleNode*& bubble, Node* container, GameData* play);

    CollectBubbleNode();
    ~CollectBubbleNode() override;

    using Node::init;
    bool init(GameData* play);

    // False once all were shown. A warning stays for at least half a second.
    bool showContent();
    void hideContent();

private:
    void show(BubbleContent kind);

    RefPtr<GameData> gameData;
    std::vector<BubbleContent> contents;
    std::size_t nextIndex = 0;
    bool busy = false;
    Node* content = nullptr;
    // A warning without one of its own keeps that of the last.
    float lineSpacing = 0;
};
