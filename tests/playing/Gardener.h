#pragma once

#include "engine/base/Geometry.h"

#include <vector>

class Game;
class MergeGuideLayer;
class MergeItemNode;

// A player on the merge map, who opens boxes, merges, collects, clears clouds and builds. The view is turned for him;
// all else he does by touch.
class Gardener {
public:
    explicit Gardener(Game& game) : game(game) {}

    // Does the most rewarding thing. False when there is none. What follows from it is for the caller to wait for.
    bool work();
    // False for a step that does not ask for anything on the map.
    bool follow(MergeGuideLayer* guide);

private:
    bool claimMission();
    bool clearClouds();
    bool build();
    bool merge();
    bool collect();
    bool unpack();

    void merge(const std::vector<MergeItemNode*>& three);
    void carry(MergeItemNode* item, int x, int y);
    // Both turn the view, and answer where in the window to touch then.
    Vec2 reachFor(const MergeItemNode* item);
    Vec2 lookAt(const Vec2& worldPoint);

    Game& game;
};
