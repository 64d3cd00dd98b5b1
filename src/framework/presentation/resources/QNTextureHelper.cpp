/*
 * Loads through the engine's texture cache and takes the texture out again afterwards.
 * Asynchronous requests for one full path share a single load, whose end answers all waiters.
 */
#include "framework/presentation/resources/QNTextureHelper.h"

#include "engine/app/Missing.h"
#include "engine/base/Shared.h"
#include "engine/files/Files.h"
#include "engine/render/TextureCache.h"

namespace quarn2d {

QNTextureHelper* QNTextureHelper::sharedInstance() { return shared<QNTextureHelper>(); }

Texture* QNTextureHelper::loadTexture(const std::string& file) {
    RefPtr<Texture> texture = TextureCache::add(file);
    // The local RefPtr keeps the texture alive once the cache has let go of it.
    TextureCache::remove(texture);
    return autoreleased(texture);
}

void QNTextureHelper::loadTextureAsync(const std::string& file, Ref* target, const Callback& callback) {
    std::string path = Files::fullPath(file);
    if (path.empty()) {
        reportMissing("picture", file);
        if (callback) callback(nullptr);
        return;
    }
    if (!requests.add(path, target, callback)) return;
    TextureCache::addAsync(path, [this, path](Texture* texture) { didLoadTexture(path, texture); });
}

void QNTextureHelper::unbindLoadTextureAsync(const std::string& file, const Ref* target) {
    requests.withdraw(Files::fullPath(file), target);
}

void QNTextureHelper::didLoadTexture(const std::string& path, Texture* texture) {
    // Waiters are answered while the texture is still in the cache, which gives them the chance to
    // retain it before it is removed.
    requests.answer(path, texture);
    TextureCache::remove(texture);
}

}
