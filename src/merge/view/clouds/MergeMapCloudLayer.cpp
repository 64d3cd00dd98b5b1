/*
 * Builds one cloud sprite for each cloud configuration of the map, stacked by its own z-order, and
 * stays an empty but valid node without a map.
 */
#include "merge/view/clouds/MergeMapCloudLayer.h"

#include "merge/model/map/MergeMapCfg.h"
#include "merge/model/map/MergeMapData.h"
#include "merge/view/clouds/MergeCloudSprite.h"

bool MergeMapCloudLayer::init(MergeMapData* map) {
    if (!Node::init()) return false;
    setOpacityCascading(true);
    if (!map || !map->getMapCfg()) return true;
    for (MergeCloudCfg* cfg : map->getMapCfg()->getCloudCfgs())
        addChild(MergeCloudSprite::create(cfg), cfg->getZOrder());
    return true;
}
