/*
 * Holds one reference in the manager for each listed name, however often it is loaded here, and
 * returns the remaining ones on destruction.
 */
#include "framework/presentation/resources/QNSpriteFrameLoader.h"

#include <algorithm>

namespace quarn2d {

QNSpriteFrameLoader::~QNSpriteFrameLoader() {
    for (const std::string& name : loadedFiles) QNSpriteFrameManager::unload(name);
}

void QNSpriteFrameLoader::load(const std::string& name, QNTextureFormat format, QNAssetPack* assetPack) {
    if (isLoaded(name)) return;
    QNSpriteFrameManager::load(name, format, assetPack);
    loadedFiles.push_back(name);
}

bool QNSpriteFrameLoader::isLoaded(const std::string& name) const {
    return std::find(loadedFiles.begin(), loadedFiles.end(), name) != loadedFiles.end();
}

void QNSpriteFrameLoader::unload(const std::string& name) {
    // The name given may be the list's own.
    std::string loaded = name;
    // Erasing nothing gives 0, so a name not listed here does not cost another owner its
    // reference.
    if (std::erase(loadedFiles, loaded)) QNSpriteFrameManager::unload(loaded);
}

}
