/*
 * Sets up the flower through initFlyer() with its size and looping skeleton, drawn at 1.2 instead
 * of the usual scale of 1.
 */
#include "merge/view/floating/MergeFlyFlowerNode.h"
#include "merge/view/MergeSkeletons.h"

bool MergeFlyFlowerNode::init(MergeFlyFlower* flower, const Vec2& heading) {
    return initFlyer(flower, heading,
                     {.size = {MergeFlyFlower::kFlyFlowerWidth1620, MergeFlyFlower::kFlyFlowerHeight1620},
                      .file = MergeSkeletons::MoneyFlowerAni,
                      .animation = UISpineAnimationID{768},
                      .scale = 1.2f});
}
