#pragma once

#include "engine/render/Sprite.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/words/Timing.h"

#include <string>

// The words for pictures and skeletons that are placed in design units, as on the board.

// The middle of a node's own box.
Vec2 middleOf(const Node* node);

// A frame of a loaded sheet, anchored in its middle. Without the frame it is an empty sprite.
Sprite* addSprite(Node* parent, const std::string& frame, const Vec2& position, int zOrder = 0);
// Shows the frame on the sprite, which is made when there is none yet. A missing frame leaves the old picture.
Sprite* showSprite(RefPtr<Sprite>& sprite, Node* parent, const std::string& frame, const Vec2& position,
                   int zOrder = 0);

// Anchored in its middle. Null when the skeleton's files are missing.
UISpineAnimation* addSkeleton(Node* parent, UISpineFileID file, const Vec2& position, int zOrder = 0);
// Makes the skeleton visible, or makes it when there is none yet.
UISpineAnimation* showSkeleton(RefPtr<UISpineAnimation>& skeleton, Node* parent, UISpineFileID file,
                               const Vec2& position, int zOrder = 0);

// Both answer the animation's length, which is 0 when the skeleton is null or lacks it. Number 0 is no animation.
float playOnce(UISpineAnimation* skeleton, UISpineAnimationID animation);
float playLoop(UISpineAnimation* skeleton, UISpineAnimationID animation);
void playThenLoop(UISpineAnimation* skeleton, UISpineAnimationID first, UISpineAnimationID loop);
// Leaves the loop alone when it is playing already.
void keepLooping(UISpineAnimation* skeleton, UISpineAnimationID animation);
// The skeleton leaves its parent when the animation is over.
void playAndRemove(UISpineAnimation* skeleton, UISpineAnimationID animation);
// The same after so many seconds, however long the animation is.
void playAndRemove(UISpineAnimation* skeleton, UISpineAnimationID animation, float seconds);

// These pass over null.
void setVisibleIfAny(Node* node, bool visible);
// Stops its actions, and takes back what they have done to scale and rotation.
void straighten(Node* node);
// Lets it pop out, and takes it from its parent.
void popAwayAndRemove(Node* node, float lift);
template <class T> void removeAndForget(RefPtr<T>& node) {
    if (node) std::exchange(node, nullptr)->removeFromParent();
}

Action* tagged(int tag, Action* action);
// On the node, after an animation of that length; at once when none has started.
void runAfterAnimation(Node* node, float length, std::function<void()> function);

// The entry of a table that begins at `first`; none for a number outside it.
template <class T, std::size_t size> T entryOf(const T (&table)[size], auto number, int first = 1) {
    auto index = static_cast<std::size_t>(static_cast<std::int64_t>(number) - first);
    return index < size ? table[index] : T{};
}
// The number of a colour, stage or direction, as the names of pictures hold it.
std::string numeral(auto kind) { return std::to_string(static_cast<int>(kind)); }
