/*
 * Puts real files below the resource root and the writable path and checks what the static calls
 * of Files find, read, write and list there. The search paths and resolution directories are
 * shared by the whole program, so the lookup test sets its own first. The last test changes the
 * paths while other threads read.
 */
#include "engine/files/Files.h"

#include "tests/support/Sandbox.h"

#include <gtest/gtest.h>

#include <atomic>
#include <cstdlib>
#include <thread>

using Names = std::vector<std::string>;

namespace {

// Refuses to grow beyond its limit, as an allocation that fails does.
class SmallBuffer : public ResizableBuffer {
public:
    // A refusal leaves size and content as they were and reports nothing, so a reader has to
    // notice it from the buffer itself. After "old", resize(6) still leaves three bytes.
    void resize(std::size_t size) override {
        if (size <= 4) bytes.resize(size);
    }
    void* buffer() const override { return bytes.empty() ? nullptr : const_cast<char*>(bytes.data()); }

    std::string bytes;
};

}

class FilesTest : public testing::Test {
protected:
    Sandbox sandbox;
    std::string root = Files::getResourceRoot();
};

TEST_F(FilesTest, FindsNamesByPathThenDirectoryAndTheRootLast) {
    Files::setSearchPaths({"720P", "480P/"});
    Files::setResolutionDirectories({"high"});
    EXPECT_EQ(Files::getSearchPaths(), (Names{root + "720P/", root + "480P/", root}));
    EXPECT_EQ(Files::getResolutionDirectories(), (Names{"high/", ""}));

    // From the last place that is asked to the first, with a fresh look each time.
    const Names places = {"Home/sofa.png", "480P/Home/sofa.png", "480P/Home/high/sofa.png", "720P/Home/sofa.png",
                          "720P/Home/high/sofa.png"};
    // In the fourth round both 480P files exist already, yet 720P/Home/sofa.png wins: an earlier
    // search path outranks a resolution directory.
    for (const std::string& place : places) {
        sandbox.addResource(place);
        Files::setSearchPaths({"720P", "480P/"});
        EXPECT_EQ(Files::fullPath("Home/sofa.png"), root + place);
    }
    // By now 480P/Home/high/sofa.png exists too and the plain file is still expected, so
    // resolution directories play no part in this lookup.
    EXPECT_EQ(Files::fullPathInFolder("sofa.png", "480P/Home"), root + "480P/Home/sofa.png");
    EXPECT_EQ(Files::fullPathInFolder("sofa.png", root + "480P/"), "");
}

TEST_F(FilesTest, MissingNamesAreOrdinary) {
    sandbox.addResource("Home/sofa.png");
    for (const std::string& name : Names{"", "Home", "Home/", "Home/chair.png", "../", root + "chair.png"}) {
        EXPECT_FALSE(Files::exists(name)) << name;
        EXPECT_EQ(Files::readText(name), "") << name;
    }
    EXPECT_EQ(Files::fullPath("Home/chair.png"), "");
    EXPECT_EQ(Files::fullPath("/nowhere/chair.png"), "/nowhere/chair.png");
    EXPECT_EQ(Files::list("nowhere"), Names());
    for (const std::string& path : Names{"", root, "/nowhere/chair.png"})
        EXPECT_FALSE(Files::writeText("text", path)) << path;
}

TEST_F(FilesTest, ReadsWhatWasWrittenByteForByte) {
    // The length is given because the text holds a zero byte, where a plain conversion from the
    // literal would stop.
    const std::string bytes("a\0b\r\n\xFF", 6);
    std::string path = Files::getWritablePath() + "save.bin";
    // The longer text goes first: a write that did not cut the file would leave its tail behind
    // the six bytes.
    ASSERT_TRUE(Files::writeText("a longer text that goes", path));
    ASSERT_TRUE(Files::writeText(bytes, path));
    EXPECT_EQ(Files::readText(path), bytes);

    SmallBuffer buffer;
    // Six bytes exceed the limit of four. The old content keeps the refused buffer from being
    // null, so a check for null alone would miss the failure.
    buffer.bytes = "old";
    EXPECT_EQ(Files::read(path, buffer), Files::Status::TooLarge);
    ASSERT_TRUE(Files::writeText("new!", path));
    EXPECT_EQ(Files::read(path, buffer), Files::Status::Success);
    EXPECT_EQ(buffer.bytes, "new!");

    EXPECT_TRUE(Files::remove(path));
    EXPECT_FALSE(Files::exists(path));
    EXPECT_FALSE(Files::remove(path));
}

// The device takes every byte into the stream's own buffer and fails when that is flushed.
TEST_F(FilesTest, AWriteThatFailsAtTheLastMomentIsNoSuccess) { EXPECT_FALSE(Files::writeText("text", "/dev/full")); }

TEST_F(FilesTest, MakesAndListsFolders) {
    std::string folder = Files::getWritablePath() + "Levels/Old";
    EXPECT_TRUE(Files::createFolder(folder));
    EXPECT_TRUE(Files::createFolder(folder));
    sandbox.addSave("Levels/b.bin");
    sandbox.addSave("Levels/a.bin");
    EXPECT_FALSE(Files::createFolder(Files::getWritablePath() + "Levels/a.bin"));
    EXPECT_EQ(Files::list(Files::getWritablePath() + "Levels"), (Names{"Old/", "a.bin", "b.bin"}));
    sandbox.addResource("ConfigDev/Level_7.json");
    EXPECT_EQ(Files::list("ConfigDev"), Names{"Level_7.json"});
}

TEST_F(FilesTest, AnswersFromSeveralThreadsWhileThePathsChange) {
    // The names begin with 480P/ and are found through the root, which stays the last place
    // whichever path is set. Each read therefore has one right answer throughout the changes.
    for (int i = 0; i < 20; i++) sandbox.addResource("480P/" + std::to_string(i) + ".txt", std::to_string(i));
    std::atomic<int> wrong = 0;
    std::vector<std::thread> readers;
    for (int reader = 0; reader < 3; reader++) {
        readers.emplace_back([&wrong] {
            for (int i = 0; i < 600; i++) {
                std::string text = std::to_string(i % 20);
                if (Files::readText("480P/" + text + ".txt") != text) wrong++;
            }
        });
    }
    for (int i = 0; i < 100; i++) Files::setSearchPaths({i % 2 ? "480P" : "720P"});
    for (std::thread& reader : readers) reader.join();
    EXPECT_EQ(wrong, 0);
}
