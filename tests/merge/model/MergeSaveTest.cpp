/*
 * Checks what reaches the disk and what is read back from it. Each part of the data has a file of
 * its own and a backup beside it, written when that part has changed. The cases write a save by
 * hand or let one be made, restart, and compare the files or the data. They also cover unreadable
 * files, a write that fails, a current map that does not exist, and places that stay open once
 * their level was reached.
 */
#include "engine/files/Files.h"
#include "merge/model/HoneyData.h"
#include "merge/model/MergeCastleData.h"
#include "merge/model/MergeGardenData.h"
#include "merge/model/StarData.h"
#include "merge/model/book/MergeBookData.h"
#include "merge/model/bubbles/MergeBubbleData.h"
#include "merge/model/store/MergeStoreData.h"
#include "tests/merge/model/MergeTest.h"

#include <filesystem>
#include <set>

namespace {

class MergeSaveTest : public MergeTest {
protected:
    using Names = std::set<std::string>;

    // The merge map's files, which are then removed.
    static Names takeFiles() {
        // Writes may still be under way, and a file that arrives later would be missed here and
        // counted in the next call.
        DataManager::awaitDisk();
        Names names;
        for (const auto& entry : std::filesystem::directory_iterator(Files::getWritablePath())) {
            if (entry.path().stem().string().starts_with("merge")) names.insert(entry.path().stem());
        }
        // Removed after the listing has ended, so that the folder does not change while it is
        // walked.
        for (const std::string& name : names) std::filesystem::remove(Files::getWritablePath() + name + ".bin");
        return names;
    }

    // Coded objects are written as <…> here.
    static std::string expand(std::string_view text) {
        // The wrapper of an empty coded object without its last brace, followed by the brace that
        // opens the fields. A closing mark therefore stands for two braces, one for the fields and
        // one for the wrapper.
        const std::string opening = coded("").substr(0, coded("").size() - 1) + "{";
        std::string expanded;
        for (char letter : text) {
            // Lets the texts below be laid out freely, but means that their values cannot contain
            // blanks.
            if (letter == ' ' || letter == '\n') continue;
            expanded += letter == '<' ? opening : letter == '>' ? "}}" : std::string(1, letter);
        }
        return expanded;
    }
};

TEST_F(MergeSaveTest, WritesEveryFieldAsItWasRead) {
    const struct {
        const char* file;
        std::function<SaveRoot*()> root;
        const char* fields;
    } cases[] = {
        {"mergedata.bin", merge, R"({"1":7,"2":<"0":3,"1":11>,"3":9,
            "4":<"0":2,"1":1000.5,"2":2000.5,"3":4,"4":1,"5":<"0":2,"1":3000.5,"2":4000.5>>,
            "5":<"0":[{"0":5,"1":701,"2":4,"3":2,"4":1,"5":30,"6":true,"7":true,"8":5000.5},{"0":8,"3":15}],
                 "1":3,"2":2,"3":6000.5,"4":7000.5>,
            "6":2,"7":<"0":true>,"8":<"0":true>})"},
        {"mergemap1.bin", map, R"({"1":1,"2":2,"3":[<"0":1,"1":5,"2":[5,6],
            "3":[{"0":1,"1":2,"2":true,"3":{"0":1,"1":2,"2":1741780800}},{"0":2,"1":1}]>,<"0":2>]})"},
        {"mergetilepage1_1.bin", [] { return page(); }, R"({"0":1,
            "1":[{"1":{},"2":{"1":902,"2":2}},{"1":{"X":1}},{"1":{"X":2,"Y":3},"2":{"1":801,"4":{"0":1,"1":5}}}],
            "2":[<"1":2,"3":[{"1":{"Y":1},"2":{"1":901},"3":1,"4":2,"5":3}],"4":6,"5":true>],
            "3":[<"1":3,"2":true,"3":[{"1":{"Y":2},"2":{"1":902,"2":2},"3":2,"5":1},{"1":{"X":1,"Y":2},"3":2}],"4":2>],
            "4":true})"},
        {"mergebubble1.bin", [] { return map()->getBubbleData(); }, R"({
            "0":{"1":[{"1":901,"2":2,"3":4},{"1":903}],"2":1},"1":<"0":12,"1":150,"2":-225>,
            "2":[{"1":[{"1":701}],"3":1234,"4":5}],"3":1,
            "4":[<"0":101,"1":4,"2":100,"3":200,"4":1000.5,"5":953,"6":true>]})"},
        {"mergestore.bin", [] { return merge()->getStoreData(); }, R"({"0":true,"1":[
            <"0":2,"1":true,"2":[<"0":11,"1":1,"2":5,"3":1000.5>,<"0":1,"2":2,"4":901,"5":3>,<"0":3,"2":10,"4":701>]>,
            <"0":3,"2":[<"0":50,"2":5>,<"0":61,"6":357>]>],"2":2000.5})"},
        {"mergebook.bin", [] { return merge()->getBookData(); }, R"({"a":true,"b":{"902":[2,1,0,0],"501":[0,1]}})"},
    };
    for (const auto& each : cases) {
        killGame();
        // Clears away the backups too, so the case reads the file written next and nothing left by
        // the one before.
        takeFiles();
        writeSave(each.file, expand(each.fields));
        EXPECT_FALSE(each.root()->isCoderNeed()) << each.file;
        // Nothing has changed by reading alone, so without this mark the file would not be written
        // again.
        each.root()->dataChanged();
        // Removes the file that was just read. What is compared below must then have been written
        // by the restart.
        takeFiles();
        restart();
        EXPECT_EQ(readSave(each.file), expand(each.fields));
    }
}

TEST_F(MergeSaveTest, WritesOnlyTheFilesThatHaveChanged) {
    // Saves, then empties the folder, so each answer holds the files of one change alone.
    const auto savedAfter = [](const std::function<void()>& change) {
        change();
        merge()->save();
        return takeFiles();
    };
    // Looking things up and checking for areas to open must not mark anything as changed.
    EXPECT_EQ(savedAfter([] {
                  map()->checkLandHealAndUnlock();
                  map()->getItemGroupNum(kDaisy, true);
                  merge()->getStoreData();
                  merge()->getBookData()->getBookPage(MergeItemCategoryID::Plant);
              }),
              Names{});
    EXPECT_EQ(savedAfter([] { merge()->getHoneyData()->reward(1, true); }), (Names{"mergedata", "mergedatabk"}));
    EXPECT_EQ(savedAfter([] { put(kDaisy, 1, 0, 0); }), (Names{"mergetilepage1_1", "mergetilepagebk1_1"}));
    EXPECT_EQ(savedAfter([] { map()->getExpBubble()->addExpNum(1); }), (Names{"mergebubble1", "mergebubblebk1"}));
    EXPECT_EQ(savedAfter([] { discover(kDaisy, 1); }), (Names{"mergebook", "mergebookbk"}));
    // Here a look is enough: asking for a page of the store changes what is saved.
    EXPECT_EQ(savedAfter([] { merge()->getStoreData()->getPage(MergeStorePage::PageType::Box); }),
              (Names{"mergestore", "mergestorebk"}));
    // The marks were cleared by the saves before, although their files have been removed since.
    EXPECT_EQ(savedAfter([] {}), Names{});
}

TEST_F(MergeSaveTest, FallsBackOnTheBackupAndThenOnTheConfiguration) {
    put(kDaisy, 2, 1, 1);
    merge()->getStarData()->reward(5, true);
    // Leaves a good file and a good backup of both, of which the next lines spoil the files.
    restart();
    sandbox.addSave("mergetilepage1_1.bin", "cut off");
    sandbox.addSave("mergedata.bin", "");
    EXPECT_TRUE(page()->getActiveMergeItem(1, 1));
    EXPECT_EQ(merge()->getStarData()->getStarReal(), 5);

    killGame();
    // Readable, but with the number of another land. The page then comes from the configuration,
    // and the daisy is gone.
    writeSave("mergetilepage1_1.bin", R"({"0":2})");
    writeSave("mergemap1.bin", "{}");
    // Without a usable save, repeated calls must still give one and the same map, not a new one
    // each time.
    EXPECT_EQ(map(), map());
    EXPECT_EQ(page()->getAllEmptyTiles().size(), 25u);
}

TEST_F(MergeSaveTest, TriesAgainAfterAFailedWrite) {
    const std::string path = Files::getWritablePath() + "mergetilepage1_1.bin";
    put(kDaisy, 2, 1, 1);
    // A folder in the file's place makes the write fail.
    std::filesystem::create_directory(path);
    map()->saveTilePage(1);
    // After the failure the backup has not been written either.
    EXPECT_EQ(readSave("mergetilepagebk1_1.bin"), "");
    std::filesystem::remove(path);
    // The page still counts as changed after the failed write, so this saves it at last.
    restart();
    EXPECT_TRUE(page()->getActiveMergeItem(1, 1));
}

TEST_F(MergeSaveTest, ReturnsToTheFirstMapFromOneThatIsGone) {
    // Names map 9 as the current one, which the configuration does not have.
    writeSave("mergedata.bin", R"({"6":9})");
    EXPECT_FALSE(merge()->getMapData(9));
    EXPECT_EQ(map()->getMapID(), 1);
    EXPECT_EQ(merge()->getCurrentMapID(), 1);
}

TEST_F(MergeSaveTest, OpensEachPlaceForGoodAtItsLevel) {
    const auto openAt = [](int level) {
        reachLevel(level);
        merge()->getBookData()->checkOpen();
        merge()->getStoreData()->checkOpen();
        merge()->getCastleData()->checkOpen();
        merge()->getGardenData()->checkOpen();
        restart();
        // Adds up four answers of yes or no, which gives the number of open places.
        return merge()->getBookData()->isOpen() + merge()->getStoreData()->isOpen() +
               merge()->getCastleData()->isOpen() + merge()->getGardenData()->isOpen();
    };
    int places = 0;
    for (int level : {4, 7, 11, 35}) {
        // One level below, the number is the same as before; the level itself adds exactly one
        // place.
        EXPECT_EQ(openAt(level - 1), places);
        EXPECT_EQ(openAt(level), ++places);
    }
    // Back at level 1 the four places remain open, as it is the opening that is saved and not the
    // level compared anew.
    EXPECT_EQ(openAt(1), 4);
}

}
