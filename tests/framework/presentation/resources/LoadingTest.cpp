/*
 * Asks for pictures from several sides at once and checks who is answered, in which order and with
 * what, then checks that a file copy is either whole or reported as failed. Images and Textures
 * give two helpers the same static functions, so the typed tests run once for each. ask notes
 * every answer in the fixture, and the tests wait for the late ones with await.
 */
#include "engine/render/TextureCache.h"
#include "framework/presentation/resources/QNFileHelper.h"
#include "framework/presentation/resources/QNImageHelper.h"
#include "framework/presentation/resources/QNTextureHelper.h"

#include "engine/files/Files.h"
#include "tests/support/Await.h"
#include "tests/support/Sandbox.h"
#include "tests/support/Stage.h"
#include "tests/support/pictures/Painting.h"

#include <csignal>
#include <string>
#include <sys/resource.h>
#include <vector>

using namespace quarn2d;

// Pictures and textures are asked for in the same words.
struct Images {
    using Picture = Image;
    static int widthOf(const Image* image) { return image->getWidth(); }
    static void load(const std::string& file, Ref* target, const QNImageHelper::Callback& callback) {
        QNImageHelper::sharedInstance()->loadImageAsync(file, target, callback);
    }
    static void unbind(const std::string& file, Ref* target) {
        QNImageHelper::sharedInstance()->unbindLoadImageAsync(file, target);
    }
};
struct Textures {
    using Picture = Texture;
    static int widthOf(const Texture* texture) { return texture->getPixelWidth(); }
    static void load(const std::string& file, Ref* target, const QNTextureHelper::Callback& callback) {
        QNTextureHelper::sharedInstance()->loadTextureAsync(file, target, callback);
    }
    static void unbind(const std::string& file, Ref* target) {
        QNTextureHelper::sharedInstance()->unbindLoadTextureAsync(file, target);
    }
};

template <class Kind> class LoadingTest : public Stage {
protected:
    LoadingTest() {
        Painting page(64, 32, [](int x, int y) { return Color4(4 * x, 8 * y, 0); });
        sandbox.addResource("Map/Page.webp", page.webp());
        // The file exists but ends after 30 bytes, so the failure shows in decoding and not in the
        // search for the file.
        sandbox.addResource("Torn.webp", page.webp().substr(0, 30));
    }

    void ask(const std::string& name, const std::string& file, Ref* target) {
        // The name is captured by value, because the answer may come after ask has returned. A
        // null picture is noted as width 0.
        Kind::load(file, target, [this, name](typename Kind::Picture* picture) {
            answers.push_back(name + " " + std::to_string(picture ? Kind::widthOf(picture) : 0));
            pictures.push_back(picture);
        });
    }

    Sandbox sandbox;
    std::vector<std::string> answers;
    // Held without a reference and so fit for comparing addresses, not for reading the pictures.
    std::vector<const void*> pictures;
};

using Kinds = testing::Types<Images, Textures>;
TYPED_TEST_SUITE(LoadingTest, Kinds);

TYPED_TEST(LoadingTest, BringsOnePictureToAllWhoAsked) {
    RefPtr<Node> card = Node::create();
    RefPtr<Node> page = Node::create();
    this->ask("card", "Map/Page.webp", card);
    this->ask("card again", "Map/Page.webp", card);
    this->ask("page", "Map/Page.webp", page);
    // Five asks bring four answers: a target that asks twice for a file is answered once, but null
    // stands for nobody in particular, so both of these calls count.
    this->ask("someone", "Map/Page.webp", nullptr);
    this->ask("someone else", "Map/Page.webp", nullptr);
    EXPECT_TRUE(this->answers.empty());
    // Waiting for one answer is enough, since all four are expected to arrive together.
    ASSERT_TRUE(await([this] { return !this->answers.empty(); }));
    EXPECT_EQ(this->answers, std::vector<std::string>({"card 64", "page 64", "someone 64", "someone else 64"}));
    EXPECT_EQ(this->pictures, std::vector<const void*>(4, this->pictures[0]));
    EXPECT_FALSE(TextureCache::find("Map/Page.webp"));
}

TYPED_TEST(LoadingTest, LeavesOutWhoHasWithdrawn) {
    RefPtr<Node> card = Node::create();
    RefPtr<Node> page = Node::create();
    unsigned references = card->getReferenceCount();
    this->ask("card", "Map/Page.webp", card);
    this->ask("page", "Map/Page.webp", page);
    // A waiting request holds its target by one reference, which withdrawing has to give back.
    EXPECT_EQ(card->getReferenceCount(), references + 1);
    TypeParam::unbind("Map/Page.webp", card);
    // Neither a null target nor a file that page never asked for may disturb page's own request.
    TypeParam::unbind("Map/Page.webp", nullptr);
    TypeParam::unbind("Torn.webp", page);
    EXPECT_EQ(card->getReferenceCount(), references);
    ASSERT_TRUE(await([this] { return !this->answers.empty(); }));
    EXPECT_EQ(this->answers, std::vector<std::string>{"page 64"});
}

TYPED_TEST(LoadingTest, AnswersWithNothingForWhatCannotBeRead) {
    this->ask("empty", "", nullptr);
    this->ask("missing", "Map/None.webp", nullptr);
    // No await is needed here: without a file to decode, the answer comes within the call itself.
    // The torn file does exist, so its answer comes later.
    EXPECT_EQ(this->answers, std::vector<std::string>({"empty 0", "missing 0"}));
    this->ask("torn", "Torn.webp", nullptr);
    EXPECT_EQ(this->answers.size(), 2u);
    ASSERT_TRUE(await([this] { return this->answers.size() == 3; }));
    EXPECT_EQ(this->answers.back(), "torn 0");
}

class TextureLoadingTest : public LoadingTest<Textures> {};

TEST_F(TextureLoadingTest, AtOnceLeavesNothingInTheCache) {
    RefPtr<Texture> texture = QNTextureHelper::sharedInstance()->loadTexture("Map/Page.webp");
    ASSERT_TRUE(texture);
    // Once a frame has passed, the test's own RefPtr is the one reference left.
    frames(1);
    EXPECT_EQ(texture->getReferenceCount(), 1u);
    EXPECT_FALSE(TextureCache::find("Map/Page.webp"));
    EXPECT_FALSE(QNTextureHelper::sharedInstance()->loadTexture("Torn.webp"));
}

TEST(CopiedFile, IsWholeOrReportedAsFailed) {
    Sandbox sandbox;
    std::string save(5000, 's');
    // A copy that handled the content as a C string would end at this zero byte.
    save[1024] = '\0';
    std::string source = sandbox.addSave("Player.dat", save);
    std::string backup = Files::getWritablePath() + "Player.bak";
    EXPECT_TRUE(QNFileHelper::copyFile(source, backup));
    EXPECT_EQ(Files::readText(backup), save);
    // An empty source must also cut the 5000 bytes already in the backup down to nothing.
    EXPECT_TRUE(QNFileHelper::copyFile(sandbox.addSave("Empty.dat"), backup));
    EXPECT_EQ(Files::readText(backup), "");

    EXPECT_FALSE(QNFileHelper::copyFile(source, ""));
    EXPECT_FALSE(QNFileHelper::copyFile("", backup));
    EXPECT_FALSE(QNFileHelper::copyFile(source + "x", backup + "x"));
    EXPECT_FALSE(Files::exists(backup + "x"));
    EXPECT_FALSE(QNFileHelper::copyFile(source, Files::getWritablePath() + "none/Player.bak"));
    // Emptying the target before reading the source would destroy the file here, as both are the
    // same.
    EXPECT_TRUE(QNFileHelper::copyFile(source, source));
    EXPECT_EQ(Files::readText(source), save);
    // The failed copies must leave no partial or temporary files behind.
    EXPECT_EQ(Files::list(Files::getWritablePath()),
              (std::vector<std::string>{"Empty.dat", "Player.bak", "Player.dat"}));
}

// A limit to the size of files stands in for a full disk.
TEST(CopiedFile, LeavesTheOldOneOnAFullDisk) {
    Sandbox sandbox;
    std::string source = sandbox.addSave("Player.dat", std::string(5000, 's'));
    std::string backup = sandbox.addSave("Player.bak", "the last whole copy");
    rlimit before;
    getrlimit(RLIMIT_FSIZE, &before);
    // By default this signal ends the process. Ignored, it lets the write past 2000 bytes fail
    // with an error that copyFile can report.
    auto handler = std::signal(SIGXFSZ, SIG_IGN);
    rlimit full = before;
    full.rlim_cur = 2000;
    setrlimit(RLIMIT_FSIZE, &full);
    bool copied = QNFileHelper::copyFile(source, backup);
    // The limit holds for the whole process, so it is lifted before any check can write output.
    // Lowering just the soft limit makes that possible.
    setrlimit(RLIMIT_FSIZE, &before);
    std::signal(SIGXFSZ, handler);
    EXPECT_FALSE(copied);
    EXPECT_EQ(Files::readText(backup), "the last whole copy");
    EXPECT_EQ(Files::list(Files::getWritablePath()).size(), 2u);
}
