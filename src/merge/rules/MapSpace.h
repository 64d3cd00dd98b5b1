#pragma once

#include "engine/base/Geometry.h"

#include <optional>

class MergeMapLayer;
class MergeTile;
class Node;

// Each land has a space of its own. Where things of several lands meet, they do so in that of the map's container.

// A point of a land, or of any other node.
Vec2 toMapSpace(const MergeMapLayer* map, const Node* space, const Vec2& point);
// The tile's centre; nothing when its land is not shown.
std::optional<Vec2> findTileInMap(const MergeMapLayer* map, int landID, int x, int y);
std::optional<Vec2> findTileInMap(const MergeMapLayer* map, const MergeTile* tile);
