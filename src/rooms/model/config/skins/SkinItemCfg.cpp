/*
 * Reads one item of a skin under either of two sets of keys, long or short. Only z order, display
 * type and the scales differ in their keys; id, position and anchor share theirs.
 */
#include "rooms/model/config/skins/SkinItemCfg.h"

#include "rooms/model/config/DefScale.h"
#include "ui/util/Fitted.h"

namespace {
// Among short keys one number is the scale of both axes.
Vec2 readScale(ConfigRecord record, bool shortKeys) {
    TextParts parts = record.parts(shortKeys ? "S" : "Scale");
    Vec2 scale = parts.vec2({1, 1});
    // A lone 2 becomes 2 on both axes; with long keys, y is not copied from x.
    if (shortKeys && parts.size() == 1) scale.y = scale.x;
    return scale;
}
}

// Without a record the z order is 1; without an anchor it is the middle, 0.5 on both axes.
SkinItemCfg::SkinItemCfg(ConfigRecord record, bool shortKeys)
    : id(record.integer("ID")),
      zOrder(record ? record.integer(shortKeys ? "Z" : "ZOrder") : 1),
      displayType(record.kind<ItemDisplayType>(shortKeys ? "D" : "Display")),
      position(fitted(record.parts("Pos").vec2())),
      scale(readScale(record, shortKeys)),
      anchor(record.parts("Anchor").vec2({0.5f, 0.5f})),
      defScale(readDefScale(record, shortKeys ? "Def" : "DefScale")) {}
