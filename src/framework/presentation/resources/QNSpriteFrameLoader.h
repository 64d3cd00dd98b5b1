#pragma once

#include "framework/presentation/resources/QNSpriteFrameManager.h"

#include <string>
#include <vector>

namespace quarn2d {

// The sprite sheets of one owner, which holds this as a member: they are loaded once each and given back with it.
class QNSpriteFrameLoader : public Ref {
public:
    QNSpriteFrameLoader() = default;
    ~QNSpriteFrameLoader() override;
    QNSpriteFrameLoader(const QNSpriteFrameLoader&) = delete;
    QNSpriteFrameLoader& operator=(const QNSpriteFrameLoader&) = delete;

    void load(const std::string& name, QNTextureFormat format = QNTextureFormat::WebP,
              QNAssetPack* assetPack = nullptr);
    bool isLoaded(const std::string& name) const;
    void unload(const std::string& name);

private:
    std::vector<std::string> loadedFiles;
};

}
