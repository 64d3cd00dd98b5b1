/*
 * Checks the tables that turn numbers into file prefixes, animation names and keys, and then the
 * loader that makes nodes from these files. The loader tests write a tiny skeleton under the
 * prefix from the tables, request a node and follow data and textures until they are released. The
 * loader is shared by all tests, so each skeleton has to be unloaded at the end. Textures go with
 * their last user, which takes a frame to show.
 */
#include "engine/files/Files.h"
#include "engine/render/TextureCache.h"
#include "events/EventSkeletons.h"
#include "tests/support/Stage.h"
#include "tests/support/pictures/SkeletonFiles.h"
#include "ui/animation/SharedSkeletons.h"
#include "ui/animation/StoryUtil.h"
#include "ui/animation/UISpineLoader.h"
#include "ui/animation/UISpineRes.h"

namespace {

// A JSON file and a binary one.
constexpr UISpineFileID kFile = EventSkeletons::LuckySpinGiftAni;
constexpr UISpineFileID kBinaryFile = SharedSkeletons::CoinAni;

constexpr UISpineAnimationID kOpen{8};
constexpr UISpineAnimationID kShow{9};
// The skeleton below has no animation of this number's name, so it serves as the missing one.
constexpr UISpineAnimationID kWait{10};

// The names must match those in the table for kOpen and kShow. Each animation turns the arm by 90
// degrees in 0.5 s.
const char* const kAnimations = R"({
    "Open": {"bones": {"arm": {"rotation": [[0, 0], [0.5, 90]]}}},
    "Show": {"bones": {"arm": {"rotation": [[0, 0], [0.5, 90]]}}}
})";

class UISpine : public Stage {
protected:
    // Runs before the sandbox is destroyed. A test that loads skins by their key has to unload
    // those itself.
    ~UISpine() override {
        for (UISpineFileID file : {kFile, kBinaryFile}) loader.unload(file);
    }

    UISpineAnimation* get(UISpineFileID file = kFile) { return loader.getAnimation(file, nullptr); }
    void write(const std::string& prefix) { addSkeleton(sandbox, prefix, SkeletonFiles::jsonWith(kAnimations)); }

    UISpineLoader& loader = *UISpineLoader::sharedInstance();
    Sandbox sandbox;
};

}

TEST(UISpineTables, NameFilesAndAnimationsByNumber) {
    auto prefix = [](int file) { return UISpineRes::getFilePrefix(UISpineFileID{file}); };
    EXPECT_EQ(prefix(0), "");
    EXPECT_EQ(prefix(1), "Animations/DailyBonusAni/DailyBonusAni");
    EXPECT_EQ(prefix(36), "Animations/LevelCompleteAni/HintShow_Ja/LevelCompleteHintShowAni_Ja");
    EXPECT_EQ(prefix(155), prefix(152)) << "one set of files under two numbers";
    EXPECT_EQ(prefix(176), "GameLayer/Animations/ComboAni/ComboAni_En/skeleton");
    EXPECT_EQ(prefix(288), "Merge/Animations/MergeItemAni905_10/MergeItemAni905_10");
    // Numbers outside the table give an empty prefix, as 0 does; the names below follow the same
    // rule.
    EXPECT_EQ(prefix(100000), "");

    auto name = [](int animation) { return UISpineRes::getAnimationName(UISpineAnimationID{animation}); };
    EXPECT_EQ(name(0), "");
    EXPECT_EQ(name(12), "Show");
    // Names differ in case between skeletons, so both spellings need a number of their own.
    EXPECT_EQ(name(13), "show");
    EXPECT_EQ(name(75), "Countdown");
    EXPECT_EQ(name(786), "Complete");
    EXPECT_EQ(name(100000), "");

    int jsonFiles = 0;
    // Adds up the answers as 0 or 1, so a file that changes its format changes the total.
    for (int file = 0; file <= 288; file++) jsonFiles += UISpineLoader::isSpineJsonFile(UISpineFileID{file});
    EXPECT_EQ(jsonFiles, 25);
    EXPECT_TRUE(UISpineLoader::isSpineJsonFile(UISpineFileID{174}));
    EXPECT_FALSE(UISpineLoader::isSpineJsonFile(UISpineFileID{36}));
}

// A key is building * 1000000 + room * 10000 + slot * 100 + skin * 10 + a last digit for the
// item's variant. Building 2, room 3, slot 4, skin 1 and item 2 give 2030410. Keys tell skins
// apart even where their files are the same.
TEST(UISpineTables, SomeItemsOfASkinHaveFilesOfTheirOwn) {
    struct Case {
        int building, room, slot, skin, item;
        int key;
        const char* prefix;
    };
    const Case cases[] = {
        {2, 3, 4, 1, 2, 2030410, "Story/Building2/Room2_3/Animations/SkinAni2_3_4_1/SkinAni2_3_4_1"},
        {1, 4, 2, 1, 3, 1040210, "Story/Building1/Room1_4/Animations/SkinAni1_4_2_1/SkinAni1_4_2_1"},
        {1, 4, 2, 1, 5, 1040211, "Story/Building1/Room1_4/Animations/SkinAni1_4_2_1-2/SkinAni1_4_2_1-2"},
        {1, 4, 2, 3, 5, 1040231, "Story/Building1/Room1_4/Animations/SkinAni1_4_2_1-2/SkinAni1_4_2_1-2"},
        {1, 3, 4, 0, 2, 1030400, "Story/Building1/Room1_3/Animations/SkinAni1_3_4_0/SkinAni1_3_4_0"},
        {1, 3, 4, 2, 2, 1030421, "Story/Building1/Room1_3/Animations/SkinAni1_3_4_1-2/SkinAni1_3_4_1-2"},
        {1, 8, 2, 3, 2, 1080233, "Story/Building1/Room1_8/Animations/SkinAni1_8_2_3-2/SkinAni1_8_2_3-2"},
    };
    for (const Case& each : cases) {
        SCOPED_TRACE(each.prefix);
        EXPECT_EQ(StoryUtil::getSkinSpineFileKey(each.building, each.room, each.slot, each.skin, each.item), each.key);
        EXPECT_EQ(UISpineRes::getStoryFilePrefix(each.building, each.room, each.slot, each.skin, each.item),
                  each.prefix);
    }

    // The same struct, read here as map, land, slot, skin and item. The prefix leaves out the
    // folders that all the rows share.
    const Case buildings[] = {
        {1, 1, 2, 1, 3, 1010211, "MergeLand1_1/Animations/MergeSkinAni1_1_2_1-2/MergeSkinAni1_1_2_1-2"},
        {1, 1, 6, 1, 4, 1010611, "MergeLand1_1/Animations/MergeSkinAni1_1_2_1-2/MergeSkinAni1_1_2_1-2"},
        {1, 1, 6, 1, 1, 1010610, "MergeLand1_1/Animations/MergeSkinAni1_1_1_1/MergeSkinAni1_1_1_1"},
        {1, 1, 11, 1, 9, 1011110, "MergeLand1_1/Animations/MergeSkinAni1_1_1_1/MergeSkinAni1_1_1_1"},
        {1, 1, 4, 1, 2, 1010410, "MergeLand1_1/Animations/MergeSkinAni1_1_4_1/MergeSkinAni1_1_4_1"},
        {1, 1, 4, 1, 3, 1010411, "MergeLand1_1/Animations/MergeSkinAni1_1_4_1-2/MergeSkinAni1_1_4_1-2"},
        {1, 1, 4, 2, 3, 1010420, "MergeLand1_1/Animations/MergeSkinAni1_1_4_2/MergeSkinAni1_1_4_2"},
    };
    for (const auto& [map, land, slot, skin, item, key, prefix] : buildings) {
        SCOPED_TRACE(prefix);
        EXPECT_EQ(StoryUtil::getMergeSkinSpineFileKey(map, land, slot, skin, item), key);
        EXPECT_EQ(UISpineRes::getMergeBuildFilePrefix(map, land, slot, skin, item),
                  std::string("Merge/MergeMap/Map1/") + prefix);
    }

    // This key has three parts of two digits: 1 * 10000 + 2 * 100 + 3.
    EXPECT_EQ(StoryUtil::getPreSkinSpineFileKey(1, 2, 3), 10203);
    EXPECT_EQ(UISpineRes::getPreStoryFilePrefix(1, 2, 3),
              "Story/Building1/Room1_2/Animations/BeginAni1_2_3/BeginAni1_2_3");
}

TEST_F(UISpine, PlaysItsAnimationsByNumber) {
    write(UISpineRes::getFilePrefix(kFile));
    UISpineAnimation* animation = get();
    ASSERT_TRUE(animation);
    EXPECT_EQ(animation->getFileID(), kFile);
    EXPECT_TRUE(animation->containsAnimation(kOpen));
    EXPECT_FALSE(animation->containsAnimation(kWait));

    EXPECT_EQ(animation->setAnimation(kOpen, true)->animation, "Open");
    EXPECT_EQ(animation->addAnimation(kShow, false)->animation, "Show");
    // The last animation is the one that was queued last, even while an earlier one still plays.
    EXPECT_EQ(animation->getLastAnimationID(), kShow);
    // Setting a mix also makes its second animation the last one.
    animation->setMix(kShow, kOpen, 0.1f);
    EXPECT_EQ(animation->getLastAnimationID(), kOpen);
    animation->stopAnimation(0);
    // After a stop there is still a current entry to read, with an empty name.
    EXPECT_EQ(animation->getCurrent()->animation, "");
}

TEST_F(UISpine, IsReadOnceAndKeptByItsNodesWhenUnloaded) {
    for (UISpineFileID file : {kFile, kBinaryFile}) {
        const std::string prefix = UISpineRes::getFilePrefix(file);
        write(prefix);
        UISpineAnimation* animation = get(file);
        ASSERT_TRUE(animation) << prefix;
        // Both nodes share one set of skeleton data, so the files are read once.
        EXPECT_EQ(get(file)->getSpineData(), animation->getSpineData());
        scene->addChild(animation);
        // Unloading takes away the loader's share only. The node in the scene goes on drawing with
        // its data and texture.
        loader.unload(file);
        EXPECT_FALSE(loader.isLoaded(file));
        frames(2);
        EXPECT_TRUE(TextureCache::find(prefix + ".png"));
        animation->removeFromParent();
        // The texture goes with the data, which may outlive the removal until the end of the
        // frame.
        frames(1);
        EXPECT_FALSE(TextureCache::find(prefix + ".png")) << "the last node takes the texture along";
    }
}

TEST_F(UISpine, TakesTheTexturesOfAllItsPagesAlong) {
    const std::string prefix = UISpineRes::getFilePrefix(kFile);
    const std::string name = prefix.substr(prefix.rfind('/') + 1);
    write(prefix);
    sandbox.addResource(prefix + "2.png", Painting(8, 8, [](int, int) { return Color4::White; }).png());
    // Replaces the atlas that write made. Pages are named relative to the atlas, so the folder is
    // cut off the prefix. Two regions lie on the first page and one on the second, which forces
    // both textures to load.
    sandbox.addResource(prefix + ".atlas", "page " + name + ".png\nregion 0 0 8 8 white\nregion 0 0 8 8 red\npage " +
                                               name + "2.png\nregion 0 0 8 8 blue\nend\n");
    ASSERT_TRUE(loader.load(kFile, nullptr));
    EXPECT_TRUE(TextureCache::find(prefix + "2.png"));
    loader.unload(kFile);
    // No node was made here, so one frame after unloading both textures must be gone.
    director.frame();
    EXPECT_FALSE(TextureCache::find(prefix + ".png"));
    EXPECT_FALSE(TextureCache::find(prefix + "2.png"));
}

TEST_F(UISpine, HasNoNodeWhileFilesAreMissing) {
    EXPECT_FALSE(get(UISpineFileID{0}));
    EXPECT_FALSE(get());
    EXPECT_FALSE(loader.isLoaded(kFile));

    const std::string prefix = UISpineRes::getFilePrefix(kFile);
    write(prefix);
    Files::remove(Files::fullPath(prefix + ".json"));
    EXPECT_FALSE(get()) << "an atlas alone is no skeleton";
    // The entry counts as loaded although no node can be made from it, so it is unloaded before
    // the files are written again.
    EXPECT_TRUE(loader.isLoaded(kFile));
    loader.unload(kFile);
    write(prefix);
    EXPECT_TRUE(get());
}

TEST_F(UISpine, KeepsAFewNodesForTheNextRequests) {
    write(UISpineRes::getFilePrefix(kFile));
    std::vector<UISpineAnimation*> nodes;
    // One more node than the loader keeps.
    for (int i = 0; i < 6; i++) nodes.push_back(add(get()));
    for (UISpineAnimation* node : nodes) loader.removeAndCacheAnimation(node);
    EXPECT_EQ(scene->getChildrenCount(), 0);
    // The five kept nodes come back in the order in which they were handed over, and the sixth
    // request gets another node.
    for (int i = 0; i < 5; i++) EXPECT_EQ(get(), nodes[i]);
    EXPECT_NE(get(), nodes[5]);
}

TEST_F(UISpine, ShowsTheSkinsThatThePlayerHasPlaced) {
    // Skins are requested by their numbers but unloaded by their key, so both have to lead to the
    // same entry.
    const int key = StoryUtil::getSkinSpineFileKey(1, 1, 1, 2, 1);
    const std::string prefix = UISpineRes::getStoryFilePrefix(1, 1, 1, 2, 1);
    EXPECT_FALSE(loader.getAnimationStory(1, 1, 1, 2, 1, nullptr));
    write(prefix);
    EXPECT_TRUE(loader.getAnimationStory(1, 1, 1, 2, 1, nullptr));
    EXPECT_TRUE(loader.isLoadedStroy(1, 1, 1, 2, 1));
    EXPECT_TRUE(TextureCache::find(prefix + ".png"));
    // The node was not added to the scene, so nothing else holds the texture for long.
    loader.unloadStory(key);
    EXPECT_FALSE(loader.isLoadedStroy(1, 1, 1, 2, 1));
    frames(1);
    EXPECT_FALSE(TextureCache::find(prefix + ".png")) << "rooms left behind would fill the memory";

    // Merge buildings and opening scenes have entries and unloading calls of their own, which the
    // fixture's destructor does not cover.
    write(UISpineRes::getMergeBuildFilePrefix(1, 1, 3, 1, 1));
    EXPECT_TRUE(loader.getAnimationMergeBuild(1, 1, 3, 1, 1, nullptr));
    loader.unloadMergeBuild(StoryUtil::getMergeSkinSpineFileKey(1, 1, 3, 1, 1));
    EXPECT_FALSE(loader.isLoadedMergeBuild(1, 1, 3, 1, 1));

    write(UISpineRes::getPreStoryFilePrefix(1, 1, 1));
    EXPECT_TRUE(loader.getAnimationPreStory(1, 1, 1, nullptr));
    loader.unloadPreStory(StoryUtil::getPreSkinSpineFileKey(1, 1, 1));
    EXPECT_FALSE(loader.isLoadedPreStroy(1, 1, 1));
}
