/*
 * Reads a built package through the game's own loaders and checks it from two sides. The first
 * test starts from the files: it walks the folder and hands each regular file to the reader that
 * the table names for its extension. The others start from the game: they count through its
 * numbered skeletons, armatures and particle effects, or open its text lists, and ask the package
 * for what these name. The fixture points the shared file layer at the package beforehand and
 * clears shared state afterwards, so the tests can run in any order.
 */
#include "desktop/Installation.h"
#include "tests/support/Sandbox.h"

#include "BuildSettings.h"
#include "engine/armature/ArmatureDataManager.h"
#include "engine/audio/SoundDevice.h"
#include "engine/base/AutoreleasePool.h"
#include "engine/files/Files.h"
#include "engine/files/PropertyList.h"
#include "engine/render/Image.h"
#include "engine/render/SpriteFrameCache.h"
#include "engine/scene/Director.h"
#include "engine/skeletal/SkeletonAtlas.h"
#include "engine/skeletal/SkeletonData.h"
#include "engine/text/Label.h"
#include "framework/core/coding/QNKeyedArchiver.h"
#include "framework/core/json/QNJson.h"
#include "puzzle/view/BlastTimes.h"
#include "ui/animation/UIAnimationLoader.h"
#include "ui/animation/UISpineAnimationNames.h"
#include "ui/animation/UISpineFile.h"
#include "ui/animation/UISpineLoader.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <functional>
#include <map>

namespace {

namespace fs = std::filesystem;

// The atlas is expected in the same folder under the same base name: "a/Foo.skel" leads to
// "a/Foo.atlas".
AttachmentLoader* picturesBeside(const std::string& skeleton) {
    return AttachmentLoader::create(SkeletonAtlas::create(fs::path(skeleton).replace_extension(".atlas")));
}

// The keys at the top tell the kinds of lists apart: "frames" marks a sprite sheet and "texture" a
// particle effect. Other lists only have to hold something, so one that comes back empty counts as
// unreadable.
bool readList(const std::string& name) {
    const ValueMap list = PropertyList::readMap(name);
    if (list.contains("frames")) return SpriteFrameCache::addFile(name);
    if (list.contains("texture")) return ParticleSystem::create(list);
    return !list.empty();
}

bool readArchive(const std::string& name) {
    return quarn2d::QNJson::parseJson(quarn2d::QNKeyedArchiver::unarchiveStringWithFile(name, kGameEncryptKey), false);
}

// The folder decides, as the extension is the same: below "Animations/" a file is a skeleton and
// needs its atlas too, elsewhere it is plain JSON.
bool readJson(const std::string& name) {
    if (name.find("Animations/") == std::string::npos) return quarn2d::QNJson::parseFile(name);
    return SkeletonData::createWithJson(name, picturesBeside(name));
}

bool readPicture(const std::string& name) { return Image::createWithFile(name); }
bool readFont(const std::string& name) { return Label::createWithTTF("1", name, 20); }
bool readSound(const std::string& name) { return !SoundDevice::read(name).empty(); }

// How the game reads each kind of file.
const std::map<std::string, std::function<bool(const std::string&)>> kReaders = {
    {".bin", readArchive},
    {".png", readPicture},
    {".webp", readPicture},
    {".ccz", readPicture},
    {".plist", readList},
    {".ttf", readFont},
    {".otf", readFont},
    {".fnt", [](const std::string& name) { return Label::createWithBMFont(name, "1"); }},
    {".ogg", readSound},
    {".mp3", readSound},
    {".atlas", [](const std::string& name) { return SkeletonAtlas::create(name); }},
    {".json", readJson},
    {".skel", [](const std::string& name) { return SkeletonData::createWithBinary(name, picturesBeside(name)); }},
    {".ExportJson", ArmatureDataManager::addFile},
};

class SamplePackage : public ::testing::Test {
protected:
    SamplePackage() {
        Files::setResourceRoot(package);
        // Sheets and atlases take the sizes of their pictures, which are decoded only once, as files of their own.
        Director::sharedInstance()->setDrawingFrames(false);
    }
    ~SamplePackage() override {
        SpriteFrameCache::clear();
        Files::setSearchPaths({});
    }

    // Declared first, so it is set up before the constructor touches shared state and outlives the
    // clean-up in the destructor.
    const Sandbox sandbox;
    const std::string package = Installation::folder() + "package/";
};

}

TEST_F(SamplePackage, HoldsOnlyWhatTheGameCanRead) {
    int count = 0;
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(package)) {
        if (!entry.is_regular_file()) continue;
        // The readers look names up below the resource root, so the path has to be relative to the
        // package.
        const std::string name = entry.path().lexically_relative(package);
        const auto reader = kReaders.find(entry.path().extension());
        // This has to be an ASSERT, as the next line dereferences the reader. Extensions are
        // compared exactly, so ".ExportJson" and ".json" are different kinds.
        ASSERT_NE(reader, kReaders.end()) << name;
        EXPECT_TRUE(reader->second(name)) << name;
        // Frees what the reader left in the pool, so that memory does not grow with the number of
        // files.
        AutoreleasePool::drain();
        ++count;
    }
    // An empty package would otherwise pass without a single check.
    EXPECT_GT(count, 0);
}

// A turn waits for the end of its effects, so only what idles may outlast the wind-up and the wave of the slowest
// pair of bombs.
TEST_F(SamplePackage, EverySkeletonPlaysEveryAnimationToAnEnd) {
    // Ids count up from 1 without gaps, and the first unknown one ends the loop.
    for (int id = 1; const UISpineFile* file = UISpineFile::find(UISpineFileID{id}); ++id) {
        SCOPED_TRACE(file->prefix);
        const UISpineData* loaded = UISpineLoader::sharedInstance()->load(UISpineFileID{id}, nullptr);
        ASSERT_TRUE(loaded && loaded->getSkeletonData());
        const SkeletonData& data = *loaded->getSkeletonData();
        std::map<std::string_view, float> lengths;
        // The keys only view the names in the skeleton data, so the map must not be used after the
        // unload below.
        for (const auto& animation : data.animations) lengths[animation.name] = animation.duration;
        const bool isOnBoard = std::string_view(file->prefix).starts_with("GameLayer/");
        for (const std::string_view name : kUISpineAnimationNames) {
            if (name.empty()) continue;
            const bool rests =
                name.find("Idle") != name.npos || name.find("Standby") != name.npos || name == "BombRainbowWait";
            // Looking up an animation that the skeleton lacks inserts a length of 0, so a missing
            // one fails here as well as an empty one.
            EXPECT_GT(lengths[name], 0) << name;
            EXPECT_LE(lengths[name], isOnBoard && !rests ? kTimeBombMixRainbowPrepare + 1 : 10) << name;
        }
        EXPECT_TRUE(data.findSkin("Bule"));
        UISpineLoader::sharedInstance()->unload(UISpineFileID{id});
    }
}

TEST_F(SamplePackage, HasEveryArmatureAndParticleEffect) {
    // The first id without a name ends the loop, as with the skeletons.
    for (int id = 1; !UIAnimationLoader::getArmatureName(UIAnimationID{id}).empty(); ++id) {
        const std::string name = UIAnimationLoader::getArmatureName(UIAnimationID{id});
        ASSERT_TRUE(UIAnimationLoader::sharedInstance()->getArmature(UIAnimationID{id})) << name;
        // An armature is played by its own name, so it needs an animation called the same.
        EXPECT_TRUE(ArmatureDataManager::find(name)->hasAnimation(name)) << name;
        UIAnimationLoader::sharedInstance()->unload(UIAnimationID{id});
    }
    for (int id = 1; !UIAnimationLoader::getParticleFile(UIAnimationParticle{id}).empty(); ++id)
        EXPECT_TRUE(UIAnimationLoader::sharedInstance()->getPartcile(UIAnimationParticle{id})) << id;
}

TEST_F(SamplePackage, FillsEveryLanguageUpFromEnglish) {
    const ValueMap english = PropertyList::readMap("Text/UIGameText/UIGameText.plist");
    const ValueMap french = PropertyList::readMap("Text/UIGameText/UIGameText-Fr.plist");
    EXPECT_EQ(french.at("Common.Finished").asText(), "Terminé");
    // The French text above shows that the list is no mere copy of the English one, and equal
    // sizes show that keys without a translation have not been dropped.
    EXPECT_EQ(french.size(), english.size());
}
