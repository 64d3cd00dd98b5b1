#include "engine/render/TextureCache.h"

#include "engine/base/AutoreleasePool.h"
#include "engine/base/RefMap.h"
#include "engine/files/Files.h"
#include "engine/render/Texture.h"
#include "engine/scene/Director.h"
#include "engine/schedule/Scheduler.h"

#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

namespace {

using Answer = std::function<void(Texture*)>;

// Decodes pictures one after the other on a thread of its own, which sleeps while there is nothing to do and lives as
// long as the process.
class Decoder {
public:
    struct Request {
        std::string path;
        // Hands the result to the main thread.
        RefPtr<Scheduler> scheduler;
    };

    Decoder() { std::thread(&Decoder::run, this).detach(); }

    void add(Request request) {
        {
            std::lock_guard guard(lock);
            requests.push_back(std::move(request));
        }
        added.notify_one();
    }

private:
    [[noreturn]] void run() {
        for (;;) {
            Request request = next();
            AutoreleasePool::Scope scope;
            RefPtr<Image> image = Image::createWithFile(request.path);
            request.scheduler->post([path = request.path, image] { deliver(path, image); });
        }
    }

    Request next() {
        std::unique_lock guard(lock);
        added.wait(guard, [this] { return !requests.empty(); });
        Request request = std::move(requests.front());
        requests.pop_front();
        return request;
    }

    static void deliver(const std::string& path, Image* image);

    std::mutex lock;
    std::condition_variable added;
    std::deque<Request> requests;
};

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

void Decoder::deliver(const std::string& path, Image* image) {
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
    static Decoder& decoder = *new Decoder;
    std::vector<Answer>& answers = cache().waiting[fullPath];
    answers.push_back(std::move(done));
    if (answers.size() == 1) decoder.add({fullPath, Director::sharedInstance()->getScheduler()});
}

Texture* TextureCache::find(const std::string& file) { return cache().textures.get(Files::fullPath(file)); }

void TextureCache::remove(const std::string& file) { cache().textures.erase(Files::fullPath(file)); }

void TextureCache::remove(const Texture* texture) {
    if (texture && cache().textures.get(texture->getPath()) == texture) cache().textures.erase(texture->getPath());
}

void TextureCache::clear() { cache().textures.clear(); }
