#pragma once

#include "engine/base/RefPtr.h"
#include "engine/skeletal/SkeletonAtlas.h"

// Gives a skeleton's slots their pictures while its data is read.
class AttachmentLoader : public Ref {
public:
    // Null without an atlas.
    static AttachmentLoader* create(SkeletonAtlas* atlas) { return make<AttachmentLoader>(atlas); }
    bool init(SkeletonAtlas* newAtlas) {
        atlas = newAtlas;
        return atlas;
    }

    SpriteFrame* find(const std::string& name) const { return atlas->find(name); }

private:
    RefPtr<SkeletonAtlas> atlas;
};
