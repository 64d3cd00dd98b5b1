/*
 * Keeps sprite frames by name in one shared map, together with the sheet that each came from.
 * addFile finds the sheet, loads the picture beside it and turns each description into a frame on
 * that one texture. Lookups go by name alone, while removal goes by the sheet's path, so both
 * sides must form that path in the same way.
 */
#include "engine/render/SpriteFrameCache.h"

#include "engine/app/Missing.h"
#include "engine/base/RefPtr.h"
#include "engine/base/Shared.h"
#include "engine/files/Files.h"
#include "engine/files/PropertyList.h"
#include "engine/render/SpriteFrame.h"
#include "engine/render/TextureCache.h"

#include <string>
#include <unordered_map>

namespace {

struct Entry {
    RefPtr<SpriteFrame> frame;
    // The sheet that it comes from; empty for one added by itself.
    std::string sheet;
};

using Frames = std::unordered_map<std::string, Entry>;

Frames& frames() { return *shared<Frames>(); }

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
    // A full size that reads as zero means that nothing was trimmed, so the picture's own size
    // serves for both. The cut would otherwise be refused for having no size.
    if (cut.originalSize == Size()) cut.originalSize = cut.rect.size;
    return SpriteFrame::create(texture, cut);
}

}

bool SpriteFrameCache::addFile(const std::string& list) {
    std::string path = Files::fullPath(list);
    if (path.empty()) {
        reportMissing("sheet", list);
        return false;
    }
    ValueMap sheet = PropertyList::readMap(path);
    // Keeps the slash: "a/b/sheet" gives "a/b/". Without a slash, rfind answers npos, adding 1
    // wraps it to 0, and the folder is empty.
    std::string folder = path.substr(0, path.rfind('/') + 1);
    Texture* texture = TextureCache::add(folder + valueAt(sheet, "picture").asText());
    // Checked before the first frame is stored, so a missing picture leaves the known names as
    // they were.
    if (!texture) return false;

    for (const auto& [name, description] : valueAt(sheet, "frames").asMap()) {
        // A description without a usable size is skipped and the rest still load. Assigning
        // replaces the frame and the sheet's path together, which hands the name over to this
        // sheet.
        if (SpriteFrame* frame = readFrame(description.asMap(), texture)) frames()[name] = {frame, path};
    }
    return true;
}

void SpriteFrameCache::removeFile(const std::string& list) {
    if (list.empty()) return;
    std::string sheet = keyOf(list);
    std::erase_if(frames(), [&sheet](const auto& entry) { return entry.second.sheet == sheet; });
}

void SpriteFrameCache::add(SpriteFrame* frame, const std::string& name) {
    if (frame) frames()[name] = {frame, ""};
}

SpriteFrame* SpriteFrameCache::find(const std::string& name) {
    auto found = frames().find(name);
    // The pointer is borrowed from the map: a caller that keeps it beyond a removal or a
    // replacement needs its own reference.
    return found == frames().end() ? nullptr : found->second.frame.get();
}

SpriteFrame* SpriteFrameCache::demand(const std::string& name) {
    SpriteFrame* frame = find(name);
    if (!frame) reportMissing("frame", name);
    return frame;
}

void SpriteFrameCache::clear() { frames().clear(); }
