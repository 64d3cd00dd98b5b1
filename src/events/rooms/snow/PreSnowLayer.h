#pragma once

#include "engine/scene/Layer.h"
#include "events/rooms/snow/SnowSounds.h"
#include "ui/home/MainSource.h"

class RoomData;
class RoomPreItemCfg;
class RoomResLoader;

// The short scene without buttons that plays once before a snow room, and then gives way to it.
class PreSnowLayer : public Layer {
public:
    static PreSnowLayer* create(MainSource source, RoomData* room) { return make<PreSnowLayer>(source, room); }

    PreSnowLayer();
    ~PreSnowLayer() override;
    using Layer::init;
    bool init(MainSource source, RoomData* room);

private:
    void startStory();
    // The seconds until its part is over.
    float playItem(const RoomPreItemCfg* item);
    Node* createItem(const RoomPreItemCfg* item);
    void enterRoom();

    MainSource source = MainSource::Launch;
    RefPtr<RoomData> roomData;
    RefPtr<RoomResLoader> resLoader;
    Node* storyNode = nullptr;
    SnowSounds playingEffects;
};
