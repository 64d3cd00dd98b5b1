/*
 * Loads sprite sheets through loaders and checks when their frames and textures enter and leave
 * the global caches. add writes a sheet with a picture of a chosen width and widthOf reads the
 * width back from the cache, so the number tells which file was used, and 0 that none is cached.
 * Each loader is an owner, and a sheet goes when its last owner unloads it or is destroyed.
 */
#include "framework/presentation/resources/QNSpriteFrameLoader.h"

#include "engine/files/Files.h"
#include "engine/render/SpriteFrame.h"
#include "engine/render/SpriteFrameCache.h"
#include "engine/render/TextureCache.h"
#include "tests/support/Stage.h"
#include "tests/support/pictures/SpriteSheet.h"

#include <memory>

using namespace quarn2d;

class SpriteSheetsTest : public Stage {
protected:
    SpriteSheetsTest() { Files::setSearchPaths({"720P", "480P"}); }
    ~SpriteSheetsTest() override {
        // The caches are global, so a sheet left here would be found by the next test.
        SpriteFrameCache::clear();
        TextureCache::clear();
    }

    // A sheet with one picture, which has the sheet's name and a width that tells where it comes from.
    std::string add(const std::string& folder, const std::string& name, int width) {
        SheetPicture picture{name + ".png", width, 10, [](int, int) { return Color4(255, 0, 0); }};
        return addSheet(sandbox, folder + name, {picture});
    }
    static float widthOf(const std::string& picture) {
        SpriteFrame* frame = SpriteFrameCache::find(picture);
        return frame ? frame->getOriginalSize().width : 0;
    }

    Sandbox sandbox;
};

TEST_F(SpriteSheetsTest, StayAsLongAsAnyOwnerUsesThem) {
    add("720P/", "Menu/Shop", 20);
    auto dialog = std::make_unique<QNSpriteFrameLoader>();
    auto panel = std::make_unique<QNSpriteFrameLoader>();
    dialog->load("Menu/Shop");
    dialog->load("Menu/Shop");
    panel->load("Menu/Shop");
    EXPECT_EQ(widthOf("Menu/Shop.png"), 20);
    EXPECT_TRUE(TextureCache::find("Menu/Shop.webp"));

    dialog->unload("Menu/Shop");
    dialog->unload("Menu/Shop");
    EXPECT_FALSE(dialog->isLoaded("Menu/Shop"));
    // The two unloads by dialog take back no more than its own two loads; the share of panel
    // remains.
    EXPECT_EQ(widthOf("Menu/Shop.png"), 20);
    QNSpriteFrameManager::reloadAll();
    EXPECT_EQ(widthOf("Menu/Shop.png"), 20);

    // Destroying a loader gives up its sheets without a call of unload.
    panel = nullptr;
    EXPECT_EQ(widthOf("Menu/Shop.png"), 0);
    EXPECT_FALSE(TextureCache::find("Menu/Shop.webp"));
}

TEST_F(SpriteSheetsTest, ThatAreMissingOrDamagedLeaveAGap) {
    sandbox.addResource("Torn.plist", "<plist><dict><key>picture</key>");
    add("", "NoPicture", 20);
    Files::remove(Files::fullPath("NoPicture.webp"));
    QNSpriteFrameLoader loader;
    for (const char* name : {"", "None", "Torn", "NoPicture"}) {
        loader.load(name);
        // A load counts for its owner even when it brings no frames, so load and unload stay
        // paired for missing files too.
        EXPECT_TRUE(loader.isLoaded(name));
        EXPECT_EQ(widthOf(name + std::string(".png")), 0);
        loader.unload(name);
    }
}

// As a season's rooms arrive: the pack has the folders of the application itself.
TEST_F(SpriteSheetsTest, ComeOutOfAPackOnceItIsDelivered) {
    add("720P/", "Room/Sofa", 20);
    std::string delivered = add("packs/winter/480P/", "Room/Sofa", 30);
    RefPtr<QNAssetPack> pack = QNAssetPack::create();
    std::string folder = Files::getResourceRoot() + "packs/winter";
    pack->setAssetsPath(folder);
    EXPECT_EQ(pack->getAssetsPath(), folder + "/");
    // The pack is searched by the same folders, 720P first; it has this sheet in 480P alone.
    EXPECT_EQ(pack->fullPathForFile("Room/Sofa.plist"), delivered + ".plist");
    EXPECT_EQ(pack->fullPathForFile("/any/where"), "/any/where");

    {
        QNSpriteFrameLoader loader;
        loader.load("Room/Sofa", QNTextureFormat::WebP, pack);
        EXPECT_EQ(widthOf("Room/Sofa.png"), 30);
        QNSpriteFrameLoader other;
        // The name is already loaded, so the application's own sheet of width 20 does not replace
        // the pack's.
        other.load("Room/Sofa");
        EXPECT_EQ(widthOf("Room/Sofa.png"), 30) << "the first load decides";
    }
    EXPECT_EQ(widthOf("Room/Sofa.png"), 0);
    EXPECT_FALSE(TextureCache::find(delivered + ".webp"));

    // A failed search is not remembered, or the sheet delivered on the next line would stay
    // unfound.
    EXPECT_EQ(pack->fullPathForFile("Room/Lamp.plist"), "");
    std::string later = add("packs/winter/720P/", "Room/Lamp", 40);
    EXPECT_EQ(pack->fullPathForFile("Room/Lamp.plist"), later + ".plist");
    Files::remove(later + ".plist");
    EXPECT_EQ(pack->fullPathForFile("Room/Lamp.plist"), later + ".plist") << "what was found is remembered";
    // Setting the path forgets the remembered files, even if the folder is the same as before.
    pack->setAssetsPath(folder);
    EXPECT_EQ(pack->fullPathForFile("Room/Lamp.plist"), "") << "until the pack lies elsewhere";
}

TEST_F(SpriteSheetsTest, NameTheirPicturesByTheFormat) {
    // Takes an int so that 3, which is past the named formats, can be tried: it gives a name
    // without an ending.
    auto file = [](int format) {
        return QNSpriteFrameManager::QNSpriteFrameRes("Gem", static_cast<QNTextureFormat>(format), nullptr)
            .getTextureFile();
    };
    EXPECT_EQ(file(0), "Gem.pvr.ccz");
    EXPECT_EQ(file(1), "Gem.png");
    EXPECT_EQ(file(2), "Gem.webp");
    EXPECT_EQ(file(3), "Gem.");
}
