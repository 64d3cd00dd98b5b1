#pragma once

#include <rapidjson/fwd.h>

class AttachmentLoader;
class SkeletonData;

// Reads a skeleton from a JSON tree, the content of a ".json" file and, packed, of a ".skel" file. False when something
// in it has the wrong form or names a bone, slot or picture that is not there.
//
//     {
//       "bones": [{"name": "body"}, {"name": "arm", "parent": "body", "x": 12, "y": 40, "rotation": 15}],
//       "slots": [{"name": "hand", "bone": "arm", "picture": "open"}],
//       "skins": {
//         "default": {"hand": {"open": {"region": "hand1", "width": 60, "height": 40}, "closed": { … }}},
//         "Red": {"hand": {"open": { … }}}
//       },
//       "animations": {
//         "Wave": {
//           "bones": {"arm": {"rotation": [[0, 0, "inOut"], [0.5, 20, "inOut"], [1, 0]]}},
//           "slots": {"hand": {"color": [[0, 255, 255, 255, 0], [0.2, 255, 255, 255, 255]], "picture": [[0.5,
//           "closed"]]}}, "events": [[0.4, "Clap"]]
//         }
//       }
//     }
//
// - Bones stand after their parents. "x", "y", "rotation", "scaleX" and "scaleY" place a bone in its parent and a
// picture
//   in its bone; all may be left out. Angles are degrees, clockwise positive, colours red, green, blue and alpha up to
//   255.
// - Slots are drawn in their order. "picture" is what one shows at first, "color" its tint; "additive" adds its light.
// - "skins" gives each slot its pictures by name. What a skin leaves out is taken from "default". "region" names the
// piece
//   of the atlas, and is the picture's own name when left out; without such a piece the picture stays empty.
// - A key is a time, the values and, if wanted, the way to the next key: "linear" (when left out), "step", "in", "out"
// or
//   "inOut". "rotation" has one value, "position" and "scale" two, "color" four, "picture" a name, "" for none.
//   Rotations and positions add to the rest pose, scales and colours multiply it.
// - An animation is as long as its last key or event says. "blend" is the time in which an armature fades into it.
bool readSkeleton(const rapidjson::Value& tree, const AttachmentLoader& loader, float scale, SkeletonData& data);
