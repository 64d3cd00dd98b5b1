/*
 * Checks that a skeleton comes out the same from its JSON text and from the packed bytes made of
 * that text, and that damaged input of either form gives null. One good JSON text from
 * SkeletonFiles is the source of it all: the tests change, cut or pack it, put the result into the
 * sandbox as a resource and load it by name. The atlas has its own text form and goes through the
 * same cutting and damaging.
 */
#include "engine/skeletal/TreeReader.h"
#include "sample/generator/PackJson.h"
#include "tests/support/pictures/SkeletonFiles.h"

#include <gtest/gtest.h>

#include <cmath>

namespace {

// Changes the first occurrence only. The part has to be there: the check merely notes its absence,
// and replace() then throws std::out_of_range for npos.
std::string replaced(std::string text, const std::string& part, const std::string& with) {
    std::size_t at = text.find(part);
    EXPECT_NE(at, std::string::npos) << part;
    return text.replace(at, part.size(), with);
}

class SkeletonReader : public testing::Test {
protected:
    // Each call puts its text under the same resource name, so a test can read one variant after
    // another.
    SkeletonData* readJson(const std::string& json) {
        files.sandbox.addResource("Other.json", json);
        return SkeletonData::createWithJson("Other.json", files.loader());
    }
    SkeletonData* readPacked(const std::string& bytes) {
        files.sandbox.addResource("Other.skel", bytes);
        return SkeletonData::createWithBinary("Other.skel", files.loader());
    }
    // Packs the same text that readJson() gets, so a difference between the two results can only
    // come from the packing or the reading.
    std::string packed() const {
        rapidjson::Document tree;
        tree.Parse(files.json.c_str());
        return JsonPacker::pack(tree);
    }

    SkeletonFiles files;
};

}

TEST_F(SkeletonReader, BothFormsHoldTheSame) {
    EXPECT_LT(packed().size(), files.json.size() / 2);
    // Both reads run before the first pass, so the first data has to stay intact while the second
    // is read.
    for (SkeletonData* data : {readJson(files.json), readPacked(packed())}) {
        ASSERT_TRUE(data);
        EXPECT_EQ(data->bones.size(), 3u);
        EXPECT_EQ(data->bones[2].parent, 1);
        EXPECT_EQ(data->bones[2].rest.position, Vec2(40, 0));
        EXPECT_EQ(data->findSkin("Blue")->pictures.size(), 2u);
        const auto* turn = data->findAnimation("Turn");
        EXPECT_EQ(turn->duration, 0.5f);
        EXPECT_EQ(turn->events[1].time, 0.25f);
        // Turn goes from 0 to 90 within 0.5 seconds, so halfway, at 0.25, it stands at 45.
        EXPECT_EQ(turn->motions[0].channel.at(0.25f)[0], 45);
        EXPECT_TRUE(data->hasAnimation("None"));
        // Blue is the name of a skin, which must not count as an animation.
        EXPECT_FALSE(data->hasAnimation("Blue"));
    }
}

TEST_F(SkeletonReader, AnAnimationMayGoByMoreNames) {
    // Adds the second name in front of what Turn already holds, so its keys and events stay as
    // they were.
    SkeletonData* data = readJson(replaced(files.json, R"("Turn": {)", R"("Turn": {"also": ["Spin"],)"));
    const auto* spin = data->findAnimation("Spin");
    ASSERT_TRUE(spin);
    EXPECT_EQ(spin->duration, 0.5f);
    EXPECT_EQ(spin->events.size(), data->findAnimation("Turn")->events.size());
    EXPECT_EQ(spin->motions[0].channel.at(0.25f)[0], 45);
}

TEST_F(SkeletonReader, MultipliesPlacesAndSizesByTheScale) {
    SkeletonData* data = files.read(0.5f);
    // At half the scale the bone that rests at 40 comes to 20; lengths inside animations shrink as
    // well, as the channel of Raise shows below.
    EXPECT_EQ(data->bones[2].rest.position, Vec2(20, 0));
    EXPECT_EQ(data->skins[0].pictures[0].corners[3], Vec2(20, 2.5f));
    EXPECT_EQ(data->findAnimation("Raise")->motions[0].channel.at(0)[1], 15);
}

TEST_F(SkeletonReader, CoversTheWayBetweenKeysAsTheySay) {
    struct Case {
        const char* key;
        float half;
    };
    // Each row gives the first key of a channel that goes from 0 to 1 within a second, and the
    // value expected at 0.5. "in" starts slowly and has come to about 0.293 by then, "out" to
    // about 0.707, while "step" keeps 0 until the next key.
    for (const Case& row : std::initializer_list<Case>{{R"([0, 0])", 0.5f},
                                                       {R"([0, 0, "linear"])", 0.5f},
                                                       {R"([0, 0, "step"])", 0},
                                                       {R"([0, 0, "in"])", 1 - std::sqrt(0.5f)},
                                                       {R"([0, 0, "out"])", std::sqrt(0.5f)},
                                                       {R"([0, 0, "inOut"])", 0.5f}}) {
        SkeletonData* data = readJson(
            replaced(files.json, "[[0, 0], [0.5, 90]]", std::string("[") + row.key + ", [1, 1], [1, 7], [2, 7]]"));
        ASSERT_TRUE(data) << row.key;
        const Channel& channel = data->findAnimation("Turn")->motions[0].channel;
        EXPECT_NEAR(channel.at(0.5f)[0], row.half, 1e-5f) << row.key;
        EXPECT_EQ(channel.at(-1)[0], 0);
        // Two keys share the time 1, with the values 1 and 7. The later one counts from that very
        // moment, which lets a channel jump.
        EXPECT_EQ(channel.at(1)[0], 7);
        // Outside its keys a channel holds the nearest value: 0 before the first, 7 after the
        // last.
        EXPECT_EQ(channel.at(9)[0], 7);
    }
}

TEST_F(SkeletonReader, RefusesDamagedFiles) {
    // Each pair turns one sound piece of the text into a bad one: names that lead nowhere, values
    // of the wrong type, a number beyond the range of a float (1e300), keys that lack a part or go
    // back in time. A single such piece has to refuse the whole file.
    const std::pair<const char*, const char*> damages[] = {
        {R"("parent": "arm")", R"("parent": "end")"},
        {R"("bone": "end")", R"("bone": "leg")"},
        {R"("picture": "square")", R"("picture": 7)"},
        {R"("x": 40)", R"("x": "far")"},
        {R"("x": 40)", R"("x": 1e300)"},
        {R"("Blue": {"square")", R"("Blue": {"circle")"},
        {R"("square": {"square": {"region": "red")", R"("square": {"": {"region": "red")"},
        {"[0.5, 90]", "[0.5]"},
        {"[0.5, 90]", R"([0.5, 90, "sideways"])"},
        {"[0.5, 90]", "[-1, 90]"},
        {R"([0.25, "Middle"])", R"(["Middle"])"},
        {R"("slots": [)", R"("slots": 1, "other": [)"},
    };
    for (const auto& [part, damage] : damages) {
        EXPECT_FALSE(readJson(replaced(files.json, part, damage))) << damage;
    }
    // Nesting this deep would exhaust the stack of a parser that calls itself for each bracket.
    EXPECT_FALSE(readJson(std::string(100000, '[')));
    EXPECT_FALSE(SkeletonData::createWithJson("Missing.json", files.loader()));
    EXPECT_FALSE(SkeletonData::createWithBinary("Missing.skel", files.loader()));
    EXPECT_FALSE(SkeletonData::createWithJson("arm/Arm.json", nullptr));
    EXPECT_FALSE(AttachmentLoader::create(nullptr));
    // A picture that the atlas lacks only stays empty.
    EXPECT_TRUE(readJson(replaced(files.json, R"("region": "red")", R"("region": "green")")));
}

TEST_F(SkeletonReader, RefusesCutFiles) {
    const std::string whole = packed();
    // Tries prefixes in steps of 5 bytes, starting with the empty one and never reaching the
    // whole.
    for (std::size_t size = 0; size < whole.size(); size += 5) EXPECT_FALSE(readPacked(whole.substr(0, size))) << size;
    // Bytes left over after the end are as wrong as missing ones.
    EXPECT_FALSE(readPacked(whole + "x"));
    for (std::size_t size = 0; size < files.json.size(); size += 19) EXPECT_FALSE(readJson(files.json.substr(0, size)));

    auto readAtlas = [this](const std::string& text) {
        files.sandbox.addResource("arm/Other.atlas", text);
        return SkeletonAtlas::create("arm/Other.atlas");
    };
    // The closing "end" marks the text as complete, so even a cut within that last word is
    // noticed.
    const std::string atlas = "page Arm.png\nregion 0 0 8 8 white\nend";
    for (std::size_t size = 0; size < atlas.size(); size++) EXPECT_FALSE(readAtlas(atlas.substr(0, size))) << size;
    EXPECT_EQ(readAtlas(atlas)->getPages().size(), 1u);
    // In turn: no page at all, a region before its page, a page without a picture, then regions
    // too wide, without height, of negative width and with a number missing.
    for (const char* damaged : {"end", "region 0 0 8 8 white\npage Arm.png\nend", "page Missing.png\nend",
                                "page Arm.png\nregion 0 0 25 8 white\nend", "page Arm.png\nregion 0 0 8 0 white\nend",
                                "page Arm.png\nregion 0 0 -8 8 white\nend", "page Arm.png\nregion 0 0 8 white\nend"}) {
        EXPECT_FALSE(readAtlas(damaged)) << damaged;
    }
    EXPECT_FALSE(SkeletonAtlas::create("Missing.atlas"));
}
