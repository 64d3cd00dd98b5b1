#pragma once

#include <string>

class SkeletonData;

// The exported armatures by name.
//
// An exported file is a skeleton in the form that SkeletonReader.h tells, in design units, with two more entries: the
// armature's "name", and the "pictures" it is cut from, files beside it with their regions as x, y, width and height in
// pixels from the top left corner.
//
//     "name": "MapItemLight",
//     "pictures": [{"file": "MapItemLight0.webp", "regions": {"ray": [0, 0, 128, 256], "glow": [128, 0, 64, 64]}}]
class ArmatureDataManager {
public:
    // False when the file or a picture is missing or damaged. A name that was there before now means this one.
    static bool addFile(const std::string& file);
    // One never added does nothing. Armatures that are shown go on.
    static void removeFile(const std::string& file);
    // Null for an unknown name.
    static const SkeletonData* find(const std::string& name);
};
