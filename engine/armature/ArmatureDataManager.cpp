/*
 * Loads exported armatures and keeps them by name for the players to find. One parsed tree is read
 * twice: first for the name and the pictures, which fill an atlas, then for the skeleton, whose
 * attachments come from that atlas. The result enters the shared table only when all of this has
 * worked, so a failed file leaves an earlier armature of the same name in place.
 */
#include "engine/armature/ArmatureDataManager.h"

#include "engine/app/Missing.h"
#include "engine/base/Shared.h"
#include "engine/files/Files.h"
#include "engine/skeletal/SkeletonData.h"
#include "engine/skeletal/TreeReader.h"

#include <unordered_map>

namespace {

struct Export {
    std::string file;
    RefPtr<SkeletonData> data;
};

using Exports = std::unordered_map<std::string, Export>;

Exports& exports() { return *shared<Exports>(); }

// Cuts the pictures that the file names.
class PictureReader : public TreeReader {
public:
    bool read(const Json& tree, const std::string& folder, SkeletonAtlas& atlas) {
        for (const Json& picture : list(tree, "pictures")) {
            if (!atlas.addPage(folder, std::string(text(picture, "file")))) return false;
            for (const auto& [name, region] : members(picture, "regions")) {
                if (!atlas.addRegion(std::string(text(name)), rectFrom(list(region)))) return false;
            }
        }
        return isSound();
    }

private:
    Rect rectFrom(const Json::ConstArray& numbers) {
        // A region is exactly x, y, width and height; any other count marks the file as damaged.
        if (numbers.Size() != 4) return damaged(Rect());
        return {number(numbers[0]), number(numbers[1]), number(numbers[2]), number(numbers[3])};
    }
};

}

bool ArmatureDataManager::addFile(const std::string& file) {
    std::string text = Files::readText(file);
    if (text.empty()) reportMissing("armature", file);
    rapidjson::Document tree;
    tree.Parse<rapidjson::kParseIterativeFlag>(text.data(), text.size());

    PictureReader reader;
    std::string name(reader.text(tree, "name"));
    auto atlas = makeRef<SkeletonAtlas>();
    // The folder keeps its slash: "a/b.json" gives "a/". Without a slash, npos + 1 wraps to 0 and
    // the folder is empty.
    if (!reader.read(tree, file.substr(0, file.rfind('/') + 1), *atlas) || name.empty()) return false;
    SkeletonData* data = make<SkeletonData>(tree, AttachmentLoader::create(atlas), 1.0f);
    if (!data) return false;
    exports()[name] = {file, data};
    return true;
}

void ArmatureDataManager::removeFile(const std::string& file) {
    // Compares the file, not the name: if a second file has taken over a name, removing the first
    // leaves that entry alone.
    std::erase_if(exports(), [&file](const auto& entry) { return entry.second.file == file; });
}

const SkeletonData* ArmatureDataManager::find(const std::string& name) {
    auto found = exports().find(name);
    return found == exports().end() ? nullptr : found->second.data.get();
}
