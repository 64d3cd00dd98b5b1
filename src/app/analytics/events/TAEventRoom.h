/*
 * Identifies a furnished room by building type, building and room. A new event holds zeros, so the
 * three setters have to run before fields() is read.
 */
#pragma once

#include "engine/base/Ref.h"

#include <tuple>

enum class StoryBuildingType;

// A room that has been furnished.
class TAEventRoom : public Ref {
public:
    static TAEventRoom* create() { return makeValue<TAEventRoom>(); }

    void setBuildingType(StoryBuildingType type) { buildingType = type; }
    void setBuildingID(int id) { buildingID = id; }
    void setRoomID(int id) { roomID = id; }

    auto fields() const { return std::tuple(buildingType, buildingID, roomID); }

private:
    StoryBuildingType buildingType{};
    int buildingID = 0;
    int roomID = 0;
};
