#pragma once

#include "engine/base/Geometry.h"
#include "engine/base/Ref.h"
#include "engine/base/RefMap.h"
#include "engine/base/RefVector.h"

#include <functional>

class MergeBuildSkinData;
class MergeBuildSlotData;
class MergeMapLayer;

class MergeBuildSlot : public Ref {};
