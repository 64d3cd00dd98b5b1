#pragma once

#include "sample/generator/Skeleton.h"
#include "sample/kit/Page.h"

#include <map>
#include <tuple>

class Package;

// Turns the rows of a skeleton into the files that the engine reads.
class SkeletonWriter {
public:
    // Sparks are drawn at one size and scaled to the skeleton's.
    static constexpr Size kSparkSize{260, 260};

    // The skeleton gets the game's animations and skins, its page and its atlas.
    static void writeSkeleton(const Skeleton& skeleton, bool asJson, Package& package);
    // The armature gets the movement of its own name, and those that its rows name.
    static void writeArmature(const Skeleton& skeleton, Package& package);

private:
    using Look = Skeleton::Look;
    using Sparkle = Motion::Sparkle;

    // A bone with a slot: a part, or one of the effect's lights and pieces.
    struct Slot {
        std::string name;
        std::vector<Look> looks;
        const Skeleton::Part* part = nullptr;
        // Of one that is no part: its motion for each kind of sparkle in which it is seen.
        const std::map<Sparkle, Motion>* effect = nullptr;
        float scale = 1;
    };
    // What a slot does during an animation: its own motion, and a mark for each of its looks that fits.
    struct Role {
        const Motion* motion;
        std::string picture;

        bool operator<(const Role& other) const {
            return std::tie(motion, picture) < std::tie(other.motion, other.picture);
        }
    };
    // Animations that are alike in all this are written once.
    struct Scene {
        const Motion* motion;
        std::vector<Role> roles;
        std::vector<std::string> events;

        bool operator<(const Scene& other) const {
            return std::tie(motion, roles, events) < std::tie(other.motion, other.roles, other.events);
        }
    };

    SkeletonWriter(const Skeleton& skeleton, std::vector<std::string> animations, float unit, Package& package);

    void addSlots();
    void warnOfUnusedRows(Package& package) const;
    Scene sceneOf(const std::string& animation) const;
    std::size_t regionOf(const Look& look) const;

    std::string getMembers() const;
    std::string getBones() const;
    std::string getSlots() const;
    std::string getSkin(const std::string& skin) const;
    std::string getAnimation(const Scene& scene, const std::vector<std::string>& names) const;
    std::string getBoneKeys(const Motion& motion, float seconds) const;

    const Skeleton& skeleton;
    // The file's units for one of the layout's.
    float unit;
    std::vector<std::string> animations;
    std::vector<Slot> slots;
    Page::Pictures pictures;
    // In the order of their first names.
    std::vector<std::pair<Scene, std::vector<std::string>>> scenes;
};
