/*
 * Loads pictures and shares the textures by path. add answers at once: from the cache, with the
 * size alone while no frames are drawn, or by decoding on the spot. addAsync gathers the requests
 * for a path in a list, and deliver later empties that list with one texture for all of them. Both
 * ways store into the same map, so a decoded picture has to look there again before it is kept.
 */
#include "engine/render/TextureCache.h"

#include "engine/app/Missing.h"
#include "engine/base/RefMap.h"
#include "engine/base/Shared.h"
#include "engine/files/Files.h"
#include "engine/render/ImageDecoder.h"
#include "engine/render/Texture.h"
#include "engine/scene/Director.h"
#include "engine/schedule/Scheduler.h"

#include <unordered_map>
#include <vector>

namespace {

using Answer = std::function<void(Texture*)>;

struct Cache {
    RefMap<std::string, Texture> textures;
    // The answers that wait for a file, all given at once.
    std::unordered_map<std::string, std::vector<Answer>> waiting;
};

Cache& cache() { return *shared<Cache>(); }

Texture* keep(const std::string& path, Image* image) {
    Texture* texture = image ? Texture::create(image) : nullptr;
    cache().textures.set(path, texture);
    return texture;
}

// While no frame is drawn a picture's size is enough, and decoding is most of what loading costs.
Texture* keepUnread(const std::string& path) {
    // Null is no failure here: it sends the caller on to decode the whole picture.
    if (Director::sharedInstance()->isDrawingFrames()) return nullptr;
    Texture* texture = Texture::createUnread(path);
    cache().textures.set(path, texture);
    return texture;
}

void deliver(const std::string& path, const RefPtr<Texture>& texture) {
    // Taking the list out first lets an answer ask for the same path again: that starts a new list
    // instead of changing the one being walked. The list must exist, so deliver runs once for
    // each.
    auto waiting = cache().waiting.extract(path);
    for (const Answer& answer : waiting.mapped()) answer(texture);
}

void didDecode(const std::string& path, Image* image) {
    // It may have been loaded at once meanwhile.
    Texture* loaded = cache().textures.get(path);
    // Keeping the texture that came first avoids a second one for the same path. The reference
    // made for this call holds it even if an answer drops it from the cache.
    deliver(path, loaded ? loaded : keep(path, image));
}

}

Texture* TextureCache::add(const std::string& file) {
    std::string path = Files::fullPath(file);
    Texture* texture = cache().textures.get(path);
    if (!texture) texture = keepUnread(path);
    if (!texture) texture = keep(path, Image::createWithFile(path));
    if (!texture) reportMissing("picture", file);
    return texture;
}

void TextureCache::addAsync(const std::string& fullPath, Answer done) {
    std::vector<Answer>& answers = cache().waiting[fullPath];
    answers.push_back(std::move(done));
    // The first request alone starts the work. Three requests for a path before its delivery make
    // one decode and three answers.
    if (answers.size() > 1) return;
    RefPtr<Texture> loaded = cache().textures.get(fullPath);
    if (!loaded) loaded = keepUnread(fullPath);
    if (loaded) {
        // The captured reference keeps the texture alive until the posted call runs, even if the
        // cache is cleared before.
        Director::sharedInstance()->getScheduler()->post([fullPath, loaded] { deliver(fullPath, loaded); });
    } else {
        ImageDecoder::decode(fullPath, [fullPath](Image* image) { didDecode(fullPath, image); });
    }
}

Texture* TextureCache::find(const std::string& file) { return cache().textures.get(Files::fullPath(file)); }

void TextureCache::remove(const std::string& file) { cache().textures.erase(Files::fullPath(file)); }

void TextureCache::remove(const Texture* texture) {
    // The path alone is not enough: another texture may have been cached under it since, and that
    // one must stay.
    if (texture && cache().textures.get(texture->getPath()) == texture) cache().textures.erase(texture->getPath());
}

void TextureCache::clear() { cache().textures.clear(); }
