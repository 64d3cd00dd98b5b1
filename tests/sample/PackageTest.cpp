#include "desktop/Installation.h"
#include "tests/support/Sandbox.h"

#include "engine/armature/ArmatureDataManager.h"
#include "engine/audio/SoundDevice.h"
#include "engine/effects/ParticleSystem.h"
#include "engine/files/Files.h"
#include "engine/files/PropertyList.h"
#include "engine/render/Image.h"
#include "engine/render/SpriteFrameCache.h"
#include "engine/skeletal/AttachmentLoader.h"
#include "engine/skeletal/SkeletonAtlas.h"
#include "engine/skeletal/SkeletonData.h"
#include "engine/text/Label.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <functional>
#include <map>

namespace {

namespace fs = std::filesystem;

AttachmentLoader* picturesBeside(const std::string& skeleton) {
    return AttachmentLoader::create(SkeletonAtlas::create(fs::path(skeleton).replace_extension(".atlas")));
}

bool readList(const std::string& name) {
    const ValueMap list = PropertyList::readMap(name);
    if (list.contains("frames")) return SpriteFrameCache::addFile(name);
    if (list.contains("texture")) return ParticleSystem::create(list);
    return !list.empty();
}

bool readPicture(const std::string& name) { return Image::createWithFile(name); }
bool readFont(const std::string& name) { return Label::createWithTTF("1", name, 20); }

// How the game reads each kind of file.
const std::map<std::string, std::function<bool(const std::string&)>> kReaders = {
    {".bin", [](const std::string& name) { return !Files::readText(name).empty(); }},
    {".png", readPicture},
    {".webp", readPicture},
    {".ccz", readPicture},
    {".plist", readList},
    {".ttf", readFont},
    {".otf", readFont},
    {".fnt", [](const std::string& name) { return Label::createWithBMFont(name, "1"); }},
    {".ogg", [](const std::string& name) { return !SoundDevice::read(name).empty(); }},
    {".atlas", [](const std::string& name) { return SkeletonAtlas::create(name); }},
    {".json", [](const std::string& name) { return SkeletonData::createWithJson(name, picturesBeside(name)); }},
    {".skel", [](const std::string& name) { return SkeletonData::createWithBinary(name, picturesBeside(name)); }},
    {".ExportJson", ArmatureDataManager::addFile},
};

}

TEST(SamplePackage, HoldsOnlyWhatTheGameCanRead) {
    const Sandbox sandbox;
    const std::string package = Installation::folder() + "package/";
    Files::setResourceRoot(package);
    for (const std::string screens : {"1080P/", "720P/"}) {
        Files::setSearchPaths({screens});
        int count = 0;
        for (const fs::directory_entry& entry : fs::recursive_directory_iterator(package)) {
            std::string name = entry.path().string().substr(package.size());
            const bool isForOthers = name.find("0P/") != std::string::npos && !name.starts_with(screens);
            if (!entry.is_regular_file() || isForOthers) continue;
            if (name.starts_with(screens)) name = name.substr(screens.size());
            auto reader = kReaders.find(entry.path().extension());
            ASSERT_NE(reader, kReaders.end()) << name;
            EXPECT_TRUE(reader->second(name)) << screens << ' ' << name;
            ++count;
        }
        EXPECT_GT(count, 0) << screens;
    }
    SpriteFrameCache::clear();
}
