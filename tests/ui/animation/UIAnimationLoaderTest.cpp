/*
 * Writes small armature and particle files into a sandbox and requests them from the shared
 * loader. The loader outlives each test, so whatever a test loads has to be unloaded again, or the
 * next test would find it. The tests also look into the texture cache to see that unloading lets
 * go of the pictures.
 */
#include "ui/animation/UIAnimationLoader.h"

#include "engine/files/Files.h"
#include "engine/files/PropertyList.h"
#include "engine/render/TextureCache.h"
#include "tests/support/Sandbox.h"
#include "tests/support/Stage.h"
#include "tests/support/pictures/Painting.h"

namespace {

constexpr UIAnimationID kArmature = UIAnimationID::MapItemLight;
const std::string kPicture = "Animations/MapItemLight/MapItemLight0.webp";
const std::string kLight = "Story/SkinLight/SkinLight.png";

class UIAnimations : public Stage {
protected:
    // This body runs before the sandbox member is destroyed, so the loader drops the armature
    // while its files are still there.
    ~UIAnimations() override { loader.unload(kArmature); }

    // The picture is named in the JSON by its file name alone and lies in the folder of the JSON
    // file. The animation Turn ends with its last key, at 0.5 s.
    void writeArmature() {
        sandbox.addResource(kPicture, Painting(4, 4, [](int, int) { return Color4::White; }).webp());
        sandbox.addResource("Animations/MapItemLight/MapItemLight.ExportJson", R"({
            "name": "MapItemLight",
            "pictures": [{"file": "MapItemLight0.webp", "regions": {"ray": [0, 0, 4, 4]}}],
            "bones": [{"name": "ray"}],
            "slots": [{"name": "ray", "bone": "ray", "picture": "ray"}],
            "skins": {"default": {"ray": {"ray": {"width": 20, "height": 20}}}},
            "animations": {"Turn": {"bones": {"ray": {"rotation": [[0, 0], [0.5, 90]]}}}}})");
    }

    UIAnimationLoader& loader = *UIAnimationLoader::sharedInstance();
    Sandbox sandbox;
};

}

TEST_F(UIAnimations, LoadsAnArmatureOnTheFirstRequest) {
    EXPECT_FALSE(loader.getArmature(UIAnimationID::None));
    EXPECT_FALSE(loader.getArmature(UIAnimationID{7}));
    // A request that fails must leave nothing behind, for the same request has to succeed once the
    // files exist.
    EXPECT_FALSE(loader.getArmature(kArmature)) << "no files yet";
    EXPECT_FALSE(loader.isLoaded(kArmature));
    writeArmature();
    EXPECT_TRUE(loader.getArmature(kArmature));
    EXPECT_TRUE(loader.isLoaded(kArmature));

    loader.unload(kArmature);
    EXPECT_FALSE(loader.isLoaded(kArmature));
    EXPECT_FALSE(TextureCache::find(kPicture));
}

TEST_F(UIAnimations, APlayedArmatureMayRemoveItself) {
    writeArmature();
    Armature* once = add(loader.getArmature(kArmature));
    Armature* forever = add(loader.getArmature(kArmature));
    // The first flag lets an armature leave its parent after playing, and the second one repeats
    // the animation. A null armature is accepted and ignored.
    loader.playArmature(once, "Turn", true, false);
    loader.playArmature(forever, "Turn", false, true);
    loader.playArmature(nullptr, "Turn", true, false);
    // Turn takes 0.5 s: at 0.4 s it still plays, and at 1.4 s it is long over.
    seconds(0.4);
    EXPECT_TRUE(once->getParent());
    seconds(1);
    EXPECT_EQ(scene->getChildrenCount(), 1);
    EXPECT_TRUE(forever->getParent());
}

TEST_F(UIAnimations, ParticlesOfAKindShareTheirDescriptionAndTexture) {
    EXPECT_FALSE(loader.getPartcile(UIAnimationParticle::None));
    EXPECT_FALSE(loader.getPartcile(UIAnimationParticle::SkinLightSmall));

    sandbox.addResource(kLight, Painting(4, 4, [](int, int) { return Color4::White; }).png());
    const ValueMap description{{"texture", Value(kLight)}, {"rate", Value(60)}, {"life", Value(1)}, {"size", Value(9)}};
    // Without content this just gives the path, to which the property list is then written.
    const std::string file = sandbox.addResource("Story/SkinLight/SkinLightS.plist");
    ASSERT_TRUE(PropertyList::write(description, file));
    EXPECT_TRUE(loader.getPartcile(UIAnimationParticle::SkinLightSmall));
    // With the file gone, the second request can succeed only from the description that the loader
    // has kept.
    Files::remove(file);
    EXPECT_TRUE(loader.getPartcile(UIAnimationParticle::SkinLightSmall));

    // The large size was not requested here, yet unloading it releases the texture that it shares
    // with the small one.
    loader.unloadPartcile(UIAnimationParticle::SkinLightLarge);
    EXPECT_FALSE(TextureCache::find(kLight)) << "all three sizes share it";
    loader.unloadPartcile(UIAnimationParticle::SkinLightSmall);
    // Unloading has dropped the description as well, and the file no longer exists.
    EXPECT_FALSE(loader.getPartcile(UIAnimationParticle::SkinLightSmall));
}
