/*
 * Feeds property lists in XML to the reader and compares the resulting values, then writes values
 * and reads them back. Text for the reader goes through a resource file of the sandbox, so file
 * access takes part in each check. An empty map or list stands for any failure to read, while
 * writing reports failure by its result.
 */
#include "engine/files/PropertyList.h"

#include "engine/files/Files.h"
#include "tests/support/Sandbox.h"

#include <gtest/gtest.h>

namespace {

std::string repeated(const std::string& text, int count) {
    std::string result;
    for (int i = 0; i < count; i++) result += text;
    return result;
}

}

class PropertyListTest : public testing::Test {
protected:
    // The file name is the same on each call, so a test that reads several texts relies on each
    // one replacing the last.
    ValueMap readMap(const std::string& text) { return PropertyList::readMap(sandbox.addResource("list.plist", text)); }

    Sandbox sandbox;
};

TEST_F(PropertyListTest, ReadsEveryKindOfEntry) {
    ValueMap map = readMap(R"(<?xml version="1.0" encoding="UTF-8"?>
        <!DOCTYPE plist SYSTEM "list.dtd">
        <plist version="1.0"><dict>
            <!-- how a sheet begins -->
            <key>count</key> <integer> -12 </integer>
            <key>large</key> <integer>4000000000</integer>
            <key>huge</key> <integer>5000000000</integer>
            <key>scale</key> <real>0.5</real>
            <key>whole</key> <real>3</real>
            <key>rotated</key> <true/>
            <key>trimmed</key> <false/>
            <key>name</key> <string>Tom &amp; <![CDATA[<Jerry>]]> é</string>
            <key>space</key> <string> </string>
            <key>nothing</key> <string/>
            <key>unknown</key> <picture>x</picture>
            <key>frames</key> <array> <string>{1,2}</string> <dict><key>a</key><integer>1</integer></dict> </array>
        </dict></plist>)");
    // The number's size picks its kind: 4000000000 is above the signed limit of 2147483647 but
    // fits 32 unsigned bits, and 5000000000 fits neither and becomes a double. The key with the
    // unknown element is dropped, and the entries after it still arrive.
    const ValueMap expected = {
        {"count", Value(-12)},
        {"large", Value(4000000000u)},
        {"huge", Value(5e9)},
        {"scale", Value(0.5)},
        {"whole", Value(3.0)},
        {"rotated", Value(true)},
        {"trimmed", Value(false)},
        {"name", Value("Tom & <Jerry> é")},
        {"space", Value(" ")},
        {"nothing", Value("")},
        {"frames", Value(ValueList{Value("{1,2}"), Value(ValueMap{{"a", Value(1)}})})},
    };
    EXPECT_EQ(map, expected);
    EXPECT_EQ(valueAt(map, "whole").asText(), "3");
}

TEST_F(PropertyListTest, ReadsBackWhatItWrites) {
    const ValueMap map = {
        {"int", Value(-7)},
        {"unsigned", Value(4000000000u)},
        {"double", Value(0.1)},
        {"bool", Value(true)},
        {"text", Value(" <a> & \"b\"\n💎 ")},
        {"list", Value(ValueList{Value(ValueList()), Value(ValueMap())})},
    };
    std::string path = Files::getWritablePath() + "map.plist";
    ASSERT_TRUE(PropertyList::write(map, path));
    EXPECT_EQ(PropertyList::readMap(path), map);
    EXPECT_TRUE(PropertyList::readList(path).empty()) << "the root is of the other shape";

    // What the format has no kind for is written as its nearest one, and nothing at all is left out.
    const ValueList list = {Value(), Value(static_cast<unsigned char>(200)), Value(0.25f),
                            Value(ValueMapInt{{12, Value("twelve")}})};
    ASSERT_TRUE(PropertyList::write(list, path));
    // Four values go in and three come back: the empty one is gone, the byte 200 is an integer,
    // and the integer key 12 has become text. 0.25 is exact in binary, so widening the float loses
    // nothing.
    EXPECT_EQ(PropertyList::readList(path),
              (ValueList{Value(200), Value(0.25), Value(ValueMap{{"12", Value("twelve")}})}));
    EXPECT_FALSE(PropertyList::write(list, "/nowhere/list.plist"));
}

TEST_F(PropertyListTest, DamagedListsAreEmpty) {
    const std::string sound = "<plist><dict><key>a</key><string>b</string></dict></plist>";
    ASSERT_EQ(readMap(sound).size(), 1u);
    // The longest piece lacks just the final bracket, and even that must not yield the entry read
    // before it.
    for (std::size_t length = 0; length < sound.size(); length++)
        EXPECT_TRUE(readMap(sound.substr(0, length)).empty()) << length;
    for (const char* text : {"<dict/>", "<plist/>", "{\"a\": 1}", "<plist><dict><string>b</string></dict></plist>"})
        EXPECT_TRUE(readMap(text).empty()) << text;
    EXPECT_TRUE(PropertyList::readMap("missing.plist").empty());
}

TEST_F(PropertyListTest, EndlessNestingDoesNotExhaustTheStack) {
    constexpr int kLevels = 200000;
    std::string nested = "<plist><dict><key>a</key>" + repeated("<array>", kLevels) + repeated("</array>", kLevels);
    // Both keys must arrive, so the reader has to find its way out of the deep value and go on
    // with the next key.
    EXPECT_EQ(readMap(nested + "<key>b</key><true/></dict></plist>").size(), 2u);
}

TEST_F(PropertyListTest, WhatIsWrittenAsASuccessReadsBackWhole) {
    const std::string path = sandbox.path() + "list.plist";
    // An XML parser turns a raw carriage return into a line feed, so the writer has to escape it
    // for the text to survive.
    ValueList list{Value("one\r\ntwo\r")};
    for (int depth = 1; depth < 64; depth++) list = ValueList(1, Value(list));
    ASSERT_TRUE(PropertyList::write(list, path));
    // The list is 64 levels deep after 63 rounds, and one more is refused. The refusal must come
    // before the file is touched, since the next line still reads the former list.
    EXPECT_FALSE(PropertyList::write(ValueList(1, Value(list)), path));
    EXPECT_EQ(PropertyList::readList(path), list);
}
