#include "engine/render/SpriteFrameCache.h"

#include "engine/base/RefMap.h"
#include "engine/files/Files.h"
#include "engine/files/PropertyList.h"
#include "engine/render/SpriteFrame.h"
#include "engine/render/TextureCache.h"

#include <set>

namespace {

struct Entry {
    RefPtr<SpriteFrame> frame;
    // The sheet that it comes from; empty for one added by itself.
    std::string sheet;
};

struct Cache {
    std::unordered_map<std::string, Entry> frames;
    std::set<std::string> sheets;
};

Cache& cache() {
    static Cache& only = *new Cache;
    return only;
}

// A sheet goes by its full path; one whose file has gone since, by the name given.
std::string keyOf(const std::string& list) {
    std::string path = Files::fullPath(list);
    return path.empty() ? list : path;
}

SpriteFrame* readFrame(const ValueMap& description, Texture* texture) {
    SpriteFrame::Cut cut;
    cut.rect = {pointFromText(valueAt(description, "place").asText()),
                sizeFromText(valueAt(description, "size").asText())};
    cut.turned = valueAt(description, "turned").asBool();
    cut.offset = pointFromText(valueAt(description, "offset").asText());
    cut.originalSize = sizeFromText(valueAt(description, "fullSize").asText());
    if (cut.originalSize == Size()) cut.originalSize = cut.rect.size;
    return SpriteFrame::create(texture, cut);
}

}

bool SpriteFrameCache::addFile(const std::string& list) {
    std::string path = Files::fullPath(list);
    if (path.empty()) return false;
    ValueMap sheet = PropertyList::readMap(path);
    std::string folder = path.substr(0, path.rfind('/') + 1);
    Texture* texture = TextureCache::add(folder + valueAt(sheet, "picture").asText());
    if (!texture) return false;

    for (const auto& [name, description] : valueAt(sheet, "frames").asMap()) {
        if (SpriteFrame* frame = readFrame(description.asMap(), texture)) cache().frames[name] = {frame, path};
    }
    cache().sheets.insert(path);
    return true;
}

void SpriteFrameCache::removeFile(const std::string& list) {
    std::string sheet = keyOf(list);
    if (!cache().sheets.erase(sheet)) return;
    std::erase_if(cache().frames, [&sheet](const auto& entry) { return entry.second.sheet == sheet; });
}

bool SpriteFrameCache::isFileAdded(const std::string& list) { return cache().sheets.contains(keyOf(list)); }

void SpriteFrameCache::add(SpriteFrame* frame, const std::string& name) {
    if (frame) cache().frames[name] = {frame, ""};
}

SpriteFrame* SpriteFrameCache::find(const std::string& name) {
    auto found = cache().frames.find(name);
    return found == cache().frames.end() ? nullptr : found->second.frame.get();
}

void SpriteFrameCache::clear() {
    cache().frames.clear();
    cache().sheets.clear();
}
