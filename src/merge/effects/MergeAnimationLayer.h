#pragma once

#include "engine/scene/Node.h"

#include <set>
#include <unordered_map>

class MergeItemNode;
class MergeTile;

// Plays the lights and words of a land, each of which removes itself. A land has one under its items and one above.
class MergeAnimationLayer : public Node {
public:
    static MergeAnimationLayer* create() { return make<MergeAnimationLayer>(); }

    // As large as the item, which may be null.
    void playMergeLightAnimation(const Vec2& position, float wait, MergeItemNode* item);
    void playItemCollectLightAnimation(const Vec2& position, float wait);
    // A tile has one of each at a time.
    void playHealingBGLightAnimation(const Vec2& position, MergeTile* tile);
    void playHealingTopLightAnimation(const Vec2& position, MergeTile* tile);
    void playHealedBGLightAnimation(const Vec2& position);
    void playHealedTopLightAnimation(const Vec2& position);
    void playMoneyTreeBornTopAnimation(const Vec2& position);
    void playMoneyTreeBornUnderAnimation(const Vec2& position);

    // The words over one item stack upwards. The last answers where in the world it appears.
    void playNewItemAnimation(MergeItemNode* item, const Vec2& position);
    void playIncredibleMergeAnimation(MergeItemNode* item, const Vec2& position);
    Vec2 playComboAnimation(MergeItemNode* item, const Vec2& position, float wait);

    struct Light;
    struct Word;

private:
    Node* playLight(const Light& light, const Vec2& position, float wait = 0, std::function<void()> ended = {});
    void playHealingLight(const Light& light, const Vec2& position, MergeTile* tile, std::set<int>& litTiles);
    Vec2 playWord(const Word& word, MergeItemNode* item, const Vec2& position, float wait = 0);

    // By tile key.
    std::set<int> healingBGLights;
    std::set<int> healingTopLights;
    std::unordered_map<int, float> wordHeights;
};
