/*
 * Gives each save file its full path, built by one private helper from a stem, optional numbers
 * and the ending ".bin". The names are what ties a new version of the game to the saves already on
 * a phone, so a changed stem or number makes an existing file unfindable. The files must all lie
 * directly in the writable folder: DiskSync syncs just one folder for a whole batch, and
 * SaveJournal stores bare names and puts that folder back in front of them.
 */
#pragma once

#include <initializer_list>
#include <string>

// A scoped enum declared this way has int as its type, so it can be passed and cast here without
// its values.
enum class StoryBuildingType;

// The full paths of all save files, so that no other code spells a name.
class FileConfig {
public:
    // Part of the layout on disk: room 4 is looked for in file 2, but with 4 rooms to a file it
    // would be looked for in file 1.
    static constexpr int kRoomNumPerFile = 3;

    static std::string getAppDataFilePath() { return path("appdata"); }
    // A backup needs a stem of its own, since it is a full copy that lies beside the file.
    static std::string getAppDataFilePathForBackup() { return path("appdatabk"); }
    static std::string getUserDataFilePath() { return path("userdata"); }
    static std::string getUserDataFilePathForBackup() { return path("userdatabk"); }
    static std::string getPlayerInfoFilePath() { return path("playerinfo"); }
    static std::string getPlayerInfoFilePathBackup() { return path("playerinfobk"); }
    static std::string getPlayerNickNameFilePath() { return path("playername"); }
    static std::string getUpdateDataFilePath() { return path("updatedata"); }
    static std::string getUpdateDataFilePathBackup() { return path("updatedatabk"); }

    static std::string getDailyMissionsFilePath() { return path("dailymissions"); }
    static std::string getDailyMissionsFilePathBackup() { return path("dailymissionsbk"); }
    static std::string getTreasureChallengeFilePath() { return path("treasurechallenge"); }
    static std::string getTreasureChallengeFilePathBackup() { return path("treasurechallengebk"); }
    static std::string getTreasureCollectFilePath() { return path("treasurecollect"); }
    static std::string getTreasureCollectFilePathBackup() { return path("treasurecollectbk"); }
    // A third name for the same data, besides the file and its usual backup.
    static std::string getTreasureCollectFilePathBackup2() { return path("treasurecollectbk2"); }
    static std::string getStreakWinFilePath() { return path("streakwin"); }
    static std::string getStreakWinFilePathBackup() { return path("streakwinbk"); }
    static std::string getRaceChallengeFilePath() { return path("racechallenge"); }
    static std::string getRaceChallengeFilePathBackup() { return path("racechallengebk"); }
    static std::string getDungeonQuestFilePath() { return path("dungeonquest"); }
    static std::string getDungeonQuestFilePathBackup() { return path("dungeonquestbk"); }

    static std::string getNewUserGiftFilePath() { return path("newusergift"); }
    static std::string getNewUserGiftFilePathBackup() { return path("newusergiftbk"); }
    static std::string getPiggyBankFilePath() { return path("piggybank"); }
    static std::string getPiggyBankFilePathBackup() { return path("piggybankbk"); }
    static std::string getGoldPassFilePath() { return path("goldpass"); }
    static std::string getGoldPassFilePathBackup() { return path("goldpassbk"); }
    static std::string getHolidaySaleFilePath() { return path("holidaysale"); }
    static std::string getHolidaySaleFilePathBackup() { return path("holidaysalebk"); }
    static std::string getCouponDataFilePath() { return path("coupon"); }
    static std::string getCouponDataFilePathBackup() { return path("couponbk"); }

    static std::string getMergeDataFilePath() { return path("mergedata"); }
    static std::string getMergeDataFilePathBackup() { return path("mergedatabk"); }
    static std::string getMergeStoreFilePath() { return path("mergestore"); }
    static std::string getMergeStoreFilePathBackup() { return path("mergestorebk"); }
    static std::string getMergeBookFilePath() { return path("mergebook"); }
    static std::string getMergeBookFilePathBackup() { return path("mergebookbk"); }
    // The number follows the stem directly, so map 2 is kept in "mergemap2.bin" and its backup in
    // "mergemapbk2.bin".
    static std::string getMergeMapFilePath(int mapID) { return path("mergemap", {mapID}); }
    static std::string getMergeMapFilePathBackup(int mapID) { return path("mergemapbk", {mapID}); }
    static std::string getMergeBubbleFilePath(int mapID) { return path("mergebubble", {mapID}); }
    static std::string getMergeBubbleFilePathBackup(int mapID) { return path("mergebubblebk", {mapID}); }
    // Each page has a file of its own, so the two numbers are the same, unlike with rooms.
    static int getMergeTilePageFileID(int pageID) { return pageID; }
    static std::string getMergeTilePageFilePath(int mapID, int pageID) {
        // The underscore between the numbers keeps pages apart: map 1 with page 12 gives "1_12",
        // map 11 with page 2 gives "11_2".
        return path("mergetilepage", {mapID, pageID});
    }
    static std::string getMergeTilePageFilePathBackup(int mapID, int pageID) {
        return path("mergetilepagebk", {mapID, pageID});
    }

    // Rooms and files count from 1.
    static int getUserRoomsFileID(int roomID);
    static std::string getUserRoomsFilePath(StoryBuildingType type, int buildingID, int fileID) {
        // The number of the building type becomes part of the name, so renumbering that enum would
        // cut existing rooms off from their files. Type 1, building 2 and file 3 give
        // "userrooms1_2_3.bin".
        return path("userrooms", {static_cast<int>(type), buildingID, fileID});
    }
    static std::string getUserRoomsFilePathForBackup(StoryBuildingType type, int buildingID, int fileID) {
        return path("userroomsbk", {static_cast<int>(type), buildingID, fileID});
    }

    static std::string getAssetReportFilePath() { return path("assetreport"); }
    // SaveJournal writes this one while several saves belong together, and removes it once they
    // have all been written.
    static std::string getJournalFilePath() { return path("journal"); }

private:
    // Without numbers the name is just the stem and the ending.
    static std::string path(const char* stem, std::initializer_list<int> numbers = {});
};
