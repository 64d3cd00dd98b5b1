#include "engine/render/TextureCache.h"

#include "engine/base/RefMap.h"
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

Cache& cache() {
    static Cache& only = *new Cache;
    return only;
}

Texture* keep(const std::string& path, Image* image) {
    Texture* texture = image ? Texture::create(image) : nullptr;
    cache().textures.set(path, texture);
    return texture;
}

void deliver(const std::string& path, const RefPtr<Texture>& texture) {
    auto waiting = cache().waiting.extract(path);
    for (const Answer& answer : waiting.mapped()) answer(texture);
}

void didDecode(const std::string& path, Image* image) {
    // It may have been loaded at once meanwhile.
    Texture* loaded = cache().textures.get(path);
    deliver(path, loaded ? loaded : keep(path, image));
}

}

Texture* TextureCache::add(const std::string& file) {
    std::string path = Files::fullPath(file);
    if (path.empty()) return nullptr;
    if (Texture* texture = cache().textures.get(path)) return texture;
    return keep(path, Image::createWithFile(path));
}

void TextureCache::addAsync(const std::string& fullPath, Answer done) {
    std::vector<Answer>& answers = cache().waiting[fullPath];
    answers.push_back(std::move(done));
    if (answers.size() > 1) return;
    if (RefPtr<Texture> loaded = cache().textures.get(fullPath)) {
        Director::sharedInstance()->getScheduler()->post([fullPath, loaded] { deliver(fullPath, loaded); });
    } else {
        ImageDecoder::decode(fullPath, [fullPath](Image* image) { didDecode(fullPath, image); });
    }
}

Texture* TextureCache::find(const std::string& file) { return cache().textures.get(Files::fullPath(file)); }

void TextureCache::remove(const std::string& file) { cache().textures.erase(Files::fullPath(file)); }

void TextureCache::remove(const Texture* texture) {
    if (texture && cache().textures.get(texture->getPath()) == texture) cache().textures.erase(texture->getPath());
}

void TextureCache::clear() { cache().textures.clear(); }
