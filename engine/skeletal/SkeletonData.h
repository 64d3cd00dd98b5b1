#pragma once

#include "engine/base/Ref.h"
#include "engine/skeletal/AttachmentLoader.h"

#include <memory>
#include <string>

// What all nodes of one skeleton share: its bones, slots, skins and animations. Read from a ".json" or a ".skel" file,
// whose places and picture sizes are multiplied by the scale.
class SkeletonData : public Ref {
public:
    // Null when the file is missing or damaged.
    static SkeletonData* createWithJson(const std::string& file, AttachmentLoader* loader, float scale = 1);
    static SkeletonData* createWithBinary(const std::string& file, AttachmentLoader* loader, float scale = 1);

    SkeletonData();
    ~SkeletonData() override;

    bool hasAnimation(const std::string& name) const;
    // Seconds; 0 for an unknown name.
    float getAnimationDuration(const std::string& name) const;
    bool hasSkin(const std::string& name) const;

    struct Content;
    const Content& getContent() const { return *content; }

private:
    std::unique_ptr<Content> content;
};
