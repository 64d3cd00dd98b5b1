#pragma once

#include "engine/skeletal/SkeletonNode.h"
#include "tests/support/Sandbox.h"
#include "tests/support/pictures/Painting.h"

#include <string>

// Writes the files of a skeleton below a path without extension, as the game finds them: the atlas, its picture, and
// the skeleton both as ".json" and as ".skel".
void addSkeleton(const Sandbox& sandbox, const std::string& path, const std::string& json);

// A node as the game derives one.
class TestSkeleton : public SkeletonNode {
public:
    static TestSkeleton* create(SkeletonData* data) { return make<TestSkeleton>(data); }
    bool init(SkeletonData* data) { return initWithData(data); }
};

// The files of a small skeleton: an arm of 40 × 10 that lies to the right of its joint and bears a square of 10 × 10 at
// its end. The arm is white; the square is red in the skin "default" and blue in the skin "Blue".
class SkeletonFiles {
public:
    // "animations" as a skeleton has them.
    explicit SkeletonFiles(const std::string& animations = kAnimations);

    SkeletonData* read(float scale = 1) const;
    AttachmentLoader* loader() const;

    // The skeleton as a text.
    static std::string jsonWith(const std::string& animations);
    // Each turns, moves or tints what its name says within half a second; "None" has no length.
    static const char* const kAnimations;

    Sandbox sandbox;
    std::string json;
};
