/*
 * Reads the configuration of the installed package and checks that its tables fit together and
 * hold what the game relies on. Files are decrypted, parsed once per test and kept, and the tests
 * follow the IDs from one table into the next. A lookup that finds nothing throws, which fails the
 * test, so some lookups are made for that effect alone and their result is dropped. The last test
 * compares the rewards, boxes, avatars and frames named in the configuration with the frames of
 * the picture sheets.
 */
#include "desktop/Installation.h"
#include "tests/support/Sandbox.h"

#include "BuildSettings.h"
#include "data/config/ConfigPacks.h"
#include "engine/files/Files.h"
#include "engine/files/PropertyList.h"
#include "framework/core/coding/QNKeyedArchiver.h"

#include <gtest/gtest.h>
#include <rapidjson/document.h>

#include <filesystem>
#include <numeric>
#include <regex>
#include <stdexcept>

// The ways in which a configuration that can be read may still stall the game or leave a player without a picture.
namespace {

using Json = rapidjson::Value;

// RapidJSON only asserts when a member is missing, so the key is checked first and a readable
// error thrown.
const Json& at(const Json& object, const std::string& key) {
    if (!object.IsObject() || !object.HasMember(key.c_str())) throw std::runtime_error("there is no " + key);
    return object[key.c_str()];
}

// A missing member counts as 0, which the tests read as not set. A member that is there has to be
// an integer.
int number(const Json& object, const char* key) { return object.HasMember(key) ? object[key].GetInt() : 0; }

// Returns the first match as a reference into the document. An ID that is not in the list throws,
// so a bare call is a check that the record exists.
const Json& withID(const Json& list, int id, const char* key = "ID") {
    for (const Json& record : list.GetArray()) {
        if (number(record, key) == id) return record;
    }
    throw std::runtime_error("there is no record " + std::to_string(id));
}

// Accepts IDs 1, 2, 3 in this order. A gap such as 1, 2, 4 fails at the third record, where 3 is
// due; an empty list fails as well.
bool countsFromOne(const Json& list) {
    int next = 1;
    return !list.Empty() &&
           std::ranges::all_of(list.GetArray(), [&](const Json& record) { return number(record, "ID") == next++; });
}

// Positions count from 0 and packs from 1. With 10 to a pack, positions 0 to 9 give "1" and
// position 10 gives "2".
std::string packOf(int position, int perPack) { return std::to_string(position / perPack + 1); }

class SampleConfiguration : public ::testing::Test {
protected:
    // The members are initialised before this body runs, so the package path is ready here.
    SampleConfiguration() { Files::setResourceRoot(package); }

    static std::string textOf(const std::string& name) {
        return quarn2d::QNKeyedArchiver::unarchiveStringWithFile("Config/" + name + ".bin", kGameEncryptKey);
    }
    const Json& archive(const std::string& name) {
        // A file is parsed at the first request only. The map does not move its entries when
        // others are added, so references handed out earlier stay valid while further files are
        // read.
        auto [known, isNew] = archives.try_emplace(name);
        // An empty text is a parse error too, and ends here with the name of the file.
        if (isNew && known->second.Parse(textOf(name).c_str()).HasParseError())
            throw std::runtime_error("there is no " + name);
        return known->second;
    }
    const Json& section(const char* key) { return at(archive("config"), key); }
    static ValueMap framesOf(const std::string& sheet) {
        return PropertyList::readMap("720P/" + sheet + ".plist").at("frames").asMap();
    }

    const Sandbox sandbox;
    const std::string package = Installation::folder() + "package/";
    std::map<std::string, rapidjson::Document> archives;
};

}

// The game reads the whole file again at every question to an empty table.
TEST_F(SampleConfiguration, LeavesNoSectionEmpty) {
    for (const char* key :
         {"iap", "prop", "daily", "playOn", "levelGuide", "levelGuide_B", "roomGuide", "TreasureChallenge",
          "CupChallenge", "RedCollect", "SingleCollect", "Avatar", "Frame", "PiggyBank"})
        EXPECT_FALSE(section(key).Empty()) << key;
    for (int key = 1; key <= 9; ++key) {
        const Json& merge = at(archive("Merge/Merge"), std::to_string(key));
        // The tables are partly lists and partly objects, and RapidJSON has a separate question
        // for the emptiness of each.
        EXPECT_FALSE(merge.IsArray() ? merge.Empty() : merge.ObjectEmpty()) << key;
    }
    // An empty object or list is a text of two characters, {} or [], so anything useful has to be
    // longer.
    for (const char* name :
         {"Levels/LevelPack_B", "StreakWin/StreakWin", "Valentine/Valentine", "HolidaySale/HolidaySaleCfg"})
        EXPECT_GT(textOf(name).size(), 2u) << name;
}

TEST_F(SampleConfiguration, SellsEachProductUnderANameOfItsOwnAtRisingPrices) {
    const Json& products = section("iap");
    std::set<std::string> names;
    for (const Json& product : products.GetArray()) {
        // insert reports false for a name that is already in the set, which exposes a second
        // product of the same name.
        EXPECT_TRUE(names.insert(at(product, "ProductID").GetString()).second) << number(product, "ID");
        if (number(product, "RelatedID")) withID(products, number(product, "RelatedID"));
    }
    EXPECT_FALSE(names.contains(""));
    const auto price = [&](int id) { return at(withID(products, id), "PriceUSD").GetDouble(); };
    for (const auto& [first, last] :
         {std::pair(201, 206), {211, 216}, {301, 306}, {311, 316}, {401, 407}, {501, 503}}) {
        // Each price is compared with the next one, so the loop stops before the last ID: 201 to
        // 206 makes five comparisons, and equal prices fail.
        for (int id = first; id < last; ++id) EXPECT_LT(price(id), price(id + 1)) << id;
    }
    // These products need both a discount and a related product; the loop above has already made
    // sure that the related one exists.
    for (int id : {357, 358, 359, 360, 361, 362, 951, 952, 953, 954}) {
        EXPECT_GT(number(withID(products, id), "RelatedID"), 0) << id;
        EXPECT_GT(number(withID(products, id), "Discount"), 0) << id;
    }
    // The order counts: the first reward has to be of kind 30, the second exactly 120_1.
    const Json& goldPass = at(withID(products, 601), "Rewards");
    EXPECT_TRUE(std::string(goldPass[0].GetString()).starts_with("30_"));
    EXPECT_STREQ(goldPass[1].GetString(), "120_1");
    for (const Json& stage : section("PiggyBank").GetArray()) withID(products, number(stage, "ProductID"));
}

TEST_F(SampleConfiguration, HasWhatTheGameTakesWithoutAsking) {
    for (int offer : {0, 1}) withID(section("playOn"), offer, "Num");
    withID(section("Avatar"), 4);
    withID(section("Frame"), 1);
    for (const char* key : {"RedCollect", "SingleCollect"}) EXPECT_TRUE(countsFromOne(section(key))) << key;
    EXPECT_TRUE(countsFromOne(archive("NewUserGift/NewUserGift")));
    for (const Json& stage : archive("NewUserGift/NewUserGift").GetArray()) EXPECT_GT(number(stage, "LevelNum"), 0);
    for (const Json& dialog : at(section("story"), "StoryDialog").GetArray())
        EXPECT_TRUE(countsFromOne(at(dialog, "Ss"))) << number(dialog, "ID");
    for (const char* key : {"levelGuide", "levelGuide_B", "roomGuide"}) {
        // A guide may do without Ss, but if it has the list, its IDs must run from 1 without a
        // gap.
        for (const Json& guide : section(key).GetArray())
            EXPECT_TRUE(!guide.HasMember("Ss") || countsFromOne(guide["Ss"])) << key << number(guide, "ID");
    }
}

TEST_F(SampleConfiguration, LetsEveryEventBeWon) {
    // A wheel of timed boosters alone never turns.
    const Json& wheel = at(section("spin"), "Spin");
    EXPECT_EQ(wheel.Size(), 8u);
    // The ID is a text in this table, so it is compared with "30" and not with a number.
    EXPECT_TRUE(std::ranges::any_of(wheel.GetArray(), [](const Json& slot) { return at(slot, "ID") == "30"; }));

    // The first race rewards three places and the second only one, and no round may leave such a
    // place empty.
    for (const auto& [race, winners] : {std::pair("1", 3), {"2", 1}}) {
        for (const Json& round : at(archive("RaceChallenge/RaceChallenge"), race).GetArray()) {
            for (int place = 1; place <= winners; ++place)
                EXPECT_FALSE(at(at(round, "Rewards"), std::to_string(place)).Empty());
        }
    }

    // The set sorts the points upwards and keeps equal ones, so its first eight are the least that
    // eight missions can bring. With 5, 5, 10, 10, 10, 20, 20, 20, 30 that is 100, and no box may
    // ask for more.
    std::multiset<int> points;
    for (const Json& mission : archive("Missions/Missions").GetArray()) points.insert(number(mission, "Active"));
    // Stops the test before std::next would step past the end of a shorter list.
    ASSERT_GE(points.size(), 8u);
    const int poorestDay = std::accumulate(points.begin(), std::next(points.begin(), 8), 0);
    for (const Json& box : archive("Missions/DailyMissions").GetArray()) {
        EXPECT_GT(number(box, "Active"), 0);
        EXPECT_LE(number(box, "Active"), poorestDay);
    }
}

TEST_F(SampleConfiguration, HasEveryLevelInItsPack) {
    for (int position = 0; position < kGameTotalLevelNum; ++position) {
        // Levels count from 1 and positions from 0, so level 1 is looked for at position 0, in the
        // first pack.
        const Json& pack = archive("Levels/LevelPack" + packOf(position, kGameLevelNumPerBinFile));
        ASSERT_FALSE(at(at(pack, std::to_string(position + 1)), "5").Empty()) << position + 1;
    }
}

TEST_F(SampleConfiguration, HasEveryRoomWithSomethingToBuildAndItsDialogues) {
    const Json& story = section("story");
    for (int type : {1, 2}) {
        for (const Json& building : at(withID(at(story, "StoryBuilding"), type, "Type"), "BuildingIDs").GetArray()) {
            const std::string id = std::to_string(building.GetInt());
            // Building packs go by the building's number. If a file held 20, building 101 would be
            // in pack 100 / 20 + 1 = 6.
            const Json& pack =
                archive("Buildings/BuildingPack" + packOf(building.GetInt() - 1, kGameBuildingNumPerBinFile));
            int position = 0;
            for (const Json& roomID : at(at(pack, id), "Rooms").GetArray()) {
                SCOPED_TRACE(id + '/' + std::to_string(roomID.GetInt()));
                // Room packs go by the place in the building's list and not by the room's ID. The
                // counter also shows, after the loop, whether the building had a room at all.
                const Json& rooms = archive("Rooms/RoomPack" + id + '_' + packOf(position++, kGameRoomNumPerBinFile));
                const Json& room = at(rooms, std::to_string(roomID.GetInt()));
                EXPECT_TRUE(std::ranges::any_of(at(room, "Slots").GetArray(),
                                                [](const Json& slot) { return number(slot, "Price") > 0; }));
                for (const char* key : {"BeginID", "EndID"}) {
                    // A room without a dialogue has 0 or no entry here; any other number must lead
                    // to an existing one.
                    if (number(room, key)) withID(at(story, "StoryDialog"), number(room, key));
                }
            }
            EXPECT_GT(position, 0);
        }
    }
}

TEST_F(SampleConfiguration, AsksOnlyForRewardsAndAvatarsThatHavePictures) {
    const ValueMap icons = framesOf("Common/RewardIcon");
    const ValueMap alertIcons = framesOf("Alert/RewardsAlert/RewardsAlert");
    // Finds rewards in two spellings, "ID":30,"Num" with or without quotes around the number, and
    // "30_200". The text must have no spaces between these parts.
    const std::regex reward(R"re("ID":"?(\d+)"?,"Num"|"(\d+)_\d+")re");
    int count = 0;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(package + "Config")) {
        // The folder and the extension are taken off, because textOf adds both again.
        const std::string name = entry.path().lexically_relative(package + "Config").replace_extension();
        if (!entry.is_regular_file() || name.starts_with("Levels/") || name.starts_with("Merge/")) continue;
        const std::string text = textOf(name);
        for (std::sregex_iterator found(text.begin(), text.end(), reward), end; found != end; ++found, ++count) {
            // Only one of the two groups matches at a time and the other is empty, so joining them
            // gives the ID in either spelling.
            const std::string id = found->str(1) + found->str(2);
            EXPECT_TRUE(icons.contains("RewardIcon/" + id + ".png")) << name << ' ' << id;
            EXPECT_TRUE(alertIcons.contains("RewardsAlert/Icon" + id + ".png")) << name << ' ' << id;
        }
    }
    // If the pattern matched nothing, the checks above would pass without having looked at a
    // single reward.
    EXPECT_GT(count, 0);
    for (const char* key : {"RedCollect", "SingleCollect"}) {
        for (const Json& stage : section(key).GetArray()) {
            const int id = number(stage, "BoxID");
            // A stage without a box has the ID 0 and needs no picture.
            EXPECT_TRUE(id == 0 || icons.contains("RewardIcon/Box" + std::to_string(id) + ".png")) << id;
        }
    }
    const ValueMap avatars = framesOf("Alert/AvatarAlert/Avatar");
    // The key names the section and also begins the picture's name, so frame 1 is looked for as
    // Avatar/Frame1.png.
    for (const std::string key : {"Avatar", "Frame"}) {
        for (const Json& item : section(key.c_str()).GetArray())
            EXPECT_TRUE(avatars.contains("Avatar/" + key + std::to_string(number(item, "ID")) + ".png")) << key;
    }
}
