#pragma once

#include <rapidjson/fwd.h>

class AttachmentLoader;
class SkeletonData;

// Reads a skeleton from a JSON tree, the content of a ".json" file and, packed, of a ".skel" file. False when something
// in it has the wrong form or names a bone or slot that is not there.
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
//           "slots": {"hand": {"picture": [[0.5, "closed"]], "color": [[0, 90, 90, 90, 255]]}},
//           "events": [[0.4, "Clap"]]
//         }
//       }
//     }
//
// Bones stand after their parents, slots in the order of drawing. "x", "y", "rotation", "scaleX" and "scaleY" place a
// bone in its parent and a picture in its bone, and may be left out. Angles are degrees, clockwise positive; colours
// are red, green, blue and alpha up to 255. A slot may have a "color" of its own, and "additive" makes it add its
// light.
//
// A skin gives the slots their pictures by name; what it leaves out is taken from "default". The region of the atlas
// has the picture's name when none is told. A picture without a region stays empty.
//
// A key is a time, its values and, if wanted, the way to the next key: "linear", "step", "in", "out" or "inOut". There
// are keys for "rotation" (one value), "position" and "scale" (two), "color" (four) and "picture" (a name, "" for
// none). Rotations and positions add to what the bone has at rest, scales and colours multiply it. An animation is as
// long as its last key or event says; "blend" is the time in which an armature fades into it, and "also" lists more
// names that it goes by.
bool readSkeleton(const rapidjson::Value& tree, const AttachmentLoader& loader, float scale, SkeletonData& data);
