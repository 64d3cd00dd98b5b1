/*
 * Keeps one counted entry for each sheet name. The first load creates the entry and adds the
 * sheet's plist to the frame cache; further loads only count up. Unloading counts down, and at
 * zero the frames and the picture leave their caches before the entry goes.
 */
#include "framework/presentation/resources/QNSpriteFrameManager.h"

#include "engine/base/Shared.h"
#include "engine/render/SpriteFrameCache.h"
#include "engine/render/TextureCache.h"

namespace quarn2d {

namespace {

void dropFromCaches(const QNSpriteFrameManager::QNSpriteFrameRes& sheet) {
    SpriteFrameCache::removeFile(sheet.getPlistFile());
    TextureCache::remove(sheet.getTextureFile());
}

}

QNSpriteFrameManager::QNSpriteFrameRes::QNSpriteFrameRes(const std::string& name, QNTextureFormat format,
                                                         QNAssetPack* assetPack)
    : name(name), format(format), assetPack(assetPack) {}

std::string QNSpriteFrameManager::QNSpriteFrameRes::getFormatSuffix(QNTextureFormat format) {
    switch (format) {
    case QNTextureFormat::PvrCcz:
        return "pvr.ccz";
    case QNTextureFormat::Png:
        return "png";
    case QNTextureFormat::WebP:
        return "webp";
    }
    return {};
}

std::string QNSpriteFrameManager::QNSpriteFrameRes::find(const std::string& file) const {
    // Without a pack the name goes to the caches as it is.
    return assetPack ? assetPack->fullPathForFile(file) : file;
}

QNSpriteFrameManager* QNSpriteFrameManager::sharedInstance() { return shared<QNSpriteFrameManager>(); }

void QNSpriteFrameManager::loadRes(const std::string& name, QNTextureFormat format, QNAssetPack* assetPack) {
    if (name.empty()) return;
    RefPtr<QNSpriteFrameRes> sheet = resMap.get(name);
    if (!sheet) {
        sheet = makeRef<QNSpriteFrameRes>(name, format, assetPack);
        SpriteFrameCache::addFile(sheet->getPlistFile());
        resMap.set(name, sheet);
    }
    // A new entry starts at 0 and so stands at 1 after this; after a second load two unloads are
    // needed to drop it.
    sheet->retainRes();
}

void QNSpriteFrameManager::unloadRes(const std::string& name) {
    RefPtr<QNSpriteFrameRes> sheet = resMap.get(name);
    if (!sheet) return;
    sheet->releaseRes();
    if (sheet->getResReference() > 0) return;
    dropFromCaches(*sheet);
    resMap.erase(name);
}

void QNSpriteFrameManager::reloadAllRes() {
    for (const auto& [name, sheet] : resMap) {
        // Dropped first, so that adding the plist does not find the old frames and picture still
        // cached. The counts stay as they are.
        dropFromCaches(*sheet);
        SpriteFrameCache::addFile(sheet->getPlistFile());
    }
}

}
