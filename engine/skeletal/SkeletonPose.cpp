/*
 * Holds the bones and slots of a skeleton at one moment and turns them into quads. A pose is first
 * set to rest, then changed by an animation's motions and perhaps blended with an earlier pose.
 * Drawing places each bone by its parent and hangs the slots' pictures on the bones. The indices
 * are used unchecked, so the pose, the data and the skin must belong together.
 */
#include "engine/skeletal/SkeletonPose.h"

#include "engine/render/Renderer.h"
#include "engine/scene/Node.h"

#include <cmath>

void SkeletonPose::setToRest(const SkeletonData& data) {
    bones.resize(data.bones.size());
    slots.resize(data.slots.size());
    for (std::size_t i = 0; i < bones.size(); i++) bones[i] = data.bones[i].rest;
    for (std::size_t i = 0; i < slots.size(); i++) slots[i] = data.slots[i].rest;
}

// A bone resting at 30 degrees with a key of 15 stands at 45, and a rest scale of 2 with a key of
// 1.5 becomes 3. Applying twice without a rest between would count the keys twice.
void SkeletonPose::apply(const SkeletonData::Animation& animation, float time) {
    using Kind = SkeletonData::Motion::Kind;
    for (const auto& motion : animation.motions) {
        auto target = static_cast<std::size_t>(motion.target);
        Channel::Values values = motion.channel.at(time);
        switch (motion.kind) {
        case Kind::Rotation:
            bones[target].rotation += values[0];
            break;
        case Kind::Position:
            bones[target].position += {values[0], values[1]};
            break;
        case Kind::Scale:
            bones[target].scale.x *= values[0];
            bones[target].scale.y *= values[1];
            break;
        case Kind::Color:
            slots[target].color = slots[target].color * Color4F(values[0], values[1], values[2], values[3]);
            break;
        case Kind::Picture:
            // The number was stored as a float. The reader gives such keys the step curve, and -1
            // empties the slot.
            slots[target].picture = static_cast<int>(values[0]);
            break;
        }
    }
}

// Both poses need the same number of bones and slots, which holds when both come from the same
// data.
void SkeletonPose::blendFrom(const SkeletonPose& other, float progress) {
    auto between = [progress](float from, float to) { return from + (to - from) * progress; };
    for (std::size_t i = 0; i < bones.size(); i++) {
        const auto& from = other.bones[i];
        auto& to = bones[i];
        to.position = from.position.lerp(to.position, progress);
        to.scale = from.scale.lerp(to.scale, progress);
        // The short way round.
        to.rotation = from.rotation + std::remainder(to.rotation - from.rotation, 360.0f) * progress;
    }
    for (std::size_t i = 0; i < slots.size(); i++) {
        const Color4F& from = other.slots[i].color;
        Color4F& to = slots[i].color;
        to = {between(from.r, to.r), between(from.g, to.g), between(from.b, to.b), between(from.a, to.a)};
    }
}

void SkeletonPose::draw(const SkeletonData& data, const SkeletonData::Skin& skin, const Node& node,
                        const Affine& transform, Renderer* renderer) {
    transforms.resize(bones.size());
    for (std::size_t i = 0; i < bones.size(); i++) {
        int parent = data.bones[i].parent;
        // The parent's transform is ready because parents come first in the list. Bones without
        // one hang on the node's own transform.
        transforms[i] = (parent == SkeletonData::kNone ? transform : transforms[parent]) * bones[i].transform();
    }

    Color4F tint(node.getDisplayedColor(), node.getDisplayedOpacity() / 255.0f);
    for (std::size_t i = 0; i < slots.size(); i++) {
        const SkeletonData::SlotPose& slot = slots[i];
        if (slot.picture == SkeletonData::kNone || slot.color.a <= 0) continue;
        // The number fits every skin, because the reader brings all of them to the same length.
        const SkeletonData::Picture& picture = skin.pictures[slot.picture];
        // Neither this skin nor the default one has a texture for this number.
        if (!picture.texture) continue;

        Color4F color = slot.color * tint;
        // Both kinds of slot go out with the same blend mode, so they differ only in the vertex
        // colour.
        color = data.slots[i].additive ? color.light() : color.premultiplied();
        Vertex corners[4];
        for (int corner = 0; corner < 4; corner++) {
            corners[corner] = {transforms[data.slots[i].bone].apply(picture.corners[corner]), color.bytes(),
                               picture.textureCorners[corner]};
        }
        renderer->addQuad({picture.texture, node.getProgramState(), Blend::Premultiplied}, corners,
                          node.getGlobalZOrder());
    }
}
