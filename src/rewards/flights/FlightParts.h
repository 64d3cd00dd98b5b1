#pragma once

#include "engine/base/Geometry.h"
#include "ui/words/Skeletons.h"

#include <utility>

class Node;

// What the flights of rewards are made of.

// The control points of a reward's way: sideways at first, and at last straight into its target.
std::pair<Vec2, Vec2> rewardCurve(const Vec2& from, const Vec2& to);
float rewardCurveLength(const Vec2& from, const Vec2& to);
// Behind a node that flies. It is the node's child with the tag 100.
void addRewardTail(Node* node, float scale = kParticleScale);
void stopRewardTail(Node* node);
// A streak of light that takes a node's curve to a place in its parent.
void addRewardStreak(const Node* node, const Vec2& to, float time);
// Where a node is, in its parent. Also ends its tail.
void showExplodeWhenCollected(Node* node, int z = 0);
