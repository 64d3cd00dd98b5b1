#pragma once

#include "engine/base/Ref.h"

#include <string>
#include <unordered_map>

namespace quarn2d {

// The files of a pack that is delivered after the installation. They lie in its folder as those of the application lie
// below the resource root, and are searched in the same order.
class QNAssetPack : public Ref {
public:
    static QNAssetPack* create() { return makeValue<QNAssetPack>(); }

    // Where the pack has been delivered to: empty, or a folder ending in "/".
    virtual const std::string& getAssetsPath() const { return assetsPath; }
    virtual void setAssetsPath(const std::string& path);

    // Empty when the pack does not hold the file.
    std::string fullPathForFile(const std::string& file);
    // The same for one search path and one resolution directory.
    std::string getPathForFilename(const std::string& file, const std::string& resolutionDirectory,
                                   const std::string& searchPath) const;

private:
    std::string findFile(const std::string& file) const;

    std::string assetsPath;
    std::unordered_map<std::string, std::string> pathCache;
};

}
