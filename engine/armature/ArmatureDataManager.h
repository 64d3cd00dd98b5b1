#pragma once

#include <string>

// The exported armatures by name. A data file names its pictures, which go through the texture cache.
class ArmatureDataManager {
public:
    // False when the file or a picture is missing or damaged.
    static bool addFile(const std::string& file);
    // One never added does nothing. Armatures that are shown go on.
    static void removeFile(const std::string& file);
};
