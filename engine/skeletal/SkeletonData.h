#pragma once

#include "engine/base/Affine.h"
#include "engine/base/Color.h"
#include "engine/skeletal/AttachmentLoader.h"
#include "engine/skeletal/Channel.h"

#include <rapidjson/fwd.h>

#include <span>
#include <string>
#include <string_view>
#include <vector>

// What all nodes of one skeleton share: its bones, slots, skins and animations. Read from a ".json" or a ".skel" file,
// whose places and picture sizes are multiplied by the scale. The form of both is told in SkeletonReader.h.
class SkeletonData : public Ref {
public:
    static constexpr int kNone = -1;

    // How a bone lies in its parent.
    struct BonePose {
        Vec2 position;
        float rotation = 0;
        Vec2 scale{1, 1};

        Affine transform() const;
    };
    struct Bone {
        // Comes before its children in the list.
        int parent = kNone;
        BonePose rest;
    };

    // Slots are drawn in their order. Each shows one of the skin's pictures, or none.
    struct SlotPose {
        Color4F color;
        int picture = kNone;
    };
    struct Slot {
        int bone = 0;
        bool additive = false;
        SlotPose rest;
    };

    // A piece of a texture laid out in its bone's space. Corners: lower left, lower right, upper left, upper right.
    struct Picture {
        RefPtr<Texture> texture;
        Vec2 corners[4];
        Vec2 textureCorners[4];
    };
    // Every skin has the same number of pictures; what it does not change is that of the first one.
    struct Skin {
        std::string name;
        std::vector<Picture> pictures;
    };

    // What an animation does to one bone or slot. Keys change the rest pose: rotations and positions add to it, scales
    // and colours multiply it, pictures replace it.
    struct Motion {
        enum class Kind { Rotation, Position, Scale, Color, Picture };

        Kind kind = Kind::Rotation;
        int target = 0;
        Channel channel;
    };
    struct Event {
        float time = 0;
        std::string name;
    };
    struct Animation {
        std::string name;
        float duration = 0;
        float blendTime = 0;
        std::span<const Motion> motions;
        std::vector<Event> events;
    };

    // Null when the file is missing or damaged.
    static SkeletonData* createWithJson(const std::string& file, AttachmentLoader* loader, float scale = 1);
    static SkeletonData* createWithBinary(const std::string& file, AttachmentLoader* loader, float scale = 1);
    bool init(const rapidjson::Value& tree, const AttachmentLoader* loader, float scale);

    bool hasAnimation(std::string_view name) const { return findAnimation(name) != nullptr; }
    // Null for an unknown name.
    const Animation* findAnimation(std::string_view name) const;
    const Skin* findSkin(std::string_view name) const;

    std::vector<Bone> bones;
    std::vector<Slot> slots;
    std::vector<Skin> skins;
    std::vector<Animation> animations;
    // What the animations' motions lie in; animations that differ only in name share theirs.
    std::vector<std::vector<Motion>> timelines;
};
