#pragma once

#include "engine/base/RefMap.h"
#include "framework/presentation/resources/QNAssetPack.h"
#include "framework/presentation/resources/QNTextureFormat.h"

#include <string>

namespace quarn2d {

// Counts who uses which sprite sheet: the first load brings a sheet's frames and its picture into the engine's caches,
// the last unload takes them out again. Owners go through a QNSpriteFrameLoader, which remembers what it has loaded.
//
// A sheet is named by its folder and name without extension. It may lie in an asset pack.
class QNSpriteFrameManager : public Ref {
public:
    // A sheet in use.
    class QNSpriteFrameRes : public Ref {
    public:
        QNSpriteFrameRes(const std::string& name, QNTextureFormat format, QNAssetPack* assetPack);

        std::string getPlistFile() const { return find(name + ".plist"); }
        std::string getTextureFile() const { return find(name + "." + getFormatSuffix(format)); }
        static std::string getFormatSuffix(QNTextureFormat format);

        void retainRes() { resReference++; }
        void releaseRes() { resReference--; }
        int getResReference() const { return resReference; }

    private:
        std::string find(const std::string& file) const;

        int resReference = 0;
        std::string name;
        QNTextureFormat format;
        RefPtr<QNAssetPack> assetPack;
    };

    static QNSpriteFrameManager* sharedInstance();
    static void load(const std::string& name, QNTextureFormat format = QNTextureFormat::WebP,
                     QNAssetPack* assetPack = nullptr) {
        sharedInstance()->loadRes(name, format, assetPack);
    }
    static void unload(const std::string& name) { sharedInstance()->unloadRes(name); }
    static void reloadAll() { sharedInstance()->reloadAllRes(); }

    // A sheet that is in use keeps the format and the pack of its first load.
    void loadRes(const std::string& name, QNTextureFormat format, QNAssetPack* assetPack);
    void unloadRes(const std::string& name);
    // Reads every sheet in use anew.
    void reloadAllRes();

private:
    RefMap<std::string, QNSpriteFrameRes> resMap;
};

}
