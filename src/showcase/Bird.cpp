/*
 * Loads a skeleton with its atlas, loops its idle animation and plays a jump on demand.
 */
#include "showcase/Bird.h"

#include "showcase/Sounds.h"

#include "engine/skeletal/AttachmentLoader.h"
#include "engine/skeletal/SkeletonAtlas.h"

bool Bird::init() {
    AttachmentLoader* pictures = AttachmentLoader::create(SkeletonAtlas::create("Animations/Bird/Bird.atlas"));
    if (!initWithData(SkeletonData::createWithBinary("Animations/Bird/Bird.skel", pictures))) return false;
    // Only the way from the jump back to idling is blended here.
    setMix("Jump", "Idle", 0.2f);
    setAnimation(0, "Idle", true);
    return true;
}

void Bird::jump() {
    playEffect("Chirp");
    setAnimation(0, "Jump", false);
    // Queued on the same track, this follows once the jump ends.
    addAnimation(0, "Idle", true);
}
