/*
 * Writes property lists to real files, reads them back, and checks how engine values and framework
 * numbers turn into each other. The file tests hold a Sandbox until their end, and it must stand
 * before they ask for a path. The number test takes its log once after three conversions, so a
 * stray warning from one of them fails it too.
 */
#include "framework/core/QNPlistHelper.h"

#include "engine/files/Files.h"
#include "framework/core/QNArray.h"
#include "framework/core/QNDictionary.h"
#include "framework/core/QNNull.h"
#include "framework/core/QNNumber.h"
#include "framework/core/QNString.h"
#include "tests/support/LogLines.h"
#include "tests/support/Sandbox.h"

#include <gtest/gtest.h>

using namespace quarn2d;

TEST(QNPlistHelper, WritesAndReadsFiles) {
    Sandbox sandbox;
    std::string path = Files::getWritablePath() + "map.plist";
    QNDictionary dictionary;
    dictionary.set(QNArray::create(QNNumber::create(7), QNNumber::create(0.5), QNNumber::create(true)), "list");
    dictionary.set(QNString::create("a < b"), "text");
    dictionary.set(QNNull::create(), "null");
    ASSERT_TRUE(QNPlistHelper::writeDictionaryToFile(&dictionary, path));

    QNDictionary* read = QNPlistHelper::createDictionaryWithPlist(path);
    // Three entries go in and two come back: the null is not kept.
    EXPECT_EQ(read->size(), 2u);
    EXPECT_EQ(read->tryToGetStringValue("text")->getString(), "a < b");
    QNArray* list = read->tryToGetArrayValue("list");
    // The kinds survive as well: 7 stays an Int, and true is a Bool rather than a 1.
    EXPECT_EQ(list->tryToGetNumberValue(0, nullptr, false)->valueType(), QNNumberType::Int);
    EXPECT_EQ(list->tryToGetDoubleValue(1, 0), 0.5);
    EXPECT_EQ(list->tryToGetNumberValue(2, nullptr, false)->valueType(), QNNumberType::Bool);
}

TEST(QNPlistHelper, MissingFilesAreNullAndOthersEmpty) {
    Sandbox sandbox;
    std::string path = sandbox.addResource("other.txt", "no property list");
    // A file that exists but holds no property list gives an empty array, while a missing file
    // gives null.
    EXPECT_EQ(QNPlistHelper::createArrayWithPlist("other.txt")->count(), 0);
    EXPECT_FALSE(QNPlistHelper::createArrayWithPlist("missing.plist"));
    EXPECT_FALSE(QNPlistHelper::createDictionaryWithPlist(path + ".missing"));
    EXPECT_FALSE(QNPlistHelper::writeArrayToFile(nullptr, path));
}

TEST(QNPlistHelper, ConvertsBetweenTheKindsOfNumbers) {
    LogLines log;
    // 2 to the power of 40 has only zeros in its low 32 bits, so the cut to int leaves 0.
    EXPECT_EQ(QNPlistHelper::newValueFromQNNumber(QNNumber::create(std::int64_t(1) << 40)), Value(0));
    EXPECT_EQ(QNPlistHelper::newValueFromQNNumber(QNNumber::create(std::uint64_t(7))), Value(7u));
    EXPECT_EQ(QNPlistHelper::newValueFromQNNumber(QNNumber::create(0.5f)), Value(0.5f));
    EXPECT_EQ(log.take(), std::vector<std::string>{"Warning: QNNumber cast int64 to int overflow!"});

    Value map(ValueMapInt{{7, Value("seven")}, {-12, Value()}});
    auto dictionary = QNPlistHelper::newRefFromValue(map);
    EXPECT_EQ(dynamic_cast<QNDictionary&>(*dictionary).tryToGetStringValue("7")->getString(), "seven");
    // The key 7 became the text "7", and -12 was dropped with its empty value.
    EXPECT_EQ(dynamic_cast<QNDictionary&>(*dictionary).size(), 1u);
}
