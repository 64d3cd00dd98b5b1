/*
 * Loads skeletons and finds animations and skins by name. Both create methods turn their file into
 * a JSON tree, from which readSkeleton, called by init, fills the lists. The find methods then
 * search those lists.
 */
#include "engine/skeletal/SkeletonData.h"

#include "engine/files/Files.h"
#include "engine/skeletal/PackedJson.h"
#include "engine/skeletal/SkeletonReader.h"

#include <rapidjson/document.h>

#include <algorithm>
#include <cmath>

bool SkeletonData::init(const rapidjson::Value& tree, const AttachmentLoader* loader, float scale) {
    return loader && readSkeleton(tree, *loader, scale, *this);
}

// The rotation is in degrees. Unturned and unscaled, at 3, 4, this gives {1, 0, 0, 1, 3, 4}.
Affine SkeletonData::BonePose::transform() const {
    float angle = radians(rotation);
    float cosine = std::cos(angle);
    float sine = std::sin(angle);
    return {cosine * scale.x, -sine * scale.x, sine * scale.y, cosine * scale.y, position.x, position.y};
}

SkeletonData* SkeletonData::createWithJson(const std::string& file, AttachmentLoader* loader, float scale) {
    std::string text = Files::readText(file);
    // A parse error needs no check here, as RapidJSON then leaves the root null and the reader's
    // verdict counts.
    rapidjson::Document tree;
    // Without recursion, however deep a damaged file nests.
    tree.Parse<rapidjson::kParseIterativeFlag>(text.data(), text.size());
    return make<SkeletonData>(tree, loader, scale);
}

SkeletonData* SkeletonData::createWithBinary(const std::string& file, AttachmentLoader* loader, float scale) {
    std::string bytes = Files::readText(file);
    rapidjson::Document tree;
    unpackJson(bytes, tree);
    return make<SkeletonData>(tree, loader, scale);
}

// Of entries with the same name the first is found. The pointer goes into the list, so it holds
// only while the list is unchanged.
template <class T> static const T* findNamed(const std::vector<T>& list, std::string_view name) {
    auto found = std::find_if(list.begin(), list.end(), [name](const T& entry) { return entry.name == name; });
    return found == list.end() ? nullptr : &*found;
}

const SkeletonData::Animation* SkeletonData::findAnimation(std::string_view name) const {
    return findNamed(animations, name);
}
const SkeletonData::Skin* SkeletonData::findSkin(std::string_view name) const { return findNamed(skins, name); }
