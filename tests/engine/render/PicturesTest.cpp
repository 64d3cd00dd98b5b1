/*
 * Checks how pictures get from the bytes of a file to the size that a sprite shows. A small
 * painted pattern is encoded in several formats and either decoded directly or put into a sandbox
 * and reached through the texture and sprite frame caches. Those caches and the settings for
 * packed pictures are static and outlast a test, so the fixture sets the key before each test and
 * clears the caches after it. A failed load is expected to answer null or false.
 */
#include "engine/files/Files.h"
#include "engine/render/Image.h"
#include "engine/render/Sprite.h"
#include "engine/render/SpriteFrameCache.h"
#include "engine/render/TextureCache.h"
#include "tests/support/Await.h"
#include "tests/support/Sandbox.h"
#include "tests/support/Stage.h"
#include "tests/support/pictures/Painting.h"

namespace {

constexpr PackedTexture::Key kKey{11, 22, 33, 44};

// Column 0 is transparent, column 1 half transparent and the rest opaque, so one row shows each
// case of premultiplying. The pixel at (1, 2), for example, is (30, 100, 200) with alpha 128.
Painting painting() {
    return Painting(7, 5, [](int x, int y) { return Color4(x * 30, y * 50, 200, x == 0 ? 0 : x == 1 ? 128 : 255); });
}

// Turns a failed decoding into null, so that callers have a single thing to test.
Image* read(const std::string& file) {
    Image* image = Image::create();
    return image->initWithData({reinterpret_cast<const std::uint8_t*>(file.data()), file.size()}) ? image : nullptr;
}

class Pictures : public Stage {
protected:
    // Set anew for each test, because the key is static and one of the tests replaces it.
    Pictures() { Image::setPackedKey(kKey[0], kKey[1], kKey[2], kKey[3]); }
    // This body runs before the sandbox member is destroyed, so the caches are emptied while the
    // files still exist.
    ~Pictures() override {
        SpriteFrameCache::clear();
        TextureCache::clear();
    }

    // Adds a picture of 40 by 20 pixels and a list that names it under "picture". The frames are
    // pasted in as they are, which lets a test put broken entries among them.
    void addSheet(const std::string& name, const std::string& frames) {
        sandbox.addResource(name + ".webp", Painting(40, 20, [](int, int) { return Color4(); }).webp());
        sandbox.addResource(name + ".plist", "<plist><dict><key>picture</key><string>" + name +
                                                 ".webp</string><key>frames</key><dict>" + frames +
                                                 "</dict></dict></plist>");
    }
    // The size is not checked here, so it may be malformed on purpose. Frames made here share the
    // place {0,0} and are told apart by name and size.
    static std::string frame(const std::string& name, const std::string& size) {
        return "<key>" + name + "</key><dict><key>place</key><string>{0,0}</string><key>size</key><string>" + size +
               "</string></dict>";
    }

    Sandbox sandbox;
};

}

TEST_F(Pictures, OfEveryFormatGiveTheSamePremultipliedPixels) {
    for (const std::string& file :
         {painting().png(), painting().webp(), painting().packed(), painting().packed(kKey)}) {
        RefPtr<Image> image = read(file);
        ASSERT_TRUE(image);
        EXPECT_EQ(image->getWidth(), 7);
        EXPECT_EQ(image->getHeight(), 5);
        // Four bytes a pixel and seven pixels a row, with no padding between rows: row 2 begins at
        // byte 56.
        const std::uint8_t* row = &image->getPixels()[4 * 7 * 2];
        EXPECT_EQ(std::vector(row, row + 4), std::vector<std::uint8_t>({0, 0, 0, 0}));
        // Red is 30 * 128 / 255, about 15, and green 100 * 128 / 255, about 50. The tolerance of 1
        // allows for formats that round differently.
        EXPECT_NEAR(row[4], 15, 1);
        EXPECT_NEAR(row[5], 50, 1);
        EXPECT_EQ(row[7], 128);
        EXPECT_EQ(std::vector(row + 8, row + 12), std::vector<std::uint8_t>({60, 100, 200, 255}));
    }
    // The decoder now takes the colours as multiplied already and leaves them alone: byte 6, the
    // blue of the second pixel, stays 200 instead of becoming about 100. The switch is static, so
    // it is put back below.
    Image::setPackedPremultiplied(true);
    EXPECT_EQ(read(painting().packed())->getPixels()[6], 200);
    Image::setPackedPremultiplied(false);
}

TEST_F(Pictures, ThatAreDamagedAreRefused) {
    for (const std::string& file :
         {painting().png(), painting().webp(), painting().packed(), painting().packed(kKey)}) {
        // A few bytes less may still hold every pixel; half of them cannot.
        for (std::size_t length = 0; length <= file.size(); length++) {
            Image* image = read(file.substr(0, length));
            EXPECT_TRUE(!image || length >= file.size() / 2) << length;
        }
        // Inverts one byte at a time. The result is not compared, since some changes still give a
        // readable picture; the decoder just has to come back from each of them.
        for (std::size_t place = 0; place < file.size(); place++) {
            std::string damaged = file;
            damaged[place] = static_cast<char>(~damaged[place]);
            read(damaged);
        }
    }
    // A small file that promises more pixels than memory holds.
    std::string greedy = painting().packed();
    // Read as little-endian numbers these are twice 2147483647, whose product does not fit 32
    // bits. The length 8 is passed explicitly, and the file keeps its size.
    greedy.replace(12, 8, std::string("\xff\xff\xff\x7f\xff\xff\xff\x7f", 8));
    EXPECT_FALSE(read(greedy));
    // With a key other than the one it was packed with, a picture has to be refused, not decoded
    // into noise.
    Image::setPackedKey(1, 2, 3, 4);
    EXPECT_FALSE(read(painting().packed(kKey)));
    EXPECT_FALSE(read("neither of them"));
}

TEST_F(Pictures, AreLoadedOnceUnderAnyNameThatLeadsToThem) {
    std::string path = sandbox.addResource("1080P/Menu/Leaf.png", painting().png());
    Files::setSearchPaths({"1080P"});
    RefPtr<Texture> texture = TextureCache::add("Menu/Leaf.png");
    ASSERT_TRUE(texture);
    EXPECT_EQ(texture->getPath(), path);
    // The short name and the full path lead to the same object, so a file is not decoded again for
    // its second name.
    EXPECT_EQ(TextureCache::add(path), texture);
    director.setContentScale(2);
    // 7 by 5 pixels at scale 2. The scale changed after loading, so the size has to follow the
    // current scale.
    EXPECT_EQ(texture->getContentSize(), Size(3.5f, 2.5f));

    // A sprite goes on showing what the cache has dropped.
    RefPtr<Sprite> sprite = Sprite::create(path);
    TextureCache::remove(path);
    EXPECT_FALSE(TextureCache::find("Menu/Leaf.png"));
    EXPECT_EQ(sprite->getTexture(), texture);
    TextureCache::remove("Menu/None.png");
    // The old texture is still held here, so a new one cannot get its address by chance and the
    // comparison is meaningful.
    EXPECT_NE(TextureCache::add("Menu/Leaf.png"), texture);

    // 40 bytes hold the PNG signature and header, 33 bytes together, but no complete chunk of
    // pixels.
    sandbox.addResource("Broken.png", painting().png().substr(0, 40));
    for (const char* name : {"", "Menu/None.png", "Broken.png", "Menu"}) EXPECT_FALSE(TextureCache::add(name)) << name;
}

TEST_F(Pictures, LoadedByTheWayAreAnsweredOnceEach) {
    std::string leaf = sandbox.addResource("Leaf.webp", painting().webp());
    std::string broken = sandbox.addResource("Broken.webp", "RIFF");
    std::vector<Texture*> answers;
    auto answer = [&answers](Texture* texture) { answers.push_back(texture); };
    for (const std::string& path : {leaf, leaf, broken, std::string("/none")}) TextureCache::addAsync(path, answer);
    // Even a missing file is not answered from within the request itself; a caller may rely on
    // returning first.
    EXPECT_TRUE(answers.empty());

    ASSERT_TRUE(await([&] { return answers.size() == 4; }));
    Texture* texture = TextureCache::find("Leaf.webp");
    EXPECT_TRUE(texture);
    // Both requests for the leaf get one texture, and the failures come as null in the order of
    // asking.
    EXPECT_EQ(answers, std::vector<Texture*>({texture, texture, nullptr, nullptr}));

    // It is there already, and dropped inside the answer.
    TextureCache::addAsync(leaf, [&](Texture* again) {
        answer(again);
        TextureCache::remove(again);
    });
    EXPECT_EQ(answers.size(), 4u);
    frames(1);
    ASSERT_EQ(answers.size(), 5u) << "without a new decoding";
    EXPECT_EQ(answers.back(), texture);
    EXPECT_FALSE(TextureCache::find("Leaf.webp"));
    // More frames must not repeat the answer. After the removal the texture pointer is compared
    // but no longer followed.
    frames(5);
    EXPECT_EQ(answers.size(), 5u);
}

TEST_F(Pictures, OfTwoSheetsShareNamesByTheLastOneAdded) {
    addSheet("Old", frame("Gem/Red.png", "{10,10}") + frame("Gem/Blue.png", "{10,10}"));
    addSheet("New", frame("Gem/Red.png", "{20,20}"));
    ASSERT_TRUE(SpriteFrameCache::addFile("Old.plist"));
    ASSERT_TRUE(SpriteFrameCache::addFile("New.plist"));
    RefPtr<Sprite> red = Sprite::createWithSpriteFrameName("Gem/Red.png");
    ASSERT_TRUE(red);
    EXPECT_EQ(red->getContentSize(), Size(20, 20));

    // The shared name belongs to the newer sheet by now, so removing the older one takes away just
    // the blue frame.
    SpriteFrameCache::removeFile("Old.plist");
    EXPECT_TRUE(SpriteFrameCache::find("Gem/Red.png"));
    EXPECT_FALSE(SpriteFrameCache::find("Gem/Blue.png"));
    SpriteFrameCache::removeFile("New.plist");
    EXPECT_FALSE(SpriteFrameCache::find("Gem/Red.png"));
    EXPECT_TRUE(red->getSpriteFrame());
}

// An empty size, a zero height, a negative width and an entry that is no dictionary each lose
// their own frame, while the sheet still loads with the good one.
TEST_F(Pictures, InDamagedSheetsAreLeftOut) {
    addSheet("Odd", frame("None", "") + frame("Flat", "{10,0}") + frame("Less", "{-5,5}") +
                        "<key>Text</key><string>{1,1}</string>" + frame("Good", "{5,5}"));
    ASSERT_TRUE(SpriteFrameCache::addFile("Odd.plist"));
    for (const char* name : {"None", "Flat", "Less", "Text", ""}) EXPECT_FALSE(SpriteFrameCache::find(name)) << name;
    EXPECT_TRUE(SpriteFrameCache::find("Good"));

    sandbox.addResource("NoPicture.plist", "<plist><dict><key>frames</key><dict/></dict></plist>");
    for (const char* name : {"", "None.plist", "Odd.webp", "NoPicture.plist"}) {
        EXPECT_FALSE(SpriteFrameCache::addFile(name)) << name;
        // Removing a sheet that was never added has to be harmless too.
        SpriteFrameCache::removeFile(name);
    }
}

TEST_F(Pictures, GiveSpritesTheirSizeAtOnce) {
    addSheet("Sheet", frame("Small", "{10,10}") + frame("Large", "{20,16}"));
    SpriteFrameCache::addFile("Sheet.plist");
    director.setContentScale(2);

    RefPtr<Sprite> sprite = Sprite::create();
    EXPECT_EQ(sprite->getContentSize(), Size());
    Node* child = Node::create();
    sprite->addChild(child);
    sprite->setContentSize({33, 33});
    // A name that is not found changes nothing: the size set by hand stays.
    EXPECT_FALSE(sprite->setSpriteFrame("None"));
    EXPECT_FALSE(sprite->setTexture("None.png"));
    EXPECT_EQ(sprite->getContentSize(), Size(33, 33));
    EXPECT_TRUE(sprite->setSpriteFrame("Large"));
    // 20 by 16 pixels at scale 2. A new frame replaces the size set by hand, and below the whole
    // picture of 40 by 20 gives 20 by 10.
    EXPECT_EQ(sprite->getContentSize(), Size(10, 8));
    EXPECT_TRUE(sprite->setTexture("Sheet.webp"));
    EXPECT_EQ(sprite->getContentSize(), Size(20, 10));
    EXPECT_EQ(child->getParent(), sprite);

    // A frame made for a file serves another sprite.
    EXPECT_EQ(Sprite::createWithSpriteFrame(sprite->getSpriteFrame())->getContentSize(), Size(20, 10));
    EXPECT_FALSE(Sprite::create("None.png"));
    EXPECT_FALSE(Sprite::createWithSpriteFrameName("None"));
    EXPECT_FALSE(Sprite::createWithSpriteFrame(nullptr));
    EXPECT_FALSE(Sprite::createWithTexture(nullptr));
}
