#pragma once

#include "ui/actions/KeyFrames.h"

class Element;
class FiniteAction;
class Node;
class Sprite;
class TileBGUnder;

// How something flies to where it is collected: a few hops on the spot, and then a wide arc.
struct GoalFlight {
    // A step before the arc, eased by itself. Lengths are those of the layout.
    struct Hop {
        float time = 0;
        float rise = 0;
        KeyFrame::Scale scale = {};
        std::optional<float> turn = {};
        Ease ease = Ease::InOut;
        // It takes so long of the step to reach this scale, before it goes on to the other.
        float firstTime = 0;
        float firstScale = 1;
    };
    // The shadow stays on the ground while the thing hops, drifts out under the arc and comes back for the landing.
    struct Shadow {
        // Those without a time take that of the hops.
        std::span<const KeyFrame> leadIn = {};
        float lift = 0;
        float driftScale = 0.85f;
        // Of the carrier that follows the thing.
        float endScale = 1;
        bool hopsWithScale = false;
    };
    enum class Arc { Goal, Cargo, Can };

    Arc arc = Arc::Goal;
    std::span<const Hop> leadIn = {};
    // The times of these two are shares of the arc's.
    std::span<const KeyFrame> scales = {};
    std::span<const KeyFrame> turns = {};
    Shadow shadow = {};

    static const GoalFlight kAfterHop, kAtOnce, kWatch, kLantern, kCandy;
    static const GoalFlight kSwan, kStatue, kCurtain, kCan, kCup, kTreasure;
    // The one of its kind.
    static const GoalFlight& toGoal(const Element* element);
    static const GoalFlight& ofPearl(bool isSlow);
    // Into a minecart or a weeder.
    static const GoalFlight& asCargo(const Element* element);

    FiniteAction* hops(bool withScale = true) const;
    // Flies the node from where it stands and then removes it, with the shadow below it if there is one. Answers the
    // seconds of all that.
    float start(Node* node, const Vec2& target, Node* shadowPicture = nullptr) const;
};

// The seconds of an arc that starts so far to the right: it takes longer from the left, but never more than 1.1.
float rectifyGoalCollectDuration(float x, float seconds);
// Null for what casts none.
Node* getElementShadow(const Element* element);
Sprite* getUnderShadow(const TileBGUnder* view);
