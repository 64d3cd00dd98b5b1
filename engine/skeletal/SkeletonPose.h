#pragma once

#include "engine/skeletal/SkeletonData.h"

#include <vector>

class Node;
class Renderer;

// How a skeleton stands at a moment: where its bones are, and what its slots show.
class SkeletonPose {
public:
    void setToRest(const SkeletonData& data);
    // From the rest pose.
    void apply(const SkeletonData::Animation& animation, float time);
    // Goes back part of the way: 0 gives the other pose, 1 leaves this one. Pictures are this one's.
    void blendFrom(const SkeletonPose& other, float progress);

    // Draws it as the picture of a node, in its colour and opacity.
    void draw(const SkeletonData& data, const SkeletonData::Skin& skin, const Node& node, const Affine& transform,
              Renderer* renderer);

private:
    std::vector<SkeletonData::BonePose> bones;
    std::vector<SkeletonData::SlotPose> slots;
    // Of the bones, while drawing.
    std::vector<Affine> transforms;
};
