#include "engine/render/TextureCache.h"

#include "engine/base/RefMap.h"
#include "engine/files/Files.h"
#include "engine/render/ImageDecoder.h"
#include "engine/render/Texture.h"

#include <unordered_map>
#include <vector>

namespace {

using Answer = std::function<void(Texture*)>;

struct Cache {
    RefMap<std::string, Texture> textures;
    // The answers that wait for a file, all given by one decoding.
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

void deliver(const std::string& path, Image* image) {
    auto found = cache().waiting.find(path);
    if (found == cache().waiting.end()) return;
    std::vector<Answer> answers = std::move(found->second);
    cache().waiting.erase(found);
    // It may have been loaded at once meanwhile, and an answer may drop it from the cache.
    RefPtr<Texture> texture = cache().textures.get(path);
    if (!texture) texture = keep(path, image);
    for (const Answer& answer : answers) answer(texture);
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
    if (answers.size() == 1) ImageDecoder::decode(fullPath, [fullPath](Image* image) { deliver(fullPath, image); });
}

Texture* TextureCache::find(const std::string& file) { return cache().textures.get(Files::fullPath(file)); }

void TextureCache::remove(const std::string& file) { cache().textures.erase(Files::fullPath(file)); }

void TextureCache::remove(const Texture* texture) {
    if (texture && cache().textures.get(texture->getPath()) == texture) cache().textures.erase(texture->getPath());
}

void TextureCache::clear() { cache().textures.clear(); }
