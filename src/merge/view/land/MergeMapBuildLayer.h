#pragma once

#include "engine/scene/Node.h"

class MergeMapData;
class MergeMapItemCfg;

// The scenery under the lands of a map.
class MergeMapBuildLayer : public Node {
public:
    static MergeMapBuildLayer* create(MergeMapData* map) { return make<MergeMapBuildLayer>(map); }
    MergeMapBuildLayer();
    ~MergeMapBuildLayer() override;
    using Node::init;
    bool init(MergeMapData* map);

    // The file of a picture that is in no sheet, so that it can be repeated.
    static std::string getTileSlopImageName(int mapID, int resID);
    void unloadMapImage();

private:
    Node* createPiece(int mapID, const MergeMapItemCfg* cfg);
    Node* createFromFile(const std::string& file, const MergeMapItemCfg* cfg);

    std::vector<std::string> files;
    RefVector<ProgramState> tiledStates;
    RefVector<ProgramState> slopeStates;
};
