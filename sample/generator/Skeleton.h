#pragma once

#include "sample/families/Canvas.h"
#include "sample/generator/Motion.h"

#include <deque>
#include <memory>
#include <string>

class Content;

// A skeleton or an armature. It plays every animation that the game knows, with the motion that fits the name. One
// without pictures is a sparkle; pictures move together and sparkle as their motion says.
//
// Animations are named by patterns, as files are in a shell, several of them with blanks between: "Idle* *Lv2".
// Wherever several rows fit, the last one counts.
class Skeleton {
public:
    // A picture of a part, in all animations and skins until told otherwise.
    struct Look {
        Look& in(const std::string& patterns);
        Look& skin(const std::string& name);
        Look& at(const Vec2& place);

        std::shared_ptr<const Picture> picture;
        std::string animations = "*";
        std::string skinName = {};
        Vec2 offset = {};
    };
    struct Move {
        std::string animations;
        Motion motion;
    };
    // Shows one of its pictures at a time, or nothing when none fits.
    struct Part {
        Look& add(const Size& size, const Drawing& drawing);
        // The point that it turns about, from which its pictures are placed.
        Part& at(const Vec2& place);
        // On top of the whole's motion, and as long as that.
        Part& moves(const std::string& animations, const Motion& motion);
        Part& additive();

        Skeleton& skeleton;
        std::string name;
        Vec2 pivot = {};
        bool addsLight = false;
        std::deque<Look> looks = {};
        std::vector<Move> motions = {};
    };
    struct Event {
        std::string animations;
        std::string name;
    };

    Skeleton(Content& content, std::string name) : content(content), name(std::move(name)) {}

    // To the part "body".
    Look& add(const Size& size, const Drawing& drawing) { return part("body").add(size, drawing); }
    // Parts are drawn in the order in which they are first named.
    Part& part(const std::string& partName);
    // In the place of the motion that fits the name; this gives the animation its length.
    Skeleton& moves(const std::string& animations, const Motion& motion);
    // Told at the animation's end.
    Skeleton& event(const std::string& animations, const std::string& eventName);

    // The sparks' colour in the place of gold, and what is thrown about when it bursts.
    Look& sparks(const Tone& tone);
    Look& debris(const Size& size, const Drawing& drawing);
    // How far across the sparks fly, in the place of what fits the pictures, and from where; 0 for no sparks at all.
    Skeleton& reach(float width, const Vec2& from = {});

private:
    friend class SkeletonWriter;

    Content& content;
    std::string name;
    std::deque<Part> parts;
    Part sparkPart{*this, "sparks"};
    Part debrisPart{*this, "debris"};
    std::vector<Move> motions;
    std::vector<Event> events;
    float sparkReach = -1;
    Vec2 sparkOrigin;
};
