/*
 * Turns a JSON tree into the lists of a SkeletonData in one pass: bones, slots, skins, then
 * animations. Names become indices on the way, so each part can refer only to what has been read
 * before it. Damage does not stop the whole reading; it is noted, and read gives the verdict at
 * the end. The name tables hold views of the tree's text, so the tree must outlive the reader,
 * while the names kept in the data are copies.
 */
#include "engine/skeletal/SkeletonReader.h"

#include "engine/skeletal/SkeletonData.h"
#include "engine/skeletal/TreeReader.h"

#include <map>
#include <span>
#include <unordered_map>
#include <utility>

namespace {

using Json = rapidjson::Value;
using Names = std::unordered_map<std::string_view, int>;
using Motion = SkeletonData::Motion;

// The skin that is always first in the list and lends its pictures to the others.
constexpr const char* kDefaultSkin = "default";

// How one kind of motion is written: the member that holds its keys, and how many values a key has
// between its time and its curve.
struct MotionForm {
    const char* name;
    Motion::Kind kind;
    unsigned values;
};
constexpr MotionForm kBoneMotions[] = {
    {"rotation", Motion::Kind::Rotation, 1},
    {"position", Motion::Kind::Position, 2},
    {"scale", Motion::Kind::Scale, 2},
};
constexpr MotionForm kSlotMotions[] = {
    {"color", Motion::Kind::Color, 4},
    {"picture", Motion::Kind::Picture, 1},
};

constexpr std::pair<std::string_view, Channel::Curve> kCurves[] = {
    {"linear", Channel::Curve::Linear}, {"step", Channel::Curve::Step},   {"in", Channel::Curve::In},
    {"out", Channel::Curve::Out},       {"inOut", Channel::Curve::InOut},
};

class SkeletonReader : public TreeReader {
public:
    SkeletonReader(const AttachmentLoader& loader, float scale, SkeletonData& data)
        : loader(loader), scale(scale), data(data) {}

    bool read(const Json& tree) {
        for (const Json& bone : list(tree, "bones")) readBone(bone);
        for (const Json& slot : list(tree, "slots")) readSlot(slot);
        // Added even if the file has no skins, as the player starts with the first one and
        // completeSkins reads it.
        data.skins.push_back({kDefaultSkin, {}});
        for (const auto& [name, choices] : members(tree, "skins")) readSkin(text(name), choices);
        for (const auto& [name, animation] : members(tree, "animations")) readAnimation(text(name), animation);
        // Comes last, because animation keys may still give out picture numbers. Done earlier, it
        // could leave the skins too short for them.
        completeSkins();
        return isSound();
    }

private:
    void readBone(const Json& json) {
        SkeletonData::Bone bone{SkeletonData::kNone, pose(json)};
        // Looked up before the bone's own name is added, so a parent is always an earlier bone.
        // One that names itself or a later bone is damage.
        if (const Json* parent = find(json, "parent")) bone.parent = indexOf(text(*parent), bones);
        // Of two bones with the same name, the first stays the one that is found, though both are
        // in the list.
        bones.emplace(text(json, "name"), static_cast<int>(data.bones.size()));
        data.bones.push_back(bone);
    }

    SkeletonData::BonePose pose(const Json& json) {
        // Only lengths take the reader's scale: at 0.5 an x of 40 becomes 20, while rotation and
        // the bone's own scale stay as written.
        return {{number(json, "x") * scale, number(json, "y") * scale},
                number(json, "rotation"),
                {number(json, "scaleX", 1), number(json, "scaleY", 1)}};
    }

    void readSlot(const Json& json) {
        int index = static_cast<int>(data.slots.size());
        SkeletonData::Slot slot;
        slot.bone = indexOf(text(json, "bone"), bones);
        const Json* additive = find(json, "additive");
        slot.additive = additive && additive->IsTrue();
        if (const Json* color = find(json, "color")) slot.rest.color = colorFrom(list(*color));
        // May give out a picture number before any skin has been read; the skins then meet the
        // same number by slot and name.
        slot.rest.picture = pictureOf(index, text(json, "picture"));
        slots.emplace(text(json, "name"), index);
        data.slots.push_back(slot);
    }

    Color4F colorFrom(const Json::ConstArray& channels) {
        if (channels.Size() != 4) return damaged(Color4F());
        // Channels run from 0 to 255 in the file and from 0 to 1 here, so 51 becomes 0.2.
        return {number(channels[0]) / 255, number(channels[1]) / 255, number(channels[2]) / 255,
                number(channels[3]) / 255};
    }

    void readSkin(std::string_view name, const Json& json) {
        if (name != kDefaultSkin) data.skins.push_back({std::string(name), {}});
        // Taken only after the push above, which may move the list and leave an earlier reference
        // dangling.
        auto& shown = (name == kDefaultSkin ? data.skins.front() : data.skins.back()).pictures;
        for (const auto& [slot, choices] : members(json)) {
            int slotIndex = indexOf(text(slot), slots);
            for (const auto& [key, picture] : members(choices)) {
                int index = pictureOf(slotIndex, text(key));
                if (index == SkeletonData::kNone) return damaged();
                // Numbers come in no fixed order within a skin. Number 4 in a list of 2 makes it 5
                // long, and the gaps hold pictures without a texture.
                if (shown.size() <= static_cast<std::size_t>(index)) shown.resize(index + 1);
                shown[index] = pictureFrom(text(key), picture);
            }
        }
    }

    SkeletonData::Picture pictureFrom(std::string_view name, const Json& json) {
        SkeletonData::Picture picture;
        const Json* region = find(json, "region");
        // The region, if given, names the frame; otherwise the picture's own name does.
        SpriteFrame* frame = loader.find(std::string(region ? text(*region) : name));
        // A missing frame is not damage. The picture stays without a texture, and completeSkins
        // may put the default skin's in its place.
        if (!frame) return picture;
        picture.texture = frame->getTexture();

        Affine place = pose(json).transform();
        Vec2 size = Vec2(number(json, "width"), number(json, "height")) * scale;
        const Rect& part = frame->getVisiblePart();
        for (int corner = 0; corner < 4; corner++) {
            Vec2 at(corner % 2 ? part.maxX() : part.minX(), corner / 2 ? part.maxY() : part.minY());
            // The picture's place is its middle. A width of 100 at scale 0.5 is 50, so a visible
            // part from 0.2 to 1 reaches from -15 to 25.
            picture.corners[corner] = place.apply({(at.x - 0.5f) * size.x, (at.y - 0.5f) * size.y});
            picture.textureCorners[corner] = frame->textureAt(at);
        }
        return picture;
    }

    void completeSkins() {
        const auto& defaults = data.skins.front().pictures;
        for (auto& skin : data.skins) {
            // The default skin comes first and so has its full length before the others are filled
            // from it. Growing adds pictures without a texture.
            skin.pictures.resize(pictures.size());
            for (std::size_t i = 0; i < defaults.size(); i++) {
                if (!skin.pictures[i].texture) skin.pictures[i] = defaults[i];
            }
        }
    }

    void readAnimation(std::string_view name, const Json& json) {
        SkeletonData::Animation animation;
        // readMotions adds to the last timeline, so this animation's own has to exist before any
        // motion is read.
        data.timelines.emplace_back();
        animation.name = name;
        animation.blendTime = number(json, "blend");
        for (const auto& [bone, motions] : members(json, "bones")) {
            readMotions(kBoneMotions, indexOf(text(bone), bones), motions, animation);
        }
        for (const auto& [slot, motions] : members(json, "slots")) {
            readMotions(kSlotMotions, indexOf(text(slot), slots), motions, animation);
        }
        for (const Json& entry : list(json, "events")) {
            auto event = list(entry);
            if (event.Size() != 2) return damaged();
            animation.events.push_back({number(event[0]), std::string(text(event[1]))});
            // The duration is that of the latest key or event: keys up to 1.2 and an event at 1.5
            // give 1.5.
            animation.duration = std::max(animation.duration, animation.events.back().time);
        }
        // Set only when all motions are in, as adding one may move them. Later timelines do no
        // harm: when the outer list grows, the inner ones are moved and keep their storage.
        animation.motions = data.timelines.back();
        data.animations.push_back(animation);
        // Each further name gets a copy of the animation whose span points at the same motions.
        for (const Json& other : list(json, "also")) data.animations.emplace_back(animation).name = text(other);
    }

    void readMotions(std::span<const MotionForm> forms, int target, const Json& json,
                     SkeletonData::Animation& animation) {
        // Goes by the known forms and not by the file's members, so motions come in the table's
        // order and a member with another name is passed over.
        for (const MotionForm& form : forms) {
            auto keys = list(json, form.name);
            if (keys.Empty()) continue;
            Motion motion{form.kind, target, {}};
            float time = 0;
            for (const Json& entry : keys) {
                Channel::Key key = keyFrom(form, target, list(entry));
                // Times may repeat but not fall, and the first may not be below 0. A key at 0.5
                // after one at 0.8 is damage.
                if (key.time < time) return damaged();
                time = key.time;
                motion.channel.add(key);
            }
            animation.duration = std::max(animation.duration, time);
            data.timelines.back().push_back(std::move(motion));
        }
    }

    // A key is a time, its values and perhaps a curve. A position has a size of 3, so [0.5, 10,
    // 20] and [0.5, 10, 20, "in"] both fit, and other lengths are damage.
    Channel::Key keyFrom(const MotionForm& form, int target, const Json::ConstArray& entries) {
        Channel::Key key;
        unsigned size = 1 + form.values;
        if (entries.Size() != size && entries.Size() != size + 1) return damaged(key);
        key.time = number(entries[0]);
        for (unsigned i = 0; i < form.values; i++) key.values[i] = valueFrom(form.kind, target, entries[i + 1]);
        if (entries.Size() > size) key.curve = curveFrom(text(entries[size]));
        // Whatever the file says, since picture numbers have no between: halfway from 2 to 5 would
        // be cut to 3, some other picture.
        if (form.kind == Motion::Kind::Picture) key.curve = Channel::Curve::Step;
        return key;
    }

    float valueFrom(Motion::Kind kind, int target, const Json& value) {
        switch (kind) {
        case Motion::Kind::Picture:
            // An empty name gives -1, which makes the slot show nothing from this key on.
            return static_cast<float>(pictureOf(target, text(value)));
        case Motion::Kind::Position:
            // Scaled like the rest position it is added to.
            return number(value) * scale;
        case Motion::Kind::Color:
            return number(value) / 255;
        default:
            return number(value);
        }
    }

    Channel::Curve curveFrom(std::string_view name) {
        for (const auto& [curveName, curve] : kCurves) {
            if (curveName == name) return curve;
        }
        return damaged(Channel::Curve::Linear);
    }

    int indexOf(std::string_view name, const Names& names) {
        auto found = names.find(name);
        // An unknown name marks the file as damaged; index 0 merely lets the reading go on.
        return found == names.end() ? damaged(0) : found->second;
    }

    // A number for each picture that a slot may show, the same in all skins.
    int pictureOf(int slot, std::string_view name) {
        if (name.empty()) return SkeletonData::kNone;
        // The count before the insertion is the next free number, and a known pair keeps its own.
        // Slot 0 with "a" gets 0, slot 1 with "a" gets 1, and slot 0 with "a" again gives 0.
        return pictures.try_emplace({slot, name}, static_cast<int>(pictures.size())).first->second;
    }

    const AttachmentLoader& loader;
    float scale;
    SkeletonData& data;
    Names bones;
    Names slots;
    std::map<std::pair<int, std::string_view>, int> pictures;
};

}

// On false the data may be partly filled, as the lists are written while reading.
bool readSkeleton(const rapidjson::Value& tree, const AttachmentLoader& loader, float scale, SkeletonData& data) {
    return SkeletonReader(loader, scale, data).read(tree);
}
