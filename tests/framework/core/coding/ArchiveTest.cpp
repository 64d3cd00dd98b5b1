/*
 * Checks the cipher against known bytes, then whole archives: what is written under a key, what
 * comes back, and how failures are reported. Progress stands in for a game's saved object and
 * passes through the coder on both ways. The last fixture forks children that are killed in the
 * middle of a write, to show that a save followed by its backup leaves one of them readable. That
 * holds only while the backup is written after a complete save.
 */
#include "framework/core/coding/QNKeyedArchiver.h"

#include "engine/files/Files.h"
#include "framework/core/QNArray.h"
#include "framework/core/QNData.h"
#include "framework/core/QNDictionary.h"
#include "framework/core/QNNull.h"
#include "framework/core/QNNumber.h"
#include "framework/core/QNString.h"
#include "framework/core/coding/QNCoder.h"
#include "framework/core/coding/QNCoding.h"
#include "framework/core/coding/QNEncryptRC4.h"
#include "tests/support/LogLines.h"
#include "tests/support/Sandbox.h"

#include <gtest/gtest.h>

#include <sys/prctl.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <limits>

using namespace quarn2d;

namespace {

const std::string kKey = "Key";

// encrypt changes the data in place, so the text is copied into a QNData first and read out of it
// afterwards.
std::string enciphered(const std::string& text, const std::string& key) {
    QNData data(text);
    QNEncryptRC4::encrypt(&data, key);
    return data.asString();
}

// A player's progress with a field of each kind.
class Progress : public QNCoding {
public:
    // These keys must match the ones in initWithCoder, since each field is found again by its key.
    void encodeWithCoder(QNCoder* coder) override {
        coder->encodeIntForKey(level, "level");
        coder->encodeInt64ForKey(savedAt, "savedAt");
        coder->encodeFloatForKey(volume, "volume");
        coder->encodeStringForKey(name, "name");
        coder->encodeObjectForKey(friendProgress, "friend");
    }
    void initWithCoder(QNCoder* coder) override {
        level = coder->decodeIntForKey("level");
        savedAt = coder->decodeInt64ForKey("savedAt");
        volume = coder->decodeFloatForKey("volume");
        // Text that is absent leaves the name as it was.
        if (QNString* text = coder->decodeStringForKey("name")) name = text->getString();
        // The reading calls itself for the nested object and ends at a Progress that has no
        // friend.
        if (QNCoder* nested = coder->decodeObjectForKey("friend")) {
            friendProgress = makeRef<Progress>();
            friendProgress->initWithCoder(nested);
        }
    }

    int level = 0;
    std::int64_t savedAt = 0;
    float volume = 0;
    std::string name;
    RefPtr<Progress> friendProgress;
};

}

TEST(QNEncryptRC4, MatchesThePublishedVectors) {
    EXPECT_EQ(enciphered("Plaintext", "Key"), "\xBB\xF3\x16\xE8\xD9\x40\xAF\x0A\xD3");
    EXPECT_EQ(enciphered("pedia", "Wiki"), "\x10\x21\xBF\x04\x20");
    EXPECT_EQ(enciphered("Attack at dawn", "Secret"), "\x45\xA0\x1F\x64\x5F\xC3\x5B\x38\x35\x52\x54\x4B\x9B\xF5");
    // Enciphering zero bytes exposes the key stream itself, because x xor 0 is x. The cut at 240
    // keeps the last 16 of the 256 bytes, so the stream is also checked far from its start.
    EXPECT_EQ(enciphered(std::string(256, '\0'), "\x01\x02\x03\x04\x05").substr(240),
              "\x28\xCB\x11\x32\xC9\x6C\xE2\x86\x42\x1D\xCA\xAD\xB8\xB6\x9E\xAE");
    EXPECT_EQ(enciphered("plain", ""), "plain");
}

class ArchiveTest : public testing::Test {
protected:
    // Members are built in the order of their declaration, so the sandbox must come before the two
    // paths that ask for the writable directory.
    Sandbox sandbox;
    std::string path = Files::getWritablePath() + "save.bin";
    std::string backup = Files::getWritablePath() + "save.bak";
};

// The first byte as an example: { is 7B, and 7B xor EB is 90.
TEST_F(ArchiveTest, MatchesBytesWorkedOutByHand) {
    // {"a":true} under the first ten bytes that the key yields: EB 9F 77 81 B7 34 CA 72 A7 19.
    const char* const bytes = "\x90\xBD\x16\xA3\x8D\x40\xB8\x07\xC2\x64";
    QNDictionary dictionary;
    dictionary.set(QNNumber::create(true), "a");
    ASSERT_TRUE(QNKeyedArchiver::archiveDictionaryToFile(&dictionary, path, kKey));
    EXPECT_EQ(Files::readText(path), bytes);
    EXPECT_TRUE(QNKeyedArchiver::unarchiveDictionaryWithFile(path, kKey)->tryToGetBoolValue("a"));
}

TEST_F(ArchiveTest, ObjectsReadBackWithTheirParts) {
    Progress progress;
    progress.level = 1520;
    progress.savedAt = 1700000000123;
    // 0.1 has no exact binary form, so the equality below fails if the archive keeps too few
    // digits.
    progress.volume = 0.1f;
    // The quotes and the two-byte letter test the escaping and the encoding.
    progress.name = "Zoë \"7\"";
    progress.friendProgress = makeRef<Progress>();
    progress.friendProgress->level = 3;
    ASSERT_TRUE(QNKeyedArchiver::archiveObjectToFile(&progress, path, kKey));

    // The flag starts at the opposite of the expected result, here and in the tests of failure, so
    // a call that never sets it is noticed.
    bool ok = false;
    Progress read;
    read.initWithCoder(QNKeyedArchiver::unarchiveObjectWithFile(path, kKey, &ok));
    EXPECT_TRUE(ok);
    EXPECT_EQ(read.level, 1520);
    EXPECT_EQ(read.savedAt, 1700000000123);
    EXPECT_EQ(read.volume, 0.1f);
    EXPECT_EQ(read.name, progress.name);
    EXPECT_EQ(read.friendProgress->level, 3);
}

TEST_F(ArchiveTest, WhatDoesNotFitReadsAsNull) {
    QNDictionary dictionary;
    dictionary.set(QNNull::create(), "none");
    ASSERT_TRUE(QNKeyedArchiver::archiveDictionaryToFile(&dictionary, path, kKey));

    bool ok = true;
    // The file is intact and the key is right, but a plain dictionary is not an archived object.
    EXPECT_FALSE(QNKeyedArchiver::unarchiveObjectWithFile(path, kKey, &ok));
    EXPECT_FALSE(ok);
    ok = true;
    EXPECT_FALSE(QNKeyedArchiver::unarchiveArrayWithFile(path, kKey, &ok));
    EXPECT_FALSE(ok);
    ok = true;
    EXPECT_FALSE(QNKeyedArchiver::unarchiveDictionaryWithFile(path, "another key", &ok));
    EXPECT_FALSE(ok);
    ok = true;
    // A missing file yields text rather than null here, so the flag is what reports the failure.
    EXPECT_EQ(QNKeyedArchiver::unarchiveStringWithFile(path + ".missing", kKey, &ok), "");
    EXPECT_FALSE(ok);
    EXPECT_FALSE(QNKeyedArchiver::unarchiveObjectWithData(nullptr, kKey));
    // The same file still opens with the right call and key, so the failures above did not come
    // from damage. An archive keeps the null entry, which a property list drops.
    EXPECT_TRUE(dynamic_cast<QNNull*>(QNKeyedArchiver::unarchiveDictionaryWithFile(path, kKey, &ok)->at("none")));
    EXPECT_TRUE(ok);
}

TEST_F(ArchiveTest, ReadingDeciphersTheCallersBytes) {
    ASSERT_TRUE(QNKeyedArchiver::archiveStringToFile("[1]", path, kKey));
    QNData* data = QNData::createWithFile(path);
    EXPECT_TRUE(QNKeyedArchiver::unarchiveArrayWithData(data, kKey));
    // The cipher works on the caller's own buffer, which now holds the plain text.
    EXPECT_EQ(data->asString(), "[1]");
    // Applying the same key again turns the plain text back into enciphered bytes, which no longer
    // parse as an array.
    EXPECT_FALSE(QNKeyedArchiver::unarchiveArrayWithData(data, kKey));
}

TEST_F(ArchiveTest, AWriteIsTrueOnlyWhenTheBytesAreInTheFile) {
    LogLines log;
    Progress progress;
    // Linux lets /dev/full be opened but fails its writes for lack of space, so opening
    // successfully must not count as having written.
    EXPECT_FALSE(QNKeyedArchiver::archiveObjectToFile(&progress, "/dev/full", kKey));
    EXPECT_FALSE(QNKeyedArchiver::archiveStringToFile("text", "/dev/full", kKey));
    EXPECT_FALSE(QNKeyedArchiver::archiveObjectToFile(&progress, "", kKey));
    EXPECT_FALSE(QNKeyedArchiver::archiveObjectToFile(nullptr, path, kKey));
    // JSON has no form for infinity, so this object cannot be archived.
    progress.volume = std::numeric_limits<float>::infinity();
    EXPECT_FALSE(QNKeyedArchiver::archiveObjectToFile(&progress, path, kKey));
    // The failed attempts on this path must not leave a file behind, not even an empty one.
    EXPECT_FALSE(Files::exists(path));
}

// The system ends a process that writes past its limit, and so cuts it off at any byte that a test likes.
class CutOffTest : public ArchiveTest {
protected:
    // Names the write during which the size limit takes effect.
    enum class Step { Save, Backup };

    // Each test starts with a complete save and a matching backup, both at level 7.
    void SetUp() override { save(); }

    // The order of every save: the backup follows only a save that was written whole.
    void save(Step limited = Step::Save, rlim_t limit = RLIM_INFINITY) {
        if (limited == Step::Save) limitFiles(limit);
        // A failed save returns before the backup is touched, so the last good copy survives.
        if (!QNKeyedArchiver::archiveObjectToFile(&progress, path, kKey)) return;
        if (limited == Step::Backup) limitFiles(limit);
        // The bytes are copied as they are, still enciphered, so the backup opens with the same
        // key.
        Files::writeText(Files::readText(path), backup);
    }

    static void limitFiles(rlim_t size) {
        // Only the soft limit is lowered. The hard one stays unlimited, so a later call may raise
        // it again.
        rlimit limit = {size, RLIM_INFINITY};
        setrlimit(RLIMIT_FSIZE, &limit);
    }

    // Saves level 8 in a child process under the limit and tells whether the limit killed it. The
    // child has its own copy of progress and its own limit, so the parent stays at level 7 and can
    // write freely afterwards.
    bool isCutOff(Step step, rlim_t limit) {
        pid_t child = fork();
        if (child == 0) {
            // A dump would take longer than the save.
            prctl(PR_SET_DUMPABLE, 0);
            // If the signal were ignored, the write would merely fail with an error and the
            // process would live on.
            std::signal(SIGXFSZ, SIG_DFL);
            ++progress.level;
            save(step, limit);
            // Leaves without running the rest of the tests or the parent's exit handlers in the
            // child.
            _exit(0);
        }
        int status = 0;
        waitpid(child, &status, 0);
        // A child that ended normally never reached the limit, and the assertion in the test then
        // stops the loop.
        return WIFSIGNALED(status) && WTERMSIG(status) == SIGXFSZ;
    }

    // Loads as a game would: the save first, then the backup. A result of 0 means that neither
    // opened.
    int readLevel() const {
        QNCoder* coder = QNKeyedArchiver::unarchiveObjectWithFile(path, kKey);
        if (!coder) coder = QNKeyedArchiver::unarchiveObjectWithFile(backup, kKey);
        return coder ? coder->decodeIntForKey("level") : 0;
    }

    Progress progress = [] {
        Progress progress;
        progress.level = 7;
        // The name alone takes 20000 bytes, so the file is longer than every limit the loop tries.
        progress.name = std::string(20000, 'x');
        return progress;
    }();
};

TEST_F(CutOffTest, LeavesTheSaveOrItsBackupReadable) {
    for (rlim_t limit = 0; limit < 20000; limit += 400) {
        ASSERT_TRUE(isCutOff(Step::Save, limit));
        EXPECT_EQ(readLevel(), 7) << limit;
        save();
        ASSERT_TRUE(isCutOff(Step::Backup, limit));
        // The new save was already whole when the backup was cut, so the child's level 8 is read
        // from it.
        EXPECT_EQ(readLevel(), 8) << limit;
        // Puts both files back to level 7; otherwise the next round would find the 8 from this
        // one.
        save();
    }
}
