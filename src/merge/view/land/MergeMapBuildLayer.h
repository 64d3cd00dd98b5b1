#pragma once

#include "engine/scene/Node.h"
#include "merge/view/land/TiledPictures.h"

class MergeMapData;
class MergeMapItemCfg;

// The scenery under the lands of a map.
class MergeMapBuildLayer : public Node {
public:
    static MergeMapBuildLayer* create(MergeMapData* map) { return make<MergeMapBuildLayer>(map); }
    using Node::init;
    bool init(MergeMapData* map);

    // The file of a picture that is in no sheet, so that it can be repeated.
    static std::string getTileSlopImageName(int mapID, int resID);

private:
    Node* createPiece(int mapID, const MergeMapItemCfg* cfg);

    TiledPictures pictures;
};
