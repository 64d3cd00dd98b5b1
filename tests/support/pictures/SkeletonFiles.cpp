/*
 * Builds a small skeleton as JSON text and lays its picture, atlas and both skeleton files into a
 * sandbox, from which `read` makes the data. The names must agree throughout: slots name bones and
 * pictures, skins name regions, and the atlas says where these lie in the picture.
 */
#include "tests/support/pictures/SkeletonFiles.h"

#include "sample/generator/PackJson.h"

// The times are in seconds, and the events lie at the start, middle and end so that tests can
// check when they fire. A caller may give other animations instead, which must be a JSON object.
const char* const SkeletonFiles::kAnimations = R"({
    "Turn": {"bones": {"arm": {"rotation": [[0, 0], [0.5, 90]]}}, "events": [[0, "Begin"], [0.25, "Middle"]]},
    "Raise": {"bones": {"arm": {"position": [[0, 0, 30], [0.5, 0, 30]]}}},
    "Fade": {"slots": {"arm": {"color": [[0, 255, 255, 255, 255], [0.5, 255, 255, 255, 0]]}}},
    "Drop": {"slots": {"square": {"picture": [[0, "square"], [0.25, ""]]}}, "events": [[0.5, "End"]]},
    "None": {"bones": {"arm": {"rotation": [[0, 180]]}}}
})";

// The arm's region is 40 wide with its centre at x 20, so it reaches from the joint to 40, where
// the bone "end" bears the square.
std::string SkeletonFiles::jsonWith(const std::string& animations) {
    return R"({
        "bones": [{"name": "root"},
                  {"name": "arm", "parent": "root"},
                  {"name": "end", "parent": "arm", "x": 40}],
        "slots": [{"name": "arm", "bone": "arm", "picture": "arm"},
                  {"name": "square", "bone": "end", "picture": "square"}],
        "skins": {"default": {"arm": {"arm": {"region": "white", "x": 20, "width": 40, "height": 10}},
                              "square": {"square": {"region": "red", "width": 10, "height": 10}}},
                  "Blue": {"square": {"square": {"region": "blue", "width": 10, "height": 10}}}},
        "animations": )" +
           animations + "}";
}

void addSkeleton(const Sandbox& sandbox, const std::string& path, const std::string& json) {
    // For "arm/Arm" this is "Arm", as the atlas names its picture without the folder. Without a
    // slash, `rfind` gives npos, which plus 1 is 0, and the whole path is the name.
    const std::string name = path.substr(path.rfind('/') + 1);
    // Three tiles of 8 pixels: white, red and blue.
    sandbox.addResource(path + ".png",
                        Painting(24, 8, [](int x, int) {
                            // Columns 0 to 7 are white, 8 to 15 red and 16 to 23 blue.
                            return x < 8 ? Color4::White : x < 16 ? Color4(255, 0, 0) : Color4(0, 0, 255);
                        }).png());
    // Each region leaves out the outer pixel of its tile, 6 of 8 each way, so that smoothing at an
    // edge does not mix in the neighbour's colour.
    sandbox.addResource(path + ".atlas", "page " + name +
                                             ".png\n"
                                             "region 1 1 6 6 white\n"
                                             "region 9 1 6 6 red\n"
                                             "region 17 1 6 6 blue\n"
                                             "end\n");
    sandbox.addResource(path + ".json", json);
    // Packed from the same text, so both forms describe the same skeleton.
    rapidjson::Document tree;
    tree.Parse(json.data(), json.size());
    sandbox.addResource(path + ".skel", JsonPacker::pack(tree));
}

SkeletonFiles::SkeletonFiles(const std::string& animations) : json(jsonWith(animations)) {
    addSkeleton(sandbox, "arm/Arm", json);
}

AttachmentLoader* SkeletonFiles::loader() const {
    return AttachmentLoader::create(SkeletonAtlas::create("arm/Arm.atlas"));
}

// Reads the ".json" form. The atlas loader made here finds the regions by the names used in the
// skins.
SkeletonData* SkeletonFiles::read(float scale) const {
    return SkeletonData::createWithJson("arm/Arm.json", loader(), scale);
}
