#pragma once

#include "sample/kit/Sheet.h"

#include "engine/base/Geometry.h"

#include <rapidjson/document.h>

#include <map>
#include <string>

// The bones and motions of a skeleton, as they are written by hand. The pictures' sizes come from their drawings.
class SkeletonSource {
public:
    // Throws std::runtime_error when the file holds no skeleton, or names a picture that nobody draws.
    SkeletonSource(const std::string& path, const std::map<std::string, Size>& pictureSizes);

    // What an armature also tells: its name, and where its pictures lie in the file that holds them.
    void addArmature(const std::string& name, const std::string& pictureFile, const Sheet& sheet);

    std::string getText() const;
    std::string getPacked() const;

private:
    void addSizes(const std::map<std::string, Size>& pictureSizes);

    rapidjson::Document tree;
};
